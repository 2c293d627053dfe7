/*
 * Keeps a running on-screen log of statistics messages: opened views, video adverts, stage starts
 * and ends, item changes. Each kind of event has its own counter and label; a message becomes one
 * numbered line, which cutAndMerge adds while dropping the oldest. An opened view also has its
 * advert and button points looked up in the tables, and that list replaces the one before instead
 * of growing. Nothing is recorded until onResourceLoaded has registered the listeners.
 */
import { cfg } from '../../../cfg';
import { Label, SceneNode } from '../../../engine';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { ViewBase } from '../../../zbframework/view/ViewBase';
import { withNodes } from '../../../zbframework/view/withNodes';

const LINES = 8;

interface ButtonPoint {
  viewName?: string;
  parentViewName?: string;
  selfPointEventId?: string | number;
}

const Screen = withNodes(ViewBase, 'node/vStatisticsInfo', {
  CC_LT_nodeMid: SceneNode,
  CC_labelViewName: Label,
  CC_labelCurrViewPoints: Label,
  CC_labelTriggerVideoAd: Label,
  CC_labelTriggerPointItem: Label,
  CC_labelTriggerPointTimeStart: Label,
  CC_labelTriggerPointTimeOver: Label,
});

/** What the statistics have been told lately, for those who check the points. It only listens. */
export class vStatisticsInfo extends Screen {
  /**
   * The counts go on rising after old lines have dropped out of a label, so a line's number still
   * tells how many such events there have been.
   */
  openedViewCount = 0;
  triggeredVideoCount = 0;
  stageStartCount = 0;
  stageEndCount = 0;
  itemChangeCount = 0;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, {
      MSG_WARP_SCENE_COMPLETED: this.onViewOpened,
      MSG_DIALOG_ONLOAD: this.onViewOpened,
      MSG_VIDEO_AD_EVENT_START: this.onVideoStarted,
      MSG_STATIS_STAGE_START: ([, stage]: string[]) =>
        this.cutAndMerge(this.labelTriggerPointTimeStart, `${++this.stageStartCount}-${stage}`),
      MSG_STATIS_STAGE_END: ([, stage]: string[]) =>
        this.cutAndMerge(this.labelTriggerPointTimeOver, `${++this.stageEndCount}-${stage}`),
      MSG_STATIS_ITEM: this.onItemChanged,
    });
  }

  /** the newest line stands at the bottom */
  cutAndMerge(label: Label, line: string, limit = LINES): void {
    // Splitting an empty text would give one blank line, hence the empty list. With the limit of
    // 8, slice(-7) keeps the last seven lines and the new one makes eight.
    const kept = label.text ? label.text.split('\n').slice(1 - limit) : [];
    label.text = [...kept, line].join('\n');
  }

  showCurrViewPointContent(viewName: string): void {
    const adverts = Object.entries(cfg.getDb('ad_event_db'));
    // The view's name may stand anywhere in the id after the kind: video_shop_1 is listed for the
    // view shop. A row without adTag shows its id.
    const tags = (kind: string) =>
      adverts
        .filter(([id]) => id.startsWith(`${kind}_`) && id.includes(viewName))
        .map(([id, { adTag }]) => `${adTag || id}\n`)
        .join('');
    // Unlike adverts, buttons need an exact name, either of their own view or of its parent.
    const buttons = buttonPoints()
      .filter((point) => point.viewName === viewName || point.parentViewName === viewName)
      .map(({ selfPointEventId }) => `${selfPointEventId}\n`);
    this.labelCurrViewPoints.text = [
      `当前界面打点\nvideo\n${tags('video')}`,
      `int\n${tags('int')}`,
      `banner\n${tags('banner')}`,
      `button\n${buttons.join('')}`,
    ].join('\n');
  }

  private onViewOpened({ viewName }: { viewName: string }): void {
    this.cutAndMerge(this.labelViewName, `${++this.openedViewCount}-${viewName}`);
    this.showCurrViewPointContent(viewName);
  }

  private onVideoStarted({ adEventId }: { adEventId?: string }): void {
    // A start without an id uses up no number.
    if (!adEventId) return;
    const tag = cfg.get_ad_event_db(adEventId)?.adTag || adEventId;
    this.cutAndMerge(this.labelTriggerVideoAd, `${++this.triggeredVideoCount}-${tag}`);
  }

  private onItemChanged([, subject, bGain, amount, point]: string[]): void {
    // A point that the table doesn't describe is shown as it came. Subject 7, bGain '0' and amount
    // 3 give '1-7 -3' and the point for the first change.
    const what = cfg.get_item_change_point_event_db(point)?.desc ?? point;
    const change = `${bGain === '0' ? '-' : '+'}${amount}`;
    this.cutAndMerge(this.labelTriggerPointItem, `${++this.itemChangeCount}-${subject} ${change} ${what}`);
  }
}

/** each row of the table holds lists of points */
function buttonPoints(): ButtonPoint[] {
  // Plain values in a row are passed over; the truth test is there for null, which typeof also
  // calls an object.
  return Object.values(cfg.getDb('ui_button_click_point_event_db')).flatMap((row) =>
    Object.values(row)
      .filter((column) => column && typeof column === 'object')
      .flatMap((column) => Object.values(column as Record<string, ButtonPoint>)),
  );
}
