import { type ClipData, fadeTo, host, playClip, type SceneNode } from '../../engine';
import type { SceneTouch } from '../component/EventTouchEx';
import { LayerColor } from '../component/LayerColor';
import { ScleableButton } from '../component/ScleableButton';
import { layers } from '../layers';
import { publish, unpublish } from '../manager/Manager';
import { MsgHandler } from '../manager/MsgHandler';
import { mgrSound, SOUND } from '../manager/mgrSound';
import { attempt } from '../utils/attempt';
import { tryGetRes } from '../utils/resources';
import { TouchTracking } from '../utils/TouchTracking';
import { screen } from './screen';
import { picturesOf, waitForPictures } from './showComplete';
import { ViewBase, type ViewContext } from './ViewBase';
import { vLoadingTip } from './vLoadingTip';

export const DIALOG_OPEN_CLIP = '2d/animation/defaultDialogOpen';
export const DIALOG_CLOSE_CLIP = '2d/animation/defaultDialogClose';
/** the dark is a sheer cloth: at a full shadow's 220 the city still shows through, 62 % dark */
const SHADOW_SHEER = 184;
/** seconds after which a wheel turns for what is still on its way */
const WHEEL_AFTER = 0.2;
/** seconds in which the scene behind grows dark, and light again */
const DIM_TIME = 0.2;
/** buttons by which players leave a screen */
const WAY_OUT = /button(Close|Back)/;

/** A view that opens over the scene, on a shadow that keeps touches from what lies behind. */
export class DialogBase extends ViewBase {
  /** the latest dialog of each name, as long as it lives */
  static readonly CUR_VIEWS: Record<string, DialogBase> = {};
  static readonly ACTION_TAG_OPEN = 1;
  static readonly ACTION_TAG_CLOSE = 2;
  /** opened and not yet gone */
  private static readonly opened = new Set<DialogBase>();

  /** hides the world and the HUD while the dialog is open */
  bFullScreen = false;
  /** opens without its animation, as for a context that asks for it */
  bImmediately = false;
  /** the game's clock goes on */
  bTimeLapse = false;
  /** a result or a question: what the player has received is shown after it */
  bToBeRead = false;
  /** heard as it opens and closes, unless it does so at once */
  openSound = SOUND.open;
  closeSound = SOUND.close;
  /** some of its pictures are still on their way: whatever runs against the clock rests */
  bAwaitsPictures = false;
  bClosing = false;
  bOpenCompleted = false;
  DEFAULT_SHADOW_OPACITY = 220;
  layerShadow: LayerColor | null = null;
  private readonly _viewName: string;

  constructor(context?: (ViewContext & Record<string, any>) | null) {
    super(context);
    this._viewName = this.context.__viewName ?? '';
    if (!this._viewName) return;
    DialogBase.CUR_VIEWS[this._viewName] = this;
    publish(this._viewName, this);
  }

  // ---- all dialogs

  static get GLOBAL_DIALOG_COUNT(): number {
    return DialogBase.opened.size;
  }
  /** also those that a later dialog of the same name has taken out of the list */
  static get openDialogs(): DialogBase[] {
    return [...DialogBase.opened];
  }
  static hasDialogExists(): boolean {
    return DialogBase.GLOBAL_DIALOG_COUNT > 0;
  }
  static isDialogExist(): boolean {
    return DialogBase.listed().length > 0;
  }
  /** also while one is on its way that may turn out to be a result */
  static isAnyToBeRead(): boolean {
    return DialogBase.openDialogs.some((dialog) => dialog.bToBeRead || !dialog.isResourceLoaded());
  }
  static isFullScreen(): boolean {
    return DialogBase.listed().some((dialog) => dialog.hidesWorld());
  }
  /** whether the game's clock runs: no dialog is open, or one that lets it run */
  static isTimeLapse(): boolean {
    const dialogs = DialogBase.listed();
    return dialogs.length === 0 || dialogs.some(({ bTimeLapse, bAwaitsPictures }) => bTimeLapse && !bAwaitsPictures);
  }
  static clearViews(): void {
    for (const name of Object.keys(DialogBase.CUR_VIEWS)) delete DialogBase.CUR_VIEWS[name];
  }
  /** takes every dialog away without a word, for a change of scene */
  static destroyAll(): void {
    for (const dialog of DialogBase.openDialogs) dialog.destroy();
    DialogBase.clearViews();
  }

