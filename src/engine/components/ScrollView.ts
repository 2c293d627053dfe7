import { Component } from '../core/Component';
import { type Easing, ease } from '../core/easing';
import type { SceneNode } from '../core/SceneNode';
import type { SceneTouch } from '../core/TouchEvent';
import type { Vec2 } from '../core/Vec2';
import { host } from '../host';

/** the finger moved this far before the content follows */
const DRAG_START = 8;
/** beyond this distance a touch is no tap any more, so that cells may lose it */
const TAP_RANGE = 20;
/** how much flatter than steep a drag may be to move a vertical view */
const STEEPNESS = 0.6;
const BOUNCE_TIME = 0.35;
/** content that rolls faster than this is stopped by a tap, slower content seems to stand */
const CATCH_SPEED = 60;

interface Glide {
  fromX: number;
  fromY: number;
  toX: number;
  toY: number;
  time: number;
  duration: number;
  easing: Easing;
  /** code or the wheel asked for it: a tap meanwhile is meant for what lies under the finger */
  asked?: boolean;
}

/**
 * Moves a content node inside its parent's box by finger, wheel or code. Events on the node, each with the view:
 * "scrollbegan", "scrolling", "scrollended", "bouncetop", "bouncebottom", "bounceleft", "bounceright".
 * Touches are followed in the capture phase, since cells may stop them.
 */
export class ScrollView extends Component {
  /** the node that moves; a descendant named "content" when left out */
  content: SceneNode | null = null;
  vertical = true;
  horizontal = false;
  /** the content can be pulled over its ends and springs back */
  elastic = true;
  /** the content rolls on after a swipe */
  inertia = true;
  /** how quickly that ends */
  braking = 2.6;
  /** false: fingers and the wheel move nothing, code still does */
  draggable = true;
  /** false lets the nodes inside keep their touches while the content moves */
  cancelChildren = true;
  /** handle of a scroll bar; its parent is the track */
  bar: SceneNode | null = null;

  protected touch: SceneTouch | null = null;
  protected dragging = false;
  private x = 0;
  private y = 0;
  private velocityX = 0;
  private velocityY = 0;
  private glide: Glide | null = null;
  private trail: { time: number; x: number; y: number }[] = [];
  private placing = false;

  /** how far the content has moved: x to the left, y up; 0, 0 shows its upper left corner */
  get offset(): Vec2 {
    return { x: this.x, y: this.y };
  }
  /** the offset that shows the content's last part */
  get maxOffset(): Vec2 {
    const { content } = this;
    const view = content?.parent;
    if (!content || !view) return { x: 0, y: 0 };
    return {
      x: Math.max(0, content.width * content.scaleX - view.width),
      y: Math.max(0, content.height * content.scaleY - view.height),
    };
  }
  /** whether a finger or its swipe moves the content */
  get moving(): boolean {
    return this.dragging || this.glide !== null || this.velocityX !== 0 || this.velocityY !== 0;
  }

  override onLoad(): void {
    const { node } = this;
    this.touch = null;
    this.dragging = false;
    this.content ??= node.findDeep('content');
    if (!this.content) host.warn(`scroll view "${node.name}" has no content node`);
    this.content?.on('sizechanged', this.resized, this);
    this.content?.parent?.on('sizechanged', this.resized, this);
    node.on('touchstart', this.touchStart, this, true);
    node.on('touchmove', this.touchMove, this, true);
    node.on('touchend', this.touchEnd, this, true);
    node.on('touchcancel', this.touchEnd, this, true);
    node.on('wheel', this.wheel, this);
    this.place();
  }

  override onDisable(): void {
    this.touch = null;
    this.dragging = false;
    this.stop();
    this.moveTo(...this.clamped(this.x, this.y));
  }

  override update(dt: number): void {
    if (this.glide) this.stepGlide(this.glide, dt);
    else if (!this.dragging && (this.velocityX || this.velocityY)) this.roll(dt);
  }

  /** Goes to an offset, at once or within some seconds; attenuated movements slow down towards the end. */
  scrollTo(x: number, y: number, seconds = 0, attenuated = true): void {
    this.content?.arranger?.settle();
    this.stop();
    const [toX, toY] = this.clamped(x, y);
    if (seconds > 0) this.glideTo(toX, toY, seconds, attenuated ? ease.quintOut : ease.linear, true);
    else this.moveTo(toX, toY);
  }

  scrollToTop(seconds = 0): void {
    this.scrollTo(this.x, 0, seconds);
  }
  /** also right after the content has grown in the same call */
  scrollToBottom(seconds = 0): void {
    this.scrollTo(this.x, Infinity, seconds);
  }

