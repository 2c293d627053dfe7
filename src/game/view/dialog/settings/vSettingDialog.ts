/*
 * Runs the settings screen: switches for music, effects and recording, a login button, and ways in
 * for testers. The switches keep no state of their own; each handler changes a manager, and
 * refreshSwitches then redraws all three from there. Login is answered by a message, which decides
 * whether the button comes back. Touches on the background and on the title are counted separately
 * and open the debug dialog and the record viewer, while remote values from mgrCop and mgrSdk say
 * what a tester may use.
 */
import { Label, SceneNode, type SceneTouch } from '../../../../engine';
import { PerformanceDisplay } from '../../../../zbframework/component/PerformanceDisplay';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrSound } from '../../../../zbframework/manager/mgrSound';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { Timer } from '../../../../zbframework/utils/Timer';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { ChannelModuleVideoRecorder } from '../../../manager/host/ChannelModuleVideoRecorder';
import { mgrChannel } from '../../../manager/host/mgrChannel';
import { mgrCop } from '../../../manager/host/mgrCop';
import { mgrSdk } from '../../../manager/host/mgrSdk';
import { mgrGameTimer } from '../../../manager/mgrGameTimer';

/** turns of the finger, each this far beyond where it came down, that open the developers' door */
const TURNS = 5;
/**
 * A move has to go beyond this: 20 to the side does not count, 21 does.
 */
const TURN_RANGE = 20;
/** touches on the title, between two beats of two seconds, that open the record viewer */
const TITLE_TOUCHES = 10;

/**
 * One row of cfg/record_local: desc is what the picker shows, recordStr is what enterDayRecord
 * receives.
 */
interface PresetRecord {
  desc: string;
  recordStr: string;
}

const Screen = withNodes(DialogBase, 'dialog/vSettingDialog', {
  CC_nodeTitle: SceneNode,
  CC_labelKeFu: Label,
  CC_buttonMusic: ScleableButton,
  CC_nodeMusicOpen: SceneNode,
  CC_nodeMusicClose: SceneNode,
  CC_buttonEffect: ScleableButton,
  CC_nodeEffectOpen: SceneNode,
  CC_nodeEffectClose: SceneNode,
  CC_buttonVideoRecord: ScleableButton,
  CC_nodeVideoRecordOpen: SceneNode,
  CC_nodeVideoRecordClose: SceneNode,
  CC_buttonLogin: ScleableButton,
  CC_buttonRecordChoose: ScleableButton,
});

