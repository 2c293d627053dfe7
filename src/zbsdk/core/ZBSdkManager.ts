import type { ZBEvent } from '../events/ZBEvent';
import { ZBEventDispatcher } from '../events/ZBEventDispatcher';
import { listenForPanelRows } from '../modulechecker/rows/panelRows';
import { ZBLog } from '../utils/ZBLog';
import { ZBTimer } from '../utils/ZBTimer';
import { ZBWaitTool } from '../utils/ZBWaitTool';
import { ZBConsts } from '../ZBConsts';
import { zbHost } from '../ZBHost';
import { ZBAdvManager } from './adv/ZBAdvManager';
import { setSdk } from './sdk';
import { ZBChannelInfo } from './ZBChannelInfo';
import { ZBConfig } from './ZBConfig';
import { ZBCopManager } from './ZBCopManager';
import { ZBLanConsole } from './ZBLanConsole';
import type { ZBModuleBase } from './ZBModuleBase';
import { ZBModuleCheckerManager } from './ZBModuleCheckerManager';
import { ZBSdkModuleLoader } from './ZBSdkModuleLoader';
import { ZBStatisManager } from './ZBStatisManager';

const FRAME = 1 / 60;
const LOG_LENGTH = 100;

/** The SDK's entry: takes the game's requests, sends it the results, and owns everything in between. */
export class ZBSdkManager {
  private static instance: ZBSdkManager | null = null;

  static getInstance(): ZBSdkManager {
    if (!ZBSdkManager.instance) {
      ZBSdkManager.instance = new ZBSdkManager();
      setSdk(ZBSdkManager.instance);
    }
    return ZBSdkManager.instance;
  }

  /** The start permission. A channel's module may write it as well. */
  bAllowStartGame = false;
  /** conditions that hold the start permission back */
  readonly waits = new ZBWaitTool();
  readonly channelInfo = new ZBChannelInfo();
  readonly copManager = new ZBCopManager();
  readonly advManager = new ZBAdvManager();
  readonly statisManager = new ZBStatisManager();
  readonly moduleCheckerManager = new ZBModuleCheckerManager();
  modules: ZBModuleBase[] = [];

  private responseCallback: ((text: string) => void) | null = null;
  private bChannelInfoResultResponsed = false;
  private responsePending: [cmd: string, data: unknown][] = [];
  private readonly sdkCommunicationLog: string[] = [];

  constructor() {
    listenForPanelRows();
  }

  /** Starts the SDK, once per run. */
  initZbsdk(responseCallback: (text: string) => void): void {
    ZBLog.console.log('ZBSdkManger.init');
    this.responseCallback = responseCallback;
    this.modules = ZBSdkModuleLoader.initAllModules();
    ZBLanConsole._start_console_print_LAN();
    this.monitorAllowStartGame();
    for (const manager of [this.advManager, this.statisManager, this.copManager, this.moduleCheckerManager]) {
      // a manager that fails must not keep the game from starting
      try {
        manager.init();
      } catch (error) {
        ZBLog.console.error('ZBSdkManager.initZbsdk manager failed', error);
      }
    }
    const bus = ZBEventDispatcher.getInstance();
    bus.addListener(ZBConsts.CMD_GET_BASE_CHANNEL_INFO, ZBConsts.PRIORITY_NONE, () => this.onCmdGetBaseChannelInfo());
    bus.addListener(ZBConsts.CMD_SET_VERSION, ZBConsts.PRIORITY_NONE, (event) => this.onCmdSetVersion(event));
    bus.dispatch(ZBConsts.CMD_SDK_INIT_USER_LOGIN, {});
    bus.dispatch(ZBConsts.CMD_SDK_ON_GAME_START, {});
    zbHost.watchPage(
      () => bus.dispatch(ZBConsts.CMD_SDK_ON_GAME_RESUME, {}),
      () => bus.dispatch(ZBConsts.CMD_SDK_ON_GAME_PAUSE, {}),
    );
  }

  isAllowStartGame(): boolean {
    ZBLog.console.log('ZBSdkManager.isAllowStartGame', this.bAllowStartGame);
    return this.bAllowStartGame;
  }

