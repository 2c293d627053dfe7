import { repeatForever, SceneNode, scaleTo, sequence, type Vec2 } from '../../../../engine';
import type { SceneTouch } from '../../../../zbframework/component/EventTouchEx';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import type { Actor } from '../../../game/framework/Actor';
import { LANDMARKS } from '../../../hud/SmallMap';
import { landmarkProjection } from '../../../landmarkProjection';
import { live } from '../../../live';
import { mgrGame } from '../../../manager/mgrGame';

interface MapContext extends ViewContext {
  /** show the rickshaws' stands and let the player choose one */
  bUseBike?: boolean;
  callback?: (position?: Vec2) => void;
  /** something on the map to mark */
  targetNpcName?: string;
}

const STATION = 'NPCBike';

const Screen = withNodes(DialogBase, 'dialog/vSmallMapDialog', {
  CC_LLT_buttonClose: ScleableButton,
  CC_nodeRoot: SceneNode,
  CC_spriteBg: SceneNode,
  CC_nodePoint: SceneNode,
  CC_nodeTarget: SceneNode,
  CC_nodeDeliveryStart: SceneNode,
  CC_nodeDeliveryEnd: SceneNode,
  CC_nodeBike: SceneNode,
  CC_nodeSmallBank: SceneNode,
  CC_nodeSmallClinic: SceneNode,
});

/** The plan of the whole city, to be dragged about. */
export class vSmallMapDialog extends Screen {
  declare context: MapContext;
  /** the stands' marks, and the stands */
  points: SceneNode[] = [];
  pointActors: Actor[] = [];

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.showMap();
    this.registerMapClick();
    this.anchorSelf();
    MsgHandler.registerListeners(this, { MSG_VIEW_RESIZE: this.anchorSelf });
    for (const mark of [this.nodeTarget, this.nodeDeliveryStart, this.nodeDeliveryEnd]) {
      mark.run(repeatForever(sequence(scaleTo(0.5, 1.2), scaleTo(0.5, 1))));
    }
  }

  override onOpenDialogCompleted(): void {
    this.bFullScreen = true;
  }

  showMap(): void {
    for (const mark of [this.nodeDeliveryStart, this.nodeDeliveryEnd, this.nodeTarget, this.nodeBike]) {
      mark.active = false;
    }
    const things = Object.values(live.world?.staticActors ?? {});
    const [bank, clinic] = LANDMARKS.map((name) => things.find((thing) => thing.name === name) ?? { x: 0, y: 0 });
    const project = landmarkProjection([bank, this.nodeSmallBank.position], [clinic, this.nodeSmallClinic.position]);
    const { bUseBike, targetNpcName } = this.context;
    for (const thing of things) {
      if (bUseBike && thing.name.includes(STATION)) this.addStation(thing, project(thing));
      else if (!bUseBike && targetNpcName && thing.name === targetNpcName) {
        this.nodeTarget.active = true;
        this.nodeTarget.position = project(thing);
      }
    }
    this.nodePoint.active = true;
    this.nodePoint.position = project(mgrGame.getRolePos());
  }

  private addStation(station: Actor, at: Vec2): void {
    const mark = this.nodeBike.clone();
    mark.active = true;
    mark.position = at;
    this.nodeRoot.addChild(mark);
    this.points.push(mark);
    this.pointActors.push(station);
  }

  // ---- moving the map

  anchorSelf(): void {
    this.setMapPos(-this.nodePoint.x, -this.nodePoint.y);
  }

  moveMap(dx: number, dy: number): void {
    this.setMapPos(this.nodeRoot.x + dx, this.nodeRoot.y + dy);
  }

  setMapPos(x: number, y: number): void {
    const roomX = (this.spriteBg.width - mgrDirector.fullWidth) / 2;
    const roomY = (this.nodeRoot.height - mgrDirector.fullHeight) / 2;
    this.nodeRoot.setPosition(Tools.clamp(x, -roomX, roomX), Tools.clamp(y, -roomY, roomY));
  }

  // ---- touches

  registerMapClick(): void {
    Tools.registerTouchHandler(this.nodeRoot, (touch) => {
      if (touch.bMove) this.moveMap(touch.delta.x, touch.delta.y);
      if (this.context.bUseBike && touch.isClick()) this.choose(touch);
    });
  }

  private choose(touch: SceneTouch): void {
    const at = touch.locationIn(this.nodeRoot);
    const index = this.points.findIndex(
      ({ x, y, width, height }) => Math.abs(at.x - x) < width / 2 && Math.abs(at.y - y) < height / 2,
    );
    if (index < 0 || this.bClosing) return;
    const { x, y } = this.pointActors[index];
    this.context.callback?.({ x, y });
    this.closeDialog();
  }

  override onTouchButtonClose(touch: SceneTouch): void {
    if (!touch.isClick()) return;
    this.context.callback?.();
    this.closeDialog();
  }
}
