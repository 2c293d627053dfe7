/*
 * Darkens the screen around a target rectangle, rings it with light and decides which touches stop
 * at this view. The owner sets the type, then hands in the target through setRect, as often as it
 * likes; acceptsTouch and draw both work from that stored rectangle. After the target is known,
 * update shrinks the drawn hole onto it. A click that lands here is announced as a message, and
 * quick taps into the lower left corner open a dialog for skipping. Once fadeOut has been called
 * the view takes no more touches.
 */
import { fadeTo, Graphics, type Rect, SceneNode, Sprite } from '../../../../engine';
import { layers } from '../../../../zbframework/layers';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { Timer } from '../../../../zbframework/utils/Timer';
import { TouchTracking } from '../../../../zbframework/utils/TouchTracking';
import { ViewBase } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrGuide } from '../../../manager/mgrGuide';

export enum GuideMaskType {
  none_passAll = 0,
  none_blockkAll = 1,
  none_passHole = 2,
  mask_passAll = 3,
  mask_blockAll = 4,
  mask_passHole = 5,
}

const FADE = 0.3;
const DARKNESS = 153;
const LIGHT = 0xfff3c0;
const HALO = 0xffe27a;
const CORNER = 20;
/** the hole closes in on its target from twice the size */
const WIDE = 2;
/** taps into the corner that lead out of the tutorial, each so soon after the one before */
const SKIP_TAPS = 20;
const SKIP_SECONDS = 0.5;

const Screen = withNodes(ViewBase, 'node/vGuideMask', {
  CC_nodeDark: SceneNode,
  CC_nodeLeft: SceneNode,
  CC_nodeRight: SceneNode,
  CC_nodeTop: SceneNode,
  CC_nodeBottom: SceneNode,
  CC_nodeHole: Sprite,
  CC_nodeRing: Graphics,
  CC_nodeLeftBottom: SceneNode,
});

/**
 * Rests on the order of the enum: the dark types must stay numbered from mask_passAll upwards.
 */
const isDark = (type: GuideMaskType) => type >= GuideMaskType.mask_passAll;
const blocksAll = (type: GuideMaskType) =>
  type === GuideMaskType.none_blockkAll || type === GuideMaskType.mask_blockAll;
const passesHole = (type: GuideMaskType) =>
  type === GuideMaskType.none_passHole || type === GuideMaskType.mask_passHole;

