import { FakeHost } from '../../../src/engine/test/FakeHost';
import { connectManagers } from '../../../src/game/manager/connectManagers';
import { mgrAd } from '../../../src/game/manager/host/mgrAd';
import { mgrGameTimer } from '../../../src/game/manager/mgrGameTimer';
import { mgrPlayer } from '../../../src/game/manager/mgrPlayer';
import { mgrRecord } from '../../../src/game/manager/mgrRecord';
import { gold } from './basics';
import { readDebts } from './debts';
import { readFavours } from './favours';
import { Player } from './Player';
import { type Sitting, WAYS, type WayName } from './ways';

/** one way of life in one kind of sitting, over many lives */
export interface Lives {
  /** by day, of each life */
  earned: number[][];
  /** what a debt leaves, in percent of the next, by the day on which it is paid */
  left: number[][];
  /** percent of those who have paid everything */
  payers: number;
  /** debts that the luckiest has paid */
  mostPaid: number;
  /** looks with the eye in a real day */
  looks: number;
  /** what the best evening of luck has brought, of each life */
  luckiest: number[];
}

/** Plays so many of them, for so many days. */
export function live(way: WayName, sitting: Sitting, count: number, days: number): Lives {
  const lives: Lives = { earned: [], left: [], payers: 0, mostPaid: 0, looks: 0, luckiest: [] };
  const debts = readDebts();
  const favours = readFavours();
  for (let life = 1; life <= count; life++) {
    const player = new Player(WAYS[way], sitting, arrive(life), debts, favours);
    for (let day = 1; day <= days; day++) {
      const { paid } = player;
      player.live();
      (lives.earned[day] ??= []).push(player.earned);
      const next = player.nextDebt?.amount;
      if (player.paid > paid && next) (lives.left[day] ??= []).push((100 * gold()) / next);
    }
    lives.mostPaid = Math.max(lives.mostPaid, player.paid);
    lives.looks += player.looks / count / Math.ceil(days / sitting.days);
    lives.luckiest.push(player.luckiest);
    if (!player.nextDebt) lives.payers += 100 / count;
  }
  return lives;
}

/** in a city where nothing has happened yet, with a clock and a chance of one's own */
function arrive(seed: number): FakeHost {
  const host = new FakeHost(undefined, seed).install();
  connectManagers();
  mgrRecord.bNeedFlush = false;
  mgrRecord.recordSyncCalls.length = 0;
  mgrRecord.init();
  mgrPlayer.onLoad();
  mgrAd.onLoad();
  mgrGameTimer.loadRecord();
  mgrGameTimer.initAllManager();
  return host;
}