  /**
   * One request of the game. Its answer, if it has one, comes later through `response`. False when nobody took the
   * request, so that the game doesn't wait for ever.
   */
  onRequest(text: string): boolean {
    this.recordSdkCommunicationLog(text);
    let request: any = null;
    try {
      request = JSON.parse(text);
    } catch (error) {
      ZBLog.console.error(error);
    }
    if (!request) {
      ZBLog.console.error('请仔细阅读文档,消息必须为json字符串类型');
      return false;
    }
    const { cmd } = request;
    const data = request.data || {};
    if (!cmd) {
      ZBLog.console.error('cmd为空,请检查是否按照文档规范配置消息');
      return false;
    }
    ZBLog.console.log('ZBSdkManager.onRequest', cmd, data);
    const bHeard = ZBEventDispatcher.getInstance().dispatch(cmd, data);
    if (!bHeard) ZBLog.console.warn(`未检测到[${cmd}]监听器`);
    return bHeard;
  }

  /**
   * Sends a result to the game; this is the only road there. Until the game has its channel information, results wait,
   * unless they are forced.
   */
  response(cmd: string, data?: unknown, force = false): void {
    ZBLog.console.log('ZBSdkManager.response', cmd, data);
    if (!this.bChannelInfoResultResponsed && !force) {
      ZBLog.console.log('  尚未发送/c/channelInfoResult，暂存消息');
      this.responsePending.push([cmd, data]);
      return;
    }
    const text = JSON.stringify({ cmd, data });
    this.responseCallback?.(text);
    this.recordSdkCommunicationLog(text);
  }

  /** the last texts exchanged with the game, oldest first */
  getSdkCommunicationLog(): readonly string[] {
    return this.sdkCommunicationLog;
  }

  recordSdkCommunicationLog(text: string): void {
    if (this.sdkCommunicationLog.length >= LOG_LENGTH) this.sdkCommunicationLog.shift();
    this.sdkCommunicationLog.push(text);
  }

  uploadMegadata(fields: string[]): void {
    this.statisManager.reportUserEvent([ZBConsts.STATIS_USER_EVENT_COMMON_EVENT, fields.join('_')]);
  }

  private onCmdGetBaseChannelInfo(): void {
    this.response(ZBConsts.CMD_GET_BASE_CHANNEL_INFO_RESULT, this.channelInfo.toBaseChannelInfoData(), true);
  }

  private onCmdSetVersion(event: ZBEvent): void {
    event.stopImmediatePropagation();
    if (this.channelInfo.isReady()) {
      this._doResponseChannelInfoResult();
      return;
    }
    ZBLog.console.log('ZBSdkManager.onEventSetVersion channelInfo准备中，开启timer进行监听');
    const limit = (Number(ZBConfig.get('i_channel_info_timeout')) || 3000) / 1000;
    ZBTimer.callLoop(FRAME, (timer) => {
      if (timer.usedTime >= limit) {
        const flags = this.channelInfo.getPreparationFlags().join(',');
        ZBLog.console.log(`等待channelInfo超时！直接触发channelInfoResult。flags:${flags}`);
      } else if (this.channelInfo.isReady()) {
        ZBLog.console.log('channelInfo准备完毕！触发channelInfoResult');
      } else {
        return;
      }
      timer.stop();
      this._doResponseChannelInfoResult();
    });
  }

  private _doResponseChannelInfoResult(): void {
    this.bChannelInfoResultResponsed = true;
    this.response(ZBConsts.CMD_CHANNEL_INFO_RESULT, this.channelInfo.toResponseData());
    // taken out first: a receiver may ask again while the results go out
    const held = this.responsePending;
    this.responsePending = [];
    for (const [cmd, data] of held) this.response(cmd, data);
  }

  private monitorAllowStartGame(): void {
    ZBLog.console.log('ZBSdkManager.monitorAllowStartGame isAllowStartGame准备中，开启timer进行监听');
    ZBTimer.callLoop(1, (timer) => {
      if (!this.waits.ok()) return;
      timer.stop();
      this.bAllowStartGame = true;
    });
  }
}
