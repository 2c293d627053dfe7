/*
 * Exercises scene nodes on a test stage: the order of life-cycle calls, changes between coordinate
 * spaces, copies, touches and actions. Many tests collect what happens in a log and compare the
 * whole list, so that order and absence count as much as presence. Time moves when a test asks for
 * it, by single frames or by a run of them. The touch tests with changing content also depend on
 * the limits for distance and pause in QuickFingers.
 */
import { describe, expect, it } from 'vitest';
import { TestStage } from '../test/TestStage';
import { call, delay, moveBy, repeatForever, sequence } from './actions';
import { Component } from './Component';
import { SceneNode } from './SceneNode';

class Probe extends Component {
  /**
   * Shared by all probes, so that calls on different nodes end up in one order. Each test that
   * reads it has to empty it first.
   */
  static log: string[] = [];
  private note(what: string): void {
    Probe.log.push(`${this.node.name}.${what}`);
  }
  override onLoad(): void {
    this.note('load');
  }
  override onEnable(): void {
    this.note('enable');
  }
  override start(): void {
    this.note('start');
  }
  override update(): void {
    this.note('update');
  }
  override onDisable(): void {
    this.note('disable');
  }
  override onDestroy(): void {
    this.note('destroy');
  }
}

/**
 * A node of the default size placed at the middle of the canvas, 288 by 512 in the scene, reaches
 * 50 to each side.
 */
const box = (name: string, width = 100, height = 100) => {
  const node = new SceneNode(name);
  node.setSize(width, height);
  return node;
};

describe('life cycle', () => {
  it('loads inside the attaching call, starts before the first update, ends with the node', () => {
    Probe.log = [];
    const stage = new TestStage();
    const parent = box('p');
    const child = box('c');
    parent.addComponent(Probe);
    child.addComponent(Probe);
    parent.addChild(child);
    // Outside the running tree nothing is loaded, not even when a parent takes a child.
    expect(Probe.log).toEqual([]);
    stage.canvas.addChild(parent);
    // Both nodes are done before `addChild` returns, the parent with load and enable before its
    // child begins.
    expect(Probe.log).toEqual(['p.load', 'p.enable', 'c.load', 'c.enable']);
    Probe.log = [];
    stage.frame(0.1);
    // All starts come before the first update, so an update can rely on what the other node has
    // prepared in `start`.
    expect(Probe.log).toEqual(['p.start', 'c.start', 'p.update', 'c.update']);
    Probe.log = [];
    parent.active = false;
    stage.frame(0.1);
    parent.active = true;
    stage.frame(0.1);
    // Switching off goes from the child up, switching on from the parent down. The frame in
    // between brings no update, and neither load nor start is repeated.
    expect(Probe.log).toEqual(['c.disable', 'p.disable', 'p.enable', 'c.enable', 'p.update', 'c.update']);
    Probe.log = [];
    parent.onPreDestroy(() => Probe.log.push(`hook ${parent.isValid} ${child.isValid}`));
    parent.destroy();
    // The hook runs before anything is taken apart: the parent already counts as invalid, but its
    // child can still be used.
    expect(Probe.log[0]).toBe('hook false true');
    expect(Probe.log.filter((line) => line.endsWith('destroy'))).toEqual(['c.destroy', 'p.destroy']);
    expect(child.isValid).toBe(false);
  });

  it('keeps the frame loop running when a component fails', () => {
    const stage = new TestStage();
    class Broken extends Component {
      override update(): void {
        throw new Error('boom');
      }
    }
    Probe.log = [];
    const node = box('n');
    node.addComponent(Broken);
    // Comes after the failing component on the same node, so its updates show that the failure
    // stops neither the node nor the frame.
    node.addComponent(Probe);
    stage.canvas.addChild(node);
    stage.root.on('beforedraw', () => {
      throw new Error('late');
    });
    stage.run(1);
    expect(Probe.log.filter((line) => line === 'n.update')).toHaveLength(60);
    // Sixty frames leave one message for each source. An event listener remembers its last failure
    // and reports the same one once.
    expect(stage.host.errors()).toEqual([
      expect.stringContaining('Broken.update of "n"'),
      expect.stringContaining('listener of "beforedraw"'),
    ]);
  });
});

