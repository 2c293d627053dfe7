/*
 * Drives the bubbles, titles, money tips and weather of a test world and checks what can be read,
 * where it stands and when it goes. Before each test a new world and an empty overlay tree are
 * made, so indexes and counts of tree.children start from nothing. Most tests set place to the
 * overlays they are about, and run then calls it in each frame before the tree and the stage move
 * on. Times are therefore simulated seconds, cut into frames of 1/60 s.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import bubbleTemplate from '../../../../content/prefabs/game/overlay/bubble';
import moneyTemplate from '../../../../content/prefabs/game/overlay/moneyTip';
import titleTemplate from '../../../../content/prefabs/game/overlay/title';
import { cfg } from '../../../cfg';
import { SceneNode } from '../../../engine';
import { mgrPool } from '../../../zbframework/manager/mgrPool';
import { DialogBase } from '../../../zbframework/view/DialogBase';
import { LogicNode } from '../../game/_logicNodeTree/LogicNode';
import { Actor } from '../../game/framework/Actor';
import { mgrGame } from '../../manager/mgrGame';
import { mgrWeather } from '../../manager/mgrWeather';
import { openTestWorld, type TestWorld } from '../../test/openTestWorld';
import { ActorBubbles } from './ActorBubbles';
import { ActorTitles } from './ActorTitles';
import { FigureTips } from './FigureTips';
import { WeatherEffect } from './WeatherEffect';

let world: TestWorld;
let tree: LogicNode;
/**
 * Called by run at the start of each frame; a test may replace it halfway, and the next frame uses
 * the new one.
 */
let place: () => void;

/** runs frames as the world does: everything is placed after the actors have moved */
function run(seconds: number): void {
  // Taking off 1/60 again and again leaves a rounding remainder. The tolerance keeps that from
  // adding a frame, so that 0.1 s is 6 frames.
  for (let left = seconds; left > 1e-6; left -= 1 / 60) {
    place();
    tree.update();
    world.stage.run(1 / 60);
  }
}
const texts = () => world.stage.texts(tree.realNode);

beforeEach(() => {
  // Item 2 is the one whose changes the money tests queue.
  world = openTestWorld({}, { item_template_db: { 2: { id: 2, icon: '' } } });
  world.node.setSize(2000, 2000);
  tree = new LogicNode(world.node);
});

const somebody = (x: number) => {
  const actor = Actor.make('somebody', 0, world.node);
  actor.position = { x, y: 0 };
  return actor;
};

