/*
 * Lets a row of game icons drift back and forth behind a window. Drifting and dragging both go
 * through moveTo(), which keeps the line within its ends and tells update() when to turn and rest.
 * Call fill() first, as it sets the line's width and start.
 */
import type { SceneNode } from '../../../../engine';
import type { SceneTouch } from '../../../../zbframework/component/EventTouchEx';
import { Tools } from '../../../../zbframework/utils/Tools';
import type { OtherGame } from './OtherGame';
import { vGuessYouLikeItem } from './vGuessYouLikeItem';

const CELL = 104;
/** units a second */
const PACE = 24;
const REST = 2;

/** A line of icons that strolls to and fro in its window, and follows a finger. */
export class IconStrip {
  private rest = REST;
  private direction = -1;

  constructor(
    private readonly line: SceneNode,
    private readonly window: SceneNode,
  ) {}

  fill(games: readonly OtherGame[]): void {
    this.line.removeAllChildren();
    for (const [i, game] of games.entries()) {
      const icon = new vGuessYouLikeItem({ game });
      // Icons are placed by their centres: 52, 156, 260.
      icon.setPosition((i + 0.5) * CELL, 0);
      this.line.addChild(icon);
    }
    this.line.width = games.length * CELL;
    this.moveTo(-this.window.width / 2);
    Tools.registerTouchHandler(this.window, (touch) => this.onTouch(touch));
  }

  onTouch(touch: SceneTouch): void {
    if (touch.bMove) this.moveTo(this.line.x + touch.delta.x);
    // Touches without movement restart the pause too.
    this.rest = REST;
  }

  update(dt: number): void {
    if (this.rest > 0) this.rest -= dt;
    else if (!this.moveTo(this.line.x + this.direction * PACE * dt)) {
      this.direction = -this.direction;
      this.rest = REST;
    }
  }

  /** false at an end of the line */
  private moveTo(x: number): boolean {
    const start = -this.window.width / 2;
    // A window of 400 and six icons (624) give -200 to -424. Two icons (208) would give -8, so
    // min() takes -200 and a short line stays put.
    const end = Math.min(start, start + this.window.width - this.line.width);
    this.line.x = Tools.clamp(x, end, start);
    return x >= end && x <= start;
  }
}
