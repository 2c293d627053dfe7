import type { Vec2 } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { ScratchCover } from './ScratchCover';

/** share of the foil that may stay */
const LEFT_OVER = 0.4;

/** The small foil over the card's winning picture: every touch leaves a dot. */
export class lotteryRight extends ScratchCover {
  linwidth = 10;
  private hidePointsLength = 0;

  override onLoad(): void {
    super.onLoad();
    this.hidePointsLength = this.hidePoints.size;
  }

  protected rub(point: Vec2): void {
    this.drawDot(point);
    this.uncoverAt(point.x, point.y);
  }

  protected uncover(point: string): void {
    this.hidePoints.delete(point);
    if (!this.maskBg?.active || this.hidePoints.size / this.hidePointsLength >= LEFT_OVER) return;
    this.finish();
    MsgHandler.sendMsg('MSG_LOTTEY_EVENT_FINISH_RIGHT');
  }
}
