import { cfg } from '../../cfg';
import { host, type SceneNode, type Vec2 } from '../../engine';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { Tools } from '../../zbframework/utils/Tools';
import { Const } from '../Const';
import type { GameController } from '../component/GameController';
import { live } from '../live';
import { isOneGameDay, SECONDS_OF_DAY } from './gameCalendar';
import { mgrAd } from './host/mgrAd';
import { mgrSdk } from './host/mgrSdk';
import { mgrBag } from './mgrBag';
import { mgrGameTimer } from './mgrGameTimer';
import { keepPlaced, restore, toNumbers } from './storedData';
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

/** reasons that hide the figure's vehicle for a while */
export enum VEHICLE_NONE_TAG {
  ROLE = 'ROLE',
  DIG = 'DIG',
  SECOND_HAND = 'SECOND_HAND',
}

export enum VEHICLE_ID {
  NONE = 0,
  PHC = 110,
  SKATE = 116,
  DPC = 121,
  MOTO = 144,
  HUABAN = 4100,
  SDPHC = 6503,
  YGBC = 7521,
}

export enum CLOAK_ID {
  NONE = 0,
  pifeng1 = 9508,
}

export enum HEADWEAR_ID {
  NONE = 0,
  FLASHLIGHT = 107,
  HAT = 109,
  sakura = 5006,
  garland = 5010,
  xzHatWhite = 9023,
  xzHatBlack = 9024,
  HAT2 = 9509,
  HAT3 = 9510,
  HAT4 = 10002,
}

/** values of the item table's `wearingType` */
export enum WEARING_TYPE {
  headwear = 1,
  vehicle = 2,
  cloth = 3,
  cloak = 4,
  emote = 6,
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

const MAP_VERSION = 'map3.0';
const PASS_SECONDS = 7 * SECONDS_OF_DAY;
const CHESS_PER_DAY = 3;
/** seconds in a new area until its music begins */
const SETTLED = 2.5;
const NEAR = 100;

/** the accelerating vehicle by level */
const YGBC_LEVELS = [
  { speed: 0, anim: 'zxz_idle' },
  { speed: 50, anim: 'zxz_walk1' },
  { speed: 60, anim: 'zxz_walk2' },
  { speed: 70, anim: 'zxz_walk3' },
  { speed: 200, anim: 'zxz_walk4' },
];
/** seconds from one level to the next */
const YGBC_STEP = 0.2;

/** The world's state: where everyone stood, what the figure rides and wears. Changes request no flush of their own. */
export class mgrGame extends WorldMap {
  private static state: WorldState = newState();
  private static readonly vehicleNoneTags: Partial<Record<VEHICLE_NONE_TAG, boolean>> = {};
  private static lastGridAdTime = 0;
  /** the area whose sound was played last */
  private static lastAreaName = '';
  private static newAreaName: string | undefined;
  private static newAreaSince = 0;
  private static bWokeUp = false;
  /** seconds, device clock */
  static inercialClickStartTime = 0;
  static lastInercialClickTime = 0;

  static onLoad(): void {
    this.loadRecord();
    this.initEditorDatas();
    this.inercialClickStartTime = Tools.time();
    this.lastInercialClickTime = 0;
    this.initTableLookups();
  }

  static loadRecord(): void {
    const state = restore(newState(), mgrGameTimer.getData('mgrGame'));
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
    mgrGameTimer.setData('mgrGame', this.state);
  }

  private static set<K extends keyof WorldState>(key: K, value: WorldState[K]): void {
    this.state[key] = value;
    this.saveRecord();
  }

  /** when a new day opens, what is no longer owned is neither worn nor ridden */
  static enterNextDay(): void {
    this.bWokeUp = true;
    if (mgrBag.getItemAmount(this.state.clothId) <= 0) this.setClothId(0);
    if (mgrBag.getItemAmount(this.state.vehicleId) <= 0) this.setVehicleId(0);
  }

  // ---- where everyone stands

  static setRolePos({ x, y }: Vec2): void {
    Object.assign(this.state.rolePos, { x, y });
    this.saveRecord();
  }

