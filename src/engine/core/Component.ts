import { host } from '../host';
import type { SceneNode } from './SceneNode';

/** Behaviour or looks of a node. Constructors take no arguments; fields are set by templates before `onLoad`. */
export class Component {
  declare node: SceneNode;
  /** set by the scene; don't write */
  _loaded = false;
  _live = false;
  _started = false;
  /** 1: in the stage's update list, 2: in its late list */
  _listed = 0;
  private _enabled = true;

  /** once, when the node first joins the running, active tree */
  onLoad(): void {}
  onEnable(): void {}
  /** once, before the first update */
  start(): void {}
  update(_dt: number): void {}
  lateUpdate(_dt: number): void {}
  onDisable(): void {}
  /** once; only for components that were loaded */
  onDestroy(): void {}

  get enabled(): boolean {
    return this._enabled;
  }
  set enabled(value: boolean) {
    if (this._enabled === value) return;
    this._enabled = value;
    this.node?._componentSwitched(this);
  }

  get isValid(): boolean {
    return this.node?.isValid === true;
  }

  /** Takes over another component's state; `map` finds the copy of a node of the copied tree. */
  copyFrom(source: Component, map: Map<SceneNode, SceneNode>): void {
    const from = source as unknown as Record<string, unknown>;
    const to = this as unknown as Record<string, unknown>;
    for (const key of Object.keys(from)) {
      if (TRANSIENT.has(key)) continue;
      to[key] = copyValue(from[key], map);
    }
  }

  /** Runs one of the life-cycle methods; a failure is logged and the frame goes on. */
  _call(method: 'onLoad' | 'onEnable' | 'start' | 'onDisable' | 'onDestroy'): void {
    try {
      this[method]();
    } catch (error) {
      host.error(`${this.constructor.name}.${method} of "${this.node.name}" failed:`, error);
      this.node.tellFault();
    }
  }
}

const TRANSIENT = new Set(['node', '_loaded', '_live', '_started', '_listed']);

function copyValue(value: unknown, map: Map<SceneNode, SceneNode>): unknown {
  if (value === null || typeof value !== 'object') return value;
  const node = map.get(value as SceneNode);
  if (node) return node;
  if (value instanceof Component) {
    const index = value.node?.components.indexOf(value) ?? -1;
    return map.get(value.node)?.components[index] ?? value;
  }
  if (Array.isArray(value)) return value.map((item) => copyValue(item, map));
  if (Object.getPrototypeOf(value) === Object.prototype) {
    const copy: Record<string, unknown> = {};
    for (const key of Object.keys(value)) copy[key] = copyValue((value as Record<string, unknown>)[key], map);
    return copy;
  }
  return value;
}

/** A component that draws. The renderer asks for its kind once and reads its state when it changed. */
export abstract class Drawable extends Component {
  abstract readonly drawKind: string;

  /** tells the renderer to read the state again before the next frame */
  redraw(): void {
    this.node?._markDirty(8);
  }
}

export type ComponentClass<T extends Component = Component> = new () => T;
