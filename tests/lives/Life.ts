/*
 * Lives through many days of the game without a screen, as a player led by chance, and collects in
 * a Chronicle what happened and what went wrong. loadWorld comes first, because live reads the
 * tables from the loaded assets. live then puts immediate answers in place of the dialogs, opens a
 * record and repeats act until the last day is over: one action, the city's own updates, sometimes
 * a reload or a restarted day, after which the task states have to be what they were. Subclasses
 * override how the player acts and chooses. Managers and replaced functions are shared by the
 * process, so lives run one after another.
 */
import { cfg } from '../../src/cfg';
import { assets } from '../../src/engine';
import { useBuiltContent } from '../../src/engine/test/builtContent';
import { FakeHost } from '../../src/engine/test/FakeHost';
import { addOptions, type ExtraOption, pickCondition, start } from '../../src/game/game/framework/interaction';
import { GameProxy, type StoryEnd } from '../../src/game/game/GameProxy';
import { NightFlow } from '../../src/game/hud/NightFlow';
import { commitTask } from '../../src/game/hud/slowSteps';
import { live } from '../../src/game/live';
import { MESSAGE } from '../../src/game/MESSAGE';
import { Condition } from '../../src/game/manager/Condition';
import { connectManagers } from '../../src/game/manager/connectManagers';
import { mgrAd } from '../../src/game/manager/host/mgrAd';
import { mgrBag } from '../../src/game/manager/mgrBag';
import { mgrFollow } from '../../src/game/manager/mgrFollow';
import { mgrGame } from '../../src/game/manager/mgrGame';
import { mgrGameTimer } from '../../src/game/manager/mgrGameTimer';
import { mgrHideAndSeek } from '../../src/game/manager/mgrHideAndSeek';
import { mgrLifeStage } from '../../src/game/manager/mgrLifeStage';
import { mgrLove } from '../../src/game/manager/mgrLove';
import { mgrNpc } from '../../src/game/manager/mgrNpc';
import { mgrRecord } from '../../src/game/manager/mgrRecord';
import { E_TASK_STATE, MAIN_TASK_TYPE, mgrTask } from '../../src/game/manager/mgrTask';
import { mgrPerform } from '../../src/game/manager/plot/mgrPerform';
import { mgrPlot } from '../../src/game/manager/plot/mgrPlot';
import { plotChats } from '../../src/game/manager/plot/plotChats';
import { MsgHandler } from '../../src/zbframework/manager/MsgHandler';
import { mgrDirector } from '../../src/zbframework/manager/mgrDirector';
import { mgrTip } from '../../src/zbframework/manager/mgrTip';
import { Tools } from '../../src/zbframework/utils/Tools';
import { DialogBase } from '../../src/zbframework/view/DialogBase';
import { registerView } from '../../src/zbframework/view/viewClasses';

const GOLD = 2;
/**
 * The jump numbers in the tables may form a circle; a story or chat that goes on past this many
 * lines is taken for one and throws.
 */
const MOST_LINES = 500;
/** also a day that is begun again and again comes to its end */
const MOST_ACTIONS = 1000;
const CHAT_DELAY = 1;
const LOVERS = [1, 2, 3, 4];
const LOVER_STAGE = 4;
const NARRATION = 'vBlackDescDialog';
const BOARDS = ['vChessDialog', 'vGoBangDialog'];
/** in every tenth talk the page is closed after a few lines */
const TALKS = 10;
const MOST_HEARD = 4;

/**
 * A class of its own, so that visit can tell the page being closed on purpose from a real error,
 * which it throws on.
 */
class PageClosed extends Error {}

type BaseTask = NonNullable<ReturnType<typeof cfg.get_base_task_db>>;
export type Story = NonNullable<ReturnType<typeof cfg.get_story_db>>;
/** an answer in a call: what it does, and its number */
export interface Payment {
  /**
   * The first event of the answer, or '' if it has none.
   */
  event: string;
  i: number;
}