  static getRolePos(): Vec2 {
    return this.state.rolePos;
  }

  static getNpcState(tag: string, index: number): NpcState | undefined {
    return this.state.npcPoss[tag]?.[index];
  }

  static setNpcState(tag: string, index: number, x: number, y: number, state: number, param = 0): void {
    (this.state.npcPoss[tag] ??= {})[index] = { x, y, state, param };
    this.saveRecord();
  }

  /** the figure for "role", else the first kind of thing on the map that knows the name */
  static getNpcPos(tag = 'role', index = 0): Vec2 | undefined {
    if (!tag || tag === 'role') return this.getRolePos();
    for (const section of [this.decorateDatas, this.decorateInteractive, this.buildingDatas]) {
      if (Object.hasOwn(section, tag)) return section[tag][index];
    }
    if (Object.hasOwn(this.npcDatas, tag)) return this.getNpcState(tag, index) ?? this.npcDatas[tag][index];
    return { x: 0, y: 0 };
  }

  static isNear(tag1: string, tag2: string): boolean {
    const a = this.getNpcPos(tag1);
    const b = this.getNpcPos(tag2);
    if (a && b) return (a.x - b.x) ** 2 + (a.y - b.y) ** 2 < NEAR ** 2;
    host.log(a ? '无pos2' : '无pos1', tag1, tag2);
    return false;
  }

  /** plays the sound of the area that the figure has walked into */
  static updateAreaBgm(): void {
    const role = live.world?.role;
    const area = role && this.getCurInArea(role);
    if (area?.name !== this.newAreaName) {
      this.newAreaName = area?.name;
      this.newAreaSince = host.uptime();
    }
    if (!area) return;
    // who wakes up elsewhere hasn't walked there: the morning keeps its tune
    if (this.bWokeUp && this.lastAreaName) this.lastAreaName = area.name;
    this.bWokeUp = false;
    if (area.name === this.lastAreaName) return;
    // who only crosses a corner of the park keeps the tune of the street
    if (this.lastAreaName && host.uptime() - this.newAreaSince < SETTLED) return;
    this.lastAreaName = area.name;
    this.changeAreaTriggerEvent(area.name);
  }

  static setNpcPunished(tag: string): void {
    this.state.punishedNpcs[tag] = mgrGameTimer.getCurTime();
    this.saveRecord();
  }

  static isPunishing(tag: string): boolean {
    const since = this.state.punishedNpcs[tag];
    return since !== undefined && mgrGameTimer.getCurTime() - since < SECONDS_OF_DAY;
  }

  static setPedestrainInfo(roleId: number, x: number, y: number): void {
    const info = this.state.pedestrainInfos[roleId];
    if (info) Object.assign(info, { posX: x, posY: y });
    else {
      const lastThrowGarbageTime = mgrGameTimer.getCurTime();
      this.state.pedestrainInfos[roleId] = { roleId, posX: x, posY: y, lastThrowGarbageTime };
    }
    this.saveRecord();
  }

  static getPedestrainInfo(roleId: number): PedestrainInfo | undefined {
    return this.state.pedestrainInfos[roleId];
  }

  static getPedestrainLastThrowGarbageTime(roleId: number): number {
    const now = mgrGameTimer.getCurTime();
    const info = this.getPedestrainInfo(roleId);
    if (!info) return now;
    // a time to come is left over from a clock that was set back
    if (!info.lastThrowGarbageTime || info.lastThrowGarbageTime > now) this.setPedestrainLastThrowGarbageTime(roleId);
    return info.lastThrowGarbageTime;
  }

  static setPedestrainLastThrowGarbageTime(roleId: number): void {
    const info = this.getPedestrainInfo(roleId);
    if (!info) return;
    info.lastThrowGarbageTime = mgrGameTimer.getCurTime();
    this.saveRecord();
  }

  static setDrivingCarNpcInfo(roleId: number, x: number, y: number, state: DRIVING_CAR_NPC_STATE, index: number): void {
    this.state.drivingCarNpcInfos[roleId] = { roleId, x, y, state, index };
    this.saveRecord();
  }

