import { assets, Camera, host, SceneNode, type SceneTouch, Sprite, type Stage } from '../../engine';
import { EffectGoneWithWind } from '../component/EffectGoneWithWind';
import { LayerColor } from '../component/LayerColor';
import { layers, RESOLUTION_RANGE } from '../layers';
import { ports } from '../ports';
import { attempt } from '../utils/attempt';
import * as resources from '../utils/resources';
import { Timer } from '../utils/Timer';
import { TouchTracking } from '../utils/TouchTracking';
import { DialogBase } from '../view/DialogBase';
import { type Size, type SizeRange, screen } from '../view/screen';
import type { NamedView, ViewBase, ViewContext } from '../view/ViewBase';
import { viewClass } from '../view/viewClasses';
import type { vWarpSceneNode } from '../view/vWarpSceneNode';
import { Manager, publish } from './Manager';
import { MsgHandler } from './MsgHandler';

/** The view director: makes every screen by its name, changes the scenes and loads what they need. */
export class mgrDirector extends Manager {
  /** what covers the screen during a change of scene */
  private static warpNodes: SceneNode[] = [];

  static override onLoad(): void {
    super.onLoad();
    publish('mgrDirector', mgrDirector);
    host.log('mgrDirector.onLoad && 开启远程资源处理');
    Timer.callLoop(0.016, resources.processRemoteResLoad, true);
  }

  /** takes over the running stage; call it first, before any view is made */
  static openStage(stage: Stage): void {
    if (screen.stage === stage) return;
    screen.open(stage);
    stage.canvas.on('resized', () => mgrDirector.onViewResize());
  }

  // ---- views

  /** a new view that is not yet on the screen; nothing for a name that no view has */
  static createView<T extends ViewBase = NamedView>(name: string, context?: T['context'] | null): NoInfer<T> {
    const type = viewClass(name);
    if (!type) {
      host.error(`mgrDirector.createView: there is no view "${name}"`);
      return undefined as unknown as T;
    }
    const given: ViewContext = context ?? {};
    given.__viewName = name;
    return new type(given) as T;
  }

  /** `openDialog<vBagDialog>('vBagDialog', { … })` checks the context's fields */
  static openDialog<T extends DialogBase = NamedView<DialogBase>>(
    name: string,
    context?: T['context'] | null,
    flag?: boolean,
  ): NoInfer<T> {
    const dialog = mgrDirector.createView<T>(name, context);
    dialog?.openDialog(flag);
    return dialog;
  }

  /** replaces the scene at once */
  static enterScene(name: string, context?: NamedView['context']): void {
    mgrDirector.endWarp();
    mgrDirector.removeCurScene();
    MsgHandler.announce('MSG_WARP_SCENE_START');
    const given: ViewContext = context ?? {};
    given.warpDelayTime = 0;
    given.viewName = name;
    mgrDirector.showScene(name, given);
    MsgHandler.announce('MSG_WARP_SCENE_COMPLETED', given);
  }

  /** replaces the scene behind a short film */
  static warpSceneWithEffect(name: string, context?: NamedView['context']): void {
    mgrDirector.warpSceneWithEffect1(name, context);
  }

  /** the same; the function runs at the end */
  static warpSceneWithEffect1(name: string, context?: NamedView['context'], callback?: () => void): void {
    mgrDirector.endWarp();
    const given: ViewContext = context ?? {};
    const blocker = mgrDirector.coverScreen();
    const wind = new EffectGoneWithWind('test_gone_with_wind');
    const black = new LayerColor({ r: 0, g: 0, b: 0 });
    black.setContentSize(mgrDirector.fullWidth, mgrDirector.fullHeight);
    mgrDirector.keepPicture(black);
    const warp = mgrDirector.createView<vWarpSceneNode>('vWarpSceneNode');
    warp.setFinishCb(() => {
      warp.destroy();
      if (callback) attempt('what follows a change of scene', callback);
      blocker.destroy();
      MsgHandler.announce('MSG_WARP_SCENE_COMPLETED', given);
    });
    mgrDirector.removeCurScene();
    MsgHandler.announce('MSG_WARP_SCENE_START');
    warp.setEnterCb(() => {
      given.fOnLoadFinished = () => warp.loadFinish();
      given.viewName = name;
      if (!mgrDirector.showScene(name, given)) warp.loadFinish();
      wind.destroy();
      black.destroy();
    });
    mgrDirector.warpNodes = [blocker, wind, black, warp];
    const root = mgrDirector.getRoot();
    root.addChild(black, layers.GLOBAL_ORDER_WARP + 6);
    root.addChild(wind, layers.GLOBAL_ORDER_WARP + 7);
    root.addChild(warp, layers.GLOBAL_ORDER_WARP + 8);
  }