describe('space', () => {
  it('goes to the scene and back through scale, turn and skew', () => {
    const stage = new TestStage();
    const outer = box('outer');
    outer.setPosition(10, 20);
    outer.angle = 90;
    outer.scale = 2;
    const inner = box('inner');
    inner.setPosition(5, 0);
    inner.skewX = 30;
    outer.addChild(inner);
    stage.canvas.addChild(outer);
    // Scaling takes (1, 0) to (2, 0), the turn by 90 degrees to (0, 2), and the position to (10,
    // 22). The middle of the canvas adds (288, 512).
    expect(outer.toWorld(1, 0)).toEqual({ x: expect.closeTo(298), y: expect.closeTo(534) });
    const world = inner.toWorld(3, 4);
    // The way back has to undo the skew as well, which plain turning and scaling would not show.
    expect(inner.toLocal(world.x, world.y)).toEqual({ x: expect.closeTo(3), y: expect.closeTo(4) });
  });

  it('takes nodes over in their place on the screen', () => {
    const stage = new TestStage();
    const world = box('world');
    world.setLens(400, 0, 2);
    const hud = box('hud');
    hud.setPosition(7, 9);
    const coin = box('coin');
    coin.setPosition(410, 5);
    world.addChild(coin);
    stage.canvas.addChild(world);
    stage.canvas.addChild(hud);
    hud.adoptInPlace(coin);
    // Through the lens the coin lies (410 - 400) * 2 = 20 and 5 * 2 = 10 from the middle. Less the
    // position of the new parent, that is 13 and 1.
    expect(coin.position).toEqual({ x: 13, y: 1 });
    world.adoptInPlace(coin);
    expect(coin.position).toEqual({ x: 410, y: 5 });
  });

  it('sorts siblings by real numbers and keeps the order of equal ones', () => {
    const parent = box('p');
    for (const [name, z] of [
      ['a', 0.5],
      ['b', -3],
      ['c', 0.5],
      ['d', 0.25],
    ] as const)
      parent.addChild(box(name), z);
    // Equal numbers keep the order of adding, so a stays before c.
    expect(parent.children.map((child) => child.name).join('')).toBe('bdac');
  });
});

describe('copies', () => {
  class Pointer extends Component {
    target: SceneNode | null = null;
    partner: Component | null = null;
    list: { node: SceneNode | null }[] = [];
  }

  it('point at their own nodes and components, and keep what lies outside', () => {
    const stage = new TestStage();
    const outside = box('outside');
    const root = box('root');
    const child = box('child');
    root.addChild(child);
    const probe = child.addComponent(Pointer);
    // Covers each way in which a copy can refer to something: a node, a component, and nodes
    // inside plain objects in an array.
    root.addComponent(Pointer, { target: child, partner: probe, list: [{ node: child }, { node: outside }] });
    stage.canvas.addChild(root);
    const copy = root.clone();
    const pointer = copy.getComponent(Pointer)!;
    const twin = copy.getChildByName('child')!;
    expect(twin).not.toBe(child);
    expect(pointer.target).toBe(twin);
    // The partner is found by its index among the components of the original node, so the copied
    // node must carry its components in the same order.
    expect(pointer.partner).toBe(twin.getComponent(Pointer));
    expect(pointer.list).toEqual([{ node: twin }, { node: outside }]);
  });

  it('can be walked over while children go', () => {
    const root = box('root');
    for (const name of ['a', 'b', 'c']) root.addChild(box(name));
    // If the list shrank under the loop, the second child would be skipped and remain.
    for (const child of root.children) child.destroy();
    expect(root.childCount).toBe(0);
  });
});

