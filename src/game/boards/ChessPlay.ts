/*
 * Runs a game of Chinese chess: deals a board, turns touches into red's moves and has ChessAI
 * answer for black. The position is initMap with the moves of pace played on it; map and mans
 * mirror it and change together in move. A red move starts replyTimer, AIPlay then switches the
 * turn and ponders, onReply plays the answer, and AITimer gives the turn back once the piece has
 * arrived. tryStart has to come first, since it sets up the points and the board. Resets go
 * through begin, which cancels whatever is pending.
 */
import {
  animate,
  Component,
  call,
  delay,
  ease,
  host,
  SceneNode,
  type SceneTouch,
  Sprite,
  sequence,
} from '../../engine';
import { mgrSound, SOUND } from '../../zbframework/manager/mgrSound';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { SEEN_AFTER } from '../../zbframework/utils/seenAfter';
import { Timer } from '../../zbframework/utils/Timer';
import { Tools } from '../../zbframework/utils/Tools';
import { mgrGame } from '../manager/mgrGame';
import { ChessAI, type ChessReply } from './ChessAI';
import { ChessCommon, type ChessPoint } from './ChessCommon';
import { ChessMan, POINT_SIZE } from './ChessMan';
import { type ChessGame, GENERALS, type Move } from './chessGame';
import type { ChessBoard } from './chessMoves';
import { Pondering } from './Pondering';

const ROWS = 10;
const COLUMNS = 9;
/**
 * The sides are opposite numbers, so that AIPlay can pass the turn by negating camp.
 */
const RED = 1;
const BLACK = -1;
const DEPTH = 4;
const SLIDE = 0.3;
/** seconds between the player's move and the opponent's thoughts, and between the end and its announcement */
const PAUSE = 0.5;
const SOUND_CAPTURE = 225;
const SOUND_MOVE = 226;
const QUIET = 0.5;

type EndCallback = (won: boolean) => void;

interface BoardPoint {
  point: SceneNode;
  row: number;
  col: number;
}

/** Chinese chess on a board of a template: the player moves red, the opponent black. */
export class ChessPlay extends Component {
  // the rows of the board from black's side on, each with nine points
  p_l0: SceneNode | null = null;
  p_l1: SceneNode | null = null;
  p_l2: SceneNode | null = null;
  p_l3: SceneNode | null = null;
  p_l4: SceneNode | null = null;
  p_l5: SceneNode | null = null;
  p_l6: SceneNode | null = null;
  p_l7: SceneNode | null = null;
  p_l8: SceneNode | null = null;
  p_l9: SceneNode | null = null;
  pieceRoot: SceneNode | null = null;

  /** deals one of the challenges */
  bChallenge = false;
  /** a game that was left: the next one goes on with it */
  left: ChessGame | null = null;
  /** the opponent plays both sides */
  static bDebug = false;

  /**
   * Current position as map[row][column], holding the keys of mans, or '' on a free point.
   */
  map: ChessBoard = [];
  /**
   * The board before any move. It stays unchanged during a game, because boardAfter replays pace
   * from it.
   */
  initMap: ChessBoard = [];
  mans: Record<string, ChessMan> = {};
  camp = RED;
  nowManKey = '';
  /**
   * Moves since initMap, each as from column, from row, to column, to row: the column comes first
   * here, but the row comes first in map.
   */
  pace: Move[] = [];
  bPlaying = false;
  depth = DEPTH;
  AI = new ChessAI();
  AITimer: Timer | null = null;
  endCallback: EndCallback | null = null;
  moveDuration = SLIDE;
  bCanOpenrateBlack = false;
  points: BoardPoint[] = [];
  mapedPoints: BoardPoint[][] = [];
  /** the stored board that was dealt, none for one that the host has given */
  dealt: ChessBoard | null = null;
  /** hears of every change that a screen may show: whose turn it is, and whether somebody thinks */
  onChange: (() => void) | null = null;

  private replyTimer: Timer | null = null;
  private endTimer: Timer | null = null;
  private pondering: Pondering | null = null;
  private readonly hints: SceneNode[] = [];

  // ---- for the screen around the board