/** Lets the player see and touch only what a step is about. */
export class vGuideMask extends Screen {
  /**
   * Set it before the resource has loaded: draw reads it, but assigning it does not draw again.
   */
  type = GuideMaskType.none_passAll;
  private rect: Rect | null = null;
  private bLeaving = false;
  private taps = 0;
  private lastTap: Timer | null = null;
  /** of the hole: grows to 1 */
  private closeness = 0;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.fitScreen();
    MsgHandler.registerListeners(this, { MSG_VIEW_RESIZE: () => this.fitScreen() });
    new TouchTracking(
      this,
      (touch) => {
        if (touch.isClick()) MsgHandler.announce('MSG_GUIDE_POINT', { id: 'vGuideMask.click' });
      },
      true,
    );
    new TouchTracking(
      this.nodeLeftBottom,
      (touch) => {
        if (touch.bBegin) touch.passOn();
        if (touch.isClick()) this.countTap();
      },
      true,
    );
  }

  /**
   * The view's origin is the middle of the screen, so the lower left corner lies at minus half of
   * each side. Drawing again is needed because the dark panels reach to the edges.
   */
  private fitScreen(): void {
    const { fullWidth, fullHeight } = mgrDirector;
    this.setSize(fullWidth, fullHeight);
    this.nodeLeftBottom.setPosition(-fullWidth / 2, -fullHeight / 2);
    this.draw();
  }

  // ---- touches

  /** Without anything to touch in the dark, everything can be touched: nobody may be caught here. */
  override acceptsTouch(x: number, y: number): boolean {
    // Comes before the type checks, so even a type that blocks all lets touches through during the
    // fade.
    if (this.bLeaving) return false;
    if (blocksAll(this.type)) return true;
    const { rect } = this;
    if (!passesHole(this.type) || !rect) return false;
    // Only touches outside the target are taken; one inside it or exactly on its edge is refused
    // here. The test uses the target itself, not the wider hole still closing in on the screen.
    return x < rect.x || x > rect.x + rect.width || y < rect.y || y > rect.y + rect.height;
  }

  private countTap(): void {
    // The timer does nothing when it ends; it only tells whether the last tap was under half a
    // second ago. A tap in time adds one, a later one starts again at 1, and the twentieth in a
    // row opens the dialog.
    this.taps = this.lastTap?.isRunning() ? this.taps + 1 : 1;
    this.lastTap?.stop();
    this.lastTap = Timer.callLater(SKIP_SECONDS, () => {}, this);
    if (this.taps < SKIP_TAPS) return;
    // Back to zero, so that a further tap doesn't open a second dialog at once.
    this.taps = 0;
    mgrDirector.openDialog('vPromptDialog', {
      title: '提示',
      content: '是否跳过新手引导？',
      btnTexts: ['取消', '跳过'],
      callbacks: [null, () => mgrGuide._debugCancelDebug()],
      globalDialogzIndex: layers.GLOBAL_ORDER_DIALOG + 1,
    });
  }

  // ---- looks

  /** the target in this view's space, or nothing while there is none */
  setRect(rect: Rect | null): void {
    const { rect: old } = this;
    // Callers may pass the target every frame, so shifts under half a unit on all four values are
    // skipped. The comparison is with the last rectangle kept, not the last one passed, so a slow
    // drift is still taken up once it adds up to half a unit.
    const bSame = rect && old ? SIDES.every((side) => Math.abs(rect[side] - old[side]) < 0.5) : rect === old;
    if (bSame) return;
    this.rect = rect;
    this.draw();
  }

  fadeIn(): void {
    if (this.bLeaving) return;
    this.nodeDark.run(fadeTo(FADE, DARKNESS));
    this.nodeRing.node.run(fadeTo(FADE, 255));
  }

  fadeOut(): void {
    // Set before the resource check, so a mask told to leave while still loading won't fade in
    // afterwards.
    this.bLeaving = true;
    if (!this.isResourceLoaded()) return;
    for (const node of [this.nodeDark, this.nodeRing.node]) {
      node.stopActions();
      node.run(fadeTo(FADE, 0));
    }
  }

  override update(dt: number): void {
    super.update(dt);
    if (this.closeness >= 1 || !this.rect || !this.isResourceLoaded()) return;
    // Takes FADE seconds in all, counted from when both target and resource are there. It is never
    // set back, so a target that moves later is drawn at its true size at once.
    this.closeness = Math.min(1, this.closeness + dt / FADE);
    this.draw();
  }

  private draw(): void {
    if (!this.isResourceLoaded()) return;
    const { rect, width, height } = this;
    // A type that lets touches through its hole shows no dark while there is no target, in step
    // with acceptsTouch, which then refuses everything.
    const bShown = isDark(this.type) && !(passesHole(this.type) && !rect);
    this.nodeDark.active = bShown;
    this.nodeRing.node.active = bShown && !!rect;
    if (!bShown) return;
    const left = -width / 2;
    const bottom = -height / 2;
    // Without a target the hole is empty and sits in the middle: the left and right panels then
    // cover half the screen each, and the other two have no width.
    const hole = rect ? this.holeAround(rect) : { x: 0, y: 0, width: 0, height: 0 };
    const top = hole.y + hole.height;
    // Left and right run the full height, while top and bottom fill only the hole's width between
    // them, so the panels don't overlap and the dark is even.
    place(this.nodeLeft, left, bottom, hole.x - left, height);
    place(this.nodeRight, hole.x + hole.width, bottom, width / 2 - hole.x - hole.width, height);
    place(this.nodeTop, hole.x, top, hole.width, height / 2 - top);
    place(this.nodeBottom, hole.x, bottom, hole.width, hole.y - bottom);
    // A target 80 wide and 72 high counts as round, since 8 is less than 10; at 70 high it
    // doesn't.
    const bRound = !!rect && isRound(rect);
    this.nodeHole.mode = bRound ? 'simple' : 'sliced';
    this.nodeHole.frame = bRound ? '2d/ui/guide/holeRound' : '2d/ui/guide/hole';
    place(this.nodeHole.node, hole.x, hole.y, hole.width, hole.height);
    if (rect) this.drawRing(hole, bRound ? Math.max(hole.width, hole.height) / 2 : CORNER);
  }

  private holeAround({ x, y, width, height }: Rect): Rect {
    // Falls from 1 to 0 as the hole closes. A target 100 wide starts with dx 50 and a hole 200
    // wide; halfway dx is 25 and the hole 150. Adding the same rounded margin on both sides keeps
    // the edges on whole units.
    const more = (WIDE - 1) * (1 - this.closeness);
    const dx = Math.round((width * more) / 2);
    const dy = Math.round((height * more) / 2);
    const at = { x: Math.round(x) - dx, y: Math.round(y) - dy };
    return { ...at, width: Math.round(width) + 2 * dx, height: Math.round(height) + 2 * dy };
  }

  private drawRing({ x, y, width, height }: Rect, radius: number): void {
    const ring = this.nodeRing.clear();
    for (const [out, lineWidth, colour, alpha] of [
      [1, 6, LIGHT, 255],
      [12, 4, HALO, 115],
    ]) {
      ring.lineWidth = lineWidth;
      // The radius grows with the distance, so both lines keep parallel to the hole's corners.
      ring.roundRect(x - out, y - out, width + 2 * out, height + 2 * out, radius + out).stroke(colour, alpha);
    }
  }
}

/** as broad as high: the joystick, the buttons over the city */
const isRound = ({ width, height }: Rect) => Math.abs(width - height) < width / 8;

const SIDES = ['x', 'y', 'width', 'height'] as const;

function place(node: SceneNode, x: number, y: number, width: number, height: number): void {
  // A hole that reaches past the screen's edge gives a panel a negative size, which becomes 0
  // here.
  node.setPosition(x, y);
  node.setSize(Math.max(0, width), Math.max(0, height));
}
