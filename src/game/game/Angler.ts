import type { SceneNode } from '../../engine';
import { Performer } from './framework/Performer';

/** The part of the figure that fishes. Nobody has a rod yet. */
export abstract class Angler extends Performer {
  /** whether the player has the rod in hand */
  canOperateFish(): boolean {
    return false;
  }
  canTossRod(): boolean {
    return false;
  }
  canRetractRod(): boolean {
    return false;
  }
  /** a big fish hangs on the hook: every tap pulls */
  canRetractRodQuickly(): boolean {
    return false;
  }
  /** 0 to 1 */
  getFishProgress(): number {
    return 0;
  }
  /** the tip of the rod */
  getTossNode(): SceneNode | null {
    return null;
  }
  isUseBait(): boolean {
    return false;
  }
  switchUseBaitState(): void {}
  tossPod(): void {}
  retractRod(): void {}
  endFishState(): void {}
}
