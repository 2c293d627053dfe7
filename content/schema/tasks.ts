import type { AssetPath, Condition, ItemList } from './common';
import type { PathPointId } from './ids';

export type TaskSymbol =
  | 'NONE'
  | 'LESS'
  | 'LESSEQUAL'
  | 'GREATOR'
  | 'GREATOREQUAL'
  | 'EQUAL'
  | 'ACCUMULATE'
  | 'CONTINUE_ACCUMULATE'
  | 'DAY_CONTINUE';

export interface BaseTaskRow {
  id: number;
  exeMsg: string;
  param: string;
  symbol: TaskSymbol;
  exeValue: number;
  bDefaultUnlcok: boolean;
  addCoin: number;
  itemStatisId: number;
  desc: string;
}

export interface MainTaskRow {
  id: number;
  /** 1 by condition, 2 at night, 3 at night after it was put off. */
  type: 1 | 2 | 3;
  taskProgress: number;
  baseTaskId: number;
  condition: Condition;
  /** 1 chat, 2 story. */
  chatType: 1 | 2;
  storyId: number;
}

export interface PlotMainTaskRow {
  id: number;
  nextId: number;
  brachStartIds: number[];
  taskLine: number;
  baseTaskId: number;
  condition: Condition;
  param: string[][];
  title: string;
  shortDesc: string;
  desc: string;
  /** Instead of the short text, as long as one has to wait. */
  tip: string;
  /** When it can be done; always when left empty. */
  openCondition: Condition;
  /** One of these has to be in the bag for it; where it is to be had. */
  bringItemIds: number[];
  bringPathPoint: PathPointId | '';
  rewardItems: ItemList;
  statisId: number;
  firstReceiveTitle: string;
  firstReceivePathPoint: PathPointId | '';
  firstReceieRange: number;
  firstReceiveStoryId: number;
  firstTaskReceiveTip: string;
  receiveTaskPathPointId: PathPointId | '';
  receiveTaskRange: number;
  executeTitle: string;
  executeTaskStoryId: number;
  executeTaskStoryEndId: number;
  executeTaskNpcTag: string;
  finishTitle: string;
  finisTaskStoryId: number;
  finishTaskStoryEndId: number;
  finisTaskNpcTag: string;
  finishTaskPathPoint: PathPointId | '';
  fishTaskRange: number;
}

export interface TaskTriggerRow {
  id: number;
  /** 1 offered by a character, 2 by a prompt, 3 starts near a character. */
  type: 1 | 2 | 3;
  param1: string;
  param2: string;
  Condition: Condition;
  baseTaskIds: number[];
}

export interface TaskLineRow {
  id: number;
  /** 1 main line, 2 romance, 3 side line. */
  taskType: 1 | 2 | 3;
}

export interface TaskTypeRow {
  id: number;
  taskBg: AssetPath;
}

export interface LifeStageRow {
  id: number;
  title: string;
  baseTaskIds: number[];
  memoryId: number;
  evilEyeEffId: number;
}

/**
 * Where to go, for which of the options there, and when else it fits; the option itself has to be open, too. Whoever hasn't
 * talked to the one it names reads the last text.
 */
export type Advice = [
  text: string,
  pathPoint: PathPointId,
  optionId?: number,
  condition?: Condition,
  toStrangers?: string,
];

export interface LifeTargetRow {
  id: number;
  condition: Condition;
  title: string;
  advices: Advice[];
}

export interface NormalMemoryRow {
  id: number;
  name: string;
  /** Pages of the memory. */
  content: string[];
  picture: AssetPath;
  /** One for each page; without them the picture stays. */
  pictures?: AssetPath[];
}

export interface EvilEyeBaseConfigRow {
  id: 1;
  baseCd: number;
  baseMaxUseCount: number;
  baseDuration: number;
  /** When it speaks of itself, and may be taught. */
  condition: Condition;
}

export interface EvilEyeTaskRow {
  id: number;
  baseTaskId: number;
  condition: Condition;
  storyId: number;
}

export interface EvilEyeStrengthenRow {
  id: number;
  /** 1 uses, 2 recovery, 3 duration. */
  type: 1 | 2 | 3;
  condition: Condition;
  value: number;
  desc: string;
  unlockDesc: string;
}

export interface GuideRow {
  id: number;
  guideId: number;
  step: number;
  nodeNames: string[];
  startTrigger: string[];
  completeTrigger: string[];
  cancelTrigger: string[];
  bStartStep: boolean;
  bRepeat: boolean;
  startMsg: [message: string, value: unknown] | [];
  endMsg: [message: string, value: unknown] | [];
  reportStage1: number;
  reportStage2: number;
  reportStage3: number;
  reportStage4: number;
  endReportEventId: number;
  endReportEventDesc: string;
  maskType: 0 | 1 | 2 | 3 | 4 | 5;
  tipContent: string;
  tipSureStr: string;
  tipDir: string;
  tipOffset: [x: number, y: number];
  arrowType: '' | 'click' | 'slide';
  bFlipArrow: boolean;
  arrowRotate: number;
  nodeExt: number[];
  soundId: number;
}
