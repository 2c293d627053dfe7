/*
 * Shows the player's goods as a grid of cells and, for the one tapped, its description and up to
 * two action buttons. A tap stores the item id, repaints the cells, builds the options from the
 * state of that moment and shows the details. An action changes the bag or what is worn through
 * the managers, and then either refills the grid or closes the dialog. The context picks the mode:
 * plain use, a gift for one character, or looking only.
 */
import type { ItemRow } from '../../../../../content/schema';
import { cfg } from '../../../../cfg';
import { host, Label, SceneNode, Sprite } from '../../../../engine';
import { ReuseLayouterVGrid } from '../../../../zbframework/component/ReuseLayouters';
import type { ReuseList } from '../../../../zbframework/component/ReuseList';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import '../../../../zbframework/component/SpriteEx';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrSound } from '../../../../zbframework/manager/mgrSound';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { SEEN_AFTER } from '../../../../zbframework/utils/seenAfter';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { fillWithViews } from '../../../../zbframework/view/fillWithViews';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { Const, item_use_type } from '../../../Const';
import { GameProxy } from '../../../game/GameProxy';
import { type BagEntry, mgrBag } from '../../../manager/mgrBag';
import { mgrEmote } from '../../../manager/mgrEmote';
import { mgrGame } from '../../../manager/mgrGame';
import { love_event_type, mgrLove } from '../../../manager/mgrLove';
import { mgrNpc } from '../../../manager/mgrNpc';
import { mgrRecord } from '../../../manager/mgrRecord';
import { WEARING_TYPE } from '../../../manager/world/Outfit';
import { openFeature } from '../../../openFeature';
import { slotFrame, vBagItem } from '../../node/bag/vBagItem';

interface BagContext extends ViewContext {
  /** gift mode: the story character who is to get something */
  loverNpcId?: number;
  /**
   * Without loverNpcId this leaves getOptions with an empty list: items can be looked at, but no
   * action button appears.
   */
  bGiveBeggar?: boolean;
  /**
   * Makes the close button send MSG_FEED_STRAY_CAT with 0 before the dialog goes.
   */
  bFeedStrayCat?: boolean;
}

/** what can be done with an item */
interface Option {
  name: string;
  callback: () => void;
  bCloseDialog: boolean;
}

const THROW_ALL = 3;
const USE_ONE = 5;
const CELL = 94;
const EATING = 132;
const TASTES = ['下肚，心情好了一点！', '下肚，肚子不叫了！', '真香，一点没剩！'];
const LEAST_CELLS = 25;

const Screen = withNodes(DialogBase, 'dialog/vBagDialog', {
  CC_buttonClose: ScleableButton,
  CC_buttonOption1: ScleableButton,
  CC_buttonOption2: ScleableButton,
  CC_labelName: Label,
  CC_labelDesc: Label,
  CC_labelGoldAmount: Label,
  CC_nodeInfo: SceneNode,
  CC_spriteInfoSlot: Sprite,
  CC_spriteInfoIcon: Sprite,
  CC_nodeItems: SceneNode,
  CC_nodeMore: SceneNode,
  CC_nodeOptions: SceneNode,
});

