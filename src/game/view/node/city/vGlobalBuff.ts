import { cfg } from '../../../../cfg';
import { ProgressBar, Sprite } from '../../../../engine';
import '../../../../zbframework/component/SpriteEx';
import { type BindingConfig, ViewBase } from '../../../../zbframework/view/ViewBase';
import { mgrBuff } from '../../../manager/mgrBuff';

/** One running buff of the buff bar: its picture and a small clock that runs out. */
export class vGlobalBuff extends ViewBase {
  spriteBuff!: Sprite;
  progressBarBuff!: ProgressBar;
  private shownId = 0;

  static {
    this.requireResourceLoaded('fillData');
  }

  override _getResourceName(): string {
    return 'node/vGlobalBuff';
  }
  override _getResourceBindingConfig(): BindingConfig {
    return { CC_spriteBuff: [Sprite], CC_progressBarBuff: [ProgressBar] };
  }

  fillData(buffId: number): void {
    const { left, max } = mgrBuff.getBuffLeftTime(buffId);
    this.progressBarBuff.progress = mgrBuff.isBuffPersist(buffId) ? 0 : 1 - left / max;
    if (buffId === this.shownId) return;
    this.shownId = buffId;
    this.spriteBuff.loadSpriteFrameAdaptDouble(cfg.get_buff_db(buffId)?.icon ?? '');
  }
}
