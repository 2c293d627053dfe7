import { BTAction, BTResult } from '../_BT';

type Callback = (() => void) | null | undefined;

/** An action made of functions; it runs for as long as the middle one answers true. */
export class CustomBTAction extends BTAction {
  constructor(
    private readonly onEnter?: Callback,
    private readonly onExecute?: ((dt: number) => boolean) | null,
    private readonly onExit?: Callback,
    private readonly target?: object,
  ) {
    super();
  }
  override enter(): void {
    this.onEnter?.call(this.target);
  }
  override execute(dt: number): BTResult {
    return this.onExecute?.call(this.target, dt) ? BTResult.Running : BTResult.Ended;
  }
  override exit(): void {
    this.onExit?.call(this.target);
  }
}
