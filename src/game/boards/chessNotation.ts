import { ChessCommon } from './ChessCommon';
import type { ChessBoard } from './chessMoves';

const NUMERALS = '零一二三四五六七八九';
/** on the board the red general is written 帅 */
const RED_GENERAL = '帅';
/** they change their file with every step, so the file is told, not the distance */
const SLANTING = 'mxs';

/** A move of red's as players write it: piece, file from the right, direction, distance or new file. */
export function redMoveText(board: ChessBoard, [fromColumn, fromRow, toColumn, toRow]: readonly number[]): string {
  const letter = (board[fromRow][fromColumn] ?? '')[0];
  const name = letter === 'j' ? RED_GENERAL : ChessCommon.args[letter].text;
  const file = (column: number) => NUMERALS[9 - column];
  const twin = board.findIndex((cells, row) => row !== fromRow && cells[fromColumn]?.startsWith(letter));
  const piece = twin < 0 ? name + file(fromColumn) : (twin > fromRow ? '前' : '后') + name;
  if (toRow === fromRow) return `${piece}平${file(toColumn)}`;
  const way = toRow < fromRow ? '进' : '退';
  return piece + way + (SLANTING.includes(letter) ? file(toColumn) : NUMERALS[Math.abs(toRow - fromRow)]);
}
