import { MsgHandler } from '../zbframework/manager/MsgHandler';
import { mgrSound, SOUND } from '../zbframework/manager/mgrSound';
import { Const } from './Const';

/** gold that sounds like more than one coin */
const MUCH_GOLD = 200;

/** What is heard whenever it happens, whichever screen brought it about. */
const SOUNDS = {
  MSG_ITEM_AMOUNT_CHANGED({ itemId, amount }: { itemId: number; amount: number }) {
    if (itemId !== Const.ITEM_ID_GOLD || amount <= 0) return SOUND.none;
    return amount > MUCH_GOLD ? SOUND.coins : SOUND.coin;
  },
  MSG_SDK_SET_USER_CLOUD_STORAGE_REAULT: ({ bSuccess }: { bSuccess: boolean }) => (bSuccess ? SOUND.ok : SOUND.wrong),
};

export function playCommonSounds(): void {
  const listeners = Object.entries(SOUNDS).map(([message, soundOf]) => [
    message,
    (value: never) => mgrSound.play(soundOf(value)),
  ]);
  MsgHandler.registerListeners(SOUNDS, Object.fromEntries(listeners));
}
