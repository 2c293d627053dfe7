import type { Advice, Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { Condition } from './Condition';
import { isOffered } from './isOffered';
import { mgrChance } from './mgrChance';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrRecord } from './mgrRecord';
import { mgrTask } from './mgrTask';
import { asRecord, toNumber } from './storedData';

/** option type */
const OPENS_TICKETS = 317;
/** as many places has the panel over the city */
const MOST_ADVICES = 3;

/** The stages of the player's life, one after the other, and what they aim at today. */
export class mgrLifeStage {
  /** where the player stands: one more than there are rewards taken */
  private static lifeStage = 1;
  private static rewardedLifeStageIds: number[] = [];
  private static bListening = false;

  static onLoad(): void {
    Condition.registerAttributes({ ISLIFESTAGEREWARDED: (id) => Number(this.isLifeStageRewarded(id)) });
    this.loadRecord();
    // all stages count from the first day on
    cfg.forDb_life_stage_db((_id, { id }) => this.tryUnlockLifeStageTask(id));
    if (this.bListening) return;
    this.bListening = true;
    MsgHandler.registerListeners(this, { MSG_SELECT_OPTION: (optionId: number) => this.noteFollowed(optionId) });
  }

  static loadRecord(): void {
    const { lifeStage, rewardedLifeStageIds } = asRecord(mgrGameTimer.getData('mgrLifeStage'));
    this.lifeStage = toNumber(lifeStage) || 1;
    this.rewardedLifeStageIds = Array.isArray(rewardedLifeStageIds) ? rewardedLifeStageIds.map(toNumber) : [];
  }

  static saveRecord(): void {
    const { lifeStage, rewardedLifeStageIds } = this;
    mgrGameTimer.setData('mgrLifeStage', { lifeStage, rewardedLifeStageIds });
    mgrRecord._requestFlush();
  }

  static getLifeStage(): number {
    return this.lifeStage;
  }

  static getMaxLifeStage(): number {
    return Math.max(0, ...Object.keys(cfg.get_life_stage_db_map()).map(Number));
  }

  static isLifeStageRewarded(id: number): boolean {
    return this.rewardedLifeStageIds.includes(id);
  }

  static checkCanReward(id: number): boolean {
    const stage = cfg.get_life_stage_db(id);
    return (
      !!stage && !this.isLifeStageRewarded(id) && stage.baseTaskIds.every((task) => mgrTask.isBaseTaskFinised(task))
    );
  }

  static rewardLifeStageReward(id: number): boolean {
    if (!this.checkCanReward(id)) {
      mgrTip.showMsgTip('未达到领取条件!');
      return false;
    }
    this.rewardedLifeStageIds.push(id);
    this.lifeStage++;
    this.saveRecord();
    return true;
  }

  static tryUnlockLifeStageTask(id: number): void {
    for (const task of cfg.get_life_stage_db(id)?.baseTaskIds ?? []) mgrTask.openBaseTask(task);
  }

  static isHaveRewardCanReceive(): boolean {
    return Object.keys(cfg.get_life_stage_db_map()).some((id) => this.checkCanReward(Number(id)));
  }

  /**
   * The first that fit now, one for each place. The last place is kept for the last row, which holds always: it knows
   * what is new today.
   */
  static getAdvices(): Advice[] {
    const goals = this.getCurTarget()?.advices ?? [];
    const news = Object.values(cfg.get_life_target_db_map()).at(-1)?.advices ?? [];
    const found = new Map<string, Advice>();
    const gather = (advices: Advice[], most: number) => {
      for (const advice of advices) {
        if (found.size >= most) return;
        if (!found.has(advice[1]) && fits(advice)) found.set(advice[1], advice);
      }
    };
    gather(goals, MOST_ADVICES - 1);
    gather(news, MOST_ADVICES);
    gather(goals, MOST_ADVICES);
    return [...found.values()].map(asKnown);
  }

  /**
   * The tickets, whichever goal names them: the glass eye asks for them as soon as it has been found, but not twice a
   * day.
   */
  static getWishOfEye(): Advice | undefined {
    const advices = Object.values(cfg.get_life_target_db_map()).flatMap((target) => target.advices);
    const advice = advices.find(
      ([, pathPoint, optionId = 0, condition]) =>
        cfg.get_fix_NPC_option_db(optionId)?.type === OPENS_TICKETS &&
        Condition.tryAnalysisCondition(condition) &&
        isOffered(pathPoint, optionId),
    );
    return advice && asKnown(advice);
  }

  /** The conditions of advice, and of what is offered once a day, ask whether it has been chosen today. */
  private static noteFollowed(optionId: number): void {
    const chosen = `ADVICE_${optionId}`;
    const isMeant = ([, , advised]: Advice) => advised === optionId;
    const bDaily = cfg.get_fix_NPC_option_db(optionId)?.Condition?.includes(chosen);
    if (bDaily || Object.values(cfg.get_life_target_db_map()).some(({ advices }) => advices.some(isMeant)))
      mgrTask.commitData(chosen, 1);
  }

  static getCurTarget(): Tables['life_target_db'] | undefined {
    return Object.values(cfg.get_life_target_db_map()).find(({ condition }) =>
      Condition.tryAnalysisCondition(condition),
    );
  }
}

/** whoever has greeted the player has a name */
function asKnown(advice: Advice): Advice {
  const [, pathPoint, optionId, condition, toStrangers] = advice;
  return toStrangers && !mgrChance.hasHappened(pathPoint) ? [toStrangers, pathPoint, optionId, condition] : advice;
}

/** in hours of the game: nobody is sent to what is over when they arrive */
const WAY = 0.5;
const onArrival = (name: string) => (name === 'hr' ? mgrGameTimer.getHour() + WAY : undefined);

const fits = ([, pathPoint, optionId, condition]: Advice) =>
  Condition.tryAnalysisCondition(condition) &&
  Condition.tryAnalysisCondition(condition, onArrival) &&
  (!optionId || (isOffered(pathPoint, optionId) && isOffered(pathPoint, optionId, onArrival)));