  tryStart(
    board?: ChessBoard | null,
    depth = DEPTH,
    endCallback: EndCallback | null = null,
    moveDuration = SLIDE,
    starter?: (begin: () => void) => void,
  ): void {
    this.dropPending();
    this.endCallback = endCallback;
    this.moveDuration = moveDuration;
    // A board given by the host wins over a game that was left, and the left game is forgotten
    // either way.
    const left = board ? null : this.left;
    this.left = null;
    // Keeps the stored board itself and not a copy, since game looks up its index by identity. The
    // number of a left game counts within boards, so bChallenge must be what it was when the game
    // was left.
    this.dealt = board ? null : left ? this.boards[left.puzzle] : this.getMap();
    this.initMap = ChessCommon.readyToPlay(board ?? (this.dealt as ChessBoard));
    this.depth = depth;
    this.AI = new ChessAI();
    this.loadAllChessPoints();
    this.begin(left?.moves ?? []);
    if (left) this.takeUp(left);
    this.node.seenAfter = SEEN_AFTER.choice;
    if (!ChessPlay.bDebug) {
      Tools.registerTouchHandler(this.node, (touch) => {
        if (touch.isClick()) this.clickCanvas(touch);
      });
      return;
    }
    // AIPlay switches sides before it thinks, so starting from black lets red open.
    const play = () => {
      this.camp = BLACK;
      this.AIPlay();
    };
    if (starter) starter(play);
    else play();
  }

  /** back to before the player's last move, with all that came after it */
  regret(): void {
    // Works whether or not black has answered: with red, black, red, black in pace, last is 2 and
    // the first two moves stay. Without a red move last is -1, and the game returns to its first
    // position.
    const last = this.pace.findLastIndex((_, index) => this.moverOf(index) === RED);
    this.begin(this.pace.slice(0, Math.max(last, 0)));
  }

  /** the same board once more */
  restart(): void {
    this.depth ||= DEPTH;
    this.begin([]);
  }

  /** the player makes the opponent's next move */
  chessEnemy(): void {
    if (!this.bPlaying) return;
    // Stops a reply that is due or being thought out; otherwise it would be played on top of the
    // player's move for black.
    this.dropPending();
    this.choose(null);
    this.camp = BLACK;
    // Without this clickMan refuses black pieces. playerMoves clears it after one move, so the
    // help lasts for a single turn.
    this.bCanOpenrateBlack = true;
    this.onChange?.();
  }

  /** whether the opponent is at work on a move */
  get isThinking(): boolean {
    // The pause before the search counts too, but not the slide of the opponent's piece
    // afterwards; AITimer stands for that.
    return this.replyTimer !== null || this.pondering !== null;
  }

  /** what it takes to go on with the game on another page */
  get game(): Omit<ChessGame, 'told'> {
    // A board given by the host has no stored original, so the index is -1.
    const puzzle = this.boards.indexOf(this.dealt as ChessBoard);
    return { puzzle, moves: [...this.pace], bHelped: this.bCanOpenrateBlack };
  }

  /** the player's moves so far, each with the board before it */
  redMoves(): { board: ChessBoard; move: Move }[] {
    const moves = this.pace.map((move, index) => ({ move, board: this.boardAfter(index) }));
    return moves.filter((_, index) => this.moverOf(index) === RED);
  }

  // ---- the board

  /** those from which one is dealt */
  get boards(): readonly ChessBoard[] {
    return this.bChallenge ? ChessCommon.challengeMaps : ChessCommon.normalMaps;
  }

  getMap(): ChessBoard {
    if (this.bChallenge) return ChessCommon.randomChallenge();
    return ChessCommon.normalMaps[mgrGame.randomOneChessIndex(ChessCommon.normalMaps.length)];
  }

  private begin(pace: Move[]): void {
    this.dropPending();
    // pace has to be set before boardAfter, which reads it. Red is put on turn even if black is
    // due after a replay; takeUp corrects that for a left game.
    this.pace = pace;
    this.map = this.boardAfter(pace.length);
    this.camp = RED;
    this.bCanOpenrateBlack = false;
    this.bPlaying = true;
    this.createAllMans();
    this.onChange?.();
  }

  /** what was under way as the game was left: its end, the player's move for the opponent, or the opponent's own */
  private takeUp({ moves, bHelped }: ChessGame): void {
    // A missing general means the game was decided before it was left, so its result is announced
    // again. A fallen 'J0' is black's, which makes red the winner.
    const fallen = GENERALS.find((general) => !this.mans[general]);
    if (fallen) this.settlement(fallen === 'J0');
    else if (bHelped) this.chessEnemy();
    else if (moves.length && this.moverOf(moves.length - 1) === RED) this.awaitReply();
  }

  /** no late reply and no old result reaches the game that follows */
  private dropPending(): void {
    // Also stops endTimer, so taking a move back within the pause after a win or loss keeps
    // endCallback from being called.
    for (const timer of [this.replyTimer, this.AITimer, this.endTimer]) timer?.stop();
    this.replyTimer = this.AITimer = this.endTimer = null;
    this.pondering?.drop();
    this.pondering = null;
  }

  private boardAfter(moves: number): ChessBoard {
    // Works on a copy, so initMap can be replayed again. Captures need no special step: the
    // arriving key overwrites the one that stood there.
    const board = ChessCommon.arr2Clone(this.initMap);
    for (const [fromColumn, fromRow, toColumn, toRow] of this.pace.slice(0, moves)) {
      board[toRow][toColumn] = board[fromRow][fromColumn];
      board[fromRow][fromColumn] = '';
    }
    return board;
  }