/** What happened in all lives together. */
export class Chronicle {
  /** the days on which each step was first rewarded, by life */
  readonly rewarded = new Map<number, Map<number, number>>();
  /** the days on which somebody became a lover, by life */
  readonly lovers = new Map<number, number>();
  /** the days on which each black screen was first read, by life */
  readonly thoughts = new Map<number, Map<number, number>>();
  readonly stages = new Set<number>();
  readonly events = new Set<string>();
  /**
   * Numbers of the chat lines at which a repayment was chosen, not amounts.
   */
  readonly paid = new Set<number>();
  /** calls by day that have been answered */
  readonly calls = new Set<number>();
  /**
   * Collected instead of thrown, so that one life's trouble doesn't keep the next from being
   * lived.
   */
  readonly faults: string[] = [];
  nights = 0;
  restarts = 0;
  reloads = 0;
  /** talks in which the page was closed */
  cutShort = 0;
}

/** Loads the tables and the map once; the lives share them. */
export async function loadWorld(): Promise<void> {
  new FakeHost().install();
  await useBuiltContent();
  const files = [
    { path: 'cfg/cfg', type: 'text' },
    { path: 'cfg/buildingAndNpcData', type: 'json' },
    { path: 'cfg/navigationMeshData', type: 'json' },
  ] as const;
  // Turns the callback into a promise, so that a failed file rejects loadWorld. The spread makes a
  // mutable copy of the readonly list.
  await new Promise<void>((resolve, reject) =>
    assets.loadList([...files], (error) => (error ? reject(error) : resolve())),
  );
}

/**
 * A player without a screen: does this and that by chance, talks to whoever has something to say, and goes to bed when
 * the day is over. Dialogs are answered here, by the rules of the tables; everything else is the game's own.
 */
export class Life {
  private host!: FakeHost;
  private night!: NightFlow;
  /** how often each step was rewarded since the morning that the record goes back to */
  private rewards = new Map<number, number>();
  /**
   * What a restarted day has to bring back. Empty states mean that no night has passed yet:
   * restartDay then does nothing, and a lost game begins from the very start.
   */
  private morning = { rewards: new Map<number, number>(), states: '' };
  private bFailed = false;
  /**
   * Talks that are open now, one inside another. Above 0 the record is held and the game is told
   * that a dialog exists.
   */
  private depth = 0;
  private talks = 0;
  /** lines until the page is closed */
  private linesLeft = Infinity;

  constructor(
    protected readonly seed: number,
    private readonly chronicle: Chronicle,
  ) {}

  /**
   * Lives until the given day is over. An error ends this life alone: it becomes a fault, and the
   * caller goes on.
   */
  live(days: number): void {
    this.host = new FakeHost(undefined, this.seed).install();
    // Parsed anew for each life, so that a row changed by one life is whole again for the next.
    cfg.setAllDbs(JSON.parse(Tools.decompress(assets.peek<string>('cfg/cfg', 'text') ?? '')));
    live.world = {
      role: null,
      allNpcs: {},
      transmitToPos() {},
      transmitToFunc() {},
      takePhoto() {},
      useOption: (id: number) => GameProxy.useOption(cfg.get_fix_NPC_option_db(id)),
    } as never;
    // Before open, because the managers start there and must already find the replaced dialogs.
    this.answerDialogs();
    this.open();
    const watcher = { destroyed: false };
    // The arrow looks up the night when the message comes: a reload or a restarted day puts a new
    // NightFlow in its place, and the listener has to reach that one.
    MsgHandler.registerListeners(watcher, { MSG_TIME_AT_9_PM: () => this.night.onMsgTimeAt9PM() });
    try {
      let actions = 0;
      for (let day = mgrGameTimer.getCurDayIndex(); day <= days; ) {
        this.act();
        const today = mgrGameTimer.getCurDayIndex();
        // Counts the actions since the day last changed. A day restarted on the same date goes on
        // counting, which is how an endless one is found.
        actions = today === day ? actions + 1 : 0;
        day = today;
        if (actions > MOST_ACTIONS) throw new Error(`day ${day} doesn't end`);
      }
    } catch (error) {
      this.blame(error instanceof Error ? (error.stack ?? error.message) : String(error));
    }
    // else this player would go to bed in the next one's nights, too
    watcher.destroyed = true;
    live.world = null;
  }

