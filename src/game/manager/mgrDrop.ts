/*
 * Turns the rows of the drop table into weighted cells and draws items from them. A drop id stands
 * for all rows that share it; each row rolls its own condition and probability and then makes its
 * own draws. What rows of mode "L" have given is kept in the game's stored data, under the row's
 * position within its drop, while mode "G" asks the bag each time. The table has to be loaded
 * before anything is drawn, since an unknown drop simply gives nothing.
 */
import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { Tools } from '../../zbframework/utils/Tools';
import { Condition } from './Condition';
import { mgrBag } from './mgrBag';
import { mgrGameTimer } from './mgrGameTimer';
import { asRecord } from './storedData';

export enum DROP_NONE_REPEAT_MODE {
  /** only items that the bag does not hold */
  GLOBAL = 'G',
  /** each item only once from its entry */
  LOCAL = 'L',
  NONE = 'N',
}

interface DropCell {
  itemId: number;
  minAmount: number;
  maxAmount: number;
  weight: number;
  condition: string;
}

interface DropEntry {
  config: Tables['drop_db'];
  cells: DropCell[];
}

export interface DroppedItem {
  itemId: number;
  amount: number;
}

/** Rolls rewards from the drop table. It only draws: the caller adds the items to the bag. */
export class mgrDrop {
  /**
   * Drop id → its rows in table order. The index in this list is the position that the memory of
   * mode "L" is stored under, so putting rows in another order ties old records to the wrong row.
   */
  private static dropConfig: Record<string, DropEntry[]> = {};
  /** drop → position of the entry → items that it has given already (mode "L") */
  private static dropInfo: Record<string, Record<string, number[]>> = {};

  static onLoad(): void {
    this.loadRecord();
    this.loadDefault();
  }

  static loadRecord(): void {
    this.dropInfo = asRecord(asRecord(mgrGameTimer.getData('mgrDrop')).dropInfo);
  }

  static saveRecord(): void {
    mgrGameTimer.setData('mgrDrop', { dropInfo: this.dropInfo });
  }

  static loadDefault(): void {
    // Starting from an empty object keeps a second load from appending every row twice.
    this.dropConfig = {};
    cfg.forDb_drop_db((_id, config) => {
      (this.dropConfig[config.dropId] ??= []).push({ config, cells: readCells(config) });
    });
  }

  static drop(dropId: number): DroppedItem[] {
    return this.entriesOf(dropId).flatMap((entry, position) => {
      const { condition, dropProbability } = entry.config;
      // The roll runs from 1 to 100, so a probability of 100 passes every time, 0 never does, and
      // 30 passes on 1 to 30.
      if (!Condition.tryAnalysisCondition(condition) || Tools.random(1, 100) > dropProbability) return [];
      return this.dropFrom(dropId, position, entry);
    });
  }

  private static dropFrom(dropId: number, position: number, { config, cells }: DropEntry): DroppedItem[] {
    const mode = config.noneRepeatMode;
    const dropped: DroppedItem[] = [];
    // Conditions, memory and bag are looked at once, before the first draw. Later draws only
    // shrink this list.
    let candidates = cells.filter(
      (cell) => Condition.tryAnalysisCondition(cell.condition) && this.isAllowed(mode, dropId, position, cell.itemId),
    );
    // dropAmount counts draws, not pieces: 3 draws of a cell with 2 to 4 pieces give three results
    // of 2 to 4 each.
    for (let i = 0; i < config.dropAmount; i++) {
      const cell = Tools.RoundTableProbability(candidates, 'weight');
      // No candidates are left, so fewer results than dropAmount come back, possibly none.
      if (!cell) break;
      if (mode === DROP_NONE_REPEAT_MODE.LOCAL) this.recordDrop(dropId, position, cell.itemId);
      // The drawn item has to leave the list by hand: the caller fills the bag only afterwards, so
      // a second draw in mode "G" would still find the item missing there. Other cells with the
      // same item go too.
      if (mode === DROP_NONE_REPEAT_MODE.LOCAL || mode === DROP_NONE_REPEAT_MODE.GLOBAL)
        candidates = candidates.filter(({ itemId }) => itemId !== cell.itemId);
      dropped.push({ itemId: cell.itemId, amount: Tools.random(cell.minAmount, cell.maxAmount) });
    }
    return dropped;
  }

