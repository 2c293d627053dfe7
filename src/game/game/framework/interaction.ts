import type { Tables } from '../../../../content/schema';
import { cfg } from '../../../cfg';
import { mgrDirector } from '../../../zbframework/manager/mgrDirector';
import { Tools } from '../../../zbframework/utils/Tools';
import { live } from '../../live';
import { Condition } from '../../manager/Condition';
import { mgrAd } from '../../manager/host/mgrAd';
import { mgrSdk } from '../../manager/host/mgrSdk';
import { fitOffers, greetingsOf } from '../../manager/isOffered';
import { mgrChance } from '../../manager/mgrChance';
import { mgrFollow } from '../../manager/mgrFollow';
import { mgrGame } from '../../manager/mgrGame';
import { mgrHideAndSeek } from '../../manager/mgrHideAndSeek';
import { mgrRecord } from '../../manager/mgrRecord';
import { mgrTask } from '../../manager/mgrTask';
import { mgrPlot } from '../../manager/plot/mgrPlot';
import { GameProxy, type StoryDialog } from '../GameProxy';
import { isCostly } from '../optionEffects';
import type { Actor } from './Actor';

export type TitleKind = 'task' | 'talk' | 'take' | 'feedDog' | 'feedCat' | 'feedBird' | 'clean';
export type ConditionEntry = Tables['fix_NPC_option_condition_db'];
type FeedbackEntry = Tables['fix_NPC_feedback_db'];
type OptionEntry = Tables['fix_NPC_option_db'];
type PlotStep = Tables['plot_main_task_db'];

/** one button under a story */
export interface ExtraOption {
  /** of its effect, where it has one */
  type?: number;
  /** an advert comes first */
  bAd: boolean;
  bDelivery: boolean;
  /** the offer of a plot task */
  bTask: boolean;
  /** takes something from the player */
  bCosts?: boolean;
  /** only talk */
  bTopic?: boolean;
  /** a step of a plot task */
  bPlot?: boolean;
  content: string;
  /** what the player says then; without it something is done in silence */
  said?: string;
  /** gets the dialog in which it was chosen, if there is one */
  callback: (dialog?: StoryDialog | null) => void;
}

/** option types that a bicycle pass pays for */
const BICYCLE_RENT = 9;
const BICYCLE_ADVERT = 10;
const QUESTION_MARK = '1';
const TELLS = 97;
/** the others say what the player does */
const SPOKEN = /^[我您]|[？！]$/;
const asSentence = (text: string) => (/[。！？…]$/.test(text) ? text : `${text}。`);

// ---- titles

export function showGeneralTitle(actor: Actor, bIgnoreOpacity: boolean): boolean {
  const { feedback } = actor;
  const world = live.world;
  if (!feedback || !world?.role) return false;
  const { interactiveDisX, interactiveDisY, titleOffsetX, titleOffsetY, loadingPosId, npcName } = feedback;
  const bSeen = actor.active && (bIgnoreOpacity || actor.opacity > 0);
  if (!bSeen || !isFigureNear(actor.x, actor.y, interactiveDisX, interactiveDisY)) {
    world.hideNpcTitle(actor);
    return false;
  }
  const text = loadingPosId ? '离开' : npcName;
  const kind: TitleKind = actor.isHaveTask() ? 'task' : 'talk';
  world.showNpcTitle(actor, kind, text, titleOffsetX || 0, titleOffsetY || 0, () => actor.startInteractive());
  return true;
}

export function showSpecialTitle(
  actor: Actor,
  title: string,
  kind: TitleKind,
  callback: () => void,
  feedback: FeedbackEntry | undefined,
): void {
  const world = live.world;
  if (!feedback || !world?.role) return;
  const { effX, effY, interactiveDisX, interactiveDisY, titleOffsetX, titleOffsetY } = feedback;
  const bSeen = actor.active && actor.opacity > 0;
  if (bSeen && isFigureNear(effX || actor.x, effY || actor.y, interactiveDisX, interactiveDisY)) {
    world.showNpcTitle(actor, kind, title, titleOffsetX || 0, titleOffsetY || 0, callback);
  } else world.hideNpcTitle(actor);
}

function isFigureNear(x: number, y: number, distanceX: number, distanceY: number): boolean {
  const role = live.world?.role;
  return !!role && Math.abs(role.x - x) < distanceX && Math.abs(role.y - y) < distanceY;
}