  /** the saved game, as another page would find it */
  get record(): string {
    // The record is written by a timer, so time has to pass before the store is read.
    this.host.advance(1000);
    return this.host.storage.getItem(mgrRecord.storageKey()) ?? '';
  }

  private blame(text: string): void {
    this.chronicle.faults.push(`life ${this.seed}, day ${mgrGameTimer.getCurDayIndex()}: ${text}`);
  }

  /** on which day something came first */
  private note(diary: Map<number, Map<number, number>>, id: number): void {
    // The first day stays: a step rewarded on day 3 and, after a restart, once more on day 4 is
    // still noted under 3.
    const days = diary.get(id) ?? new Map<number, number>();
    if (!days.has(this.seed)) days.set(this.seed, mgrGameTimer.getCurDayIndex());
    diary.set(id, days);
  }

  protected chance = (percent: number) => Tools.random(1, 100) <= percent;

  // ---- the record

  private open(): void {
    connectManagers();
    // The manager outlives the page that is played here, so the hold, the waiting calls and the
    // flush mark of the last page are cleared by hand before init.
    mgrRecord.letGo();
    mgrRecord.recordSyncCalls.length = 0;
    mgrRecord.bNeedFlush = false;
    mgrRecord.init();
    mgrRecord.beginRecordWriteTimer();
    mgrGameTimer.loadRecord();
    mgrGameTimer.initAllManager();
    this.enterCity();
  }

  private enterCity(): void {
    const scene = {
      isValid: true,
      clock: { fillData() {} },
      gameController: { transmitToFunc() {}, takePhoto() {} },
    };
    // A new flow for each entry, so that a call or a night that was under way doesn't block the
    // calls to come.
    this.night = new NightFlow(scene as never);
    this.bFailed = false;
  }

  /** The page is left and opened again: what the store holds is all that remains. */
  private reload(before = this.states()): void {
    // By default the states are compared with those at the time of the call. After a talk that was
    // cut short, visit hands in those from before the talk.
    this.host.advance(50);
    // The new page starts 5000 later than the old one stopped, and gets nothing from it but the
    // stored entries, which are copied before open reads them.
    const page = new FakeHost(this.host.time + 5000, Tools.random(1, 1e6));
    for (const [key, text] of this.host.storage.entries) page.storage.setItem(key, text);
    this.host = page.install();
    this.open();
    this.chronicle.reloads++;
    if (before !== this.states()) this.blame(`lost by a reload: ${difference(before, this.states())}`);
  }

  private restartDay(): void {
    if (!this.morning.states) return;
    mgrGameTimer.reStartToday();
    this.chronicle.restarts++;
    // A copy, since countRewards goes on writing into the map in use, and the same morning may be
    // needed again.
    this.rewards = new Map(this.morning.rewards);
    if (this.morning.states !== this.states())
      this.blame(`another morning: ${difference(this.morning.states, this.states())}`);
    this.enterCity();
  }

  /** every task with its state, as text */
  private states(): string {
    // Each entry gets a kind in front, as in "step 5:2" and "task 5:true"; without it, equal
    // numbers from two tables would be mixed up in difference, which splits at the semicolons.
    const of = (table: object, stateOf: (id: number) => unknown) =>
      Object.keys(table).map((id) => `${id}:${stateOf(Number(id))}`);
    return [
      ...of(cfg.get_plot_main_task_db_map(), (id) => mgrPlot.getTaskState(id)).map((text) => `step ${text}`),
      // whether an open task has been opened is asked again and again
      ...of(cfg.get_base_task_db_map(), (id) => mgrTask.isBaseTaskFinised(id)).map((text) => `task ${text}`),
      ...of(cfg.get_main_task_db_map(), (id) => mgrTask.getMainTaskState(id)).map((text) => `call ${text}`),
      ...of(cfg.get_love_memory_db_map(), (id) => mgrLove.isUnlockMemory(id)).map((text) => `memory ${text}`),
      `stage ${mgrLifeStage.getLifeStage()}`,
      `progress ${mgrTask.getMainTaskProgress()}`,
    ].join(';');
  }