/** The bag: what the player holds, and what can be done with it. */
export class vBagDialog extends Screen {
  declare context: BagContext;
  override bImmediately = true;
  /**
   * 0 while nothing is chosen. It names an item, not a cell, so the actions do not tell apart
   * cells of one item with different ages.
   */
  curSelectItemId = 0;
  private list!: ReuseList<Partial<BagEntry>>;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.list = fillWithViews(this.nodeItems, {
      layouter: new ReuseLayouterVGrid().setCellSize(CELL, CELL).setCols(5).setGap(4, 6).setPending(3),
      create: () =>
        new vBagItem({
          fOnClick: (itemId: number) => this.onClickItem(itemId),
          fOnRefuse: () => mgrTip.showMsgTip('她现在不想要这个'),
        }),
      // Reads curSelectItemId when it runs, so a repaint of the cells is enough to move the
      // selection.
      show: (cell, entry) => cell.fillData(entry, this.curSelectItemId, this.isItemEnable(entry.itemId)),
    });
    this.list.setOnContainerMoved(() => this.showMore());
    this.onTap(this.buttonClose, () => this.turnBack());
    // Both panels start hidden. This has to come before showLikes, which switches the info panel
    // on again.
    this.nodeInfo.active = false;
    this.nodeOptions.active = false;
    if (this.context.loverNpcId) this.showLikes(this.context.loverNpcId);
    this.fillData();
  }

  /** who looks for a gift reads first what she is fond of */
  private showLikes(npcId: number): void {
    const person = cfg.get_plot_npc_db(npcId);
    const likes = cfg.get_love_npc_db(npcId)?.likeDesc;
    if (!person || !likes) return;
    this.nodeInfo.active = true;
    this.labelName.text = person.name;
    this.labelDesc.text = likes;
    this.spriteInfoIcon.loadSpriteFrameAdaptDouble(person.icon);
  }

  // ---- what is held

  fillData(): void {
    this.labelGoldAmount.text = Tools.convertCoinString(mgrBag.getItemAmount(Const.ITEM_ID_GOLD));
    const cells: Partial<BagEntry>[] = this.getCells();
    // Empty entries fill up to 25 cells; a bag with 27 gets none, so its sixth row has two cells.
    while (cells.length < LEAST_CELLS) cells.push({});
    this.list.setDatas(cells);
    this.showMore();
  }

  /** rows end at the frame: nobody sees that there are more below */
  private showMore(): void {
    const { offset, maxOffset } = this.list.scrollView;
    // Half a cell, 47, is tolerated: with a maxOffset of 103 the arrow goes once the offset
    // reaches 56, before the very end.
    this.nodeMore.active = offset.y < maxOffset.y - CELL / 2;
  }

  /** goods of one kind and age share a cell */
  private getCells(): BagEntry[] {
    const flags = [Const.ITEM_FLAG_GARBAGE, Const.ITEM_FLAG_GOODS, Const.ITEM_CURRENCY_GOODS, Const.ITEM_FLAG_FISH];
    const cells: BagEntry[] = [];
    for (const entry of mgrBag.getAllItems(flags, false)) {
      const cell = cells.find(
        (other) =>
          other.itemId === entry.itemId &&
          other.dateOfManufacture === entry.dateOfManufacture &&
          other.quatilyGuaranteeDuration === entry.quatilyGuaranteeDuration,
      );
      // The first entry of a group stays and its amount grows: lots of 1 and 1 give one cell with
      // 2.
      if (cell) cell.amount += entry.amount;
      else cells.push(entry);
    }
    // The total decides, not the cell: a lot of 2 beside a debt of 3 gives -1, and the item is
    // left out.
    return cells.filter(({ itemId }) => mgrBag.getItemAmount(itemId) > 0);
  }

  /** as a gift only what the character likes can be chosen */
  isItemEnable(itemId?: number): boolean {
    const { loverNpcId } = this.context;
    // Outside gift mode even an empty cell counts as enabled; in gift mode it has no id and is
    // disabled.
    return !loverNpcId || (itemId !== undefined && mgrLove.isGiftCanSend(loverNpcId, itemId));
  }

  onClickItem(itemId: number): void {
    this.curSelectItemId = itemId;
    this.list.refreshActiveCells();
    this.showOptions(this.getOptions(itemId));
    this.showItemInfo(itemId);
  }

  showItemInfo(itemId: number): void {
    const item = cfg.get_item_template_db(itemId);
    this.nodeInfo.active = true;
    this.labelName.text = item?.name ?? '';
    // || and not ??, so that an empty text gets the fallback as well as an undefined one.
    this.labelDesc.text = item?.desc || '暂未配置';
    this.spriteInfoSlot.frame = slotFrame(item);
    if (item?.icon) this.spriteInfoIcon.loadSpriteFrameAdaptDouble(item.icon);
  }

  // ---- what can be done

  getOptions(itemId: number): Option[] {
    const item = cfg.get_item_template_db(itemId);
    if (!item) return [];
    const { loverNpcId, bGiveBeggar } = this.context;
    // Uses come before wearing, which matters when there are more options than the two buttons.
    if (!loverNpcId && !bGiveBeggar) return [...this.getUseOptions(item), ...getWearingOptions(item)];
    if (!loverNpcId || !mgrLove.isGiftCanSend(loverNpcId, itemId)) return [];
    return [{ name: '赠送给她', callback: () => giveGift(loverNpcId, itemId), bCloseDialog: true }];
  }

  /**
   * Keeps the order of useTypes and drops types without an action: [1, 3, 5, 9] becomes cutting,
   * throwing away and using.
   */
  private getUseOptions({ id, name, useTypes }: ItemRow): Option[] {
    const uses: Record<number, [name: string, callback: () => void]> = {
      [item_use_type.cut_stone]: ['切石头', () => this.cutStone(id)],
      [THROW_ALL]: ['扔全部', () => this.throwAll(id, name)],
      [USE_ONE]: ['使用', () => this.enjoy(id, name)],
    };
    return useTypes
      .filter((type) => uses[type])
      .map((type) => ({ name: uses[type][0], callback: uses[type][1], bCloseDialog: false }));
  }

  private cutStone(itemId: number): void {
    const price = cfg.get_supermarket_sell_db(itemId)?.sellPrice;
    // Runs when the stone dialog closes. Once no stone is left both panels go, whereas takeOut
    // hides only the options.
    const fOnDialogClose = () => {
      this.fillData();
      this.nodeInfo.active = this.nodeOptions.active = mgrBag.getItemAmount(itemId) > 0;
    };
    openFeature('vStoneCutDialog', { itemId, price, fOnDialogClose });
  }

  private throwAll(itemId: number, name: string): void {
    mgrTip.showMsgTip(`扔掉了${name}`);
    // The amount is that of the whole item, so lots of other ages than the tapped cell go too.
    this.takeOut(itemId, mgrBag.getItemAmount(itemId), cfg.ITEM_REASON_DB_ID.k126);
  }

  /** all that can be used up is food or drink */
  private enjoy(itemId: number, name: string): void {
    mgrSound.play(EATING);
    mgrTip.showMsgTip(`${name}${Tools.randomOne(TASTES)}`);
    this.takeOut(itemId, 1, cfg.ITEM_REASON_DB_ID.k129);
  }

  private takeOut(itemId: number, amount: number, reason: string): void {
    // Taking is adding a negative amount. The check and the refill read the bag, so they must
    // follow it. The info panel is left alone, and the name of a used-up item stays readable.
    mgrBag.addItemAmount(itemId, -amount, reason);
    if (mgrBag.getItemAmount(itemId) <= 0) this.nodeOptions.active = false;
    this.fillData();
  }

  showOptions(options: Option[]): void {
    // Runs over the buttons, not the options: a button without an option is hidden, and an option
    // beyond the second has no button.
    [this.buttonOption1, this.buttonOption2].forEach((button, i) => {
      const option = options[i];
      button.node.active = Boolean(option);
      if (option) this.showOption(button, option);
    });
    this.nodeOptions.active = options.length > 0;
    // One option gives 134, two give 238.
    this.nodeOptions.width = 104 * options.length + 30;
  }

  private showOption(button: ScleableButton, { name, callback, bCloseDialog }: Option): void {
    const label = button.node.getComponentInChildren(Label);
    if (label) label.text = name;
    // The action comes first, so that the flush covers what it changed, and the dialog closes
    // last.
    const use = () => {
      callback();
      // what is worn must be there again after the page was closed
      mgrRecord._requestFlush();
      if (bCloseDialog) this.closeDialog(true);
    };
    this.onTap(button, use, SEEN_AFTER.cost);
  }

  private turnBack(): void {
    if (this.context.bFeedStrayCat) MsgHandler.sendMsg('MSG_FEED_STRAY_CAT', 0);
    this.closeDialog();
  }
}

