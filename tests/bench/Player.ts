import { cfg } from '../../src/cfg';
import { mgrLottery } from '../../src/game/manager/lottery/mgrLottery';
import { mgrBag } from '../../src/game/manager/mgrBag';
import { mgrContainerAuction, priceOf, worthOf } from '../../src/game/manager/mgrContainerAuction';
import { mgrCutStone } from '../../src/game/manager/mgrCutStone';
import { FISHING_FEE, mgrFishing } from '../../src/game/manager/mgrFishing';
import { mgrGameTimer } from '../../src/game/manager/mgrGameTimer';
import { Tools } from '../../src/zbframework/utils/Tools';

export type Habit = 'work' | 'luck' | 'videos';

const GOLD = 2;
const MORNING = 6.7;
const EVENING = 20.5;

// how a day passes, in game hours; a second of play is a game minute
const SHIFT = 0.8;
/** more of them in a day nobody bears */
const SHIFTS = 3;
const HAUL = 2;
/** to wait, pull and win */
const CATCH = 0.45;
/** way, talk and rest beside each thing done */
const AROUND = 0.8;
const RIGHT = 0.88;
const LANDED = 0.75;
/** litter picked up on the way, for the old man's prices */
const LITTER = 14;
/** presents, clothes, rides: what nobody needs */
const PLEASURE = 0.05;
const FLAT = 2008;
/** minutes that one plays between two midnights, and how many days of the city they are */
const SESSION = 120;
const DAYS_A_DAY = 5.5;
const UNLIMITED = 8;
/** item that counts the videos left today */
const VIDEOS = 13;

interface Task {
  day: number;
  gold: number;
}

/** The wages and prices of the tables, gathered once. */
export interface City {
  haul: number;
  rent: number;
  tasks: Task[];
  debts: { day: number; amount: number }[];
}

/** Somebody who spends their days as players do, as far as money is concerned. */
export class Player {
  /** debts paid so far */
  paid = 0;
  bFlat = false;
  private hour = 0;
  private readonly tasks: Task[];
  private readonly debts: City['debts'];

  constructor(
    private readonly city: City,
    private readonly habit: Habit,
  ) {
    this.tasks = [...city.tasks];
    this.debts = [...city.debts];
  }

  get gold(): number {
    return mgrBag.getItemAmount(GOLD);
  }

  private earn(amount: number): void {
    mgrBag.addItemAmount(GOLD, Math.round(amount * 10) / 10, '');
  }

  /** from the morning to the call in the evening */
  live(day: number): void {
    this.hour = MORNING;
    this.earn(LITTER * 1.2);
    for (let i = 0; i < 2; i++) this.help(day);
    for (let i = 0; i < (this.habit === 'luck' ? 1 : SHIFTS); i++) this.checkParcels();
    if (this.hour < 18) this.pass(HAUL, () => this.earn(this.city.haul));
    if (this.habit === 'luck') this.playWithLuck();
    if (this.habit === 'videos') this.watch(day);
    this.fish(day);
    this.spend(day);
    this.answerCall(day);
  }

  private pass(hours: number, work: () => void): void {
    this.hour += hours + AROUND;
    mgrGameTimer.setDayAndTime(mgrGameTimer.getCurDayIndex() - 1, Math.min(this.hour, 21) * 3600);
    work();
  }

  /** one step of somebody's task */
  private help(day: number): void {
    const at = this.tasks.findIndex((task) => task.day <= day);
    if (at < 0) return;
    const [{ gold }] = this.tasks.splice(at, 1);
    this.pass(0.4, () => this.earn(gold));
  }

  private checkParcels(): void {
    const { originPackageNum, perPackagePrice, wrongFine } = cfg.get_package_check_base_config_db(1)!;
    this.pass(SHIFT, () => {
      const parcels = Tools.random(...originPackageNum);
      this.earn(parcels * (RIGHT * perPackagePrice - (1 - RIGHT) * wrongFine));
    });
  }

  /** wherever there is room */
  private fish(day: number): void {
    if (this.hour + 2 > EVENING || (this.gold < FISHING_FEE && day > 1)) return;
    const water = Tools.random(1, 3);
    let catches = 0;
    this.earn(-FISHING_FEE);
    while (this.hour + CATCH < EVENING) {
      this.hour += CATCH;
      mgrGameTimer.setDayAndTime(day - 1, this.hour * 3600);
      if (Tools.randomFloat(0, 1) > LANDED) continue;
      const { bFish, weightRange, priceRange } = cfg.get_fish_db(mgrFishing.drawFish(water) ?? 0) ?? {};
      if (bFish && weightRange && priceRange)
        catches += Tools.randomFloat(...weightRange) * Tools.randomFloat(...priceRange);
    }
    this.earn(catches);
  }

  // ---- luck

  private playWithLuck(): void {
    const { baseCd, baseMaxUseCount } = cfg.get_evil_eye_base_config_db(1)!;
    const looks = (baseMaxUseCount + SESSION / baseCd) / DAYS_A_DAY;
    if (times(looks)) this.lookBehindFoil();
    for (let i = 0; i < 3; i++) this.scratch();
    this.cutStone();
    this.bid();
  }

  /** half a minute of the glass eye is enough for two boards of tickets */
  private lookBehindFoil(): void {
    for (let board = 0; board < 2; board++) {
      mgrLottery.generateLotteryTickets();
      for (const { totalTicketId, bAdDouble, lotteryResult } of Object.values(mgrLottery.getTodayTickets())) {
        const price = cfg.get_lottery_ticket_pool_db(totalTicketId)?.price ?? 0;
        const won = lotteryResult?.realAmount ?? 0;
        if (!bAdDouble && won > price && price <= this.gold) this.pass(0.1 - AROUND, () => this.earn(won - price));
      }
    }
  }

