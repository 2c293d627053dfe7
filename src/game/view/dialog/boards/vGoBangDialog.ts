/*
 * Runs a game of five in a row in a full-screen dialog, with a magnifier for aiming and a boasting
 * opponent. On load the handlers are attached to the board, then `begin` either resumes the saved
 * game or starts a new one. The board reports back in three ways: onChange saves the game and
 * updates the turn, onAim moves the aiming marks, and the end callback shows the result. The
 * visible result panel doubles as a state: while it is active nothing is saved.
 */
import { animate, ease, Graphics, Label, SceneNode, Sprite } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { mgrShader } from '../../../../zbframework/manager/mgrShader';
import { mgrSound } from '../../../../zbframework/manager/mgrSound';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { SEEN_AFTER } from '../../../../zbframework/utils/seenAfter';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import {
  type Cell,
  GO_BANG_CAMP_BLACK,
  GO_BANG_CAMP_NONE,
  GO_BANG_CAMP_WHITE,
  GoBangPlay,
} from '../../../boards/GoBangPlay';
import { type GoBangGame, readGoBangGame } from '../../../boards/goBangGame';
import type { BoardContext } from '../../../game/boardGames';
import { E_TASK_MESSEGE } from '../../../manager/E_TASK_MESSEGE';
import { mgrAd } from '../../../manager/host/mgrAd';
import { mgrTask } from '../../../manager/mgrTask';
import { dropLetters, throwPaper } from '../../cheer';
import { offerVideo } from '../../offerVideo';
import { showResult } from '../../ResultShow';

const SOUND_WON = 108;
const SOUND_LOST = 111;
/** seconds until the buttons are there */
const WON_SHOW = 0.6;
const LOST_SHOW = 0.3;
/**
 * Distance between neighbouring points in board units, used to draw the lens and to turn its
 * corners into rows and columns.
 */
const PITCH = 36;
const MIDDLE = 7;
/** points around the aimed one that the magnifier shows */
const SEEN = 2;
const EASIER = 'video_gobang_easy';
/** moves that he has to think ahead before thinking less makes a difference */
const DEEP = 4;
/**
 * Distance of the lens from the middle of the board on both axes. 190 / 36 is about 5.3 points, so
 * the lens sits near a corner.
 */
const LENS_AT = 190;
const LINE_COLOUR = 0xa9743c;

/**
 * Keyed by the winning camp, with the empty camp for a draw. showResult unpacks the entry
 * directly, so every camp that can end a game needs one.
 */
const RESULTS: Record<number, [title: string, note: string]> = {
  [GO_BANG_CAMP_BLACK]: ['你赢了！', '小凯：刚才有只鸟挡了我一下。不算，再来！'],
  [GO_BANG_CAMP_WHITE]: ['小凯赢了', '小凯：看见没！我下棋比滑板稳多了！'],
  [GO_BANG_CAMP_NONE]: ['和棋', '小凯：棋盘都下满了，咱俩的肚子还空着。'],
};

const Screen = withNodes(DialogBase, 'dialog/vGoBangDialog', {
  CC_nodeBoaster: SceneNode,
  CC_nodeBubble: SceneNode,
  CC_labelBoast: Label,
  CC_nodeBoard: GoBangPlay,
  CC_nodeAim: SceneNode,
  CC_nodeAimRow: SceneNode,
  CC_nodeAimColumn: SceneNode,
  CC_nodeGlow: SceneNode,
  CC_nodeGhost: SceneNode,
  CC_nodeLens: SceneNode,
  CC_nodeLensView: SceneNode,
  CC_labelCount: Label,
  CC_labelTurn: Label,
  CC_LRT_buttonClose: ScleableButton,
  CC_buttonRegret: ScleableButton,
  CC_buttonExtra: ScleableButton,
  CC_buttonEasy: ScleableButton,
  CC_nodeWord: SceneNode,
  CC_LB_nodeResult: SceneNode,
  CC_labelResult: Label,
  CC_labelResultNote: Label,
  CC_buttonLeave: ScleableButton,
  CC_buttonAgain: ScleableButton,
});

/** Five in a row against 小凯, who boasts until he sweats. */
export class vGoBangDialog extends Screen {
  declare context: ViewContext & BoardContext;
  override bFullScreen = true;
  /**
   * The point shown last. It lets showAim skip the redrawing while the finger moves within the
   * reach of one point.
   */
  private aimed: Cell | null = null;

