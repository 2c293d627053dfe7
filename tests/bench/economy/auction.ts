import type { Weighted } from '../../../content/schema';
import { cfg } from '../../../src/cfg';
import { mgrContainerAuction, priceOf, worthOf } from '../../../src/game/manager/mgrContainerAuction';
import { mgrTask } from '../../../src/game/manager/mgrTask';
import { gold, happens, watch } from './basics';
import { offers } from './offers';

const STRONG_LIGHT = 'video_better_flashlight';
/** who only guesses pays less than it may be worth, and less than a third of what they have */
const CAUTION = 0.85;
const BOLD = 1 / 3;

const goods = () => mgrContainerAuction.getContainerInfo().itemIds;
const box = () => cfg.get_container_blind_box_db(mgrContainerAuction.getContainerInfo().boxId)!;
const priceAfter = (bids: number) => box().originPrice + bids * box().perAddPrice;

/** At 沈曼's auction: with the strong light, where it may be had, else by the outlines. */
export function bid(bVideos: boolean): void {
  if (!offers('沈曼', '参加集装箱拍卖')) return;
  mgrTask.commitData('MSG_PLAY_BLIND_CONTAINER', 1);
  mgrContainerAuction.refreshCount();
  if (!bVideos || !watch(STRONG_LIGHT)) {
    compete(Math.min(gold() * BOLD, guessWorth() * CAUTION));
    return;
  }
  while (worthOf(goods()) <= priceAfter(1) && mgrContainerAuction.doRefresh()) {}
  compete(Math.min(gold(), worthOf(goods())));
}

/** against the others, up to this price */
function compete(most: number): void {
  const isRaised = (bids: number) => happens(box().addPriceRatio[bids] ?? 0);
  let bids = 0;
  while (priceAfter(bids + 1) <= most) {
    bids++;
    if (!isRaised(bids)) {
      mgrContainerAuction.sellGoods(mgrContainerAuction.buyContainer(priceAfter(bids)));
      return;
    }
    bids++;
  }
  // nobody opens what nobody wants
  if (bids > 0 || isRaised(0)) mgrContainerAuction.generateContainerInfo();
}

/** by the outlines alone: what looks alike may be either */
function guessWorth(): number {
  const { rareNumWeight, rareItemWeight, itemWeight } = box();
  const outlineOf = (id: number) => cfg.get_container_item_shadow_db(id)?.shadow;
  const rareShare = rareNumWeight.reduce((sum, [count, weight]) => sum + count * weight, 0) / 100 / goods().length;
  const inside = [...parts(rareItemWeight, rareShare), ...parts(itemWeight, 1 - rareShare)];
  return goods().reduce((sum, seen) => {
    const alike = inside.filter(([id]) => outlineOf(id) === outlineOf(seen));
    const total = alike.reduce((all, [, share]) => all + share, 0);
    return sum + alike.reduce((all, [id, share]) => all + (share / total) * priceOf(id), 0);
  }, 0);
}

/** the weights, as parts of a whole */
function parts(weights: Weighted, whole: number): [id: number, share: number][] {
  const total = weights.reduce((sum, [, weight]) => sum + weight, 0);
  return weights.map(([id, weight]) => [id, (whole * weight) / total]);
}
