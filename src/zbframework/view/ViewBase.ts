import { assets, type Component, host, instantiate, SceneNode, type Spec } from '../../engine';
import type { SceneTouch } from '../component/EventTouchEx';
import { LifeCycleMonitor } from '../component/LifeCycleMonitor';
import type { ScleableButton } from '../component/ScleableButton';
import { MsgHandler } from '../manager/MsgHandler';
import { ports } from '../ports';
import { loadRes, type PreloadEntry, preloadRess } from '../utils/resources';
import { registerTouchHandler } from '../utils/tools/touches';
import { EDGES } from '../utils/UITools';
import { SyncMonitor } from './SyncMonitor';
import type { Size } from './screen';
import { showComplete } from './showComplete';

/** what every view may be created with; a view declares the fields that it reads besides */
export interface ViewContext {
  __viewName?: string;
  viewName?: string;
  fOnLoadFinished?: () => void;
  fOnDialogClose?: () => void;
  bImmediately?: boolean;
  globalDialogzIndex?: number;
  bDisableInt?: boolean;
  warpDelayTime?: number;
}

/** a view of which only the name is known takes any context */
export type NamedView<View extends ViewBase = ViewBase> = View & { context: any };

/** component class or `SceneNode`, and the method that hears of the button's touches: `onTouchButtonBuy` for `buttonBuy` */
export type Binding = readonly [type: abstract new (...args: any[]) => Component | SceneNode, handler?: string];
export type BindingConfig = Record<string, Binding>;

const isLive = (value: unknown) => value instanceof SceneNode && value.isValid;

/**
 * A part of a screen that is built from a template: scene, dialog, list cell, overlay. When the view first comes into
 * the scene it loads "view/" + `_getResourceName()`, puts the named nodes into its fields and calls `onResourceLoaded`.
 */
export class ViewBase extends SceneNode {
  static GLOBAL_CUSTOM_UUID = 1;

  context: ViewContext;
  /** the template's root; the view itself when it has no template */
  nodeResource: SceneNode | null = null;
  _prefabRef: string | null = null;
  private readonly _customUuid: number;
  private readonly _monitor = new SyncMonitor();

  /** Stores arguments only: fields of subclasses are set after it. Start in `onLoad`. */
  constructor(context?: (ViewContext & Record<string, any>) | null) {
    super(context?.__viewName ?? '');
    this.context = context ?? {};
    this._customUuid = ++ViewBase.GLOBAL_CUSTOM_UUID;
    this._bindLifeCycle();
  }

  /**
   * For methods that fill a template and may be called before it is there: calls wait until the view is bound, in
   * their order. Write `static { this.requireResourceLoaded('fillData'); }` in the class.
   */
  static requireResourceLoaded(...methods: string[]): void {
    const prototype = this.prototype as unknown as Record<string, (...args: unknown[]) => unknown>;
    for (const name of methods) {
      const method = prototype[name];
      prototype[name] = function (this: unknown, ...args: unknown[]) {
        const view = this as ViewBase;
        if (view.isResourceLoaded()) return method.apply(view, args);
        view.waitResourceLoaded(() => method.apply(view, args));
        return undefined;
      };
    }
  }

  // ---- for subclasses

  /** name of the template below "view/", "" for none */
  _getResourceName(): string {
    return '';
  }
  /** which named nodes of the template go into which fields: "CC_LRB_buttonSkip" fills `buttonSkip` */
  _getResourceBindingConfig(): BindingConfig {
    return {};
  }
  /** what has to be loaded before the template */
  _getPreloadRess(): PreloadEntry[] {
    return [];
  }

  onLoad(): void {
    this._loadResource();
  }

  /** the template is bound: subclasses call the base, then fill their screen */
  onResourceLoaded(): void {
    this.context.fOnLoadFinished?.();
    const stage = this.statisticsStage();
    if (stage) ports.stageStart(...stage);
    if (this.onMsgShowPointDebugInfo !== ViewBase.prototype.onMsgShowPointDebugInfo) {
      MsgHandler.registerListeners(this, { MSG_SHOW_POINT_DEBUG_INFO: this.onMsgShowPointDebugInfo });
    }
  }

