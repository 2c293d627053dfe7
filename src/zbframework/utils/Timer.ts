import { Component, host, type SceneNode } from '../../engine';

export type TimerCallback = (timer: Timer) => void;

/**
 * Runs a callback after a span of real time, once or again and again, whatever the game's clock does. What is bound to a
 * node rests with the scene while nobody can see it.
 */
export class Timer {
  private _count = 0;
  private _intervalId: number | null = null;
  private _bindingNode: SceneNode | null = null;
  private binding: TimerBinding | null = null;
  private readonly _span: number;
  private readonly _repeatCount: number;
  private readonly _callback: TimerCallback | null;

  /** `repeatCount` calls, without end when it is negative */
  constructor(span: number, repeatCount: number, callback: TimerCallback | null) {
    this._span = span > 0 ? span : 0.1;
    this._repeatCount = repeatCount;
    this._callback = callback;
  }

  /** calls back once; with a node only while that node lives */
  static callLater(span: number, callback: TimerCallback, node?: SceneNode | null): Timer {
    const timer = new Timer(span, 1, callback);
    return node ? timer.startAndBindToNode(node) : timer.start();
  }

  /** calls back until stopped; `bound` is a node to live with, or true for a timer that may run for ever */
  static callLoop(span: number, callback: TimerCallback, bound?: SceneNode | boolean | null): Timer {
    const timer = new Timer(span, -1, callback);
    return bound && typeof bound === 'object' ? timer.startAndBindToNode(bound) : timer.start(bound === true);
  }

  /** calls since the last start */
  get count(): number {
    return this._count;
  }

  get span(): number {
    return this._span;
  }

  isRunning(): boolean {
    return this._intervalId !== null;
  }

  start(mayRunForEver = false): this {
    return this._bindingNode ? this.startAndBindToNode(this._bindingNode) : this.launch(mayRunForEver);
  }

  stop(): this {
    this.halt();
    const { binding } = this;
    this.binding = null;
    if (binding?.isValid) binding.node.removeComponent(binding);
    return this;
  }

  /** starts when the node is, or comes, into the scene, and ends with it */
  startAndBindToNode(node: SceneNode): this {
    this.stop();
    this._bindingNode = node;
    this.binding = node.addComponent(TimerBinding, { begin: () => this.launch(true), end: () => this.halt() });
    return this;
  }

  private launch(mayRunForEver: boolean): this {
    this.halt();
    if (!this._callback) {
      host.warn('警告] Timer.start callback未设置！');
      return this;
    }
    if (!mayRunForEver && this._repeatCount < 0) {
      host.warn(
        '警告] Timer.start, this timer will never stop!\n警告]     please use startAndBindToNode\n警告]     or your can stop timer in callback. use e:stop()',
      );
    }
    this._count = 0;
    this._intervalId = host.setInterval(() => this.tick(), this._span * 1000);
    return this;
  }

  private tick(): void {
    if (this._bindingNode && host.isHidden()) return;
    this._count++;
    // ended before the call: a callback that fails or starts the timer again must find it at rest
    if (this._repeatCount >= 0 && this._count >= this._repeatCount) this.stop();
    try {
      this._callback?.(this);
    } catch (error) {
      host.error('a timer failed:', error);
      this._bindingNode?.tellFault();
    }
  }

  private halt(): void {
    if (this._intervalId === null) return;
    host.clearInterval(this._intervalId);
    this._intervalId = null;
  }
}

/** Ties a timer to the life of a node. */
class TimerBinding extends Component {
  begin: (() => void) | null = null;
  end: (() => void) | null = null;

  override onLoad(): void {
    this.begin?.();
  }

  override onDestroy(): void {
    this.end?.();
  }

  /** a copied node doesn't copy the timers that run for the original */
  override copyFrom(): void {}
}
