/*
 * Runs the components together on a test stage: trees are built from templates, attached to the
 * canvas, then driven by taps, drags and frames. Expected numbers follow from the layout of each
 * tree, with the canvas's middle at (288, 512) and y growing upwards. Most checks compare
 * positions or offsets; the others count events, which shows who received a touch.
 */
import { describe, expect, it } from 'vitest';
import { assets, Camera, instantiate, Mask, PageView, ref, type SceneNode, Sprite } from '../index';
import { TestStage } from '../test/TestStage';
import { Layout } from './Layout';
import { ScrollView } from './ScrollView';

/**
 * The node's origin in world coordinates, so that it can be converted into another node's space.
 */
const where = (node: SceneNode): [number, number] => {
  const { x, y } = node.toWorld(0, 0);
  return [x, y];
};

describe('scroll view', () => {
  const build = (props: object = {}) => {
    const stage = new TestStage();
    const node = instantiate(
      <scrollview name="list" width={400} height={300} {...props}>
        <mask width={400} height={300}>
          <layout name="content" direction="vertical" anchorY={1} width={400} spacing={10}>
            {Array.from({ length: 10 }, (_, i) => (
              <node name={`cell${i}`} width={400} height={90} />
            ))}
          </layout>
        </mask>
      </scrollview>,
    );
    stage.canvas.addChild(node);
    const log: string[] = [];
    // The cells stop their touchstart, so dragging has to work although the event doesn't bubble
    // up to the view. Slicing off "touch" leaves "end" or "cancel" in the log.
    for (const cell of node.findDeep('content')!.children) {
      cell.on('touchstart', (touch) => touch.stopPropagation());
      for (const type of ['touchend', 'touchcancel']) cell.on(type, () => log.push(`${cell.name} ${type.slice(5)}`));
    }
    return { stage, node, log, view: node.getComponent(ScrollView)!, content: node.findDeep('content')! };
  };

  it('starts at the top and scrolls under cells that stop their touches', () => {
    const { stage, node, log, view, content } = build();
    // Ten cells of 90 and nine gaps of 10 make 990; less the 300 that can be seen, 690 remain to
    // scroll. The content hangs from its top edge, which at rest is 150 above the view's middle.
    expect(view.maxOffset.y).toBe(690);
    expect(content.y).toBe(150);
    stage.tap(288, 512 + 100);
    expect(log).toEqual(['cell0 end']);
    // 450 is 62 below the middle. Cell 2 reaches from −50 to −140 there, so it is the one that
    // loses its touch to the scrolling.
    stage.drag(288, 450, 288, 550);
    expect(log).toEqual(['cell0 end', 'cell2 cancel']);
    expect(view.offset.y).toBeGreaterThan(80);
    const before = view.offset.y;
    // No finger is down now: the further way comes from the speed of the drag, and it has to run
    // out within these three seconds.
    stage.run(3);
    expect(view.offset.y).toBeGreaterThan(before + 20);
    expect(view.moving).toBe(false);
    const events: string[] = [];
    // Listening starts only here, so the events of the first drag don't get into the list.
    for (const type of ['bouncebottom', 'scrollended']) node.on(type, () => events.push(type));
    view.scrollToBottom();
    // Already at the end, the drag pulls the content beyond 690; after the release it has to come
    // back to exactly that.
    stage.drag(288, 450, 288, 600);
    expect(view.offset.y).toBeGreaterThan(690);
    stage.run(2);
    expect(view.offset.y).toBe(690);
    expect(events).toEqual(['bouncebottom', 'scrollended']);
  });

  it('leaves the cells their touches when told so, and stands still when it may not be dragged', () => {
    const { stage, log, view } = build({ cancelChildren: false });
    stage.drag(288, 450, 288, 500);
    // The cell gets a normal end instead of a cancel, though the view has scrolled under the same
    // finger.
    expect(log).toEqual(['cell2 end']);
    expect(view.offset.y).toBeGreaterThan(30);
    view.scrollToTop();
    view.draggable = false;
    stage.drag(288, 450, 288, 500);
    expect(view.offset.y).toBe(0);
  });

  it('jumps to the bottom right after the content has grown', () => {
    const { view, content } = build();
    // One more gap and 200 of height make 1200, less 300 is 900. No frame runs in between, so the
    // jump must not rely on a size measured earlier.
    content.addChild(instantiate(<node width={400} height={200} />));
    view.scrollToBottom();
    expect(view.offset.y).toBe(900);
  });
});

describe('sprite', () => {
  it('shows no picture rather than the last one when the new one is missing', async () => {
    new TestStage();
    const fish = { path: 'fish', texture: null, width: 10, height: 10, entry: null };
    // Put in beforehand, the picture is there as soon as the sprite asks for it, without waiting.
    assets.put('fish', 'frame', fish);
    const sprite = instantiate(<sprite frame="fish" />).getComponent(Sprite)!;
    expect(sprite.picture).toBe(fish);
    sprite.frame = 'no/such/fish';
    // The failure is reported later, hence the polling.
    await expect.poll(() => sprite.picture).toBeNull();
  });
});