  start(): void {}
  update(_dt: number): void {}
  lateUpdate(_dt: number): void {}

  /** once, before the node goes */
  onDestroy(): void {
    if (this._prefabRef) assets.release(this._prefabRef, 'template');
    this._prefabRef = null;
    const stage = this.statisticsStage();
    if (stage) ports.stageEnd(stage[0], 1, stage[1]);
  }

  /** the player sees it from now on */
  protected onAppeared(): void {}

  onMsgShowPointDebugInfo(_value: unknown): void {}

  isFullscreenView(): boolean {
    return false;
  }

  /** whether buttons of the template reach their handlers: none does before it is seen */
  protected acceptsTouches(): boolean {
    return this.isValid && this.nodeResource?.drawn === true;
  }

  /**
   * What happens when a button is tapped, or something else that can be touched; a finger that slides off it has not
   * tapped. A new one replaces the old. Whatever is chosen or costs something names its `SEEN_AFTER`.
   */
  onTap(target: ScleableButton | SceneNode, tapped: () => void, seenAfter = 0): void {
    const node = target instanceof SceneNode ? target : target.node;
    node.seenAfter = seenAfter;
    const answer = (touch: SceneTouch) => {
      if (touch.isClick() && this.acceptsTouches()) tapped();
    };
    if (target instanceof SceneNode) registerTouchHandler(target, answer);
    else target.registerOnTouchCallback(answer);
  }

  /** the scale at which a picture of its own size fits into a frame */
  calSpriteNodeScale(natural: Size, frame: Size): { x: number; y: number } {
    const scale = Math.min(frame.width / natural.width, frame.height / natural.height);
    return { x: scale, y: scale };
  }

  // ---- waiting

  getNodeCustomUuid(): number {
    return this._customUuid;
  }
  isResourceLoaded(): boolean {
    return isLive(this.nodeResource);
  }
  isLoadingFinished(): boolean {
    return this.isResourceLoaded();
  }
  /** calls back once the template is bound, at once when it is */
  waitResourceLoaded(callback: () => void): void {
    this._monitor.monitor('nodeResource', () => callback(), isLive);
  }
  waitLoadingFinished(callback: () => void): void {
    this.waitResourceLoaded(callback);
  }

  registerAsyncValue(name: string, value: unknown): void {
    this._monitor.register(name, value);
  }
  unregisterAsyncValue(name: string): void {
    this._monitor.unregister(name);
  }
  getCurrentAsyncValue(name: string): unknown {
    return this._monitor.get(name);
  }
  monitorAsyncValue(name: string, callback: (value: any) => void): void {
    this._monitor.monitor(name, callback);
  }
  /** waits for a value that is not null */
  monitorAsyncValueExists(name: string, callback: (value: any) => void): void {
    this._monitor.monitor(name, callback, (value) => value !== null && value !== undefined);
  }
  /** waits for a node that lives */
  monitorAsyncValueValid(name: string, callback: (value: any) => void): void {
    this._monitor.monitor(name, callback, isLive);
  }

  // ---- loading

  private _bindLifeCycle(): void {
    const monitor = this.addComponent(LifeCycleMonitor);
    const base = ViewBase.prototype;
    monitor.setOnLoadCallback(() => this.onLoad());
    if (this.start !== base.start) monitor.setStartCallback(() => this.start());
    if (this.update !== base.update) monitor.setUpdateCallback((dt) => this.update(dt));
    if (this.lateUpdate !== base.lateUpdate) monitor.setLateUpdateCallback((dt) => this.lateUpdate(dt));
    this.onPreDestroy(() => this.onDestroy());
  }

