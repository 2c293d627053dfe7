/*
 * Runs a game of five in a row between the player's finger and a search that answers. A released
 * touch becomes a black stone, which is checked for an end of the game; otherwise a timer starts
 * the search, and its reply is laid as a white stone and checked the same way. The stones are held
 * as nodes by row and column and as a list in playing order, while the search keeps its own
 * record, so both sides have to be told of a move. `bPlaying` decides whose turn it is, and
 * `tryStart` has to come before play.
 */
import { animate, Component, call, delay, ease, fadeTo, host, repeatForever, SceneNode, sequence } from '../../engine';
import { type GobangReply, gobangai } from '../../GO_BANG_AI/gobangai';
import { ROLE } from '../../GO_BANG_AI/scores';
import type { SceneTouch } from '../../zbframework/component/EventTouchEx';
import { publish, unpublish } from '../../zbframework/manager/Manager';
import { mgrSound } from '../../zbframework/manager/mgrSound';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { SEEN_AFTER } from '../../zbframework/utils/seenAfter';
import { Timer } from '../../zbframework/utils/Timer';
import { Tools } from '../../zbframework/utils/Tools';
import type { GoBangGame, Stone } from './goBangGame';
import { Pondering } from './Pondering';

/**
 * The two sides are each other's negative; zero is no side and is what `settlement` reports for a
 * draw.
 */
export const GO_BANG_CAMP_BLACK = 1;
export const GO_BANG_CAMP_WHITE = -1;
export const GO_BANG_CAMP_NONE = 0;

/** how far from a point a finger still means it */
const REACH = 20;
const FIVE = 5;
/**
 * Upper bound for one walk along a line. In practice the first cell without a matching stone ends
 * the walk, and cells beyond the edge count as such.
 */
const LONGEST = 50;
/** what the opponent thinks of a line that is won */
const WON = 10_000_000;
const REPLY_DELAY = 0.5;
const END_DELAY = 3;
const SOUND_STONE = 226;

export interface Cell {
  r: number;
  c: number;
}

/** One stone on the board. */
export class GoBangPiece extends SceneNode {
  readonly pieceChild: SceneNode;

  constructor(
    readonly camp: number,
    template: SceneNode,
  ) {
    super('piece');
    this.pieceChild = template.clone();
    // Only the copy is switched on, so a template that is kept hidden still gives visible stones.
    this.pieceChild.active = true;
    this.pieceChild.setPosition(0, 0);
    this.addChild(this.pieceChild);
    this.setSize(this.pieceChild.width, this.pieceChild.height);
  }
}

/** Five in a row on a board of a template: the player has black and begins. */
export class GoBangPlay extends Component {
  /** their y are those of the rows, their x those of the columns */
  rowAnchors: SceneNode[] = [];
  colAnchors: SceneNode[] = [];
  blackPiece: SceneNode | null = null;
  whitePiece: SceneNode | null = null;
  selectBlack: SceneNode | null = null;
  selectWhite: SceneNode | null = null;

  /**
   * Row first, then column. A row appears with its first stone, and a stone taken back leaves
   * null; `getPiece` turns both kinds of gap into null.
   */
  showingBoard: Record<number, Record<number, GoBangPiece | null>> = {};
  /** those on the board, in the order in which they were placed */
  stones: Stone[] = [];
  /**
   * Levels 7 to 9 repeat the texts of 4 to 6. A depth outside 1 to 9 has no text, so
   * `getDifficultyDesc` gives undefined for it.
   */
  readonly difficultyDesc: Record<number, string> = {
    1: '昨天没睡好，没办法思考',
    2: '今天怎么老是走神',
    3: '状态一般，不过也够赢你了',
    4: '今天谁会是那个和我下棋的倒霉蛋',
    5: '我今天想了一个奇招，正好拿你练练手',
    6: '我现在打遍天下无敌手',
    7: '今天谁会是那个和我下棋的倒霉蛋',
    8: '我今天想了一个奇招，正好拿你练练手',
    9: '我现在打遍天下无敌手',
  };
  depth = 0;
  settlementCallback: ((camp: number) => void) | null = null;
  /** whether the player may place a stone */
  bPlaying = false;
  /** the player's next stone gets no answer */
  bAdPiece = false;
  /** the opponent looks less far than it could */
  bLowered = false;
  lastScore = 0;
  shouldPop = true;
  winPieces: GoBangPiece[] = [];
  maxRow = 0;
  maxCol = 0;
  readonly ai = gobangai;
  /** hears of every change that a screen may show */
  onChange: (() => void) | null = null;
  /** hears which free point the finger is over, and null when there is none */
  onAim: ((cell: Cell | null) => void) | null = null;

  private replyTimer: Timer | null = null;
  private endTimer: Timer | null = null;
  private pondering: Pondering | null = null;