  // ---- a day

  private act(): void {
    // look comes right after the action, so that steps which it has finished are rewarded before a
    // reload or restart can follow. A reload has a chance of 2 in 100, a restart 1 in 200.
    this.doSomething();
    this.look();
    if (this.chance(2)) this.reload();
    if (this.chance(1) && this.chance(50)) this.restartDay();
    const errors = this.host.errors();
    if (errors.length) throw new Error(errors.join('\n'));
  }

  protected doSomething(): void {
    const actions = [
      this.pickUp,
      this.work,
      this.work,
      this.talk,
      this.talk,
      this.write,
      this.give,
      this.wait,
      this.wait,
      this.takeStage,
    ];
    // Entries that stand twice are twice as likely: of ten, work, talk and wait have two each, so
    // 20 percent. The methods are taken out of the object, hence the call with this.
    actions[Tools.random(0, actions.length - 1)].call(this);
  }

  /** what the city does several times a second */
  private look(): void {
    commitTask();
    mgrPlot.tryUpdate(CHAT_DELAY);
    this.host.advance(1000);
    // Goes through a copy, because a reward can open further steps and change the list on the way.
    for (const { curTaskId } of [...mgrPlot.getAllNeedShowTaskIds()]) {
      const step = cfg.get_plot_main_task_db(curTaskId);
      if (mgrPlot.getTaskState(curTaskId) !== E_TASK_STATE.Finished) continue;
      // A step that ends at a place or with a person is rewarded there; one with neither gets its
      // reward here.
      if (!step?.finishTaskPathPoint && !step?.finisTaskNpcTag) mgrPlot.obtainTaskReward(curTaskId);
    }
    // walks and games together come to their end
    mgrFollow.endFollow();
    mgrHideAndSeek.finishGame(true);
    if (LOVERS.some((id) => mgrNpc.getNpcStage(id) === LOVER_STAGE) && !this.chronicle.lovers.has(this.seed))
      this.chronicle.lovers.set(this.seed, mgrGameTimer.getCurDayIndex());
    this.takeCalls();
  }

  private takeCalls(): void {
    // A call or a night that is still running comes to its end first; another call may ring at a
    // later look.
    if (this.night.bReceivingMainTask || this.night.bInLight) return;
    const call = Object.values(cfg.get_main_task_db_map()).find(
      ({ id, type, condition }) =>
        type === MAIN_TASK_TYPE.CONDITION &&
        !mgrTask.isMainTaskFinished(id) &&
        Condition.tryAnalysisCondition(condition),
    );
    if (!call) return;
    this.night.receiveOneMainTak(call.id);
    this.chronicle.calls.add(call.id);
    // A call that stays unfinished would be found again at each look, and the phone would never
    // stop.
    if (!mgrTask.isMainTaskFinished(call.id)) this.blame(`the phone rings again after call ${call.id}`);
  }

  /** earns something, and reports what the city's features report */
  protected work(): void {
    mgrBag.addItemAmount(GOLD, this.wages(), '');
    const open = Object.values(cfg.get_base_task_db_map()).filter(
      ({ id }) => mgrTask.getBaseTaskState(id) === E_TASK_STATE.Executing,
    );
    // With no task open this is undefined, and report returns at once.
    this.report(Tools.randomOne(open));
  }

  protected wages(): number {
    // The upper end rises by 60 a day: 20 to 210 on day 1, 20 to 750 on day 10.
    return Tools.random(20, 150 + mgrGameTimer.getCurDayIndex() * 60);
  }

