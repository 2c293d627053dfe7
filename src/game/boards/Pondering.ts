import { Component, host, type SceneNode } from '../../engine';

/** milliseconds of a frame that may be spent on thinking: slow phones keep drawing too */
const PORTION = 6;

/** Works a long search off, a few milliseconds a frame. Once dropped, or gone with its node, it never answers. */
export class Pondering extends Component {
  private steps: Generator<void, unknown> | null = null;
  private answer: ((result: never) => void) | null = null;

  static start<Result>(node: SceneNode, steps: Generator<void, Result>, answer: (result: Result) => void): Pondering {
    const pondering = node.addComponent(Pondering);
    pondering.steps = steps;
    pondering.answer = answer;
    return pondering;
  }

  override update(): void {
    const end = host.now() + PORTION;
    while (this.steps && host.now() <= end) {
      const step = this.steps.next();
      if (!step.done) continue;
      const { answer } = this;
      this.drop();
      answer?.(step.value as never);
    }
  }

  drop(): void {
    this.steps = null;
    this.answer = null;
    if (this.isValid) this.node.removeComponent(this);
  }

  /** a copied node doesn't think along */
  override copyFrom(): void {}
}