  private scratch(): void {
    mgrLottery.generateLotteryTickets();
    const ticket = Tools.randomOne(
      Object.values(mgrLottery.getTodayTickets()).filter((one) => !one.bAdDouble && one.lotteryResult),
    );
    const price = cfg.get_lottery_ticket_pool_db(ticket?.totalTicketId ?? 0)?.price ?? 0;
    if (!ticket?.lotteryResult || price > this.gold / 4) return;
    const { realAmount } = ticket.lotteryResult;
    this.pass(0.1, () => this.earn(realAmount - price));
  }

  /** cuts again while it has shown nothing */
  private cutStone(): void {
    mgrCutStone.generateDailyStones();
    const stone = Tools.randomOne(Object.values(mgrCutStone.getDailyStoneInfo()));
    if (!stone || stone.price > this.gold / 4) return;
    const { 1: first, 2: second, 3: third } = stone.resultInfo;
    const shown = [first, second, third].find(({ materialId }) => materialId > 0) ?? third;
    this.pass(0.4, () => this.earn(shown.price - stone.price));
  }

  /** goes along until it costs more than it may be worth */
  private bid(): void {
    mgrContainerAuction.generateContainerInfo();
    const { boxId, itemIds } = mgrContainerAuction.getContainerInfo();
    const { originPrice, perAddPrice, addPriceRatio } = cfg.get_container_blind_box_db(boxId)!;
    const most = Math.min(this.gold / 3, 0.85 * guessWorth(boxId, itemIds));
    let price = originPrice;
    for (let bids = 0; price + perAddPrice <= most; bids++) {
      price += perAddPrice;
      if (Tools.randomFloat(0, 1) > (addPriceRatio[2 * bids] ?? 0)) {
        this.pass(0.5, () => this.earn(worthOf(itemIds) - price));
        return;
      }
      price += perAddPrice;
    }
  }

  // ---- videos

  /** free tickets and free draws of balls, as often as videos may be had */
  private watch(day: number): void {
    const free = times(videosADay('video_lottery_double'));
    for (let i = 0; i < free; i++) {
      const purse = Math.floor(this.gold);
      const pool = Object.values(cfg.get_lottery_ticket_price_pool_db_map()).find(
        ({ moneyRange: [low, high] }) => low <= purse && purse <= high,
      );
      if (pool) this.pass(0.1, () => this.earn(mgrLottery.tryStartLottery2(pool.totalTicketId).realAmount));
    }
    const today = day <= DAYS_A_DAY ? (day === 1 ? cfg.get_item_template_db(VIDEOS)?.defaultAmount : 0) : undefined;
    const others = today ?? times(videosADay('video_lottery_shake_ball'));
    for (let i = 0; i < others; i++) this.pass(0.1, () => this.earn(drawBalls()));
  }

  // ---- what it is for

  private spend(day: number): void {
    if (!this.bFlat && day >= 3 && this.gold > this.city.rent * 1.5) {
      this.bFlat = true;
      mgrBag.addItemAmount(FLAT, 1, '');
      this.earn(-this.city.rent);
    }
    const next = this.debts[0]?.amount ?? 0;
    if (this.gold > next) this.earn(-PLEASURE * (this.gold - next));
  }

  private answerCall(day: number): void {
    const debt = this.debts[0];
    if (!debt || debt.day > day || this.gold < debt.amount) return;
    this.earn(-debt.amount);
    this.debts.shift();
    this.paid++;
  }
}

/** how often today, when it happens so often a day on average */
const times = (rate: number) => Math.floor(rate + Tools.randomFloat(0, 1));

function videosADay(adEventId: string): number {
  const recovery = cfg.get_item_recover_db(cfg.get_ad_event_db(adEventId)?.remainCountItemId ?? 0);
  if (!recovery) return UNLIMITED;
  const { mode, recoverAmount, recoverTime } = recovery;
  return (mode === 2 ? recoverAmount : (recoverAmount * 86400) / recoverTime) / DAYS_A_DAY;
}

/** five numbers, and nothing staked */
function drawBalls(): number {
  const { weightInfo, bonus } = cfg.get_lottery4_reward_weight_db(0)!;
  const hits = Tools.RoundTableProbability(
    weightInfo.map(([count, weight]) => ({ count, weight })),
    'weight',
  )?.count;
  return bonus[hits ?? 0][1];
}

/** by the outlines alone: what looks alike may be either */
function guessWorth(boxId: number, itemIds: number[]): number {
  const box = cfg.get_container_blind_box_db(boxId)!;
  const shadowOf = (id: number) => cfg.get_container_item_shadow_db(id)?.shadow;
  const rareShare = box.rareNumWeight.reduce((sum, [count, weight]) => sum + count * weight, 0) / 100 / itemIds.length;
  const share = (weights: readonly (readonly [number, number])[], part: number) => {
    const total = weights.reduce((sum, [, weight]) => sum + weight, 0);
    return weights.map(([id, weight]): [number, number] => [id, (part * weight) / total]);
  };
  const inside = [...share(box.rareItemWeight, rareShare), ...share(box.itemWeight, 1 - rareShare)];
  return itemIds.reduce((sum, seen) => {
    const alike = inside.filter(([id]) => shadowOf(id) === shadowOf(seen));
    const total = alike.reduce((all, [, weight]) => all + weight, 0);
    return sum + alike.reduce((all, [id, weight]) => all + (weight / total) * priceOf(id), 0);
  }, 0);
}
