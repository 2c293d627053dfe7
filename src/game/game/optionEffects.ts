import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { host } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { Timer } from '../../zbframework/utils/Timer';
import { Tools } from '../../zbframework/utils/Tools';
import { Const } from '../Const';
import { live } from '../live';
import type { OptionType } from '../manager/configCheck/optionTypes';
import { mgrBag } from '../manager/mgrBag';
import { mgrBuff } from '../manager/mgrBuff';
import { mgrChance } from '../manager/mgrChance';
import { mgrFollow } from '../manager/mgrFollow';
import { mgrGame } from '../manager/mgrGame';
import { mgrGameTimer } from '../manager/mgrGameTimer';
import { mgrGarbage } from '../manager/mgrGarbage';
import { mgrHideAndSeek } from '../manager/mgrHideAndSeek';
import { mgrLove } from '../manager/mgrLove';
import { mgrNpc } from '../manager/mgrNpc';
import { mgrRecord } from '../manager/mgrRecord';
import { mgrRoleComponent } from '../manager/mgrRoleComponent';
import { E_TASK_MESSEGE, mgrTask } from '../manager/mgrTask';
import { mgrTrees } from '../manager/mgrTrees';
import { mgrPerform } from '../manager/plot/mgrPerform';
import { mgrPlot } from '../manager/plot/mgrPlot';
import { openFeature } from '../openFeature';
import { sitDown } from './boardGames';
import type { GameProxy } from './GameProxy';

type OptionEntry = Tables['fix_NPC_option_db'];

/** false: the option could not be used */
type Effect = ((option: OptionEntry, proxy: typeof GameProxy) => unknown) & {
  /** the screen that it leads to */
  view?: string;
};

/** who gets out of a rickshaw must not stand behind its driver */
const BESIDE = 70;
/** a moment to sit down at the board */
const SITTING_DOWN = 1;
const WON = ['承让!承让!', '侥幸!侥幸!'];
const LOST = ['厉害!厉害!', '君子报仇十年不晚!'];

const refuse = (tip: string): false => {
  mgrTip.showMsgTip(tip);
  return false;
};

/** whoever is in debt gets nothing, not even what costs nothing */
const pay = ({ needCoin, itemStatisId }: OptionEntry): boolean =>
  mgrBag.getItemAmount(Const.ITEM_ID_GOLD) < needCoin ? refuse('没有钱了') : mgrBag.pay(needCoin, String(itemStatisId));

const skip = ({ needMins }: OptionEntry) => mgrGameTimer.trySkipTime(needMins * 60);
/** what has passed already doesn't come again */
function stayUntil(hour: number): void {
  const seconds = hour * 3600 - mgrGameTimer.getTodayTime();
  if (seconds > 0) mgrGameTimer.trySkipTime(seconds);
}
const first = ({ param }: OptionEntry) => Number(param[0]?.[0]);
const rows = ({ param }: OptionEntry) => param.map((row) => row.map(Number));
const report = (message: string) => void mgrTask.commitData(message, 1);
const tell: Effect = (option, proxy) => void proxy.playStory(first(option));

const leadsTo = (view: string, effect: Effect): Effect => Object.assign(effect, { view });

/** the screen gets the first parameter under this name */
const open = (view: string, parameter?: string): Effect =>
  leadsTo(view, (option) => void openFeature(view, parameter ? { [parameter]: first(option) } : undefined));

const isHeld = ([itemId, amount]: number[]) => amount <= 0 || mgrBag.getItemAmount(itemId) >= amount;

function take(option: OptionEntry): boolean {
  if (!rows(option).every(isHeld)) return refuse('数量不足!');
  if (!pay(option)) return false;
  // what is less than nothing is given instead
  for (const [itemId, amount] of rows(option)) mgrBag.addItemAmount(itemId, -amount, '18');
  return true;
}

function give(itemId: number, amount: number, durability?: number): void {
  mgrBag.addItemAmount(itemId, amount, '', false, 0, -1, -1, durability ?? null);
  mgrTip.addGotItemTip(itemId, amount);
}

const dressFigure = (skin: number, face: number, hair: number) => () => {
  mgrRoleComponent.setRoleSkinId(skin);
  mgrRoleComponent.setRoleFaceId(face);
  mgrRoleComponent.setRoleHairId(hair);
};

/** only those whom no task keeps elsewhere have time to play */
const play = (start: (npcId: number) => void) => (option: OptionEntry) => {
  if (mgrNpc.getNpcTaskPos(first(option))) return refuse('当前角色正在被任务占用!');
  start(first(option));
};

