import { cfg } from '../../../cfg';
import type { Vec2 } from '../../../engine';
import { mgrGameTimer } from '../mgrGameTimer';
import { keepPlaced, restore, toNumbers } from '../storedData';

const KEY = 'mgrGame';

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

/** the values of a new game */
const newState = () => ({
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

/** What the day record keeps of the city and of the player in it. Changes request no flush of their own. */
export class WorldRecord {
  static state = newState();

  static loadRecord(): void {
    const state = restore(newState(), mgrGameTimer.getData(KEY));
    this.state = state;
    if (!Number.isFinite(state.rolePos.x) || !Number.isFinite(state.rolePos.y)) state.rolePos = newState().rolePos;
    state.chessUsedIndex = toNumbers(state.chessUsedIndex);
    state.punishedNpcs = toNumbers(state.punishedNpcs);
    state.pedestrainInfos = keepPlaced(state.pedestrainInfos, 'posX', 'posY');
    for (const tag in state.npcPoss) state.npcPoss[tag] = keepPlaced(state.npcPoss[tag], 'x', 'y');
    state.drivingCarNpcInfos = keepPlaced(state.drivingCarNpcInfos, 'x', 'y');
    for (const [id, { index }] of Object.entries(state.drivingCarNpcInfos)) {
      // the round may have lost the stop since: whoever has no place on it rests until the next departure
      if (!cfg.get_driven_car_npc_db(id)?.pathPoints[index]) delete state.drivingCarNpcInfos[id];
    }
  }

  static saveRecord(): void {
    mgrGameTimer.setData(KEY, this.state);
  }

  static set<K extends keyof WorldState>(key: K, value: WorldState[K]): void {
    this.state[key] = value;
    this.saveRecord();
  }
}
