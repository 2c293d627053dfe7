/*
 * Brings each game down to a price, a function that plays one round and returns the winnings, and
 * a mean from luckFormulas. measure plays the rounds and tells both the return and its distance
 * from that mean in standard errors. Only the greatest distance has a limit. stall goes its own
 * way: it has no formula and is merely reported.
 */
import { cfg } from '../../src/cfg';
import { mgrLottery } from '../../src/game/manager/lottery/mgrLottery';
import { mgrBag } from '../../src/game/manager/mgrBag';
import { mgrContainerAuction, worthOf } from '../../src/game/manager/mgrContainerAuction';
import { type Cut, mgrCutStone } from '../../src/game/manager/mgrCutStone';
import { luckTables } from '../../src/game/test/luckTables';
import { startTestGame } from '../../src/game/test/startTestGame';
import type { Bench, Figure } from './bench';
import * as expected from './luckFormulas';

/** What the games of luck give back: played a hundred thousand times each, beside what tables and formulas say. */

const ROUNDS = 100_000;
/** chance alone goes further than this once in some ten thousand runs */
const MOST_ERRORS = 4;

interface Game {
  name: string;
  /** what a round costs; 0 for a free one, whose return is told in gold */
  price: number;
  play: () => number;
  formula: number;
}

function measure({ name, price, play, formula }: Game): { figure: Figure; errors: number } {
  let sum = 0;
  let squares = 0;
  for (let i = 0; i < ROUNDS; i++) {
    const won = play();
    sum += won;
    squares += won * won;
  }
  const mean = sum / ROUNDS;
  const error = Math.sqrt((squares / ROUNDS - mean * mean) / ROUNDS);
  // A game that pays the same in every round has an error of 0; dividing by 1 then leaves the
  // plain difference instead of NaN or infinity.
  const errors = Math.abs(mean - formula) / (error || 1);
  // With a price of 1000 a mean of 850 is told as 85 % back.
  const scale = price ? 100 / price : 1;
  const note = `tables: ${(formula * scale).toFixed(2)} ± ${(error * scale).toFixed(2)}`;
  return { figure: { name, value: mean * scale, unit: price ? '% back' : 'gold', note }, errors };
}

/**
 * Prices climb tenfold from 100 for ticket 1 to 100,000 for ticket 4, and start again at 100 with
 * ticket 5.
 */
const tickets = (): Game[] =>
  [1, 2, 3, 4, 5, 6, 7, 8].map((ticketId) => ({
    name: `scratch ticket ${ticketId}${ticketId > 4 ? ', for a video' : ''}`,
    price: 100 * 10 ** ((ticketId - 1) % 4),
    play: () => mgrLottery.tryStartLottery2(ticketId).realAmount,
    formula: expected.ticket(ticketId),
  }));

const card = (): Game => ({
  name: 'card with eight neighbours',
  price: 0,
  play: () => mgrLottery.tryStartLottery().bonus,
  formula: expected.card(),
});

function balls(): Game[] {
  const all = Array.from({ length: 30 }, (_, i) => i + 1);
  const chosen = [3, 9, 12, 20, 27];
  return Object.values(cfg.get_lottery4_reward_weight_db_map()).map(({ id, multipleCost, bonus }) => ({
    name: `five balls, multiple ${id}`,
    price: multipleCost,
    play: () => {
      const drawn = mgrLottery.generateRewardBallNums(chosen, all, id);
      // The number of hits is the index into bonus, so two hits read bonus[2], and its second
      // element is the payout.
      return bonus[drawn.filter((ball) => chosen.includes(ball)).length][1];
    },
    formula: expected.balls(id),
  }));
}

/**
 * The return is measured against the middle of the price range: a stone for 100 to 300 counts as
 * 200.
 */
const stones = (): Game[] =>
  Object.values(cfg.get_stone_db_map()).flatMap(({ id, name, originPrice: [least, greatest] }) =>
    ([1, 3] as Cut[]).map((cut) => ({
      name: `${name}, sold after cut ${cut}`,
      price: (least + greatest) / 2,
      play: () => mgrCutStone.drawCut(id, cut).price,
      formula: expected.stone(id, cut),
    })),
  );

/**
 * The price is the opening price with one raise on top.
 */
const containers = (): Game[] =>
  Object.values(cfg.get_container_blind_box_db_map()).map(({ id, originPrice, perAddPrice }) => ({
    name: `container ${id}, won with the first bid`,
    price: originPrice + perAddPrice,
    play: () => worthOf(mgrContainerAuction.openBlindBox(id)),
    formula: expected.container(id),
  }));

/** the seller's whole road: five stones for a purse, each bought, and sold after its best cut */
function stall(): Figure {
  mgrBag.addItemAmount(2, 30_000, '');
  let paid = 0;
  let got = 0;
  // 20,000 rounds of five stones make 100,000 stones.
  for (let i = 0; i < ROUNDS / 5; i++) {
    mgrCutStone.generateDailyStones();
    for (const { price, resultInfo } of Object.values(mgrCutStone.getDailyStoneInfo())) {
      paid += price;
      // Picks the best cut with hindsight: results of 80, 240 and 0 add 240. Nothing is really
      // bought here, prices are only added up.
      got += Math.max(...Object.values(resultInfo).map((result) => result.price));
    }
  }
  // A ratio of the two totals, so dear stones weigh more than cheap ones.
  return { name: 'any stone for 30000 gold, always sold at its best', value: (100 * got) / paid, unit: '% back' };
}

const bench: Bench = async () => {
  // The tables must be in place before the lists below are built, as balls, stones and containers
  // read cfg to make their games.
  startTestGame(luckTables);
  const measured = [...tickets(), card(), ...balls(), ...stones(), ...containers()].map(measure);
  const worst = Math.max(...measured.map(({ errors }) => errors));
  return [
    ...measured.map(({ figure }) => figure),
    stall(),
    { name: 'furthest from the tables', value: worst, unit: 'standard errors', limit: MOST_ERRORS },
  ];
};

export default bench;
