/*
 * Waits under a float until something takes the bait, and settles whether it is landed, lost or
 * scared off. Messages about tossing, pulling and the outcome of the fight do no work themselves:
 * they only write keys into the database, which the behaviour tree reads in its own time. A toss
 * leads to a search, then to a drawn fish, then to rolls that give a nibble or a bite. Each way
 * out clears bHaveBait before telling the others by message, and the next toss starts anew.
 */
import { cfg } from '../../cfg';
import { MIN_Z, type Vec2 } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrSound } from '../../zbframework/manager/mgrSound';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { Tools } from '../../zbframework/utils/Tools';
import { DialogBase } from '../../zbframework/view/DialogBase';
import { live } from '../live';
import { MESSAGE } from '../MESSAGE';
import { mgrFishing } from '../manager/mgrFishing';
import { mgrWeather } from '../manager/mgrWeather';
import {
  type BTList,
  BTParallelFlexible,
  BTPreconditionBool,
  BTPreconditionFun,
  BTPrioritySelector,
  BTSequence,
} from './_BT';
import { CallbackAction } from './action/CallbackAction';
import { CustomBTAction } from './action/CustomBTAction';
import { DelayAction } from './action/DelayAction';
import { DelayActionWithKey } from './action/DelayActionWithKey';
import { PauseAction } from './action/PauseAction';
import { EFFECT_TYPE, type EffectLifeTime } from './EffectLifeTime';
import { NPCBase } from './framework/NPCBase';

const BITE_RING = '168_waterring_03';
const NIBBLE_RING = '168_waterring_01_once';
const NIBBLE_RING_TIME = 2.05;
const BITE_SPLASH = '168_waterparticle';
const BITE_SOUND = 337;
/**
 * Longer than any bite should last: such a ring stays until endBigWave fades it.
 */
const FOR_EVER = 100000;
const ON_WATER = MIN_Z + 2;
const SPEED = 300;
const LEAST_SEARCH = 1;
const USUAL_SEARCH = [5, 10];

/**
 * The fields keep their names on the fish, except pos, which becomes baitPos.
 */
interface Toss {
  rodId: number;
  pos: Vec2;
  baitItemId: number;
  watersId: number;
}

/**
 * Whoever is under the float. Nobody sees it: it speaks to the figure through messages, and to the player through the
 * rings on the water. Small rings are a nibble; at a bite the float dances under an exclamation mark.
 */
export class Fish extends NPCBase {
  /** the float may lie anywhere on the map */
  override bGlobalUpdate = true;
  rodId = 0;
  watersId = 0;
  baitItemId = 0;
  baitPos: Vec2 = { x: 0, y: 0 };
  /**
   * Fish, weight and size are set together when the bait is found, and hold until the next find.
   */
  fishId = 0;
  weight = 0;
  bBig = false;
  moveSpeedScale = 1;
  private smallWave: EffectLifeTime | null = null;
  private bigWave: EffectLifeTime | null = null;

