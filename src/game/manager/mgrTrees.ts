/*
 * Keeps what each tree still gives today, decides by chance what a shake brings down, and offers
 * to combine items in the bag into new ones. Loading restores the trees of a running day or grows
 * fresh ones, and `generateDailyTreeInfos` replaces them for a new day. A shake that hits goes on
 * to a weighted choice among the drops that today's limits, the bag, the ground and the cats in
 * the city still allow. Trees, drop counts and gifts are written together into the day's data of
 * `mgrGameTimer`. Separately, a message about a changed item amount leads to a prompt, and its
 * confirmation to the exchange of parts.
 */
import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import type { Vec2 } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { Tools } from '../../zbframework/utils/Tools';
import { DialogBase } from '../../zbframework/view/DialogBase';
import { mgrBag } from './mgrBag';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrGarbage } from './mgrGarbage';
import { mgrRecord } from './mgrRecord';
import { asRecord, isRecord, toNumber, toNumbers } from './storedData';

export enum TREE_DROP_TYPE {
  item = 1,
  cat = 2,
  box = 3,
  envelope = 4,
  lottery = 5,
}

interface TreeInfo {
  /** what the tree still gives today */
  restDropCount: number;
  /** a mushroom is still to grow at its foot today */
  bMushroom: boolean;
  /** chance of the next shake, 0 to 1 */
  curDropRatio: number;
}

type Recipe = Tables['tree_make_item_db'];

const MUSHROOMS = [5019, 5020, 5021];
const REASON_PARTS = '106';
const REASON_MADE = '107';
/**
 * Stands in for the table's weight: beside one other drop of weight 1, the wanted one loses only
 * once in 1000001 choices.
 */
const DEBUG_WEIGHT = 1000000;

/** What the trees of the city give today, and what the player makes of it. */
export class mgrTrees {
  /** a drop that developers want to see */
  static debugDropItemId = 0;
  /** cats that sit about in the city: they are in no tree */
  static readonly inMapCatIds = new Set<number>();
  /**
   * Stays undefined when the table has no row 1, in spite of the cast; loading then stops before
   * any tree is set up.
   */
  private static baseConfig: Tables['tree_base_config_db_db'];
  private static dailyTreeInfos: Record<string, TreeInfo> = {};
  /**
   * Drop id to the number of times it fell today, counted over all trees together.
   */
  private static dailyDropInfo: Record<string, number> = {};
  /**
   * Npc id to item id to the total given; a new day does not clear it, unlike the drop counts.
   */
  private static npcGiftInfo: Record<string, Record<string, number>> = {};
  /** parts are being taken out of the bag */
  private static bMaking = false;
  private static bListening = false;

  static onLoad(): void {
    this.baseConfig = cfg.get_tree_base_config_db_db(1) as Tables['tree_base_config_db_db'];
    if (!this.baseConfig) return;
    const { dailyTreeInfos, dailyDropInfo, npcGiftInfo } = asRecord(mgrGameTimer.getData('mgrTrees'));
    this.dailyDropInfo = toNumbers(dailyDropInfo);
    const gifts = Object.entries(asRecord(npcGiftInfo));
    this.npcGiftInfo = Object.fromEntries(gifts.map(([npcId, items]) => [npcId, toNumbers(items)]));
    this.listen();
    // Trees are grown only when none are stored; doing it on every load would refill trees that
    // were already shaken empty.
    if (isRecord(dailyTreeInfos)) this.restoreTrees(dailyTreeInfos);
    else this.growTrees();
  }

  private static listen(): void {
    // Loading can happen more than once, and a second registration would handle each change twice.
    if (this.bListening) return;
    this.bListening = true;
    MsgHandler.registerListeners(this, { MSG_ITEM_AMOUNT_CHANGED: this.checkIsMakeNewItem });
  }

  /** a tree that was planted since the save begins with a fresh day */
  private static restoreTrees(stored: Record<string, unknown>): void {
    // Built from the table and not from the stored data, so trees that have left the table drop
    // out.
    this.dailyTreeInfos = {};
    cfg.forDb_tree_db((id) => {
      const { restDropCount, bMushroom, curDropRatio } = asRecord(stored[id]);
      this.dailyTreeInfos[id] =
        restDropCount === undefined
          ? this.freshTree()
          : {
              restDropCount: toNumber(restDropCount),
              bMushroom: bMushroom === true,
              curDropRatio: toNumber(curDropRatio),
            };
    });
  }

