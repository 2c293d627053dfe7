/*
 * Switches the buttons and notices that depend on the channel, and answers taps on the cloud
 * button. `updateChanelButton` decides whether the recorder is there at all, and
 * `refreshVideoShareBtns` relies on that result when it picks the button inside it. Cloud saving
 * runs through `mgrSdk` for the login, `mgrRecord` for the upload and `mgrGuide` for the lesson.
 */
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { ChannelModuleVideoRecorder, RECORD_STATUS } from '../manager/host/ChannelModuleVideoRecorder';
import { mgrChannel } from '../manager/host/mgrChannel';
import { mgrSdk } from '../manager/host/mgrSdk';
import { mgrGuide } from '../manager/mgrGuide';
import { mgrRecord } from '../manager/mgrRecord';
import type { vGameScene } from '../view/scene/vGameScene';

const CLOUD_GUIDE = 114;
const UPLOAD_TEXT =
  '1.每次进入游戏，会从本地存档和云存档中读取游戏天数更大的存档。\n2.同账号多设备可能存在存档覆盖问题\n确定上传云存档吗?';

/** Buttons that only some channels have: sharing, recording, the cloud. And the way out for a figure that is stuck. */
export class ChannelButtons {
  constructor(private readonly scene: vGameScene) {}

  updateChanelButton(): void {
    const { scene } = this;
    scene.nodeLicenseQQ.active = mgrChannel.isChannelQQ();
    scene.nodelicense.active = !mgrChannel.isChannelQQ();
    scene.node4399.active = mgrChannel._is4399Watermark && !mgrChannel.isChannelZbsdkdemo();
    scene.nodeVideoRecorder.active =
      ChannelModuleVideoRecorder.isOpenVideoRecord() && mgrChannel.getUserOpenVideoRecord();
    // The buttons of the table have their own conditions, which are asked again here so that both
    // groups change together.
    scene.buttons.updateShown();
  }

  canUpload(): boolean {
    return mgrChannel.isUploadOffered();
  }

  refreshVideoShareBtns(): void {
    const { nodeVideoRecorder, buttonStart, buttonStop, buttonVideoShare } = this.scene;
    // Exactly one of the three buttons is on while the recorder is shown. A finished recording
    // that cannot be shared gives neither stop nor share, so start appears again.
    if (!nodeVideoRecorder.active) return;
    const status = ChannelModuleVideoRecorder.getRecordStatus();
    const bStop = status === RECORD_STATUS.RECORDING;
    const bShare = status === RECORD_STATUS.RECORD_FINISH && ChannelModuleVideoRecorder.canShare();
    buttonStop.node.active = bStop;
    buttonVideoShare.node.active = bShare;
    buttonStart.node.active = !bStop && !bShare;
  }

  onTouchButtonCloudStorage(): void {
    // Sent before the login is looked at, so the guide hears of the tap in both cases.
    mgrGuide.trySendMsg('vGameScene.buttonCloudStorage.click');
    if (mgrSdk.bUserIsLogin) {
      mgrTip.alertPrompt2('提示', UPLOAD_TEXT, '取消', '上传', null, () => mgrRecord.manualUpload());
      return;
    }
    mgrSdk.offerLogin();
  }

  /** as the scene begins there is no button yet: the lesson is asked for again until it can point at one */
  onMsgGuide114Begin(): void {
    if (mgrGuide.isGuiding() || mgrGuide.isGuideCompleted(CLOUD_GUIDE)) return;
    // `activeInTree` also fails when a parent of the button is hidden, not just the button itself.
    if (this.scene.buttonCloudStorage.node.activeInTree && this.canUpload()) mgrGuide.startGuide(CLOUD_GUIDE, 0);
  }
}