describe('touch', () => {
  const record = (node: SceneNode, log: string[]) => {
    for (const type of ['touchstart', 'touchmove', 'touchend', 'touchcancel']) {
      node.on(type, () => log.push(`${node.name} ${type.slice(5)}`));
    }
  };

  it('gives the topmost listening node the touch until it ends, wherever the finger goes', () => {
    const stage = new TestStage();
    const log: string[] = [];
    const below = box('below');
    const above = box('above');
    // A node that can't be seen still takes touches, as long as it is active.
    above.opacity = 0;
    // The higher order number puts it on top although the other node is added later.
    stage.canvas.addChild(above, 1);
    stage.canvas.addChild(below);
    record(below, log);
    record(above, log);
    stage.tapNode(above);
    // The finger lifts outside the node, which still gets the move, but then a cancel instead of
    // an end.
    stage.drag(288, 512, 500, 900, 1);
    expect(log).toEqual(['above start', 'above end', 'above start', 'above move', 'above cancel']);
  });

  it('passes by a node that has shrunk to nothing', () => {
    const stage = new TestStage();
    const log: string[] = [];
    const closed = box('closed');
    // A width of nothing also closes the way to the children, which have a size of their own.
    closed.scaleX = 0;
    const button = box('button');
    closed.addChild(button);
    stage.canvas.addChild(closed);
    record(closed, log);
    record(button, log);
    stage.tap(288, 512);
    expect(log).toEqual([]);
  });

  it('presses nothing with the other buttons of a mouse', () => {
    const stage = new TestStage();
    const log: string[] = [];
    const button = box('button');
    stage.canvas.addChild(button);
    record(button, log);
    for (const mouse of [1, 2, 0]) {
      stage.touches.start(1, 288, 512, mouse);
      stage.touches.end(1, 288, 512);
      log.push(`${mouse}`);
    }
    // The numbers mark the end of each round, so the log shows that only button 0 has pressed
    // anything.
    expect(log).toEqual(['1', '2', 'button start', 'button end', '0']);
  });

  it('cancels when the node is hidden or destroyed', () => {
    for (const hide of [(node: SceneNode) => (node.active = false), (node: SceneNode) => node.destroy()]) {
      const stage = new TestStage();
      const log: string[] = [];
      const node = box('n');
      stage.canvas.addChild(node);
      record(node, log);
      stage.touches.start(1, 288, 512);
      hide(node);
      stage.touches.move(1, 290, 512);
      // The cancel comes once, and the later move reaches nobody.
      expect(log).toEqual(['n start', 'n cancel']);
    }
  });

  it.each([0.15, 0.25, 0.4, 0.6])('lets a finger that taps every %s s wait as long as the node says', (gap) => {
    const stage = new TestStage();
    const node = box('button');
    node.on('touchstart', () => {});
    stage.canvas.addChild(node);
    const isMeant = (x = 288) => {
      const touch = stage.touches.start(1, x, 512);
      stage.touches.end(1, x, 512);
      return !touch.spent;
    };
    for (const seenAfter of [0, 1, 3]) {
      node.seenAfter = seenAfter;
      // Gives the finger a place before the change. Without it the next tap would be a new
      // finger's, for whom nothing has changed.
      isMeant();
      stage.touches.cover();
      let waited = 0;
      for (; !isMeant(); waited += gap) stage.run(gap);
      // The first tap that counts is the first one after the wait is over, so it may come up to
      // one gap late: with taps every 0.4 s and a wait of 1 s, at 1.2 s.
      expect(waited).toBeGreaterThan(seenAfter - 0.01);
      expect(waited).toBeLessThan(seenAfter + gap + 0.01);
    }
  });

  /** two buttons, one below the other, and how a finger taps that has just tapped the upper one away */
  const openPair = (seenAfter: number) => {
    const stage = new TestStage();
    // The centres are 66 apart: more than the 55 that a finger may stray, less than the 130 that
    // it may slip. A tap on the other button therefore begins a new place but keeps the old one
    // for the time being.
    for (const y of [0, -66]) {
      const button = box('button', 300, 60);
      button.y = y;
      button.seenAfter = seenAfter;
      button.on('touchstart', () => {});
      stage.canvas.addChild(button);
    }
    const isMeant = (x = 0, y = 0) => {
      const touch = stage.touches.start(1, 288 + x, 512 + y);
      stage.touches.end(1, 288 + x, 512 + y);
      return !touch.spent;
    };
    return { stage, isMeant };
  };

  it.each([0.15, 0.25, 0.4, 0.6])(
    'knows a finger that strays, tapping every %s s, from one that means another thing',
    (gap) => {
      const { stage, isMeant } = openPair(10);
      const tapAfter = (seconds: number, x = 0, y = 0) => {
        stage.run(seconds);
        return isMeant(x, y);
      };
      isMeant();
      tapAfter(gap);
      stage.touches.cover();
      // within the button, across its edge, and far away for once
      const strayed = [
        [44, 0],
        [0, 0],
        [0, -45],
        [10, 0],
      ].map(([x, y]) => tapAfter(gap, x, y));
      expect(strayed).toEqual([false, false, false, false]);
      // Too far for straying but near enough for a slip, so the old place stays alive. Its time is
      // renewed too, and the next tap finds it with the change still unseen.
      tapAfter(gap, 120, 0);
      expect(tapAfter(gap)).toBe(false);
      // whoever pauses has looked
      expect(tapAfter(0.8)).toBe(true);

      // the thing beside is another one, also after a tap too many
      tapAfter(gap);
      stage.touches.cover();
      // The first tap is the one too many and still belongs to the old place. The second begins a
      // place of its own, which knows of no change.
      expect([tapAfter(gap), tapAfter(0.5, 0, -66)]).toEqual([false, true]);
    },
  );

  it.each([0.35, 0.4, 0.6])('counts each tap at another thing, going to and fro every %s s', (gap) => {
    const { stage, isMeant } = openPair(10);
    const other = box('other', 300, 60);
    other.y = 200;
    other.on('touchstart', () => {});
    stage.canvas.addChild(other);
    // a window comes up by a tap on the one, and goes by a tap on the other
    for (let round = 0; round < 5; round++) {
      isMeant(0, 200);
      stage.touches.cover();
      // At least 0.4 s, because nothing that has come up counts within the first 0.38 s.
      stage.run(Math.max(gap, 0.4));
      expect(isMeant()).toBe(true);
      stage.touches.uncover();
      stage.run(gap);
    }
    // also where it came up under the finger, if that has been at another thing in it
    isMeant();
    stage.touches.cover();
    stage.run(0.4);
    // The other button is 200 away, too far for a slip, so the tap there drops the changed place
    // and the third tap begins afresh.
    expect([isMeant(), isMeant(0, 200), isMeant()]).toEqual([false, true, true]);
  });

  it.each([0.25, 0.4, 0.6])('takes a thumb on the ground for no look of the one that taps every %s s', (gap) => {
    const { stage, isMeant } = openPair(10);
    const ground = box('ground', 576, 1024);
    ground.on('touchstart', () => {});
    stage.canvas.addChild(ground);
    // Lays the ground below the buttons, which would otherwise get no touch.
    ground.siblingIndex = 0;
    const taps = Array.from({ length: 12 }, (_, i) => {
      if (i === 2) stage.touches.cover();
      const meant = isMeant();
      stage.run(gap / 2);
      isMeant(-200, -300);
      stage.run(gap / 2);
      return meant;
    });
    // The change comes before the third tap, and none counts from then on. Taps on the ground
    // don't end the place on the button, which is tapped again within 0.65 s.
    expect(taps.lastIndexOf(true)).toBe(1);
    // but whoever taps the ground between two looks has been away
    stage.run(0.8);
    isMeant();
    stage.run(0.35);
    isMeant(-200, -300);
    stage.touches.cover();
    stage.run(0.4);
    // The button was last tapped 0.75 s ago. That is less than the pause of 0.8 s for the latest
    // place, but the ground was tapped since, and then 0.65 s are enough to forget it.
    expect(isMeant()).toBe(true);

    // nor does it mean what has come up under it, by a tap of the other one
    stage.run(1);
    const drum = () => {
      stage.run(gap);
      return isMeant(-200, -300);
    };
    drum();
    drum();
    isMeant();
    const goods = box('goods', 300, 60);
    goods.setPosition(-200, -300);
    goods.seenAfter = 10;
    goods.on('touchstart', () => {});
    stage.canvas.addChild(goods);
    stage.touches.cover();
    // The thumb had its place on the ground before the goods came up there, so the change counts
    // as one under its finger.
    expect([drum(), drum(), drum()]).toEqual([false, false, false]);
  });

  it('lets nobody answer what has only just come up, and everybody tap what was there before', () => {
    const { stage, isMeant } = openPair(1);
    const look = (seconds: number, y = 0) => {
      stage.run(2);
      isMeant(0, 300);
      stage.run(1);
      stage.touches.cover();
      stage.run(seconds);
      return isMeant(0, y);
    };
    // Each look comes from a finger that has paused, so only the glance of 0.38 s matters: 0.35 s
    // are too short, while 0.45 s are enough although the buttons ask for a whole second.
    expect([look(0.05), look(0.35), look(0.35, -66), look(0.45), look(0.45, -66)]).toEqual([
      false,
      false,
      false,
      true,
      true,
    ]);
    // the device hung: there was one picture of it
    for (const change of ['cover', 'uncover'] as const) {
      isMeant();
      stage.touches[change]();
      // The clock moves on by more than a pause, but with a single picture since the change the
      // finger is not taken to have paused.
      stage.host.advance(1000);
      stage.frame(0.25);
      expect(isMeant()).toBe(false);
      stage.run(1);
    }

    stage.run(2);
    isMeant();
    stage.touches.uncover();
    stage.run(0.1);
    // Something going away asks for no glance, so other places count at once. The place tapped
    // before it went has still seen the new state for 0.1 s of the 1 s asked.
    expect([isMeant(0, -66), isMeant(0, 300), isMeant()]).toEqual([true, true, false]);
  });

  it('lets a node pass the touch on to the one below, and reaches nodes through a lens', () => {
    const stage = new TestStage();
    const log: string[] = [];
    const world = box('world', 576, 1024);
    const actor = box('actor');
    actor.setPosition(5000, 3000);
    world.addChild(actor);
    world.lens = { x: 5000, y: 3000, zoom: 2 };
    const pane = box('pane', 576, 1024);
    stage.canvas.addChild(world);
    stage.canvas.addChild(pane);
    record(actor, log);
    pane.on('touchstart', (touch) => touch.passOn());
    // With a zoom of 2 the actor reaches 100 to each side of the middle, so 90 hits it and 110
    // does not.
    stage.tap(288 + 90, 512);
    stage.tap(288 + 110, 512);
    expect(log).toEqual(['actor start', 'actor end']);
    // each one's end is its own: the finger leaves the actor, not the pane that stops the news
    pane.on('touchmove', (touch) => touch.stopPropagation());
    pane.on('touchend', (touch) => touch.stopPropagation());
    stage.drag(288, 512, 288, 900, 1);
    expect(log.slice(2)).toEqual(['actor start', 'actor move', 'actor cancel']);
  });

  it('can be claimed by one node, which keeps it when the others go', () => {
    const stage = new TestStage();
    const log: string[] = [];
    const list = box('list');
    const cell = box('cell');
    list.addChild(cell);
    stage.canvas.addChild(list);
    record(cell, log);
    // Listens in the capture phase, so the list hears of the move before the cell and can take the
    // touch away from it.
    list.on('touchmove', (touch) => stage.touches.claim(touch, list), undefined, true);
    list.on('touchend', () => log.push('list end'));
    stage.touches.start(1, 288, 512);
    stage.touches.move(1, 290, 512);
    expect(log).toEqual(['cell start', 'cell cancel']);
    cell.destroy();
    stage.touches.end(1, 290, 512);
    // The touch belongs to the list by now, so the end of the cell does not cancel it.
    expect(log.slice(2)).toEqual(['list end']);
  });
});

