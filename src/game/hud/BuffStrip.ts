import { Layout, type SceneTouch } from '../../engine';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { Timer } from '../../zbframework/utils/Timer';
import { LEAST_TOUCH } from '../../zbframework/utils/TouchTracking';
import { mgrBuff } from '../manager/mgrBuff';
import type { vGlobalBuff } from '../view/node/city/vGlobalBuff';
import type { vGlobalBuffDetails } from '../view/node/city/vGlobalBuffDetails';
import type { vGameScene } from '../view/scene/vGameScene';

const ABOVE = 10;
/** how far a finger may miss an icon */
const SLACK = 8;
/** seconds that the text stays when the finger has gone: time enough for a slow reader */
const READ = 6;

/** The buffs in force. A finger on one of them shows what it does; a tap is enough to read it. */
export class BuffStrip {
  private readonly buffNodes = new Map<number, vGlobalBuff>();
  private buffDetails: vGlobalBuffDetails | null = null;
  private shownId = 0;
  /** until the text goes that no finger holds any more */
  private reading: Timer | null = null;

  constructor(private readonly scene: vGameScene) {}

  updateBuff(): void {
    if (!this.buffDetails) this.initBuff();
    const { nodeBuffs } = this.scene;
    const ids = mgrBuff.getBuffsByType(0);
    let bChanged = false;
    for (const id of ids) {
      if (!this.buffNodes.has(id)) {
        const icon = mgrDirector.createView<vGlobalBuff>('vGlobalBuff');
        icon.setSize(48, 48);
        icon.on('mouseenter', () => this.showDetails(id));
        icon.on('mouseleave', this.hideBuffDetails, this);
        nodeBuffs.addChild(icon);
        this.buffNodes.set(id, icon);
        bChanged = true;
      }
      this.buffNodes.get(id)?.fillData(id);
    }
    for (const [id, icon] of this.buffNodes) {
      if (ids.includes(id)) continue;
      icon.destroy();
      this.buffNodes.delete(id);
      bChanged = true;
    }
    if (bChanged) nodeBuffs.getComponent(Layout)?.arrange();
    if (!this.buffDetails?.active) return;
    // a film or a game takes the strip off the screen
    if (!this.buffNodes.has(this.shownId) || !nodeBuffs.activeInTree) this.hideBuffDetails();
    else if (bChanged) this.showDetails(this.shownId);
  }

  private initBuff(): void {
    const { nodeBuffs } = this.scene;
    const details = mgrDirector.createView<vGlobalBuffDetails>('vGlobalBuffDetails');
    details.active = false;
    // over the map and whatever else stands beside the strip
    this.scene.nodeUI.addChild(details, ABOVE);
    this.buffDetails = details;
    for (const type of ['touchstart', 'touchmove']) nodeBuffs.on(type, this.tryTouchShowBuffDetails, this);
    nodeBuffs.leastTouch = LEAST_TOUCH;
    for (const type of ['touchend', 'touchcancel']) nodeBuffs.on(type, this.letRead, this);
  }

  tryTouchShowBuffDetails(touch: SceneTouch): void {
    const at = touch.locationIn(this.scene.nodeBuffs);
    for (const [id, { x, y, width, height }] of this.buffNodes) {
      if (Math.abs(at.x - x) > width / 2 + SLACK || Math.abs(at.y - y) > height / 2 + SLACK) continue;
      this.reading?.stop();
      this.showDetails(id);
      return;
    }
    // the strip is wider than its icons: what lies in the street below can be tapped
    touch.passOn();
  }

  private showDetails(id: number): void {
    const icon = this.buffNodes.get(id);
    const details = this.buffDetails;
    if (!icon || !details?.parent) return;
    this.shownId = id;
    details.active = true;
    details.fillData(id);
    const { x, y } = icon.toWorld(0, 0);
    details.position = details.parent.toLocal(x, y);
  }

  /** a finger beside the icons makes it neither longer nor shorter */
  private letRead(): void {
    if (!this.buffDetails?.active || this.reading?.isRunning()) return;
    this.reading = Timer.callLater(READ, () => this.hideBuffDetails(), this.buffDetails);
  }

  hideBuffDetails(): void {
    this.reading?.stop();
    if (this.buffDetails) this.buffDetails.active = false;
  }
}
