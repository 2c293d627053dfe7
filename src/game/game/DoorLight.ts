import { repeatForever, type SceneNode, scaleTo, sequence, type Vec2 } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { Tools } from '../../zbframework/utils/Tools';
import { DialogBase } from '../../zbframework/view/DialogBase';
import { live } from '../live';
import { MESSAGE } from '../MESSAGE';
import { mgrGame } from '../manager/mgrGame';
import { mgrPerform } from '../manager/plot/mgrPerform';
import type { ActorResNode } from './framework/ActorResNode';
import { BuildingBase } from './framework/BuildingBase';

/** of its plate over a way out, and over the joystick when that covers it */
const PLATE = 70;
const OVER_JOYSTICK = 46;
/** from the edge of the light: whoever comes out and walks along the house stays within it for a while */
const AROUND = 80;
/** below the upper edge of the light: a figure whose feet are there hides its middle, and seems to stand on it */
const HIDDEN = 72;
/** seconds: a thumb that only takes hold of the joystick anew is quicker */
const REST = 0.5;
/** the same beside somebody who can be talked to: their name has to be read and tapped */
const REST_BESIDE_SOMEBODY = 2;

/** The light before a door: who steps into it goes through. */
export class DoorLight extends BuildingBase {
  nodeLight: SceneNode | null = null;
  /** the figure stands in the light and has been asked already */
  bFirstInLight = false;
  /** the figure has just come out here, or goes on with a saved game, and has not gone away yet */
  private bLetOut = false;
  /** seconds for which it has been standing on the light; a saved game or a dialog that made it stand there doesn't count */
  private rested = Number.NEGATIVE_INFINITY;
  /** size of the lit place; before a house it is only the threshold, and the picture reaches further down */
  private readonly lit = { width: 0, height: 0 };

  override loadBaseData(): void {
    super.loadBaseData();
    this.lit.width = this.width;
    this.lit.height = this.height;
    this.bLetOut = !mgrGame.isIndoor(this) && this.isLit(mgrGame.getRolePos());
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_ENTER_INDOOR]: this.onMsgEnterIndoor,
      [MESSAGE.MSG_MOVE_TO_POS]: () => (this.bLetOut = false),
      MSG_DIALOG_CLOSE: this.onMsgDialogClose,
    });
  }

  override onDrawn({ renderNode }: ActorResNode): void {
    this.nodeLight = Tools.findChild(renderNode, 'spriteLight');
    this.breathe();
  }

  override update(dt: number): void {
    super.update(dt);
    if (!this.resNode?.isLoaded()) return;
    if (this.active && mgrGame.isIndoor(this)) this.showWayOut();
    const bWantsIn = this.isComingIn(dt);
    const bInLight = this.isFigureInLight() || bWantsIn;
    const bOnTheWay = live.world?.role?.bOnTheWay;
    if (bOnTheWay || !this.isFigureInLight(AROUND) || bWantsIn) this.bLetOut = false;
    // a figure that finds its way by itself only passes by, unless its way ends here
    if (bInLight && (bOnTheWay || this.bLetOut)) return;
    if (bInLight && !this.bFirstInLight) {
      this.bFirstInLight = true;
      mgrDirector.openDialog('vCurrencyLoadingDialog', { loadingId: this.id });
    } else if (!bInLight) this.bFirstInLight = false;
  }

  override get active(): boolean {
    return super.active;
  }
  override set active(value: boolean) {
    super.active = value;
    // whoever has gone leaves no plate behind
    if (!value) live.world?.hideNpcTitle(this);
  }

  /** a room is larger than the screen, and its door lies where the joystick is */
  private showWayOut(): void {
    const { world } = live;
    if (!world?.camera) return;
    const height = Math.max(PLATE, world.topOfControls() + OVER_JOYSTICK - this.y);
    const leave = () => world.role?.move2Pos({ x: this.x, y: this.y - this.lit.height / 2 });
    world.showNpcTitle(this, 'talk', '出门', 0, height, leave);
  }

  /** or no further from it than that, on each side and below */
  private isFigureInLight(around = 0, below = around): boolean {
    const role = live.world?.role;
    return !!role && this.isLit(role, around, below);
  }

  private isLit({ x, y }: Vec2, around = 0, below = around): boolean {
    const { width, height } = this.lit;
    const [dx, up] = [Math.abs(x - this.x), y - (this.y - height / 2)];
    return dx < width / 2 + around && up < height / 2 + around && -up < height / 2 + below;
  }

  /** whoever turns to the house or stops on the light wants to go in; whoever walks on along the house passes by */
  private isComingIn(dt: number): boolean {
    const { pushed, bTaking } = live.world?.role ?? {};
    const bOnLight = this.isFigureInLight(0, HIDDEN - this.lit.height);
    const bFree = bOnLight && !bTaking && !DialogBase.hasDialogExists() && !mgrPerform.isPerforming();
    if (!bOnLight || pushed) this.rested = 0;
    else this.rested = bFree ? this.rested + dt : Number.NEGATIVE_INFINITY;
    if (!bFree) return false;
    if (pushed) return pushed.y > Math.abs(pushed.x);
    return this.rested > (live.world?.bMeeting ? REST_BESIDE_SOMEBODY : REST);
  }

  private breathe(): void {
    this.nodeLight?.stopActions();
    this.nodeLight?.run(repeatForever(sequence(scaleTo(0.5, 1.1), scaleTo(0.5, 1))));
  }

  onMsgEnterIndoor(): void {
    this.bFirstInLight = true;
    this.breathe();
  }

  private onMsgDialogClose({ viewName }: { viewName?: string }): void {
    if (viewName === 'vCurrencyLoadingDialog') this.bLetOut = this.isFigureInLight(AROUND);
  }
}
