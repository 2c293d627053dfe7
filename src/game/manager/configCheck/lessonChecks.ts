/*
 * Finds cut-scenes and tutorials that never start or never end, and reports them row by row
 * through `run.each`. The scene check gathers the scenes that offered options play, then walks the
 * scripts while noting which commands they use, and looks at the commands last, so the order of
 * these passes matters. The tutorial check first groups the steps by lesson, since a step is
 * judged by its neighbours as well as by the points that screens name.
 */
import type { GuideRow } from '../../../../content/schema';
import type { CheckRun, ConfigCheck } from './ConfigCheck';
import { offeredOptions } from './lookups';

/** What the tutorials can point at. A screen that names another node for them adds it here. */
const TARGETS = new Set(
  `vGameScene.nodeRocker vGameScene.buttonCloudStorage vGameScene.buttonTargetAdvice2 vGameScene.buttonEvilEff
vGameScene.nodeTaskMain1 vHubScene.nodeGoldIcon vHubScene.nodeDiamondsIcon vHubScene.nodeEnergyIcon
vLotterySelectDialog.buttonAdEvilEye vLotterySelectDialog.buttonGuide vPackageCheckDialog.nodeCheckScreen
vPackageCheckDialog.buttonYes`.split(/\s+/),
);
/** What the screens tell them besides: that the player has done something. */
const TOLD = new Set(
  `vGuideMask.click roleTalkEnd operateRocker vGameScene.clickTaskExplore vGameScene.buttonCloudStorage.click
vGameScene.buttonTargetAdvice2.click vGameScene.buttonEvilEff.click vLotterySelectDialog.buttonAdEvilEye.click
vLotterySelectDialog.leaveLesson vLotterySelectDialog.buttonGuide.click vPackageCheckDialog.clickNodeCheckScreen
vPackageCheckDialog.buttonYes.click`.split(/\s+/),
);
/** these are begun by their screens; others need a point that starts them */
const BEGUN = new Set([101, 102, 103, 104, 105, 111, 112, 114]);

/**
 * Counts as played even if no option names it.
 */
const OPENING = 1;
const PLAYS_SCENE = 325;

/** Cut-scenes and tutorials: each can begin, and nothing in them keeps the player waiting for ever. */
export const LESSON_CHECKS: ConfigCheck[] = [
  { title: '演出能开始也能演完', run: checkScenes },
  { title: '新手引导能开始也能学完', run: checkLessons },
];

function checkScenes(run: CheckRun): void {
  const played = new Set([OPENING]);
  for (const id of offeredOptions(run)) {
    const option = run.get('fix_NPC_option_db', id);
    // Parameters can be texts, while scene ids are compared as numbers: `[['3']]` has to become 3,
    // or scene 3 would look unplayed.
    if (option?.type === PLAYS_SCENE) played.add(Number(option.param[0]?.[0]));
  }
  const used = new Set<number>();
  run.each('perform_script_db', ({ id, behaviors }, report) => {
    if (!played.has(id)) report('没有哪里会播放这段演出', 'id');
    if (!behaviors.flat().length) report('这段演出里什么也不会发生', 'behaviors');
    // Starts empty for each scene and fills in the order of the commands, so a thing must be laid
    // earlier in the same scene. After `['pier', '5', '1', 'a']` picking up `a` passes, and `b` is
    // reported.
    const laid = new Set<string>();
    for (const commandId of behaviors.flat()) {
      used.add(commandId);
      const { cmdName, cmdContent } = run.get('perform_behavior_db', commandId) ?? {};
      if (cmdName === '生成物品' && cmdContent?.[2]) laid.add(cmdContent[3]);
      if (cmdName === '捡起物品' && !laid.has(cmdContent?.[0] ?? ''))
        report(`${commandId}要捡的东西，前面没有放下`, 'behaviors');
    }
  });
  run.each('perform_behavior_db', ({ id, cmdName, cmdContent }, report) => {
    if (!used.has(id)) report('没有哪段演出用到它', 'id');
    const speed = cmdContent[3];
    // The text `'0'` is not empty, so it gets past `speed &&` and is reported; so is a text that
    // is no number, since NaN > 0 is false. A speed left out passes.
    if (cmdName === '移动位置' && speed && !(Number(speed) > 0)) report(`速度是${speed}，永远走不到`, 'cmdContent');
  });
}

function checkLessons(run: CheckRun): void {
  const lessons = new Map<number, GuideRow[]>();
  run.each('guide_db', (step) => {
    lessons.set(step.guideId, [...(lessons.get(step.guideId) ?? []), step]);
  });
  run.each('guide_db', (step, report) => {
    const { guideId, completeTrigger, cancelTrigger, startTrigger, nodeNames } = step;
    const steps = lessons.get(guideId) ?? [];
    const begins = ({ bStartStep, startTrigger: points }: GuideRow) => bStartStep && points.some(isTold);
    if (!BEGUN.has(guideId) && !steps.some(begins)) report('没有什么会开始这个引导', 'guideId');
    // Looks just one step back: in a lesson with steps 0 and 2, step 2 misses step 1. Step 0 needs
    // nothing before it.
    if (step.step > 0 && !steps.some((other) => other.step === step.step - 1))
      report(`前面没有第${step.step - 1}步，走不到这一步`, 'step');
    if (startTrigger.length && !startTrigger.some(isTold))
      report(`没有界面会报告${startTrigger.join('、')}，这一步不会开始`, 'startTrigger');
    // An empty list fails here too. The second test wants at least one told point that doesn't
    // cancel the step as well: with `operateRocker` alone in both lists, the step is reported.
    if (!completeTrigger.some(isTold)) report('玩家做什么都结束不了这一步', 'completeTrigger');
    else if (completeTrigger.every((point) => !isTold(point) || cancelTrigger.includes(point)))
      report('做对了也会取消这一步，永远学不完', 'cancelTrigger');
    for (const name of nodeNames) if (!TARGETS.has(name)) report(`没有界面给出${name}，手指没有东西可指`, 'nodeNames');
  });
}

/** a target also tells when it comes and goes */
const isTold = (point: string) => TOLD.has(point) || TARGETS.has(point.replace(/\.(un)?register$/, ''));
