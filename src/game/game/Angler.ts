import { cfg } from '../../cfg';
import { fadeTo, instantiate, MAX_Z, SceneNode, type Skeleton, type Spec, type Vec2 } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrSound } from '../../zbframework/manager/mgrSound';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { Timer } from '../../zbframework/utils/Timer';
import { Tools } from '../../zbframework/utils/Tools';
import { DialogBase } from '../../zbframework/view/DialogBase';
import { live } from '../live';
import { MESSAGE } from '../MESSAGE';
import { mgrAd } from '../manager/host/mgrAd';
import { mgrBannerInt } from '../manager/host/mgrBannerInt';
import { mgrBag } from '../manager/mgrBag';
import { mgrFishing } from '../manager/mgrFishing';
import { mgrGameTimer } from '../manager/mgrGameTimer';
import { E_TASK_MESSEGE, mgrTask } from '../manager/mgrTask';
import { openFeature, prepareFeature } from '../openFeature';
import { EFFECT_TYPE, type EffectLifeTime } from './EffectLifeTime';
import { Performer } from './framework/Performer';
import { playAnimation } from './framework/playAnimation';
import type { RoleParts } from './roleParts';

export const LAST_FISHING_HOUR = 21;
const SPLASH = '168_waterparticle';
const RIPPLE = '168_waterwave01';
const FOR_EVER = 100000;
const ON_TOP = MAX_Z - 1;
const CROW_HEIGHT = 150;
/** days for which a fish stays fresh */
const FRESH = 7;

const SOUNDS = { cast: 339, reel: 335, empty: 338 };
const REASON = { bait: '40', fish: '41', thing: '42' };

/** how a pull-in ends */
type Outcome = 'catch' | 'loss' | 'empty';
const ANIMATIONS: Record<Outcome, string> = {
  catch: 'diaoyu_shou03',
  loss: 'diaoyu_shou02',
  empty: 'diaoyu_shou01',
};

const THOUGHTS = [
  '怎么还不见鱼上钩!',
  '涟漪小的话，应该是鱼儿还没上钩吧。',
  '听老人说，涟漪很剧烈的话，才是鱼儿上钩的表现。',
  '今天不会空手而归吧？',
  '大吉大利，今晚吃鱼！',
  '上钩吧，上钩吧，上钩吧...',
];
const THOUGHTS_WITHOUT_BAIT = [
  ...THOUGHTS,
  '听说鱼饵可以显著提高鱼儿咬钩的概率。',
  '没鱼饵应该也能钓上鱼，大不了多等几分钟。',
];

/**
 * The part of the figure that fishes: rod, float, and the fight with a big one. What bites, and when, is decided by the
 * `Fish`; the two only speak through messages. The order of things stands in `fishingTree`.
 */
export abstract class Angler extends Performer {
  abstract parts: RoleParts | null;

  /** the water in which the figure fishes, 0 for none */
  watersId = 0;
  /** where it sits */
  watersPos: Vec2 | null = null;
  rodId = 0;
  fishId = 0;
  weight = 0;

  /** a big fish hangs on the hook, and every tap counts */
  bQuicklyClicking = false;
  /** 0 to 100 */
  qcProgress = 0;
  subSpeed = 25;
  addValue = 10;

  /** what hangs on the hook, 0 for nothing */
  private baitId = 0;
  private fishRoot: SceneNode | null = null;
  private waterEffect: EffectLifeTime | null = null;
  private lightFishTimer: Timer | null = null;
  private readonly tossPos: Vec2 = { x: 0, y: 0 };

