/*
 * Drives the widgets through simulated touches on a test stage and checks what a player would
 * notice: messages from the joystick, clicks of buttons, the place of the chat scroller and the
 * pictures shown. Each test gets a new stage, on which nodes are built by hand with sizes that
 * make the expected numbers easy to work out. Touches use stage coordinates, in which the middle
 * of the canvas is at 288, 512.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { assets, type Frame, SceneNode, Sprite } from '../../engine';
import { TestStage } from '../../engine/test/TestStage';
import { MsgHandler } from '../manager/MsgHandler';
import { ComRocker } from './ComRocker';
import { ScleableButton } from './ScleableButton';
import './SpriteEx';
import { VerticalScrollView } from './VerticalScrollView';

let stage: TestStage;
beforeEach(() => {
  stage = new TestStage();
});

function box(width: number, height: number, parent: SceneNode, x = 0, y = 0): SceneNode {
  const node = new SceneNode();
  node.setSize(width, height);
  node.setPosition(x, y);
  parent.addChild(node);
  return node;
}

describe('joystick', () => {
  const sent: [string, any][] = [];
  // Registered once for the whole group, so the tests share one record, which has to be emptied
  // before each of them.
  MsgHandler.registerListeners(
    {},
    { ROCK: (value) => sent.push(['move', value]), ROCK_END: () => sent.push(['end', null]) },
  );
  let node: SceneNode;
  let rocker: ComRocker;

  beforeEach(() => {
    sent.length = 0;
    // 300 below the middle of the canvas, so the stick's centre is touched at 288, 212.
    node = box(400, 300, stage.canvas, 0, -300);
    const fields = { checkArena: box(200, 200, node), bg: box(168, 168, node), bar: box(76, 76, node, 0, 5) };
    rocker = node.addComponent(ComRocker, { ...fields, msgMove: 'ROCK', msgEnd: 'ROCK_END' });
  });

  it('comes to the finger, keeps the knob on its rim and goes back', () => {
    stage.touches.start(1, 288 + 50, 212 + 20);
    expect(rocker.bg!.position).toEqual({ x: 50, y: 20 });
    stage.touches.move(1, 288 + 50 + 300, 212 + 20 + 400);
    // The move of 300 by 400 is 500 long, which gives the direction 0.6, 0.8. Taking the message
    // out leaves the record empty, so the check after the second finger also proves that this move
    // sent just one.
    expect(sent.pop()).toEqual(['move', { x: expect.closeTo(0.6), y: expect.closeTo(0.8) }]);
    // 46 is half the ring less half the knob, 84 − 38; it is counted from the ring, which now
    // stands at 50.
    expect(rocker.bar!.x).toBeCloseTo(50 + 46 * 0.6);
    stage.touches.start(2, 288, 212);
    stage.touches.move(2, 200, 212);
    stage.touches.end(2, 200, 212);
    expect(sent).toEqual([]);
    stage.touches.end(1, 900, 900);
    expect(sent).toEqual([['end', null]]);
    expect(rocker.bar!.position).toEqual({ x: 0, y: 5 });
  });

  it('leaves a tap to those who stand behind it', () => {
    const person = box(100, 100, stage.canvas, 0, -300);
    person.zIndex = -1;
    const heard: string[] = [];
    for (const type of ['touchstart', 'touchend']) person.on(type, () => heard.push(type));
    stage.touches.start(1, 288, 212);
    stage.touches.end(1, 288, 212);
    expect(heard).toEqual(['touchstart', 'touchend']);
    // also while another finger steers
    stage.touches.start(1, 200, 212);
    // The steering finger rests 88 left of the centre, outside the person's half width of 50, so
    // the two new entries come from this tap alone.
    stage.tap(288, 212);
    stage.touches.end(1, 200, 212);
    expect(heard).toHaveLength(4);
  });

  it('belongs to whichever finger pushes while nobody steers', () => {
    // Moves a finger and empties the record, giving the horizontal direction for each move and
    // 'end' for each end. Messages sent since the last push are therefore in the result too.
    const push = (id: number, x: number) => {
      stage.touches.move(id, 288 + x, 212);
      return sent.splice(0).map(([what, direction]) => direction?.x ?? what);
    };
    stage.touches.start(1, 288, 212);
    expect(push(1, 60)).toEqual([1]);
    stage.touches.start(2, 288, 212);
    expect(push(2, 20)).toEqual([]);
    stage.touches.end(1, 348, 212);
    // The 'end' comes from lifting finger 1 just before; only then does finger 2, down all the
    // while, begin to steer.
    expect(push(2, -60)).toEqual(['end', -1]);
    stage.touches.end(2, 228, 212);

    // the heel of the hand trembles all the time
    stage.touches.start(3, 288, 212);
    push(3, 4);
    stage.touches.start(4, 288 - 50, 212);
    // Finger 3 has moved by only 4, which does not make it the steering one, so finger 4 can take
    // the stick, and the ring goes to where that finger came down.
    expect([push(4, 50), push(3, -4)]).toEqual([[1], []]);
    expect(rocker.bg!.x).toBe(-50);
    stage.touches.end(4, 338, 212);
    // The 'end' belongs to finger 4; the trembling finger still adds no move of its own.
    expect(push(3, 4)).toEqual(['end']);
  });

  it('leaves nothing for others to tap where a thumb has pushed, also if that comes back', () => {
    let taps = 0;
    const person = box(100, 100, stage.canvas, 0, -300);
    person.zIndex = -1;
    person.addComponent(ScleableButton).registerOnTouchCallback((touch) => touch.isClick() && taps++);
    // Gives the count of clicks so far, not those of this push. The finger is lifted where it came
    // down: after 8 units that is still a click, after 60 it is not, so the count stays at 1.
    const pushBy = (x: number) => {
      stage.touches.start(1, 288, 212);
      stage.touches.move(1, 288 + x, 212);
      stage.touches.end(1, 288, 212);
      return taps;
    };
    expect([pushBy(8), pushBy(60)]).toEqual([1, 1]);
  });

  it('comes back to a finger that has stayed while it was hidden, and to no other', () => {
    for (const bStays of [true, false]) {
      stage.touches.start(1, 288, 212);
      stage.touches.move(1, 348, 212);
      node.active = false;
      // Drops whatever hiding the stick has sent, so that only what follows is counted.
      sent.length = 0;
      stage.touches.move(1, 288, 292);
      if (!bStays) stage.touches.end(1, 288, 292);
      node.active = true;
      // The finger went on to 80 above the centre while the stick was hidden, and that direction
      // is sent as soon as the stick is back, without another move.
      expect(sent).toEqual(bStays ? [['move', { x: 0, y: 1 }]] : []);
      stage.touches.end(1, 288, 292);
      expect(sent.length).toBe(bStays ? 2 : 0);
    }
  });

  it('lets go when it is hidden or told to stop, and begins only in its area', () => {
    stage.touches.start(1, 288, 212);
    node.active = false;
    expect(sent).toEqual([['end', null]]);
    node.active = true;
    // 150 from the centre is still on the stick's node but outside the start area, whose half
    // width is 100. Moving in afterwards does not begin a push.
    stage.touches.start(1, 288 + 150, 212);
    stage.touches.move(1, 288, 212);
    expect(sent).toHaveLength(1);
    stage.touches.start(3, 288, 212);
    MsgHandler.sendMsg('MSG_STOP_ROCKER', 1);
    expect(sent).toHaveLength(1);
    MsgHandler.sendMsg('MSG_STOP_ROCKER', 0);
    stage.touches.move(3, 228, 212);
    stage.touches.end(3, 288, 212);
    expect(sent).toHaveLength(2);
  });
});

it('small buttons reach as far as a thumb needs, and leave their neighbours what is theirs', () => {
  const tapped: string[] = [];
  const make = (name: string, width: number, height: number, y: number) => {
    const node = box(width, height, stage.canvas, 0, y);
    node.addComponent(ScleableButton).registerOnTouchCallback((touch) => touch.isClick() && tapped.push(name));
  };
  box(400, 600, stage.canvas).on('touchstart', () => tapped.push('panel'));
  make('upper', 40, 30, 20);
  make('lower', 100, 40, -20);
  // The upper button spans 5 to 35 in height, the lower one −40 to 0. A touch 15 above the upper
  // one still counts, one 19 above goes to the panel. At 2 the lower edge is 2 away and the upper
  // one 3, so the lower button wins.
  for (const [x, y] of [
    [0, 50], // beside the upper one alone
    [31, 20],
    [0, 2], // between them, nearer to the lower one
    [0, 6],
    [45, -5], // on the lower one
    [0, 54],
  ]) {
    stage.tap(288 + x, 512 + y);
  }
  expect(tapped).toEqual(['upper', 'upper', 'lower', 'upper', 'lower', 'panel']);
});

describe('chat scroller', () => {
  it('grows at both ends and shows only what is in view', () => {
    const view = box(400, 300, stage.canvas);
    const content = box(400, 300, view);
    const scroller = view.addComponent(VerticalScrollView, { nodeContent: content });
    stage.run(0.1);
    const items = [100, 60, 200].map((height, i) => {
      const item = new SceneNode(`item${i}`);
      item.setSize(300, height);
      // Anchors 0, 0.5 and 1, to show that items are stacked by their edges wherever their anchor
      // is.
      item.setAnchor(0.5, i / 2);
      return item;
    });
    const top = (item: SceneNode) => item.y + item.height * (1 - item.anchorY);
    for (const item of items) scroller.addItemToBottom(item);
    // The content's upper edge is at 150; each item then takes its height and a gap of 5: 150 −
    // 105 = 45, and 45 − 65 = −20.
    expect(items.map(top)).toEqual([150, 45, -20]);
    scroller.scrollToBottom(0);
    // The lower boundary is now −225, and 225 less half the content height, 150, leaves 75.
    expect(scroller.cursor).toBe(75);
    expect(items.map((item) => item.active)).toEqual([true, true, true]);
    let asked = 0;
    scroller.setTopCallback(() => {
      asked++;
      const older = new SceneNode('older');
      older.setSize(300, 250);
      scroller.addItemToTop(older);
    });
    stage.drag(288, 500, 288, 400, 1);
    // Pulling down by 100 from 75 would give −25, but the cursor stops at 0. Reaching that limit
    // asks for older items once.
    expect([scroller.cursor, asked]).toEqual([0, 1]);
    // The older item and its gap raise the upper boundary from 150 to 405, and 150 − 405 is −255.
    expect(scroller.minCursor).toBe(-255);
    stage.drag(288, 400, 288, 600, 1);
    expect(scroller.cursor).toBe(75);
    stage.drag(288, 600, 288, 300, 2);
    expect(scroller.cursor).toBe(-225);
    // At −225 the view begins at 75 in content coordinates, well above the last item, whose top is
    // at −20.
    expect(items[2].active).toBe(false);
    // Clearing sets the cursor to its lower limit, which would call back and add an older item to
    // the emptied content.
    scroller.setTopCallback(null);
    scroller.clear();
    expect([scroller.cursor, scroller.maxCursor, content.childCount]).toEqual([0, 0, 0]);
  });
});

describe('pictures', () => {
  const frame = (path: string, width: number, height: number): Frame => ({
    path,
    width,
    height,
    texture: null,
    entry: null,
  });

  it('fit the box that the node had at first, and are counted while they are shown', () => {
    assets.put('wide', 'frame', frame('wide', 200, 50));
    assets.put('tall', 'frame', frame('tall', 50, 100));
    const node = box(100, 100, stage.canvas);
    const sprite = node.addComponent(Sprite);
    sprite.loadSpriteFrameAndKeepSize('wide');
    expect([node.width, node.height, node.scale]).toEqual([200, 50, 0.5]);
    sprite.loadSpriteFrameAndKeepSize('tall');
    // The box is still the first 100 by 100. Measured anew it would be 100 by 25, and the scale
    // 0.25.
    expect([node.width, node.height, node.scale]).toEqual([50, 100, 1]);
    expect([assets.holdCount('wide', 'frame'), assets.holdCount('tall', 'frame')]).toEqual([0, 1]);
    node.destroy();
    expect(assets.holdCount('tall', 'frame')).toBe(0);
  });

  it('go when there is none to show, without asking for it again and again', () => {
    assets.put('old', 'frame', frame('old', 10, 10));
    const sprite = box(10, 10, stage.canvas).addComponent(Sprite);
    sprite.loadSpriteFrame('old');
    sprite.loadSpriteFrame('');
    // Nothing is loading, so the empty path was not requested.
    expect([sprite.picture, assets.holdCount('old', 'frame'), assets.loading]).toEqual([null, 0, 0]);
    sprite.loadSpriteFrame('old');
    expect(sprite.picture?.path).toBe('old');
  });

  it('drop what arrives after another picture was asked for', async () => {
    assets.list = {
      pages: [{ url: 'slow', scale: 1 }],
      frames: { late: { p: 0, r: [0, 0, 9, 9] } },
      files: {},
    };
    // Put in directly, so it can be shown while the other one still waits for its page.
    assets.put('now', 'frame', frame('now', 10, 10));
    const sprite = box(10, 10, stage.canvas).addComponent(Sprite);
    let answers = 0;
    sprite.loadSpriteFrame('late', () => answers++);
    sprite.loadSpriteFrame('now', () => answers++);
    await new Promise((resolve) => setTimeout(resolve));
    // The overtaken request is answered as well, although its picture is never placed.
    expect(answers).toBe(2);
    expect(sprite.picture?.path).toBe('now');
  });
});
