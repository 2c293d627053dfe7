/*
 * Drives an oven, hanging baskets and a transport belt frame by frame on a test stage and compares
 * counts, positions and calls with worked-out numbers. Small tables replace the real ones, and a
 * made-up job supplies the node trees and places and records what the pieces report back. Bricks
 * go from the oven's pile through the test's hands into a basket, which ends by reporting a
 * finished or a failed order. Each test builds its own job and pieces, while the stage, the root
 * node and the commit spy are set up anew before each one.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { instantiate, Label, moveTo, ProgressBar, SceneNode } from '../../../engine';
import { TestStage } from '../../../engine/test/TestStage';
import { mgrTask } from '../../manager/mgrTask';
import { startTestGame } from '../../test/startTestGame';
import { Brick } from './Brick';
import { ComTransportBelt } from './ComTransportBelt';
import { HangingBasket } from './HangingBasket';
import { ProductionLine } from './ProductionLine';

/**
 * Both kinds share this row, so they differ only by id. In a basket each further brick sits one
 * pileUpHeight higher: 0, 18, 36.
 */
const brick = {
  width: 40,
  height: 20,
  pileUpWidth: 44,
  pileUpLen: 12,
  pileUpHeight: 18,
  icon: '',
  price1: 1.5,
  price2: 3,
};
/**
 * Two by three places make six to a layer, so a capacity of 7 puts exactly one brick on the second
 * layer.
 */
const line = { rowTrickAount: 2, colTrickAmount: 3, moveSpeed: 100, productionRate: 1 };

let stage: TestStage;
let root: SceneNode;
let commit: ReturnType<typeof vi.spyOn>;

beforeEach(() => {
  // Spies are dropped before new ones are made; otherwise commits of an earlier test could count
  // in the next one.
  vi.restoreAllMocks();
  startTestGame({
    move_brick_brick_db: { 1: brick, 2: brick },
    move_brick_basket_db: {
      1: { type: 0, demand: [[1, 3, 3]], timeRange: [0, 0] },
      2: {
        type: 1,
        demand: [
          [2, 1, 1],
          [1, 2, 2],
        ],
        timeRange: [5, 5],
      },
    },
    move_brick_product_line_db: {
      1: { ...line, productionCapacity: 7, brickId: [1, 2] },
    },
  });
  commit = vi.spyOn(mgrTask, 'commitData').mockImplementation(() => {});
  stage = new TestStage();
  root = new SceneNode('root');
  stage.canvas.addChild(root);
});

const place = (x: number, y: number) => Object.assign(new SceneNode(), { x, y });

/**
 * One job serves ovens and baskets alike. Its three order callbacks do nothing but count, so
 * whatever else happens to a basket is the basket's own doing.
 */
function host() {
  return {
    getNodeRoot: () => root,
    getProductionResource: () =>
      instantiate(
        <node>
          <node name="pileUp" x={200} y={-20} height={40} />
          <node name="mask" x={-100}>
            <node name="loopRoad" />
          </node>
          <node name="rangeCheckArena" x={220} width={100} height={60} />
          <node name="rigibodyNode" width={100} height={60} />
        </node>,
      ),
    getProductionLinePosition: () => place(-150, 50),
    createBrickByBrickId: (id: number) => new Brick(id),
    getBasketResource: () =>
      instantiate(
        <node width={120} height={80}>
          <node name="root" />
          <node name="line">
            <sprite name="icon" />
            <label name="label" />
          </node>
          <node name="bubble">
            <node name="layout" />
          </node>
          <node name="progressBar" use={{ ProgressBar: { fullLength: 100 } }}>
            <sprite name="bar" />
          </node>
          <node name="moneyNode">
            <label name="labelMoney" />
          </node>
          <node name="rigibodyNode" />
          <node name="nodeFullLoad">
            <node name="btn" />
          </node>
        </node>,
      ),
    getBasketPosition: () => place(100, 60),
    finishOrder: vi.fn(),
    faildOrder: vi.fn(),
    removeBasket: vi.fn(),
  };
}

/** the host of the job updates every piece once a frame */
function run(piece: { tryUpdate(dt: number): void }, seconds: number): void {
  // The piece moves first and the stage's own time follows, both by the same sixtieth of a second;
  // 0.5 seconds are 30 rounds.
  for (let i = 0; i < seconds * 60; i++) {
    piece.tryUpdate(1 / 60);
    stage.run(1 / 60);
  }
}

test('an oven makes its kinds in turn, stops when the pile is full, and goes on when a brick is taken', () => {
  const oven = new ProductionLine(1, host());
  run(oven, 0.5);
  // The kinds come in the order 1, 2, 1, 2, 1, which gives three of the first and two of the
  // second.
  expect([oven.pileUpAmount, oven.getBrickAmount(1), oven.getBrickAmount(2)]).toEqual([5, 3, 2]);
  run(oven, 10);
  expect(oven.pileUpAmount).toBe(7);
  // With the pile full, the bricks still on their way have to stand still: another second must not
  // change a single x.
  const waiting = [...oven.translatingBrick.values()].map(({ x }) => x);
  run(oven, 1);
  expect([...oven.translatingBrick.values()].map(({ x }) => x)).toEqual(waiting);
  const top = oven.tryGetBrick()!;
  // the seventh is the first of the second layer
  expect([top.x, top.y]).toEqual([200, 38]);
  run(oven, 3);
  expect(oven.pileUpAmount).toBe(7);
  for (let i = 0; i < 7; i++) expect(oven.tryGetBrick()).toBeInstanceOf(Brick);
  expect([oven.tryGetBrick(), oven.isHasBrick()]).toEqual([null, false]);
  // The line stands at x -150 and its area 220 further, so the centre is at 70, 50. Half the width
  // plus the margin is 50 + 5, so 125 is just inside and 126 outside. Upwards it is half of 60
  // plus the fixed 10, so 90 still counts.
  expect([oven.isNear({ x: 70 + 50 + 5, y: 50 + 40 }, 5), oven.isNear({ x: 70 + 56, y: 50 }, 5)]).toEqual([
    true,
    false,
  ]);
});

