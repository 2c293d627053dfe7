import { mgrBag } from './mgrBag';
import { mgrBoard } from './mgrBoard';
import { mgrBuff } from './mgrBuff';
import { mgrDrop } from './mgrDrop';
import { mgrEmote } from './mgrEmote';
import { mgrGame } from './mgrGame';
import { mgrPlayerState } from './mgrPlayerState';
import { mgrRoleComponent } from './mgrRoleComponent';
import { mgrUpdateNotice } from './mgrUpdateNotice';
import { mgrWeather } from './mgrWeather';

/** A static class whose state belongs to the game day. `onLoad` runs again whenever the day record changes. */
export interface DayManager {
  onLoad(): void;
}

type DayManagers = Record<string, DayManager | null>;

// Both lists stand in load order. A feature puts its manager in place of the null that waits for it.

export const firstDayManagers = (): DayManagers => ({
  mgrBag,
  mgrTask: null,
});

export const dayManagers = (): DayManagers => ({
  mgrGame,
  mgrPlot: null,
  mgrPlayerState,
  mgrGarbage: null,
  mgrSpecialEvent: null,
  mgrPhone: null,
  mgrBuff,
  mgrWeather,
  mgrSuperMarket: null,
  mgrGuide: null,
  mgrLottery: null,
  mgrFishing: null,
  mgrNpc: null,
  mgrTrees: null,
  mgrUpdateNotice,
  mgrBulletinBoard: mgrBoard,
  mgrDrop,
  mgrChorus: null,
  mgrEmote,
  mgrCutStone: null,
  mgrRoleComponent,
  mgrHideAndSeek: null,
  mgrLifeStage: null,
  mgrLove: null,
  mgrPackageCheck: null,
  mgrPerform: null,
  mgrFollow: null,
  mgrAccident: null,
  mgrEvilEye: null,
  mgrContainerAuction: null,
});
