/*
 * Looks up a scene node on entering, runs a tween on it and reports Ended once the call placed
 * behind the tween has fired. The engine moves the node; `execute` just passes on the state.
 */
import { call, type Easing, SceneNode, sequence, tween } from '../../../engine';
import { BTAction, BTResult } from '../_BT';

/** Moves numbers of something that the caller holds under a name, for example a node of the scene. */
export class TweenAction extends BTAction {
  private state = BTResult.Running;

  constructor(
    private readonly caller: object | null,
    private readonly key: string,
    private readonly duration: number,
    private readonly properties: Record<string, number>,
    private readonly easing?: Easing,
  ) {
    super();
  }
  override enter(): void {
    // Looked up at every start and not in the constructor, so the caller may fill the field later.
    const target = (this.caller as Record<string, unknown> | null)?.[this.key];
    // Without a caller or a scene node under the key this stands, and the action ends instead of
    // waiting for ever.
    this.state = BTResult.Ended;
    if (!(target instanceof SceneNode)) return;
    this.state = BTResult.Running;
    const end = call(() => {
      this.state = BTResult.Ended;
    });
    target.run(sequence(tween(target, this.duration, this.properties, this.easing), end));
  }
  override execute(): BTResult {
    return this.state;
  }
}