test('whoever waits at the pile gets each brick as it jumps there, and hands it on while it still moves', () => {
  const job = host();
  const oven = new ProductionLine(1, job);
  const basket = new HangingBasket(1, job);
  run(basket, 2.1);
  const hands = Object.assign(new SceneNode('hands'), { x: -60, y: -200 });
  root.addChild(hands);
  const takeNext = () => {
    // Going on by single frames takes the brick in the very frame in which the oven first offers
    // it, while its jump may still be running.
    while (!oven.isHasBrick()) run(oven, 1 / 60);
    const brick = oven.tryGetBrick()!;
    hands.addChild(brick);
    return brick;
  };
  const held = takeNext();
  held.setPosition(0, 40);
  // The oven runs on for a second after the brick was taken. If it still moved that brick, the
  // place set in the hands would be lost.
  run(oven, 1);
  expect([held.x, held.y]).toEqual([0, 40]);

  while (oven.isHasBrick()) oven.tryGetBrick();
  let given = takeNext();
  // Basket 1 orders kind 1 only, so a brick of the other kind is dropped and the next one awaited.
  while (!basket.isNeedBrick(given)) given = takeNext();
  // The brick is handed over 0.1 seconds into a move of 0.5. If that move went on, it would pull
  // the brick to y 60 instead of leaving it at the basket's 0, 0.
  given.run(moveTo(0.5, 0, 60));
  stage.run(0.1);
  expect(basket.tryGetBrick(given)).toBe(true);
  stage.run(1);
  expect([given.parent!.name, given.x, given.y]).toEqual(['root', 0, 0]);
});

test('a basket takes what is ordered, pays once, and leaves', () => {
  const job = host();
  const basket = new HangingBasket(1, job);
  // Three bricks at 1.5 come to 4.5, and the reward expected is the whole number 4. The basket
  // isn't running yet, since it first has to travel to its place.
  expect([basket.rewardAmount, basket.isRuning()]).toEqual([4, false]);
  run(basket, 2.1);
  expect([basket.isRuning(), basket.node.x, basket.node.find('progressBar')!.active]).toEqual([true, 100, false]);
  const give = (id: number) => {
    const one = new Brick(id);
    root.addChild(one);
    return basket.tryGetBrick(one) ? one : null;
  };
  // A kind that wasn't ordered is refused, and so is a fourth brick of the right kind once three
  // are in.
  expect(give(2)).toBe(null);
  const taken = [give(1), give(1), give(1)];
  expect(give(1)).toBe(null);
  stage.run(0.4);
  expect(taken.map((one) => one!.y)).toEqual([0, 18, 36]);
  run(basket, 3);
  expect([job.finishOrder, job.removeBasket, job.faildOrder].map((call) => call.mock.calls.length)).toEqual([1, 1, 0]);
  expect(commit.mock.calls).toEqual([['MSG_MOVE_BRICK_A_CAR', 1]]);
  // The job's removeBasket is an empty mock, so the node can only be gone because the basket
  // destroyed it itself.
  expect(basket.node.isValid).toBe(false);
});

test('against the clock a basket fails once; without one it waits, and full it waits for a tap', () => {
  const job = host();
  const timed = new HangingBasket(2, job);
  run(timed, 4);
  const bar = timed.node.find('progressBar')!.getComponent(ProgressBar)!;
  expect(bar.progress).toBeGreaterThan(0.5);
  // One brick of kind 2 and two of kind 1 make three, at 3 each: 9.
  expect(timed.node.find('moneyNode/labelMoney')!.getComponent(Label)!.text).toBe('9');
  run(timed, 6);
  expect([job.faildOrder, job.finishOrder].map((call) => call.mock.calls.length)).toEqual([1, 0]);

  // The third argument makes a full basket wait for clickFullLoad instead of finishing by itself.
  // Having no time limit, it is still running after 20 seconds.
  const patient = new HangingBasket(1, job, true);
  run(patient, 20);
  expect(patient.isRuning()).toBe(true);
  for (let i = 0; i < 3; i++) patient.tryGetBrick(new Brick(1));
  run(patient, 5);
  expect([patient.isFullLoad(), job.finishOrder.mock.calls.length]).toEqual([true, 0]);
  patient.clickFullLoad();
  run(patient, 2);
  // A second tap must not finish the order again.
  patient.clickFullLoad();
  run(patient, 1);
  // Both baskets share the job: the timed one and the patient one were each removed, but only the
  // patient one was finished.
  expect([job.finishOrder, job.removeBasket].map((call) => call.mock.calls.length)).toEqual([1, 2]);
});

test('the belt never shows a gap', () => {
  const [belt1, belt2] = [0, -800].map((x) => Object.assign(new SceneNode(), { x, width: 800 }));
  const belt = new ComTransportBelt();
  Object.assign(belt, { belt1, belt2 });
  belt.initSpeed({ transportSpeed: 170 });
  // 2000 frames at 170 units a second are about 5667 units, enough for several changes of place.
  // The two pieces are 800 wide, so a distance of exactly 800 means neither gap nor overlap.
  for (let i = 0; i < 2000; i++) {
    belt.tryUpdate(1 / 60);
    expect(Math.abs(belt1.x - belt2.x)).toBeCloseTo(800, 6);
    expect(Math.max(belt1.x, belt2.x)).toBeLessThan(650);
  }
});
