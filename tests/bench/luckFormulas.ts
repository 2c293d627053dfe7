/*
 * Turns weighted tables into chances and folds them into means, with one exported function for
 * each kind of game. Where a game decides in steps, say first how many cells win and then what
 * they hold, one mean is nested in another, the outer one over the earlier step. The tables are
 * read from cfg at each call, so they have to be set before.
 */
import type { Range, Weighted } from '../../content/schema';
import { cfg } from '../../src/cfg';
import { priceOf } from '../../src/game/manager/mgrContainerAuction';
import type { Cut } from '../../src/game/manager/mgrCutStone';

/** What a round of each game gives on average, worked out from the tables without a single draw. */

type Chances = [value: number, chance: number][];

/** weights as chances that add up to 1 */
function chances(weights: Weighted): Chances {
  // Weights 1 and 3 become 0.25 and 0.75. An empty list stays empty, and its mean is 0.
  const total = weights.reduce((sum, [, weight]) => sum + weight, 0);
  return weights.map(([value, weight]) => [value, weight / total]);
}

const mean = (list: Chances, worth: (value: number) => number = (value) => value) =>
  list.reduce((sum, [value, chance]) => sum + worth(value) * chance, 0);

const middle = ([least, greatest]: Range) => (least + greatest) / 2;

// ---- scratch ticket

const CELLS = 6;
const GOLD_LIMIT = 300000;

/** how likely each sum of so many winning cells is */
function sums(amounts: Chances, cells: number): Map<number, number> {
  // Before the first cell the sum is certainly 0, which is also the answer for no cells at all.
  let result = new Map([[0, 1]]);
  for (let i = 0; i < cells; i++) {
    const next = new Map<number, number>();
    for (const [sum, chance] of result) {
      for (const [amount, share] of amounts) {
        // Different ways to the same sum add up: with 10 or 20 at even chances, two cells give 20
        // at 0.25, 30 at 0.5 and 40 at 0.25.
        next.set(sum + amount, (next.get(sum + amount) ?? 0) + chance * share);
      }
    }
    result = next;
  }
  return result;
}

/** What golden cells add. A second one beside the first counts as if it were alone: less than a thousandth. */
function goldExtra(amounts: Chances, winners: number, ratio: number): number {
  if (!winners) return 0;
  const others = [...sums(amounts, winners - 1)];
  // The chance that the other winners leave room for this amount doubled. 100,000 fits as long as
  // the rest is at most 100,000.
  const fits = (amount: number) =>
    others.reduce((sum, [rest, chance]) => sum + (rest + 2 * amount <= GOLD_LIMIT ? chance : 0), 0);
  // A golden cell adds its amount once more; the first time is already in plain.
  return winners * ratio * mean(amounts, (amount) => amount * fits(amount));
}

export function ticket(ticketId: number): number {
  const own = <T extends { ticketId: number }>(rows: Record<string, T>) =>
    Object.values(rows).filter((row) => row.ticketId === ticketId);
  const rows = own(cfg.get_lottery2_win_amount_db_map());
  const star = own(cfg.get_lottery2_show_num3_db_map())[0].ratio;
  const winCounts = own(cfg.get_lottery2_win_num_db_map()).map((row): [number, number] => [
    row.winCount,
    row.winWeight,
  ]);
  return mean(chances(winCounts), (winners) => {
    // The number of winners picks the column of weights, for winning and for losing cells alike.
    const won = chances(rows.map((row) => [row.winAmount, row.winCountWeights[winners]]));
    const lost = chances(rows.map((row) => [row.winAmount, row.notWinCountWeights[winners]]));
    const plain = winners * mean(won);
    const gold = goldExtra(won, winners, rows[0].goldRatio);
    // Gold counts only without a star. With one, the losing cells pay too: beside 2 winners that
    // is 4 times their mean.
    return plain + (1 - star) * gold + star * (CELLS - winners) * mean(lost);
  });
}

// ---- card and balls

export function card(): number {
  const times = mean(chances(Object.values(cfg.get_magnification_db_map()).map((row) => [row.time, row.chance])));
  const neighbours = Object.values(cfg.get_lottery_db_map());
  const right = chances(neighbours.map(({ id, rightWeight }) => [id, rightWeight]));
  return mean(right, (id) => {
    const money = cfg.get_lottery_db(id)?.money ?? [];
    const counts = Object.values(cfg.get_lottery_chance_db_map()).map((row): [number, number] => [
      row.winCount,
      row.weight[id - 1] ?? 0,
    ]);
    // Weights that are all 0 would be divided by a total of 0 and make the whole mean NaN.
    if (!counts.some(([, weight]) => weight)) return 0;
    const paid = (count: number) => money.slice(0, count).reduce((sum, amount) => sum + amount, 0);
    // Amounts are paid from the front of the list: of 5, 10 and 20, a count of 2 pays 15. The full
    // count pays the plain total, any other is multiplied by the mean magnification.
    return mean(chances(counts), (count) => paid(count) * (count === money.length ? 1 : times));
  });
}

export function balls(multiple: number): number {
  const entry = cfg.get_lottery4_reward_weight_db(multiple);
  // A multiple without a table entry gives 0.
  return entry ? mean(chances(entry.weightInfo), (hits) => entry.bonus[hits][1]) : 0;
}

// ---- stones and containers

export function stone(stoneId: number, cut: Cut): number {
  const prices = Object.values(cfg.get_stone_price_db_map()).filter((row) => row.stoneId === stoneId);
  // The cut is part of the column's name, here and in the price below. An unknown stone has no
  // materials and so a mean of 0.
  const materials = chances(cfg.get_stone_db(stoneId)?.[`knifeMaterial${cut}`] ?? []);
  return mean(materials, (id) => {
    const row = prices.find(({ materialId }) => materialId === id);
    // A material without a price row for this stone is worth nothing, but keeps its share of the
    // chances.
    return row ? middle(row[`price${cut}`]) : 0;
  });
}

export function container(boxId: number): number {
  const box = cfg.get_container_blind_box_db(boxId);
  if (!box) return 0;
  const rare = mean(chances(box.rareItemWeight), priceOf);
  const common = mean(chances(box.itemWeight), priceOf);
  return mean(chances(box.allNumWeight), (count) =>
    mean(chances(box.rareNumWeight), (wanted) => {
      // Rare items can't outnumber the whole: 5 wanted among 3 make 3 rare ones and no common one.
      const rareCount = Math.min(wanted, count);
      return rareCount * rare + (count - rareCount) * common;
    }),
  );
}