  // ---- for the screen around the board

  tryStart(settlementCallback: ((camp: number) => void) | null = null, depth = 0): void {
    // Comes first, so that a reply or an ending still due from the last game can't reach the new
    // board.
    this.dropPending();
    // A depth of 0 means no choice and draws one at random. It has to be settled before
    // `initBoard`, which hands it to the search.
    this.depth = depth || Tools.random(2, 4);
    this.bLowered = false;
    this.settlementCallback = settlementCallback;
    this.bPlaying = true;
    this.clearBoard();
    this.initBoard();
    this.registerTouch();
    publish('gobangai', this.ai);
    publish('GoBangPlay', this);
    this.onChange?.();
  }

  /** goes on with a game that was left: also with its end, or with the answer that the opponent owes */
  resume(game: GoBangGame, settlementCallback: ((camp: number) => void) | null = null): void {
    // The saved flags are applied after this call, because it resets `bLowered` and sets the
    // search to the full depth again.
    this.tryStart(settlementCallback, game.depth);
    if (game.bLowered) this.setLowerSearchDepth();
    this.bAdPiece = game.bAdPiece;
    // The stone that still waits for an answer is laid on the board but not told to the search
    // here: `answer` passes it to `turnInSteps` later. With 5 stones and an answer due, index 4 is
    // left out; with none due, -1 matches no stone.
    const unanswered = game.bToAnswer ? game.stones.length - 1 : -1;
    game.stones.forEach(([r, c, camp], i) => {
      this.lay(r, c, camp);
      if (i !== unanswered) this.ai.set(r, c, camp === GO_BANG_CAMP_BLACK ? ROLE.hum : ROLE.com);
    });
    const last = game.stones.at(-1);
    if (last && !this.checkFinised(...last) && game.bToAnswer) this.awaitAnswer(last[0], last[1]);
    this.onChange?.();
  }

  /** what it takes to go on with the game on another page */
  get game(): GoBangGame {
    // A half-finished search isn't saved, only the fact that an answer is due. The list is copied,
    // so stones laid later don't show up in a game already handed out.
    const { depth, stones, isThinking: bToAnswer, bLowered, bAdPiece } = this;
    return { depth, stones: [...stones], bToAnswer, bLowered, bAdPiece };
  }

  getDifficultyDesc(): string | undefined {
    return this.difficultyDesc[this.depth];
  }

  /** the opponent looks less far for the rest of the game */
  setLowerSearchDepth(): void {
    this.bLowered = true;
    this.ai.setConfig({ searchDeep: 2 });
  }

  /** takes the last two stones back */
  regret(): void {
    // The search decides which stones go. Its x is the row and its y the column, as in its
    // replies.
    for (const { x, y } of this.ai.backward()) this.removePiece(x, y);
    this.hideMarkers();
    this.onChange?.();
  }

  get isThinking(): boolean {
    // Covers the pause before the search as well as the search itself. `answer` swaps one for the
    // other within a single call, so there is no moment between them that looks idle.
    return this.replyTimer !== null || this.pondering !== null;
  }

  // ---- the board

  initBoard(): void {
    this.showingBoard = {};
    this.maxRow = this.rowAnchors.length - 1;
    this.maxCol = this.colAnchors.length - 1;
    // The 6 applies only when the board is set up while `depth` is still 0.
    this.ai.setConfig({ searchDeep: this.depth || 6, countLimit: null });
    this.hideMarkers();
    for (const marker of [this.selectBlack, this.selectWhite]) {
      // Ends the pulse of an earlier game; otherwise each new start would add another one to the
      // same marker.
      marker?.stopActions();
      marker?.run(repeatForever(sequence(animate(0.5, { scale: 1.05 }), animate(0.5, { scale: 0.95 }))));
    }
    this.ai.start(false, false);
  }

  clearBoard(): void {
    // Has to run before `initBoard`, which replaces the record: after that the old nodes could no
    // longer be found to destroy them.
    for (const row of Object.values(this.showingBoard)) for (const piece of Object.values(row)) piece?.destroy();
    this.showingBoard = {};
    this.stones = [];
    this.winPieces = [];
  }

  override onDestroy(): void {
    unpublish('GoBangPlay', this);
  }

  private dropPending(): void {
    // Each of the three may be absent. A dropped search forgets its callback, so `onReply` isn't
    // called for it.
    this.replyTimer?.stop();
    this.endTimer?.stop();
    this.pondering?.drop();
    this.replyTimer = this.endTimer = this.pondering = null;
  }

  private hideMarkers(): void {
    for (const marker of [this.selectBlack, this.selectWhite]) if (marker) marker.active = false;
  }

  getPiece(r: number, c: number): GoBangPiece | null {
    return this.showingBoard[r]?.[c] ?? null;
  }

