/*
 * Supplies the managers of the game day as two maps from a name to a static class, with the bag
 * and the tasks apart from the rest. Both are functions, so the imported classes are read at the
 * call and not while this module loads; among modules that import one another, a class could
 * otherwise still be uninitialised. The order rests on JavaScript keeping such text keys as they
 * were written, so moving an entry changes the load order.
 */
import { mgrLottery } from './lottery/mgrLottery';
import { mgrAccident } from './mgrAccident';
import { mgrBag } from './mgrBag';
import { mgrBoard } from './mgrBoard';
import { mgrBuff } from './mgrBuff';
import { mgrChance } from './mgrChance';
import { mgrChorus } from './mgrChorus';
import { mgrContainerAuction } from './mgrContainerAuction';
import { mgrCutStone } from './mgrCutStone';
import { mgrDrop } from './mgrDrop';
import { mgrEmote } from './mgrEmote';
import { mgrEvilEye } from './mgrEvilEye';
import { mgrFishing } from './mgrFishing';
import { mgrFollow } from './mgrFollow';
import { mgrGame } from './mgrGame';
import { mgrGarbage } from './mgrGarbage';
import { mgrGuide } from './mgrGuide';
import { mgrHideAndSeek } from './mgrHideAndSeek';
import { mgrLifeStage } from './mgrLifeStage';
import { mgrLove } from './mgrLove';
import { mgrNpc } from './mgrNpc';
import { mgrPackageCheck } from './mgrPackageCheck';
import { mgrPhone } from './mgrPhone';
import { mgrPlayerState } from './mgrPlayerState';
import { mgrRoleComponent } from './mgrRoleComponent';
import { mgrSpecialEvent } from './mgrSpecialEvent';
import { mgrSuperMarket } from './mgrSuperMarket';
import { mgrTask } from './mgrTask';
import { mgrTrees } from './mgrTrees';
import { mgrUpdateNotice } from './mgrUpdateNotice';
import { mgrWeather } from './mgrWeather';
import { mgrWinnings } from './mgrWinnings';
import { mgrPerform } from './plot/mgrPerform';
import { mgrPlot } from './plot/mgrPlot';

/** A static class whose state belongs to the game day. `onLoad` runs again whenever the day record changes. */
export interface DayManager {
  /**
   * Has to bear repeated calls: what it sets up must replace the state of the previous record and
   * not add to it.
   */
  onLoad(): void;
}

type DayManagers = Record<string, DayManager>;

// Both lists stand in load order.

export const firstDayManagers = (): DayManagers => ({
  mgrBag,
  mgrTask,
});

/**
 * A key need not be the name of the class: `mgrBoard` stands under `mgrBulletinBoard`, so look
 * managers up by key.
 */
export const dayManagers = (): DayManagers => ({
  mgrChance,
  mgrGame,
  mgrPlot,
  mgrPlayerState,
  mgrGarbage,
  mgrSpecialEvent,
  mgrPhone,
  mgrBuff,
  mgrWeather,
  mgrSuperMarket,
  mgrGuide,
  mgrLottery,
  mgrFishing,
  mgrNpc,
  mgrTrees,
  mgrUpdateNotice,
  mgrBulletinBoard: mgrBoard,
  mgrDrop,
  mgrChorus,
  mgrEmote,
  mgrCutStone,
  mgrRoleComponent,
  mgrHideAndSeek,
  mgrLifeStage,
  mgrLove,
  mgrPackageCheck,
  mgrPerform,
  mgrFollow,
  mgrAccident,
  mgrEvilEye,
  mgrContainerAuction,
  mgrWinnings,
});
