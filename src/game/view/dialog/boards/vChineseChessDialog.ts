import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { vChessDialog } from './vChessDialog';

/** A game against somebody of the city, who hears at the end how it went. */
export class vChineseChessDialog extends vChessDialog {
  declare context: ViewContext & { npcId?: number; fOnSettlement?: (won: boolean) => void };

  protected override get bForTea(): boolean {
    return false;
  }

  override onDestroy(): void {
    super.onDestroy();
    // the player speaks about it in the city: only once the board is gone
    if (this.won !== null && this.bClosing) this.context.fOnSettlement?.(this.won);
  }
}