  protected report(task: BaseTask | undefined): void {
    if (!task) return;
    const { exeMsg, param, symbol, exeValue } = task;
    // these come from their own places
    if (
      /PAY_LOAN|FINISH_(STROY|CHAT|MAIN)|CHAT_WITH|MONEY|FAVOR|EXECUTE|WECHAT|OPTION|FOLLOW|HIDE|ALIVE|NARRATION/.test(
        exeMsg,
      )
    )
      return;
    // A task that accumulates moves on by 1 with each report; any other gets the value it asks for
    // at once.
    mgrTask.commitData(exeMsg, symbol === 'ACCUMULATE' ? 1 : exeValue, param);
    if (exeMsg === 'MSG_GOT_ITEM') mgrBag.addItemAmount(Number(param), 1, '');
  }

  /** what a walker has lost */
  protected pickUp(): void {
    const walker = Tools.randomOne(Object.values(cfg.get_pedestrain_db_map()));
    const itemId = Tools.randomOne(walker?.throwGarbageItems)?.[0];
    mgrTask.commitData('MSG_TAKE_GARBAGE', 1);
    mgrTask.commitData('MSG_TAKE_APPOINT_GARBAGE', 1, String(itemId));
    MsgHandler.sendMsg(MESSAGE.MSG_TAKE_GARBAGE, { itemId });
  }

  protected wait(): void {
    mgrGameTimer.trySkipTime(Tools.random(600, 7200));
  }

  protected takeStage(): void {
    const stage = mgrLifeStage.getLifeStage();
    if (mgrLifeStage.checkCanReward(stage) && mgrLifeStage.rewardLifeStageReward(stage))
      this.chronicle.stages.add(stage);
  }

  /** goes to somebody and takes one of the offers */
  protected talk(): void {
    const tags = Object.keys(mgrGame.feedbackConditionConfigs);
    const waiting = tags.filter(
      (tag) =>
        mgrPlot.getNeedNpcFinishedTasks(tag).length ||
        mgrPlot.getNeedNpcExecuteTasks(tag).length ||
        mgrPlot.npcTag2SeriesTaskIds[tag]?.length,
    );
    // If somebody has a task to give, to go on with or to end, seven talks in ten go to one of
    // them; the others may go to anyone.
    const goals = waiting.length && this.chance(70) ? waiting : tags;
    this.visit(goals[Tools.random(0, goals.length - 1)]);
  }

  protected visit(tag: string): void {
    const place = mgrGame.getNpcPos(tag);
    if (place) mgrGame.setRolePos(place);
    const actor = {
      feedback: cfg.get_fix_NPC_feedback_db(tag),
      interactiveName: tag,
      getCondition: pickCondition,
      getOptions: (ids: readonly number[], list: ExtraOption[]) => addOptions(tag, ids, list),
    };
    // the way there: what has ended until now is stored
    this.host.advance(50);
    const before = this.states();
    // Talks 1 to 9 are never cut. The 10th gets 1 + 1 % 4 = 2 lines and breaks off at the third;
    // the 20th gets 3, the 30th 4, the 40th 1, and then it starts over. A talk with fewer lines
    // just ends.
    this.linesLeft = ++this.talks % TALKS ? Infinity : 1 + ((this.talks / TALKS) % MOST_HEARD);
    try {
      start(actor as never);
    } catch (error) {
      if (!(error instanceof PageClosed)) throw error;
      // While the reload runs, depth is still above 0, so the half-told talk stays held and isn't
      // written. Only then is depth set back by hand, as the error has skipped the place where it
      // is lowered.
      this.reload(before);
      this.depth = 0;
      this.chronicle.cutShort++;
    }
    // Stories outside a visit, such as the thanks for a gift, are not cut.
    this.linesLeft = Infinity;
  }

  /** as a dialog does: what is said is kept when all has been said */
  private beginTalk(): void {
    // hearStory and hearChat lower the depth again. The hold asks for the current value, so with
    // talks inside talks it lasts until the outermost has ended.
    this.depth++;
    mgrRecord.hold(() => this.depth > 0);
  }