  private moverOf(index: number): number {
    const [column, row] = this.pace[index];
    const key = this.boardAfter(index)[row][column];
    // Small letters sort after capitals, so 'c0' >= 'a' holds for red and 'C0' >= 'a' does not for
    // black.
    return key && key >= 'a' ? RED : BLACK;
  }

  loadAllChessPoints(): void {
    const { p_l0, p_l1, p_l2, p_l3, p_l4, p_l5, p_l6, p_l7, p_l8, p_l9 } = this;
    // A line that is not set yields an empty row; placeOf would then fail for a piece standing
    // there.
    this.mapedPoints = [p_l0, p_l1, p_l2, p_l3, p_l4, p_l5, p_l6, p_l7, p_l8, p_l9].map((line, row) =>
      (line?.children ?? []).slice(0, COLUMNS).map((point, col) => {
        point.setSize(POINT_SIZE, POINT_SIZE);
        return { point, row, col };
      }),
    );
    this.points = this.mapedPoints.flat();
  }

  createAllMans(): void {
    // Must run while mans still holds the old pieces, since the chosen one is looked up there.
    this.choose(null);
    for (const man of Object.values(this.mans)) man.destroy();
    this.mans = {};
    for (let row = 0; row < ROWS; row++)
      for (let col = 0; col < COLUMNS; col++) {
        const key = this.map[row][col];
        if (key) this.createMan(key, row, col);
      }
  }

  private createMan(key: string, row: number, col: number): void {
    // Keys index mans, so they must be unique. One without a digit or met a second time is logged
    // and gets no piece.
    if (!/\d/.test(key)) host.error(`${key} 异常!`);
    else if (this.mans[key]) host.error(`${key} 重复!`);
    else {
      const man = new ChessMan(key, row, col);
      man.position = this.placeOf(row, col);
      this.mans[key] = man;
      this.pieceRoot?.addChild(man);
    }
  }

  private placeOf(row: number, col: number): { x: number; y: number } {
    const { point } = this.mapedPoints[row][col];
    const line = point.parent;
    // Adds the offsets of point and line only, so the lines must be neither scaled nor turned.
    return { x: point.x + (line?.x ?? 0), y: point.y + (line?.y ?? 0) };
  }

  // ---- the player's finger

  clickCanvas(touch: SceneTouch): void {
    // AITimer is checked apart from isThinking: while the opponent's piece slides, camp has not
    // yet returned to red.
    if (!this.bPlaying || this.isThinking || this.AITimer) return;
    const { row, col } = this.getClickPoint(touch);
    const man = this.getClickMan(row, col);
    if (man) this.clickMan(man);
    else this.clickPoint(row, col);
  }

  getClickPoint({ location }: SceneTouch): { row: number; col: number } {
    const found = this.points.find(({ point }) => Tools.calcNodeBoundingBoxToWorld(point).contains(location));
    // A touch beside the points gives -1, which finds no piece and no target; clickPoint then
    // treats it as a wrong move if a piece is chosen.
    return found ?? { row: -1, col: -1 };
  }

  getClickMan(row: number, col: number): ChessMan | null {
    return this.mans[this.map[row]?.[col] ?? ''] ?? null;
  }

  private get selected(): ChessMan | null {
    return this.mans[this.nowManKey] ?? null;
  }

  clickMan(man: ChessMan): void {
    const { selected } = this;
    // With a piece chosen, a touch on the other side means a capture, and one out of reach is
    // ignored without a message. A touch on the side to move changes the choice instead.
    if (selected && man.camp !== selected.camp) {
      if (!this.indexOfPs(selected.ps, man.col, man.row)) return;
      mgrSound.play(SOUND_CAPTURE);
      this.playerMoves(selected, man.row, man.col);
    } else if (man.camp === this.camp && (this.camp === RED || this.bCanOpenrateBlack)) this.choose(man);
  }

  clickPoint(row: number, col: number): void {
    const { selected } = this;
    if (!selected) return;
    if (this.indexOfPs(selected.ps, col, row)) {
      this.playerMoves(selected, row, col);
      return;
    }
    selected.shake();
    mgrTip.showMsgTip('不能这么走哦！');
  }

  indexOfPs(targets: ChessPoint[], col: number, row: number): boolean {
    return targets.some(([x, y]) => x === col && y === row);
  }