/** Music, effects, screen recording, login, and two hidden doors for those who test the game. */
export class vSettingDialog extends Screen {
  /**
   * True while the list of prepared records is loading, so that a second tap does not open a
   * second picker.
   */
  bOpenRecord = false;
  curRsaTouchCount = 0;
  private rsaClearTimer: Timer | null = null;
  /**
   * True while the next turn has to be to the left, false while it has to be to the right.
   */
  private _b_drag_to_right = true;
  private _turn_count = 0;
  /**
   * Set once a touch has had its effect, so that further turns of the same touch do not repeat it.
   */
  private _b_poped = false;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // The login button stays hidden until a login has failed.
    this.buttonLogin.node.active = false;
    this.showServiceText();
    this.buttonVideoRecord.node.active = ChannelModuleVideoRecorder.isOpenVideoRecord();
    this.buttonRecordChoose.node.active = this.isTesting();
    if (this.nodeResource) Tools.registerTouchHandler(this.nodeResource, (touch) => this.onTouchNodeBg(touch));
    Tools.registerTouchHandler(this.nodeTitle, (touch) => this.onTouchRsaRecord(touch));
    this.refreshSwitches();
    this.onTap(this.buttonMusic, () => this.switchMusic());
    this.onTap(this.buttonEffect, () => this.switchEffects());
    this.onTap(this.buttonVideoRecord, () => this.switchRecording());
    this.onTap(this.buttonLogin, () => this.login());
    this.onTap(this.buttonRecordChoose, () => this.chooseRecord());
    MsgHandler.registerListeners(this, { MSG_SDK_USER_LOGIN_RESULT: this.onLoginResult });
  }

  // ---- switches

  private switchMusic(): void {
    // Any volume above zero goes to 0, and zero goes to 1; a value in between, such as 0.5, is not
    // restored.
    mgrSound.setMusicVomue(mgrSound.getMusicVolmue() > 0 ? 0 : 1);
    this.refreshSwitches();
  }

  private switchEffects(): void {
    mgrSound.setEffectVolume(mgrSound.getEffectVolume() > 0 ? 0 : 1);
    this.refreshSwitches();
  }

  private switchRecording(): void {
    const bOpen = !mgrChannel.getUserOpenVideoRecord();
    // The choice is stored before obeyPlayer is called, as that call is not told the new value.
    mgrChannel.setUserOpenVideoRecord(bOpen);
    ChannelModuleVideoRecorder.obeyPlayer();
    mgrTip.showMsgTip(bOpen ? '开启自动录制' : '关闭自动录制');
    this.refreshSwitches();
  }

  private refreshSwitches(): void {
    const show = (bOpen: boolean, on: SceneNode, off: SceneNode) => {
      on.active = bOpen;
      off.active = !bOpen;
    };
    show(mgrSound.getMusicVolmue() > 0, this.nodeMusicOpen, this.nodeMusicClose);
    show(mgrSound.getEffectVolume() > 0, this.nodeEffectOpen, this.nodeEffectClose);
    show(mgrChannel.getUserOpenVideoRecord(), this.nodeVideoRecordOpen, this.nodeVideoRecordClose);
  }

  private showServiceText(): void {
    const text = mgrCop.get('kefu_text');
    // A remote value of 0 hides the text, whether it comes as a number or as the string '0'; the
    // string alone would count as true.
    const bShown = !!text && String(text) !== '0';
    if (bShown) this.labelKeFu.text = String(text);
    this.labelKeFu.node.active = bShown;
  }

  // ---- account

  private login(): void {
    // Hidden while the request is under way, so that it cannot be sent twice. A failed result
    // brings the button back.
    this.buttonLogin.node.active = false;
    mgrSdk.userLogin();
  }

  onTouchButtonAdvancedSetting(touch: SceneTouch): void {
    if (touch.isClick()) mgrSdk.openAdvancedSetting();
  }

  private onLoginResult({ bSuccessful }: { bSuccessful: boolean }): void {
    mgrTip.showMsgTip(bSuccessful ? '登录成功' : '登录失败');
    this.buttonLogin.node.active = !bSuccessful;
  }

  // ---- prepared records

  private isTesting(): boolean {
    return mgrSdk.getCopNumberValueByKey('b_driving_douyin_switch') === 1;
  }

  private chooseRecord(): void {
    // The switch is asked again at the tap, because the remote value may have changed since the
    // button was shown.
    if (!this.isTesting() || this.bOpenRecord) return;
    this.bOpenRecord = true;
    const show = (_error: Error | null, presets: PresetRecord[]) => {
      const rows = presets.map(({ desc, recordStr }) => ({ text: desc, value: recordStr }));
      mgrTip.showPicker(
        '',
        [{ text: '关闭', value: '' }, ...rows],
        (text) => text && mgrGameTimer.enterDayRecord(text),
      );
      // The guard covers the loading only; once the picker is up, the button may be used again.
      this.bOpenRecord = false;
    };
    mgrDirector.loadRes('cfg/record_local', 'json', show, this);
  }

  // ---- hidden doors

  /** swinging the finger left, right, left, right, left across the point where it came down */
  private onTouchNodeBg(touch: SceneTouch): void {
    // The state belongs to one touch, so turns from an earlier swing do not count towards this
    // one.
    if (touch.bBegin) {
      this._b_drag_to_right = true;
      this._turn_count = 0;
      this._b_poped = false;
    }
    if (!touch.bMove) return;
    const moved = touch.location.x - touch.startLocation.x;
    // Distance is measured from where the finger came down, not from the last move. Starting at x
    // 288, the first turn needs x below 268, the next one x above 308, and so on in turn.
    if (this._b_drag_to_right ? moved >= -TURN_RANGE : moved <= TURN_RANGE) return;
    this._b_drag_to_right = !this._b_drag_to_right;
    this._turn_count++;
    if (this._turn_count < TURNS || this._b_poped) return;
    this._b_poped = true;
    // Any one of these is enough for the debug dialog. For everyone else the same gesture switches
    // the performance display.
    const bAllowed =
      mgrSdk.bWhiteUser ||
      mgrChannel._channelName === 'zbsdkdemo' ||
      mgrSdk.getCopNumberValueByKey('b_can_open_debug') === 1;
    if (bAllowed) mgrDirector.openDialog('vDebugInfoDialog');
    else PerformanceDisplay.toggle();
  }

  private onTouchRsaRecord(touch: SceneTouch): void {
    // Only the beginning of a touch counts, so one tap adds one and not several.
    if (!touch.bBegin || !this.isTesting()) return;
    const clear = () => {
      this.curRsaTouchCount = 0;
    };
    // The timer starts with the first counted touch and is not restarted by later ones. Six
    // touches before a beat and four after it therefore leave the count at 4, not 10.
    this.rsaClearTimer ??= Timer.callLoop(2, clear, this);
    this.curRsaTouchCount++;
    if (this.curRsaTouchCount < TITLE_TOUCHES) return;
    this.closeDialog(true);
    mgrDirector.openDialog('vRecordShowDialog');
  }
}