  override loadBaseData(): void {
    super.loadBaseData();
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_START_FISH]: this.onMsgStartFish,
      [MESSAGE.MSG_BROAD_CAST_FISH_REAL_EAT]: this.onMsgFishReadEat,
      [MESSAGE.MSG_BROAD_CAST_FISH_SUCCESS]: this.onMsgFishSuccess,
      [MESSAGE.MSG_BROAD_CAST_FISH_FAIL]: this.onMsgFishFail,
      [MESSAGE.MSG_BROAD_CAST_FISH_ESCAPE]: this.onMsgFishEscape,
    });
  }

  // ---- what the player sees and does

  isFishing(): boolean {
    return this.watersId !== 0;
  }
  /** from the throw until what hangs on the hook is out of the water */
  isLineOut(): boolean {
    return this.isFishing() && !this.canTossRod();
  }
  /** whether the player has the rod in hand */
  canOperateFish(): boolean {
    return this.isFishing() && !this.is('bEndFish');
  }
  canTossRod(): boolean {
    return !this.is('bTossRod') && !this.is('bRetractRod') && !this.is('bWaitingFish');
  }
  canRetractRod(): boolean {
    return this.is('bWaitingFish') || this.bQuicklyClicking;
  }
  canRetractRodQuickly(): boolean {
    return this.bQuicklyClicking;
  }
  /** 0 to 1 */
  getFishProgress(): number {
    return this.qcProgress / 100;
  }
  /** the float */
  getTossNode(): SceneNode | null {
    return this.parts?.fishAttachPoint ?? null;
  }
  isUseBait(): boolean {
    return this.is('bUseBait');
  }
  switchUseBaitState(): void {
    this.set('bUseBait', !this.isUseBait());
  }

  tossPod(): void {
    if (!this.is('bEscape')) this.set('bTossRod', true);
  }

  /** a tap: the beginning of a pull-in, or one more pull at a big fish */
  retractRod(): void {
    if (this.is('bEscape')) return;
    if (this.bQuicklyClicking) {
      this.addQcProgress();
      return;
    }
    this.forgetAnswer();
    this.set('bRetractRod', true);
    this.set('bWaitingFish', false);
  }

  endFishState(): void {
    mgrAd._bBannerTemp = false;
    this.set('bEndFish', true);
  }

  // ---- beginning and end

  onMsgStartFish({ id, pos }: { id: number; pos: Vec2 }): void {
    this.watersId = id;
    this.watersPos = pos;
    this.rodId = mgrFishing.getFishRodId();
    mgrBannerInt.closeBannerOnce(true);
    mgrAd._bBannerTemp = true;
    // the photo has to be ready when something bites
    prepareFeature('vFishSuccessfulDialog');
    this.startFishState();
  }

  /** whatever an earlier session has left behind is gone */
  startFishState(): void {
    for (const key of ['bEndFish', 'bUseBait', 'bTossRod', 'bRetractRod', 'bWaitingFish', 'bEscape'])
      this.set(key, false);
    this.set('playFishAnimEnd', true);
    this.forgetAnswer();
    this.bQuicklyClicking = false;
    this.lightFishTimer?.stop();
  }

  private forgetAnswer(): void {
    this.set('fishWeight', null);
    this.set('fishResult', null);
  }

  /** late, or without a rod, nobody fishes on; a fish that is on the hook is still brought in */
  watchFishing(): boolean {
    const bTooLate = mgrGameTimer.getHour() > LAST_FISHING_HOUR;
    if ((bTooLate || !this.rodId) && !this.is('bRetractRod')) this.endFishState();
    return this.goesOnFishing();
  }

  /** the end waits for the animation that brings a catch */
  goesOnFishing(): boolean {
    return !this.is('bEndFish') || !this.is('playFishAnimEnd');
  }

  getUpForFish(): void {
    if (this.rodSkeleton) this.rodSkeleton.node.active = false;
    this.playIdleAnim(0);
    this.watersId = 0;
    this.watersPos = null;
  }

  // ---- cast and wait

  siteDownForFish(): void {
    this.playFishing('diaoyu_idle_01', true);
    this.forward((cfg.get_fishing_waters_db(this.watersId)?.foward ?? 1) < 0 ? -1 : 1);
  }

  playTossPodAnim(): void {
    this.set('bTossAnimEnd', false);
    this.playFishing('diaoyu_pao', false, () => {
      this.set('bTossAnimEnd', true);
      mgrSound.play(SOUNDS.cast);
    });
  }

  /** the float lies in the water: now the fish may come */
  broadcastTossRod(): void {
    const pos = { ...this.getTossPos() };
    this.showSplash();
    this.removeRipple();
    this.waterEffect = live.world?.addEffect(EFFECT_TYPE.ANIM_NODE, RIPPLE, FOR_EVER, pos, ON_TOP) ?? null;
    this.baitId = this.isUseBait() ? this.takeBait() : 0;
    MsgHandler.sendMsg(MESSAGE.MSG_BROAD_CAST_TOSS_ROD, {
      rodId: this.rodId,
      pos,
      baitItemId: this.baitId,
      watersId: this.watersId,
    });
    this.set('bTossRod', false);
    this.set('bWaitingFish', true);
  }

  private takeBait(): number {
    const baitId = mgrFishing.getFishBaitId();
    if (!baitId) mgrTip.showMsgTip('鱼饵用完了!');
    else {
      mgrBag.addItemAmount(baitId, -1, REASON.bait);
      mgrTip.showMsgTip(`${cfg.get_item_template_db(baitId)?.name}-1`);
    }
    if (!mgrFishing.getFishBaitId()) this.set('bUseBait', false);
    return baitId;
  }

  playWaitingFishAnim(): void {
    this.playFishing('diaoyu_idle_02', true);
    this.playBubble(Tools.randomOne(this.baitId ? THOUGHTS : THOUGHTS_WITHOUT_BAIT) ?? '');
  }

  showSplash(): void {
    live.world?.addEffect(EFFECT_TYPE.ANIM_NODE, SPLASH, 2, { ...this.getTossPos() }, ON_TOP);
  }

  removeRipple(): void {
    this.waterEffect?.fadeAway();
    this.waterEffect = null;
  }

  /** where the float lies among the actors */
  getTossPos(): Vec2 {
    const float = this.getTossNode();
    if (!float) return this.tossPos;
    const at = float.toWorld(0, 0);
    return this.parent.toLocal(at.x, at.y, this.tossPos);
  }

  // ---- pull in

  retract(): void {
    this.removeRipple();
    MsgHandler.sendMsg(MESSAGE.MSG_BROAD_CAST_RETRACT_ROD);
  }

  playBigFishAnimStage1(): void {
    if (this.database.getData('fishWeight') === 'zero') return;
    this.playFishing('diaoyu_la', false, () => this.playFishing('diaoyu_idle_03', true));
  }

  playOutcome(): void {
    const weight = this.database.getData('fishWeight');
    const bLanded = this.database.getData('fishResult') === 'success';
    if (weight === 'zero') this.playResult('empty');
    else this.playResult(bLanded ? 'catch' : 'loss');
  }

  playResult(outcome: Outcome): void {
    const bCatch = outcome === 'catch';
    this.set('playFishAnimEnd', false);
    // in one step with the rod's wear: the page may be closed before the film has ended
    if (bCatch) this.harvestFish();
    const rodSays = mgrFishing.subDurability(bCatch ? (cfg.get_fish_db(this.fishId)?.consumeDurability ?? 1) : 1);
    if (bCatch) this.createFishAndLinked();
    else {
      mgrSound.play(SOUNDS.empty);
      const above = { x: this.x, y: this.y + CROW_HEIGHT };
      live.world?.addEffect(EFFECT_TYPE.ANIM_NODE, 'crow', 5, above, ON_TOP);
    }
    if (outcome !== 'empty') mgrSound.play(SOUNDS.reel);
    this.playFishing(ANIMATIONS[outcome], false, () => {
      this.removeFish();
      const tellWear = () => void (rodSays && mgrTip.showMsgTip(rodSays));
      const { fishId, weight } = this;
      // never across the card of the catch
      if (!bCatch || !openFeature('vFishSuccessfulDialog', { fishId, weight, fOnDialogClose: tellWear })) tellWear();
      this.rodId = mgrFishing.getFishRodId();
      this.set('playFishAnimEnd', true);
    });
  }

  /** it bit, and nobody pulled */
  loseFish(): void {
    this.removeRipple();
    mgrTip.showMsgTip('鱼儿逃跑了~');
    this.playResult('empty');
  }

  /** the pull-in is over, and so is an escape in its midst */
  endRetract(): void {
    this.set('bRetractRod', false);
    this.set('bEscape', false);
  }

  private createFishAndLinked(): void {
    this.removeFish();
    const path = cfg.get_fish_db(this.fishId)?.fishPrefab;
    const float = this.getTossNode();
    if (!path || !float) return;
    const root = new SceneNode('fish');
    root.scale = mgrFishing.getFishScale(this.fishId, this.weight);
    root.opacity = 0;
    root.run(fadeTo(0.3, 255));
    float.addChild(root);
    this.fishRoot = root;
    mgrDirector.loadRes(path, 'template', (error, spec: Spec) => {
      if (!error && root.isValid) root.addChild(instantiate(spec));
    });
  }

  private removeFish(): void {
    this.fishRoot?.destroy();
    this.fishRoot = null;
  }

  harvestFish(): void {
    const { fishId, weight, watersId } = this;
    mgrTask.commitData(E_TASK_MESSEGE.MSG_FINISH_FUN_ANY, 1);
    if (!cfg.get_fish_db(fishId)?.bFish) mgrBag.addItemAmount(fishId, 1, REASON.thing);
    else {
      const today = mgrGameTimer.getCurDayIndex();
      mgrBag.addItemAmount(fishId, 1, REASON.fish, false, 0, today, FRESH, null, weight);
    }
    MsgHandler.sendMsg(MESSAGE.MSG_CATCH_FISH, { fishId, watersId });
    mgrTask.commitData(E_TASK_MESSEGE.MSG_FISHING, 1);
    mgrTask.commitData(E_TASK_MESSEGE.MSG_FISHING_WEIGHT, weight);
  }

  // ---- what the fish answers

  onMsgFishReadEat(bBig: boolean): void {
    this.set('fishWeight', bBig ? 'big' : 'small');
    if (bBig) {
      this.startQuicklyClick();
      return;
    }
    this.lightFishTimer = Timer.callLater(Tools.randomFloat(1, 1.5), () => this.answerFish(true));
  }

  onMsgFishSuccess({ fishId, weight }: { fishId: number; weight: number }): void {
    this.fishId = fishId;
    this.weight = weight;
    this.set('fishResult', 'success');
  }

  onMsgFishFail(): void {
    if (!this.database.getData('fishWeight')) this.set('fishWeight', 'zero');
    this.set('fishResult', 'fail');
  }

  onMsgFishEscape(): void {
    this.set('fishWeight', 'zero');
    this.set('fishResult', 'fail');
    this.set('bEscape', true);
    this.set('bWaitingFish', false);
  }

  // ---- the fight with a big one

  startQuicklyClick(): void {
    this.bQuicklyClicking = true;
    this.qcProgress = 50;
  }

  updateQuicklyClick(dt: number): void {
    if (!this.bQuicklyClicking || DialogBase.hasDialogExists()) return;
    this.qcProgress -= this.subSpeed * dt;
    if (this.qcProgress <= 0) this.answerFish(false);
  }

  addQcProgress(): void {
    this.qcProgress += this.addValue;
    if (this.qcProgress >= 100) this.answerFish(true);
  }

  private answerFish(bLanded: boolean): void {
    this.bQuicklyClicking = false;
    MsgHandler.sendMsg(MESSAGE.MSG_BROAD_CAST_FISH_OPERATE_RESULT, bLanded);
  }

  // ---- body and rod

  private get rodSkeleton(): Skeleton | null {
    return this.parts?.fishRodSp ?? null;
  }

  /** both move together; what follows belongs to the body */
  private playFishing(name: string, bLoop: boolean, done?: () => void): void {
    const rod = this.rodSkeleton;
    if (rod) {
      rod.node.active = true;
      const skin = cfg.get_finshing_rod_db(this.rodId)?.skin;
      if (skin && rod.skin !== skin) rod.skin = skin;
      playAnimation(rod, name, bLoop);
    }
    this.setAnimation(name, bLoop, done);
  }

  private is(key: string): boolean {
    return this.database.getData(key) === true;
  }
  private set(key: string, value: unknown): void {
    this.database.setData(key, value);
  }
}