describe('bubbles', () => {
  let bubbles: ActorBubbles;
  // The 100 is the height at which a bubble stands when nothing pushes it up; the test with the
  // plates reads it back as y.
  const say = (actor: Actor, text: string, duration: number, refresh = true, kind = 'normal') =>
    bubbles.show(actor, text, kind, duration, 0, 100, refresh);

  beforeEach(() => {
    // No plates to clear here, and a screen that reaches from -288 to 288 across; the edges
    // expected below are measured against it.
    bubbles = new ActorBubbles(tree, bubbleTemplate, () => 0, { x: -288, y: -500, width: 576, height: 1000 });
    place = () => bubbles.place();
  });

  // The rows fit max(duration, 2) - 0.2: 1 and 2 both give 1.8, and 4 gives 3.8. The text is
  // looked for 0.05 s before that moment and 0.05 s after it.
  it.each([
    [1, 1.8],
    [2, 1.8],
    [4, 3.8],
  ])('asked for %i s stay %f s', (duration, seconds) => {
    say(somebody(0), '你好', duration);
    run(seconds - 0.05);
    expect(texts()).toEqual(['你好']);
    run(0.1);
    expect(texts()).toEqual([]);
  });

  it('take new words, but close when the first were due', () => {
    const actor = somebody(0);
    say(actor, '早', 2);
    run(1);
    // Without refresh the words that are there stay, so 早 is still read at 1.1 s.
    say(actor, '不听', 4, false);
    run(0.1);
    expect(texts()).toEqual(['早']);
    say(actor, '晚', 4);
    run(0.1);
    expect(texts()).toEqual(['晚']);
    // Now 2 s have passed since the first words, which were due to go at 1.8 s. The 4 s asked for
    // with 晚 do not prolong that.
    run(0.8);
    expect(texts()).toEqual([]);
  });

  it('are not shrunk by those who had them before', () => {
    const [first, second] = [somebody(0), somebody(300)];
    say(first, '走了', 2);
    run(1.5);
    bubbles.hide(first);
    say(second, '来了', 2);
    // The first bubble would have closed at 1.8 s, which is 0.3 s into the time of the second.
    // After 1.5 s the second must still be there in full size, so nothing of that closing may
    // carry over.
    run(1.5);
    expect(texts()).toEqual(['来了']);
    expect(tree.children[0].scale).toBe(1);
  });

  /** the edges of what is said, and where the tail points */
  const look = () =>
    tree.children.map(({ x: tail, children }) => {
      // A box is placed by its middle in x and its lower edge in y, hence half the width to either
      // side but the whole height upwards.
      const box = children.find(({ active }) => active)?.getChildByName('box')?.realNode as SceneNode;
      const { x, y, width, height } = box;
      return { tail, left: x - width / 2, right: x + width / 2, low: y, top: y + height };
    });
  const LONG = '第二天早上，它还在那里等我。';

  it('stay whole at the side of the screen, with the tail at whoever speaks', () => {
    // The speakers at -240 and 240 are so near the edges that a centred box would be cut. It is
    // moved inwards to 6 short of the edge, 288 - 6 = 282, while the tail keeps the speaker's x.
    // Whoever stands at 900 is out of sight, and so is the bubble.
    for (const x of [-240, 0, 240, 900]) say(somebody(x), LONG, 2);
    run(0.3);
    const [left, middle, right, away] = look();
    expect([left.tail, middle.tail, right.tail]).toEqual([-240, 0, 240]);
    expect([left.left, right.right].map(Math.round)).toEqual([-282, 282]);
    expect((middle.left + middle.right) / 2).toBeCloseTo(0);
    expect(away.left).toBeGreaterThan(288);
  });

  it('of a walk together are never cut, however far behind she is', () => {
    // She stands at 500, well beyond the edge at 288. A normal bubble would stay out there with
    // her; this kind is brought in until its right edge is at 282.
    say(somebody(500), LONG, 2, true, 'love101');
    run(0.3);
    expect(look()[0].right).toBeCloseTo(282);
  });

  it('never cover each other', () => {
    for (const x of [0, 60, -90]) say(somebody(x), LONG, 4);
    run(1);
    // Sorted by lower edge, because it does not matter who is lifted over whom, only that each box
    // begins above the top of the one below it.
    const heights = look().sort((a, b) => a.low - b.low);
    expect(heights[1].low).toBeGreaterThan(heights[0].top);
    expect(heights[2].low).toBeGreaterThan(heights[1].top);
  });

  it('rise over the plates of those who stand beside the speaker', () => {
    const titles = new ActorTitles(tree, titleTemplate);
    // The bubbles ask the titles how much room the plates need. This screen is wide enough that
    // its edges have no say in the result.
    bubbles = new ActorBubbles(tree, bubbleTemplate, (box) => titles.clearanceOf(box), {
      x: -900,
      y: -900,
      width: 1800,
      height: 1800,
    });
    place = () => {
      // Titles go first, so that the bubbles ask about plates that already stand where this frame
      // puts them.
      titles.place();
      bubbles.place();
    };
    for (const x of [60, 400]) titles.show(somebody(x), 'talk', '梅老师', 0, 110, () => {});
    run(0.1);
    say(somebody(0), '今天风真大', 4);
    run(0.5);
    // The two plates were added to the tree before it, so the bubble is the third child.
    const bubble = tree.children[2];
    expect(bubble.y - 110).toBeGreaterThan(24);
    titles.hideAll();
    run(0.5);
    // With the plates gone it sinks back to the height it was asked for.
    expect(bubble.y).toBe(100);
  });

  it('slide out from under a panel, but rather stay half covered than leave their speaker', () => {
    // The panel covers x from -288 to -88. The bubble of the speaker at 0 can move until its left
    // edge touches -88. The one at -200 would have to begin 112 to the right of its speaker, so it
    // stops at -226 and stays partly covered.
    const panel = { x: -288, y: 0, width: 200, height: 300 };
    place = () => bubbles.place(() => [panel]);
    for (const x of [0, -200]) say(somebody(x), LONG, 4);
    run(0.5);
    const [near, deep] = look();
    expect([near.tail, deep.tail]).toEqual([0, -200]);
    expect(near.left).toBeCloseTo(-88);
    // the tail is at its corner
    expect(deep.left).toBeCloseTo(-226);
  });

  it('refuse kinds that there are not', () => {
    // Every plain object inherits toString, so looking the kind up by name alone would find
    // something. It has to be refused with an error and no bubble.
    say(somebody(0), '?', 2, true, 'toString');
    run(0.1);
    expect([texts(), world.stage.host.errors()]).toEqual([[], ['错误的气泡类型:toString']]);
  });
});