export function updateProblemMark(actor: Actor): void {
  const params = mgrPlot.npcParams[actor.interactiveName];
  if (!actor.active || !params?.some((list) => list.some(([code]) => code === QUESTION_MARK))) {
    live.world?.hideNpcProblem(actor);
    return;
  }
  const { feedback } = actor;
  const x = (feedback?.dialogueOffsetX || 0) - 30;
  const y = (feedback?.dialogueOffsetY || 0) - 35;
  live.world?.showProblem(actor, '', x, y);
}

// ---- the talk

export function start(actor: Actor): void {
  const { feedback, interactiveName } = actor;
  if (!feedback) return;
  if (feedback.loadingPosId) {
    mgrDirector.openDialog('vCurrencyLoadingDialog', { loadingId: feedback.loadingPosId });
    return;
  }
  // whoever comes back from a closed page is greeted with the same words
  mgrRecord.hold();
  const entry = mgrChance.settle(interactiveName, () => actor.getCondition(feedback.npcTag));
  if (!entry) return;
  const greeting = (isHeardToday(entry) && entry.againId) || entry.storyId;
  mgrTask.commitData(greetedBy(entry), 1);
  const offers: ExtraOption[] = [];
  actor.getOptions(entry.option ?? [], offers);
  const options = offers.length ? [...fitOffers(offers), farewell(entry.storyId)] : [];
  // the choice may come before the call returns: then there is no dialog
  let dialog: StoryDialog | null | undefined;
  const choose = (number: number) => options[number - 1]?.callback(dialog);
  dialog = GameProxy.playStory(greeting, '', options, choose, interactiveName);
  mgrSdk.statisCommonEvent(feedback.statisPoint);
}

/** nobody has to buy something to get away */
function farewell(storyId: number): ExtraOption {
  const bSpoken = Boolean(cfg.get_story_db(storyId)?.conversation);
  const content = bSpoken ? '下次再聊' : '下次再说';
  return { bAd: false, bDelivery: false, bTask: false, content, callback: () => {} };
}

/** nobody greets twice a day in the same way while there is another */
export function pickCondition(npcTag: string): ConditionEntry | undefined {
  const greetings = greetingsOf(npcTag);
  const fresh = greetings.filter((entry) => !isHeardToday(entry));
  return Tools.randomOne(fresh.length ? fresh : greetings);
}

const greetedBy = ({ id }: ConditionEntry) => `GREETING_${id}`;
const isHeardToday = (entry: ConditionEntry) => mgrTask.isTodyOccurEvent(greetedBy(entry));

/**
 * The main story comes first, then what else people have to do with the player, then what can always be done here. Whoever
 * offers nothing of the latter kind has come for the main story alone, if it goes on with them.
 */
export function addOptions(npcTag: string, optionIds: readonly number[], list: ExtraOption[]): void {
  if (!isPlaying()) addTaskOffers(npcTag, !optionIds.length, list);
  for (const id of optionIds) {
    const entry = cfg.get_fix_NPC_option_db(id);
    if (entry && Condition.tryAnalysisCondition(entry.Condition)) addFixedOption(entry, npcTag, list);
  }
}

export function isTaskWaiting(npcTag: string): boolean {
  if (isPlaying()) return false;
  // asking also starts the chains that begin by themselves when the figure comes near
  const chains = mgrPlot.npcTag2SeriesTaskIds[npcTag] ?? [];
  if (chains.some((id) => mgrPlot.isSeriesTaskCanStart(id, true))) return true;
  return mgrPlot.getNeedNpcFinishedTasks(npcTag).length > 0 || mgrPlot.getNeedNpcExecuteTasks(npcTag).length > 0;
}

/** hide-and-seek and walks together leave no time for tasks */
const isPlaying = () => mgrHideAndSeek.isInHideGame() || mgrFollow.isInFollow();

