import { sdk } from '../../core/sdk';
import { ZBChannelModuleBase } from '../../core/ZBChannelModuleBase';
import type { ZBModuleBase } from '../../core/ZBModuleBase';
import { ZBStorageManager } from '../../core/ZBStorageManager';
import type { ZBEvent } from '../../events/ZBEvent';
import type { ZBRecord } from '../../utils/values';
import { ZBLog } from '../../utils/ZBLog';
import { ZBTimer } from '../../utils/ZBTimer';
import { ZBTools } from '../../utils/ZBTools';
import { zbHost } from '../../ZBHost';
import { DEFAULT_MSG, DEMO_ANSWERS, type DemoAnswer, UNSUPPORTED } from './demoAnswers';
import { drawJumpResourceIndex, fillDemoChannelInfo } from './demoChannelInfo';
import { DEMO_COMMANDS } from './demoCommands';
import { ZBDemoRankLists } from './ZBDemoRankLists';
import { ZBResLogTracer } from './ZBResLogTracer';

/** above the common modules and the managers, so that nobody else answers these commands */
const PRIORITY = 2;
const RANK_LISTS_KEY = 'ZBModuleZbsdkDemo_rankListData';

/**
 * The channel of web pages: stands in for a distribution platform and answers almost every command by itself, as a
 * tester or the debug mode decides.
 */
export class ZBModuleZbsdkDemo extends ZBChannelModuleBase {
  /** 3 always says yes, 2 tosses a coin, anything else asks */
  debugMode: unknown = 3;
  /** what was copied last, for hosts that let nobody look into the device's clipboard */
  private clipboardData = '';
  readonly openedRecommandReferenceRectKeys = new Set<string>();
  readonly rankLists = new ZBDemoRankLists();
  /** what the host doesn't keep */
  private readonly userRecord = new Map<string, string>();

  constructor() {
    super('ZBModuleZbsdkDemo');
  }

  override init(): void {
    super.init();
    ZBLog.console.log('ZBModuleZbsdkDemo 禁用bAllowStartGame');
    sdk().bAllowStartGame = false;
    ZBTimer.callLater(3, () => this.triggerAllowStartGameConfrim());
    this.rankLists.load(this._hook_getStorage(RANK_LISTS_KEY));
    fillDemoChannelInfo(sdk().channelInfo, this.sdkUserId, drawJumpResourceIndex());
    this.registerCommands();
  }

  override loadSubModules(): ZBModuleBase[] {
    return [new ZBResLogTracer()];
  }

  /** Asks the tester, whose questions name what OK and Cancel stand for. */
  _confirm(text: string): boolean {
    if (this.debugMode === 3) return true;
    if (this.debugMode === 2) return ZBTools.random(100) >= 50;
    return zbHost.confirm(text);
  }

  triggerAllowStartGameConfrim(): void {
    if (this._confirm('是否允许启动游戏？')) {
      ZBLog.console.log('ZBModuleZbsdkDemo 启用bAllowStartGame');
      sdk().bAllowStartGame = true;
    } else {
      ZBTimer.callLater(1, () => this.triggerAllowStartGameConfrim());
    }
  }

  /** Sends a result after a question; tells whether it was a yes. */
  answer({ question, result, msg = DEFAULT_MSG, fields }: DemoAnswer, data: ZBRecord): boolean {
    const bYes = this._confirm(question);
    const texts = msg ? { msg: msg[bYes ? 0 : 1] } : {};
    sdk().response(result, { code: bYes ? 1 : 0, ...texts, ...fields?.(data) });
    return bYes;
  }

  saveRankListData(): void {
    ZBStorageManager.getInstance().setStorage(RANK_LISTS_KEY, this.rankLists.toText());
  }

  _hook_getStorage(key: string): string | null {
    try {
      if (zbHost.storage) return zbHost.storage.getItem(key);
    } catch (error) {
      ZBLog.console.error(error);
    }
    return this.userRecord.get(key) ?? null;
  }

  /** Throws when the host has no room: whoever must know whether the value was kept has to catch that. */
  _hook_setStorage(key: string, value: string): void {
    if (zbHost.storage) zbHost.storage.setItem(key, value);
    else this.userRecord.set(key, value);
  }

  async _hook_getClipboardData(finishCallback: (text: string | null) => void): Promise<void> {
    finishCallback(await zbHost.readText().catch(() => this.clipboardData));
  }

  _hook_setClipboardData(text: string, finishCallback: (bCopied: boolean) => void): void {
    this.clipboardData = text;
    finishCallback(zbHost.copyText(text));
  }

  _hook_isSupportClipboard(): boolean {
    return true;
  }

  private registerCommands(): void {
    for (const [cmd, answer] of Object.entries(DEMO_ANSWERS)) this.take(cmd, (data) => this.answer(answer, data));
    for (const [cmd, name] of Object.entries(UNSUPPORTED)) {
      this.take(cmd, () => zbHost.alert(`h5 zbsdkv6 暂不支持${name}`));
    }
    for (const [cmd, handler] of Object.entries(DEMO_COMMANDS)) this.take(cmd, (data) => handler(this, data));
  }

  private take(cmd: string, handler: (data: ZBRecord) => void): void {
    this.listen(cmd, PRIORITY, (event: ZBEvent) => {
      ZBLog.console.log(`ZBModuleZbsdkDemo ${cmd} cmd已捕获`);
      event.stopImmediatePropagation();
      handler(event.data);
    });
  }
}