  /** brings a friend something that they like */
  private give(): void {
    const friend = Tools.randomOne(mgrPlot.getHaveChatNpcIds()) ?? 0;
    const likes = Object.values(cfg.get_love_gift_db_map()).filter(({ itemId }) =>
      mgrLove.isGiftCanSend(friend, itemId),
    );
    const liked = Tools.randomOne(likes);
    if (liked) this.handOver(friend, liked.itemId);
  }

  protected handOver(friend: number, itemId: number): void {
    // The gift has to be in the bag before it can be given away. The favour is added when the
    // story of thanks has ended, and not at all if sendNpcGift returns nothing.
    mgrBag.addItemAmount(itemId, 1, '');
    const gift = mgrLove.sendNpcGift(friend, itemId);
    if (gift)
      GameProxy.playStory(gift.nextStoryId, '', [], () => mgrNpc.addFavorability(friend, gift.favorabilityValue));
  }

  // ---- the phone

  protected write(): void {
    for (const [id, { historyChat, curStartChatId }] of Object.entries(mgrPlot.npcInfos)) {
      const last = historyChat.at(-1);
      // A chat under way goes on from its last message, and only with lines of the player whose
      // task is finished. If none is under way, a new one may be begun. Each friend gets at most
      // one message per call.
      const next = curStartChatId && last ? (cfg.get_plot_chat_db(last.chatId)?.nextIds ?? []) : [];
      const answers = next.filter(
        (chatId) => cfg.get_plot_chat_db(chatId)?.bPlayer && plotChats.isChatIdTaskFinished(chatId),
      );
      const offers = curStartChatId ? answers : plotChats.getPlayerChatIds(Number(id));
      const chosen = Tools.randomOne(offers);
      if (chosen) mgrPlot.addNewChat(Number(id), chosen);
    }
  }

  // ---- dialogs, answered at once

  private answerDialogs(): void {
    const dialogs: Record<string, (context: any) => void> = {
      vSeriesTaskReceiveDialog: ({ taskId }) => mgrPlot.unlockNewTaskId(taskId),
      vLightEventDialog: ({ fOnFinished }) => this.wakeUp(fOnFinished),
      vLightEventContainerDialog: ({ fOnDialogClose }) => this.wakeUp(fOnDialogClose),
      vLightEventHouseDialog: ({ fOnDialogClose }) => this.wakeUp(fOnDialogClose),
      vEndingDialog: () => {
        // Only marked here, since a call may still be running; hearChat starts again once the call
        // is closed.
        this.bFailed = true;
      },
      [NARRATION]: ({ blackId, fOnDialogClose }) => {
        this.note(this.chronicle.thoughts, blackId);
        mgrTask.commitData('MSG_READ_NARRATION', blackId);
        fOnDialogClose?.();
      },
    };
    // whoever sits down plays to the end
    for (const board of BOARDS)
      dialogs[board] = ({ fOnOver, fOnDialogClose }) => {
        fOnOver();
        fOnDialogClose();
      };
    // options open only what they know
    for (const view of [NARRATION, ...BOARDS]) registerView(view, DialogBase);
    // A dialog without an entry above is passed over without an answer.
    mgrDirector.openDialog = ((name: string, context: any) => {
      dialogs[name]?.(context ?? {});
      return null;
    }) as never;
    mgrDirector.warpSceneWithEffect = () => {};
    const prompt = (_title: string, text: string, ...rest: unknown[]) => {
      this.chronicle.events.add(text);
      // One of the functions handed in is picked by chance, so over many prompts both agreeing and
      // refusing come up. Without any, the text is just noted.
      (Tools.randomOne(rest.filter((one) => typeof one === 'function')) as (() => void) | undefined)?.();
      return null as never;
    };
    mgrTip.alertPrompt = prompt as never;
    mgrTip.alertPrompt2 = prompt as never;
    mgrTip.showMsgTip = () => {};
    mgrTip.addGotItemTip = () => {};
    DialogBase.hasDialogExists = () => this.depth > 0;
    mgrAd.triggerAdEvent = ((adEventId: string, userData?: { optionId?: number }) => {
      MsgHandler.sendMsg('MSG_AD_EVENT_SUCCESSD', { adEventId, userData });
      if (userData?.optionId) GameProxy.useOption(cfg.get_fix_NPC_option_db(userData.optionId));
    }) as never;
    GameProxy.openMobileDialog = (onClose) => onClose?.();
    GameProxy.playChat = (chatId, callback) => this.hearChat(chatId, callback);
    GameProxy.playStory = ((storyId: number, _extra: string, options: ExtraOption[] = [], end?: StoryEnd) => {
      this.hearStory(storyId, options, end);
      return null;
    }) as never;
    mgrPerform.playScript = (id, end) => {
      mgrTask.commitData('MSG_FINISH_PERFORM', id);
      end?.();
    };
    this.countRewards();
  }

