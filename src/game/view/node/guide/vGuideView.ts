/*
 * Puts one tutorial step on the screen and keeps it on its target until the step ends. The step's
 * row of settings decides which parts are made: always a mask, and a hand, a sliding arrow or a
 * tip where asked for. Every frame follow looks up the target afresh and passes its rectangle to
 * the mask, the hand and the tip, while the arrow runs a loop of its own. If the target stays away
 * too long, the manager is told to give up. The proper end is hideAndRemove; being destroyed
 * without it counts as a breakdown and may cancel the tutorial.
 */
import type { GuideRow } from '../../../../../content/schema';
import { call, ease, fadeTo, host, moveTo, type Rect, repeatForever, SceneNode, sequence } from '../../../../engine';
import { ComRocker } from '../../../../zbframework/component/ComRocker';
import type { Spine } from '../../../../zbframework/component/Spine';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrPool } from '../../../../zbframework/manager/mgrPool';
import { mgrSound } from '../../../../zbframework/manager/mgrSound';
import { Timer } from '../../../../zbframework/utils/Timer';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { ViewBase, type ViewContext } from '../../../../zbframework/view/ViewBase';
import { mgrGuide } from '../../../manager/mgrGuide';
import { vGuideArrow } from './vGuideArrow';
import { vGuideMask } from './vGuideMask';
import { vGuideTip } from './vGuideTip';

const FADE = 0.3;
/** how far the hand drags a joystick */
const DRAG = 33;
/** between target and tip */
const GAP = 10;
/** between tip and the edge of the screen */
const EDGE = 14;
const SLIDE_SPEED = 450;
/** the hand is as large as a real one */
const HAND_SCALE = 1.45;
/** Seconds without anything to point at, after which the step gives up: the clock stands still for it. */
const PATIENCE = 5;

/** side of the target → which point of the tip stands there, and towards where */
const SIDES: Record<string, [dx: -1 | 0 | 1, dy: -1 | 0 | 1]> = {
  left: [-1, 0],
  right: [1, 0],
  top: [0, 1],
  bottom: [0, -1],
  leftTop: [-1, 1],
  leftBottom: [-1, -1],
  rightTop: [1, 1],
  rightBottom: [1, -1],
};