  private static isAllowed(mode: string, dropId: number, position: number, itemId: number): boolean {
    if (mode === DROP_NONE_REPEAT_MODE.LOCAL) return !this.isDroped(dropId, position, itemId);
    if (mode === DROP_NONE_REPEAT_MODE.GLOBAL) return mgrBag.getItemAmount(itemId) <= 0;
    return true;
  }

  static isDroped(dropId: number, position: number, itemId: number): boolean {
    return this.dropInfo[dropId]?.[position]?.includes(itemId) ?? false;
  }

  static recordDrop(dropId: number, position: number, itemId: number): void {
    // Keeps the list free of duplicates and saves only when something new was given.
    if (this.isDroped(dropId, position, itemId)) return;
    const entries = (this.dropInfo[dropId] ??= {});
    (entries[position] ??= []).push(itemId);
    this.saveRecord();
  }

  /** each item that the drop can ever give, and whether its own condition holds now */
  static getDropAllItems(dropId: number): { itemId: number; bUnlock: boolean }[] {
    const unlocked: Record<string, boolean> = {};
    for (const { itemId, weight, condition } of this.cellsOf(dropId)) {
      // One item may stand in several cells; it counts as unlocked as soon as one of them has its
      // condition met. Cells without an item or weight can never be drawn and are left out.
      if (itemId && weight > 0) unlocked[itemId] = unlocked[itemId] || Condition.tryAnalysisCondition(condition);
    }
    return Object.entries(unlocked).map(([itemId, bUnlock]) => ({ itemId: Number(itemId), bUnlock }));
  }

  /** each item's share of all weights, rounded up to four decimals */
  static getDropItemRatios(dropId: number): { itemId: number; ratio: number }[] {
    // Weights are added up over all rows of the drop, whatever their conditions, and an item found
    // in several cells gets their sum.
    const weights: Record<string, number> = {};
    let total = 0;
    for (const { itemId, weight } of this.cellsOf(dropId)) {
      weights[itemId] = (weights[itemId] ?? 0) + weight;
      total += weight;
    }
    return Object.entries(weights).map(([itemId, weight]) => ({
      itemId: Number(itemId),
      ratio: Math.ceil((weight / total) * 10000) / 10000,
    }));
  }

  /** whether some entry could give an item now */
  static isCanDrop(dropId: number): boolean {
    return this.entriesOf(dropId).some(({ config, cells }, position) => {
      const mode = config.noneRepeatMode;
      if (!Condition.tryAnalysisCondition(config.condition)) return false;
      if (mode === DROP_NONE_REPEAT_MODE.NONE) return true;
      if (mode !== DROP_NONE_REPEAT_MODE.LOCAL && mode !== DROP_NONE_REPEAT_MODE.GLOBAL) return false;
      // Once a row of mode "L" has given all its items, or the bag holds all those of a row of
      // mode "G", that row no longer counts.
      return cells.some(({ itemId }) => this.isAllowed(mode, dropId, position, itemId));
    });
  }

  private static entriesOf(dropId: number): DropEntry[] {
    return this.dropConfig[dropId] ?? [];
  }

  private static cellsOf(dropId: number): DropCell[] {
    return this.entriesOf(dropId).flatMap(({ cells }) => cells);
  }
}

function readCells(config: Record<string, any>): DropCell[] {
  return Object.keys(config)
    .filter((column) => column.includes('dropItem') && config[column]?.length)
    .map((column) => {
      // The table may hold numbers as text. They are converted here because items are later
      // compared strictly, and "5" would not match a remembered 5.
      const [itemId, minAmount, maxAmount, weight, condition] = config[column];
      return {
        itemId: Number(itemId),
        minAmount: Number(minAmount),
        maxAmount: Number(maxAmount),
        weight: Number(weight),
        condition: condition ?? '',
      };
    });
}