describe('layout', () => {
  it('is arranged with its inner layouts inside the attaching call and follows changes before drawing', () => {
    const stage = new TestStage();
    const root = instantiate(
      <layout direction="vertical" width={200} spacing={5} padding={[10, 20, 10, 30]}>
        <label name="text" overflow="wrap" width={100} fontSize={20} lineHeight={30} text="一二三四五六七八" />
        <layout name="row" spacing={4} height={40}>
          <node name="a" width={50} height={40} />
          <node name="b" width={30} height={40} active={false} />
          <node name="c" width={20} height={40} />
        </layout>
      </layout>,
    );
    stage.canvas.addChild(root);
    // Padding is left, top, right, bottom, so 20 and 30 count here. Eight characters of 20 in a
    // width of 100 break after five: two lines of 30.
    expect(root.height).toBe(20 + 60 + 5 + 40 + 30);
    const row = root.findDeep('row')!;
    // 50 + 4 + 20: the inactive node takes neither room nor a gap, and its x stays 0. From the
    // left edge at −37, "a" has its middle at −12 and "c" at 27.
    expect(row.width).toBe(74);
    expect(row.children.map((child) => child.x)).toEqual([-12, 0, 27]);
    row.findDeep('b')!.active = true;
    stage.frame(0.1);
    // With "b" back it is 50 + 4 + 30 + 4 + 20.
    expect(row.width).toBe(108);
    root.findDeep('text')!.width = 60;
    stage.frame(0.1);
    // At width 60 three characters fit in a line, which makes three lines, or 90.
    expect(root.height).toBe(20 + 90 + 5 + 40 + 30);
  });

  it('fills rows of a grid', () => {
    const stage = new TestStage();
    const grid = instantiate(
      <layout direction="grid" width={100} spacing={10}>
        {[1, 2, 3, 4].map(() => (
          <node width={40} height={20} />
        ))}
      </layout>,
    );
    stage.canvas.addChild(grid);
    expect(grid.getComponent(Layout)).not.toBeNull();
    // Two cells and a gap take 90 of the 100, a third would not fit. Two rows of 20 with a gap of
    // 10 give 50.
    expect(grid.height).toBe(50);
    expect(grid.children.map(({ x, y }) => [x, y])).toEqual([
      [-30, 15],
      [20, 15],
      [-30, -15],
      [20, -15],
    ]);
  });
});

describe('page view', () => {
  it('turns one page for a swipe, back after a short pull, and takes pages at run time', () => {
    const stage = new TestStage();
    const node = instantiate(
      <pageview width={400} height={300}>
        <node name="content">
          {[1, 2].map(() => (
            <node width={300} height={300} />
          ))}
        </node>
      </pageview>,
    );
    stage.canvas.addChild(node);
    const view = node.getComponent(PageView)!;
    const turned: number[] = [];
    node.on('pageturned', (page) => turned.push(page));
    view.addPage(instantiate(<node name="last" width={400} height={300} />));
    // A pull of 150 to the left turns the page. The offset becomes 400, the view's width, although
    // the first pages are only 300 wide.
    stage.drag(400, 512, 250, 520, 3);
    stage.run(1);
    expect([view.currentPage, view.offset.x]).toEqual([1, 400]);
    // Only 30 this time: the view returns to page 1 and raises no event, as the list at the end
    // shows.
    stage.drag(300, 512, 270, 512, 30);
    stage.run(1);
    expect(view.offset.x).toBe(400);
    // Beyond the last page, so it stops at index 2, the one added at run time.
    view.scrollToPage(7);
    stage.run(1);
    expect(node.toLocal(...where(node.findDeep('last')!))).toEqual({ x: 0, y: 0 });
    expect(turned).toEqual([1, 2]);
  });
});

