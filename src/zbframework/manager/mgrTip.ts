import { type Camera, SceneNode, type Vec2 } from '../../engine';
import { Photo } from '../component/Photo';
import { layers } from '../layers';
import { ports } from '../ports';
import { Timer } from '../utils/Timer';
import { DialogBase } from '../view/DialogBase';
import type { ViewBase } from '../view/ViewBase';
import type { GotItem } from '../view/vGotItemDialog';
import type { vMark } from '../view/vMark';
import type { vMsgTip } from '../view/vMsgTip';
import type { PromptContext } from '../view/vPromptDialog';
import { boom, growAndFly, jump } from './flyingIcons';
import { Manager, publish } from './Manager';
import { MsgHandler } from './MsgHandler';
import { mgrDirector } from './mgrDirector';
import { mgrPool } from './mgrPool';
import { mgrSound, SOUND } from './mgrSound';

type Callback = (() => void) | null | undefined;
type AfterRoot<F> = F extends (root: SceneNode, ...rest: infer Rest) => void ? Rest : never;

interface Tip {
  text: string;
  /** in the space of the scene */
  startPosition?: Vec2 | null;
  color?: number | null;
  outlineColor?: number | null;
  deltaY?: number | null;
}

interface GotItemQueue {
  entries: GotItem[][];
  showing: DialogBase | null;
  /** for the end of a talk, a scene or a result */
  waiting: Timer | null;
}

/** from the upper edge of what somebody reads to the middle of a tip */
const TIP_GAP = 36;
/** seconds between two looks whether the story is over */
const PATIENCE = 0.1;

/** Everything that the game says to the player outside its own screens. */
export class mgrTip extends Manager {
  static readonly msgTipQueue: Tip[] = [];
  static msgTipTimer: Timer | null = null;
  /** text shown on this beat: until the next one it counts as waiting */
  private static freshText: string | null = null;
  /** the newest first */
  private static shownTips: vMsgTip[] = [];
  static readonly defaultGotItemQueue: GotItemQueue = { entries: [], showing: null, waiting: null };
  static waitingDialog: DialogBase | null = null;
  static readonly __loadingTipRouters: string[] = [];
  static __loadingTipNode: ViewBase | null = null;
  private static tipRoot: SceneNode | null = null;
  private static keptFree: SceneNode[] = [];
  private static readonly badges = new WeakMap<SceneNode, vMark>();

  static override onLoad(): void {
    super.onLoad();
    publish('mgrTip', mgrTip);
    mgrDirector.rootClickEffect = (x, y) => mgrTip.playAnimNodeOnce('131_shubiao_dianji', x, y);
    // a change of scene takes the open display away; those behind it are still owed
    MsgHandler.registerListeners(mgrTip, {
      MSG_WARP_SCENE_COMPLETED: () => mgrTip.showNextGotItem(mgrTip.defaultGotItemQueue),
      MSG_DIALOG_RESULT: () => mgrTip.giveWay(),
    });
  }

  // ---- prompts

  static alertPrompt0(title: string, content: string): DialogBase {
    return mgrTip.prompt({ title, content, btnTexts: [], callbacks: [] });
  }

  static alertPrompt(title: string, content: string, text: string, callback?: Callback): DialogBase {
    return mgrTip.prompt({ title, content, btnTexts: [text], callbacks: [callback] });
  }

  static alertPrompt2(
    title: string,
    content: string,
    leftText: string,
    rightText: string,
    onLeft?: Callback,
    onRight?: Callback,
    bAd = false,
  ): DialogBase {
    return mgrTip.prompt({ title, content, btnTexts: [leftText, rightText], callbacks: [onLeft, onRight], bAd });
  }

  /** the prompt has room for two buttons: the third is never seen */
  static alertPrompt3(
    title: string,
    content: string,
    text1: string,
    text2: string,
    text3: string,
    callback1?: Callback,
    callback2?: Callback,
    callback3?: Callback,
  ): DialogBase {
    const callbacks = [callback1, callback2, callback3];
    return mgrTip.prompt({ title, content, btnTexts: [text1, text2, text3], callbacks });
  }

