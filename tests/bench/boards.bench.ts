/*
 * Times the two board game searches and reports the slowest single answer of each, since one long
 * wait is what a limit on the average would hide. Each game is played once unmeasured and once for
 * the figures, and every move builds on the position the moves before it have left.
 */
import { FakeHost } from '../../src/engine/test/FakeHost';
import { gobangai } from '../../src/GO_BANG_AI/gobangai';
import { ChessAI } from '../../src/game/boards/ChessAI';
import { ChessCommon } from '../../src/game/boards/ChessCommon';
import type { Bench } from './bench';

const seconds = (work: () => void) => {
  const start = performance.now();
  work();
  return (performance.now() - start) / 1000;
};
const worst = (times: number[]) => Math.max(...times);

/** both sides play by the search, from the opening on, while the board is full */
function chessReplies(): number[] {
  const ai = new ChessAI();
  const board = ChessCommon.readyToPlay(ChessCommon.initMaps[0]);
  // eight moves in turn, four for each side: even ones with 1, odd ones with -1; they share one
  // board, so their order matters
  return Array.from({ length: 8 }, (_, i) =>
    seconds(() => {
      const [fromColumn, fromRow, toColumn, toRow] = ai.init(board, [], {}, 4, i % 2 ? -1 : 1).move;
      board[toRow][toColumn] = board[fromRow][fromColumn];
      board[fromRow][fromColumn] = '';
    }),
  );
}

/** somebody who always builds beside their last stone */
function gobangReplies(): number[] {
  gobangai.setConfig({ searchDeep: 6 });
  gobangai.start(false, false);
  // stones of both sides, as "x,y", so that the next one isn't put on a taken point
  const taken = new Set<string>();
  const times: number[] = [];
  let [x, y] = [7, 7];
  for (let i = 0; i < 10; i++) {
    taken.add(`${x},${y}`);
    times.push(
      seconds(() => {
        const reply = gobangai.turn(x, y);
        taken.add(`${reply.x},${reply.y}`);
      }),
    );
    // the first free neighbour in this order: after 7,7 answered by 8,8 the next stone goes to 7,8
    for (const [dx, dy] of [
      [1, 1],
      [0, 1],
      [1, 0],
      [-1, 1],
      [-1, -1],
      [0, -1],
    ]) {
      if (taken.has(`${x + dx},${y + dy}`)) continue;
      [x, y] = [x + dx, y + dy];
      break;
    }
  }
  return times;
}

const bench: Bench = async () => {
  new FakeHost().install();
  // the results are dropped: first calls are slower while the engine still compiles the code
  chessReplies();
  gobangReplies();
  return [
    { name: 'chess: the slowest answer on a full board', value: worst(chessReplies()), unit: 's', limit: 0.15 },
    { name: 'five in a row: the slowest answer', value: worst(gobangReplies()), unit: 's', limit: 0.1 },
  ];
};

export default bench;
