import { zbHost } from '../ZBHost';
import { ZBLog } from './ZBLog';

export type ZBTimerCallback = (timer: ZBTimer) => void;

/** Real-time interval timer of the SDK. Its callback gets the timer and may stop it. */
export class ZBTimer {
  private _intervalId: number | null = null;
  private _count = 0;
  private _beginTime = -1;
  private _usedTime = 0;

  /** `repeatCount` below 0 repeats without end */
  constructor(
    private readonly _span = 1,
    private readonly _repeatCount = -1,
    private readonly _callback: ZBTimerCallback | null = null,
  ) {}

  static callLater(span: number, callback: ZBTimerCallback): void {
    new ZBTimer(span, 1, callback).start();
  }

  static callLoop(span: number, callback: ZBTimerCallback): void {
    new ZBTimer(span, -1, callback).start();
  }

  /** calls since the last start */
  get count(): number {
    return this._count;
  }

  get span(): number {
    return this._span;
  }

  /** seconds from the last start to the latest call */
  get usedTime(): number {
    return this._usedTime;
  }

  start(): this {
    this.stop();
    if (!this._callback) {
      ZBLog.console.warn('警告] ZBTimer.start callback未设置！');
      return this;
    }
    this._beginTime = zbHost.now();
    this._count = 0;
    this._intervalId = zbHost.setInterval(() => this._onSpan(), this._span * 1000);
    return this;
  }

  stop(): this {
    if (this._intervalId !== null) zbHost.clearInterval(this._intervalId);
    this._intervalId = null;
    return this;
  }

  isRunning(): boolean {
    return this._intervalId !== null;
  }

  private _onSpan(): void {
    const id = this._intervalId;
    this._count++;
    this._usedTime = (zbHost.now() - this._beginTime) / 1000;
    try {
      this._callback?.(this);
    } catch (error) {
      ZBLog.console.warn('警告] ZBTimer._onSpan callback has error', error);
    }
    // a callback may have started the timer afresh: then its new count decides
    if (id === this._intervalId && this._repeatCount >= 0 && this._count >= this._repeatCount) this.stop();
  }
}
