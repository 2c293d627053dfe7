import { cfg } from '../../cfg';
import { animate, call, ease, type SceneNode, sequence, type Vec2 } from '../../engine';
import { mgrSound } from '../../zbframework/manager/mgrSound';
import { mgrFishing } from '../manager/mgrFishing';
import type { vGameScene } from '../view/scene/vGameScene';
import { FishFight } from './FishFight';

const TAG = 1;
/** the joystick does nothing while the figure fishes */
const IDLE_JOYSTICK = 107;
const BITE = 337;

/** Casting, pulling and bait, and the fight with a big fish beside the float. */
export class FishingPanel {
  /** on their way out */
  private readonly leaving = new Set<SceneNode>();
  private readonly fight: FishFight;
  private baitId = 0;

  constructor(private readonly scene: vGameScene) {
    this.fight = new FishFight(scene);
  }

  private get role() {
    return this.scene.gameController.role;
  }

  isOpen(): boolean {
    return this.role?.canOperateFish() ?? false;
  }

  /** false once there is nothing more to operate */
  update(dt: number): boolean {
    const { role, scene } = this;
    const bOpen = role?.canOperateFish() ?? false;
    scene.noderockeClickRange.opacity = bOpen ? IDLE_JOYSTICK : 255;
    const float = role?.canRetractRodQuickly() ? role.getTossNode() : null;
    const at = float && this.onScreen(float);
    this.showBeside(scene.nodeFishProgress, at, 0, -35);
    // the piers end near the city's edge: the shout stays on the screen, and below the button that ends it all
    const edge = scene.nodeUI.width / 2 - 90;
    this.showBeside(scene.nodeBigFishTip, at && { x: Math.min(at.x, edge), y: Math.min(at.y, 0) }, 90, 50);
    this.fight.update(dt, float && role ? role.getFishProgress() : null);
    if (!bOpen || !role) return false;
    scene.buttonTossRod.node.active = role.canTossRod();
    scene.buttonRetractRod.node.active = role.canRetractRod();
    scene.buttonFishBait.node.active = true;
    scene.buttonEndtFish.node.active = true;
    scene.nodeFishBaitSwitch.active = role.isUseBait();
    this.showBait(mgrFishing.getFishBaitId());
    return true;
  }

  /** the button shows what the next cast would take */
  private showBait(baitId: number): void {
    if (!baitId || baitId === this.baitId) return;
    this.baitId = baitId;
    const icon = cfg.get_item_template_db(baitId)?.icon;
    if (icon) this.scene.spriteFishBait.loadSpriteFrameAdaptDouble(icon);
  }

  /** pops up beside the float and stays with it */
  private showBeside(node: SceneNode, float: Vec2 | null, dx: number, dy: number): void {
    if (float) node.setPosition(float.x + dx, float.y + dy);
    const bShown = node.active && !this.leaving.has(node);
    if (!!float === bShown) return;
    node.stopActions(TAG);
    if (float) {
      if (node === this.scene.nodeBigFishTip) mgrSound.play(BITE);
      this.leaving.delete(node);
      node.active = true;
      node.scale = 0;
      node.run(animate(0.2, { scale: 1 }, ease.backOut), TAG);
    } else {
      this.leaving.add(node);
      const hide = () => {
        this.leaving.delete(node);
        node.active = false;
      };
      node.run(sequence(animate(0.2, { scale: 0 }, ease.backIn), call(hide)), TAG);
    }
  }

  private onScreen(node: SceneNode): Vec2 {
    const at = node.toWorld(0, 0);
    this.scene.camera.toScreen(at.x, at.y, at);
    return this.scene.nodeUI.screenToLocal(at.x, at.y, at);
  }
}
