import { cfg } from '../../../src/cfg';
import { type BagEntry, mgrBag } from '../../../src/game/manager/mgrBag';
import { FISHING_FEE, mgrFishing } from '../../../src/game/manager/mgrFishing';
import { mgrPackageCheck } from '../../../src/game/manager/mgrPackageCheck';
import { mgrTask } from '../../../src/game/manager/mgrTask';
import { Tools } from '../../../src/zbframework/utils/Tools';
import { earn, gold, happens, pass } from './basics';
import { accept, offers } from './offers';

/** Work as it is done in the city: somebody offers it, or there is none. */

/** parcels that are judged right */
const RIGHT = 0.88;
/** hours at the scanner */
const SHIFT = 0.64;

export function checkParcels(): boolean {
  if (!offers('赵安', '帮忙看安检机')) return false;
  const parcels = Tools.random(...(mgrPackageCheck.baseConfig?.originPackageNum ?? [0, 0]));
  for (let i = 0; i < parcels; i++) mgrPackageCheck.settleParcel(happens(RIGHT));
  mgrTask.commitData('MSG_FINISH_PACKAGE_CHECK', 1);
  pass(SHIFT);
  return true;
}

/** two hours, and the wage after them */
export const haul = (): boolean => accept('刘工头', '有活干吗？');

/** bites an hour that end in the basket, for whoever keeps at it, and for others */
const CATCHES = { busy: 2.7, idle: 1.7 };
/** what a worn rod costs for each of them */
const WEAR = 8;
const STALLS = [1, 2];
const FRESH = { amount: 1, price: 0, dateOfManufacture: -1, quatilyGuaranteeDuration: -1, durability: null };

/** Fishes for so many hours, and sells it all. */
export function fish(hours: number, bBusy: boolean): void {
  if (!mgrFishing.isPayedFishPosToday()) {
    if (gold() < FISHING_FEE) {
      pass(1);
      return;
    }
    mgrFishing.setFishPosPayed();
  }
  const basket: BagEntry[] = [];
  const catches = CATCHES[bBusy ? 'busy' : 'idle'] * hours;
  for (let i = Math.floor(catches + Tools.randomFloat(0, 1)); i > 0; i--) {
    const itemId = mgrFishing.drawFish(bBusy ? 3 : Tools.random(1, 3)) ?? 0;
    const weight = Tools.randomFloat(...(cfg.get_fish_db(itemId)?.weightRange ?? [0, 0]));
    mgrBag.addItemAmount(itemId, 1, '', true, 0, -1, -1, null, weight);
    basket.push({ ...FRESH, itemId, weight });
    earn(-WEAR);
  }
  pass(hours);
  for (const stall of STALLS) mgrFishing.sellFish(stall, basket);
}