  private countRewards(): void {
    // Taken from FIRST and not from mgrPlot, where an earlier life's wrapper may still stand;
    // wrapped once more, a reward would be counted for that life as well.
    const { obtainTaskReward } = FIRST;
    mgrPlot.obtainTaskReward = (taskId) => {
      // Read before the call, which changes the state. A call for a step that isn't finished pays
      // nothing new and isn't counted.
      const bDue = mgrPlot.getTaskState(taskId) === E_TASK_STATE.Finished;
      const next = obtainTaskReward.call(mgrPlot, taskId);
      if (!bDue) return next;
      const count = (this.rewards.get(taskId) ?? 0) + 1;
      this.rewards.set(taskId, count);
      this.note(this.chronicle.rewarded, taskId);
      if (count > 1) this.blame(`step ${taskId} was rewarded ${count} times`);
      return next;
    };
  }

  private hearStory(storyId: number, options: ExtraOption[], end?: StoryEnd): void {
    this.beginTalk();
    let at = storyId;
    let chosen = 1;
    for (let lines = 0; ; lines++) {
      // Counted before the line takes effect, so the line at which the page closes gives no favour
      // and uses no option.
      if (--this.linesLeft < 0) throw new PageClosed();
      const story = cfg.get_story_db(at);
      if (story?.addFavority) mgrNpc.addFavorability(story.npcId, story.addFavority);
      if (!story || story.bOver) break;
      const { optionJumpId, optionEffects, continueJumpId } = story;
      // -1 stands for a line without answers, as 0 is already the first answer.
      const number = optionJumpId.length ? this.chooseAnswer(story) : -1;
      if (number >= 0) {
        chosen = number + 1;
        const effect = cfg.get_fix_NPC_option_db(optionEffects[number] ?? 0);
        GameProxy.useOption(effect);
      }
      const next = number >= 0 ? optionJumpId[number] : continueJumpId;
      if (!next) break;
      at = next;
      if (lines > MOST_LINES) throw new Error(`story ${storyId} doesn't end`);
    }
    // Lowered before end runs, so that what end starts is no longer part of this talk.
    this.depth--;
    // Both are counted from 1: the offer taken if there were offers, else the last answer given,
    // or 1 if nothing was asked.
    const extra = options.length ? this.chooseOffer(options) : chosen;
    end?.(extra, null, at);
    mgrTask.commitData('MSG_FINISH_STROY', storyId || 1);
  }

  /** counted from 0; some answers are only there for some */
  protected chooseAnswer({ optionJumpId, optionEffects }: Story): number {
    const isOpen = (i: number) =>
      Condition.tryAnalysisCondition(cfg.get_fix_NPC_option_db(optionEffects[i] ?? 0)?.Condition);
    // If no answer is open, the first is taken all the same, so that the story goes on.
    return Tools.randomOne([...optionJumpId.keys()].filter(isOpen)) ?? 0;
  }

  /** counted from 1 */
  protected chooseOffer(options: ExtraOption[]): number {
    return Tools.random(1, options.length);
  }