  getPiecePos(r: number, c: number): { x: number; y: number } {
    return { x: this.colAnchors[c].x, y: this.rowAnchors[r].y };
  }

  getCloneNode(camp: number): GoBangPiece {
    return new GoBangPiece(camp, (camp === GO_BANG_CAMP_BLACK ? this.blackPiece : this.whitePiece) as SceneNode);
  }

  placePiece(r: number, c: number, camp: number): void {
    // `lay` does the bookkeeping without animation or sound, which lets `resume` rebuild a whole
    // game silently. Growing and clicking belong to a fresh stone only.
    const piece = this.lay(r, c, camp);
    piece.scale = 1.3;
    piece.run(animate(0.12, { scale: 1 }, ease.quadIn));
    // the longer the player's line, the higher the click
    const line =
      camp === GO_BANG_CAMP_BLACK ? Math.max(...this.linesThrough(r, c, camp).map(({ length }) => length)) : 1;
    // White counts as a line of 1 and so passes 0. A black stone that completes a line of 4 passes
    // 3.
    mgrSound.play(SOUND_STONE, line - 1);
  }

  private lay(r: number, c: number, camp: number): GoBangPiece {
    const piece = this.getCloneNode(camp);
    this.updateSelectedPos(r, c, camp);
    piece.position = this.getPiecePos(r, c);
    this.node.addChild(piece);
    this.showingBoard[r] ??= {};
    this.showingBoard[r][c] = piece;
    this.stones.push([r, c, camp]);
    return piece;
  }

  removePiece(r: number, c: number): void {
    const piece = this.getPiece(r, c);
    if (!piece) return;
    piece.destroy();
    // Clearing the cell makes the point free for a new stone; without it `getPiece` would go on
    // returning the destroyed node.
    this.showingBoard[r][c] = null;
    this.stones = this.stones.filter((stone) => stone[0] !== r || stone[1] !== c);
  }

  updateSelectedPos(r: number, c: number, camp: number): void {
    const isBlack = camp === GO_BANG_CAMP_BLACK;
    const [shown, hidden] = isBlack ? [this.selectBlack, this.selectWhite] : [this.selectWhite, this.selectBlack];
    if (hidden) hidden.active = false;
    if (!shown) return;
    shown.active = true;
    shown.position = this.getPiecePos(r, c);
  }

  // ---- the player's finger

  registerTouch(): void {
    this.node.seenAfter = SEEN_AFTER.choice;
    Tools.registerTouchHandler(this.node, (touch) => {
      // When the touch isn't meant, `cell` stays null, so any earlier aim is taken away and no
      // stone follows.
      const bMeant = this.bPlaying && !touch.bCancled && !touch.spent;
      const cell = bMeant ? this.cellUnder(touch) : null;
      // On release the aim is cleared before the stone is laid, so the two don't show together.
      this.onAim?.(touch.bEnded ? null : cell);
      if (touch.bEnded && cell) this.onPlayerStone(cell.r, cell.c);
    });
  }

  private cellUnder({ location }: SceneTouch): Cell | null {
    const cell = this.getRowCol(this.node.screenToLocal(location.x, location.y));
    return cell && !this.getPiece(cell.r, cell.c) ? cell : null;
  }

  getRowCol({ x, y }: { x: number; y: number }): Cell | null {
    // The first anchor within reach wins. With columns at x 0 and 50, a touch at 18 means the
    // first, while 25 is more than 20 from both and gives null.
    const r = this.rowAnchors.findIndex((anchor) => Math.abs(anchor.y - y) <= REACH);
    const c = this.colAnchors.findIndex((anchor) => Math.abs(anchor.x - x) <= REACH);
    return r < 0 || c < 0 ? null : { r, c };
  }

  private onPlayerStone(r: number, c: number): void {
    this.placePiece(r, c, GO_BANG_CAMP_BLACK);
    const finished = this.checkFinised(r, c, GO_BANG_CAMP_BLACK);
    // Set after the check and before the branches: the turn passes on unless the branch for an
    // unanswered stone gives it back.
    this.bPlaying = false;
    if (!finished && this.bAdPiece) {
      // No search runs for this stone, so it must be told here, or the next answer would be worked
      // out without it.
      this.ai.set(r, c);
      this.bAdPiece = false;
      this.bPlaying = true;
    } else if (!finished) this.awaitAnswer(r, c);
    this.onChange?.();
  }

  // ---- the opponent

  private awaitAnswer(r: number, c: number): void {
    this.bPlaying = false;
    this.replyTimer = Timer.callLater(REPLY_DELAY, () => this.answer(r, c), this.node);
  }