  _loadResource(): void {
    const name = this._getResourceName();
    if (!name) {
      this.finishLoading(this);
      return;
    }
    const path = `view/${name}`;
    const needed: PreloadEntry[] = [...this._getPreloadRess(), { path, assetType: 'template' }];
    preloadRess(
      needed,
      () => {
        const place = (error: Error | null, spec: Spec) => this.prepare(path, () => this.place(path, error, spec));
        loadRes(path, 'template', place, this);
      },
      false,
      this,
    );
  }

  /** The template is there. A view that needs more before it can begin fetches that first. */
  protected prepare(_template: string, begin: () => void): void {
    begin();
  }

  private place(path: string, error: Error | null, spec: Spec): void {
    if (error) {
      host.warn('警告] view load prefab:', error);
      return;
    }
    if (!this.isValid) {
      host.warn('ViewBase._loadResource when nodeResource laod finished, this is unvaliad!:', path);
      return;
    }
    assets.hold(path, 'template');
    this._prefabRef = path;
    const instance = instantiate(spec);
    instance.setPosition(0, 0);
    this.addChild(instance);
    this.bind(instance);
    this.finishLoading(instance);
  }

  protected finishLoading(root: SceneNode): void {
    this.nodeResource = root;
    this.onResourceLoaded();
    if (root === this) this.onAppeared();
    else showComplete(root, () => this.onAppeared());
    this._monitor.register('nodeResource', root);
  }

  private bind(instance: SceneNode): void {
    const nodes = this._buildNodeMapping(instance);
    const config = this._getResourceBindingConfig();
    for (const key of Object.keys(config)) {
      const node = nodes.get(key);
      if (node) this.bindNode(key, node, config[key]);
      else host.warn('ViewBase._loadResource node not found!', key);
    }
  }

  /** the nodes of a tree by name; of two with one name the first */
  _buildNodeMapping(root: SceneNode): Map<string, SceneNode> {
    const nodes = new Map<string, SceneNode>([[root.name, root]]);
    root.walk((node) => {
      if (!nodes.has(node.name)) nodes.set(node.name, node);
    });
    return nodes;
  }

  private bindNode(key: string, node: SceneNode, [type, handler]: Binding): void {
    let field = key.slice(key.indexOf('_') + 1);
    const edge = EDGES.find(([prefix]) => field.startsWith(prefix));
    if (edge) {
      edge[1](node);
      // phones hide and show their address bar, and windows are dragged larger
      MsgHandler.registerListeners(node, { MSG_VIEW_RESIZE: () => edge[1](node) });
      field = field.slice(edge[0].length);
    }
    const fields = this as unknown as Record<string, unknown>;
    if ((type as unknown) === SceneNode) {
      fields[field] = node;
      return;
    }
    const componentType = type as new () => Component;
    const component = node.getComponent(componentType) ?? node.addComponent(componentType);
    this.bindHandler(component, handler ?? `onTouch${field[0].toUpperCase()}${field.slice(1)}`);
    fields[field] = component;
  }

  private bindHandler(component: Component, handler: string): void {
    const method = (this as unknown as Record<string, unknown>)[handler];
    const { registerOnTouchCallback } = component as unknown as Partial<ScleableButton>;
    if (typeof method !== 'function' || !registerOnTouchCallback) return;
    registerOnTouchCallback.call(component, (touch) => {
      if (this.acceptsTouches()) method.call(this, touch);
    });
  }

  /** id and parameter under which the screen's time is counted, null for screens that nobody counts */
  private statisticsStage(): [stage: string, parameter: string] | null {
    const name = this._getResourceName();
    const entry = name && ports.tableEntry('ui_open_close_point_event_db', name.slice(name.lastIndexOf('/') + 1));
    if (!entry?.pointEventId) return null;
    let parameter = '1';
    for (let i = 1; i <= 3; i++) {
      const field = entry[`followContextFiled${i}`];
      if (!field) break;
      parameter += `_${(this.context as Record<string, unknown>)[field] || 0}`;
    }
    return [String(entry.pointEventId), parameter];
  }
}