  private static saveRecord(): void {
    const { dailyTreeInfos, dailyDropInfo, npcGiftInfo } = this;
    mgrGameTimer.setData('mgrTrees', { dailyTreeInfos, dailyDropInfo, npcGiftInfo });
  }

  /**
   * `saveRecord` alone only updates the day's data; the flush request asks for it to be stored.
   */
  private static save(): void {
    this.saveRecord();
    mgrRecord._requestFlush();
  }

  // ---- every morning

  static generateDailyTreeInfos(): void {
    // `growTrees` reads the configuration without a check of its own.
    if (!this.baseConfig) return;
    this.growTrees();
    mgrRecord._requestFlush();
  }

  private static growTrees(): void {
    this.dailyTreeInfos = {};
    cfg.forDb_tree_db((id) => {
      this.dailyTreeInfos[id] = this.freshTree();
    });
    const trees = Object.values(this.dailyTreeInfos);
    const [least, most] = this.baseConfig.mushroomNum;
    // The chosen entries are the very objects held in `dailyTreeInfos`, so marking them marks the
    // trees. A range of [2, 2] marks two.
    for (const tree of Tools.randomGotArrayDatas(trees, Tools.random(least, most))) tree.bMushroom = true;
    // Limits per day start again here, which is why this must not run in the middle of a day.
    this.dailyDropInfo = {};
    this.saveRecord();
  }

  private static freshTree(): TreeInfo {
    const { dailyDropCount, baseRatio } = this.baseConfig;
    return { restDropCount: dailyDropCount, bMushroom: false, curDropRatio: baseRatio };
  }

  /** a marked tree has its mushroom when it is first seen on that day */
  static tryGenerateMushroom(treeId: number, { x, y }: Vec2): void {
    const tree = this.dailyTreeInfos[treeId];
    if (!tree?.bMushroom) return;
    // Cleared before the save, so seeing the tree again today, even after a reload, grows no
    // second one.
    tree.bMushroom = false;
    const mushroom = Tools.randomOne(MUSHROOMS) as number;
    // -1 is passed on when the mushroom has no row in the item table.
    const hours = cfg.get_tree_item_db(mushroom)?.qualityGuaranteeHour ?? -1;
    mgrGarbage.addGarbage(x, y, mushroom, 1, hours, mgrGameTimer.getCurDayIndex() + 1);
    this.save();
  }

  // ---- shaking

  static isTreeCouldShake(treeId: number): boolean {
    // An unknown tree counts as empty, which also keeps `tryShake` from reading a missing entry.
    return (this.dailyTreeInfos[treeId]?.restDropCount ?? 0) > 0;
  }

  /** the number of what falls, 0 for nothing; none when the tree has given all it had today */
  static tryShake(treeId: number): number | undefined {
    if (!this.isTreeCouldShake(treeId)) return undefined;
    const tree = this.dailyTreeInfos[treeId];
    const bHit = Tools.random() < tree.curDropRatio;
    // With a base of 0.2 and a step of 0.2, four misses lead to 0.2 + 4 × 0.2 = 1, and the fifth
    // shake is bound to hit. A hit skips this, as `drop` sets the chance back.
    if (!bHit) tree.curDropRatio = Math.min(1, tree.curDropRatio + this.baseConfig.addRatio);
    const dropId = bHit ? this.drop(treeId, tree) : 0;
    this.save();
    return dropId;
  }

  private static drop(treeId: number, tree: TreeInfo): number {
    // Drops that are not allowed now are left out before the choice, so their weight passes to the
    // others.
    const candidates = (cfg.get_tree_db(treeId)?.dropItems ?? [])
      .filter(([id]) => this.isItemCanDrop(id))
      .map(([id, weight]) => ({ id, weight: id === this.debugDropItemId ? DEBUG_WEIGHT : weight }));
    // A hit uses up one of today's drops even when no candidate is left and the result is 0.
    tree.restDropCount = Math.max(0, tree.restDropCount - 1);
    tree.curDropRatio = this.baseConfig.baseRatio;
    const dropId = Tools.RoundTableProbability(candidates, 'weight')?.id;
    if (!dropId) return 0;
    // Counted by drop id, not by item id, as the daily limit below is looked up the same way.
    this.dailyDropInfo[dropId] = (this.dailyDropInfo[dropId] ?? 0) + 1;
    return dropId;
  }