  static getDrivingCarNpcInfo(roleId: number): DrivingCarNpcInfo | undefined {
    return this.state.drivingCarNpcInfos[roleId];
  }

  /** moves the figure to a safe place after a change of the map */
  static tryResetPos(world: GameController): void {
    if (this.state.curRestMapVersion === MAP_VERSION) return;
    world.transmitToFunc('NPCHotel', -50);
    this.set('curRestMapVersion', MAP_VERSION);
  }

  // ---- chess puzzles

  static getTodayChessCount(): number {
    const now = mgrGameTimer.getCurTime();
    if (!isOneGameDay(this.state.lastChessRefreshTime, now)) {
      this.state.todayChessCount = 0;
      this.set('lastChessRefreshTime', now);
    }
    return this.state.todayChessCount;
  }

  static addTodayChessCount(): void {
    this.set('todayChessCount', this.getTodayChessCount() + 1);
  }

  static canChess(): boolean {
    return this.getTodayChessCount() < CHESS_PER_DAY;
  }

  static getChessUsedCount(index: number): number {
    return this.state.chessUsedIndex[index] ?? 0;
  }

  static addChessUsedCount(index: number): void {
    this.state.chessUsedIndex[index] = this.getChessUsedCount(index) + 1;
    this.saveRecord();
  }

  /** one of those dealt least often so far */
  static randomOneChessIndex(count: number): number {
    const counts = Array.from({ length: count }, (_, index) => this.getChessUsedCount(index));
    const least = Math.min(...counts);
    const index = Tools.randomOne([...counts.keys()].filter((i) => counts[i] === least)) as number;
    this.addChessUsedCount(index);
    return index;
  }

  // ---- passes

  static isBycycleVip(): boolean {
    const { bycycleVip } = this.state;
    return (
      Boolean(bycycleVip) && mgrGameTimer.getCurDayIndex() - bycycleVip!.startDayIndex < bycycleVip!.totalDayAmount
    );
  }

  static setBycycleVip(days: number): void {
    const { bycycleVip } = this.state;
    if (bycycleVip && this.isBycycleVip()) bycycleVip.totalDayAmount += days;
    else this.state.bycycleVip = { startDayIndex: mgrGameTimer.getCurDayIndex(), totalDayAmount: days };
    this.saveRecord();
  }

  static unlockMeituanVip(): void {
    this.set('meituanVipStartTime', mgrGameTimer.getCurTime());
  }

  static getMeituanVipLeftTime(): number {
    return Math.max(0, PASS_SECONDS - (mgrGameTimer.getCurTime() - this.state.meituanVipStartTime));
  }

  static unlockPaotuiVip(): void {
    this.set('paotuiVipStartTime', mgrGameTimer.getCurTime());
  }

  static getPaotuiVipLeftTime(): number {
    return Math.max(0, PASS_SECONDS - (mgrGameTimer.getCurTime() - this.state.paotuiVipStartTime));
  }

  static isCanShowSpecialDiversion(): boolean {
    const now = mgrGameTimer.getCurTime();
    if (isOneGameDay(this.state.lastSpecialDiversionTime, now)) return false;
    this.set('lastSpecialDiversionTime', now);
    return true;
  }

  // ---- what the figure rides and wears

  static setVehicleId(id: number): void {
    this.set('vehicleId', id);
  }

  /** 0 while something hides the vehicle */
  static getCurVehicleId(): number {
    return Object.values(this.vehicleNoneTags).some(Boolean) ? 0 : this.state.vehicleId;
  }

  static setVehicleNoneTag(tag: VEHICLE_NONE_TAG, flag: boolean): void {
    this.vehicleNoneTags[tag] = flag;
  }

  static setHeadwearId(id: number): void {
    this.set('headwearId', id);
  }

  static getCurHeadwearId(): number {
    return this.state.headwearId;
  }

  static setCloakId(id: number): void {
    this.set('cloakId', id);
  }