  private static listed(): DialogBase[] {
    return Object.values(DialogBase.CUR_VIEWS);
  }

  // ---- for subclasses

  isShadowEnabled(): boolean {
    return true;
  }
  getShadowOpacity(): number {
    return this.DEFAULT_SHADOW_OPACITY;
  }
  isClickShadowClose(): boolean {
    return false;
  }
  playOpenDialogSound(): void {}
  onOpenDialogCompleted(): void {}
  /** nobody can play at a table that is still empty */
  protected beginsComplete(): boolean {
    return this.bFullScreen;
  }
  /** what such a screen shows first, beside the pictures in its template */
  protected morePictures(): string[] {
    return [];
  }
  _isFullscreenDialog(): boolean {
    return false;
  }

  /** The end of something is told here: tips give way to it, whatever it has overtaken. */
  becomeResult(): void {
    this.bToBeRead = true;
    MsgHandler.announce('MSG_DIALOG_RESULT');
  }

  // ---- life

  getDialogName(): string {
    return this._viewName;
  }

  /** puts the dialog on the screen; the flag is free for subclasses */
  openDialog(_flag?: boolean): void {
    if (DialogBase.opened.has(this)) return;
    DialogBase.opened.add(this);
    // two thumbs on two buttons open one dialog
    screen.stage?.touches.spendAll();
    if (this.isShadowEnabled()) this.addShadow();
    screen.layer('UIRoot').addChild(this, this.context.globalDialogzIndex || layers.GLOBAL_ORDER_DIALOG);
  }

  override onLoad(): void {
    if (this.bImmediately) this.context.bImmediately = true;
    this.on('fault', this.onFault, this);
    MsgHandler.announce('MSG_DIALOG_ONLOAD', this.announcement());
    super.onLoad();
    if (!this.context.bImmediately) this.fadeShadow(0, this.getShadowOpacity());
    this.waitResourceLoaded(() => this.playOpening());
  }

  protected override prepare(template: string, begin: () => void): void {
    if (!this.beginsComplete()) {
      begin();
      return;
    }
    let wheel: vLoadingTip | null = null;
    let bBegun = false;
    const start = () => {
      bBegun = true;
      wheel?.destroy();
      begin();
    };
    const complete = () => {
      this.bAwaitsPictures = false;
    };
    this.bAwaitsPictures = true;
    waitForPictures(this, [...picturesOf(template), ...this.morePictures()], start, complete);
    if (bBegun) return;
    wheel = new vLoadingTip({ delay: WHEEL_AFTER, opacity: 0 });
    this.addChild(wheel);
  }

  /** nobody could leave a screen that has been built by half */
  protected override finishLoading(root: SceneNode): void {
    try {
      super.finishLoading(root);
    } catch (error) {
      host.error(`"${this._viewName}" could not be filled:`, error);
      this.breakOff();
    }
  }

  private onFault(): void {
    if (!this.hasWayOut()) this.breakOff();
  }

  private hasWayOut(): boolean {
    let bFound = false;
    this.nodeResource?.walk(({ name, activeInTree }) => {
      bFound ||= activeInTree && WAY_OUT.test(name);
    });
    return bFound;
  }

  /** After a fault that nobody but the dialog itself could get over: it goes, and what follows it goes on. */
  protected breakOff(): void {
    this.closeDialog(true);
  }

