/*
 * Lets 300 townsfolk live on a test stage, times the script work of their frames, and then
 * measures the memory their behaviour trees take. Skeletons and path data are loaded first,
 * because the actors fetch both without waiting. Untimed frames let the crowd get going before the
 * timed ones. The memory comes last, since allocated switches every actor to the pausing branch
 * and never back.
 */
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { cfg } from '../../src/cfg';
import { assets, SceneNode, Skeleton, type SkeletonData } from '../../src/engine';
import { useBuiltContent } from '../../src/engine/test/builtContent';
import { TestStage } from '../../src/engine/test/TestStage';
import { BTParallelFlexible, BTPreconditionBool, BTPrioritySelector, BTSequence } from '../../src/game/game/_BT';
import { CallbackAction } from '../../src/game/game/action/CallbackAction';
import { DelayAction } from '../../src/game/game/action/DelayAction';
import { PathFindingAction } from '../../src/game/game/action/PathFindingAction';
import { PauseAction } from '../../src/game/game/action/PauseAction';
import { PlayIdleAction } from '../../src/game/game/action/PlayIdleAction';
import { ACTOR_RES_TYPE, ActorResNode } from '../../src/game/game/framework/ActorResNode';
import { NPCBase } from '../../src/game/game/framework/NPCBase';
import { playAnimation } from '../../src/game/game/framework/playAnimation';
import { mgrGame } from '../../src/game/manager/mgrGame';
import { mgrDirector } from '../../src/zbframework/manager/mgrDirector';
import type { Bench } from './bench';

const ACTORS = 300;
const IN_VIEW = 60;
const SLICES = 20;
const FRAMES = 1200;
const WALKERS = ['31', '32', '33', '34', '35', '36', '37', '38'].map((number) => `2d/spine/npc_${number}`);

/** Strolls from place to place, stands a while, walks on. */
class Townsman extends NPCBase {
  body: Skeleton | null = null;

  override loadBaseData(): void {
    super.loadBaseData();
    this.position = mgrGame.getPathPointData(mgrGame.randomOnePathPoint() ?? '');
  }
  override loadRes(): void {
    this.actorResData = { path: '', type: ACTOR_RES_TYPE.node };
    const node = new ActorResNode(this);
    // The 8 has to match the length of WALKERS: uuid 10 gets index 2, npc_33. peek doesn't wait,
    // so the bench must have loaded the skeletons before.
    this.body = node.addComponent(Skeleton, { data: assets.peek(WALKERS[this.uuid % 8], 'skeleton') as SkeletonData });
    this.setResNode(node);
  }
  override createAITree(): void {
    // Each array holds the children of the node before it. The branch guarded by bTake comes first
    // and so goes before everyday life; it stays shut until allocated sets the flag. In everyday
    // life walking goes before waiting, and the end of the wait calls stroll, which sets the next
    // goal.
    this.root = new BTPrioritySelector();
    this.root.setTree([
      new BTSequence(new BTPreconditionBool('bTake', true)),
      [new PauseAction(this)],
      new BTParallelFlexible(),
      [
        new BTPrioritySelector(),
        [
          new PathFindingAction(this),
          new BTSequence(),
          [new DelayAction(1, 5), new CallbackAction(() => this.stroll())],
          new PlayIdleAction(this),
        ],
      ],
    ]);
  }
  private stroll(): void {
    // The goal isn't compared with where the actor stands, so the same point may come up again.
    this.move2Pos(mgrGame.getPathPointData(mgrGame.randomOnePathPoint() ?? ''));
  }
  override get moveSpeed(): number {
    return 60;
  }
  override playMoveAnim(): void {
    playAnimation(this.body, 'walk', true);
  }
  override playIdleAnim(): void {
    playAnimation(this.body, 'idle', true);
  }
  override forward(dx: number): void {
    // A dx of 0, straight up or down, counts like a move to the left and leaves the figure
    // unmirrored.
    this.scaleX = dx <= 0 ? 1 : -1;
  }
}

/**
 * Turns the callback into a promise, so that loads can be awaited in order and a failed one ends
 * the bench.
 */
const load = (path: string, type: 'json' | 'skeleton') =>
  new Promise<void>((resolve, reject) => assets.load(path, type, (error) => (error ? reject(error) : resolve())));

const bench: Bench = async () => {
  const stage = new TestStage();
  await useBuiltContent();
  await load('cfg/buildingAndNpcData', 'json');
  await load('cfg/navigationMeshData', 'json');
  for (const path of WALKERS) await load(path, 'skeleton');
  cfg.setAllDbs({});
  mgrDirector.openStage(stage);
  // Has to come before the actors, which ask mgrGame for path points.
  mgrGame.initEditorDatas();
  const world = new SceneNode('world');
  stage.canvas.addChild(world);
  const actors = Array.from({ length: ACTORS }, (_, id) => Townsman.make('townsman', id, world));
  actors.forEach((actor, i) => {
    actor.active = i < IN_VIEW;
    actor.tryLoadRes();
  });
  let time = 0;
  const frame = () => {
    time += 1 / 60;
    // One bit out of twenty, moving on with each frame and starting again after a third of a
    // second. The sixth frame, at 0.1 s, gives 5 and so the bit 32.
    const slices = 1 << Math.floor(((time % 0.33334) / 0.016667) % SLICES);
    for (let i = 0; i < ACTORS; i++) {
      if (i < IN_VIEW) actors[i].tryUpdate(time, slices, SLICES);
      else actors[i].tryUpdateLazy(time, slices, SLICES);
    }
    stage.frame(1 / 60);
    // Emptied by hand, so that the nodes changed in one frame aren't carried into the next.
    stage.dirtyNodes.length = 0;
  };
  // Ten seconds of game time that aren't measured.
  for (let i = 0; i < 600; i++) frame();
  // Sorted upwards, so a place in the list is a percentile: 600 is the median, and 1188 has only
  // eleven slower frames behind it.
  const times = Array.from({ length: FRAMES }, () => {
    const started = performance.now();
    frame();
    return performance.now() - started;
  }).sort((a, b) => a - b);
  const walking = actors.filter(({ database }) => database.getData('target')).length;
  return [
    {
      name: '300 living actors, 60 of them in view, script',
      value: times[FRAMES / 2],
      unit: 'ms a frame',
      limit: 2,
      note: `${walking} walk`,
    },
    { name: '… the slowest frame of a hundred', value: times[Math.floor(FRAMES * 0.99)], unit: 'ms' },
    { name: '… memory taken by one step of a behaviour tree', value: allocated(actors), unit: 'bytes', limit: 1 },
  ];
};

/** bytes for each step of a tree that stands in the middle of an action */
function allocated(actors: Townsman[]): number {
  // The flag works for contexts created after it, which is why gc is fetched from a new one.
  setFlagsFromString('--expose-gc');
  const collect = runInNewContext('gc') as () => void;
  for (const actor of actors) actor.database.setData('bTake', true);
  const rounds = 4000;
  const step = () => {
    for (const { root } of actors) if (root?.evaluate()) root.tick(0);
  };
  // A first run takes what is allocated only once, and collect then clears its garbage before the
  // count starts.
  for (let i = 0; i < rounds; i++) step();
  collect();
  const before = process.memoryUsage().heapUsed;
  for (let i = 0; i < rounds; i++) step();
  // 4000 rounds of 300 actors are 1,200,000 steps, so a heap grown by 1.2 MB means one byte each.
  // A collection during the count can shrink the heap, hence the floor of 0.
  return Math.max(0, process.memoryUsage().heapUsed - before) / (rounds * actors.length);
}

export default bench;
