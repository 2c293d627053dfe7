import { host } from '../../../engine';
import { Tools } from '../../../zbframework/utils/Tools';
import { live } from '../../live';
import { Condition } from '../../manager/Condition';
import { mgrGame } from '../../manager/mgrGame';
import type { Actor } from './Actor';

/** how near the figure must be for somebody to speak up */
const EARSHOT = 200;
/** seconds of real time between two remarks */
const INTERVAL = 10;

/** What somebody says of themselves when the figure passes. */
export class Remarks {
  private lastTime = -INTERVAL;

  constructor(private readonly actor: Actor) {}

  tryPlay(): void {
    const { actor } = this;
    const { role, bSpeaking } = live.world ?? {};
    // words over words could not be read
    if (!role || bSpeaking || actor.opacity === 0) return;
    if (Math.abs(role.x - actor.x) > EARSHOT || Math.abs(role.y - actor.y) > EARSHOT) return;
    const now = host.uptime();
    if (now - this.lastTime < INTERVAL) return;
    const fitting = (mgrGame.npcConversionConfigs[actor.name] ?? []).filter(({ condition }) =>
      Condition.tryAnalysisCondition(condition),
    );
    const remark = Tools.randomOne(fitting);
    if (!remark) return;
    this.lastTime = now;
    actor.playBubble(remark.content);
  }
}
