import { mgrCutStone, type StoneOffer } from '../../../src/game/manager/mgrCutStone';
import { Tools } from '../../../src/zbframework/utils/Tools';
import { canWatch, gold, watch } from './basics';
import { offers } from './offers';

/** 石三爷's stones: bought, cut and sold. */

/** nobody stakes more than this share of what they have on one stone */
const BOLD = 0.25;
const CUTS = 3;
const LAST_CUT = 'video_stone_cut_free';
export const DOUBLE = 'video_sell_stone_double';

function stones(): [slot: number, offer: StoneOffer][] {
  if (!offers('石三爷', '看看石头')) return [];
  mgrCutStone.updateStoneInfo();
  return Object.entries(mgrCutStone.getDailyStoneInfo()).flatMap(([slot, offer]) =>
    offer.num > 0 ? [[Number(slot), offer]] : [],
  );
}

/** Any of them, given away as soon as it has paid for itself. */
export function cutAny(bVideos: boolean): boolean {
  const chosen = Tools.randomOne(stones().filter(([, { price }]) => price <= gold() * BOLD));
  if (chosen) cut(...chosen, chosen[1].price, bVideos);
  return chosen !== undefined;
}

/** under the eye, which tells what the best cut of each will bring */
export function cutGood(bVideos: boolean): void {
  for (const [slot, offer] of stones()) {
    const best = Math.max(...Object.values(offer.resultInfo).map(({ price }) => price));
    if (best > offer.price && offer.price <= gold()) cut(slot, offer, best, bVideos);
  }
}

function cut(slot: number, offer: StoneOffer, wanted: number, bVideos: boolean): void {
  const itemId = mgrCutStone.buyStone(slot);
  if (itemId === undefined) return;
  let worth = 0;
  for (let cuts = 1; cuts <= CUTS && worth < wanted; cuts++) {
    // as long as there are videos, the last cut costs one
    if (cuts === CUTS && canWatch(LAST_CUT) && !(bVideos && watch(LAST_CUT))) break;
    worth = mgrCutStone.cutStone(itemId, offer.price, offer)?.price ?? 0;
  }
  mgrCutStone.sellSawnStone(bVideos && worth >= wanted && watch(DOUBLE));
}
