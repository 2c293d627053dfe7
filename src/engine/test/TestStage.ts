import { assets } from '../assets/Assets';
import { TextBase } from '../components/TextBase';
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
  /** keeps a finger on a node for some seconds */
  hold(node: SceneNode, seconds: number): void {
    const { x, y } = this.centreOf(node);
    const id = ++this.finger;
    this.touches.start(id, x, y);
    this.run(seconds);
    this.touches.end(id, x, y);
  }

  /** what the player can read, from back to front */
  texts(root: SceneNode = this.root): string[] {
    return textNodes(root).map(textOf);
  }

  /** the topmost node that shows this text */
  findText(text: string, root: SceneNode = this.root): SceneNode | null {
    return this.findTexts(text, root)[0] ?? null;
  }

  /** all nodes that show this text, the topmost first */
  findTexts(text: string, root: SceneNode = this.root): SceneNode[] {
    return textNodes(root)
      .reverse()
      .filter((node) => textOf(node) === text);
  }

  tapText(text: string): void {
    const node = this.findText(text);
    if (!node) throw new Error(`nothing says "${text}"; there is: ${this.texts().join(' | ')}`);
    this.tapNode(node);
  }

  /** waits until every file that is under way has arrived, and those that these ask for */
  async loaded(): Promise<void> {
    for (let quiet = 0; quiet < 3; quiet = assets.loading ? 0 : quiet + 1) {
      await new Promise((resolve) => setImmediate(resolve));
      this.run(0.2);
    }
  }
}

function textOf(node: SceneNode): string {
  return node.getComponent(TextBase)?.text ?? '';
}

function textNodes(node: SceneNode, found: SceneNode[] = []): SceneNode[] {
  if (!node.active || !node.drawn || node.opacity === 0) return found;
  if (textOf(node)) found.push(node);
  for (const child of node.children) textNodes(child, found);
  return found;
}