  /** the close button of a panel closes it, unless the dialog has other plans for it */
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    if (!this.nodeResource || this.nodeResource === this) return;
    const close = this._buildNodeMapping(this.nodeResource).get('CC_buttonClose')?.getComponent(ScleableButton);
    if (close && !close.fOnTouchCallback) this.onTap(close, () => this.closeDialog());
  }

  protected override onAppeared(): void {
    screen.stage?.touches.cover();
  }

  override update(dt: number): void {
    super.update(dt);
    if (this.layerShadow) this.layerShadow.opacity = this.hidesWorld() ? 0 : SHADOW_SHEER;
  }

  /** closes with an animation, or at once, also when the animation has begun */
  closeDialog(bImmediately = false): void {
    if (this.bClosing && !bImmediately) return;
    this.bClosing = true;
    screen.stage?.touches.uncover();
    this.nodeResource?.stopActions(DialogBase.ACTION_TAG_OPEN);
    if (bImmediately) {
      this.finishClosing();
      return;
    }
    mgrSound.play(this.closeSound);
    this.fadeShadow(this.layerShadow?.nodeSprite.opacity ?? 0, 0);
    this.playDialogClip(DIALOG_CLOSE_CLIP, DialogBase.ACTION_TAG_CLOSE, () => this.finishClosing());
  }

  override onDestroy(): void {
    super.onDestroy();
    if (DialogBase.CUR_VIEWS[this._viewName] === this) delete DialogBase.CUR_VIEWS[this._viewName];
    unpublish(this._viewName, this);
    DialogBase.opened.delete(this);
  }

  /** of the close button, where a dialog has one */
  onTouchButtonClose(touch: SceneTouch): void {
    if (touch.isClick()) this.closeDialog();
  }

  onTouchLayerShadow(touch: SceneTouch): void {
    if (!touch.isClick()) return;
    if (!this.bOpenCompleted) {
      host.warn('DialogBase.onTouchLayerShadow dialog is opening');
      return;
    }
    if (!this.isClickShadowClose()) return;
    MsgHandler.sendMsg('MSG_GUIDE_POINT', { id: 'DialogBase.shadow.click' });
    this.closeDialog();
  }

  /** what others hear of the open dialog */
  protected announcement(): Record<string, unknown> {
    return {
      viewName: this._viewName,
      dialog: this,
      customUuid: this.getNodeCustomUuid(),
      zIndex: this.context.globalDialogzIndex || layers.GLOBAL_ORDER_DIALOG,
      bDisableInt: this.context.bDisableInt,
    };
  }

  /** a dialog on its way out has already been answered: the second of two quick taps counts nothing */
  protected override acceptsTouches(): boolean {
    return super.acceptsTouches() && !this.bClosing;
  }

  /** not while its pictures are still on their way */
  private hidesWorld(): boolean {
    return this.bFullScreen && this.nodeResource?.drawn === true;
  }

  private addShadow(): void {
    const shadow = new LayerColor({ r: 0x22, g: 0x10, b: 0x0a, a: this.getShadowOpacity() });
    shadow.opacity = SHADOW_SHEER;
    this.layerShadow = shadow;
    this.addChild(shadow, -1);
    const cover = () => shadow.setContentSize(screen.fullSize.width, screen.fullSize.height);
    cover();
    const root = screen.layer('UIRoot');
    root.on('sizechanged', cover, this);
    this.onPreDestroy(() => root.off('sizechanged', cover, this));
    new TouchTracking(shadow, (touch) => this.onTouchLayerShadow(touch), true);
  }

  private fadeShadow(from: number, to: number): void {
    const tint = this.layerShadow?.nodeSprite;
    if (!tint) return;
    tint.stopActions();
    tint.opacity = from;
    tint.run(fadeTo(DIM_TIME, to));
  }

  private playOpening(): void {
    if (this.bClosing) return;
    this.playOpenDialogSound();
    if (this.context.bImmediately) this.finishOpening();
    else {
      mgrSound.play(this.openSound);
      this.playDialogClip(DIALOG_OPEN_CLIP, DialogBase.ACTION_TAG_OPEN, () => this.finishOpening());
    }
  }

  private finishOpening(): void {
    this.bOpenCompleted = true;
    this.onOpenDialogCompleted();
  }

  private finishClosing(): void {
    if (!this.isValid) return;
    this.destroy();
    const { fOnDialogClose } = this.context;
    if (fOnDialogClose) attempt(`what follows "${this._viewName}"`, fOnDialogClose);
    MsgHandler.announce('MSG_DIALOG_CLOSE', { viewName: this._viewName, customUuid: this.getNodeCustomUuid() });
  }

  /** Animations are an extra: without the clip, or without a template, what follows them happens at once. */
  private playDialogClip(path: string, tag: number, done: () => void): void {
    const root = this.nodeResource;
    const clip: ClipData | null = tryGetRes(path, 'clip');
    if (root && root !== this && clip) root.run(playClip(clip, done), tag);
    else done();
  }
}