/**
 * Gives one toggle for the slot the item belongs to, with 0 standing for nothing worn; emotes have
 * their own rule. The current id is read once, so label and action agree: with headwear 30 on,
 * item 30 offers 脱下 and sets 0, while another headwear offers 穿戴 and sets its own id instead.
 */
function getWearingOptions({ id, wearingType }: ItemRow): Option[] {
  /** puts the item on, or off when it is on */
  const toggle = (current: number, onName: string, offName: string, set: (id: number) => void): Option[] => [
    { name: current === id ? offName : onName, callback: () => set(current === id ? 0 : id), bCloseDialog: true },
  ];
  switch (wearingType) {
    case WEARING_TYPE.headwear:
      return toggle(mgrGame.getCurHeadwearId(), '穿戴', '脱下', (next) => mgrGame.setHeadwearId(next));
    case WEARING_TYPE.cloth:
      return toggle(mgrGame.getCurClothId(), '穿上', '脱下', (next) => mgrGame.setClothId(next));
    case WEARING_TYPE.cloak:
      return toggle(mgrGame.getCurCloakId(), '穿上', '脱下', (next) => mgrGame.setCloakId(next));
    case WEARING_TYPE.vehicle:
      return toggle(mgrGame.getCurVehicleId(), '使用', '收回', (next) => mgrGame.setVehicleId(next));
    case WEARING_TYPE.emote:
      return getEmoteOptions(id);
    default:
      return [];
  }
}

/**
 * Unlike the toggles this can give two options. With no emote on there is only 更换; with emote 31
 * on, item 31 gives only 还原 and item 32 gives both, 还原 first.
 */
function getEmoteOptions(itemId: number): Option[] {
  const current = mgrEmote.getCurEmoteId();
  const options: Option[] = [];
  if (current) options.push({ name: '还原', callback: () => mgrEmote.setEmoteId(0), bCloseDialog: true });
  if (current !== itemId) {
    options.push({ name: '更换', callback: () => mgrEmote.setEmoteId(itemId), bCloseDialog: true });
  }
  return options;
}

function giveGift(npcId: number, itemId: number): void {
  // she has it once she has thanked for it
  mgrRecord.hold();
  const gift = mgrLove.sendNpcGift(npcId, itemId);
  if (!gift) {
    host.error(`错误: 没有找到礼物,npcId:${npcId},物品id:${itemId}`);
    return;
  }
  // The effects wait for the end of the story: first the favour, if it is not 0, then the
  // animation, then the love event.
  GameProxy.playStory(gift.nextStoryId, '', [], () => {
    if (gift.favorabilityValue) mgrNpc.addFavorability(npcId, gift.favorabilityValue);
    if (gift.bHappy) MsgHandler.sendMsg('MSG_NPC_PLAY_ANIM', { npcId, anim: 'happy' });
    mgrLove.startLoveEvent(npcId, love_event_type.gift);
  });
}
