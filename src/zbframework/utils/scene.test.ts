/*
 * Checks the helpers of Tools, mgrShader and CustomTween from the outside, mostly on nodes that
 * hang from the canvas of a test stage. A test builds its nodes, drives them with simulated
 * fingers or by letting time pass, then compares what a callback noted or what the nodes show. The
 * geometry cases need no nodes. Order matters within a test: later steps build on fingers, timers
 * and sizes that earlier ones left behind.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { Label, SceneNode, Sprite } from '../../engine';
import { TestStage } from '../../engine/test/TestStage';
import { mgrShader } from '../manager/mgrShader';
import { CustomTween } from './CustomTween';
import { Tools } from './Tools';

let stage: TestStage;
// `box` hangs its nodes on the current stage, so it can be called only inside a test, once this
// has run.
beforeEach(() => {
  stage = new TestStage();
});

function box(width = 100, height = 100): SceneNode {
  const node = new SceneNode();
  node.setSize(width, height);
  stage.canvas.addChild(node);
  return node;
}

describe('touch tracking', () => {
  it('follows one finger and leaves the nodes around out', () => {
    const outer = box(400, 400);
    const inner = new SceneNode();
    inner.setSize(100, 100);
    outer.addChild(inner);
    const phases: string[] = [];
    let heard = 0;
    outer.on('touchstart', () => heard++);
    Tools.registerTouchHandler(inner, (touch) => phases.push(`${touch.name} ${touch.isClick()}`));
    stage.touches.start(1, 288, 512);
    // Finger 2 is turned away before propagation is stopped, so `outer` hears its start, while its
    // move and end add no phase.
    stage.touches.start(2, 290, 512);
    stage.touches.move(2, 200, 512);
    stage.touches.end(2, 200, 512);
    stage.touches.move(1, 300, 512);
    stage.touches.end(1, 307, 512);
    expect(phases).toEqual(['began false', 'moved false', 'ended true']);
    // the second finger is free for whoever lies around
    expect(heard).toBe(1);
    // The end of finger 1 cleared the remembered id; otherwise this start would be ignored.
    stage.touches.start(3, 288, 512);
    stage.touches.cancel(3);
    expect(phases.at(-1)).toBe('cancelled true');
    stage.touches.start(4, 288, 512);
    // Switching the node off under finger 4 must itself report the cancel.
    inner.active = false;
    expect(phases.at(-1)).toBe('cancelled false');
    inner.active = true;
    Tools.unregisterTouchHandler(inner);
    stage.tap(288, 512);
    // Three phases from finger 1 and two each from 3 and 4; the tap after unregistering adds none.
    expect(phases).toHaveLength(7);
  });
});

describe('lines of text', () => {
  it('are cut without losing a character, and typed one by one', () => {
    const text = '河畔的小城里，每天早上六点四十分，第一班船就会靠岸。'.repeat(3);
    const lines = Tools.getLabelArr(480, text, 24);
    const labels = lines.map((node) => node.getComponent(Label)!);
    expect(labels.map((label) => label.text).join('')).toBe(text);
    for (const label of labels) {
      expect(label.textWidth).toBeLessThanOrEqual(480);
      expect([label.fontSize, label.lineHeight, label.drawnSize]).toEqual([24, 26, 24]);
    }
    expect(labels[0].text.length).toBe(20);
    // Empty text still gets a label, since the loop runs once before it looks at what is left.
    expect(Tools.getLabelArr(480, '', 24)).toHaveLength(1);
  });

  it('end after one beat more than each line has characters', () => {
    const lines = ['ab', 'cde', 'f'].map((text) => {
      const node = box();
      node.active = false;
      node.addComponent(Label, { text });
      return node;
    });
    let done = 0;
    Tools.playLabelArr(lines, 0.05, () => done++);
    // Lines of 2, 3 and 1 characters take 3 + 4 + 2 = 9 beats; the tenth, at 500 ms, finds no line
    // left and calls back.
    stage.host.advance(451);
    expect([done, lines.map((node) => node.getComponent(Label)?.text)]).toEqual([0, ['ab', 'cde', 'f']]);
    stage.host.advance(50);
    expect(done).toBe(1);
    const closed = Tools.playLabelArr(lines, 0.05, () => done++);
    // The next beat finds this node invalid and stops the timer without calling back.
    lines[0].destroy();
    stage.host.advance(5000);
    expect([done, closed.isRunning()]).toEqual([1, false]);
  });
});

describe('geometry', () => {
  const p = (x: number, y: number) => ({ x, y });

  it('crosses segments between their ends only', () => {
    // In order: a true crossing, a shared end, parallels, a crossing at (5, 0) outside the second
    // segment, and an upright segment, which is compared by y.
    const cases = [
      [p(0, 0), p(10, 10), p(0, 10), p(10, 0), true],
      [p(0, 0), p(10, 10), p(10, 10), p(20, 0), false],
      [p(0, 0), p(10, 0), p(0, 5), p(10, 5), false],
      [p(0, 0), p(10, 0), p(5, 1), p(5, 9), false],
      [p(5, -5), p(5, 5), p(0, 0), p(10, 0), true],
    ] as const;
    for (const [a, b, c, d, crosses] of cases) expect(Tools.isLineIntersect(a, b, c, d)).toBe(crosses);
    expect(Tools.calcIntersectPointForLine(p(0, 0), p(10, 10), p(0, 10), p(10, 0))).toEqual(p(5, 5));
  });

  it('finds lines, weights and angles', () => {
    const line = { a: 0, b: 0, c: 0 };
    Tools.soluteStraightLineEquation(p(-30, 0), p(30, 0), line);
    expect(line).toEqual({ a: 0, b: 1, c: 0 });
    Tools.soluteStraightLineEquation(p(0, -5), p(0, 5), line);
    expect(line).toEqual({ a: 1, b: 0, c: 0 });
    // Gives 3x - y = 1; the two lines before pass through the origin, so their c is 0.
    Tools.soluteStraightLineEquation(p(1, 2), p(3, 8), line);
    for (const { x, y } of [p(1, 2), p(3, 8)]) expect(line.a * x + line.b * y).toBeCloseTo(line.c);
    const weights = { x: 0, y: 0, z: 0 };
    // Without z the third equation becomes x + y + z = 1; 10y = 2 and 10z = 3 leave 0.5 for x.
    Tools.soluteWeightByPos123(p(0, 0), p(10, 0), p(0, 10), p(2, 3), weights);
    expect(weights).toEqual({ x: expect.closeTo(0.5), y: expect.closeTo(0.2), z: expect.closeTo(0.3) });
    // From 350 to 10 the short way is 20 upwards, and the result is not wrapped: 360, not 0.
    expect([Tools.lerpAngle(350, 10, 0.5), Tools.lerpAngle(10, 50, 0.25)]).toEqual([360, 20]);
    expect([Tools.isLeft(p(0, 0), p(1, 0), p(0, 1)), Tools.isRight(p(0, 0), p(1, 0), p(0, 1))]).toEqual([true, false]);
  });
});

describe('looks', () => {
  it('turn grey and come back', () => {
    const text = box().addComponent(Label, { outline: 0xff0000 });
    text.node.color = 0x6496c8;
    mgrShader.setGray(text);
    // The second call must not remember grey as the colour to restore.
    mgrShader.setGray(text);
    expect([text.node.color, text.outline]).toEqual([0x8e8e8e, 0x363636]);
    mgrShader.setNormal(text);
    expect([text.node.color, text.outline]).toEqual([0x6496c8, 0xff0000]);
    const sprite = box().addComponent(Sprite);
    mgrShader.setGray(sprite);
    expect(sprite.gray).toBe(true);
    mgrShader.setNormal(sprite);
    expect(sprite.material).toBeNull();
  });

  it('know the size of a node, wherever an earlier movement has left it', () => {
    const node = box();
    node.scale = 0.5;
    CustomTween.scalePop(node);
    stage.run(0.1);
    node.stopActions();
    CustomTween.scalePop(node);
    stage.run(0.5);
    expect(node.scale).toBeCloseTo(0.5);
    CustomTween.scaleForever(node);
    stage.run(0.5);
    node.stopActions();
    expect(node.scale).toBeGreaterThan(0.52);
    CustomTween.scaleForever(node);
    stage.run(0.6);
    // 0.54 is 1.08 times the resting 0.5; starting from the interrupted size would overshoot it.
    expect(node.scale).toBeCloseTo(0.54);
  });

  it('shake and end where they began', () => {
    const node = box();
    CustomTween.tipShake(node);
    stage.run(0.3);
    expect(node.angle).not.toBe(0);
    stage.run(0.18, 0.06);
    expect([node.angle, node.x, node.y]).toEqual([expect.closeTo(0), expect.closeTo(0), expect.closeTo(0)]);
  });
});
