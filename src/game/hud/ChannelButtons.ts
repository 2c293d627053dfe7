import type { SceneNode } from '../../engine';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { ChannelModuleVideoRecorder, RECORD_STATUS } from '../manager/ChannelModuleVideoRecorder';
import { mgrChannel } from '../manager/mgrChannel';
import { mgrGuide } from '../manager/mgrGuide';
import { mgrNative } from '../manager/mgrNative';
import { mgrRecord } from '../manager/mgrRecord';
import { mgrSdk } from '../manager/mgrSdk';
import type { vGameScene } from '../view/scene/vGameScene';

const CLOUD_GUIDE = 114;
const UPLOAD_TEXT =
  '1.每次进入游戏，会从本地存档和云存档中读取游戏天数更大的存档。\n2.同账号多设备可能存在存档覆盖问题\n确定上传云存档吗?';

/** Buttons that only some channels have: sharing, recording, the cloud. And the way out for a figure that is stuck. */
export class ChannelButtons {
  constructor(private readonly scene: vGameScene) {}

  updateChanelButton(): void {
    const { scene } = this;
    const bLeisure = mgrChannel._isJumpLeisureEnabled && mgrNative.isHtml5Platform();
    const bShortcut = mgrChannel._isSupportInstallShortcut && !mgrChannel.isTakedInstallShortCutReward();
    const bWatermark = mgrChannel._is4399Watermark && !mgrChannel.isChannelZbsdkdemo();
    const shown: [SceneNode, boolean][] = [
      [scene.buttonZQ.node, mgrSdk.getCopNumberValueByKey('b_advanced_setting') === 1],
      [scene.nodeLicenseQQ, mgrChannel.isChannelQQ()],
      [scene.nodelicense, !mgrChannel.isChannelQQ()],
      [scene.buttonSupperEasy.node, bLeisure],
      [scene.buttonShare.node, mgrChannel.canShare()],
      [scene.buttonDesktop.node, bShortcut],
      [scene.node4399, bWatermark],
      [scene.buttonBreakAway.node, scene.gameController.role?.isInCollider() ?? false],
      [scene.buttonWarOrder.node, false],
      [scene.nodeVideoRecorder, ChannelModuleVideoRecorder.isOpenVideoRecord() && mgrChannel.getUserOpenVideoRecord()],
    ];
    for (const [node, bShown] of shown) node.active = bShown;
    this.refreshBtnCloudStorage();
  }

  private canUpload(): boolean {
    return mgrSdk.isSupportCloudStorage() && mgrSdk.getCopNumberValueByKey('b_ban_upload_cloud') !== 1;
  }

  refreshBtnCloudStorage(): void {
    this.scene.buttonCloudStorage.node.active = this.canUpload();
  }

  refreshVideoShareBtns(): void {
    const { nodeVideoRecorder, buttonStart, buttonStop, buttonVideoShare } = this.scene;
    if (!nodeVideoRecorder.active) return;
    const status = ChannelModuleVideoRecorder.getRecordStatus();
    const bStop = status === RECORD_STATUS.RECORDING;
    const bShare = status === RECORD_STATUS.RECORD_FINISH && ChannelModuleVideoRecorder.canShare();
    buttonStop.node.active = bStop;
    buttonVideoShare.node.active = bShare;
    buttonStart.node.active = !bStop && !bShare;
  }

  onTouchButtonCloudStorage(): void {
    mgrGuide.trySendMsg('vGameScene.buttonCloudStorage.click');
    if (mgrSdk.bUserIsLogin) {
      mgrTip.alertPrompt2('提示', UPLOAD_TEXT, '取消', '上传', null, () => mgrRecord.manualUpload());
      return;
    }
    mgrSdk.offerLogin();
  }

  onMsgGuide114Begin(): void {
    if (mgrGuide.isGuiding() || mgrGuide.isGuideCompleted(CLOUD_GUIDE)) return;
    if (this.scene.buttonCloudStorage.node.active && this.canUpload()) mgrGuide.startGuide(CLOUD_GUIDE, 0);
  }
}
