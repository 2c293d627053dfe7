/*
 * Builds the rows of the guides, which point at a node on screen and wait for a trigger. Each row
 * starts as a copy of the defaults in step and replaces what differs. Guides that consist of one
 * tap go through tap(); guide 101 has two steps and is written out in full.
 */
import type { GuideRow } from '../schema';
import { table } from '../schema/table';

/**
 * For the first step of guide 101, which names no node and waits for roleTalkEnd.
 */
const NOTHING_BLOCKED = 0;
/**
 * Used where the player is free to do something other than tap the named node: the walking step
 * and guide 103.
 */
const DARK_NOTHING_BLOCKED = 3;
/**
 * The default in step, so a row has this mask unless it says otherwise.
 */
const ONLY_THE_HOLE = 5;

/**
 * The spread copies this object but not the arrays in it, so rows that keep a default share the
 * same empty list. Replace such a list in a row; never push to it.
 */
const step: GuideRow = {
  id: 0,
  guideId: 0,
  step: 0,
  nodeNames: [],
  startTrigger: [],
  completeTrigger: [],
  cancelTrigger: [],
  bStartStep: false,
  bRepeat: false,
  startMsg: [],
  endMsg: [],
  reportStage1: 0,
  reportStage2: 0,
  reportStage3: 0,
  reportStage4: 0,
  endReportEventId: 0,
  endReportEventDesc: '',
  maskType: ONLY_THE_HOLE,
  tipContent: '',
  tipSureStr: '',
  tipDir: 'top',
  tipOffset: [0, 0],
  arrowType: 'click',
  bFlipArrow: false,
  arrowRotate: 0,
  nodeExt: [8, 8, 8, 8],
  soundId: 0,
};

/** also of the button on the tip */
const ELSEWHERE = 'vGuideMask.click';

/** One thing to tap, and what is said about it. Whoever taps elsewhere has heard enough. */
function tap(guideId: number, node: string, done: string, tipContent: string, more: Partial<GuideRow> = {}): GuideRow {
  // The extras come last and win over everything above. They replace whole values: guide 103
  // brings its own completeTrigger and therefore has to name ELSEWHERE again. With guideId 102 the
  // id becomes 1020 and step stays 0.
  return {
    ...step,
    id: guideId * 10,
    guideId,
    nodeNames: [node],
    completeTrigger: [done, ELSEWHERE],
    tipContent,
    ...more,
  };
}

/**
 * Ids are guideId * 10 + step, as in 1010 and 1011, which leaves room for ten steps before the
 * next guide's ids begin.
 */
export default table('guide_db', [
  // the figure looks round, then learns to walk
  {
    ...step,
    id: 1010,
    guideId: 101,
    completeTrigger: ['roleTalkEnd'],
    maskType: NOTHING_BLOCKED,
    arrowType: '',
    reportStage2: 101,
  },
  {
    ...step,
    id: 1011,
    guideId: 101,
    step: 1,
    nodeNames: ['vGameScene.nodeRocker'],
    completeTrigger: ['operateRocker'],
    maskType: DARK_NOTHING_BLOCKED,
    tipContent: '<color=#cf6512>按住摇杆</color>，往任何方向拖一拖，去看看这座城市吧！',
    soundId: 106,
    reportStage3: 101,
  },
  tap(
    102,
    'vGameScene.buttonTargetAdvice2',
    'vGameScene.buttonTargetAdvice2.click',
    '不知道去哪儿？点一下推荐，脚会自己走过去。',
    {
      tipDir: 'rightBottom',
      tipSureStr: '我知道了',
    },
  ),
  tap(
    103,
    'vLotterySelectDialog.buttonAdEvilEye',
    'vLotterySelectDialog.buttonAdEvilEye.click',
    '恶魔之眼看得出，哪张票更有希望。还能睁几次，写在它头上；睁一次，屏幕外面歇一天。点一下，让它睁开。',
    {
      // nobody has to: who buys a ticket or goes has heard enough
      maskType: DARK_NOTHING_BLOCKED,
      completeTrigger: ['vLotterySelectDialog.buttonAdEvilEye.click', 'vLotterySelectDialog.leaveLesson', ELSEWHERE],
      tipDir: 'top',
    },
  ),
  tap(
    104,
    'vLotterySelectDialog.buttonGuide',
    'vLotterySelectDialog.buttonGuide.click',
    '绿的赚，红的亏，数字越大越好。看懂了，点这里，再慢慢选。',
    {
      tipDir: 'top',
    },
  ),
  tap(105, 'vGameScene.buttonEvilEff', 'vGameScene.buttonEvilEff.click', '朋友让眼睛更明亮，点开看看。', {
    tipDir: 'bottom',
    tipSureStr: '我知道了',
  }),
  tap(
    111,
    'vPackageCheckDialog.nodeCheckScreen',
    'vPackageCheckDialog.clickNodeCheckScreen',
    '行李进来了！点一下屏幕，仔细看看里面。',
    {
      tipDir: 'bottom',
    },
  ),
  tap(
    112,
    'vPackageCheckDialog.buttonYes',
    'vPackageCheckDialog.buttonYes.click',
    '没有危险品就放行，有的话要拦下来哦。',
  ),
  tap(
    114,
    'vGameScene.buttonCloudStorage',
    'vGameScene.buttonCloudStorage.click',
    '把今天存到云上，换了手机也找得到。',
    {
      tipDir: 'right',
      tipSureStr: '我知道了',
    },
  ),
]);
