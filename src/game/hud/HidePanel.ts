/*
 * Keeps the countdown, its ring and the hint of a hide-and-seek game up to date. The time is
 * looked at on each call during a game, while title, head and hint are filled once and then
 * guarded by a flag that the first call outside a game resets.
 */
import { cfg } from '../../cfg';
import { scaleTo, sequence } from '../../engine';
import { Tools } from '../../zbframework/utils/Tools';
import { mgrGameTimer } from '../manager/mgrGameTimer';
import { mgrHideAndSeek } from '../manager/mgrHideAndSeek';
import type { vGameScene } from '../view/scene/vGameScene';

/** seconds in which the watch turns red and its number beats */
const LAST_SECONDS = 30;
const CALM = { ring: 0x36c26b, number: 0x5b3320 };
const URGENT = { ring: 0xe2452f, number: 0xe2452f };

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
    this.showTime(mgrHideAndSeek.getRestTime() ?? 0);
    if (this.filledHideGameInfo) return;
    this.filledHideGameInfo = true;
    const { labelHideTitle, labelHideAndSeekTip, spriteHideHead } = this.scene;
    const person = cfg.get_plot_npc_db(mgrHideAndSeek.getNpcId() ?? 0);
    labelHideTitle.text = `${person?.nickName ?? ''}的提示`;
    if (person) spriteHideHead.frame = person.icon;
    // whoever comes back to the game gets no second hint
    const hints = mgrHideAndSeek.getHidePos()?.tip ?? [];
    // The day picks the hint: with 3 hints, day index 4 gives hints[1]. An empty list makes the
    // index NaN, so the text ends up empty.
    labelHideAndSeekTip.text = hints[mgrGameTimer.getCurDayIndex() % hints.length] ?? '';
  }

  private showTime(seconds: number): void {
    const { labelHideCountDown, spriteHideRing } = this.scene;
    const text = String(seconds);
    // The label is its own memory: without this return the number would beat on every call, not
    // once per new number.
    if (labelHideCountDown.text === text) return;
    labelHideCountDown.text = text;
    const bUrgent = seconds <= LAST_SECONDS;
    const look = bUrgent ? URGENT : CALM;
    labelHideCountDown.node.color = look.number;
    spriteHideRing.node.color = look.ring;
    const total = cfg.get_hide_and_seek_base_config_db(1)?.gameDuration ?? seconds;
    // With 45 of 180 seconds left the ring gets -0.25. Without a configured duration, the
    // remaining seconds count as the total and the ring stays full.
    spriteHideRing.fillRange = -Tools.clamp(seconds / total, 0, 1);
    if (bUrgent) labelHideCountDown.node.run(sequence(scaleTo(0.12, 1.12), scaleTo(0.2, 1)));
  }
}