  /** a prompt that may bring an advert banner of its own, where the channel asks for it */
  static alertCloseablePrompt(
    title: string,
    content: string,
    leftText: string,
    rightText: string,
    onRight?: Callback,
    bAd = false,
  ): DialogBase {
    if (ports.remoteNumber('b_native_banner_button_show11') !== 1) {
      return mgrTip.alertPrompt2(title, content, leftText, rightText, null, onRight);
    }
    const context = { title, content, btnText: rightText, callback: onRight, bAd };
    return mgrDirector.openDialog('vPromptDialogWithNativeBannerButton', context);
  }

  private static prompt(context: PromptContext): DialogBase {
    return mgrDirector.openDialog('vPromptDialog', { bAd: false, ...context });
  }

  static openWaitingDialog(title: string, text: string): void {
    mgrTip.closeWaitingDialog();
    mgrTip.waitingDialog = mgrTip.alertPrompt0(title, text);
  }
  static isWaitingDialogOpened(): boolean {
    // a change of scene takes it away without a word
    return mgrTip.waitingDialog?.isValid === true;
  }
  static closeWaitingDialog(): void {
    mgrTip.waitingDialog?.closeDialog(true);
    mgrTip.waitingDialog = null;
  }

  static showPicker<T>(title: string, conf: { text: string; value: T }[], callback: (value: T) => void): void {
    mgrDirector.openDialog('vDebugPickerDialog', { title, conf, callback });
  }

  // ---- text tips

  /** Shows a short text, at most one a second. A text that already waits is not shown twice. */
  static showMsgTip(
    text: string,
    startPosition?: Vec2 | null,
    color?: number | null,
    outlineColor?: number | null,
    deltaY?: number | null,
  ): void {
    if (text === mgrTip.freshText || mgrTip.msgTipQueue.some((tip) => tip.text === text)) return;
    mgrTip.msgTipQueue.push({ text, startPosition, color, outlineColor, deltaY });
    if (mgrTip.msgTipTimer) return;
    mgrTip.msgTipTimer = Timer.callLoop(1, () => mgrTip.showNextTip(), true);
    mgrTip.showNextTip();
  }

  private static showNextTip(): void {
    // nobody reads behind the film between two scenes
    if (mgrDirector.isWarping()) return;
    const tip = mgrTip.msgTipQueue.shift();
    mgrTip.freshText = tip?.text ?? null;
    if (!tip) {
      mgrTip.msgTipTimer?.stop();
      mgrTip.msgTipTimer = null;
      return;
    }
    mgrSound.play(SOUND.tip);
    const view = mgrDirector.createView<vMsgTip>('vMsgTip');
    const root = mgrTip.getTipRootNode();
    root.addChild(view);
    view.setText(tip.text);
    if (tip.color !== undefined && tip.color !== null) view.setColorEx(tip.color, tip.outlineColor);
    const { x, y } = tip.startPosition ?? mgrTip.usualPlace();
    view.play(root.toLocal(x, y), tip.deltaY);
    view.waitResourceLoaded(() => mgrTip.makeRoomFor(view));
  }

  /** those that are still being read move up; the same words again take the place of the old ones */
  private static makeRoomFor(newest: vMsgTip): void {
    mgrTip.shownTips = mgrTip.shownTips.filter(({ isValid }) => isValid);
    let below = newest;
    for (const tip of mgrTip.shownTips) {
      if (tip.text === newest.text) tip.goAway();
      if (tip.moveAbove(below)) below = tip;
    }
    mgrTip.shownTips.unshift(newest);
  }

  /** What matters beside a result that is about to be shown: it is told when that has been read. */
  static tellAfterwards(text: string): void {
    mgrTip.whenRead(() => mgrTip.showMsgTip(text));
  }