  get gobang(): GoBangPlay {
    return this.nodeBoard;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { gobang } = this;
    mgrTip.keepFree(gobang.node);
    this.onTap(this.buttonLeave, () => this.closeDialog());
    this.onTap(this.buttonAgain, () => this.begin());
    // a stone that has won is unknown to the opponent: nothing can be taken back then
    this.onTap(this.buttonRegret, () => gobang.bPlaying && gobang.regret(), SEEN_AFTER.cost);
    // The extra stone is saved as soon as the video has been paid for, not with the next move, so
    // closing the dialog does not lose it.
    offerVideo(this, this.buttonExtra, 'video_gobang_extra', () => {
      gobang.bAdPiece = true;
      this.keep();
      mgrTip.showMsgTip('下一子之后，还轮到你');
    });
    offerVideo(this, this.buttonEasy, EASIER, () => {
      gobang.setLowerSearchDepth();
      this.keep();
      this.buttonEasy.node.active = false;
      this.say('行行行，我闭一只眼下。');
    });
    // The handlers are attached before `begin`, so that what the board reports while it starts is
    // not missed.
    gobang.onChange = () => {
      this.keep();
      this.showTurn();
    };
    gobang.onAim = (cell) => this.showAim(cell);
    // A saved game that cannot be used is read as null, and a new game starts in its place.
    this.begin(readGoBangGame(this.context.left));
  }

  /** nobody comes back to a game whose end has been told */
  private keep(): void {
    if (!this.nodeResult.active) this.context.fOnPlay?.(this.gobang.game);
  }

  private begin(left: GoBangGame | null = null): void {
    // The panel has to be hidden before the board starts: keep() refuses to save while it is
    // active, and the first state of the new game would be lost.
    this.nodeResult.active = this.nodeWord.active = false;
    // The face is chosen by the last score, so an old one would carry the mood of the finished
    // game into the new one.
    this.gobang.lastScore = 0;
    const onEnd = (camp: number) => this.showResult(camp);
    if (left) this.gobang.resume(left, onEnd);
    else this.gobang.tryStart(onEnd);
    // Read after the start, since resuming or starting settles the depth. At depth 4 the easier
    // game is offered unless it has been granted already or no video is ready; at 2 or 3 it is
    // not.
    const { depth, bLowered } = this.gobang;
    this.buttonEasy.node.active = depth >= DEEP && !bLowered && mgrAd.preCheckAdNoCd(EASIER);
    this.say(this.gobang.getDifficultyDesc() ?? '');
  }

  private say(text: string): void {
    this.labelBoast.text = text;
    this.nodeBubble.scale = 0.6;
    this.nodeBubble.run(animate(0.3, { scale: 1 }, ease.backOut));
  }

  private showTurn(): void {
    const { gobang } = this;
    // The board is nested by row and then by column. Empty points may be missing or null, hence
    // the optional access in the count.
    const stones = Object.values(gobang.showingBoard).flatMap((row) => Object.values(row));
    this.labelCount.text = `${stones.filter((stone) => stone?.camp === GO_BANG_CAMP_WHITE).length}子`;
    this.labelTurn.text = gobang.bPlaying ? '轮到你了' : gobang.isThinking ? '小凯在想…' : '分出胜负';
    // Follows the same condition as the tap handler, so the button looks usable exactly when
    // taking back works.
    mgrShader.setEnabled(this.buttonRegret.node, gobang.bPlaying);
    // His face changes beyond 1000 in either direction; a score of exactly 1000 still leaves it
    // plain.
    const mood = gobang.lastScore > 1000 ? 'happy' : gobang.lastScore < -1000 ? 'shock' : 'plain';
    this.showFace(mood);
  }

  private showFace(mood: 'plain' | 'happy' | 'shock'): void {
    this.nodeBoaster.getComponentInChildren(Sprite)?.loadSpriteFrame(`2d/ui/gobang/${mood}`);
  }

  // ---- aiming: points are smaller than fingers

  private showAim(cell: Cell | null): void {
    // Two nulls also compare as the same. That is why the early return below asks for a cell as
    // well: without one the lights still have to be cleared.
    const same = cell?.r === this.aimed?.r && cell?.c === this.aimed?.c;
    this.aimed = cell;
    for (const node of [this.nodeAim, this.nodeGhost, this.nodeLens]) node.active = cell !== null;
    if (same && cell) return;
    // The loop runs over a copy of the list, so destroying a light cannot disturb it.
    for (const light of [...this.nodeGlow.children]) light.destroy();
    if (!cell) return;
    const place = this.gobang.getPiecePos(cell.r, cell.c);
    this.nodeAimRow.y = place.y;
    this.nodeAimColumn.x = place.x;
    this.nodeGhost.position = place;
    this.showFive(cell);
    this.fillLens(cell);
  }

  /** the win is felt before the finger lifts */
  private showFive({ r, c }: Cell): void {
    // Asks which five a black stone on this free point would complete. Without one the list is
    // empty and nothing lights up.
    const five = this.gobang.findFive(r, c, GO_BANG_CAMP_BLACK) ?? [];
    for (const cell of five) {
      const light = new SceneNode('light');
      light.position = this.gobang.getPiecePos(cell.r, cell.c);
      light.addComponent(Graphics).circle(0, 0, 22).fill(0xffe27a, 0.85);
      light.opacity = 0;
      light.run(animate(0.15, { opacity: 255 }));
      this.nodeGlow.addChild(light);
    }
  }

