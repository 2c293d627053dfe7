import { Component, type SceneNode, type SceneTouch, type Vec2 } from '../../engine';
import { MsgHandler } from '../manager/MsgHandler';
import { ports } from '../ports';
import { Tools } from '../utils/Tools';

/** The joystick: comes to the finger and sends a direction of length 1 for as long as the finger moves. */
export class ComRocker extends Component {
  /** the knob */
  bar: SceneNode | null = null;
  /** the base; the knob stays within its rim */
  bg: SceneNode | null = null;
  /** where a touch may begin */
  checkArena: SceneNode | null = null;
  msgMove = 'MSG_SNAKE_MOVE';
  msgEnd = 'MSG_SNAKE_END';
  index = 0;

  private barRest: Vec2 = { x: 0, y: 0 };
  private bgRest: Vec2 = { x: 0, y: 0 };
  private from: Vec2 = { x: 0, y: 0 };
  /** the finger that steers; others change nothing */
  private touchId: number | null = null;

  override onLoad(): void {
    if (this.bar) this.barRest = this.bar.position;
    if (this.bg) this.bgRest = this.bg.position;
    this.node.on('touchstart', this.onTouchStart, this);
    this.node.on('touchmove', this.onTouchMove, this);
    this.node.on('touchend', this.onTouchEnd, this);
    this.node.on('touchcancel', this.onTouchEnd, this);
    MsgHandler.registerListeners(this, { MSG_STOP_ROCKER: this.onStop });
  }

  override onDisable(): void {
    // hidden under the finger: the figure must not run on
    this.release();
  }

  private onTouchStart(touch: SceneTouch): void {
    // a tap belongs to whatever lies below
    touch.passOn();
    if (this.touchId !== null || !this.checkArena) return;
    if (!Tools.calcNodeBoundingBoxToWorld(this.checkArena).contains(touch.location)) return;
    this.touchId = touch.id;
    this.from = touch.locationIn(this.node);
    this.bg?.setPosition(this.from.x, this.from.y);
    this.bar?.setPosition(this.from.x, this.from.y);
    ports.guidePoint('operateRocker');
  }

  private onTouchMove(touch: SceneTouch): void {
    if (touch.id !== this.touchId) return;
    const at = touch.locationIn(this.node);
    const dx = at.x - this.from.x;
    const dy = at.y - this.from.y;
    const distance = Math.hypot(dx, dy);
    const direction = distance ? { x: dx / distance, y: dy / distance } : { x: 0, y: 0 };
    const rim = ((this.bg?.width ?? 0) - (this.bar?.width ?? 0)) / 2;
    const reach = Math.min(rim, distance);
    this.bar?.setPosition(this.from.x + direction.x * reach, this.from.y + direction.y * reach);
    MsgHandler.sendMsg(this.msgMove, direction);
  }

  private onTouchEnd(touch: SceneTouch): void {
    if (touch.id === this.touchId) this.release();
  }

  private onStop(index: number): void {
    if (index === this.index) this.release();
  }

  private release(): void {
    if (this.touchId === null) return;
    this.touchId = null;
    this.bar?.setPosition(this.barRest.x, this.barRest.y);
    this.bg?.setPosition(this.bgRest.x, this.bgRest.y);
    MsgHandler.sendMsg(this.msgEnd);
  }
}