/** besides coins, minutes and videos: things, a bill, or the hours until somebody has waited long enough */
const TAKES: Record<number, ((option: OptionEntry) => unknown) | undefined> = {
  1: first,
  18: (option) => rows(option).some(([, amount]) => amount > 0),
  304: first,
  325: ({ param }) => param[1],
};

/** whether an option takes something from the player; 0 is none */
export function isCostly(optionId = 0): boolean {
  const option = cfg.get_fix_NPC_option_db(optionId);
  if (!option) return false;
  const { type, needCoin, needMins, adEventId } = option;
  return needCoin > 0 || needMins > 0 || adEventId !== '' || Boolean(TAKES[type]?.(option));
}

/** What an option does, by its type. */
export const OPTION_EFFECTS: Record<number, Effect | undefined> = {
  0: (option) => {
    if (option.needCoin && !pay(option)) return false;
    live.world?.role?.use();
    skip(option);
  },
  1: (option) => {
    if (!pay(option)) return false;
    skip(option);
    // whoever waits for hours keeps a photo of where they did
    if (first(option)) live.world?.takePhoto();
    stayUntil(first(option));
  },
  4: leadsTo('vChessDialog', (option) => {
    if (!mgrGame.canChess()) {
      refuse('今天已经赢的够多了,明天再来吧!');
      MsgHandler.sendMsg('MSG_NPC_PURPPLE', { name: 'NPCGoBangGenius', tip: '叔叔你以大欺小!明天再和你下！' });
      return true;
    }
    if (!pay(option)) return false;
    const moment = Timer.callLater(SITTING_DOWN, () => sitDown('tea', option.needMins));
    mgrRecord.hold(() => moment.isRunning());
  }),
  5: open('vGarbageSaleDialog'),
  6: open('vRentDialog'),
  8: open('vHotelSelectDialog'),
  9: (option, proxy) => {
    if (!mgrGame.isBycycleVip() && !mgrBag.canPay(option.needCoin)) return false;
    report(E_TASK_MESSEGE.MSG_TAKE_RICKSHAW_COUNT);
    proxy.openSmallMap(true, (position) => {
      if (!position) return;
      const fOnDialogClose = () => {
        if (!mgrGame.isBycycleVip()) mgrBag.pay(option.needCoin, String(option.itemStatisId));
        live.world?.transmitToPos(position.x - BESIDE, position.y);
      };
      openFeature('vBycleDialog', { fOnDialogClose });
    });
  },
  10: (option) => mgrGame.setBycycleVip(first(option)),
  11: open('vFirstStallGiveDialog'),
  16: leadsTo('vChessDialog', ({ needMins }) => sitDown('challenge', needMins)),
  18: (option) => {
    if (!take(option)) return false;
    for (const [itemId, amount] of rows(option)) if (amount < 0) mgrTip.addGotItemTip(itemId, -amount);
  },
  35: (option, proxy) => {
    if (!pay(option)) return false;
    tell(option, proxy);
  },
  36: open('vRecruitDialog'),
  39: (option) => {
    skip(option);
    report(E_TASK_MESSEGE.MSG_OPEN_GARBAGE_COUNT);
  },
  88: open('vSeaFoodSupermarketDialog', 'shopId'),
  97: tell,
  99: (option) => {
    const { x, y } = mgrGame.getPathPointData(String(Tools.randomOne(option.param[1] ?? [])));
    mgrGarbage.addGarbage(x, y, first(option), 1);
  },
  110: (option) => {
    const [[npcId] = [], [itemId, amount] = []] = rows(option);
    if (!npcId || !itemId || !amount) return refuse(`未知错误,107, ${JSON.stringify(option)}`);
    if (!isHeld([itemId, amount])) return refuse('数量不足!');
    mgrBag.addItemAmount(itemId, -amount, '19');
    mgrTrees.giftNpc(npcId, itemId, amount);
  },
  112: (option) => {
    const [[itemId, amount] = [], [gold] = []] = rows(option);
    if (!itemId || !amount || !gold) return refuse(`未知错误,112, ${JSON.stringify(option)}`);
    if (!isHeld([itemId, amount])) return refuse('数量不足!');
    mgrBag.addItemAmount(itemId, -amount, '20');
    mgrBag.addItemAmount(Const.ITEM_ID_GOLD, gold, '21');
  },
  139: ({ id, param }, proxy) => {
    const storyId = Number(mgrChance.settle(`story${id}`, () => Tools.randomOne(param[0] ?? [])));
    if (cfg.get_story_db(storyId)) proxy.playStory(storyId);
    else host.error('随机剧情失败', param[0], storyId);
  },
  182: (option) => {
    if (!take(option)) return false;
    report(E_TASK_MESSEGE.MSG_GIVE_NPC_QISHENG_PHONE);
  },
  187: ({ param }) => {
    if (!param[0]) return false;
    for (const taskId of param[0]) mgrPlot.unlockNewTaskId(Number(taskId));
  },
  188: () => report(E_TASK_MESSEGE.MSG_SOLVE_NPC_PROBLEM),
  207: (option) => {
    for (const [itemId, amount, durability] of rows(option)) give(itemId, amount, durability);
  },
  212: leadsTo('vChineseChessDialog', (option) => {
    const fOnSettlement = (bWin: boolean) => live.world?.role?.playBubble(Tools.randomOne(bWin ? WON : LOST) ?? '');
    openFeature('vChineseChessDialog', { npcId: first(option), fOnSettlement });
  }),
  213: (option) => {
    for (const [itemId, amount] of rows(option)) give(itemId, amount);
    mgrBag.addItemAmount(Const.ITEM_ID_GOLD, -option.needCoin, String(option.itemStatisId));
  },
  301: open('vNpcDebutDialog', 'npcId'),
  302: dressFigure(2, 2, 2),
  304: (option) => {
    const amount = first(option);
    if (!mgrBag.pay(amount, '', '余额不足!')) return false;
    mgrTask.commitData(E_TASK_MESSEGE.MSG_GIVE_DOCTOR_MONEY, amount);
  },
  305: (option) => mgrPlot.addWechat(first(option)),
  306: (option) => mgrPlot.addGroupChat(first(option)),
  307: open('vCurrencyLoadingDialog', 'loadingId'),
  308: leadsTo('vPackageCheckDialog', () => {
    const [from, to] = cfg.get_package_check_base_config_db(1)?.canWorkTime ?? [0, 24];
    const hour = mgrGameTimer.getHour();
    if (hour < from || hour > to) mgrTip.showMsgTip('当前不是工作时间段!');
    else openFeature('vPackageCheckDialog');
  }),
  309: open('vQuarrelDialog', 'stageId'),
  310: (option) => mgrNpc.setNpcStage(first(option), Number(option.param[0]?.[1])),
  311: open('vBlackDescDialog', 'blackId'),
  312: leadsTo('vChorusGameDialog', () => void openFeature('vChorusGameDialog', { type: Tools.random(1, 2) })),
  313: play((npcId) => mgrHideAndSeek.startGame(npcId)),
  314: () => mgrHideAndSeek.finishGame(true),
  315: open('vContainerDialog'),
  316: open('vFourGridDialog', 'comicId'),
  317: open('vLotterySelectDialog'),
  318: (option) => mgrLove.unlockMemory(first(option)),
  319: open('vStoneBuyDialog'),
  320: () => {
    const end = () => {
      mgrGameTimer.tryEndToday();
      MsgHandler.sendMsg('MSG_TIME_AT_9_PM');
    };
    mgrTip.alertPrompt2('结束今天', '是否结束今天?', '结束', '继续游戏', end);
  },
  321: open('vMemoryNormalDialog', 'memoryId'),
  322: open('vSuperMarketDialog'),
  323: open('vSupermarketSellDialog'),
  324: dressFigure(3, 2, 4),
  325: (option) => mgrPerform.playScript(first(option), () => stayUntil(Number(option.param[1]?.[0]))),
  326: play((npcId) => mgrFollow.startFollow(npcId)),
  327: (option) => {
    if (!mgrLove.isCanTriggerLoveEvent(first(option))) return refuse('恋爱事件cd中或进行中!');
    openFeature('vBagDialog', { loverNpcId: first(option) });
  },
  328: ({ param: [[npcId, anim]] }) => MsgHandler.sendMsg('MSG_NPC_PLAY_ANIM', { npcId: Number(npcId), anim }),
  329: open('vTaskNewGetDialog', 'taskId'),
  330: (option) => mgrLove.finishStory(first(option)),
  331: (option) => mgrBuff.addBuff(first(option)),
  332: open('vBeggarSellDialog'),
  333: leadsTo('vGoBangDialog', ({ needMins }) => sitDown('fiveInARow', needMins)),
} satisfies Record<OptionType, Effect>;