describe('masks', () => {
  const build = (mask: object) => {
    const stage = new TestStage();
    const node = instantiate(
      <mask width={200} height={100} {...mask}>
        <node name="button" width={400} height={400} />
      </mask>,
    );
    stage.canvas.addChild(node);
    let taps = 0;
    node.findDeep('button')!.on('touchend', () => taps++);
    const takes = (x: number, y: number) => {
      // Reset for each tap; comparing with exactly 1 also catches a touch that is delivered twice.
      taps = 0;
      stage.tap(288 + x, 512 + y);
      return taps === 1;
    };
    return { node, takes };
  };

  it('keep touches from what they hide, wherever they move', () => {
    const { node, takes } = build({});
    // The button is larger than the mask, so only the mask, 100 to each side and 50 up and down,
    // can refuse a tap.
    expect([takes(90, 40), takes(110, 0)]).toEqual([true, false]);
    node.x = 50;
    // The mask now reaches from −50 to 150, which swaps the two answers.
    expect([takes(110, 0), takes(-90, 40)]).toEqual([true, false]);
  });

  it('know ellipses and their opposite', () => {
    const round = build({ shape: 'ellipse' });
    // With half axes 100 and 50, (0, 45) gives 0.81, inside; (90, 45) gives 0.81 + 0.81 = 1.62,
    // outside although within the box.
    expect([round.takes(0, 45), round.takes(90, 45)]).toEqual([true, false]);
    const hole = build({ shape: 'ellipse', inverted: true });
    // Inverted, even a point beyond the mask's box takes touches.
    expect([hole.takes(0, 45), hole.takes(90, 45), hole.takes(150, 0)]).toEqual([false, true, true]);
  });

  it('stay touchable where a scratched cover has gone', () => {
    const { node, takes } = build({ shape: 'drawn', inverted: true });
    const { graphics } = node.getComponent(Mask)!;
    graphics.lineWidth = 30;
    graphics.moveTo(-50, 0).lineTo(50, 0).stroke();
    expect(graphics.shapes[0]).toMatchObject({ filled: false, width: 30, paths: [{ points: [-50, 0, 50, 0] }] });
    // The stroke covers this point, yet the tap arrives, unlike in the inverted ellipse above.
    expect(takes(0, 0)).toBe(true);
    const copy = node.clone().getComponent(Mask)!;
    // A clone takes the drawn shapes along but draws on graphics of its own.
    expect(copy.graphics.shapes.length).toBe(1);
    expect(copy.graphics).not.toBe(graphics);
  });
});

describe('camera', () => {
  it('shows and touches the world from where its node stands at the end of the frame', () => {
    const stage = new TestStage();
    const root = instantiate(
      <node>
        <node name="world" width={576} height={1024}>
          <node name="npc" x={3000} y={2000} width={40} height={40} />
          <camera name="eye" zoom={2} />
        </node>
      </node>,
    );
    const eye = root.findDeep('eye')!;
    const npc = root.findDeep('npc')!;
    const camera = eye.getComponent(Camera)!;
    camera.target = root.findDeep('world');
    stage.canvas.addChild(root);
    // Moved as late as this, the camera must still be followed in the same frame.
    stage.root.on('beforedraw', () => eye.setPosition(2990, 2000));
    stage.frame(0.1);
    // The npc is 10 to the right of the eye; at zoom 2 that is 20 from the middle, 288 + 20 = 308.
    expect(npc.localToScreen(0, 0)).toEqual({ x: 308, y: 512 });
    const world = npc.toWorld(0, 0);
    expect(camera.toScreen(world.x, world.y)).toEqual({ x: 308, y: 512 });
    expect(camera.toWorld(308, 512)).toEqual(world);
    let taps = 0;
    npc.on('touchend', () => taps++);
    // Half the npc's width is 20, or 40 on the screen. A tap 35 away hits only if touches are
    // zoomed too.
    stage.tap(308 + 35, 512);
    expect(taps).toBe(1);
  });
});

describe('others', () => {
  it('keeps to the edges of a parent that changes its size', () => {
    const stage = new TestStage();
    const root = instantiate(
      <node width={200} height={100}>
        <node name="corner" width={20} height={10} use={{ Widget: { right: 5, top: 5 } }} />
        <node name="fill" use={{ Widget: { stretch: true, left: 10 } }} />
      </node>,
    );
    stage.canvas.addChild(root);
    root.setSize(300, 200);
    // x: the start is 300 − 5 − 20 = 275, less 150 for the parent's anchor, plus 10 for the node's
    // own. y: 185 − 100 + 5.
    expect(root.findDeep('corner')!.position).toEqual({ x: 135, y: 90 });
    const { x, y, width, height } = root.findDeep('fill')!;
    // `stretch` fills in 0 for the three edges not given, while left keeps its 10: 290 wide, with
    // the middle at 10 − 150 + 145 = 5.
    expect([x, y, width, height]).toEqual([5, 0, 290, 200]);
  });

  it('finds references of a template', () => {
    const stage = new TestStage();
    const node = instantiate(
      <slider width={200} height={20} handle={ref('knob')}>
        <node name="knob" width={20} height={20} />
      </slider>,
    );
    stage.canvas.addChild(node);
    let value = 0;
    node.on('slide', (slider) => (value = slider.progress));
    stage.tap(288 + 50, 512);
    // 50 / 200 + 0.5. The slider starts at 0.5, so the tap is a change and raises the event; the
    // knob then goes to (0.75 − 0.5) × 200.
    expect(value).toBe(0.75);
    expect(node.findDeep('knob')!.x).toBe(50);
  });
});