  /** marks the chosen piece and everywhere it can go */
  private choose(man: ChessMan | null): void {
    // Read before nowManKey changes, because the getter finds the old piece through that key.
    const { selected } = this;
    if (selected) selected.chosen = false;
    // splice(0) empties the list while handing out its nodes, so no destroyed hint stays in it.
    for (const hint of this.hints.splice(0)) hint.destroy();
    this.nowManKey = man?.key ?? '';
    if (!man) return;
    man.chosen = true;
    mgrSound.play(SOUND.click, 0, QUIET);
    // Asked anew at each choice. The list stays valid for the next touch because move drops the
    // choice whenever map changes.
    man.ps = man.bylaw(this.map, this.mans);
    for (const [col, row] of man.ps) this.hints.push(this.addHint(man, row, col));
    this.pieceRoot?.addChild(man);
  }

  private addHint(man: ChessMan, row: number, col: number): SceneNode {
    const hint = new SceneNode('hint');
    const isCapture = !!this.map[row][col];
    hint.addComponent(Sprite, { fitNode: false }).loadSpriteFrame(isCapture ? 'chess/capture' : 'chess/target');
    hint.position = this.placeOf(row, col);
    hint.scale = 0;
    // The larger of the two distances delays the hint, so they spread outwards: three rows away
    // waits 0.06 seconds.
    const distance = Math.max(Math.abs(row - man.row), Math.abs(col - man.col));
    hint.run(sequence(delay(distance * 0.02), animate(0.16, { scale: 1 }, ease.backOut)));
    this.pieceRoot?.addChild(hint, isCapture ? 1 : 0);
    return hint;
  }

  private playerMoves(man: ChessMan, row: number, col: number): void {
    // When a general has fallen, settlement has already run, and neither a reply nor a change of
    // turn may follow.
    if (this.move(man, row, col)) return;
    if (this.camp === RED) {
      this.awaitReply();
      return;
    }
    this.bCanOpenrateBlack = false;
    this.camp = RED;
    this.onChange?.();
  }

  private awaitReply(): void {
    // camp must still be red here, since AIPlay negates it when the pause is over.
    this.replyTimer = Timer.callLater(PAUSE, () => this.AIPlay(), this.node);
    this.onChange?.();
  }

  // ---- moves of both sides

  /** whether the move has ended the game */
  private move(man: ChessMan, row: number, col: number): boolean {
    // Has to be looked up before map is overwritten. A free point gives '', for which there is no
    // piece.
    const taken = this.mans[this.map[row][col] ?? ''];
    if (taken) {
      delete this.mans[taken.key];
      taken.destroy();
    }
    this.choose(null);
    // Records the starting point, so it must come before row and col of the piece change.
    this.pace.push([man.col, man.row, col, row]);
    this.map[man.row][man.col] = '';
    this.map[row][col] = man.key;
    man.row = row;
    man.col = col;
    // The picture follows last, as moveTo takes its goal from the new row and col.
    this.moveTo(man);
    if (taken?.key !== 'j0' && taken?.key !== 'J0') return false;
    this.settlement(taken.key === 'J0');
    return true;
  }

  moveTo(man: ChessMan): void {
    // nothing may lie over a piece on its way
    this.pieceRoot?.addChild(man);
    const slide = animate(this.moveDuration, this.placeOf(man.row, man.col), ease.sineOut);
    man.run(
      sequence(
        slide,
        call(() => mgrSound.play(SOUND_MOVE)),
      ),
    );
  }

  AIPlay(): void {
    this.replyTimer = null;
    this.camp = -this.camp;
    // The search runs on in steps after this method returns, so it gets copies of the board and of
    // the table of pieces.
    const board = ChessCommon.arr2Clone(this.map);
    const search = this.AI.think(board, this.pace, { ...this.mans }, this.depth, this.camp);
    this.pondering = Pondering.start(this.node, search, (reply) => this.onReply(reply));
    this.onChange?.();
  }

  private onReply({ bFind, move }: ChessReply): void {
    this.pondering = null;
    if (!bFind) {
      // A side without a usable reply loses: if black finds none, the player has won.
      this.settlement(this.camp === BLACK);
      return;
    }
    const [fromColumn, fromRow, toColumn, toRow] = move;
    const man = this.mans[this.map[fromRow][fromColumn] ?? ''];
    if (this.move(man, toRow, toColumn)) return;
    // Waits a little longer than the slide, 0.35 seconds at the usual 0.3, and clicks are refused
    // until then.
    this.AITimer = Timer.callLater(this.moveDuration + 0.05, () => this.handBack(), this.node);
  }

  private handBack(): void {
    this.AITimer = null;
    if (ChessPlay.bDebug) {
      // camp is still the side that has just moved, so AIPlay switches to the other one and the
      // game plays itself.
      this.AIPlay();
      return;
    }
    this.camp = RED;
    this.onChange?.();
  }

  settlement(won: boolean): void {
    // Touches are refused at once, while the callback waits for the pause and can still be
    // cancelled by dropPending.
    this.bPlaying = false;
    this.endTimer = Timer.callLater(PAUSE, () => this.endCallback?.(won), this.node);
    this.onChange?.();
  }
}