  override loadBaseData(): void {
    super.loadBaseData();
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_BROAD_CAST_TOSS_ROD]: this.onMsgTossRod,
      [MESSAGE.MSG_BROAD_CAST_RETRACT_ROD]: this.onMsgRetractRod,
      [MESSAGE.MSG_BROAD_CAST_FISH_OPERATE_RESULT]: this.onMsgOperateResult,
    });
  }

  /** nobody can watch the float behind a dialog: the phone may ring in the midst of a bite */
  override update(dt: number): void {
    // Messages still arrive meanwhile: what they write is read once updates go on.
    if (!DialogBase.hasDialogExists()) super.update(dt);
  }

  override loadRes(): void {}
  override updateLazy(): void {}
  override updateNpcParams(): void {}

  override get moveSpeed(): number {
    return SPEED * this.moveSpeedScale;
  }
  override forward(dx: number): void {
    this.scaleX = dx <= 0 ? 1 : -1;
  }

  // ---- what the figure says

  onMsgTossRod({ rodId, pos, watersId, baitItemId }: Toss): void {
    Object.assign(this, { rodId, baitPos: pos, watersId, baitItemId });
    this.position = pos;
    // Clears what the last round left behind. After a fight bRetractRod is still true, and
    // together with the new bait it would count as a pull before the bite.
    this.write({ bHaveBait: true, bRetractRod: false, bFinedBait: false, operateState: 'none', eatStyle: 'none' });
  }

  onMsgRetractRod(): void {
    // One flag serves two cases: with eatStyle 'real' the pull opens the fight, otherwise it
    // scares the fish away.
    this.write({ bRetractRod: true });
  }

  onMsgOperateResult(bLanded: boolean): void {
    this.write({ operateState: bLanded ? 'success' : 'fail' });
  }

  // ---- what it does

  override createAITree(): void {
    const { database } = this;
    const isTrue = (key: string) => new BTPreconditionBool(key, true);
    // A pull during a real bite is left out here, as the branch in biting() answers it.
    const isPulledTooEarly = () =>
      this.is('bHaveBait') && this.is('bRetractRod') && database.getData('eatStyle') !== 'real';
    this.root = new BTPrioritySelector();
    // An array holds the children of the node just before it, so a node and its array must be
    // moved together. The early pull stands first, ahead of all that needs the bait.
    this.root.setTree([
      new BTSequence(new BTPreconditionFun(isPulledTooEarly)),
      [does(() => this.shy())],
      new BTPrioritySelector(isTrue('bHaveBait')),
      [
        new BTSequence(isTrue('bFinedBait')),
        [
          does(() => this.roll()),
          new BTPrioritySelector(),
          [
            new BTSequence(new BTPreconditionFun(() => database.getData('eatStyle') === 'real')),
            this.biting(),
            new BTSequence(),
            [does(() => this.nibble()), new DelayActionWithKey(this, 'eatDuration'), does(() => this.letGo())],
          ],
          new DelayAction(3, 6),
        ],
        new BTSequence(),
        [does(() => this.search()), new DelayActionWithKey(this, 'discoverTime'), does(() => this.findBait())],
      ],
      new PauseAction(this),
    ]);
  }

  /** The bite lasts its time, and longer while the player fights. Who doesn't pull loses the fish. */
  private biting(): BTList {
    // Two branches run side by side after the start: one waits for eatDuration and then sets
    // bWaitingEnd, which its own precondition wants false; the other opens with the pull and stays
    // in the fight as long as operateState is 'watting'.
    const { database } = this;
    const isPulled = () => this.is('bRetractRod');
    return [
      does(() => this.startBite()),
      new BTParallelFlexible(),
      [
        new BTSequence(new BTPreconditionBool('bWaitingEnd', false)),
        [new DelayActionWithKey(this, 'eatDuration'), does(() => this.write({ bWaitingEnd: true }))],
        new BTSequence(new BTPreconditionFun(isPulled)),
        [
          new CustomBTAction(
            () => this.fight(),
            () => database.getData('operateState') === 'watting',
          ),
          does(() => this.endFight()),
        ],
      ],
      does(() => this.escape()),
    ];
  }

  /** how long until somebody finds the bait */
  private search(): void {
    const weather = mgrWeather.getCurWeater()?.weather ?? '';
    // Weather without a row of its own gets the usual range.
    const [shortest, longest] = cfg.get_weather_for_fishing_db(weather)?.baseDuration ?? USUAL_SEARCH;
    const bait = cfg.get_fish_bait_db(this.baitItemId);
    const time = mgrFishing.calcBuff(Tools.randomFloat(shortest, longest), bait);
    // Whatever the bait makes of the time, it doesn't fall below the least: 0.4 becomes 1, 7 stays
    // 7.
    this.write({ discoverTime: Math.max(LEAST_SEARCH, time) });
  }

  private findBait(): void {
    const fish = cfg.get_fish_db(mgrFishing.drawFish(this.watersId) ?? 0);
    // Without a fish bFinedBait stays false, so nibbles and bites remain shut off and only the
    // search is open.
    if (!fish) return;
    this.fishId = fish.id;
    this.weight = Tools.randomFloat(fish.weightRange[0], fish.weightRange[1]);
    this.bBig = this.weight > fish.specialOpeForWeight;
    mgrDirector.preloadRes(fish.fishPrefab, 'template');
    // for the photo
    mgrDirector.preloadRes(`2d/fish/${fish.id}`, 'frame');
    // A ratio of 0 tells roll() that this fish has not been rolled for yet.
    this.write({ bReadEatRatio: 0, bFinedBait: true });
  }

  /** each time it comes closer to a bite */
  private roll(): void {
    const fish = cfg.get_fish_db(this.fishId);
    const last = this.database.getData<number>('bReadEatRatio') || 0;
    // The first roll takes baseRatio, later ones add addRatio to the last chance. With 0.2 and 0.1
    // the chances are 0.2, 0.3, 0.4 and so on.
    const chance = last ? last + (fish?.addRatio ?? 0) : (fish?.baseRatio ?? 0);
    this.write({ bReadEatRatio: chance, eatStyle: Tools.random() < chance ? 'real' : 'visual' });
  }

  private nibble(): void {
    this.smallWave?.fadeAway();
    this.smallWave = this.ring(NIBBLE_RING, NIBBLE_RING_TIME);
    // The delay that follows in the tree reads this key. Bites use the same one, so each nibble or
    // bite must write it before its delay begins.
    this.write({ eatDuration: Tools.randomFloat(1, 1.5) });
  }

  private letGo(): void {
    this.write({ eatStyle: 'none' });
  }

  private startBite(): void {
    // The old ring has to go first: once the field is overwritten nothing here could fade it any
    // more.
    this.endBigWave();
    this.bigWave = this.ring(BITE_RING, FOR_EVER);
    // nobody stares at the float all the time
    this.ring(BITE_SPLASH, 2);
    mgrSound.play(BITE_SOUND);
    // who still wonders where the fish are has been answered
    if (live.world?.role) live.world.hideNpcBubble(live.world.role);
    if (!mgrFishing.newestFishId) mgrTip.showMsgTip('鱼咬钩了，快点“收竿”！');
    const [shortest, longest] = cfg.get_fish_db(this.fishId)?.eatDuration ?? [1, 1];
    // A fish without a row gives the range 1 to 1; the rod then has its say in calcBuff.
    const time = Tools.randomFloatNormal(shortest, longest);
    const eatDuration = mgrFishing.calcBuff(time, cfg.get_finshing_rod_db(this.rodId));
    // bWaitingEnd may still be true from an earlier bite, which would keep the timing branch shut.
    this.write({ bWaitingEnd: false, eatDuration });
  }

  private fight(): void {
    // Written before the message goes out, so that an answer given at once isn't overwritten by
    // 'watting'.
    this.write({ operateState: 'watting' });
    MsgHandler.sendMsg(MESSAGE.MSG_BROAD_CAST_FISH_REAL_EAT, this.bBig);
  }

  private endFight(): void {
    const { fishId, weight } = this;
    this.endBigWave();
    // The bait is gone before anybody hears of the end, so a toss made in reply would not be
    // undone here.
    this.write({ bHaveBait: false });
    // Anything but 'success' counts as lost.
    if (this.database.getData('operateState') !== 'success') MsgHandler.sendMsg(MESSAGE.MSG_BROAD_CAST_FISH_FAIL);
    else MsgHandler.sendMsg(MESSAGE.MSG_BROAD_CAST_FISH_SUCCESS, { fishId, weight });
  }

  private escape(): void {
    this.endBigWave();
    // Comes before the message for the same reason as in endFight().
    this.write({ bHaveBait: false, eatStyle: 'none' });
    MsgHandler.sendMsg(MESSAGE.MSG_BROAD_CAST_FISH_ESCAPE);
  }

  /** pulled before the bite: whoever was there is gone */
  private shy(): void {
    this.endBigWave();
    this.smallWave?.fadeAway();
    this.smallWave = null;
    // Taking back both flags closes the early-pull branch, so this happens once for each pull.
    this.write({ bRetractRod: false, bHaveBait: false, eatStyle: 'none' });
    MsgHandler.sendMsg(MESSAGE.MSG_BROAD_CAST_FISH_FAIL);
  }

  private ring(id: string, duration: number): EffectLifeTime | null {
    // The effect gets a copy of the place, not the object that the toss brought. Without a world
    // there is no ring, hence the null that callers allow for.
    return live.world?.addEffect(EFFECT_TYPE.ANIM_NODE, id, duration, { ...this.baitPos }, ON_WATER) ?? null;
  }

  private endBigWave(): void {
    // Forgetting the ring makes a second call harmless, and several ways out do call it twice.
    this.bigWave?.fadeAway();
    this.bigWave = null;
  }

  private is(key: string): boolean {
    // A key never written counts as false.
    return this.database.getData(key) === true;
  }
  private write(values: Record<string, unknown>): void {
    for (const key in values) this.database.setData(key, values[key]);
  }
}

/**
 * Stands below the class, which works because the tree is built only after the module has loaded.
 */
const does = (action: () => void) => new CallbackAction(action);
