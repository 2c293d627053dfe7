/*
 * Plays a short ride without any input and closes itself. Three layers of scenery slide to the
 * left while the rickshaw stays in place, turning its wheel and nodding with each step. Hour and
 * weather are read once at the start and decide which parts of the picture are seen. SECONDS sets
 * the length of the slide, the number of steps and the moment of closing, so they change together.
 */
import {
  animate,
  call,
  delay,
  ease,
  LightMap,
  moveBy,
  repeat,
  repeatForever,
  rotateBy,
  SceneNode,
  Skeleton,
  sequence,
} from '../../../../engine';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { ZB2DLight } from '../../../light/ZB2DLight';
import { isNight } from '../../../manager/gameCalendar';
import { mgrGameTimer } from '../../../manager/mgrGameTimer';
import { mgrRoleComponent } from '../../../manager/mgrRoleComponent';
import { mgrWeather } from '../../../manager/mgrWeather';
import { showPart } from '../../parts';

const SECONDS = 2.4;
/** units that pass: the other bank, the street, the hedge in front */
const WAYS = { far: 450, street: 1500, near: 2250 };
/** seconds for a step of the driver, and for a turn of the wheel */
const STEP = 0.18;
const TURN = 0.55;
const NOD = 4;
const BELL = 138;

const Screen = withNodes(DialogBase, 'dialog/vBycleDialog', {
  CC_lightStreet: LightMap,
  CC_nodeBirds: SceneNode,
  CC_nodeFar: SceneNode,
  CC_nodeNear: SceneNode,
  CC_nodeNight: SceneNode,
  CC_nodeRain: SceneNode,
  CC_nodeRide: SceneNode,
  CC_nodeStreet: SceneNode,
  CC_nodeSun: SceneNode,
});

/** A ride through the city; the passenger gets out when it closes. */
export class vBycleDialog extends Screen {
  override bFullScreen = true;
  override bImmediately = true;

  override playOpenDialogSound(): void {
    mgrSound.play(BELL);
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.showWeather();
    // Same time and easing for each layer, but different ways: the near one covers 2250 units
    // while the far one covers 450, five times less, and that gives the depth.
    const pass = (node: SceneNode, way: number) => node.run(moveBy(SECONDS, -way, 0, ease.sineInOut));
    pass(this.nodeFar, WAYS.far);
    pass(this.nodeStreet, WAYS.street);
    pass(this.nodeNear, WAYS.near);
    this.drive();
    this.run(
      sequence(
        delay(SECONDS),
        call(() => this.closeDialog(true)),
      ),
    );
  }

  /** the street lies in the light of this hour */
  private showWeather(): void {
    const bNight = isNight(mgrGameTimer.getHour());
    const bRain = mgrWeather.isRain();
    // Borrows the tint of the world's light map; where there is no ZB2DLight, white leaves the
    // street in full light.
    this.lightStreet.tint = ZB2DLight.ins?.lightMap.tint ?? 0xffffff;
    this.nodeRain.active = bRain;
    this.nodeNight.active = bNight;
    // Sun and birds need a dry day: either night or rain takes them away.
    this.nodeSun.active = this.nodeBirds.active = !bNight && !bRain;
    showPart(this.nodeNight, 'clear', !bRain);
  }

  private drive(): void {
    const rickshaw = this.nodeRide.getChildByName('rickshaw');
    const passenger = rickshaw?.getChildByName('role')?.getComponent(Skeleton);
    if (passenger) mgrRoleComponent.updateRoleComponent(passenger);
    rickshaw?.getChildByName('wheel')?.run(repeatForever(rotateBy(TURN, -360)));
    const step = sequence(
      call(() => mgrSound.play(SOUND.step)),
      animate(STEP / 2, { y: NOD }, ease.sineInOut),
      animate(STEP / 2, { y: 0 }, ease.sineInOut),
    );
    // 2.4 / 0.18 is 13.3, so 13 whole steps run and take 2.34 seconds. Rounding down lets the last
    // step end at y 0 before the dialog closes. A view without a rickshaw simply skips the ride's
    // movement.
    rickshaw?.run(repeat(Math.floor(SECONDS / STEP), step));
  }
}
