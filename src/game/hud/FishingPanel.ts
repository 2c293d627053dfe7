import { animate, call, ease, type SceneNode, sequence, type Vec2 } from '../../engine';
import type { vGameScene } from '../view/scene/vGameScene';

const TAG = 1;

/** Casting, pulling and bait, and the fight with a big fish beside the tip of the rod. */
export class FishingPanel {
  /** on their way out */
  private readonly leaving = new Set<SceneNode>();

  constructor(private readonly scene: vGameScene) {}

  private get role() {
    return this.scene.gameController.role;
  }

  isOpen(): boolean {
    return this.role?.canOperateFish() ?? false;
  }

  /** false once there is nothing more to operate */
  update(): boolean {
    const { role, scene } = this;
    if (!role?.canOperateFish()) return false;
    scene.buttonTossRod.node.active = role.canTossRod();
    scene.buttonRetractRod.node.active = role.canRetractRod();
    scene.buttonFishBait.node.active = true;
    scene.nodeFishBaitSwitch.active = role.isUseBait();
    const tip = role.canRetractRodQuickly() ? role.getTossNode() : null;
    this.showBeside(scene.nodeFishProgress, tip, 0, -35);
    this.showBeside(scene.nodeBigFishTip, tip, 90, 50);
    if (tip) scene.spriteFishProgress.fillRange = role.getFishProgress();
    return true;
  }

  private showBeside(node: SceneNode, tip: SceneNode | null, dx: number, dy: number): void {
    const bShown = node.active && !this.leaving.has(node);
    if (!!tip === bShown) return;
    node.stopActions(TAG);
    if (tip) {
      const { x, y } = this.onScreen(tip);
      this.leaving.delete(node);
      node.active = true;
      node.setPosition(x + dx, y + dy);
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
