import { cfg } from '../../cfg';
import { Tools } from '../../zbframework/utils/Tools';
import { mgrHideAndSeek } from '../manager/mgrHideAndSeek';
import type { vGameScene } from '../view/scene/vGameScene';

/** Time left and a hint while somebody hides from the player. */
export class HidePanel {
  /** a game keeps its hint */
  filledHideGameInfo = false;

  constructor(private readonly scene: vGameScene) {}

  updateHideAndSeekInfo(): void {
    if (!mgrHideAndSeek.isInHideGame()) {
      this.filledHideGameInfo = false;
      return;
    }
    const { labelHideCountDown, labelHideTitle, labelHideAndSeekTip } = this.scene;
    labelHideCountDown.text = String(mgrHideAndSeek.getRestTime());
    if (this.filledHideGameInfo) return;
    this.filledHideGameInfo = true;
    labelHideTitle.text = `${cfg.get_plot_npc_db(mgrHideAndSeek.getNpcId() ?? 0)?.nickName ?? ''}的提示`;
    labelHideAndSeekTip.text = Tools.randomOne(mgrHideAndSeek.getHidePos()?.tip ?? []) ?? '';
  }
}
