/*
 * Shows a Chinese chess endgame in a full-screen dialog and turns what happens on the board into
 * words, faces, sounds and rewards. On load the buttons are wired, a saved game is read back, and
 * the board is started with a callback for its end. From then on each change on the board saves
 * the game and updates the opponent's thought, while the end callback fills and slides in the
 * result panel. Two fields are shared: `won` is null until the game has ended and steers the
 * blinking and the result button, and `reported` lists what has already been counted and travels
 * with the saved game.
 */
import { animate, call, delay, ease, Label, repeatForever, SceneNode, Sprite, sequence } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { mgrSound } from '../../../../zbframework/manager/mgrSound';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { SEEN_AFTER } from '../../../../zbframework/utils/seenAfter';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { ChessCommon } from '../../../boards/ChessCommon';
import { ChessPlay } from '../../../boards/ChessPlay';
import { readChessGame } from '../../../boards/chessGame';
import { redMoveText } from '../../../boards/chessNotation';
import type { BoardContext } from '../../../game/boardGames';
import { E_TASK_MESSEGE } from '../../../manager/E_TASK_MESSEGE';
import { mgrGame } from '../../../manager/mgrGame';
import { mgrTask } from '../../../manager/mgrTask';
import { dropLetters, throwPaper } from '../../cheer';
import { offerVideo } from '../../offerVideo';
import { showResult } from '../../ResultShow';

const SOUND_GAVEL = 233;
const SOUND_WON = 108;
const SOUND_LOST = 111;
/** seconds until the buttons are there */
const WON_SHOW = 0.8;
const LOST_SHOW = 0.3;
/**
 * The index is the number itself, so 3 gives 三. There are ten signs, and a number above 9 gives
 * undefined.
 */
const NUMERALS = '零一二三四五六七八九';

const THOUGHTS = {
  waiting: ['该你了，\n别客气。', '下一步，\n我就将军…', '观棋不语，\n下棋不急。', '这盘我熟，\n熟得很。'],
  thinking: ['嗯……\n让我想想。', '这步棋，\n有点意思。', '跳马？出车？\n喝口茶先。'],
  helped: ['替我走？\n那可不兴乱走！'],
  won: ['哎呀！\n我就差一步…', '这颗将，\n今天没睡醒！'],
  lost: ['承让，承让！\n茶还热着呢。', '输棋不输茶，\n再来一局？'],
};

const Screen = withNodes(DialogBase, 'dialog/vChessDialog', {
  CC_nodeOpponent: SceneNode,
  CC_nodeThought: SceneNode,
  CC_labelThought: Label,
  CC_nodeBoard: ChessPlay,
  CC_nodeBurst: SceneNode,
  CC_labelPuzzle: Label,
  CC_labelGoal: Label,
  CC_LRT_buttonClose: ScleableButton,
  CC_buttonRestart: ScleableButton,
  CC_buttonRegret: ScleableButton,
  CC_buttonEnemy: ScleableButton,
  CC_nodeWord: SceneNode,
  CC_LB_nodeResult: SceneNode,
  CC_spriteWinner: Sprite,
  CC_labelResultPuzzle: Label,
  CC_labelResult: Label,
  CC_nodeStamp: SceneNode,
  CC_nodeMoves: SceneNode,
  CC_labelLost: Label,
  CC_buttonAgain: ScleableButton,
  CC_buttonSure: ScleableButton,
});

/** An endgame against the master of the pavilion. */
export class vChessDialog extends Screen {
  /**
   * With `declare` only the type is narrowed and no field is emitted; a real field would overwrite
   * the context that the base class holds.
   */
  declare context: ViewContext & { bChallenge?: boolean } & BoardContext;
  override bFullScreen = true;
  /** 陈棋王 plays his endgames for tea, unless it is for honour */
  protected get bForTea(): boolean {
    // A missing flag counts as a game for tea, since only an explicit true makes it a challenge.
    return this.context.bChallenge !== true;
  }
  /** how the game on the board ended, as far as it has */
  protected won: boolean | null = null;
  /** a board is won once, however often it is played again */
  private reported = new Set<string>();

