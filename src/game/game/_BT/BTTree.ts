import type { BTNode } from './BTNode';
import { Database } from './Database';

/** Whoever acts by a behaviour tree: the actors of the city, and the buttons of the game scene. */
export class BTTree {
  readonly RESET = 'Reset';
  root: BTNode | null = null;
  declare database: Database;
  /** false holds the tree; unset counts as running */
  bRunning: boolean | undefined;

  init(): void {}

  /** activates the tree; nodes added afterwards never run */
  initDatabase(): void {
    if (!this.root) return;
    this.database ??= new Database();
    this.database.setData(this.RESET, false);
    this.root.activate(this.database);
  }

  update(dt: number): void {
    if (!this.root || this.bRunning === false) return;
    if (this.database.getData(this.RESET) === true) {
      this.reset();
      this.database.setData(this.RESET, false);
      return;
    }
    if (this.root.evaluate()) this.root.tick(dt);
  }

  reset(): void {
    this.root?.clear();
    this.root = null;
  }

  dispose(): void {
    this.root?.dispose();
  }
}
