/*
 * Foil over nine parts, each watched through its own block of grid points. A touch is drawn, then
 * uncoverWay passes the grid points on the way to uncover, which thins out the blocks and
 * announces those that are nearly empty. When all nine are open, the foil fades and the end is
 * reported.
 */
import { host, type SceneNode, type Vec2 } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { ScratchCover } from './ScratchCover';

/**
 * A full block has 3 × 3 points, so it opens once six are gone.
 */
const LEFT_OVER = 3;
const MULTIPLE = 'multiple';
/** eight cells and the multiplier */
const PARTS = 9;

/** The large foil of the eight-cell card, with the multiplier among the cells. */
export class lotteryLeft extends ScratchCover {
  linwidth = 15;
  nodePatterns: SceneNode[] = [];
  nodeMultiple: SceneNode | null = null;
  readonly nodeHidePoints = new Map<number | typeof MULTIPLE, Set<string>>();
  readonly scrapeOpenNodes: (number | typeof MULTIPLE)[] = [];
  /** where the drawn way ended: separate touches are joined in the drawing, not in the grid */
  private drawnTo: Vec2 | null = null;

  override onLoad(): void {
    // Must come first: it fills hidePoints, from which the blocks are picked.
    super.onLoad();
    this.nodePatterns.forEach((node, index) => void this.nodeHidePoints.set(index, this.blockAround(node)));
    if (this.nodeMultiple) this.nodeHidePoints.set(MULTIPLE, this.blockAround(this.nodeMultiple));
  }

  private blockAround({ x, y }: SceneNode): Set<string> {
    // The step is 30, so a node at x = 95 lies in column 3 and its block spans columns 2 to 4.
    const [column, row] = [this.indexOf(x), this.indexOf(y)];
    return this.pointsIn(column - 1, column + 1, row - 1, row + 1);
  }

  protected rub(point: Vec2): void {
    if (this.drawnTo) this.drawLine(this.drawnTo, point);
    else this.drawDot(point);
    this.drawnTo = point;
    this.uncoverWay(point);
  }

  protected override onTouchEnd(): void {
    this.lastPoint = null;
  }

  protected uncover(point: string): void {
    this.hidePoints.delete(point);
    for (const [part, block] of this.nodeHidePoints) {
      block.delete(point);
      if (block.size > LEFT_OVER || this.scrapeOpenNodes.includes(part)) continue;
      this.scrapeOpenNodes.push(part);
      host.log('刮开', part);
      // The multiplier counts towards the nine parts but sends no message of its own.
      if (part !== MULTIPLE) MsgHandler.sendMsg('MSG_SCRAPE_OPEN', part);
    }
    if (this.scrapeOpenNodes.length < PARTS) return;
    // Sets bFinish, which stops uncoverAt for the rest of the way, so the message below goes out
    // once.
    this.finish();
    MsgHandler.sendMsg('MSG_LOTTEY_EVENT_FINISH');
  }
}
