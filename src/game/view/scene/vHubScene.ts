/*
 * Sets up the title screen from what is known about the saved day and the host's channel. Loading
 * first ties the buttons to their answers and then decides which of them are seen, so a tap
 * handler can exist for a button that is hidden. Listeners are in place before the login state is
 * asked for. The assets of the city are fetched only when the message tells that the change of
 * scene is complete, so they don't compete with the title itself. Beginning anew passes through a
 * prompt when there is a saved day to lose.
 */
import { cfg } from '../../../cfg';
import { assets, learnWords, SceneNode } from '../../../engine';
import { ScleableButton } from '../../../zbframework/component/ScleableButton';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../zbframework/manager/mgrDirector';
import { mgrSound, SOUND_TYPE_EFFECT } from '../../../zbframework/manager/mgrSound';
import { mgrTip } from '../../../zbframework/manager/mgrTip';
import { Timer } from '../../../zbframework/utils/Timer';
import { SceneBase } from '../../../zbframework/view/SceneBase';
import { picturesOf } from '../../../zbframework/view/showComplete';
import { withNodes } from '../../../zbframework/view/withNodes';
import { mgrChannel } from '../../manager/host/mgrChannel';
import { mgrNative } from '../../manager/host/mgrNative';
import { mgrSdk } from '../../manager/host/mgrSdk';
import { mgrGameTimer } from '../../manager/mgrGameTimer';
import { mgrRecord } from '../../manager/mgrRecord';

const Screen = withNodes(SceneBase, 'scene/vHubScene', {
  CC_buttonContinue: ScleableButton,
  CC_buttonNewGame: ScleableButton,
  CC_buttonSetting: ScleableButton,
  CC_buttonAge: ScleableButton,
  CC_buttonJumpLeisureSubject: ScleableButton,
  CC_buttonUpdateNotice: ScleableButton,
  CC_buttonChatGroup: ScleableButton,
  CC_buttonBugFeedback: ScleableButton,
  CC_buttonCDK: ScleableButton,
  CC_buttonTiktokGroup: ScleableButton,
  CC_nodeFirst: SceneNode,
  CC_nodeBackGround: SceneNode,
  CC_nodeBgDefault: SceneNode,
  CC_spriteLogo: SceneNode,
});

/** seconds that everybody looks at the title */
const A_LOOK = 0.6;

