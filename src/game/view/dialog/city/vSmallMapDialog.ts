/*
 * Draws the city plan with its marks and lets the player drag it; with bUseBike it also serves to
 * pick a stand to ride to. On load showMap converts world positions into map positions and places
 * the marks, offerRide then dresses the stands it collected, and anchorSelf fits or centres the
 * map last because it reads where the marks ended up. Every later move goes through setMapPos,
 * which holds the map within its limits. A tap on a stand or on the close button reports through
 * the context's callback and closes the dialog.
 */
import { cfg } from '../../../../cfg';
import { delay, ease, Label, moveTo, repeatForever, SceneNode, scaleTo, sequence, type Vec2 } from '../../../../engine';
import type { SceneTouch } from '../../../../zbframework/component/EventTouchEx';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { SEEN_AFTER } from '../../../../zbframework/utils/seenAfter';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { Const } from '../../../Const';
import type { Actor } from '../../../game/framework/Actor';
import { LANDMARKS, landmarkProjection } from '../../../landmarkProjection';
import { live } from '../../../live';
import { mgrBag } from '../../../manager/mgrBag';
import { mgrGame } from '../../../manager/mgrGame';
import { mgrPlot } from '../../../manager/plot/mgrPlot';
import { whereTo } from '../../../manager/plot/whereTo';
import { nearest } from '../../../nearest';
import { prepareFeature } from '../../../openFeature';
import { showPart, writePart } from '../../parts';

interface MapContext extends ViewContext {
  /** show the rickshaws' stands and let the player choose one */
  bUseBike?: boolean;
  /**
   * Gets the chosen stand's position in world coordinates, not map ones. A call without an
   * argument means the player left by the close button.
   */
  callback?: (position?: Vec2) => void;
  /** something on the map to mark */
  targetNpcName?: string;
}

/**
 * Looked for as a part of the actor's name, so NPCBike1 counts as a stand just as NPCBike does.
 */
const STATION = 'NPCBike';
const CONTAINER = 'BuildingContainer';

/** In ride mode awning and driver leave this much of the screen to the map. */
const ABOVE = 100;
const BELOW = 190;
/** around the stands, for their marks */
const MARGIN = { x: 116, y: 140 };
/** room for the name of a task */
const NAME = 110;
/** seconds between two hops of a mark, and units of one */
const PAUSE = 2;
const HOP = 8;

/**
 * The fields lose the prefix of the node names: CC_LLT_buttonClose is read as this.buttonClose,
 * CC_nodeRoot as this.nodeRoot.
 */
const Screen = withNodes(DialogBase, 'dialog/vSmallMapDialog', {
  CC_LLT_buttonClose: ScleableButton,
  CC_nodeRoot: SceneNode,
  CC_spriteBg: SceneNode,
  CC_nodePoint: SceneNode,
  CC_nodeTarget: SceneNode,
  CC_nodeDeliveryStart: SceneNode,
  CC_nodeDeliveryEnd: SceneNode,
  CC_nodeBike: SceneNode,
  CC_nodeNames: SceneNode,
  CC_nodeRide: SceneNode,
  CC_nodeRoutes: SceneNode,
  CC_labelPrice: Label,
  CC_nodeSmallBank: SceneNode,
  CC_nodeSmallClinic: SceneNode,
  CC_nodeHome: SceneNode,
});