/** Shows one step of a tutorial: dark around its target, a hand or an arrow, and a tip. */
export class vGuideView extends ViewBase {
  declare context: ViewContext & { guideId: number; step: number };
  private config!: GuideRow;
  private mask: vGuideMask | null = null;
  private tip: vGuideTip | null = null;
  private arrow: vGuideArrow | null = null;
  private handHolder: SceneNode | null = null;
  private hand: Spine | null = null;
  private bLeaving = false;
  private missing = 0;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { guideId, step } = this.context;
    // Must come first, as addHand, addArrow and follow all read it.
    this.config = mgrGuide.guideConfigs[guideId][step];
    const { maskType, tipContent, tipSureStr, arrowType, soundId } = this.config;
    this.mask = new vGuideMask();
    this.mask.type = maskType;
    this.addChild(this.mask);
    this.mask.waitResourceLoaded(() => this.mask?.fadeIn());
    if (arrowType === 'click') this.addHand();
    if (arrowType === 'slide') this.addArrow();
    if (tipContent) {
      this.tip = new vGuideTip({ tipContent, tipSureStr });
      this.addChild(this.tip);
    }
    for (const part of [this.handHolder, this.tip]) {
      if (!part) continue;
      part.opacity = 0;
      part.run(fadeTo(FADE, 255));
    }
    if (soundId) mgrSound.play(soundId);
    // Places everything at once instead of waiting for the next frame; a dt of 0 adds nothing to
    // the time the target has been missing.
    this.follow(0);
  }

  private addHand(): void {
    const { bFlipArrow, arrowRotate } = this.config;
    const holder = new SceneNode('hand');
    holder.scale = HAND_SCALE;
    if (bFlipArrow) holder.scaleX = -HAND_SCALE;
    // The sign is turned round, so a positive arrowRotate gives a negative angle.
    holder.angle = -arrowRotate;
    this.hand = mgrPool.get('spine', 'xingshouyingdao');
    this.hand.play('mov_1', true);
    holder.addChild(this.hand);
    const target = mgrGuide.getGuideNode(this.config.nodeNames[0]);
    // A target that sits in a joystick gets a dragging hand. The drag moves the hand inside its
    // holder, so follow can go on placing the holder without disturbing it.
    if (target?.parent?.getComponent(ComRocker)) {
      this.hand.run(repeatForever(sequence(moveTo(0.6, DRAG, 0, ease.sineInOut), moveTo(0.6, 0, 0, ease.sineInOut))));
    }
    this.addChild(holder);
    this.handHolder = holder;
  }

  // ---- the sliding arrow

  private addArrow(): void {
    // A function rather than a list, so each round of the arrow asks for the nodes again and
    // follows any that have moved.
    const stops = () => mgrGuide.getGuideNodes(this.config.nodeNames).map((node) => this.boxOf(node));
    if (stops().length < 2) {
      host.warn('vGuideView.playSlideArrowAction nodes not enough!');
      return;
    }
    const arrow = new vGuideArrow();
    if (this.config.bFlipArrow) arrow.scaleX = -1;
    arrow.opacity = 0;
    this.addChild(arrow);
    this.arrow = arrow;
    const slide = () => {
      const [first, ...rest] = stops().map(centre);
      if (!first || this.bLeaving) return;
      arrow.setPosition(first.x, first.y);
      let from = first;
      const ways = rest.map((to) => {
        // The time follows from the distance, so the arrow keeps one average speed on long and
        // short ways: 450 units take 1 second, 900 take 2.
        const way = moveTo(Math.hypot(to.x - from.x, to.y - from.y) / SLIDE_SPEED, to.x, to.y);
        // The next way is measured from this stop, so the stops must be gone through in order.
        from = to;
        return way;
      });
      // The closing call starts the next round with fresh positions. The loop ends by itself when
      // no node is found or the view is leaving.
      arrow.run(sequence(fadeTo(FADE, 255), ...ways, fadeTo(FADE, 0), call(slide)));
    };
    slide();
  }

  // ---- every frame

  override update(dt: number): void {
    super.update(dt);
    if (!this.bLeaving) this.follow(dt);
  }

  private follow(dt: number): void {
    const rect = this.targetRect();
    // Comes first, so nothing is placed any more once the step has been given up.
    if (this.giveUp(rect, dt)) return;
    this.mask?.setRect(rect);
    if (this.handHolder) {
      this.handHolder.active = !!rect;
      if (rect) this.handHolder.position = centre(rect);
    }
    this.placeTip(rect);
  }

  private targetRect(): Rect | null {
    const node = mgrGuide.getGuideNode(this.config.nodeNames[0]);
    if (!node?.activeInTree) return null;
    // Margins in the order left, top, right, bottom, each 0 if left out. With 5 left and 15 right,
    // a box at x 10 and 100 wide becomes one at x 5 and 120 wide.
    const [left = 0, top = 0, right = 0, bottom = 0] = this.config.nodeExt;
    const box = this.boxOf(node);
    const rect = {
      x: box.x - left,
      y: box.y - bottom,
      width: box.width + left + right,
      height: box.height + top + bottom,
    };
    const { fullWidth, fullHeight } = mgrDirector;
    const { x, y } = centre(rect);
    // A target whose centre is off the screen counts as missing, even if part of it can still be
    // seen.
    return Math.abs(x) < fullWidth / 2 && Math.abs(y) < fullHeight / 2 ? rect : null;
  }

  private boxOf(node: SceneNode): Rect {
    return Tools.convertRectToNodeSpace(this, node.worldBox());
  }

  /** A target that has gone, with its dialog say, would hold the clock for ever. The tutorial begins again with its screen. */
  private giveUp(rect: Rect | null, dt: number): boolean {
    // A step that names no node is never missing its target, and an open dialog stops the count.
    const bMissing = !rect && this.config.nodeNames.length > 0 && !DialogBase.hasDialogExists();
    // Only an unbroken absence counts: one frame with the target back, or with a dialog open,
    // starts the seconds again from 0.
    this.missing = bMissing ? this.missing + dt : 0;
    if (this.missing < PATIENCE) return false;
    mgrGuide.giveUp();
    return true;
  }

  private placeTip(rect: Rect | null): void {
    const { tip, config } = this;
    // The tip loads separately from this view; until it is ready each frame simply tries again.
    if (!tip?.isResourceLoaded()) return;
    const [offsetX, offsetY] = config.tipOffset;
    if (!rect) {
      tip.stand(0.5, 0.5);
      tip.setPosition(offsetX, offsetY);
      return;
    }
    // No direction means left; an unknown one gives 0 0, which centres the tip on the target.
    const [dx, dy] = SIDES[config.tipDir || 'left'] ?? [0, 0];
    // The tip's near side goes to the target: for right, dx is 1 and the anchor 0, the tip's left
    // edge.
    tip.stand(0.5 - dx / 2, 0.5 - dy / 2);
    const { x, y } = centre(rect);
    // For a target 100 wide centred on 0 and a tip to its right, this is 50 + 10 = 60, plus the
    // step's offset.
    const at = x + dx * (rect.width / 2 + GAP) + offsetX;
    tip.setPosition(keepInside(tip, at), y + dy * (rect.height / 2 + GAP) + offsetY);
    // Needs the position set just above: the difference is how far keepInside pushed the tip, and
    // the tail moves back by as much.
    tip.pointTo(at - tip.x);
  }

  // ---- the end

  hideAndRemove(): void {
    if (this.bLeaving) return;
    this.bLeaving = true;
    this.mask?.fadeOut();
    for (const part of [this.handHolder, this.arrow, this.tip]) {
      // Stopping first also breaks the arrow's loop, which would otherwise work against the fade.
      part?.stopActions();
      part?.run(fadeTo(FADE, 0));
    }
    Timer.callLater(FADE, () => this.destroy(), this);
  }

  override onDestroy(): void {
    super.onDestroy();
    if (this.hand) {
      this.hand.removeFromParent();
      // The hand goes back to the pool for others to use, so the shift left over from a drag is
      // undone.
      this.hand.setPosition(0, 0);
      mgrPool.put(this.hand);
      this.hand = null;
    }
    if (this.bLeaving) return;
    host.warn('vGuideView.onCleanup 引导异常退出，并没有调用过hideAndRemove函数');
    host.warn('  尝试取消引导');
    // Only while the manager still holds this very view; if another has taken its place, that
    // tutorial is left running.
    if (mgrGuide.guideView === this) mgrGuide.cancelGuide();
  }
}

const centre = ({ x, y, width, height }: Rect) => ({ x: x + width / 2, y: y + height / 2 });

function keepInside({ anchorX, width }: SceneNode, x: number): number {
  const room = mgrDirector.fullWidth / 2 - EDGE;
  // On a screen 800 wide room is 386, so a centred tip 200 wide may stand from -286 to 286. If the
  // tip is too wide for both edges, the left one wins.
  return Math.max(-room + anchorX * width, Math.min(room - (1 - anchorX) * width, x));
}
