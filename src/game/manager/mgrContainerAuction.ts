import type { Tables, Weighted } from '../../../content/schema';
import { cfg } from '../../cfg';
import { publish } from '../../zbframework/manager/Manager';
import { Tools } from '../../zbframework/utils/Tools';
import { Const } from '../Const';
import { DailyOffer, returnRate } from './dailyOffer';
import { mgrBag } from './mgrBag';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrRecord } from './mgrRecord';
import { mgrWinnings, type Winnings } from './mgrWinnings';
import { asRecord } from './storedData';

/** a closed container, its goods already inside */
export interface ContainerInfo {
  boxId: number;
  /** the rare ones first */
  itemIds: number[];
}

const KEY = 'mgrContainerAuction';

const draw = (weights: Weighted | undefined): number =>
  Tools.RoundTableProbability(
    (weights ?? []).map(([value, weight]) => ({ value, weight })),
    'weight',
  )?.value ?? 0;

/** The container auction: which one is on offer, and what nobody has seen yet. */
export class mgrContainerAuction extends DailyOffer {
  private static containerInfo: ContainerInfo | null = null;

  static onLoad(): void {
    this.loadRecord();
    this.loadDefault();
    publish('mgrContainerAuction', mgrContainerAuction);
  }

  static loadRecord(): void {
    const { containerInfo, refreshCountInfo } = asRecord(mgrGameTimer.getData(KEY));
    const { boxId, itemIds } = asRecord(containerInfo);
    const isGood = (itemId: number) => cfg.get_item_template_db(itemId) !== undefined;
    const bKnown = cfg.get_container_blind_box_db(boxId) && Array.isArray(itemIds) && itemIds.every(isGood);
    this.containerInfo = bKnown ? (containerInfo as ContainerInfo) : null;
    this.refreshCountInfo = refreshCountInfo ?? null;
  }

  static override saveRecord(): void {
    const { containerInfo, refreshCountInfo } = this;
    mgrGameTimer.setData(KEY, { containerInfo, refreshCountInfo });
    mgrRecord._requestFlush();
  }

  static get baseConfig(): Tables['container_base_config_db'] | undefined {
    return cfg.get_container_base_config_db(1);
  }

  static getAllAuctionNpcIds(): string[] {
    return [...new Set(Object.values(cfg.get_container_npc_db_map()).map(({ npcId }) => npcId))];
  }

  // ---- the container

  static randomContainerId(): number {
    return Tools.RoundTableProbability(cfg.get_container_blind_box_db_map(), 'weight')?.id ?? 0;
  }

  static openBlindBox(boxId: number): number[] {
    const box = cfg.get_container_blind_box_db(boxId);
    const count = draw(box?.allNumWeight);
    const rare = Math.min(draw(box?.rareNumWeight), count);
    return Array.from({ length: count }, (_, i) => draw(i < rare ? box?.rareItemWeight : box?.itemWeight));
  }

  /** A container stays, also overnight, until somebody has won it or other goods are asked for. */
  static generateContainerInfo(): void {
    const boxId = this.randomContainerId();
    this.containerInfo = { boxId, itemIds: this.openBlindBox(boxId) };
    this.saveRecord();
  }

  static getContainerInfo(): ContainerInfo {
    if (!this.containerInfo) this.generateContainerInfo();
    return this.containerInfo as ContainerInfo;
  }

  static calcReturnRate(itemIds: number[], price: number): number {
    return returnRate(worthOf(itemIds), price);
  }

  // ---- the deal

  /** The player has won: the container is paid, and the next one waits. Its goods are kept unless they are sold. */
  static buyContainer(price: number): Winnings {
    const { itemIds } = this.getContainerInfo();
    mgrBag.addItemAmount(Const.ITEM_ID_GOLD, -price, '');
    this.generateContainerInfo();
    return mgrWinnings.owe('container', { itemIds });
  }

  /** on the spot, for what the buy-back counter pays */
  static sellGoods(goods: Winnings): boolean {
    const { itemIds } = goods;
    return mgrWinnings.handOver(Object.assign(goods, { gold: worthOf(itemIds), itemIds: [] }));
  }

  // ---- other containers for the old

  static override get dailyRefreshCount(): number {
    return this.baseConfig?.dailyRefreshCount ?? 0;
  }

  protected static override get today(): number {
    return mgrGameTimer.getCurDayIndex();
  }

  protected static override renewOffer(): void {
    this.generateContainerInfo();
  }
}

/** what the buy-back counter pays for an item */
export const priceOf = (itemId: number): number => cfg.get_supermarket_sell_db(itemId)?.sellPrice ?? 0;

export const worthOf = (itemIds: number[]): number => itemIds.reduce((sum, itemId) => sum + priceOf(itemId), 0);