/** The plan of the whole city, to be dragged about. */
export class vSmallMapDialog extends Screen {
  declare context: MapContext;
  /** the stands' marks, and the stands */
  points: SceneNode[] = [];
  /**
   * Runs parallel to points: addStation pushes to both, so one index means the same stand in each.
   * choose depends on this, so never sort or filter just one of them.
   */
  pointActors: Actor[] = [];
  /** where the player is already */
  private here?: SceneNode;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.onTap(this.buttonClose, () => this.turnBack());
    this.showMap();
    this.registerMapClick();
    // Has to follow showMap, which fills points and may switch nodeHome on; offerRide switches it
    // off again for a ride.
    if (this.context.bUseBike) this.offerRide();
    this.anchorSelf();
    // A new screen size changes both the fitting scale and the limits of dragging, so the map is
    // placed afresh.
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
    // The order of LANDMARKS matters: its first name is paired with nodeSmallBank, its second with
    // nodeSmallClinic.
    const [bank, clinic] = LANDMARKS.map((name) => things.find((thing) => thing.name === name) ?? { x: 0, y: 0 });
    // Two places known in both systems fix the conversion from world to map. Moving the bank or
    // clinic node in the template therefore shifts every mark projected here.
    const project = landmarkProjection([bank, this.nodeSmallBank.position], [clinic, this.nodeSmallClinic.position]);
    const { bUseBike, targetNpcName } = this.context;
    for (const thing of things) {
      if (bUseBike && thing.name.includes(STATION)) this.addStation(thing, project(thing));
      else if (!bUseBike && targetNpcName && thing.name === targetNpcName) {
        this.nodeTarget.active = true;
        this.nodeTarget.position = project(thing);
      }
    }
    if (!bUseBike) this.markTasks((place) => project(mgrGame.getRealTargetPos(bank, place)));
    // One house card in the bag is enough to make the apartment the home; without one it is the
    // container. If the world has no such actor, the home mark stays hidden.
    const home = things.find(
      ({ name }) => name === (mgrBag.getItemAmount(Const.ITEM_ID_HOUSE_CARD) ? 'BuildingRiverApartment' : CONTAINER),
    );
    this.nodeHome.active = !!home;
    if (home) this.nodeHome.position = project(home);
    this.nodePoint.active = true;
    this.nodePoint.position = project(mgrGame.getRolePos());
  }

  /** where open tasks go on; of several at one place the most urgent is named */
  private markTasks(project: (place: Vec2) => Vec2): void {
    // Only the marks placed in this call, so that later tasks can be tested against earlier ones.
    const marks: SceneNode[] = [];
    for (const { curTaskId } of mgrPlot.getAllNeedShowTaskIds()) {
      const place = whereTo(curTaskId);
      const at = place && project(place);
      // Tasks without a place are passed over, and so are those whose name would overlap one
      // already drawn. With a mark at (0, 0), a task at (60, 80) is 100 away, less than 110, and
      // is dropped. The first in the list wins, so the order of getAllNeedShowTaskIds decides
      // which name is seen.
      if (!at || marks.some(({ x, y }) => Math.hypot(x - at.x, y - at.y) < NAME)) continue;
      const mark = this.nodeTarget.clone();
      // showMap has switched the pattern off, so a clone must be switched on itself.
      mark.active = true;
      mark.position = at;
      writePart(mark, 'task', cfg.get_plot_main_task_db(curTaskId)?.title ?? '');
      this.nodeRoot.addChild(mark);
      marks.push(mark);
    }
  }

  private addStation(station: Actor, at: Vec2): void {
    const mark = this.nodeBike.clone();
    mark.active = true;
    mark.position = at;
    this.nodeRoot.addChild(mark);
    this.points.push(mark);
    this.pointActors.push(station);
  }

  // ---- where to?

  /** the way to each stand, what it is called, and where the player is already */
  private offerRide(): void {
    prepareFeature('vBycleDialog');
    for (const node of [this.nodeRide, this.nodeRoutes, this.nodeNames]) node.active = true;
    for (const node of [this.nodeSmallBank, this.nodeSmallClinic, this.nodeHome]) node.active = false;
    if (mgrGame.isBycycleVip()) this.labelPrice.text = '包车中';
    // Kept for choose, which ignores taps on this stand; its pin is hidden below.
    this.here = nearest(this.points, this.nodePoint);
    const name = nearest(this.nodeNames.children, this.nodePoint);
    if (name) {
      showPart(name, 'place', false);
      showPart(name, 'here', true);
    }
    this.points.forEach((mark, i) => {
      showPart(mark, 'pin', mark !== this.here);
      // Up to HOP and back to 0 in 0.25 seconds. The pin moves inside its mark, so the mark's own
      // position, which choose tests, stays put.
      const hop = sequence(moveTo(0.12, 0, HOP, ease.sineOut), moveTo(0.13, 0, 0, ease.sineIn));
      // The pins hop one after another, yet all rounds last equally long, so the wave never drifts
      // apart. For i = 0 it is 2 + 0.25 + 0.5 seconds, for i = 2 it is 2.5 + 0.25 + 0, both 2.75.
      mark.getChildByName('pin')?.run(repeatForever(sequence(delay(PAUSE + i * 0.25), hop, delay((2 - i) * 0.25))));
    });
  }

  /** draws the map so small that all stands lie between awning and driver */
  private showAllStands(): void {
    const range = (values: number[]) => [Math.min(...values), Math.max(...values)];
    const [left, right] = range(this.points.map(({ x }) => x));
    const [bottom, top] = range(this.points.map(({ y }) => y));
    // The tightest limit wins, and 1 keeps the map from being enlarged. Stands 1000 apart on a
    // screen 750 wide give (750 - 116) / 1000 = 0.634. Stands in one column divide by 0, which
    // gives Infinity and leaves the decision to the other limits.
    const scale = Math.min(
      1,
      (mgrDirector.fullWidth - MARGIN.x) / (right - left),
      (mgrDirector.height - ABOVE - BELOW - MARGIN.y) / (top - bottom),
    );
    // Must be set before setMapPos, which reads the scale to work out its limits.
    this.nodeRoot.scale = scale;
    // The marks shrink with nodeRoot, so the inverse scale keeps their size on the screen: at 0.5
    // they are drawn at 2.
    for (const mark of [...this.points, ...this.nodeNames.children, this.nodePoint]) mark.scale = 1 / scale;
    // Brings the middle of the stands to the middle of the free strip. As 190 are covered below
    // and 100 above, that lies (190 - 100) / 2 = 45 above the screen's centre.
    this.setMapPos((-(left + right) / 2) * scale, (-(top + bottom) / 2) * scale + (BELOW - ABOVE) / 2);
  }

  // ---- moving the map

  anchorSelf(): void {
    // Only ride mode fills points. Otherwise, or with a single stand, the map is centred on the
    // player.
    if (this.points.length > 1) this.showAllStands();
    else this.setMapPos(-this.nodePoint.x, -this.nodePoint.y);
  }

  moveMap(dx: number, dy: number): void {
    this.setMapPos(this.nodeRoot.x + dx, this.nodeRoot.y + dy);
  }

  setMapPos(x: number, y: number): void {
    const { scale } = this.nodeRoot;
    // Half of what the map exceeds the screen by, which is how far it may move to either side. A
    // map 2000 wide at scale 0.5 on a screen 750 wide has (1000 - 750) / 2 = 125.
    const roomX = (this.spriteBg.width * scale - mgrDirector.fullWidth) / 2;
    const roomY = (this.nodeRoot.height * scale - mgrDirector.fullHeight) / 2;
    // a map that is lower than the screen stands on its lower edge: the awning covers the rest
    this.nodeRoot.setPosition(Tools.clamp(x, -roomX, roomX), roomY < 0 ? roomY : Tools.clamp(y, -roomY, roomY));
  }

  // ---- touches

  registerMapClick(): void {
    // a ride is paid for
    if (this.context.bUseBike) this.nodeRoot.seenAfter = SEEN_AFTER.cost;
    Tools.registerTouchHandler(this.nodeRoot, (touch) => {
      if (touch.bMove) this.moveMap(touch.delta.x, touch.delta.y);
      if (this.context.bUseBike && touch.isClick()) this.choose(touch);
    });
  }

  private choose(touch: SceneTouch): void {
    // The marks' positions are relative to nodeRoot, so the touch is converted to the same space;
    // the test then holds wherever the map was dragged and at any scale.
    const at = touch.locationIn(this.nodeRoot);
    const index = this.points.findIndex(
      ({ x, y, width, height, scale }) =>
        Math.abs(at.x - x) < (width * scale) / 2 && Math.abs(at.y - y) < (height * scale) / 2,
    );
    // Nothing happens beside the stands, at the stand where the player already is, or while the
    // dialog is closing. The last keeps a quick second tap from calling the callback twice.
    if (index < 0 || this.bClosing || this.points[index] === this.here) return;
    const { x, y } = this.pointActors[index];
    this.context.callback?.({ x, y });
    this.closeDialog();
  }

  private turnBack(): void {
    this.context.callback?.();
    this.closeDialog();
  }
}
