/*
 * Loads the template that a row of `anim_node_db` names and drives the first frame animation found
 * in it. The constructor starts the load; a `play()` that comes earlier leaves a wish in `wanted`,
 * which `onTemplate` fulfils. `clipName` and `clipSpeed` are read at the moment of `play()`, so
 * they take effect with the next call.
 */
import { type AnimationEvent, FrameAnimation, instantiate, SceneNode, type Spec } from '../../engine';
import { ports } from '../ports';
import { loadRes } from '../utils/resources';

type EventCallback = (animation: FrameAnimation, kind: AnimationEvent) => void;

/** A frame animation by its table id, from the template that the table names. */
export class AnimNode extends SceneNode {
  readonly animData: any;
  nodeResource: SceneNode | null = null;
  clipName: string | null = null;
  clipSpeed = 1;
  private animation: FrameAnimation | null = null;
  private eventCallback: EventCallback | null = null;
  private wanted = false;
  /** the one that the template brings */
  private ownClip = '';

  constructor(
    readonly animId: string,
    private readonly loadCompletedCallback?: (id: string, node: AnimNode) => void,
  ) {
    super(`anim_${animId}`);
    this.animData = ports.tableEntry('anim_node_db', animId);
    loadRes(this.animData.prefabFileName, 'template', (error, spec) => this.onTemplate(error, spec));
  }

  /** from the beginning, as soon as it is loaded */
  play(): void {
    this.wanted = true;
    if (!this.animation) return;
    const clip = this.clipName ?? this.ownClip;
    if (clip) {
      this.animation.clip = clip;
      this.animation.reset();
    }
    this.animation.speed = this.clipSpeed;
    this.animation.play();
  }

  isLoaded(): boolean {
    return this.nodeResource?.isValid === true;
  }

  registerEventCallback(callback: EventCallback): void {
    this.eventCallback = callback;
  }
  unregisterEventCallback(): void {
    this.eventCallback = null;
  }

  /** back to the state in which a new one is handed out */
  reset(): void {
    this.active = true;
    this.opacity = 255;
    this.angle = 0;
    this.scale = 1;
    this.color = 0xffffff;
    this.clipName = null;
    this.clipSpeed = 1;
    if (this.animation) this.animation.speed = 1;
  }

  private onTemplate(error: Error | null, spec: Spec): void {
    if (!error && this.isValid) {
      const root = instantiate(spec);
      root.setPosition(0, 0);
      this.nodeResource = root;
      this.animation = root.getComponentInChildren(FrameAnimation);
      // Kept because `play()` overwrites the clip of the animation: once `reset()` has cleared
      // `clipName`, this leads back to the template's own one.
      this.ownClip = this.animation?.clip ?? '';
      // The callback is looked up when an event comes, so it may be registered, changed or taken
      // away before or after the load.
      this.animation?.node.on('animation', (kind: AnimationEvent, animation: FrameAnimation) =>
        this.eventCallback?.(animation, kind),
      );
      this.addChild(root);
      if (this.wanted) this.play();
    }
    // Called after a failed load too, and when the node was destroyed meanwhile: `isLoaded()`
    // tells the receiver which it was.
    this.loadCompletedCallback?.(this.animId, this);
  }
}
