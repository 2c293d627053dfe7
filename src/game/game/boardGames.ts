import type { ViewContext } from '../../zbframework/view/ViewBase';
import { type Board, mgrWinnings, type Winnings } from '../manager/mgrWinnings';
import { openFeature } from '../openFeature';

const SCREENS: Record<Exclude<Board, ''>, [view: string, context: ViewContext & { bChallenge?: boolean }]> = {
  tea: ['vChessDialog', {}],
  challenge: ['vChessDialog', { bChallenge: true }],
  fiveInARow: ['vGoBangDialog', {}],
};

/** Whoever sits down at a board pays its time once, and finds it again when the page was closed over it. */
export function sitDown(board: Board, minutes: number): void {
  openBoard(mgrWinnings.owe('board', { board, minutes }));
}

export function openBoard(owed: Winnings | undefined): void {
  if (!owed?.board) return;
  const [view, context] = SCREENS[owed.board];
  // nobody waits at a board on which all has been played, and a prize is there once
  const fOnOver = () => mgrWinnings.clearBoard(owed);
  openFeature(view, { ...context, fOnOver, fOnDialogClose: () => mgrWinnings.handOver(owed) });
}