  /** the points around the finger, larger, in the corner where it hides least */
  private fillLens({ r, c }: Cell): void {
    const { gobang } = this;
    this.nodeLens.position = this.emptiestCorner(r, c);
    for (const part of [...this.nodeLensView.children]) part.destroy();
    const lines = new SceneNode('lines');
    // Gives the place of a border line relative to the aimed one, cut off at 2.5 points. In column
    // 1 the left border lies at -1 * 36 = -36, so the lines stop there. In column 7 it would lie
    // at -7 and is cut to -2.5 * 36 = -90, the rim of the view.
    const edge = (from: number, at: number) => Math.max(-SEEN - 0.5, Math.min(SEEN + 0.5, from - at)) * PITCH;
    const drawing = lines.addComponent(Graphics, { lineWidth: 2.4, strokeColor: LINE_COLOUR });
    this.nodeLensView.addChild(lines);
    for (let i = -SEEN; i <= SEEN; i++) {
      // Lines beyond the border are left out, so aiming at row 0 draws nothing above it. Rows
      // count downwards while y grows upwards, hence the minus signs.
      if (r + i >= 0 && r + i <= gobang.maxRow)
        drawing.moveTo(edge(0, c), -i * PITCH).lineTo(edge(gobang.maxCol, c), -i * PITCH);
      if (c + i >= 0 && c + i <= gobang.maxCol)
        drawing.moveTo(i * PITCH, -edge(0, r)).lineTo(i * PITCH, -edge(gobang.maxRow, r));
    }
    drawing.stroke();
    for (let dr = -SEEN; dr <= SEEN; dr++)
      for (let dc = -SEEN; dc <= SEEN; dc++) {
        const stone = gobang.getPiece(r + dr, c + dc);
        if (!stone) continue;
        const copy = gobang.getCloneNode(stone.camp);
        copy.setPosition(dc * PITCH, -dr * PITCH);
        this.nodeLensView.addChild(copy);
      }
    // The ghost is added last and lies at the centre, which is the aimed point, above the lines
    // and the copied stones.
    const ghost = this.nodeGhost.clone();
    ghost.setPosition(0, 0);
    this.nodeLensView.addChild(ghost);
  }

  private emptiestCorner(r: number, c: number): { x: number; y: number } {
    const corners = [1, -1].flatMap((y) => [1, -1].map((x) => ({ x: x * LENS_AT, y: y * LENS_AT })));
    const crowd = ({ x, y }: { x: number; y: number }) => {
      // Turns the corner back into board indices: at x = y = 190 the row is about 1.7 and the
      // column about 12.3.
      const row = MIDDLE - y / PITCH;
      const column = MIDDLE + x / PITCH;
      const isNear = (cell: Cell, reach: number) => Math.hypot(cell.r - row, cell.c - column) < reach;
      // A finger within 6 points of the corner adds 1000, more than the 225 stones a full board
      // could add. So a crowded corner is still preferred to one under the finger. From the middle
      // point all four corners are about 7.5 away, and the stones alone decide.
      let stones = isNear({ r, c }, 6) ? 1000 : 0;
      for (let i = 0; i <= this.gobang.maxRow; i++)
        for (let j = 0; j <= this.gobang.maxCol; j++)
          if (this.gobang.getPiece(i, j) && isNear({ r: i, c: j }, 2.5)) stones++;
      return stones;
    };
    // Only a strictly smaller crowd wins, so on a tie the earlier corner stays, beginning with the
    // one at positive x and y.
    return corners.reduce((best, corner) => (crowd(corner) < crowd(best) ? corner : best));
  }

  // ---- the end

  private showResult(camp: number): void {
    mgrTask.commitData(E_TASK_MESSEGE.MSG_GOBANG, 1);
    // Told before the panel opens, whatever the result, a draw included.
    this.context.fOnOver?.();
    const won = camp === GO_BANG_CAMP_BLACK;
    if (won) {
      mgrTask.commitData(E_TASK_MESSEGE.MSG_GOBANG_WIN, 1);
      dropLetters(this.nodeWord);
      throwPaper(this.nodeWord);
    }
    mgrSound.play(won ? SOUND_WON : SOUND_LOST);
    this.showFace(won ? 'shock' : 'happy');
    [this.labelResult.text, this.labelResultNote.text] = RESULTS[camp];
    this.nodeResult.active = true;
    const panel = this.nodeResult.children[0];
    // The resting height has to be read before the panel is lowered, because the slide ends there.
    const { y } = panel;
    panel.y = y - 320;
    panel.run(animate(0.3, { y }, ease.backOut));
    // After a loss the buttons come as the slide ends at 0.3 seconds, after a win 0.3 seconds
    // later.
    showResult(this, won ? WON_SHOW : LOST_SHOW, this.buttonLeave, this.buttonAgain);
  }
}
