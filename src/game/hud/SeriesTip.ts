import { cfg } from '../../cfg';
import { mgrSound, SOUND } from '../../zbframework/manager/mgrSound';
import { SEEN_AFTER } from '../../zbframework/utils/seenAfter';
import { Tools } from '../../zbframework/utils/Tools';
import { mgrPerform } from '../manager/plot/mgrPerform';
import { mgrPlot } from '../manager/plot/mgrPlot';
import type { vGameScene } from '../view/scene/vGameScene';
import { leadTo } from './leadTo';

const ABOVE_JOYSTICK = 109;

/** Tells the player that somebody in the city has something for them, and leads there. */
export class SeriesTip {
  curShowingSeriesTaskId = 0;

  constructor(private readonly scene: vGameScene) {}

  update(): void {
    let found = 0;
    // asking every chain also starts those that begin with the figure's nearness
    for (const chains of Object.values(mgrPlot.npcTag2SeriesTaskIds)) {
      for (const chainId of chains) if (mgrPlot.isSeriesTaskCanStart(chainId, true)) found = chainId;
    }
    const text = found && !mgrPerform.isPerforming() ? cfg.get_plot_main_task_db(found)?.firstTaskReceiveTip : '';
    if (text) this.scene.richTextSeriesTaskTip.text = text;
    this.enable(!!text, found);
  }

  enable(bShown: boolean, chainId = 0): void {
    const { nodeSeriesTaskTip: tip, noderockeClickRange: joystick } = this.scene;
    if (bShown) this.curShowingSeriesTaskId = chainId;
    // as low as there is room: higher up it would lie over those whom it speaks of
    tip.y = joystick.y + ABOVE_JOYSTICK;
    if (bShown === tip.active) return;
    tip.active = bShown;
    if (!bShown) return;
    tip.seenAfter = SEEN_AFTER.choice;
    Tools.registerTouchHandler(tip, (touch) => {
      const trigger = cfg.get_task_trigger_condition_db(this.curShowingSeriesTaskId);
      if (!touch.isClick() || !trigger) return;
      mgrSound.play(SOUND.click);
      leadTo(trigger.param1);
    });
  }
}