function addFixedOption(entry: OptionEntry, npcTag: string, list: ExtraOption[]): void {
  const { name, type, needCoin, adEventId, bTopic } = entry;
  const add = (content: string, bAd: boolean) => {
    const callback = () => GameProxy.tryUseOption(entry, npcTag);
    // two thoughts that begin alike come one after the other
    if (list.some((other) => other.content === content)) return;
    const said = type === TELLS && SPOKEN.test(name) ? asSentence(name) : undefined;
    const bTask = entry.bTask === true;
    list.push({ type, bAd, bDelivery: false, bTask, bCosts: isCostly(entry.id), bTopic, content, said, callback });
  };
  GameProxy.prepareOption(entry);
  if (needCoin > 0) {
    const bFree = type === BICYCLE_RENT && mgrGame.isBycycleVip();
    add(`${name}[${bFree ? '免费' : `${needCoin}块`}]`, false);
  } else if (adEventId) {
    if (!mgrAd.preCheckCanTriggerAdEvent(adEventId)) return;
    if (type === BICYCLE_ADVERT && mgrGame.isBycycleVip()) return;
    add(name, true);
    mgrSdk.statisVideoPointEvent(adEventId, 1);
  } else add(name, false);
}

// ---- plot tasks

/** where, under which text and with which story a plot step is offered, and what follows the story */
interface Offer {
  pathPoint: string;
  range: number;
  title: string;
  storyId: number;
  /** the story counts only when it ends at this node; 0: at any */
  storyEndId: number;
  done: () => void;
}

function addTaskOffers(npcTag: string, bStoryAlone: boolean, list: ExtraOption[]): void {
  const story: ExtraOption[] = [];
  const others: ExtraOption[] = [];
  const add = (id: number, offerOf: (step: PlotStep) => Offer) => {
    const step = cfg.get_plot_main_task_db(id);
    if (step) addOffer(offerOf(step), npcTag, mgrPlot.isMainLine(id) ? story : others);
  };
  for (const chainId of mgrPlot.npcTag2SeriesTaskIds[npcTag] ?? []) {
    // a chain goes by the id of its first step
    if (mgrPlot.isSeriesTaskCanStart(chainId, true)) add(chainId, startOffer);
  }
  for (const id of mgrPlot.getNeedNpcFinishedTasks(npcTag)) add(id, finishOffer);
  for (const id of mgrPlot.getNeedNpcExecuteTasks(npcTag)) add(id, executeOffer);
  list.push(...story, ...(bStoryAlone && story.length ? [] : others));
}

const startOffer = (step: PlotStep): Offer => ({
  pathPoint: step.firstReceivePathPoint,
  range: step.firstReceieRange,
  title: step.firstReceiveTitle || step.title,
  storyId: step.firstReceiveStoryId,
  storyEndId: 0,
  done: () => mgrPlot.unlockNewTaskId(step.id),
});

const finishOffer = (step: PlotStep): Offer => ({
  pathPoint: step.receiveTaskPathPointId,
  range: step.receiveTaskRange,
  title: step.finishTitle || step.title,
  storyId: step.finisTaskStoryId,
  storyEndId: step.finishTaskStoryEndId,
  done: () => mgrPlot.obtainTaskReward(step.id),
});

const executeOffer = (step: PlotStep): Offer => ({
  pathPoint: step.finishTaskPathPoint,
  range: step.fishTaskRange,
  title: step.executeTitle || step.title,
  storyId: step.executeTaskStoryId,
  storyEndId: step.executeTaskStoryEndId,
  done: () => mgrTask.finishBaseTask(step.baseTaskId),
});

function addOffer(offer: Offer, npcTag: string, list: ExtraOption[]): void {
  const { pathPoint, range, title, storyId, storyEndId, done } = offer;
  if (!title || (pathPoint && range && !isFigureAt(pathPoint, range))) return;
  const callback = (dialog?: StoryDialog | null) => {
    if (!storyId) {
      done();
      return;
    }
    const ended = (_option: number, _dialog?: StoryDialog | null, lastStoryId?: number) => {
      if (!storyEndId || lastStoryId === storyEndId) done();
    };
    if (dialog) dialog.showNewStory(storyId, '', [], ended, false, npcTag);
    else GameProxy.playStory(storyId, '', [], ended, npcTag);
  };
  list.push({
    bAd: false,
    bDelivery: false,
    bTask: true,
    bPlot: true,
    content: title,
    said: asSentence(title),
    callback,
  });
}

function isFigureAt(pathPoint: string, range: number): boolean {
  const role = mgrGame.getRolePos();
  const { x, y } = mgrGame.getPathPointData(pathPoint);
  return Math.abs(role.x - x) <= range && Math.abs(role.y - y) <= range;
}