  get chess(): ChessPlay {
    return this.nodeBoard;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { chess } = this;
    mgrTip.keepFree(chess.node);
    this.onTap(this.buttonRestart, () => this.playAgain(), SEEN_AFTER.cost);
    this.onTap(this.buttonAgain, () => this.playAgain());
    this.onTap(this.buttonRegret, () => this.takeBack(), SEEN_AFTER.cost);
    // One button does two jobs: after a win it closes the dialog, after a loss it takes the move
    // back. `won` is read at the moment of the tap, and fillResult writes the matching label.
    this.onTap(this.buttonSure, () => (this.won ? this.closeDialog() : this.takeBack()));
    offerVideo(this, this.buttonEnemy, 'video_chess_move', () => {
      chess.chessEnemy();
      if (chess.bCanOpenrateBlack) this.think('helped');
    });
    chess.bChallenge = this.context.bChallenge === true;
    chess.left = readChessGame(this.context.left, chess.boards);
    // What was told in an earlier sitting comes back here, so a game that is resumed and finished
    // again is not counted twice. Without a saved game the set starts empty.
    this.reported = new Set(chess.left?.told);
    // Set before tryStart, so that a change during the start is already saved and shown.
    chess.onChange = () => {
      this.keep();
      this.showTurn();
    };
    chess.tryStart(null, undefined, (won) => this.showResult(won));
    this.showPuzzle();
    this.letBlink();
  }

  // ---- the puzzle and the one behind it

  private showPuzzle(): void {
    // indexOf compares by identity, so `dealt` has to be the very array that stands in `boards`.
    // The label counts from one: index 4 reads 第5局.
    const board = this.chess.dealt ?? [];
    const name = this.chess.bChallenge ? '擂台' : '残局';
    this.labelPuzzle.text = this.labelResultPuzzle.text = `${name} 第${this.chess.boards.indexOf(board) + 1}局`;
    this.labelGoal.text = `${NUMERALS[ChessCommon.movesToWin(board)]}步内吃将`;
  }

  private keep(): void {
    // The set is spread into an array because a Set turns into {} in JSON. The game is copied into
    // a new object, so `told` is not written onto the board's own data.
    this.context.fOnPlay?.({ ...this.chess.game, told: [...this.reported] });
  }

  private showTurn(): void {
    // Once the game is over the words of the result stay in the bubble, even if the board still
    // reports a change.
    if (!this.chess.bPlaying) return;
    this.think(this.chess.isThinking ? 'thinking' : 'waiting');
  }

  private think(about: keyof typeof THOUGHTS): void {
    this.labelThought.text = Tools.randomOne(THOUGHTS[about]) ?? '';
    // Thoughts can follow each other faster than 0.3 seconds. The running animation is stopped
    // first, or two would pull at the same scale.
    this.nodeThought.stopActions();
    this.nodeThought.scale = 0.6;
    this.nodeThought.run(animate(0.3, { scale: 1 }, ease.backOut));
  }

  private showFace(mood: 'plain' | 'blink' | 'happy' | 'shock'): void {
    this.nodeOpponent.getComponentInChildren(Sprite)?.loadSpriteFrame(`2d/ui/chess/${mood}`);
  }

  private letBlink(): void {
    // The condition is checked at each blink, not when the loop is built. So the loop can run on
    // behind the result without wiping out the happy or shocked face, and blinking resumes once
    // hideResult sets `won` back to null.
    const look = (mood: 'plain' | 'blink') => call(() => this.won === null && this.showFace(mood));
    this.nodeOpponent.run(repeatForever(sequence(delay(3.2), look('blink'), delay(0.14), look('plain'))));
    const breathe = (scaleY: number) => animate(1.6, { scaleY }, ease.sineInOut);
    this.nodeOpponent.run(repeatForever(sequence(breathe(1.012), breathe(1))));
  }

  // ---- buttons

  private playAgain(): void {
    // The result is cleared before the board starts over, so `won` is null again by the time the
    // new game is under way. `reported` is left alone: a board replayed after a win brings no
    // second reward.
    this.hideResult();
    this.chess.restart();
  }

  private takeBack(): void {
    this.hideResult();
    this.chess.regret();
  }

  private hideResult(): void {
    this.won = null;
    for (const node of [this.nodeResult, this.nodeWord, this.nodeBurst]) node.active = false;
    this.showFace('plain');
  }

  // ---- the end

