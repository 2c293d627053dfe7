import { cfg } from '../../../cfg';
import { SceneNode, Sprite } from '../../../engine';
import '../../../zbframework/component/SpriteEx';

/** A picture that has the size and the icon of its table row. */
export class TableNode extends SceneNode {
  constructor(name: string, { width, height, icon }: { width: number; height: number; icon: string }) {
    super(name);
    this.setSize(width, height);
    const picture = new SceneNode('icon');
    picture.setSize(width, height);
    this.addChild(picture);
    picture.addComponent(Sprite).loadSpriteFrameAndKeepSize(icon);
  }
}

export interface BrickRow {
  width: number;
  height: number;
  /** spacing in a pile: across, from front to back, upward */
  pileUpWidth: number;
  pileUpLen: number;
  pileUpHeight: number;
  icon: string;
  /** gold in a basket without and with a time limit */
  price1: number;
  price2: number;
}

export const brickRow = (brickId: number) => cfg.get_move_brick_brick_db(brickId) as unknown as BrickRow;

export class Brick extends TableNode {
  readonly brickData: BrickRow;
  readonly pileUpLen: number;
  readonly pileUpWidth: number;
  readonly pileUpHeight: number;

  constructor(readonly brickId: number) {
    const row = brickRow(brickId);
    super('brick', row);
    this.brickData = row;
    this.pileUpLen = row.pileUpLen;
    this.pileUpWidth = row.pileUpWidth;
    this.pileUpHeight = row.pileUpHeight;
  }
}

/** Something to pick up that helps for a while; what it does is up to the job. */
export class MoveBrickBuff extends TableNode {
  readonly buffData: { width: number; height: number; icon: string };

  constructor(readonly buffId: number) {
    const row = cfg.get_move_brick_buff_db(buffId) as unknown as { width: number; height: number; icon: string };
    super('buff', row);
    this.buffData = row;
  }
}
