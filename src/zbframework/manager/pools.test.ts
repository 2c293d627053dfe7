/*
 * Exercises the pools behind `mgrPool`, which hand out spines, animation nodes and particles and
 * take them back, and then the loading functions of `resources`. Before each test a stage is
 * opened, table lookups are pointed at `tables` and three assets are put in memory. The tests move
 * time themselves through `stage.run` and `stage.host.advance`, and await a timeout where pending
 * promises have to settle first.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { assets, FrameAnimation, moveBy, type SkeletonData } from '../../engine';
import { jsx } from '../../engine/jsx-runtime';
import type { TestStage } from '../../engine/test/TestStage';
import { installPorts } from '../ports';
import { openTestScreen } from '../test/openTestScreen';
import { loadRes, preloadRes, preloadRess, processRemoteResLoad } from '../utils/resources';
import { mgrPool } from './mgrPool';

const tables: Record<string, Record<string, unknown>> = {
  spine_db: { cat: { jsonFileName: 'skeleton/cat' }, late: { jsonFileName: 'skeleton/late' } },
  anim_node_db: { puff: { prefabFileName: 'anim/puff' } },
  particle_db: { dust: { filename: 'particle/dust', positionType: '', bPlayOnce: true } },
};
const cat: SkeletonData = {
  width: 10,
  height: 10,
  bones: [{ name: 'root' }],
  slots: [{ name: 'hair', bone: 'root' }],
  skins: { normal: { hair: { plait: { frame: 'plait', width: 1, height: 1 } } } },
  animations: { idle: { duration: 1 }, run: { duration: 1 } },
} as unknown as SkeletonData;

let stage: TestStage;
beforeEach(() => {
  stage = openTestScreen();
  // An unknown table or id gives undefined here, which is what the request for 'dog' runs into.
  installPorts({ tableEntry: (table, id) => tables[table]?.[id] });
  mgrPool.onLoad();
  // 'late' has a table entry but gets no data here, so its test has to deliver the skeleton
  // itself.
  assets.put('skeleton/cat', 'skeleton', cat);
  assets.put('anim/puff', 'template', jsx('node', { use: { FrameAnimation: { autoplay: false } } }));
  assets.put('particle/dust', 'particle', { frame: 'dot', max: 3, life: 0.2 });
});

describe('pools', () => {
  it('hand out what came back, at rest and as new', () => {
    const loaded: unknown[] = [];
    const spine = mgrPool.get('spine', 'cat', (id) => loaded.push(id));
    expect([spine.isLoaded(), loaded]).toEqual([true, ['cat']]);
    expect(mgrPool.contain('spine', 'cat')).toBe(false);
    stage.canvas.addChild(spine);
    spine.play('run', false);
    spine.run(moveBy(1, 100, 0));
    spine.opacity = 10;
    spine.color = 0xff0000;
    spine.skeleton.setAttachment('hair', 'plait');
    spine.removeFromParent();
    mgrPool.put(spine);
    // The second put must change nothing. If the spine were stored twice, the two gets below would
    // hand the same object to two owners.
    mgrPool.put(spine);
    expect(mgrPool.contain('spine', 'cat')).toBe(true);
    expect(mgrPool.get('spine', 'cat')).toBe(spine);
    expect(mgrPool.get('spine', 'cat')).not.toBe(spine);
    stage.canvas.addChild(spine);
    // Had the move by 100 survived the pool, half a second on the stage would have shifted x away
    // from 0.
    stage.run(0.5);
    expect([spine.x, spine.opacity, spine.color]).toEqual([0, 255, 0xffffff]);
    spine.skeleton.refresh();
    // The skeleton has a single slot, so one null means that the plait is gone.
    expect(spine.skeleton.pictures).toEqual([null]);
  });

  it('answer for unknown keys and skip what was destroyed meanwhile', () => {
    const answers: unknown[] = [];
    // The rest parameter catches whatever is passed, so [['dog']] shows one call with the id as
    // its sole argument.
    expect(mgrPool.get('spine', 'dog', (...answer) => answers.push(answer))).toBeUndefined();
    expect(answers).toEqual([['dog']]);
    const node = mgrPool.get('animNode', 'puff');
    mgrPool.put(node);
    // The node dies while it lies in the pool, so the pool has to pass over it and make a valid
    // one.
    node.destroy();
    expect(mgrPool.contain('animNode', 'puff')).toBe(false);
    expect(mgrPool.get('animNode', 'puff').isValid).toBe(true);
  });

  it('let a figure be asked to play before it is there', async () => {
    let deliver: () => void = () => {};
    assets.list.files['skeleton/late'] = { type: 'skeleton', url: 'late' };
    // `deliver` gets its real work only once `fetch` is called; the promise then stays open until
    // the test calls it.
    assets.fetch = () => new Promise((resolve) => (deliver = () => resolve(cat)));
    const spine = mgrPool.get('spine', 'late');
    stage.canvas.addChild(spine);
    spine.play('run');
    // Both calls come before the skeleton is there. The later one wins, so 'idle' is what plays
    // after the delivery.
    spine.play('idle');
    expect([spine.isLoaded(), spine.getCurAnimation()]).toEqual([false, '']);
    deliver();
    await new Promise((resolve) => setTimeout(resolve));
    expect([spine.isLoaded(), spine.getCurAnimation()]).toEqual([true, 'idle']);
    // The living spine holds its skeleton once, and destroying it must release that hold, or the
    // count would stay at 1.
    expect(assets.holdCount('skeleton/late', 'skeleton')).toBe(1);
    spine.destroy();
    expect(assets.holdCount('skeleton/late', 'skeleton')).toBe(0);
  });

  it('tell of the events of an animation until it goes back', () => {
    const node = mgrPool.get('animNode', 'puff');
    const kinds: string[] = [];
    node.registerEventCallback((_animation, kind) => kinds.push(kind));
    const animation = node.getComponentInChildren(FrameAnimation)!;
    animation.frames = ['a', 'b'];
    animation.loop = false;
    stage.canvas.addChild(node);
    node.play();
    stage.run(0.5);
    expect(kinds).toEqual(['play', 'lastframe', 'finished']);
    // Going back to the pool drops the callback, so the play below adds no fourth entry to
    // `kinds`.
    mgrPool.put(node);
    node.play();
    expect(kinds).toHaveLength(3);
  });

  it('take an effect that plays once out of the scene after its reset', () => {
    const effect = mgrPool.get('particle', 'dust');
    // The effect goes through the pool before it is shown, to prove that the reset keeps
    // `bPlayOnce`. With a life of 0.2, one second is enough for it to finish.
    mgrPool.put(effect);
    expect(mgrPool.get('particle', 'dust')).toBe(effect);
    stage.canvas.addChild(effect);
    stage.run(1);
    expect(effect.parent).toBeNull();
  });
});

describe('loading', () => {
  it('answers inside the call for what is there', () => {
    const order: string[] = [];
    // Nothing is awaited in this test, so `order` is complete only if each answer comes before its
    // call returns.
    preloadRess([{ path: 'cat', assetType: 'skeleton' }], () => order.push('done'));
    loadRes('skeleton/cat', 'skeleton', (error, data) => order.push(`${error} ${data === cat}`));
    assets.list = { pages: [], frames: {}, files: { small: { type: 'json', data: 'inside the list' } } };
    loadRes('small', 'json', (_error, data) => order.push(data));
    expect(order).toEqual(['done', 'null true', 'inside the list']);
  });

  it('tries again for as long as somebody waits', async () => {
    const tick = () => new Promise((resolve) => setTimeout(resolve));
    const owner = mgrPool.get('animNode', 'puff');
    let answers = 0;
    const failures = () => stage.host.logs.filter((entry) => entry.text.startsWith('加载资源失败:no/such')).length;
    loadRes('no/such', 'json', () => answers++, owner);
    // Each round lets the failure arrive and then passes 101 ms, which is enough for the next try:
    // three rounds, three failures.
    for (let i = 0; i < 3; i++) {
      await tick();
      stage.host.advance(101);
    }
    expect(failures()).toBe(3);
    owner.destroy();
    await tick();
    stage.host.advance(500);
    await tick();
    expect([failures(), answers]).toEqual([3, 0]);
    // nobody waits for this one
    preloadRes('no/such', 'json');
    // The same three rounds add a single failure, from 3 to 4, because a preload without a waiting
    // caller is not repeated.
    for (let i = 0; i < 3; i++) {
      await tick();
      stage.host.advance(101);
    }
    expect(failures()).toBe(4);
  });

  it('fetches pictures from the web one after another, each once, and gives up on dead ones', async () => {
    const asked: string[] = [];
    // A dead address gets a promise that never settles, so only the loader's own time limit can
    // end it.
    assets.loadPage = (url) => {
      asked.push(url);
      return url.includes('dead') ? new Promise(() => {}) : Promise.resolve({ width: 20, height: 10 });
    };
    const got: string[] = [];
    const ask = (url: string) =>
      loadRes(url, 'frame', (error, frame) => got.push(error ? 'failed' : `${frame.width}×${frame.height}`));
    for (const url of ['https://x/dead', 'https://x/a', 'https://x/a']) ask(url);
    // Repeated calls start nothing more while the first picture is pending.
    for (let i = 0; i < 5; i++) processRemoteResLoad();
    expect(asked).toEqual(['https://x/dead']);
    stage.host.advance(15001);
    for (let i = 0; i < 5; i++) {
      processRemoteResLoad();
      await new Promise((resolve) => setTimeout(resolve));
    }
    // Three requests lead to two fetches: the dead one fails after the 15001 ms, and one load of
    // 'a' answers both who asked for it.
    expect(got).toEqual(['failed', '20×10', '20×10']);
    expect(asked).toHaveLength(2);
  });
});
