/*
 * Runs whole trains over hand-made lines and tracks, with a small panel in place of the game's.
 * makePanel answers the trains' questions from a plain list of tracks and records the results in
 * mocks, and `draw` adds tracks to that list. run() then steps a train and the stage together at
 * 60 steps a second. The tests check where trains end up, how closely the items follow, and that
 * tracks and nodes are gone afterwards.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Label, SceneNode, type Vec2 } from '../../../engine';
import { TestStage } from '../../../engine/test/TestStage';
import { startTestGame } from '../../test/startTestGame';
import { type Collision, DiversionGoods, GOODS_STATE } from './DiversionGoods';
import { DiversionTrack } from './DiversionTrack';

/**
 * Heights from the top line down, so index + 1 is the number of a line's left end.
 */
const LINES = [100, 0, -100];
const EDGE = 300;

let stage: TestStage;
beforeEach(() => {
  // With a speed of 120 a train goes 2 per step, and its items are 40 apart, a third of a second.
  startTestGame({ diversion_goods_db: { 1: { distance: 40, width: 30, height: 20, icon: '', damageIcon: '' } } });
  stage = new TestStage();
});

/** three lines with an exit and a site at each end */
function makePanel() {
  const goodsRoot = new SceneNode('goods');
  stage.canvas.addChild(goodsRoot);
  const goodsTargetNode = new SceneNode('target');
  const label = new SceneNode('label');
  label.addComponent(Label);
  goodsTargetNode.addChild(label);
  const tracks: DiversionTrack[] = [];
  // Codes 1 to 3 are the left ends and 4 to 6 the right ones: code 5 is at (300, 0).
  const site = (code: number): Vec2 => ({ x: code > 3 ? EDGE : -EDGE, y: LINES[(code - 1) % 3] });
  const panel = {
    goodsRoot,
    goodsTargetNode,
    trackCloseNode: Object.assign(new SceneNode('close'), { width: 70, height: 70 }),
    trackDirNode: new SceneNode('dir'),
    tracks,
    hit: null as Collision | null,
    // Calls back at once, while the train is still being constructed, so no test has to wait at
    // the exit.
    showGoodsOutTip: (_: number, callback: () => void) => callback(),
    getExitPos: site,
    getSitePosition: site,
    // Also returns a track that is taken; the train has to check that itself.
    getCanUseTrack: (code: number, dir: number, x: number) =>
      tracks.find((track) => track.fromIndex === code && track.isNear(dir, x)) ?? null,
    // Multiplying by the direction lets one comparison serve both edges. 0 means the item is still
    // on its way.
    getArrivedSiteIndex: ({ x, y }: SceneNode, dir: number) => {
      if (x * dir < EDGE) return 0;
      return LINES.findIndex((line) => Math.abs(line - y) < 1) + 1 + (dir > 0 ? 3 : 0);
    },
    // Read on each call, so a test can set `hit` between two steps.
    checkCollision: () => panel.hit,
    getInsideSiteIndex: () => 0,
    getTrackNodes: (): [SceneNode, SceneNode, SceneNode] =>
      [0, 1, 2].map(() => Object.assign(new SceneNode('track'), { width: 30, height: 20 })) as never,
    // Looks for the exact height, so tracks have to be drawn from line to line.
    getTrackIndex: (dx: number, y: number) => LINES.indexOf(y) + 1 + (dx > 0 ? 3 : 0),
    finishOne: vi.fn(),
    errorOne: vi.fn(),
    damageOne: vi.fn(),
    removeGoods: vi.fn(),
    // Relies on being told once per track: for a track that is no longer listed, indexOf gives -1
    // and splice would cut off the last one instead.
    removeTrack: (track: DiversionTrack) => void tracks.splice(tracks.indexOf(track), 1),
  };
  const draw = (from: Vec2, to: Vec2) => {
    const track = new DiversionTrack(from, to, false, panel);
    tracks.push(track);
    return track;
  };
  return { panel, draw };
}

/**
 * A finished train has destroyed its items, so it is no longer updated, while the stage and `each`
 * go on for the rest of the time.
 */
function run(train: DiversionGoods, seconds: number, each = () => {}): void {
  for (let i = 0; i < seconds * 60; i++) {
    if (train.Head.isValid) train.tryUpdate(1 / 60);
    stage.run(1 / 60);
    each();
  }
}

test('a train runs its line to the other end, and stands while it is told to', () => {
  const { panel } = makePanel();
  const train = new DiversionGoods(1, 3, 2, 5, 120, panel);
  expect(train.targetTipNode.findDeep('label')!.getComponent(Label)!.text).toBe('2');
  run(train, 2);
  const { x } = train.Head;
  expect(train.goodsItems.map((item) => Math.round(x - item.x))).toEqual([0, 40, 80]);
  train.pause();
  run(train, 1);
  expect(train.Head.x).toBe(x);
  train.pause();
  // The tail has to cover 600 from edge to edge and starts 80 behind the head, which takes 680 /
  // 120, about 5.7 seconds. The two runs give it 6.5, without the second spent standing.
  run(train, 4.5);
  expect([panel.finishOne.mock.calls, panel.errorOne.mock.calls.length]).toEqual([[[{ x: EDGE, y: 0 }, -100]], 0]);
  expect([train.Head.isValid, panel.removeGoods.mock.calls.length]).toEqual([false, 1]);
});

