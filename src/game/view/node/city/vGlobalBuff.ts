/*
 * Shows a buff's picture and the share of its time that has passed, both brought up to date by
 * calling fillData again.
 */
import { cfg } from '../../../../cfg';
import { ProgressBar, Sprite } from '../../../../engine';
import '../../../../zbframework/component/SpriteEx';
import { ViewBase } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrBuff } from '../../../manager/mgrBuff';

const Screen = withNodes(ViewBase, 'node/vGlobalBuff', { CC_spriteBuff: Sprite, CC_progressBarBuff: ProgressBar });

/** One running buff of the buff bar: its picture and a small clock that runs out. */
export class vGlobalBuff extends Screen {
  private shownId = 0;

  static {
    this.requireResourceLoaded('fillData');
  }

  fillData(buffId: number): void {
    const { left, max } = mgrBuff.getBuffLeftTime(buffId);
    // With 1.5 of 3 hours left the progress is 0.5; a persistent buff stays at 0.
    this.progressBarBuff.progress = mgrBuff.isBuffPersist(buffId) ? 0 : 1 - left / max;
    // The progress must be set before this return, which only spares loading the same picture
    // again.
    if (buffId === this.shownId) return;
    this.shownId = buffId;
    this.spriteBuff.loadSpriteFrameAdaptDouble(cfg.get_buff_db(buffId)?.icon ?? '');
  }
}
