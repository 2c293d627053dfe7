import type { Vec2 } from '../../../engine';
import { WorldMap } from './WorldMap';

/** what a car driver is doing */
export enum DRIVING_CAR_NPC_STATE {
  DRIVING = 1,
  GOTO_TARGET = 2,
  STATING = 3,
  BACKTO_CAR = 4,
  REST = 5,
  DEAL_PUNISH = 6,
}

export interface NpcState extends Vec2 {
  state: number;
  param: number;
}

export interface PedestrainInfo {
  roleId: number;
  posX: number;
  posY: number;
  lastThrowGarbageTime: number;
}

export interface DrivingCarNpcInfo extends Vec2 {
  roleId: number;
  state: DRIVING_CAR_NPC_STATE;
  /** position in the driver's list of stops */
  index: number;
}

/** What the day record keeps under "mgrGame", with the values of a new game. */
export const newState = () => ({
  todayChessCount: 0,
  lastChessRefreshTime: 0,
  /** far outside the map: the figure then starts at the path point "role" */
  rolePos: { x: 10000000, y: 0 } as Vec2,
  chessUsedIndex: {} as Record<string, number>,
  bycycleVip: null as { startDayIndex: number; totalDayAmount: number } | null,
  pedestrainInfos: {} as Record<string, PedestrainInfo>,
  drivingCarNpcInfos: {} as Record<string, DrivingCarNpcInfo>,
  meituanVipStartTime: 0,
  paotuiVipStartTime: 0,
  lastSpecialDiversionTime: 0,
  curRestMapVersion: '',
  npcPoss: {} as Record<string, Record<string, NpcState>>,
  punishedNpcs: {} as Record<string, number>,
  vehicleId: 0,
  vehicleInfos: {} as Record<string, { lv: number; dis: number }>,
  headwearId: 0,
  clothId: 0,
  cloakId: 0,
  bAlphaTestGift: false,
  bCloseAdTicket: false,
});

type WorldState = ReturnType<typeof newState>;

/**
 * What the day record keeps of the world. The manager itself saves it and tells the time: whoever it inherits from must
 * load before any manager.
 */
export class WorldRecord extends WorldMap {
  protected static state: WorldState = newState();

  static saveRecord(): void {}

  /** seconds of the game's clock */
  protected static now(): number {
    return 0;
  }
  protected static today(): number {
    return 0;
  }

  protected static set<K extends keyof WorldState>(key: K, value: WorldState[K]): void {
    this.state[key] = value;
    this.saveRecord();
  }
}
