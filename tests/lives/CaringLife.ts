import { cfg } from '../../src/cfg';
import type { ExtraOption } from '../../src/game/game/framework/interaction';
import { Condition } from '../../src/game/manager/Condition';
import { mgrBag } from '../../src/game/manager/mgrBag';
import { mgrGameTimer } from '../../src/game/manager/mgrGameTimer';
import { love_event_type, mgrLove } from '../../src/game/manager/mgrLove';
import { E_TASK_STATE, mgrTask } from '../../src/game/manager/mgrTask';
import { mgrPlot } from '../../src/game/manager/plot/mgrPlot';
import { Tools } from '../../src/zbframework/utils/Tools';
import { Life, type Payment, type Story } from './Life';

// how a day passes, in seconds of the game: the way counts
const SHIFT = 1.6 * 3600;
const VISIT = 0.8 * 3600;
/** parcels of a shift, at 15 each, with some mistakes */
const WAGES: [number, number] = [230, 310];
/** after the last loan somebody waits for the first bus */
const DEBTS_OVER = 60;
const MORNING = 9 * 3600;
const STATION = 'NPCYanShuai';
const TAKES_THINGS = 18;
const COMPANIONS = 4;

/**
 * A player who does what the game suggests: follows the open tasks, answers the phone, looks after one companion and
 * pays in the evening, if there is enough.
 */
export class CaringLife extends Life {
  /** what somebody asked for and wasn't in the bag: it is bought on the way */
  private shopping: [itemId: number, amount: number][] = [];
  private seenCompanionOn = 0;

  protected override doSomething(): void {
    this.write();
    this.takeStage();
    if (mgrTask.getMainTaskProgress() > DEBTS_OVER && mgrGameTimer.getTodayTime() < MORNING) this.visit(STATION);
    for (const [itemId, amount] of this.shopping.splice(0)) mgrBag.addItemAmount(itemId, amount, '');
    if (this.chance(50)) {
      this.work();
      mgrGameTimer.trySkipTime(SHIFT);
      return;
    }
    if (!this.seeCompanion() && (this.chance(30) || !this.followTask())) this.strollAbout();
    mgrGameTimer.trySkipTime(VISIT);
  }

  protected override wages(): number {
    return Tools.random(...WAGES);
  }

  /** once a day */
  private seeCompanion(): boolean {
    const today = mgrGameTimer.getCurDayIndex();
    if (this.seenCompanionOn === today) return false;
    this.seenCompanionOn = today;
    const { id, npcTag } = cfg.get_plot_npc_db((this.seed % COMPANIONS) + 1)!;
    if (this.chance(30)) this.bringGift(id);
    this.visit(npcTag);
    this.visit(npcTag);
    return true;
  }

  private bringGift(id: number): void {
    const likes = Object.values(cfg.get_love_gift_db_map()).filter(({ itemId }) => mgrLove.isGiftCanSend(id, itemId));
    const liked = Tools.randomOne(likes);
    if (!liked || !mgrLove.isCanTriggerLoveEvent(id)) return;
    mgrLove.startLoveEvent(id, love_event_type.gift);
    this.handOver(id, liked.itemId);
  }

  /** one of the open tasks; false: none can be done now */
  private followTask(): boolean {
    const steps = mgrPlot
      .getAllNeedShowTaskIds()
      // some wait for their day
      .filter(({ curTaskId }) => !mgrPlot.getAwaitedStep(curTaskId))
      .map(({ curTaskId }) => cfg.get_plot_main_task_db(curTaskId)!)
      .filter(({ condition }) => Condition.tryAnalysisCondition(condition));
    const step = this.chance(50) ? steps[0] : Tools.randomOne(steps);
    if (!step) return false;
    const { id, baseTaskId, executeTaskNpcTag, finisTaskNpcTag } = step;
    const tag = mgrPlot.getTaskState(id) === E_TASK_STATE.Finished ? finisTaskNpcTag : executeTaskNpcTag;
    if (tag) this.visit(tag);
    else this.report(cfg.get_base_task_db(baseTaskId));
    return true;
  }

  /** any of the people who have something for the player to do, now or some day */
  private strollAbout(): void {
    const tag = Tools.randomOne(Object.keys(mgrPlot.npcTag2SeriesTaskIds));
    if (tag) this.visit(tag);
  }

  protected override chooseOffer(options: ExtraOption[]): number {
    const wishes = [
      ({ bTask }: ExtraOption) => bTask,
      ({ content }: ExtraOption) => content === '她好像有话要说',
      ({ content }: ExtraOption) => content === '一起走走' && this.isSomebodyFree(),
    ];
    for (const wish of wishes) {
      const wanted = options.filter(wish);
      if (wanted.length) return options.indexOf(Tools.randomOne(wanted)!) + 1;
    }
    return super.chooseOffer(options);
  }

  private isSomebodyFree(): boolean {
    return Object.keys(cfg.get_love_npc_db_map()).some((id) => mgrLove.isCanTriggerLoveEvent(Number(id)));
  }

  /** gives what is asked for, and remembers what is missing */
  protected override chooseAnswer(story: Story): number {
    const answers = story.optionJumpId.map((_, i) => ({
      i,
      effect: cfg.get_fix_NPC_option_db(story.optionEffects[i]),
    }));
    const open = answers.filter(({ effect }) => Condition.tryAnalysisCondition(effect?.Condition));
    for (const { effect } of answers) {
      if (effect?.type !== TAKES_THINGS || open.some((one) => one.effect === effect)) continue;
      for (const [itemId, amount] of effect.param)
        if (Number(amount) > 0) this.shopping.push([Number(itemId), Number(amount)]);
    }
    const giving = open.filter(({ effect }) => effect?.type === TAKES_THINGS);
    return Tools.randomOne(giving.length ? giving : open)?.i ?? super.chooseAnswer(story);
  }

  protected override choosePayment(ways: Payment[]): Payment | undefined {
    const wanted = ['repayment', 'delayRepayment', ''];
    return (
      [...ways]
        .sort((a, b) => wanted.indexOf(a.event) - wanted.indexOf(b.event))
        .find(({ event }) => event !== 'noMoney') ?? ways[0]
    );
  }
}