  static isItemCanDrop(dropId: number): boolean {
    const entry = cfg.get_tree_drop_db(dropId);
    // A drop that a tree names but the drop table lacks never falls.
    if (!entry) return false;
    const { dailyLimitCount, maxAmount, catId, item } = entry;
    // A limit of 0 means no limit. With a limit of 2, the third drop of the day is refused.
    if (dailyLimitCount && (this.dailyDropInfo[dropId] ?? 0) >= dailyLimitCount) return false;
    const [itemId] = item;
    // What lies on the ground counts as well; otherwise uncollected drops could pile up beyond the
    // maximum.
    if (maxAmount && itemId && mgrBag.getItemAmount(itemId) + mgrGarbage.getItemAmountInMap(itemId) >= maxAmount)
      return false;
    return !this.inMapCatIds.has(catId);
  }

  /**
   * This set is not in the saved data, so it has to be filled again whenever the program starts.
   */
  static addMapCatIds(catId: number): void {
    this.inMapCatIds.add(catId);
  }
  static deleteMapCatIds(catId: number): void {
    this.inMapCatIds.delete(catId);
  }

  // ---- gifts

  static giftNpc(npcId: number, itemId: number, amount: number): void {
    const gifts = (this.npcGiftInfo[npcId] ??= {});
    // Amounts add up: gifts of 2 and then 3 of the same item are kept as 5.
    gifts[itemId] = (gifts[itemId] ?? 0) + amount;
    this.save();
  }

  // ---- making one thing of several

  private static checkIsMakeNewItem({ itemId }: { itemId: number | string }): void {
    // `make` changes the bag itself and would otherwise set off new offers halfway; an open prompt
    // is not followed by another either.
    if (this.bMaking || DialogBase.CUR_VIEWS.vPromptDialog) return;
    const recipes = Object.values(cfg.get_tree_make_item_db_map());
    // The id may arrive as a string, while the recipes hold numbers. A change to something that is
    // no part ends here.
    if (!recipes.some(({ partItems }) => partItems.some(([part]) => part === Number(itemId)))) return;
    // Several recipes may be offered at once although they share parts; `make` settles who gets
    // them.
    for (const recipe of recipes) if (this.hasParts(recipe)) this.offerToMake(recipe);
  }

  private static hasParts({ partItems }: Recipe): boolean {
    return partItems.every(([itemId, amount]) => mgrBag.getItemAmount(itemId) >= amount);
  }

  private static offerToMake(recipe: Recipe): void {
    const { id, partItems, beMakeUnit, unit } = recipe;
    // Parts [[1, 2], [2, 1]] with the unit 个 give 2个item1,1个item2, and the last comma leads on to
    // the rest of the sentence.
    const parts = partItems.map(([itemId, amount]) => `${amount}${beMakeUnit}${nameOf(itemId)},`).join('');
    const text = `您的背包中有${parts}已自动合成1${unit}${nameOf(id)}`;
    mgrTip.alertPrompt('提示', text, '确定', () => this.make(recipe));
  }

  /** another recipe may have used the parts since they were offered */
  private static make(recipe: Recipe): void {
    // Checked for all parts before the first is taken, so a recipe is carried out whole or not
    // begun.
    if (!this.hasParts(recipe)) return;
    this.bMaking = true;
    try {
      for (const [itemId, amount] of recipe.partItems) mgrBag.addItemAmount(itemId, -amount, REASON_PARTS);
      mgrBag.addItemAmount(recipe.id, 1, REASON_MADE);
    } finally {
      // Reset even if the bag throws; a flag left standing would silence all later offers.
      this.bMaking = false;
    }
    mgrTip.addGotItemTip(recipe.id, 1);
  }
}

/**
 * An item without a row gets an empty name, so the prompt still appears.
 */
const nameOf = (itemId: number) => cfg.get_item_template_db(itemId)?.name ?? '';
