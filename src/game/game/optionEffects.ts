import type { Tables } from '../../../content/schema';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { Const } from '../Const';
import { GameController } from '../component/GameController';
import { mgrBag } from '../manager/mgrBag';
import { mgrBuff } from '../manager/mgrBuff';
import { mgrGame } from '../manager/mgrGame';
import { mgrGameTimer } from '../manager/mgrGameTimer';
import { GameProxy } from './GameProxy';

type OptionEntry = Tables['fix_NPC_option_db'];

/** false: the option could not be used */
type Effect = (option: OptionEntry) => unknown;

function pay({ needCoin, itemStatisId }: OptionEntry): boolean {
  if (mgrBag.getItemAmount(Const.ITEM_ID_GOLD) < needCoin) {
    mgrTip.showMsgTip('没有钱了');
    return false;
  }
  if (needCoin > 0) mgrBag.addItemAmount(Const.ITEM_ID_GOLD, -needCoin, String(itemStatisId));
  return true;
}

const skip = ({ needMins }: OptionEntry) => mgrGameTimer.trySkipTime(needMins * 60);
const first = ({ param }: OptionEntry) => Number(param[0]?.[0]);
const tell = (option: OptionEntry) => void GameProxy.playStory(first(option));

/** What an option does, by its type. Types that are missing here have no effect yet. */
export const OPTION_EFFECTS: Record<number, Effect> = {
  0: (option) => {
    if (option.needCoin && !pay(option)) return false;
    GameController.ins?.role?.use();
    skip(option);
  },
  1: (option) => {
    if (!pay(option)) return false;
    skip(option);
  },
  10: (option) => mgrGame.setBycycleVip(first(option)),
  18: (option) => {
    if (!pay(option)) return false;
    for (const [itemId, amount] of option.param) {
      mgrBag.addItemAmount(Number(itemId), -Number(amount), '18');
      if (Number(amount) < 0) mgrTip.addGotItemTip(itemId, -Number(amount));
    }
  },
  35: (option) => {
    if (!pay(option)) return false;
    tell(option);
  },
  39: skip,
  97: tell,
  307: (option) => void mgrDirector.openDialog('vCurrencyLoadingDialog', { loadingId: first(option) }),
  331: (option) => mgrBuff.addBuff(first(option)),
};
