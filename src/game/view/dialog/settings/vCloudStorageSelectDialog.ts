/*
 * Puts two saved games side by side by day and money, and lets the player keep one of them.
 * progressOf digs both figures out of a record, for the labels as well as for the warnings. A tap
 * on either button goes through confirm, which asks again before it calls the matching callback of
 * the context and closes the dialog.
 */
import { Label } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { Const } from '../../../Const';
import { asRecord, isRecord, type StoredRecord } from '../../../manager/storedData';

interface CloudContext extends ViewContext {
  cloudData: StoredRecord;
  localData: StoredRecord;
  fOnSelectCloud: () => void;
  fOnSelectLocal: () => void;
}

interface Progress {
  days: number;
  money: number;
}

const Screen = withNodes(DialogBase, 'dialog/vCloudStorageSelectDialog', {
  CC_buttonCloud: ScleableButton,
  CC_buttonLocal: ScleableButton,
  CC_labelDayCloud: Label,
  CC_labelMoneyCloud: Label,
  CC_labelDayLocal: Label,
  CC_labelMoneyLocal: Label,
});

/** Two records, one from the cloud and one from this device: the player keeps one and must not regret it. */
export class vCloudStorageSelectDialog extends Screen {
  declare context: CloudContext;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.onTap(this.buttonCloud, () =>
      this.confirm('云存档', this.context.cloudData, '本地存档', this.context.localData),
    );
    this.onTap(this.buttonLocal, () =>
      this.confirm('本地存档', this.context.localData, '云存档', this.context.cloudData),
    );
    const cloud = progressOf(this.context.cloudData);
    const local = progressOf(this.context.localData);
    this.labelDayCloud.text = String(Math.floor(cloud.days));
    this.labelMoneyCloud.text = String(Math.floor(cloud.money));
    this.labelDayLocal.text = String(Math.floor(local.days));
    this.labelMoneyLocal.text = String(Math.floor(local.money));
  }

  private confirm(name: string, chosen: StoredRecord, otherName: string, given: StoredRecord): void {
    const { days, money } = progressOf(chosen);
    const other = progressOf(given);
    const warnings = [`*选择【${name}】后, 【${otherName}】将被覆盖, 不能找回, 请谨慎选择!!!`];
    // Warnings are put in front, so the one about days comes first, then money, then the general
    // one. Choosing day 3 with 100 gold over day 5 with 900 shows all three; choosing the other
    // way round shows only the last.
    if (money < other.money) warnings.unshift(`【${otherName}】的拥有更多的金钱, 请确认后选择!`);
    if (days < other.days) warnings.unshift(`【${otherName}】的存活天数更靠前, 请确认后选择!`);
    mgrTip.showMsgTip('存档载入中...如有卡顿请耐心等待!');
    mgrTip.alertPrompt2(`选择${name}`, warnings.join('\n'), '再想想', '确定', null, () => {
      // The records are told apart by identity, so confirm has to be given the very objects of the
      // context and not copies.
      if (chosen === this.context.cloudData) this.context.fOnSelectCloud();
      else this.context.fOnSelectLocal();
      this.closeDialog();
    });
  }
}

function progressOf(record: StoredRecord): Progress {
  const { curRecord } = asRecord(record.mgrGameTimer);
  const items = asRecord(asRecord(curRecord).mgrBag).itemData_general;
  // This return has to come before curRecord.day is read, since a record without a bag may have no
  // curRecord at all. Such a record counts as day 0 with no money.
  if (!isRecord(items)) return { days: 0, money: 0 };
  const lots: unknown = items[Const.ITEM_ID_GOLD];
  // Gold lies in the bag as a list of lots, whose amounts are added up: 300 and 200 give 500. A
  // lot without a usable amount adds 0.
  const money = Array.isArray(lots) ? lots.reduce((sum, lot) => sum + (Number(asRecord(lot).amount) || 0), 0) : 0;
  return { days: Number(curRecord.day) || 1, money };
}