// Columns: name, exit, target, then start and end of the track. All four combinations of direction
// and slope are there, because the angle is chosen differently for each.
test.each([
  ['down to the right', 2, 6, [-60, 0], [60, -100]],
  ['up to the right', 2, 4, [-60, 0], [60, 100]],
  ['down to the left', 4, 2, [60, 100], [-60, 0]],
  ['up to the left', 6, 2, [60, -100], [-60, 0]],
] as const)(
  'a track %s carries the whole train over, closed up, and is gone behind it',
  (_, exit, target, from, to) => {
    const { panel, draw } = makePanel();
    const track = draw({ x: from[0], y: from[1] }, { x: to[0], y: to[1] });
    const train = new DiversionGoods(1, 3, exit, target, 120, panel);
    let steepest = 0;
    let widest = 0;
    run(train, 8, () => {
      if (!train.Head.isValid) return;
      steepest = Math.max(steepest, Math.abs(train.Head.angle));
      const [a, b] = train.goodsItems;
      // Close to the exit the second item still waits for the head to get 40 ahead, so only the
      // middle part around the track is measured.
      if (Math.abs(a.x) < 150) widest = Math.max(widest, Math.abs(Math.hypot(a.x - b.x, a.y - b.y) - 40));
    });
    expect(panel.finishOne).toHaveBeenCalledOnce();
    // No children left means that the items, the target label and the track with its controls have
    // all been destroyed.
    expect([track.bDestroyed, panel.tracks.length, panel.goodsRoot.childCount]).toEqual([true, 0, 0]);
    // the steepest part is as steep as the track
    expect(steepest).toBeCloseTo((Math.atan2(100, 120) * 180) / Math.PI, -1);
    // around the bends the straight way is shorter than the train's
    expect(widest).toBeLessThan(6);
  },
);

test('a track can be closed until a head has entered it', () => {
  const { panel, draw } = makePanel();
  const closed = draw({ x: -60, y: 0 }, { x: 60, y: 100 });
  stage.tapNode(closed.buttonClose!);
  expect([closed.bDestroyed, panel.tracks]).toEqual([true, []]);
  const used = draw({ x: -60, y: 0 }, { x: 60, y: 100 });
  // The target is 5, but the track leads up to 4, so this train is bound to end in an error.
  const train = new DiversionGoods(1, 1, 2, 5, 120, panel);
  // After about 264 of way the head is near x = -36, in the middle of the track.
  run(train, 2.2);
  expect([train.headTrack, used.buttonClose!.active]).toEqual([used, false]);
  run(train, 8);
  expect([panel.errorOne.mock.calls.length, used.bDestroyed]).toEqual([1, true]);
});

// The first train is 120 long, a second of travel, and needs more time for the track itself. With
// each of these delays the second train gets there while the track is still in use.
test.each([0.5, 1, 1.5])('a track carries one train: another that comes %s s later runs on along its line', (later) => {
  const { panel, draw } = makePanel();
  draw({ x: -60, y: 0 }, { x: 60, y: -100 });
  const first = new DiversionGoods(1, 4, 2, 6, 120, panel);
  run(first, later);
  const second = new DiversionGoods(1, 1, 2, 5, 120, panel);
  let longest = 0;
  let before = { ...second.Head.position };
  // run() updates only the first train, so the second is stepped by hand in the callback.
  run(first, 8, () => {
    if (!second.Head.isValid) return;
    second.tryUpdate(1 / 60);
    const { x, y } = second.Head;
    longest = Math.max(longest, Math.hypot(x - before.x, y - before.y));
    before = { x, y };
  });
  // No step is longer than 2. A head put on the occupied track would jump, because the track's
  // clock already runs for the first one.
  expect(longest).toBeCloseTo(120 / 60);
  expect(panel.finishOne.mock.calls.map(([site]) => site.y).sort()).toEqual([-100, 0]);
  expect([panel.errorOne.mock.calls.length, panel.tracks]).toEqual([0, []]);
});

test('trains that touch are both damaged, also on the step on which one arrives', () => {
  const { panel } = makePanel();
  const train = new DiversionGoods(1, 1, 2, 5, 120, panel);
  const other = new DiversionGoods(1, 2, 4, 1, 120, panel);
  run(train, 4.5);
  // Puts the head on the edge so that the next step finds both an arrival and a hit.
  train.Head.x = EDGE;
  panel.hit = { selfItem: train.Head, otherItem: other.Trial, goods: other };
  train.tryUpdate(1 / 60);
  panel.hit = null;
  expect([train.bDamage, other.bDamage, other.collisionItem]).toEqual([true, true, other.Trial]);
  // One more step each, so that both trains enter the damage state they were asked for.
  train.tryUpdate(1 / 60);
  other.tryUpdate(1 / 60);
  // Longer than the half second of delay and the half second of fading, after which the items are
  // destroyed.
  stage.run(1.2);
  expect([panel.damageOne.mock.calls.length, panel.finishOne.mock.calls.length]).toEqual([2, 0]);
  expect([train.Head.isValid, other.Head.isValid, train.fsm.getCurState()]).toEqual([
    false,
    false,
    GOODS_STATE.ST_DAMAGE,
  ]);
});