  /** what was seen last stays under the leaves until the eye has closed */
  private static keepPicture(cover: SceneNode): void {
    const picture = mgrDirector.getRoot().stage?.capture(mgrDirector.getCanvas());
    if (!picture) return;
    const node = new SceneNode('lastPicture');
    node.setSize(mgrDirector.fullWidth, mgrDirector.fullHeight);
    node.addComponent(Sprite, { picture });
    cover.addChild(node);
  }

  /** takes away the scene and every dialog */
  static removeCurScene(): void {
    mgrDirector.getSceneRoot().removeAllChildren();
    DialogBase.destroyAll();
  }

  /** Where a scene can't be made the game's own way out is shown; false when there is none. */
  private static showScene(name: string, context: ViewContext): boolean {
    let scene = mgrDirector.makeScene(name, context);
    if (!scene) {
      const instead = ports.sceneInsteadOf(name);
      const { fOnLoadFinished } = context;
      scene = instead ? mgrDirector.makeScene(instead, { fOnLoadFinished, viewName: instead }) : undefined;
    }
    if (scene) mgrDirector.getSceneRoot().addChild(scene);
    return !!scene;
  }

  private static makeScene(name: string, context: ViewContext): ViewBase | undefined {
    return attempt(`making the scene "${name}"`, () => mgrDirector.createView(name, context));
  }

  /** keeps every touch from the scenes while they change */
  private static coverScreen(): SceneNode {
    const blocker = new SceneNode('warpBlocker');
    blocker.setSize(mgrDirector.fullWidth, mgrDirector.fullHeight);
    new TouchTracking(blocker, () => host.log(' touch loading mask '), true);
    mgrDirector.getRoot().addChild(blocker, layers.GLOBAL_ORDER_WARP + 5);
    return blocker;
  }

  /** what plays at every tap once `registerRootClick` was called; the tips manager brings it */
  static rootClickEffect: ((x: number, y: number) => void) | null = null;

  static registerRootClick(): void {
    const play = (touch: SceneTouch) => {
      touch.passOn();
      mgrDirector.rootClickEffect?.(touch.location.x, touch.location.y);
    };
    mgrDirector.getRoot().on('touchstart', play, mgrDirector, true);
  }

  /** whether the film between two scenes still covers the screen */
  static isWarping(): boolean {
    return mgrDirector.warpNodes.some((node) => node.isValid);
  }

  /** a new change of scene puts an end to one that is still under way */
  private static endWarp(): void {
    for (const node of mgrDirector.warpNodes) node.destroy();
    mgrDirector.warpNodes = [];
  }

  // ---- layers and sizes

  static getRoot(): SceneNode {
    return screen.layer('root');
  }
  static getSceneRoot(): SceneNode {
    return screen.layer('sceneRoot');
  }
  static getUIRoot(): SceneNode {
    return screen.layer('UIRoot');
  }
  static getCanvas(): SceneNode {
    return screen.canvas;
  }
  static getMainCamera(): Camera | null {
    return screen.canvas.getChildByName('Main Camera')?.getComponent(Camera) ?? null;
  }

  /** the design area, which layouts fill */
  static get width(): number {
    return screen.size.width;
  }
  static get height(): number {
    return screen.size.height;
  }
  static get size(): Size {
    return screen.size;
  }
  /** everything that is seen */
  static get fullWidth(): number {
    return screen.fullSize.width;
  }
  static get fullHeight(): number {
    return screen.fullSize.height;
  }
  static get fullSize(): Size {
    return screen.fullSize;
  }
  /** height of what is seen below the design area */
  static getBottomSurplusHeight(_flag?: boolean): number {
    return (screen.fullSize.height - screen.size.height) / 2;
  }

  static refreshSceneSize(): void {
    screen.refresh(RESOLUTION_RANGE);
  }
  /** measures the screen by another range and tells the scene */
  static refreshCurrentSceneSize(range: SizeRange): void {
    screen.refresh(range);
    MsgHandler.sendMsg('MSG_VIEW_RESIZE');
  }
  static onViewResize(): void {
    screen.refresh();
    MsgHandler.sendMsg('MSG_VIEW_RESIZE');
  }

  // ---- assets

  static readonly tryGetRes = resources.tryGetRes;
  static readonly loadRes = resources.loadRes;
  static readonly preloadRes = resources.preloadRes;
  static readonly preloadRess = resources.preloadRess;
  static readonly convertPreLoadRessInfo = resources.convertPreLoadRessInfo;

  /** logs what is under way and how many templates there are */
  static showAssetCache(): void {
    host.log(`assets: ${assets.loading} loading, ${assets.templatePaths().length} templates`);
  }
}