/** The title: go on with the saved day, or begin a new life. */
export class vHubScene extends Screen {
  /** marks the news as unread */
  showTip = false;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.answerButtons();
    this.buildUi();
  }

  /**
   * Expects loaded nodes and a game timer that already knows the record, since isNewGame decides
   * the layout. The order inside matters at the end: listeners first, then the question to the
   * SDK.
   */
  buildUi(): void {
    const bLeisure = mgrChannel._isJumpLeisureEnabled && !mgrNative.isHtml5Platform();
    const bFirst = mgrGameTimer.isNewGame();
    this.buttonContinue.node.active = !bFirst;
    this.nodeFirst.active = bFirst;
    // Without a saved day the continue button is gone, so the new-game button moves up or down to
    // its height and leaves no gap.
    if (bFirst) this.buttonNewGame.node.y = this.buttonContinue.node.y;
    this.buttonAge.node.active = mgrSdk.getBaseChannelInfo().isShowAgeLevelInfo;
    this.buttonJumpLeisureSubject.node.active = bLeisure;
    // The literal types let `button${name}` be checked against the node names; with plain strings
    // the lookup below would not compile. These five keep their tap handlers, though none can be
    // reached while its node is inactive.
    const closed = ['UpdateNotice', 'ChatGroup', 'BugFeedback', 'CDK', 'TiktokGroup'] as const;
    for (const name of closed) this[`button${name}`].node.active = false;
    MsgHandler.registerListeners(this, {
      MSG_SDK_USER_IS_LOGIN_RESULT: this.onMsgUserIsLoginResult,
      MSG_SDK_USER_LOGIN_RESULT: this.onMsgUserLoginResult,
      MSG_WARP_SCENE_COMPLETED: this.onArrived,
    });
    // Asked last, because an answer that comes within this very call would find no listener if it
    // stood above the registration.
    mgrSdk.userIsLogin();
  }

  private onArrived(): void {
    this.preloadCity();
    // what the host has offered while the game was loading
    mgrRecord.offerCopy();
  }

  /** while the player makes up their mind */
  private preloadCity(): void {
    // The memory pictures are fetched only for a new life; a player with a saved day goes without
    // them here.
    if (mgrGameTimer.isNewGame()) assets.fetchAhead('2d/ui/memory');
    assets.fetchAhead('2d/people', 'game/city', '2d/vehicle', ...picturesOf('view/scene/vGameScene'));
    this.stage?.loadFonts();
    // The && works as a condition: prepare runs only for rows of the effect type, and other sounds
    // in the table are passed over.
    cfg.forDb_sound_db((id, { type }) => type === SOUND_TYPE_EFFECT && mgrSound.prepare(id));
    // it holds up the picture for a moment, but nobody's first tap
    Timer.callLater(A_LOOK, learnWords);
  }

  // ---- login

  private onMsgUserIsLoginResult(): void {
    // The login is offered only if three things hold together: the channel can store records in
    // the cloud, nobody is logged in, and the game doesn't run as an HTML5 page. Otherwise the
    // answer passes silently.
    if (mgrSdk.isSupportCloudStorage() && !mgrSdk.bUserIsLogin && !mgrNative.isHtml5Platform()) mgrSdk.offerLogin();
  }

  private onMsgUserLoginResult({ bSuccessful }: { bSuccessful: boolean }): void {
    mgrTip.showMsgTip(bSuccessful ? '登录成功' : '登录失败');
  }

  // ---- buttons

  private answerButtons(): void {
    this.onTap(this.buttonContinue, () => mgrDirector.warpSceneWithEffect('vGameScene', { bFromLoadingScene: true }));
    this.onTap(this.buttonNewGame, () => this.beginAnew());
    this.onTap(this.buttonSetting, () => mgrDirector.openDialog('vSettingDialog'));
    this.onTap(this.buttonAge, () => mgrDirector.openDialog('vAgeTipDialog'));
    this.onTap(this.buttonJumpLeisureSubject, () => mgrSdk.openMoreWonderful());
    this.onTap(this.buttonUpdateNotice, () => this.showNews());
    this.onTap(this.buttonChatGroup, () => mgrDirector.openDialog('vPlayerGroupDialog'));
    this.onTap(this.buttonBugFeedback, () => mgrDirector.openDialog('vBugReportDialog'));
    this.onTap(this.buttonCDK, () => mgrDirector.openDialog('vCdkDialog'));
    this.onTap(this.buttonTiktokGroup, () => mgrDirector.openDialog('vTiktokGroupSelectDialog'));
  }

  /**
   * A new game has nothing to overwrite, so the story opens at once with no context. With a saved
   * day, begin is handed to the prompt as the answer to its yes button, and only then does the
   * story open, this time with bAutoUpload set.
   */
  private beginAnew(): void {
    if (mgrGameTimer.isNewGame()) {
      mgrDirector.openDialog('vBackgroundStroyDialog', null, true);
      return;
    }
    const begin = () => mgrDirector.openDialog('vBackgroundStroyDialog', { bAutoUpload: true }, true);
    mgrTip.alertPrompt2('新游戏', '开启新游戏会【清空当前存档】, 是否继续?', '是', '否', begin);
  }

  private showNews(): void {
    mgrTip.setCountBadgeValue(this.buttonUpdateNotice.node, 0, 'vMark');
    // The dialog's context takes the value of showTip before the next statement clears it. The
    // other way round the dialog would be told false even when the news was unread.
    mgrDirector.openDialog('vUpdateNoticeDialog', { showTip: this.showTip });
    this.showTip = false;
  }
}
