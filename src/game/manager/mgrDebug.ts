import { host } from '../../engine';
import { Manager, publish } from '../../zbframework/manager/Manager';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { DialogBase } from '../../zbframework/view/DialogBase';
import type { ViewBase } from '../../zbframework/view/ViewBase';
import { isOne } from '../../zbsdk/utils/values';
import { mgrChannel } from './host/mgrChannel';
import { mgrSdk } from './host/mgrSdk';
import { mgrGuide } from './mgrGuide';

const MODIFIERS: Record<string, 'bPressedCtrl' | 'bPressedAlt' | 'bPressedShift'> = {
  control: 'bPressedCtrl',
  alt: 'bPressedAlt',
  shift: 'bPressedShift',
};

/** Tells the game of the keyboard, opens the developers' tools by their keys, and prints what the checks find. */
export class mgrDebug extends Manager {
  // only the demo channel, on which the game is developed, knows modifiers
  static bPressedCtrl = false;
  static bPressedAlt = false;
  static bPressedShift = false;
  static bShowStatisticsInfo = false;
  static bHaveError = false;
  static curCheckstr = '';
  static bOutPuting = false;
  /** the overlay comes with the developers' tools */
  static loadTools: () => Promise<unknown> = () => Promise.resolve();
  private static uiTipInfoDialog: ViewBase | null = null;
  /** what was sent at a key's press, by its name: at the release other modifiers may be held */
  private static readonly pressed = new Map<string, string>();

  static override onLoad(): void {
    super.onLoad();
    publish('mgrDebug', this);
    this.registerKeyboardListener();
    MsgHandler.registerListeners(this, {
      MSG_NETWORK_RESPONSE: (value) => host.log('onMsgNetworkResponse', value),
      MSG_SHOW_POINT_DEBUG_INFO: this.onMsgShowPointDebugInfo,
    });
  }

  // ---- keys

  static registerKeyboardListener(): void {
    const root = mgrDirector.getRoot().stage?.root;
    root?.on('keydown', this.onSystemKeyDown, this);
    root?.on('keyup', this.onSystemKeyUp, this);
  }

  static onSystemKeyDown(name: string): void {
    if (name === 'meta') return;
    if (MODIFIERS[name]) {
      if (mgrChannel.isChannelZbsdkdemo()) this[MODIFIERS[name]] = true;
      return;
    }
    const keyDesc = this._genKeyDesc(name);
    this.pressed.set(name, keyDesc);
    this.onKeyDown(keyDesc);
    MsgHandler.sendMsg('MSG_ON_KEY_DOWN', keyDesc);
  }

  static onSystemKeyUp(name: string): void {
    if (name === 'meta') return;
    if (MODIFIERS[name]) {
      this[MODIFIERS[name]] = false;
      return;
    }
    const keyDesc = this.pressed.get(name) ?? this._genKeyDesc(name);
    this.pressed.delete(name);
    MsgHandler.sendMsg('MSG_ON_KEY_UP', keyDesc);
  }

  /** "ctrl_shift_a" */
  static _genKeyDesc(name: string): string {
    const { bPressedCtrl, bPressedAlt, bPressedShift } = this;
    return `${bPressedCtrl ? 'ctrl_' : ''}${bPressedAlt ? 'alt_' : ''}${bPressedShift ? 'shift_' : ''}${name}`;
  }

  static onKeyDown(keyDesc: string): void {
    if (keyDesc === 'ctrl_q') {
      // the same keys close it again
      const open = DialogBase.CUR_VIEWS.vDebugInfoDialog;
      if (open) open.closeDialog(true);
      else mgrDirector.openDialog('vDebugInfoDialog');
    }
    if (keyDesc === 'ctrl_g') mgrGuide.cancelGuide();
  }

  // ---- what the checks of the tables find

  static configCheckInit(): void {
    this.bHaveError = false;
  }

  static configCheckStart(title: string): void {
    this.curCheckstr = title;
    this.bOutPuting = false;
  }

  /** a check's title stands once, over its first finding */
  static configCheckOutput(finding: unknown): void {
    if (!this.bOutPuting) host.error(this.curCheckstr);
    this.bOutPuting = true;
    host.error(finding);
    this.bHaveError = true;
  }

  static isHaveConfigError(): boolean {
    return this.bHaveError;
  }

  // ---- the overlay of statistics points

  private static async onMsgShowPointDebugInfo(value?: { state?: unknown }): Promise<void> {
    this.bShowStatisticsInfo = isOne(value?.state);
    mgrSdk.bShowStatisticsInfo = this.bShowStatisticsInfo;
    if (this.bShowStatisticsInfo) await this.loadTools().catch((error) => host.warn('no tools:', error));
    // it may have been switched off meanwhile
    if (!this.bShowStatisticsInfo) {
      this.uiTipInfoDialog?.destroy();
      this.uiTipInfoDialog = null;
    } else if (!this.uiTipInfoDialog?.isValid) {
      this.uiTipInfoDialog = mgrDirector.createView('vStatisticsInfo');
      mgrDirector.getRoot().addChild(this.uiTipInfoDialog);
    }
  }
}