  /** a result, or the next step, has overtaken what tips say, and nothing lies over it */
  static giveWay(): void {
    mgrTip.msgTipQueue.length = 0;
    for (const tip of mgrTip.shownTips) if (tip.isValid) tip.goAway();
  }

  /** another day has begun: what was said in the last one is seen no more */
  static clearMsgTips(): void {
    mgrTip.msgTipQueue.length = 0;
    for (const tip of mgrTip.shownTips) tip.destroy();
  }

  /** as long as this node can be seen, tips rise above it: somebody reads there; the latest one counts */
  static keepFree(node: SceneNode): void {
    mgrTip.keptFree = [...mgrTip.keptFree.filter(({ isValid }) => isValid), node];
  }

  private static usualPlace(): Vec2 {
    const keptFree = mgrTip.keptFree.findLast((node) => node.isValid && node.activeInTree);
    const x = 0.5 * mgrDirector.width;
    if (!keptFree) return { x, y: 0.6 * mgrDirector.height };
    return { x, y: keptFree.toWorld(0, (1 - keptFree.anchorY) * keptFree.height).y + TIP_GAP };
  }

  /** holds tips and flying icons, over the dialogs */
  static getTipRootNode(): SceneNode {
    if (!mgrTip.tipRoot?.isValid || mgrTip.tipRoot.parent !== mgrDirector.getUIRoot()) {
      mgrTip.tipRoot = new SceneNode('tipRoot');
      mgrDirector.getUIRoot().addChild(mgrTip.tipRoot, layers.GLOBAL_ORDER_TIP);
    }
    return mgrTip.tipRoot;
  }

  // ---- received items

  /** shows an item that the player has already been given */
  static addGotItemTip(itemId: string | number, amount: number, customerContext?: GotItem['customerContext']): void {
    mgrTip.addGotItemTipGroup([{ itemId, amount, customerContext }]);
  }

  static addGotItemTipGroup(items: GotItem[]): void {
    if (!items.length) return;
    mgrTip.defaultGotItemQueue.entries.push(items);
    mgrTip.showNextGotItem(mgrTip.defaultGotItemQueue);
  }

  /** whether something that was received has still to be shown */
  static isGotItemWaiting(): boolean {
    return mgrTip.defaultGotItemQueue.entries.length > 0;
  }

  /** nothing that was received lies over what somebody reads */
  private static isReading(): boolean {
    return ports.isTelling() || DialogBase.isAnyToBeRead();
  }

  private static whenRead(act: () => void): Timer {
    const look = (timer: Timer) => {
      if (mgrTip.isReading()) return;
      timer.stop();
      act();
    };
    return Timer.callLoop(PATIENCE, look, true);
  }

  private static showNextGotItem(queue: GotItemQueue): void {
    if (queue.showing?.isValid || queue.waiting) return;
    queue.showing = null;
    if (queue.entries.length && mgrTip.isReading()) {
      queue.waiting = mgrTip.whenRead(() => {
        queue.waiting = null;
        mgrTip.showNextGotItem(queue);
      });
      return;
    }
    const items = queue.entries.shift();
    if (!items) return;
    const fOnDialogClose = () => mgrTip.showNextGotItem(queue);
    queue.showing = mgrDirector.openDialog('vGotItemDialog', { items, fOnDialogClose });
  }

  // ---- badges and icons

  /** Shows a count on a node, or takes it away at 0. */
  static setCountBadgeValue(
    node: SceneNode,
    count: number,
    badgeViewName: string,
    dx: number | null = -5,
    dy: number | null = -5,
    scale = 1,
  ): void {
    let badge = mgrTip.badges.get(node);
    if (count <= 0) {
      badge?.destroy();
      mgrTip.badges.delete(node);
      return;
    }
    if (!badge?.isValid) {
      badge = mgrDirector.createView<vMark>(badgeViewName);
      if (!badge) return;
      mgrTip.badges.set(node, badge);
      badge.setPosition((0.8 * node.width) / 2 + (dx ?? 0), (0.8 * node.height) / 2 + (dy ?? 0));
      badge.scale = scale;
      node.addChild(badge, 99);
    }
    badge.setCount(count);
  }

