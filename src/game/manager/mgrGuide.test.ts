/*
 * Drives small tutorials through mgrGuide and checks which steps are shown, waited for and saved.
 * Rows built by step go in through start, points then arrive as messages, and a faked createView
 * notes what was shown. The manager's state is static and outlives a test, so beforeEach resets
 * flags, nodes and the current step.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { SceneNode } from '../../engine';
import { FakeHost } from '../../engine/test/FakeHost';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { startTestGame } from '../test/startTestGame';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrGuide } from './mgrGuide';

/** a step that the point "done" completes */
const step = (guideId: number, number: number, more: object = {}) => ({
  id: guideId * 10 + number,
  guideId,
  step: number,
  nodeNames: [],
  startTrigger: [],
  completeTrigger: ['done'],
  cancelTrigger: [],
  bStartStep: false,
  bRepeat: false,
  startMsg: [],
  endMsg: [],
  ...more,
});

let shown: string[] = [];

/**
 * Rows are keyed by id, so step numbers must stay below 10: step 10 of tutorial 1 would collide
 * with step 0 of tutorial 2, both 20.
 */
function start(...steps: { id: number }[]): void {
  startTestGame({ guide_db: Object.fromEntries(steps.map((row) => [row.id, row])) });
}

/**
 * Reaches the manager even while nothing is being taught, when trySendMsg would drop the point.
 */
const point = (id: string) => MsgHandler.sendMsg('MSG_GUIDE_POINT', { id });
const current = () => [mgrGuide.activeGuideId, mgrGuide.activeGuideStep, mgrGuide.bStart];
const NOTHING = [-1, -1, false];

beforeEach(() => {
  new FakeHost().install();
  shown = [];
  const layer = new SceneNode();
  for (const name of ['getSceneRoot', 'getUIRoot', 'getRoot'] as const)
    vi.spyOn(mgrDirector, name).mockReturnValue(layer);
  vi.spyOn(mgrDirector, 'createView').mockImplementation((_name, context: any) => {
    shown.push(`${context.guideId}.${context.step}`);
    const view = new SceneNode() as any;
    view.hideAndRemove = () => view.destroy();
    return view;
  });
  vi.spyOn(mgrTip, 'showMsgTip').mockImplementation(() => {});
  mgrGuide.bDebugCloseGuide = false;
  mgrGuide.cancelGuide();
  mgrGuide.registeredNodes.clear();
});

test('a step waits for its node; the last one ends the tutorial for good', () => {
  start(step(1, 0, { endMsg: ['MSG_HALF', 7] }), step(1, 1, { nodeNames: ['shop.button'] }));
  const heard = vi.fn();
  MsgHandler.registerListeners({}, { MSG_HALF: heard, MSG_END_GUIDE: heard });
  mgrGuide.trySendMsg('done');
  mgrGuide.startGuide(1, 0);
  // Step 1 needs no trigger but its node is missing, so it is only remembered as waiting and
  // nothing is current.
  point('done');
  expect([shown, current(), mgrGuide.isStepWaiting(1, 1), mgrGuide.isGuiding()]).toEqual([
    ['1.0'],
    NOTHING,
    true,
    false,
  ]);
  mgrGuide.registerGuideNode('shop.button', new SceneNode());
  expect([shown, mgrGuide.isStepWaiting(1, 1)]).toEqual([['1.0', '1.1'], false]);
  point('done');
  expect([mgrGuide.isGuideCompleted(1), mgrGuide.availableGuideIds, current()]).toEqual([true, [], NOTHING]);
  expect(heard.mock.calls).toEqual([[7], [1]]);
  mgrGameTimer.initAllManager();
  expect(mgrGuide.isGuideCompleted(1)).toBe(true);
});

test('one point ends a step and begins the next; to cancel is stronger than to complete', () => {
  start(step(1, 0), step(1, 1, { startTrigger: ['done', 'later'], cancelTrigger: ['done'] }));
  mgrGuide.startGuide(1, 0);
  // Completing step 0 makes step 1 current but not yet shown, because it has a startTrigger; the
  // same point then matches that trigger and shows it.
  point('done');
  expect([shown, current()]).toEqual([
    ['1.0', '1.1'],
    [1, 1, true],
  ]);
  // For step 1 this point both cancels and completes; the cancel list is looked at first, so the
  // tutorial isn't noted as completed.
  point('done');
  expect([current(), mgrGuide.isGuideCompleted(1)]).toEqual([NOTHING, false]);
});

test('tutorials begin by themselves, in the order of their texts, and one that repeats is never over', () => {
  const open = { startTrigger: ['shop.open'], bStartStep: true };
  // Sorted as texts the ids run 100, 20, 3. Because 100 repeats, it is never noted as completed
  // and stays first, so 20 and 3 get no turn.
  start(step(20, 0, open), step(3, 0, open), step(100, 0, { ...open, bRepeat: true }));
  for (let visit = 0; visit < 4; visit++) {
    point('shop.open');
    point('done');
  }
  expect(shown).toEqual(['100.0', '100.0', '100.0', '100.0']);
  expect(mgrGuide.isGuideCompleted(100)).toBe(false);
});

test('whoever leaves the tutorials is asked for nothing more, and nothing of it is saved', () => {
  start(step(1, 0), step(2, 0));
  mgrGuide.startGuide(1, 0);
  point('done');
  mgrGuide.startGuide(2, 0);
  // From here tutorial 2 counts as completed merely because of the flag; the stored list holds
  // only 1, which really ended.
  mgrGuide._debugCancelDebug();
  mgrGuide.startGuide(2, 0);
  point('done');
  expect([shown, mgrGuide.isGuiding(), mgrGuide.isGuideCompleted(2)]).toEqual([['1.0', '2.0'], false, true]);
  expect(mgrGameTimer.getData('guide')).toEqual({ completedGuideIds: [1] });
});

test('a lesson whose thing was out of sight waits until a screen shows it again', () => {
  start(step(1, 0, { nodeNames: ['shop.button'] }));
  // startGuide shows the step even without its node; giveUp then bars the tutorial until a new
  // node is registered.
  mgrGuide.startGuide(1, 0);
  mgrGuide.giveUp();
  mgrGuide.startGuide(1, 0);
  expect([shown, mgrGuide.isGuiding()]).toEqual([['1.0'], false]);
  mgrGuide.registerGuideNode('shop.button', new SceneNode());
  mgrGuide.startGuide(1, 0);
  expect(shown).toEqual(['1.0', '1.0']);
});