describe('titles', () => {
  it('call whoever was named last, also when the plate has served another before', () => {
    const titles = new ActorTitles(tree, titleTemplate);
    place = () => titles.place();
    const calls: string[] = [];
    const show = (actor: Actor, name: string) => titles.show(actor, 'talk', name, 0, 0, () => calls.push(name));
    const [first, second] = [somebody(0), somebody(200)];
    const tap = () => {
      run(0.1);
      for (const text of texts()) world.stage.tapText(text);
    };
    show(first, '甲');
    // The second name for the same actor replaces the first, together with its callback: one tap
    // later only 乙 has been called.
    show(first, '乙');
    tap();
    titles.hide(first);
    show(second, '丙');
    tap();
    expect(calls).toEqual(['乙', '丙']);
    // One child after two actors shows that the second was given the plate of the first. A
    // callback left on it would have been called as well.
    expect(tree.children).toHaveLength(1);
    // Nobody hides this title; it has to go because its actor is gone.
    second.destory();
    run(0.1);
    expect(texts()).toEqual([]);
  });
});

describe('money over the figure', () => {
  let tips: FigureTips;
  beforeEach(() => {
    tips = new FigureTips(tree, moneyTemplate, null);
    place = () => {
      tips.update();
      tips.place(world.role);
    };
  });

  it('adds up what comes together, and keeps a distance between two tips', () => {
    tips.queueChange(2, 100);
    tips.queueChange(2, 100);
    run(0.2);
    expect(texts()).toEqual(['+200.0']);
    tips.queueChange(2, -50);
    // At 1.4 s the first tip has gone and the second is still held back; 0.3 s later it is there.
    // The change of -50 came too late to be added to the 200.
    run(1.2);
    expect(texts()).toEqual([]);
    run(0.3);
    expect(texts()).toEqual(['-50.0']);
    run(1.3);
    // Both tips used the same copy of the template.
    expect(tree.children).toHaveLength(1);
  });

  it('says nothing of what came and went again', () => {
    // In floating point these add up to about 4e-16 and not to 0, so a comparison with exactly
    // zero would let a tip for nothing through.
    for (const amount of [2.2, 0.1, -2.3]) tips.queueChange(2, amount);
    run(0.2);
    tips.queueChange(2, 5);
    run(0.2);
    expect(texts()).toEqual(['+5.0']);
  });

  it('waits until all dialogs are closed', () => {
    const open = vi.spyOn(DialogBase, 'hasDialogExists').mockReturnValue(true);
    tips.queueChange(2, 100);
    run(2);
    // What is queued while a dialog is open is kept and added up: 100 and 30 come out as one tip
    // of 130.
    tips.queueChange(2, 30);
    expect(texts()).toEqual([]);
    open.mockReturnValue(false);
    run(0.2);
    expect(texts()).toEqual(['+130.0']);
  });

  it('lets what does the figure good rise before the rest sinks, one after the other', () => {
    const mark = () => {
      const node = new SceneNode('mark');
      node.addChild(new SceneNode('part'));
      return node;
    };
    const [good, bad] = [mark(), mark()];
    const [rising, sinking] = [good, bad].map(({ children }) => children[0]);
    // The bad one is queued first on purpose: the good one must still start before it.
    tips.badTipNodeList.push(bad);
    tips.goodTipNodeList.push(good);
    // The bad one has no parent yet, so it waits outside the world until its turn comes.
    run(0.4);
    expect([good.parent, bad.parent]).toEqual([world.node, null]);
    expect(rising.y - world.role.y).toBeGreaterThan(30);
    run(0.5);
    expect(sinking.y - world.role.y).toBeLessThan(20);
    expect(rising.opacity).toBeLessThan(255);
    // Both nodes are destroyed at the end of their way, not just taken out of the world.
    run(1);
    expect([good.isValid, bad.isValid]).toEqual([false, false]);
  });
});

