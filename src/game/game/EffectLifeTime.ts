import type { SceneNode, Vec2 } from '../../engine';
import { mgrPool } from '../../zbframework/manager/mgrPool';
import { Actor } from './framework/Actor';
import { ACTOR_RES_TYPE } from './framework/ActorResNode';

export const EFFECT_TYPE = { ANIM_NODE: 'animNode', SPINE: 'spine' } as const;
export type EffectType = (typeof EFFECT_TYPE)[keyof typeof EFFECT_TYPE];

/** seconds in which what was ended early fades */
const FADE = 0.15;

/** A smoke, a splash, a heart: is seen for some seconds and goes along with whoever the position belongs to. */
export class EffectLifeTime extends Actor {
  private bFading = false;

  constructor(
    name: string,
    id: number,
    parent: SceneNode,
    readonly effectType: EffectType,
    readonly effectId: string,
    /** seconds left */
    public duration: number,
    private readonly followed: Vec2,
    private readonly order: number,
  ) {
    super(name, id, parent);
  }

  override loadBaseData(): void {
    this.position = this.followed;
  }

  override loadRes(): void {
    const type = this.effectType === EFFECT_TYPE.SPINE ? ACTOR_RES_TYPE.spine : ACTOR_RES_TYPE.anim;
    this.actorResData = { path: this.effectId, type };
    super.loadRes();
  }

  override update(dt: number): void {
    this.zIndex = this.order;
    this.position = this.followed;
    this.duration -= dt;
    if (this.bFading) this.opacity = 255 * Math.max(0, this.duration / FADE);
    if (this.duration < 0) this.destory();
  }

  override tryUpdateZIndex(): void {}

  /** ends before its time, softly */
  fadeAway(): void {
    this.bFading = true;
    this.duration = Math.min(this.duration, FADE);
  }

  override destory(): void {
    const view = this.resNode?.releaseView();
    if (view) mgrPool.put(view);
    super.destory();
  }
}
