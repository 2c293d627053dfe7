/*
 * Plays an animation once and returns to idle, with an optional speech bubble that pops up beside
 * it.
 */
import { animate, ease, type Label, type SceneNode, type Skeleton } from '../../engine';

/** Those behind the counter say something and move, then they stand there as before. */
export class Shopkeeper {
  constructor(
    private readonly skeleton: Skeleton,
    private readonly bubble?: SceneNode,
    private readonly words?: Label,
  ) {}

  act(animation: string, text = ''): void {
    const { skeleton } = this;
    skeleton.play(animation, false, () => skeleton.play('idle'), true);
    if (text) this.say(text);
  }

  say(text: string): void {
    const { bubble, words } = this;
    // Bubble and words are optional, so without both nothing is said.
    if (!bubble || !words) return;
    words.text = text;
    bubble.active = text !== '';
    // A pop still running is stopped, so quick repeats start again from 0.3.
    bubble.stopActions();
    bubble.scale = 0.3;
    bubble.run(animate(0.25, { scale: 1 }, ease.backOut));
  }
}