  private showResult(won: boolean): void {
    this.won = won;
    // Reported before keep() runs in the losing branch, so the saved game already contains
    // 'played'.
    this.report('played', () => mgrTask.commitData(E_TASK_MESSEGE.MSG_CHESS, 1));
    if (won) {
      this.report('won', () => {
        mgrGame.addTodayChessCount();
        mgrTask.commitData(E_TASK_MESSEGE.MSG_CHESS_WIN, 1);
      });
      this.context.fOnOver?.();
      this.celebrate();
    } else {
      // A lost game can go on with a move taken back, so it is saved again. A won one is handed to
      // fOnOver instead.
      this.keep();
      mgrSound.play(SOUND_LOST);
    }
    this.showFace(won ? 'shock' : 'happy');
    this.think(won ? 'won' : 'lost');
    this.fillResult(won);
    this.nodeResult.active = true;
    const panel = this.nodeResult.children[0];
    // The resting height is read before the panel is moved 320 units down, because the animation
    // has to end there.
    const { y } = panel;
    panel.y = y - 320;
    // After a win the panel waits half a second, which leaves the burst on the board in view for a
    // moment.
    panel.run(sequence(delay(won ? 0.5 : 0), animate(0.3, { y }, ease.backOut)));
    // The waiting times match the end of the slide: 0.5 + 0.3 = 0.8 seconds after a win, 0 + 0.3
    // after a loss.
    showResult(this, won ? WON_SHOW : LOST_SHOW, this.buttonAgain, this.buttonSure);
    // a result sends away what was said before it
    if (won && this.bForTea) this.report('tea', () => mgrGame.winTeaMoney());
  }

  private report(what: string, tell: () => void): void {
    if (this.reported.has(what)) return;
    // Noted before `tell` runs, so a call that leads back here cannot tell the same thing twice.
    this.reported.add(what);
    tell();
  }

  private celebrate(): void {
    mgrSound.play(SOUND_GAVEL);
    mgrSound.play(SOUND_WON);
    // The third and fourth entries of the last move are the column and row where it ended. If no
    // move is recorded, column 4 in row 0 is taken.
    const [, , column, row] = this.chess.pace.at(-1) ?? [0, 0, 4, 0];
    const { point } = this.chess.mapedPoints[row][column];
    const place = point.toWorld(0, 0);
    // The point lies in the board's coordinates and the burst under another parent, so the place
    // goes through world coordinates.
    this.nodeBurst.position = (this.nodeBurst.parent as SceneNode).toLocal(place.x, place.y);
    this.nodeBurst.active = true;
    this.nodeBurst.scale = 0;
    // The burst lasts 0.15 + 0.1 + 0.5 = 0.75 seconds and ends at scale 0.
    this.nodeBurst.run(sequence(animate(0.15, { scale: 1.2 }), animate(0.1, { scale: 1 }), animate(0.5, { scale: 0 })));
    this.breakGeneral('halfLeft', 90, 60);
    this.breakGeneral('halfRight', 130, 40);
    dropLetters(this.nodeWord);
    throwPaper(this.nodeWord);
  }

  /** half of the fallen general skids off the board */
  private breakGeneral(half: string, dx: number, dy: number): void {
    // The halves start where the burst is, so celebrate has to place the burst first. They become
    // siblings of it, not children, and so do not shrink with its scale.
    const { nodeBurst } = this;
    const node = new SceneNode(half);
    node.addComponent(Sprite, { fitNode: false }).loadSpriteFrame(`chess/${half}`);
    node.position = nodeBurst.position;
    nodeBurst.parent?.addChild(node);
    // The angle follows from the distance: 90 gives -20 and 130 gives 20, so the two halves tilt
    // in opposite directions.
    const skid = animate(0.35, { x: node.x + dx, y: node.y + dy, angle: dx - 110 }, ease.quadOut);
    node.run(
      sequence(
        skid,
        delay(0.8),
        animate(0.3, { opacity: 0 }),
        call(() => node.destroy()),
      ),
    );
  }

  private fillResult(won: boolean): void {
    this.labelLost.text = won ? '' : '退一步，再想想：哪一步让他喘了口气？';
    this.nodeStamp.active = this.nodeMoves.active = won;
    this.buttonSure.node.getComponentInChildren(Label)!.text = won ? '确 定' : '悔 棋';
    const moves = this.chess.redMoves();
    // he may have left his general to be taken sooner
    this.labelResult.text = won ? `${NUMERALS[moves.length] ?? moves.length}步吃将` : '惜败一着';
    // The plates show the end of the game with its true numbering. With five red moves the last
    // three are kept and numbered 5 - 3 + 0 + 1 = 3, then 4 and 5. With two moves the third plate
    // is hidden.
    const last = moves.slice(-3);
    this.nodeMoves.children.forEach((plate, i) => {
      plate.active = i < last.length;
      if (!plate.active) return;
      const write = (name: string, text: string) => {
        const label = plate.getChildByName(name)?.getComponent(Label);
        if (label) label.text = text;
      };
      write('number', String(moves.length - last.length + i + 1));
      write('text', redMoveText(last[i].board, last[i].move));
    });
  }
}
