import type { ViewContext } from '../../zbframework/view/ViewBase';
import { type Board, mgrWinnings, type Winnings } from '../manager/mgrWinnings';
import { openFeature } from '../openFeature';

/** What a board's screen gets from whoever sat down at it. */
export interface BoardContext {
  /** the game that a closed page has left on it */
  left?: unknown;
  /** hears after every move how the game stands */
  fOnPlay?: (game: unknown) => void;
  fOnOver?: () => void;
}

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
  const { board, game: left } = owed;
  const [view, context] = SCREENS[board];
  const fOnPlay = (game: unknown) => mgrWinnings.keepBoard(owed, board, game);
  // nobody waits at a board on which all has been played, and a prize is there once
  const fOnOver = () => mgrWinnings.clearBoard(owed);
  openFeature(view, { ...context, left, fOnPlay, fOnOver, fOnDialogClose: () => mgrWinnings.handOver(owed) });
}
