import {
  assets,
  BoxCollider,
  type Collider,
  host,
  instantiate,
  PolygonCollider,
  RigidBody,
  SceneNode,
  type Spec,
} from '../../../engine';
import type { AnimNode } from '../../../zbframework/component/AnimNode';
import type { Spine } from '../../../zbframework/component/Spine';
import { mgrDirector } from '../../../zbframework/manager/mgrDirector';
import { mgrPool } from '../../../zbframework/manager/mgrPool';
import type { RequestType } from '../../../zbframework/utils/resources';
import type { Actor } from './Actor';

/** what draws an actor, and what the path of its resource names */
export enum ACTOR_RES_TYPE {
  /** nothing: the actor adds components of its own */
  node = 1,
  /** a template */
  prefab = 2,
  /** an entry of spine_db */
  spine = 3,
  /** an entry of anim_node_db */
  anim = 4,
}

interface InstallCallback {
  callback: () => void;
  /** how often it still runs, −1: at every installation */
  life: number;
}

/**
 * Draws one actor. While the actor is active the node hangs under the world, otherwise it is out of the scene and keeps
 * what it has loaded.
 */
export class ActorResNode extends SceneNode {
  readonly data: { path: string; type: ACTOR_RES_TYPE };
  readonly root: SceneNode;
  private bOn = false;
  private bLoading = false;
  /** loading would be tried again and again for ever */
  private bMissing = false;
  private instance: SceneNode | null = null;
  private spine: Spine | null = null;
  private anim: AnimNode | null = null;
  private installEndCallbacks: InstallCallback[] = [];

  constructor(readonly actor: Actor) {
    super(actor.name);
    this.data = { ...actor.actorResData };
    this.root = actor.parent;
    this.preloadRes();
  }

  /** what the actor's resource has become, the node itself when it draws alone */
  get renderNode(): SceneNode {
    return this.drawnChild ?? this;
  }

  private get drawnChild(): SceneNode | null {
    return this.instance ?? this.spine ?? this.anim;
  }

  override get width(): number {
    return this.drawnChild?.width ?? super.width;
  }
  override set width(value: number) {
    const child = this.drawnChild;
    if (child) child.width = value;
    super.setSize(value, super.height);
  }

  override get height(): number {
    return this.drawnChild?.height ?? super.height;
  }
  override set height(value: number) {
    const child = this.drawnChild;
    if (child) child.height = value;
    super.setSize(super.width, value);
  }

  override get active(): boolean {
    return this.bOn;
  }
  override set active(value: boolean) {
    if (this.bOn === value || !this.isValid) return;
    this.bOn = value;
    if (!value) {
      this.removeFromParent();
      return;
    }
    if (this.parent) return;
    this.zIndex = this.actor.zIndex;
    this.root.addChild(this);
    this.install();
  }

  isLoaded(): boolean {
    switch (this.data.type) {
      case ACTOR_RES_TYPE.node:
        return true;
      case ACTOR_RES_TYPE.prefab:
        return this.instance !== null;
      case ACTOR_RES_TYPE.spine:
        return this.spine?.isLoaded() === true;
      case ACTOR_RES_TYPE.anim:
        return this.anim?.isLoaded() === true;
    }
  }

  /** brings what will be drawn into the cache, long before it is seen */
  preloadRes(): void {
    const { path, type } = this.data;
    const request = requestFor(type);
    if (this.bLoading || !request) return;
    const [file, fileType] = mgrDirector.convertPreLoadRessInfo(path, request);
    this.bMissing = !assets.has(file, fileType);
    if (this.bMissing) host.error(`"${this.name}" can't be drawn: there is no ${fileType} "${file}"`);
    else mgrDirector.preloadRes(path, request);
  }

  /** Runs at the end of installations: each time the actor comes into view, or only the first `life` times. */
  registerInstallEndCallback(callback: () => void, life = -1): void {
    this.installEndCallbacks.push({ callback, life });
  }

  /** takes the pooled view out, for those who give it back */
  releaseView(): Spine | AnimNode | null {
    const view = this.spine ?? this.anim;
    view?.removeFromParent();
    this.spine = null;
    this.anim = null;
    return view;
  }

  private install(): void {
    if (this.bLoading || this.bMissing) return;
    if (!this.drawnChild) {
      const { path, type } = this.data;
      if (type === ACTOR_RES_TYPE.prefab) {
        this.loadTemplate(path);
        return;
      }
      if (type === ACTOR_RES_TYPE.spine) this.hold((this.spine = mgrPool.get('spine', path) ?? null));
      else if (type === ACTOR_RES_TYPE.anim) {
        this.hold((this.anim = mgrPool.get('animNode', path) ?? null));
        this.anim?.play();
      }
    }
    this.runInstallEndCallbacks();
  }

  private hold(view: SceneNode | null): void {
    if (!view) return;
    view.setPosition(0, 0);
    this.addChild(view);
  }

  private loadTemplate(path: string): void {
    this.bLoading = true;
    mgrDirector.loadRes(
      path,
      'template',
      (error, spec: Spec) => {
        this.bLoading = false;
        if (error) host.error(`"${this.name}" can't be drawn:`, error);
        if (error || !this.isValid) return;
        const instance = instantiate(spec);
        instance.setPosition(0, 0);
        instance.active = true;
        this.instance = instance;
        this.takePhysics(instance);
        this.addChild(instance);
        this.runInstallEndCallbacks();
      },
      this,
    );
  }

  /** The actor moves this node, so a body of the template has to live here. */
  private takePhysics(instance: SceneNode): void {
    const body = instance.getComponent(RigidBody);
    if (!body || this.getComponent(RigidBody)) return;
    this.group = instance.group;
    this.angle = instance.angle;
    instance.angle = 0;
    const { type, gravityScale, linearDamping, angularDamping, fixedRotation, listensToContacts } = body;
    this.addComponent(RigidBody, {
      type,
      gravityScale,
      linearDamping,
      angularDamping,
      fixedRotation,
      listensToContacts,
    });
    for (const collider of [...instance.components]) {
      if (collider instanceof BoxCollider) {
        const size = collider.size ?? { width: instance.width, height: instance.height };
        this.addComponent(BoxCollider, { ...stuffOf(collider), size });
      } else if (collider instanceof PolygonCollider) {
        this.addComponent(PolygonCollider, { ...stuffOf(collider), points: collider.points });
      } else continue;
      instance.removeComponent(collider);
    }
    instance.removeComponent(body);
  }

  /** from the last to the first */
  private runInstallEndCallbacks(): void {
    for (const entry of this.installEndCallbacks.slice().reverse()) {
      if (entry.life > 0) entry.life--;
      entry.callback();
    }
    this.installEndCallbacks = this.installEndCallbacks.filter((entry) => entry.life !== 0);
  }
}

function requestFor(type: ACTOR_RES_TYPE): RequestType | null {
  if (type === ACTOR_RES_TYPE.prefab) return 'template';
  if (type === ACTOR_RES_TYPE.spine) return 'skeleton';
  return type === ACTOR_RES_TYPE.anim ? 'animNode' : null;
}

const stuffOf = ({ tag, density, sensor, friction, restitution, offset }: Collider) => ({
  tag,
  density,
  sensor,
  friction,
  restitution,
  offset: { ...offset },
});