describe('actions', () => {
  it('let two nodes wake each other without holding the frame', () => {
    const stage = new TestStage();
    const [ping, pong] = [box('ping'), box('pong')];
    let strokes = 0;
    const hit = (from: SceneNode, to: SceneNode) => {
      strokes++;
      // The limit makes a chain that runs on within one frame end in a wrong number instead of a
      // hang.
      if (strokes < 1000) from.run(call(() => hit(to, from)));
    };
    stage.canvas.addChild(ping);
    stage.canvas.addChild(pong);
    hit(ping, pong);
    stage.frame(0.1);
    stage.frame(0.1);
    // One stroke from the first call and one from each frame: an action started during a frame
    // waits for the next one.
    expect(strokes).toBe(3);
  });

  it('carry over the rest of a step, wait outside the tree and die with the node', () => {
    const stage = new TestStage();
    const node = box('n');
    stage.canvas.addChild(node);
    const times: number[] = [];
    node.run(
      sequence(
        delay(0.25),
        call(() => times.push(stage.time)),
        moveBy(0.5, 100, 0),
      ),
    );
    stage.frame(0.5);
    // The delay uses up 0.25 s of the frame, and the other 0.25 s are half of the move.
    expect(node.x).toBeCloseTo(50);
    node.removeFromParent();
    stage.frame(1);
    expect(node.x).toBeCloseTo(50);
    stage.canvas.addChild(node);
    stage.frame(0.25);
    // The second outside the tree did not count, so the move still had its last 0.25 s to go.
    expect(node.x).toBeCloseTo(100);
    node.run(repeatForever(call(() => times.push(0))));
    stage.frame(0.1);
    stage.frame(0.1);
    // An endless action that takes no time runs once in each frame, which adds two entries to the
    // one from the sequence.
    expect(times.length).toBe(3);
    node.destroy();
    stage.frame(0.1);
    expect(times.length).toBe(3);
    expect(stage.actions.busyNodes).toBe(0);
  });
});
