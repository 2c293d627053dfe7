/*
 * Builds the reports for the statistics and sends them through `SdkRequests`. The fields are known
 * by their place in the list alone, so one that is added or left out shifts those after it. Stage
 * and item reports are also sent as messages inside the game; purchases, common events and advert
 * points go to the host only. Nearly every report says whether a tutorial is running, which is
 * asked through a replaceable function.
 */
import { cfg } from '../../../cfg';
import { host } from '../../../engine';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { ZBConsts } from '../../../zbsdk/ZBConsts';
import { mgrCop } from './mgrCop';
import { SdkRequests } from './SdkRequests';

type Field = string | number | null | undefined;

/**
 * Null, undefined, an empty text and the number 0 all become the text "0"; other values keep their
 * type.
 */
const orZero = (field: Field) => field || '0';

/** Tells the statistics what the player does. Each report is a list of texts with its kind in front. */
export class SdkStatistics {
  /** logs every report */
  static DEBUG = true;

  /** whether a tutorial runs; it tells by itself */
  static isGuiding: () => boolean = () => false;

  static statisOnStageStart(stage: string, param: Field): void {
    const fields = [ZBConsts.STATIS_USER_ACTION_EVENT_LEVEL_START, stage, param, this.getGuideParam()];
    this.reportAndTell(fields, 'MSG_STATIS_STAGE_START');
  }

  static statisOnStageEnd(stage: string, result: number, reason: Field): void {
    const kind = ZBConsts.STATIS_USER_ACTION_EVENT_LEVEL_COMPLETE;
    // The five zeros hold places, so that the tutorial mark stays the tenth field.
    const fields = [kind, stage, String(result), reason, '0', '0', '0', '0', '0', this.getGuideParam()];
    this.reportAndTell(fields, 'MSG_STATIS_STAGE_END');
  }

  /** The first value is an item, or for the bag's gold the day on which it changed hands. */
  static statisOnAddItemAmount(itemId: number, delta: number, reason: Field): void {
    // Only the number 0 switches this off, and then the message inside the game is not sent
    // either.
    if (mgrCop.getNumberValue('b_open_statics_item') === 0) return;
    const kind = ZBConsts.STATIS_USER_ACTION_EVENT_COIN_CHANGE;
    // Direction and size are separate fields: a change of -50 becomes "0", "50", and one of 50
    // becomes "1", "50".
    const amount = [delta > 0 ? '1' : '0', String(Math.abs(delta))];
    this.reportAndTell([kind, String(itemId), ...amount, reason, this.getGuideParam()], 'MSG_STATIS_ITEM');
  }

  static statisOnItemBought(itemId: number, amount: number, reason: Field): void {
    const bought = [String(itemId), String(Math.abs(amount)), orZero(reason)];
    this.postMegadata([ZBConsts.STATIS_USER_ACTION_EVENT_ITEM_BUY, ...bought, this.getGuideParam()]);
  }

  static statisOnBuyAction(reason: Field, goods: Field, result: number): void {
    const action = [orZero(reason), goods, String(result)];
    this.postMegadata([ZBConsts.STATIS_USER_ACTION_EVENT_BUY_ACTION, ...action, this.getGuideParam()]);
  }

  static statisCommonEvent(id: Field, param1?: Field, param2?: Field, extra1 = '', extra2 = '', extra3 = ''): void {
    // The tutorial mark stands before the three extras, not at the end as in the other reports.
    const event = [String(id), orZero(param1), orZero(param2), this.getGuideParam(), extra1, extra2, extra3];
    this.postMegadata([ZBConsts.STATIS_USER_ACTION_EVENT_COMMON_EVENT, ...event]);
  }

  /** `status` 1: the offer of an advert is shown, 2: the advert is started */
  static statisVideoPointEvent(adEventId: string, status: number): void {
    // An event without an entry or a tag is still reported, under the tag "0".
    const tag = cfg.get_ad_event_db(adEventId)?.adTag ?? '0';
    const point = [String(tag), String(status), this.getGuideParam()];
    this.postMegadata([ZBConsts.STATIS_USER_ACTION_EVENT_VIDEO_POINT_EVENT, ...point]);
  }

  static getGuideParam(): string {
    return this.isGuiding() ? '1' : '0';
  }

  static postMegadata(fields: Field[]): void {
    if (this.DEBUG) host.log('postMegadata', fields);
    // Forced past the gate, and the reply is ignored: a report that nobody takes is not repeated.
    SdkRequests.sendMsgToSdk({ cmd: ZBConsts.CMD_POST_MEGADATA, data: fields }, true);
  }

  private static reportAndTell(fields: Field[], message: string): void {
    this.postMegadata(fields);
    // Listeners get the very list that was reported, with the kind at index 0, and must read it by
    // position.
    MsgHandler.sendMsg(message, fields);
  }
}
