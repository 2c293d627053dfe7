import type { Frame } from '../assets/Assets';
import { host } from '../host';
import { ActionRunner } from './actions';
import { Component } from './Component';
import { type Arranger, SceneNode } from './SceneNode';
import { TouchRouter } from './TouchRouter';

/** A physics world or anything else that moves nodes between the actions and the updates. */
export interface StageSystem {
  step(dt: number): void;
}

const never = Component.prototype;

/**
 * The running scene: one root, its frames, touches and keys. Order of a frame: actions, systems, `start`, `update`,
 * `lateUpdate`, the event "beforedraw", drawing.
 */
export class Stage {
  readonly root = new SceneNode('Scene');
  /** fills the screen, its anchor in the middle: the place for everything that is seen */
  readonly canvas = new SceneNode('Canvas');
  readonly touches: TouchRouter;
  readonly actions = new ActionRunner();
  readonly systems: StageSystem[] = [];
  /** nodes that changed since the last drawing; the renderer empties the list */
  dirtyNodes: SceneNode[] = [];
  /** seconds of all frames so far */
  time = 0;
  frameCount = 0;
  paused = false;
  /** whoever has the keyboard, for example an edit box: the global key events rest meanwhile */
  keyOwner: unknown = null;
  /**
   * A picture of the screen with this node alone on it, as it is seen now. The next one takes the place of the last.
   * Null where nothing is drawn.
   */
  capture: (node: SceneNode) => Frame | null = () => null;
  /** brings the fonts of all that is seen after the first scenes, which have a small one of their own */
  loadFonts: () => void = () => {};

  private readonly complaints = new Set<string>();
  private unsettled: Arranger[] = [];
  private starting: Component[] = [];
  private updating: Component[] = [];
  private lateUpdating: Component[] = [];

  constructor(width = 576, height = 1024) {
    this.touches = new TouchRouter(this);
    this.root.setAnchor(0, 0);
    this.root._becomeRoot(this);
    this.root.addChild(this.canvas);
    this.resize(width, height);
  }

  get width(): number {
    return this.canvas.width;
  }
  get height(): number {
    return this.canvas.height;
  }

  /** the size of the design space; "resized" on the canvas tells those who care */
  resize(width: number, height: number): void {
    this.root.setSize(width, height);
    this.canvas.setSize(width, height);
    this.canvas.setPosition(width / 2, height / 2);
    this.canvas.emit('resized', width, height);
  }

  /** everything of a frame but the drawing */
  frame(dt: number): void {
    if (this.paused) return;
    this.time += dt;
    this.frameCount++;
    this.actions.step(dt);
    for (const system of this.systems) this.guard(() => system.step(dt), 'a system');
    this.runStarts();
    this.updating = this.runAll(this.updating, 'update', 1, dt);
    this.lateUpdating = this.runAll(this.lateUpdating, 'lateUpdate', 2, dt);
    this.settle();
    this.root.emit('beforedraw', dt);
    this.settle();
  }

  /** keys: `name` as "a", "1", "escape"; modifiers are told apart */
  key(type: 'keydown' | 'keyup', name: string, modifiers: { ctrl: boolean; alt: boolean; shift: boolean }): void {
    if (!this.keyOwner) this.root.emit(type, name, modifiers);
  }

  /** arranges before the next drawing */
  arrangeLater(arranger: Arranger): void {
    this.unsettled.push(arranger);
  }

  nodeLeft(node: SceneNode): void {
    if (this.touches.touching) this.touches.nodeLeft(node);
  }

  scheduleComponent(component: Component): void {
    if (!component._started && component.start !== never.start) this.starting.push(component);
    else component._started = true;
    if (component.update !== never.update && !(component._listed & 1)) {
      component._listed |= 1;
      this.updating.push(component);
    }
    if (component.lateUpdate !== never.lateUpdate && !(component._listed & 2)) {
      component._listed |= 2;
      this.lateUpdating.push(component);
    }
  }

  private settle(): void {
    // arranging one node may change the size of another; a pair that never agrees must not hold the frame
    for (let round = 0; round < 8 && this.unsettled.length; round++) {
      const list = this.unsettled;
      this.unsettled = [];
      for (const arranger of list) this.guard(() => arranger.settle(), 'arranging');
    }
  }

  private runStarts(): void {
    // starting one component may bring others into the scene
    for (let i = 0; i < this.starting.length; i++) {
      const component = this.starting[i];
      if (!component._live || component._started) continue;
      component._started = true;
      component._call('start');
    }
    this.starting.length = 0;
  }

  private runAll(list: Component[], method: 'update' | 'lateUpdate', bit: number, dt: number): Component[] {
    const count = list.length;
    let gone = 0;
    for (let i = 0; i < count; i++) {
      const component = list[i];
      if (!component._live) {
        gone++;
        continue;
      }
      if (!component._started) this.runStarts();
      try {
        component[method](dt);
      } catch (error) {
        this.complain(`${component.constructor.name}.${method} of "${component.node.name}" failed:`, error);
        component.node.tellFault();
      }
    }
    if (!gone) return list;
    return list.filter((component) => {
      if (!component._live) component._listed &= ~bit;
      return component._live;
    });
  }

  private guard(run: () => void, what: string): void {
    try {
      run();
    } catch (error) {
      this.complain(`${what} failed:`, error);
    }
  }

  /** what fails in every frame is told once */
  private complain(text: string, error: unknown): void {
    const key = text + String(error);
    if (this.complaints.has(key)) return;
    this.complaints.add(key);
    host.error(text, error);
  }
}
