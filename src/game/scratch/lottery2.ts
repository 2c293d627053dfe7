import { host, type SceneNode, type Vec2 } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { ScratchCover } from './ScratchCover';

/** a new touch this near to the last one goes on with its stroke */
const SAME_STROKE = 50;
/** as few points of a row may stay hidden */
const LEFT_OVER = 2;
const CELLS = 6;

/** The foil of the scratch ticket: six rows, each open when a strip through its middle is. */
export class lottery2 extends ScratchCover {
  linwidth = 30;
  /** one node over each row */
  nodePatterns: SceneNode[] = [];
  readonly nodeHidePoints = new Map<number, Set<string>>();
  /** rows that have been announced */
  readonly scrapeOpenNodes: number[] = [];
  private bNewClick = true;

  override onLoad(): void {
    super.onLoad();
    this.nodePatterns.forEach(({ x, y, width }, index) => {
      const row = this.indexOf(y);
      const strip = this.pointsIn(this.indexOf(x - width / 2), this.indexOf(x + width / 2), row, row);
      this.nodeHidePoints.set(index, strip);
    });
  }

  protected rub(point: Vec2): void {
    const last = this.lastPoint;
    if (!last || (this.bNewClick && Math.hypot(point.x - last.x, point.y - last.y) > SAME_STROKE)) {
      this.bNewClick = false;
      this.drawDot(point);
    } else this.drawLine(last, point);
    this.uncoverWay(point);
  }

  protected override onTouchEnd(): void {
    this.bNewClick = true;
  }

  protected uncover(point: string): void {
    this.hidePoints.delete(point);
    for (const [index, strip] of this.nodeHidePoints) {
      strip.delete(point);
      if (strip.size > LEFT_OVER || this.scrapeOpenNodes.includes(index)) continue;
      this.scrapeOpenNodes.push(index);
      host.log('刮开', index);
      MsgHandler.sendMsg('MSG_LOTTERY2_SCRAPE_OPEN', index);
    }
    if (this.scrapeOpenNodes.length < CELLS) return;
    this.finish();
    MsgHandler.sendMsg('MSG_LOTTEY2_EVENT_FINISH');
  }
}