it('titles of people and things that stand close together can all be read', () => {
  const titles = new ActorTitles(tree, titleTemplate);
  const people = [0, 30, 400].map(somebody);
  for (const [i, actor] of people.entries()) titles.show(actor, 'talk', `路人${i}`, 0, 100, () => {});
  titles.place();
  const [first, second, far] = ['路人0', '路人1', '路人2'].map((text) => {
    tree.update();
    return world.stage.centreOf(world.stage.findText(text)!).y;
  });
  // Plates at 0 and 30 would overlap, so one is lifted by more than 48. The one at 400 has nobody
  // near and keeps the common height.
  expect(Math.abs(first - second)).toBeGreaterThan(48);
  expect(far).toBe(first);
});

it('titles glide out from under the edge of a panel and back when it folds, but never to somebody else', () => {
  const titles = new ActorTitles(tree, titleTemplate);
  // the plates hang at 100
  let panels = [{ x: -500, y: 90, width: 1000, height: 300 }];
  place = () => titles.place(() => panels);
  for (const x of [0, 400]) titles.show(somebody(x), 'talk', `路人${x}`, 0, 100, () => {});
  run(0.1);
  const places = () => tree.children.map(({ x, y }) => ({ x, y }));
  // The panel's lower edge is at 90 and the plates hang at 100, so 38 downwards is enough to bring
  // them out at 62.
  const below = [0, 400].map((x) => ({ x, y: 62 }));
  expect(places()).toEqual(below);

  panels = [];
  // A single frame after the panel has folded the plate is still on its way, below 80; it must not
  // jump back to 100.
  run(1 / 60);
  expect(places()[0].y).toBeLessThan(80);
  run(1);
  expect(places()[0]).toEqual({ x: 0, y: 100 });
  panels = [{ x: -500, y: 90, width: 1000, height: 300 }];
  run(1);
  expect(places()).toEqual(below);

  // too deep under it: better covered than over a neighbour
  panels = [{ x: -200, y: -100, width: 800, height: 400 }];
  // This panel reaches down to -100, so the way out below is about 200 longer than before. Both
  // plates stay at 100.
  run(1);
  expect(places()).toEqual([0, 400].map((x) => ({ x, y: 100 })));
});

it('rain falls on all that the camera sees, but not into rooms, and ends with the weather', () => {
  cfg.setAllDbs({ weather_effect_db: { BIG_RAIN: { id: 'BIG_RAIN', effect: 'drops' } } } as never);
  // The animId has to equal the effect in the table; otherwise each update would end the animation
  // and begin it again.
  const drops = Object.assign(new SceneNode('drops'), { animId: 'drops', play: vi.fn() });
  vi.spyOn(mgrPool, 'get').mockReturnValue(drops as never);
  const put = vi.spyOn(mgrPool, 'put').mockReturnValue(undefined as never);
  const indoor = vi.spyOn(mgrGame, 'isIndoor').mockReturnValue(false);
  const sky = vi.spyOn(mgrWeather, 'getCurWeater').mockReturnValue({ weather: 'BIG_RAIN' } as never);
  const effect = new WeatherEffect(world.node);
  const update = () => {
    // Figure and camera stand apart, which shows that the rain takes its place from the camera.
    effect.update({ x: -1480, y: -1600 }, { x: -1190, y: -1190 });
    return [drops.parent === world.node, drops.active, drops.x, drops.y];
  };
  expect(update()).toEqual([true, true, -1190, -1190]);
  indoor.mockReturnValue(true);
  expect(update()).toEqual([true, false, -1190, -1190]);
  // SUNNY has no row in the table, so no effect is wanted and the drops go back to the pool.
  sky.mockReturnValue({ weather: 'SUNNY' } as never);
  expect(update()[0]).toBe(false);
  expect(put).toHaveBeenCalledWith(drops);
});