  private answer(r: number, c: number): void {
    this.replyTimer = null;
    // `start` only stores the steps, and the work is done in later updates. So `pondering` is
    // already set when `onReply` clears it.
    this.pondering = Pondering.start(this.node, this.ai.turnInSteps(r, c), (reply) => this.onReply(reply));
  }

  private onReply(reply: GobangReply): void {
    this.pondering = null;
    // Has to precede the check for an end: `settlement` sets it back to false when this stone
    // decides the game.
    this.bPlaying = true;
    this.placePiece(reply.x, reply.y, GO_BANG_CAMP_WHITE);
    host.log('gobang', reply.x, reply.y, reply.score);
    this.checkWin(reply);
    this.checkFinised(reply.x, reply.y, GO_BANG_CAMP_WHITE);
    this.onChange?.();
  }

  /** tells the player once when the game is as good as decided */
  checkWin({ score = 0, step = 0 }: GobangReply): void {
    // Half of a won line is enough, 5,000,000 either way, and the end must be 2 to 6 steps off. A
    // score of 10,000,000 at step 4 tells the player to stop struggling, and -6,000,000 at step 3
    // praises. A reply without these values counts as 0 and shows nothing.
    if (this.shouldPop && step >= 2 && step <= 6 && Math.abs(score) >= WON / 2) {
      this.shouldPop = false;
      mgrTip.showMsgTip(score > 0 ? '不要挣扎了!' : '下得不错!');
    }
    this.lastScore = score;
  }

  // ---- the end

  checkFinised(r: number, c: number, camp: number): boolean {
    // Five is looked for before the draw, so a stone that fills the last point and makes five
    // still wins.
    const five = this.findFive(r, c, camp);
    if (five) {
      this.winPieces = five.map((cell) => this.getPiece(cell.r, cell.c) as GoBangPiece);
      this.settlement(camp);
    } else if (this.checkDraw()) this.settlement(GO_BANG_CAMP_NONE);
    else return false;
    return true;
  }

  /** the line of five or more that a stone of this side makes here, in the order in which it is shown */
  findFive(r: number, c: number, camp: number): Cell[] | null {
    return this.linesThrough(r, c, camp).find((line) => line.length >= FIVE) ?? null;
  }

  private linesThrough(r: number, c: number, camp: number): Cell[][] {
    const checks = [this.checkHorizontal, this.checkVertical, this.checkForwardSlash, this.checkBackSlash];
    return checks.map((check) => check.call(this, r, c, camp));
  }

  checkHorizontal(r: number, c: number, camp: number): Cell[] {
    // Both walks start next to the new stone. For columns 3 to 7 with the last stone on 5 the
    // order is 4, 3, 5, 6, 7, and the shine follows that order.
    return [...this.walk(r, c, camp, 0, -1), { r, c }, ...this.walk(r, c, camp, 0, 1)];
  }
  checkVertical(r: number, c: number, camp: number): Cell[] {
    return [...this.walk(r, c, camp, -1, 0), { r, c }, ...this.walk(r, c, camp, 1, 0)];
  }
  checkForwardSlash(r: number, c: number, camp: number): Cell[] {
    // The diagonals put the new stone first, so it lights up before the others. Here row and
    // column grow together; in the other diagonal one grows as the other falls.
    return [{ r, c }, ...this.walk(r, c, camp, -1, -1), ...this.walk(r, c, camp, 1, 1)];
  }
  checkBackSlash(r: number, c: number, camp: number): Cell[] {
    return [{ r, c }, ...this.walk(r, c, camp, 1, -1), ...this.walk(r, c, camp, -1, 1)];
  }

  /** the stones of one side that follow each other from here */
  private walk(r: number, c: number, camp: number, dr: number, dc: number): Cell[] {
    const cells: Cell[] = [];
    for (let i = 1; i <= LONGEST; i++) {
      const cell = { r: r + dr * i, c: c + dc * i };
      if (this.getPiece(cell.r, cell.c)?.camp !== camp) break;
      cells.push(cell);
    }
    return cells;
  }

  checkDraw(): boolean {
    // Asks the board rather than counting stones, so stones taken back need no extra care.
    return this.rowAnchors.every((_, r) => this.colAnchors.every((__, c) => this.getPiece(r, c)));
  }

  settlement(camp: number): void {
    this.bPlaying = false;
    // A draw leaves this list empty and nothing shines.
    this.winPieces.forEach((piece, i) => {
      piece.opacity = 100;
      const shine = (node: SceneNode) => {
        node.opacity = 255;
      };
      // Each stone starts 0.18 after the one before, so the fifth waits 0.72. The light then runs
      // along the line.
      piece.run(sequence(delay(0.18 * i), repeatForever(sequence(call(shine), fadeTo(1, 100)))));
    });
    this.endTimer = Timer.callLater(END_DELAY, () => this.settlementCallback?.(camp), this.node);
  }
}