  /** ends every movement where it is */
  stop(): void {
    this.glide = null;
    this.velocityX = 0;
    this.velocityY = 0;
  }

  /** where a movement may end, for an offset that may lie outside */
  protected clamped(x: number, y: number): [number, number] {
    const max = this.maxOffset;
    return [Math.max(0, Math.min(max.x, x)), Math.max(0, Math.min(max.y, y))];
  }

  /** the finger has left: `velocity` in units a second, in the sense of the offset */
  protected release(velocityX: number, velocityY: number): void {
    if (this.springBack()) return;
    if (!this.inertia || Math.hypot(velocityX, velocityY) < 60) {
      this.node.emit('scrollended', this);
      return;
    }
    this.velocityX = velocityX;
    this.velocityY = velocityY;
  }

  protected glideTo(toX: number, toY: number, duration: number, easing: Easing, asked = false): void {
    this.velocityX = 0;
    this.velocityY = 0;
    this.glide = { fromX: this.x, fromY: this.y, toX, toY, time: 0, duration, easing, asked };
  }

  private moveTo(x: number, y: number): void {
    const moved = x !== this.x || y !== this.y;
    this.x = x;
    this.y = y;
    this.place();
    if (moved) this.node.emit('scrolling', this);
  }

  /** what has become shorter while it moves must not go on beyond its new end, where nothing is seen */
  private resized(): void {
    const max = this.maxOffset;
    if (this.moving && (this.x > max.x || this.y > max.y)) {
      this.stop();
      this.x = Math.min(this.x, max.x);
      this.y = Math.min(this.y, max.y);
    } else if (this.glide) [this.glide.toX, this.glide.toY] = this.clamped(this.glide.toX, this.glide.toY);
    this.place();
  }

  /** puts the content where the offset says; the offset holds when sizes change */
  private place(): void {
    const { content } = this;
    const view = content?.parent;
    if (!content || !view || this.placing) return;
    this.placing = true;
    if (!this.moving) [this.x, this.y] = this.clamped(this.x, this.y);
    if (this.horizontal) {
      content.x = content.anchorX * content.width * content.scaleX - view.anchorX * view.width - this.x;
    }
    if (this.vertical) {
      const top = (1 - view.anchorY) * view.height;
      content.y = top - (1 - content.anchorY) * content.height * content.scaleY + this.y;
    }
    this.placing = false;
    this.placeBar();
  }

  private placeBar(): void {
    const track = this.bar?.parent;
    const { bar, content } = this;
    const view = content?.parent;
    if (!bar || !track || !content || !view) return;
    const max = this.maxOffset;
    const upright = this.vertical;
    const room = upright ? track.height : track.width;
    const range = upright ? max.y : max.x;
    const seen = upright ? view.height : view.width;
    bar.active = range > 0;
    if (!bar.active) return;
    const length = Math.max(24, (room * seen) / (seen + range));
    const share = Math.max(0, Math.min(1, (upright ? this.y : this.x) / range));
    if (upright) {
      bar.height = length;
      bar.y = (1 - track.anchorY) * room - share * (room - length) - (1 - bar.anchorY) * length;
    } else {
      bar.width = length;
      bar.x = share * (room - length) - track.anchorX * room + bar.anchorX * length;
    }
  }

  // ---- fingers

  private touchStart(touch: SceneTouch): void {
    if (this.touch || !this.draggable || !this.enabled) return;
    this.touch = touch;
    this.dragging = false;
    this.trail = [];
    // of views inside each other, the innermost that can move in a direction takes it
    const max = this.maxOffset;
    if (this.vertical && (max.y > 0 || !touch.verticalView)) touch.verticalView = this;
    if (this.horizontal && (max.x > 0 || !touch.horizontalView)) touch.horizontalView = this;
    // the finger only stops what rolls by: the cells under it hear nothing of the touch
    if (this.cancelChildren && this.rolling) touch.stopPropagation();
    if (this.glide || this.velocityX || this.velocityY) this.stop();
  }

  /** whether the content still moves visibly after a swipe */
  private get rolling(): boolean {
    if (this.glide) return !this.glide.asked;
    return Math.hypot(this.velocityX, this.velocityY) > CATCH_SPEED;
  }

  private touchMove(touch: SceneTouch): void {
    if (touch !== this.touch) return;
    if (!this.draggable) {
      this.touchEnd(touch);
      return;
    }
    if (!this.dragging) {
      if (!this.takesDrag(touch)) return;
      this.dragging = true;
      this.node.emit('scrollbegan', this);
    }
    const from = touch.startLocation;
    const far = Math.hypot(touch.location.x - from.x, touch.location.y - from.y) > TAP_RANGE;
    if (far && this.cancelChildren) this.node.stage?.touches.claim(touch, this.node);
    this.drag(touch);
  }

