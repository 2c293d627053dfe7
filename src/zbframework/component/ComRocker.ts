import { Component, type SceneNode, type SceneTouch, type Vec2 } from '../../engine';
import { MsgHandler } from '../manager/MsgHandler';
import { ports } from '../ports';
import { Tools } from '../utils/Tools';

/** a finger that stays this near to its start only rests there, or taps: 8 pixels on a phone that is 390 wide */
const REST = 12;
/** so far the heel of the hand slides along with a thumb that steers */
const SLIDE = 18;

const apart = (a: Vec2, b: Vec2) => Math.hypot(a.x - b.x, a.y - b.y);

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
  /** the finger under which it lies */
  private touchId: number | null = null;
  /** that finger has pushed: others change nothing until it lifts */
  private bSteering = false;

  override onLoad(): void {
    if (this.bar) this.barRest = this.bar.position;
    if (this.bg) this.bgRest = this.bg.position;
    this.node.on('touchstart', this.onTouchStart, this);
    this.node.on('touchmove', this.onTouchMove, this);
    this.node.on('touchend', this.onTouchEnd, this);
    this.node.on('touchcancel', this.onTouchEnd, this);
    MsgHandler.registerListeners(this, { MSG_STOP_ROCKER: this.onStop });
  }

  override onEnable(): void {
    this.node.stage?.touches.nodeBack(this.node);
  }

  override onDisable(): void {
    // hidden under the finger: the figure must not run on
    this.release();
  }

  private onTouchStart(touch: SceneTouch): void {
    // a tap belongs to whatever lies below
    touch.passOn();
    if (this.touchId === null) this.goTo(touch);
  }

  private goTo({ id, startLocation: { x, y } }: SceneTouch): void {
    if (!this.checkArena || !Tools.calcNodeBoundingBoxToWorld(this.checkArena).contains({ x, y })) return;
    this.touchId = id;
    this.node.screenToLocal(x, y, this.from);
    this.bg?.setPosition(this.from.x, this.from.y);
    this.bar?.setPosition(this.from.x, this.from.y);
    ports.guidePoint('operateRocker');
  }

  private onTouchMove(touch: SceneTouch): void {
    const { startLocation: start, location } = touch;
    const bOther = this.bSteering && touch.id !== this.touchId;
    if (bOther && apart(start, location) < SLIDE) touch.rest = location;
    const bPushes = apart((touch.rest as Vec2 | undefined) ?? start, location) > REST;
    // the other thumb, or one beside the resting heel of the hand
    if (bPushes && !bOther && touch.id !== this.touchId) this.goTo(touch);
    if (touch.id !== this.touchId) return;
    if (bPushes) {
      this.bSteering = true;
      touch.spent = true;
    }
    this.push(touch);
  }

  private push(touch: SceneTouch): void {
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
    // as if every finger had lifted
    if (index === this.index) this.node.stage?.touches.nodeLeft(this.node);
  }

  private release(): void {
    if (this.touchId === null) return;
    this.touchId = null;
    this.bSteering = false;
    this.bar?.setPosition(this.barRest.x, this.barRest.y);
    this.bg?.setPosition(this.bgRest.x, this.bgRest.y);
    MsgHandler.sendMsg(this.msgEnd);
  }
}
