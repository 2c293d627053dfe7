import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { host, type SceneNode, type Vec2 } from '../../engine';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { Tools } from '../../zbframework/utils/Tools';
import { Const } from '../Const';
import type { GameController } from '../component/GameController';
import { live } from '../live';
import { SECONDS_OF_DAY } from './gameCalendar';
import { mgrAd } from './host/mgrAd';
import { mgrSdk } from './host/mgrSdk';
import { mgrBag } from './mgrBag';
import { mgrGameTimer } from './mgrGameTimer';
import { withParts } from './withParts';
import { ChessTurns } from './world/ChessTurns';
import { Outfit, VEHICLE_ID } from './world/Outfit';
import { Passes } from './world/Passes';
import { WorldMap } from './world/WorldMap';
import {
  type DRIVING_CAR_NPC_STATE,
  type DrivingCarNpcInfo,
  type NpcState,
  type PedestrainInfo,
  WorldRecord,
} from './world/WorldRecord';

const MAP_VERSION = 'map3.0';
/** seconds in a new area until its music begins */
const SETTLED = 2.5;
const NEAR = 100;
/** the tea money that was staked, and four times as much */
const TEA_PRIZE = 100;

/** Where everyone stands in the city, and what goes on there. Its parts are told in world/. */
export class mgrGame extends withParts(WorldRecord, WorldMap, Outfit, Passes, ChessTurns) {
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

  static get baseConfig(): Tables['game_base_config_db'] | undefined {
    return cfg.get_game_base_config_db(1);
  }

  /** when a new day opens, what is no longer owned is neither worn nor ridden */
  static enterNextDay(): void {
    this.bWokeUp = true;
    if (mgrBag.getItemAmount(this.state.clothId) <= 0) this.setClothId(0);
    if (mgrBag.getItemAmount(this.state.vehicleId) <= 0) this.setVehicleId(0);
  }

  /** Whoever beats him at a game for tea drinks at his cost. */
  static winTeaMoney(): void {
    mgrBag.addItemAmount(Const.ITEM_ID_GOLD, TEA_PRIZE, '');
    mgrTip.showMsgTip(`陈棋王请茶，${TEA_PRIZE}块！`);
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
    const pause = mgrSdk.getCopNumberValueByKey(cfg.COP_DB_ID.kgridAdCd_hotGame);
    if (Tools.secondsSince(this.lastGridAdTime) < pause) return;
    const view = mgrDirector.createView('vGridAd', context);
    if (!view) return;
    this.lastGridAdTime = Tools.time();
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
