import type { Tables } from '../../../content/schema';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { Timer } from '../../zbframework/utils/Timer';
import { Tools } from '../../zbframework/utils/Tools';
import { live } from '../live';
import { mgrBag } from '../manager/mgrBag';
import { mgrBuff } from '../manager/mgrBuff';
import { mgrGame } from '../manager/mgrGame';
import { mgrGameTimer } from '../manager/mgrGameTimer';
import { openFeature, sayNotYet } from '../openFeature';
import type { GameProxy } from './GameProxy';

type OptionEntry = Tables['fix_NPC_option_db'];

/** false: the option could not be used */
type Effect = (option: OptionEntry, proxy: typeof GameProxy) => unknown;

/** who gets out of a rickshaw must not stand behind its driver */
const BESIDE = 70;

const pay = ({ needCoin, itemStatisId }: OptionEntry) => mgrBag.pay(needCoin, String(itemStatisId));

const skip = ({ needMins }: OptionEntry) => mgrGameTimer.trySkipTime(needMins * 60);
const first = ({ param }: OptionEntry) => Number(param[0]?.[0]);
const open = (name: string) => () => void openFeature(name);
const tell: Effect = (option, proxy) => void proxy.playStory(first(option));

/** What an option does, by its type. Types that are missing here have no effect yet. */
export const OPTION_EFFECTS: Record<number, Effect> = {
  0: (option) => {
    if (!pay(option)) return false;
    live.world?.role?.use();
    skip(option);
  },
  1: (option) => {
    if (!pay(option)) return false;
    skip(option);
  },
  4: (option) => {
    if (!mgrGame.canChess()) {
      mgrTip.showMsgTip('今天已经赢的够多了,明天再来吧!');
      MsgHandler.sendMsg('MSG_NPC_PURPPLE', { name: 'NPCGoBangGenius', tip: '叔叔你以大欺小!明天再和你下！' });
      return true;
    }
    if (!pay(option)) return false;
    Timer.callLater(1, () => openFeature('vChessDialog', { fOnDialogClose: () => skip(option) }));
  },
  5: open('vGarbageSaleDialog'),
  9: (option, proxy) => {
    if (!mgrGame.isBycycleVip() && !mgrBag.canPay(option.needCoin)) return false;
    proxy.openSmallMap(true, (position) => {
      if (!position) return;
      if (!mgrGame.isBycycleVip()) pay(option);
      live.world?.transmitToPos(position.x - BESIDE, position.y);
    });
  },
  10: (option) => mgrGame.setBycycleVip(first(option)),
  16: (option) => void openFeature('vChessDialog', { bChallenge: true, fOnDialogClose: () => skip(option) }),
  18: (option) => {
    if (!pay(option)) return false;
    for (const [itemId, amount] of option.param) {
      mgrBag.addItemAmount(Number(itemId), -Number(amount), '18');
      if (Number(amount) < 0) mgrTip.addGotItemTip(itemId, -Number(amount));
    }
  },
  35: (option, proxy) => {
    if (!pay(option)) return false;
    tell(option, proxy);
  },
  39: skip,
  88: (option) => void openFeature('vSeaFoodSupermarketDialog', { shopId: first(option) }),
  97: tell,
  212: (option) => void openFeature('vChineseChessDialog', { npcId: first(option) }),
  301: (option) => void openFeature('vNpcDebutDialog', { npcId: first(option) }),
  306: () => sayNotYet(),
  307: (option) => void mgrDirector.openDialog('vCurrencyLoadingDialog', { loadingId: first(option) }),
  308: open('vPackageCheckDialog'),
  309: (option) => void openFeature('vQuarrelDialog', { stageId: first(option) }),
  312: () => void openFeature('vChorusGameDialog', { type: Tools.random(1, 2) }),
  315: open('vContainerDialog'),
  317: open('vLotterySelectDialog'),
  319: open('vStoneBuyDialog'),
  320: () => {
    const end = () => {
      mgrGameTimer.tryEndToday();
      MsgHandler.sendMsg('MSG_TIME_AT_9_PM');
    };
    mgrTip.alertPrompt2('结束今天', '是否结束今天?', '结束', '继续游戏', end);
  },
  321: (option) => void openFeature('vMemoryNormalDialog', { memoryId: first(option) }),
  322: open('vSuperMarketDialog'),
  323: open('vSupermarketSellDialog'),
  331: (option) => mgrBuff.addBuff(first(option)),
  332: open('vBeggarSellDialog'),
};
