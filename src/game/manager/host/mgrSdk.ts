import { host } from '../../../engine';
import { publish } from '../../../zbframework/manager/Manager';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../../zbframework/manager/mgrTip';
import { ports } from '../../../zbframework/ports';
import { Timer } from '../../../zbframework/utils/Timer';
import { Tools } from '../../../zbframework/utils/Tools';
import type { DialogBase } from '../../../zbframework/view/DialogBase';
import { ZBConsts } from '../../../zbsdk/ZBConsts';
import { Const, FOLLOW_STATE } from '../../Const';
import { withParts } from '../withParts';
import { mgrCop } from './mgrCop';
import { mgrNative, type NativeRecord } from './mgrNative';
import { SdkRequests } from './SdkRequests';
import { SdkStatistics } from './SdkStatistics';
import { parseResponseToZbsdk6 } from './sdk5Protocol';
import type { SdkResultHandler } from './sdkResults';

const PLAYER_NAME = 'player_name';
/** seconds after which a copy that has not arrived counts as one that can't be had */
const COPY_LIMIT = 15;

/**
 * The game's door to its host. Every request goes out through a function of this class; every result comes back as a
 * message of the game.
 */
export class mgrSdk extends withParts(SdkRequests, SdkStatistics) {
  static baseChannelInfo = {
    gameName: '河畔小日子',
    gameLanguage: 'zh-cn',
    channelName: '',
    appName: '',
    isShowLicenceInfo: false,
    licenceInfo: '',
    isShowAgeLevelInfo: false,
    ageLevelInfo: '',
    isSupportUserCloudStorage: false,
  };
  static bUserIsLogin = false;
  /** a tester whom the SDK knows */
  static bWhiteUser = false;
  /** the overlay of statistics points is on */
  static bShowStatisticsInfo = false;
  static followState: number = FOLLOW_STATE.UNFOLLOW;
  /** groups of players that the channel offers */
  static tiktokGroupNum = 0;
  static nickName = '';
  static avatarUrl: string | undefined;
  /** runs while the copy in the cloud is on its way */
  static copyLimit: Timer | null = null;
  private static __back_prompt_dialog: DialogBase | null = null;
  private static readonly cmdCallbacks = new Map<string, SdkResultHandler>();

  static init(): void {
    host.log('mgrSdk.init');
    MsgHandler.registerListeners(this, {
      MSG_NATIVE_CALLBACK: this.onMsgNativeCallback,
      MSG_SDK_LIFE_CYCLE: this.onMsgSdkLifeCycle,
    });
    mgrDirector.getCanvas().parent?.on('keyup', (key: string) => this.onSystemKeyUp(key));
    publish('mgrSdk', this);
  }

  /** All managers have loaded: the host may tell what the channel can do. */
  static onLoadingComplete(): void {
    this.bInit = true;
    this.setVersion();
  }

  static registerCmdCallback(path: string, handler: SdkResultHandler): void {
    this.cmdCallbacks.set(path, handler);
  }

  static unregisterCmdCallback(path: string): void {
    this.cmdCallbacks.delete(path);
  }

  static onMsgNativeCallback({ responseData }: { responseData: NativeRecord }): void {
    const { cmd, data } = Const.useSdkV5 ? parseResponseToZbsdk6(responseData) : responseData;
    this.handleResult(cmd, data);
  }

  private static handleResult(cmd: string, data: NativeRecord | undefined): void {
    this.cmdCallbacks.get(cmd)?.(data ?? {});
  }

  // ---- the back key of phones; a page has the browser's own

  static onSystemKeyUp(key: string): void {
    if (key === 'back' || key === 'escape') this.onBack();
  }

  static onMsgSdkLifeCycle({ lifeCycle }: { lifeCycle: string }): void {
    if (lifeCycle === 'onBackPressed') this.onBack();
  }

  private static onBack(): void {
    if (mgrNative.isHtml5Platform() || this.__back_prompt_dialog?.isValid) return;
    const leave = () => this.send(ZBConsts.CMD_EXIT_GAME);
    this.__back_prompt_dialog = mgrTip.alertPrompt2('提示', '确定要退出游戏吗?', '取消', '退出', null, leave);
  }

  // ---- remote values

  static getCopNumberValueByKey(key: string): number {
    return mgrCop.getNumberValue(key);
  }

  static getCopByKey(key: string): any {
    return mgrCop.get(key);
  }

  // ---- the player

  static getBaseChannelInfo(): typeof mgrSdk.baseChannelInfo {
    return this.baseChannelInfo;
  }

  static setUserIsLogin(bLogin: boolean): void {
    this.bUserIsLogin = bLogin;
    host.log(`---》》》用户状态为 ${bLogin ? '登录' : '未登录'}`);
  }

  static offerLogin(): void {
    const text = '检测到您还没有登录,登录后可使用云存档手动上传';
    mgrTip.alertPrompt2('提示', text, '暂不登录', '登录', null, () => this.userLogin());
  }

  static getPlayerName(): string {
    const name = this.nickName || ports.readRecord(PLAYER_NAME) || this.getRandomName();
    ports.writeRecord(PLAYER_NAME, name);
    return name;
  }

  static getRandomName(): string {
    return `玩家${Tools.random(1000000, 9999999)}`;
  }

  // ---- payment

  /** One payment at a time: a prompt without buttons stays until the answer. */
  static openPay(payId: string | number, userData = '{}'): void {
    if (mgrTip.isWaitingDialogOpened()) {
      mgrTip.showMsgTip('有商品正在支付中，请稍后再购买');
      return;
    }
    mgrTip.openWaitingDialog('提示', '支付中...');
    if (!this.send(ZBConsts.CMD_OPEN_PAY, { payId, userData })) {
      this.handleResult(ZBConsts.CMD_PAY_RESULT, { code: 0, msg: '支付失败', payId, userData });
    }
  }

  // ---- the cloud copy of the save

  static isSupportCloudStorage(): boolean {
    return this.baseChannelInfo.isSupportUserCloudStorage;
  }

  static requestGetCloudStorage(): void {
    const fail = () => this.handleResult(ZBConsts.CMD_GET_USER_CLOUD_STORAGE_RESULT, { code: 0 });
    this.copyLimit?.stop();
    if (this.isSupportCloudStorage()) {
      this.copyLimit = Timer.callLater(COPY_LIMIT, fail);
      this.send(ZBConsts.CMD_GET_USER_CLOUD_STORAGE, { userData: '' }, true);
    } else fail();
  }

  static requestSetCloudStorage(data: string, immediately: '0' | '1' = '0', userData: object = {}): void {
    if (this.isSupportCloudStorage()) {
      this.send(ZBConsts.CMD_SET_USER_CLOUD_STORAGE, { userData: JSON.stringify(userData), data, immediately });
    } else this.handleResult(ZBConsts.CMD_SET_USER_CLOUD_STORAGE_RESULT, { code: 0 });
  }

  // ---- the updater

  /** Chooses the library that the next start takes its patches from. */
  static onChangePatchInfo(bTest: boolean): void {
    host.storage.setItem('patch_file_name', bTest ? 'patch_info_test.json' : '');
    host.log(bTest ? '切换到测试补丁库' : '切换到正式补丁库');
    this.send('/c/changePatchInfoResult', { code: 1 });
  }
}