  static showItemBoomTo(...flight: AfterRoot<typeof boom>): void {
    boom(mgrTip.getTipRootNode(), ...flight);
  }
  static showItemJumpTo(...flight: AfterRoot<typeof jump>): void {
    jump(mgrTip.getTipRootNode(), ...flight);
  }
  static showItemGenerateFlyTo(...flight: AfterRoot<typeof growAndFly>): void {
    growAndFly(mgrTip.getTipRootNode(), ...flight);
  }

  static playAnimNodeOnce(animNodeId: string | number, x: number, y: number): void {
    const node = mgrPool.get('animNode', animNodeId);
    if (!node) return;
    const root = mgrTip.getTipRootNode();
    const { x: localX, y: localY } = root.toLocal(x, y);
    node.setPosition(localX, localY);
    root.addChild(node);
    node.registerEventCallback((_event, kind) => {
      if (kind !== 'finished') return;
      node.removeFromParent();
      mgrPool.put(node);
    });
    node.play();
  }

  static playParticleOnce(particleId: string | number, x: number, y: number): void {
    const node = mgrPool.get('particle', particleId);
    if (!node) return;
    const root = mgrTip.getTipRootNode();
    const { x: localX, y: localY } = root.toLocal(x, y);
    node.setPosition(localX, localY);
    root.addChild(node);
    node.setAutoRemoveOnFinish(true);
  }

  /** keeps what a camera shows as a photo, for a moment; what is asked or told meanwhile lies over it */
  static screenShot(camera?: Camera | null): void {
    const root = mgrDirector.getRoot();
    const picture = root.stage?.capture(camera?.target ?? mgrDirector.getSceneRoot());
    if (picture) mgrDirector.getUIRoot().addChild(new Photo(picture), layers.GLOBAL_ORDER_TIP_ICON);
  }

  // ---- loading overlay

  /** Covers the screen until everyone who asked for it has let go of it. */
  static showLoadingTip(router: string, _position?: unknown, opacity = 150, delaySeconds = 0.2): void {
    const routers = mgrTip.__loadingTipRouters;
    if (routers.includes(router)) return;
    routers.push(router);
    if (routers.length > 1) return;
    mgrTip.__loadingTipNode = mgrDirector.createView('vLoadingTip', { delay: delaySeconds, opacity });
    mgrDirector.getRoot().addChild(mgrTip.__loadingTipNode, layers.GLOBAL_ORDER_WARP + 4);
  }

  /** true when the overlay went away */
  static hideLoadingTip(router: string): boolean {
    const routers = mgrTip.__loadingTipRouters;
    const index = routers.indexOf(router);
    if (index >= 0) routers.splice(index, 1);
    if (routers.length || !mgrTip.__loadingTipNode) return false;
    mgrTip.__loadingTipNode.destroy();
    mgrTip.__loadingTipNode = null;
    return true;
  }

  static isShowingLoadingTip(): boolean {
    return mgrTip.__loadingTipNode !== null;
  }

  // ---- adverts and other games

  static showNativeBanner(bannerEventId: string, options?: unknown): void {
    ports.banner.show(bannerEventId, options);
  }

  static showJumpOtherGameBanner(parent: SceneNode, offset: Vec2 = { x: 0, y: 0 }): void {
    if (!ports.banner.canPromote(false)) return;
    const strip = mgrDirector.createView('vGuessYouLike', { x: offset.x, y: offset.y });
    if (!strip) return;
    strip.setPosition(offset.x, offset.y);
    parent.addChild(strip);
  }

  static showJumpOtherGameVertical(parent: SceneNode): void {
    if (!ports.banner.canPromote(true)) return;
    const strip = mgrDirector.createView('vGuessYouLikeVertical');
    if (strip) parent.addChild(strip);
  }

  static hideJumpOtherGameVertical(): void {}
}