  private hearChat(chatId: number, end?: () => void): void {
    this.beginTalk();
    let at = chatId;
    for (let lines = 0; ; lines++) {
      const chat = cfg.get_chat_db(at);
      if (!chat) break;
      mgrTask.commitData('MSG_FINISH_CHAT', at);
      if (chat.weChatNpcId) mgrPlot.addNewChat(chat.weChatNpcId, chat.weChatChatId);
      if (chat.bOver) break;
      const next = this.answer(chat);
      if (!next) break;
      at = next;
      if (lines > MOST_LINES) throw new Error(`chat ${chatId} doesn't end`);
    }
    this.depth--;
    // After a lost game, end isn't called: it belongs to a day that is about to be begun again.
    if (this.bFailed) {
      this.startAgain();
      return;
    }
    end?.();
  }

  /** where the chat goes on; 0 when the game is lost */
  private answer({
    id,
    optionJumpIds,
    optionEvents,
    repaymentNum,
  }: NonNullable<ReturnType<typeof cfg.get_chat_db>>): number {
    const bRich = mgrBag.getItemAmount(GOLD) >= repaymentNum;
    const events = optionJumpIds.map((_, i) => optionEvents[i]?.[0] ?? '');
    // The place in the row is kept before filtering, as it leads to the jump number later. With
    // 300 gold and 500 due, 'repayment' drops out and 'noMoney' stays; with 500 or more it is the
    // other way round.
    const open = events
      .map((event, i) => ({ event, i }))
      .filter(({ event }) => event !== (bRich ? 'noMoney' : 'repayment'));
    const choice = this.choosePayment(open);
    if (!choice) throw new Error(`chat ${id} has no way on`);
    if (choice.event === 'repayment') {
      mgrBag.addItemAmount(GOLD, -repaymentNum, '52302');
      this.chronicle.paid.add(id);
      mgrTask.commitData('MSG_PAY_LOAN', repaymentNum, String(id));
    } else if (choice.event === 'delayRepayment') mgrTask.delayReplayment();
    else if (choice.event === 'noMoney') {
      mgrGameTimer.gameFailed(1);
      // 0 is no line, so hearChat stops here.
      return 0;
    }
    return optionJumpIds[choice.i];
  }

  protected choosePayment(ways: Payment[]): Payment | undefined {
    return Tools.randomOne(ways);
  }

  /** the day begins anew, with more luck */
  private startAgain(): void {
    if (this.morning.states) this.restartDay();
    else {
      mgrGameTimer.reStart();
      this.rewards.clear();
      this.enterCity();
    }
    // The day is read after the restart: on day 6 that makes 3000 gold, so the help grows with the
    // days.
    mgrBag.addItemAmount(GOLD, 500 * mgrGameTimer.getCurDayIndex(), '');
  }

  private wakeUp(openNewDay: () => void): void {
    this.chronicle.nights++;
    // the first report of a morning comes right after the copy that a restarted day goes back to
    const { commitData } = FIRST;
    mgrTask.commitData = (message, value, param) => {
      if (message === 'MSG_SURVIVAL_DAYS') {
        mgrTask.commitData = commitData;
        // Taken before the report is passed on, because the report itself may finish a task. The
        // wrapper has already removed itself, so later reports of the same morning don't overwrite
        // the copy.
        this.morning = { rewards: new Map(this.rewards), states: this.states() };
      }
      commitData.call(mgrTask, message, value, param);
    };
    openNewDay();
    // If the message never came, the wrapper is taken off here, and the earlier morning stays
    // valid.
    mgrTask.commitData = commitData;
  }
}

/** the game's own, whatever an earlier life has put in their place */
const FIRST = { obtainTaskReward: mgrPlot.obtainTaskReward, commitData: mgrTask.commitData };

/**
 * Lists entries of after that before doesn't have, thus the new states: "step 5:2;step 6:1"
 * against "step 5:4;step 6:1" gives "step 5:4".
 */
function difference(before: string, after: string): string {
  const old = new Set(before.split(';'));
  return after
    .split(';')
    .filter((entry) => !old.has(entry))
    .join(', ');
}