  private takesDrag(touch: SceneTouch): boolean {
    const dx = Math.abs(touch.location.x - touch.startLocation.x);
    const dy = Math.abs(touch.location.y - touch.startLocation.y);
    const upright = this.vertical && touch.verticalView === this && dy > DRAG_START;
    const level = this.horizontal && touch.horizontalView === this && dx > DRAG_START;
    if (this.vertical && this.horizontal) return upright || level;
    return (upright && dy >= dx * STEEPNESS) || (level && dx * STEEPNESS >= dy);
  }

  private drag(touch: SceneTouch): void {
    const view = this.content?.parent;
    if (!view) return;
    const { previousLocation, location } = touch;
    const before = view.screenToLocal(previousLocation.x, previousLocation.y);
    const now = view.screenToLocal(location.x, location.y);
    const max = this.maxOffset;
    const x = this.horizontal ? this.pulled(this.x, before.x - now.x, max.x) : this.x;
    const y = this.vertical ? this.pulled(this.y, now.y - before.y, max.y) : this.y;
    this.trail.push({ time: host.uptime(), x: -now.x, y: now.y });
    if (this.trail.length > 12) this.trail.shift();
    this.moveTo(x, y);
  }

  /** beyond the ends the content follows half as far, or not at all */
  private pulled(offset: number, delta: number, max: number): number {
    const outside = offset + delta < 0 || offset + delta > max;
    if (!outside) return offset + delta;
    return this.elastic ? offset + delta / 2 : Math.max(0, Math.min(max, offset + delta));
  }

  private touchEnd(touch: SceneTouch): void {
    if (touch !== this.touch) return;
    this.touch = null;
    if (!this.dragging) {
      // the finger may have stopped the content beyond its end
      this.springBack();
      return;
    }
    this.dragging = false;
    const now = host.uptime();
    const recent = this.trail.filter((point) => now - point.time < 0.1);
    const first = recent[0];
    const last = recent[recent.length - 1];
    const span = first ? Math.max(now - first.time, 1 / 120) : 1;
    const known = recent.length > 1;
    this.release(
      known && this.horizontal ? (last.x - first.x) / span : 0,
      known && this.vertical ? (last.y - first.y) / span : 0,
    );
  }

  private wheel({ deltaX, deltaY }: { deltaX: number; deltaY: number }): void {
    if (!this.draggable) return;
    const amount = this.vertical ? deltaY : deltaX || deltaY;
    const from = this.glide ? { x: this.glide.toX, y: this.glide.toY } : this.offset;
    if (this.vertical) this.scrollTo(this.x, from.y + amount, 0.2);
    else this.scrollTo(from.x + amount, this.y, 0.2);
  }

  // ---- movement of its own

  private stepGlide(glide: Glide, dt: number): void {
    glide.time += dt;
    const share = glide.easing(Math.min(1, glide.time / glide.duration));
    const done = glide.time >= glide.duration;
    this.moveTo(glide.fromX + (glide.toX - glide.fromX) * share, glide.fromY + (glide.toY - glide.fromY) * share);
    if (!done || this.glide !== glide) return;
    this.glide = null;
    this.moveTo(...this.clamped(this.x, this.y));
    this.node.emit('scrollended', this);
  }

  private roll(dt: number): void {
    const max = this.maxOffset;
    const outside = this.x < 0 || this.y < 0 || this.x > max.x || this.y > max.y;
    const keep = Math.exp(-(outside ? 18 : this.braking) * dt);
    this.velocityX *= keep;
    this.velocityY *= keep;
    const x = this.x + this.velocityX * dt;
    const y = this.y + this.velocityY * dt;
    const slow = Math.hypot(this.velocityX, this.velocityY) < (outside ? 200 : 12);
    if (this.elastic) this.moveTo(x, y);
    else this.moveTo(...this.clamped(x, y));
    if (!slow && (this.elastic || (x === this.x && y === this.y))) return;
    this.velocityX = 0;
    this.velocityY = 0;
    if (!this.springBack()) this.node.emit('scrollended', this);
  }

  /** back to the nearer end, when the content stands beyond one */
  private springBack(): boolean {
    const [x, y] = this.clamped(this.x, this.y);
    if (x === this.x && y === this.y) return false;
    if (this.y < y) this.node.emit('bouncetop', this);
    else if (this.y > y) this.node.emit('bouncebottom', this);
    if (this.x < x) this.node.emit('bounceleft', this);
    else if (this.x > x) this.node.emit('bounceright', this);
    this.glideTo(x, y, BOUNCE_TIME, ease.cubicOut);
    return true;
  }
}