  static getCurCloakId(): number {
    return this.state.cloakId;
  }

  static setClothId(id: number): void {
    this.set('clothId', id);
  }

  static getCurClothId(): number {
    return this.state.clothId;
  }

  static getVehicleInfo(id: number): { lv: number; dis: number } | undefined {
    return this.state.vehicleInfos[id];
  }

  static getVehicleLv(id: number): number {
    return this.getVehicleInfo(id)?.lv ?? 0;
  }

  static addVehicleDis(distance: number): void {
    const info = this.getVehicleInfo(this.getCurVehicleId());
    if (!info) return;
    info.dis += distance;
    this.saveRecord();
  }

  private static ygbcLevel = 0;
  private static ygbcTime = 0;

  static addYGBCSpeed(dt: number): void {
    if (this.getCurVehicleId() !== VEHICLE_ID.YGBC) return;
    this.ygbcLevel = Math.max(this.ygbcLevel, 1);
    this.ygbcTime += dt;
    if (this.ygbcTime <= YGBC_STEP) return;
    this.ygbcTime = 0;
    this.ygbcLevel = Math.min(this.ygbcLevel + 1, YGBC_LEVELS.length - 1);
  }

  static resetYGBCSpeed(): void {
    if (this.getCurVehicleId() !== VEHICLE_ID.YGBC) return;
    this.ygbcLevel = 0;
    this.ygbcTime = 0;
  }

  static getYGBCSpeedLevel(): number {
    return this.ygbcLevel;
  }

  static getYGBCSpeed(): number {
    return YGBC_LEVELS[this.ygbcLevel].speed;
  }

  static getYGBCMoveAnim(): string {
    return YGBC_LEVELS[this.ygbcLevel].anim;
  }

  // ---- switches and adverts

  static isAlphaTest(): boolean {
    return mgrSdk.getCopNumberValueByKey(cfg.COP_DB_ID.kb_alpha_test) === 1;
  }

  static isDouyinZhitouAd(): boolean {
    return mgrSdk.getCopNumberValueByKey(cfg.COP_DB_ID.kb_douyin_zhitou_ad) === 1;
  }

  /** Shows the grid advert in the gap that an advert event leaves while it can't be triggered. */
  static tryAddGridAdHotGame(parent: SceneNode, adEventId: string, context: object): true | undefined {
    if (mgrAd.preCheckAdNoCd(adEventId) && mgrAd.getAdEventRemainCd(adEventId) <= 0) return;
    const now = Tools.time();
    const passed = now - this.lastGridAdTime;
    // a time to come is left over from a device clock that was set back
    if (passed >= 0 && passed < mgrSdk.getCopNumberValueByKey(cfg.COP_DB_ID.kgridAdCd_hotGame)) return;
    const view = mgrDirector.createView('vGridAd', context);
    if (!view) return;
    this.lastGridAdTime = now;
    parent.addChild(view);
    return true;
  }

  static tryAlphaTestGift(): boolean {
    if (!this.isAlphaTest() || this.state.bAlphaTestGift) return false;
    mgrDirector.openDialog('vAlphaTestGiftDialog');
    return true;
  }

  static doTakeAlphaTestGift(): void {
    if (this.state.bAlphaTestGift) return;
    for (const [itemId, amount] of this.getAlphaTestGiftItems()) mgrBag.addItemAmount(itemId, amount, '');
    this.set('bAlphaTestGift', true);
  }

  static getAlphaTestGiftItems(): [itemId: number, amount: number][] {
    return [
      [153, 1],
      [VEHICLE_ID.HUABAN, 1],
      [Const.ITEM_ID_FREE_AD_TICKET, 99],
      [Const.ITEM_ID_GOLD, 50000],
    ];
  }

  static getAlphaTestAddScale(): number {
    return 2;
  }

  static isCloseAdTicket(): boolean {
    return this.state.bCloseAdTicket;
  }

  static setCloseAdTicketSwitch(flag: boolean): void {
    this.set('bCloseAdTicket', flag);
  }
}
