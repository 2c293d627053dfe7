import { vi } from 'vitest';
import { TestStage } from '../../engine/test/TestStage';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { connectManagers } from '../manager/connectManagers';
import { mgrNative } from '../manager/host/mgrNative';
import { mgrSdk } from '../manager/host/mgrSdk';

/** What the player was told or asked, in place of the real dialogs. */
export class FakeTips {
  readonly tips: string[] = [];
  waiting: string | null = null;
  loading = false;
  /** the buttons of the last prompt */
  prompt: { text: string; buttons: string[]; press: (index: number) => void } | null = null;

  install(): this {
    vi.spyOn(mgrTip, 'showMsgTip').mockImplementation((text) => void this.tips.push(text));
    vi.spyOn(mgrTip, 'isWaitingDialogOpened').mockImplementation(() => this.waiting !== null);
    vi.spyOn(mgrTip, 'openWaitingDialog').mockImplementation((_title, text) => {
      this.waiting = text;
    });
    vi.spyOn(mgrTip, 'closeWaitingDialog').mockImplementation(() => {
      this.waiting = null;
    });
    vi.spyOn(mgrTip, 'showLoadingTip').mockImplementation(() => {
      this.loading = true;
    });
    vi.spyOn(mgrTip, 'hideLoadingTip').mockImplementation(() => {
      this.loading = false;
      return true;
    });
    vi.spyOn(mgrTip, 'alertPrompt2').mockImplementation((_title, text, left, right, onLeft, onRight) => {
      const buttons = [left, right];
      this.prompt = { text, buttons, press: (index) => [onLeft, onRight][index]?.() };
      return null as any;
    });
    return this;
  }

  take(): string[] {
    return this.tips.splice(0);
  }
}

/** The bridge as the loading scene starts it, with the SDK and its demo channel behind it, on a clock stepped by hand. */
export function startBridge() {
  const stage = new TestStage();
  const tips = new FakeTips().install();
  mgrDirector.openStage(stage);
  mgrNative.init();
  connectManagers();
  mgrSdk.init();
  const heard: [name: string, value: any][] = [];
  return {
    stage,
    tips,
    /** notes these messages from now on */
    hear(...names: string[]) {
      const note = (name: string) => (value: unknown) => void heard.push([name, value]);
      MsgHandler.registerListeners({}, Object.fromEntries(names.map((name) => [name, note(name)])));
    },
    /** the messages since the last look */
    take: () => heard.splice(0),
    /** lets the next results through */
    tick: () => stage.host.advance(20),
  };
}
