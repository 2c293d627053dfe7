/*
 * Gives a piece of the board its picture, its rule and its small animations. The key decides
 * everything fixed about it, while row and col are changed from outside as it moves, and bylaw
 * reads them at the time of asking.
 */
import { animate, ease, host, moveBy, SceneNode, Sprite, sequence } from '../../engine';
import { ChessCommon, type ChessMans, type ChessPiece, type ChessPoint } from './ChessCommon';
import type { ChessBoard } from './chessMoves';

export const POINT_SIZE = 54;
const LIFT_TAG = 1;
const LIFTED = 1.1;

function addPicture(parent: SceneNode, name: string, frame: string): SceneNode {
  const node = new SceneNode(name);
  node.addComponent(Sprite, { fitNode: false }).loadSpriteFrame(frame);
  parent.addChild(node);
  return node;
}

/** A piece on the board, and its picture. */
export class ChessMan extends SceneNode implements ChessPiece {
  readonly pater: string;
  readonly camp: number;
  readonly text: string;
  readonly value: number[][];
  readonly bl: string;
  ps: ChessPoint[] = [];
  /** ring around the chosen piece */
  readonly checkbox: SceneNode;

  constructor(
    readonly key: string,
    public row = 0,
    public col = 0,
  ) {
    super(key);
    this.setSize(POINT_SIZE, POINT_SIZE);
    this.pater = key[0];
    const kind = ChessCommon.args[this.pater];
    // An unknown letter is only logged: the piece then has camp 0 and no face, and bylaw finds no
    // rule and returns no targets. For 'C0' the letter 'C' gives camp -1 and rule 'c'.
    if (!kind) host.error('key:', key);
    const { my = 0, text = '', value = [], bl = '', img = '' } = kind ?? {};
    this.camp = my;
    this.text = text;
    this.value = value;
    this.bl = bl;
    if (img) addPicture(this, 'face', `chess/${img}`);
    this.checkbox = addPicture(this, 'checkbox', 'chess/checkbox_sp');
    this.checkbox.active = false;
  }

  /** where it may go from here */
  bylaw(board: ChessBoard, mans: ChessMans): ChessPoint[] {
    return ChessCommon.bylaw[this.bl]?.(this.col, this.row, board, this.camp, mans) ?? [];
  }

  /** the chosen piece stands in the player's hand */
  set chosen(bChosen: boolean) {
    // Setting the same state again must not restart the animation.
    if (this.checkbox.active === bChosen) return;
    this.checkbox.active = bChosen;
    this.stopActions(LIFT_TAG);
    this.run(animate(0.12, { scale: bChosen ? LIFTED : 1 }, ease.backOut), LIFT_TAG);
  }

  /** says no */
  shake(): void {
    // The four ways add up to 0, so the piece ends where it began.
    this.run(sequence(...[-4, 8, -8, 4].map((way) => moveBy(0.05, way, 0))));
  }
}
