import type { SceneNode } from '../core/SceneNode';
import { Stage } from '../core/Stage';
import { registerBuiltins } from '../template/builtins';
import { FakeHost } from './FakeHost';

/** A running scene in plain Node: frames and time are stepped by hand, fingers tap by coordinates. */
export class TestStage extends Stage {
  readonly host: FakeHost;
  private finger = 100;

  constructor(width = 576, height = 1024, fake = new FakeHost()) {
    super(width, height);
    this.host = fake.install();
    registerBuiltins();
  }

  /** runs frames of 1/60 s, with the timers that fall due between them */
  run(seconds: number, dt = 1 / 60): void {
    for (let left = seconds; left > 1e-6; left -= dt) {
      this.host.advance(dt * 1000);
      this.frame(Math.min(dt, left));
    }
  }

  /** the middle of a node on the screen */
  centreOf(node: SceneNode): { x: number; y: number } {
    return node.localToScreen((0.5 - node.anchorX) * node.width, (0.5 - node.anchorY) * node.height);
  }

  tap(x: number, y: number): void {
    const id = ++this.finger;
    this.touches.start(id, x, y);
    this.touches.end(id, x, y);
  }

  tapNode(node: SceneNode): void {
    const { x, y } = this.centreOf(node);
    this.tap(x, y);
  }

  drag(fromX: number, fromY: number, toX: number, toY: number, steps = 8): void {
    const id = ++this.finger;
    this.touches.start(id, fromX, fromY);
    for (let i = 1; i <= steps; i++) {
      const share = i / steps;
      this.touches.move(id, fromX + (toX - fromX) * share, fromY + (toY - fromY) * share);
      this.run(1 / 60);
    }
    this.touches.end(id, toX, toY);
  }
}
