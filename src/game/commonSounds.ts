import { cfg } from '../cfg';
import { MsgHandler } from '../zbframework/manager/MsgHandler';
import { mgrSound, SOUND } from '../zbframework/manager/mgrSound';
import { parseRecord } from '../zbsdk/utils/values';
import { Const } from './Const';
import { mgrWinnings } from './manager/mgrWinnings';
import { mgrPlot } from './manager/plot/mgrPlot';

/** gold that sounds like more than one coin */
const MUCH_GOLD = 200;

/** What is heard whenever it happens, whichever screen brought it about. */
const SOUNDS = {
  MSG_ITEM_AMOUNT_CHANGED({ itemId, amount }: { itemId: number; amount: number }) {
    if (itemId !== Const.ITEM_ID_GOLD || amount <= 0 || mgrWinnings.bShown) return SOUND.none;
    return amount > MUCH_GOLD ? SOUND.coins : SOUND.coin;
  },
  /** the goal of a task that the player can see, and not what only the plot counts */
  MSG_BASE_TASK_FINISHED(baseTaskId: number) {
    const goals = mgrPlot
      .getAllNeedShowTaskIds()
      .map(({ curTaskId }) => cfg.get_plot_main_task_db(curTaskId)?.baseTaskId);
    return goals.includes(baseTaskId) ? SOUND.task : SOUND.none;
  },
  /** what the player has asked for; the record that travels by itself goes quietly */
  MSG_SDK_SET_USER_CLOUD_STORAGE_REAULT({ bSuccess, userData }: { bSuccess: boolean; userData?: string }) {
    if (parseRecord(userData).bManual !== true) return SOUND.none;
    return bSuccess ? SOUND.ok : SOUND.wrong;
  },
};

export function playCommonSounds(): void {
  const listeners = Object.entries(SOUNDS).map(([message, soundOf]) => [
    message,
    (value: never) => mgrSound.play(soundOf(value)),
  ]);
  MsgHandler.registerListeners(SOUNDS, Object.fromEntries(listeners));
}
