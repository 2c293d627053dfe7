/*
 * Draws a scratch card while loading, lets the player uncover it and hands over the winnings at
 * the end. drawCard fixes the result, fills the cells and records the debt before anything is
 * scratched; the messages of the scratch layers then only reveal it. bonus, cells and
 * showPatternIds share the cell index that comes with each message. The counter adds up money as
 * it lands, until onAllOpen replaces it with totalIncome.
 */
import { cfg } from '../../../../cfg';
import {
  animate,
  call,
  delay,
  ease,
  Label,
  repeatForever,
  SceneNode,
  Sprite,
  sequence,
  type Vec2,
} from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import '../../../../zbframework/component/SpriteEx';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrLottery } from '../../../manager/lottery/mgrLottery';
import { E_TASK_MESSEGE, mgrTask } from '../../../manager/mgrTask';
import { mgrWinnings, type Winnings } from '../../../manager/mgrWinnings';
import { lotteryLeft } from '../../../scratch/lotteryLeft';
import { lotteryRight } from '../../../scratch/lotteryRight';
import { pulse } from '../../feel';
import { CardCell } from '../../node/lottery/CardCell';
import { Scraper } from '../../node/lottery/Scraper';
import { showResult } from '../../ResultShow';

const HIT = 237;
const GREAT = 108;
const SOFT = 0.5;
/**
 * Pattern id of a cell that shows no sum and can't turn golden.
 */
const BLANK = 9;
/**
 * A drawn bonus of exactly this size reports a task of its own, and from this size on no cell may
 * turn golden.
 */
const WHOLE_CARD = 88888;
const MONEY = '2d/ui/_common/money';

const Screen = withNodes(DialogBase, 'dialog/vLotteryDialog', {
  CC_node01: SceneNode,
  CC_node02: SceneNode,
  CC_node03: SceneNode,
  CC_node04: SceneNode,
  CC_node05: SceneNode,
  CC_node06: SceneNode,
  CC_node07: SceneNode,
  CC_node08: SceneNode,
  CC_nodeStar: SceneNode,
  CC_nodeScratch: lotteryLeft,
  CC_nodeScratchRight: lotteryRight,
  CC_nodeScraper: SceneNode,
  CC_nodeScraps: SceneNode,
  CC_nodeHint: SceneNode,
  CC_nodeButtonLayout: SceneNode,
  CC_spriteWinImage: Sprite,
  CC_labelMultiple: Label,
  CC_labelRaward: Label,
  CC_labelHint: Label,
  CC_buttonClose: ScleableButton,
});

/** A card with eight neighbours: the more often the right one appears, the dearer each time. */
export class vLotteryDialog extends Screen {
  override bToBeRead = true;
  winPatternId = 0;
  showPatternIds: number[] = [];
  magnification = 1;
  /** with the golden cell's extra */
  totalIncome = 0;
  /** by cell, before the multiplier */
  bonus: number[] = [];
  /** −1 for none */
  goldIndex = -1;
  curBonus = 0;
  bFinish = false;
  /**
   * Owed in drawCard and handed over in onAllOpen.
   */
  private winnings!: Winnings;
  private cells: CardCell[] = [];

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    mgrTip.keepFree(this.nodeScratch.node);
    mgrTask.commitData(E_TASK_MESSEGE.MSG_FINISH_FUN_ANY, 1);
    mgrTask.commitData(E_TASK_MESSEGE.MSG_OPEN_LOTTERY, 1);
    MsgHandler.registerListeners(this, {
      MSG_SCRAPE_OPEN: this.onCellOpen,
      MSG_LOTTEY_EVENT_FINISH: this.onAllOpen,
    });
    this.nodeButtonLayout.active = false;
    this.buttonClose.node.active = false;
    // The message handlers look into cells and bonus, which are empty until this has run.
    this.drawCard();
    const scraper = new Scraper(this.nodeScraper, this.nodeScraps);
    // Two covers share one scraper, so each turns its rub into common coordinates with its own
    // node's place and scale.
    for (const cover of [this.nodeScratch, this.nodeScratchRight]) {
      const { node } = cover;
      cover.fOnRub = ({ x, y }: Vec2) => scraper.moveTo(node.x + x * node.scale, node.y + y * node.scale);
    }
  }

  private drawCard(): void {
    const { winPatternId, showPatternIds, magnification, bonus } = mgrLottery.tryStartLottery();
    // totalIncome starts as the drawn bonus; turnGold may still add to it while the cells are
    // filled.
    Object.assign(this, { winPatternId, showPatternIds, magnification, totalIncome: bonus });
    if (bonus === WHOLE_CARD) mgrTask.commitData(E_TASK_MESSEGE.MSG_LOTTERY_GOLD_BE_88888, 1);
    const picture = cfg.get_lottery_db(winPatternId)?.icon;
    if (picture) this.spriteWinImage.loadSpriteFrame(picture);
    const { node01, node02, node03, node04, node05, node06, node07, node08 } = this;
    const nodes = [node01, node02, node03, node04, node05, node06, node07, node08];
    const bCanBeGold = bonus < WHOLE_CARD;
    // The order counts: fillCell looks at the prizes of the cells before it and appends its own.
    this.cells = showPatternIds.map((id, i) => this.fillCell(nodes[i], id, i, bCanBeGold));
    const reason = cfg.ITEM_REASON_DB_ID.k182;
    // Has to follow the cells, because totalIncome holds the golden extra only then, and the gold
    // owed is fixed here.
    this.winnings = mgrWinnings.owe('ticket', { gold: this.totalIncome, minutes: mgrLottery.perCostTime, reason });
    this.labelMultiple.text = String(magnification);
    this.labelRaward.text = '0';
  }

  private fillCell(node: SceneNode, id: number, index: number, bCanBeGold: boolean): CardCell {
    const pattern = cfg.get_lottery_db(id);
    const won = this.bonus.filter((prize) => prize > 0).length;
    // The prize depends on how many winning cells came before. With money of 10, 20 and 50 the
    // first hit is worth 10, the second 20 and the third 50; past the end of the list it is 0.
    const prize = id === this.winPatternId ? (pattern?.money[won] ?? 0) : 0;
    this.bonus.push(prize);
    const { goldRatio = 0, goldMoney = 0 } = cfg.get_lottery_base_config_db(1) ?? {};
    // One golden cell at most, the first that passes. The random number comes last, so it is not
    // drawn for cells that are ruled out anyway.
    const bGold = this.goldIndex < 0 && id !== BLANK && bCanBeGold && Tools.random() < goldRatio;
    if (bGold) this.turnGold(node, index, goldMoney);
    // A losing cell shows a random sum of its own pattern, as if it were a prize. It enters
    // neither bonus nor totalIncome.
    const decoy = Tools.randomOne(pattern?.money) ?? 0;
    // A golden cell shows the extra on top of its prize, 20 and 100 as 120, and a losing golden
    // one shows the extra alone.
    const sum = bGold ? prize + goldMoney : prize || decoy;
    const icon = (bGold ? pattern?.iconGlod : pattern?.icon) ?? '';
    return new CardCell(node, icon, id === BLANK ? '' : String(sum), bGold);
  }

  private turnGold(node: SceneNode, index: number, goldMoney: number): void {
    this.goldIndex = index;
    // The cell shows the extra plain, but it pays multiplied: 100 at a magnification of 3 adds
    // 300.
    this.totalIncome += goldMoney * this.magnification;
    mgrTask.commitData(E_TASK_MESSEGE.MSG_LOTTERY_GOLD_PATTERN, 1);
    this.nodeStar.active = true;
    this.nodeStar.position = node.position;
    for (const [k, light] of this.nodeStar.children.entries()) {
      const beat = sequence(animate(0.5, { scale: 1.3 }), animate(0.5, { scale: 0.6 }));
      light.run(sequence(delay(0.4 * k), repeatForever(beat)));
    }
  }

  // ---- what the finger finds

  private onCellOpen(index: number): void {
    this.countHidden();
    const { goldMoney = 0 } = cfg.get_lottery_base_config_db(1) ?? {};
    // The golden extra is multiplied and the cell's prize is not: 100 times 3 plus 20 makes 320.
    // The counter may therefore differ from totalIncome until the card is finished.
    const pay = (index === this.goldIndex ? goldMoney * this.magnification : 0) + this.bonus[index];
    if (this.showPatternIds[index] === this.winPatternId) pulse(this.spriteWinImage.node, 1.1);
    if (!pay) return;
    const cell = this.cells[index];
    // False for a golden cell that pays its extra alone, without the winning pattern.
    cell.win(this.bonus[index] > 0);
    mgrSound.play(HIT);
    const { x, y } = cell.node.toWorld(-58, 58);
    mgrTip.showItemBoomTo(MONEY, 38, 30, { x, y }, this.labelRaward.node.toWorld(0, 0), 10, () => {
      if (!this.isValid) return;
      mgrSound.play(SOUND.coins);
      this.curBonus += pay;
      this.labelRaward.text = String(this.bFinish ? this.totalIncome : this.curBonus);
    });
  }

  private countHidden(): void {
    // The multiplier's field is listed together with the cells and must not count as one:
    // 'multiple' and two cells of eight leave 6. At 0 the hint turns to the multiplier.
    const found = this.nodeScratch.scrapeOpenNodes.filter((part) => part !== 'multiple').length;
    const left = this.cells.length - found;
    this.labelHint.text = left ? `还有 ${left} 位没露面` : '倍数还没刮开';
  }

  // ---- the end

  private onAllOpen(): void {
    // From now on money that lands late writes totalIncome and can't bring back a partial sum.
    this.bFinish = true;
    this.nodeScraper.run(animate(0.25, { scale: 0, opacity: 0 }, ease.backIn));
    this.nodeHint.active = false;
    this.nodeButtonLayout.active = true;
    this.buttonClose.node.active = true;
    showResult(this, 0.6, this.buttonClose);
    const { totalIncome } = this;
    // The text changes between the two fades, while the label is invisible.
    const change = call(() => {
      this.labelRaward.text = String(totalIncome);
    });
    this.labelRaward.node.run(sequence(animate(0.3, { opacity: 0 }), change, animate(0.3, { opacity: 255 })));
    if (totalIncome > 0) {
      // A win at a magnification of 1 gets its message without this sound.
      if (this.magnification > 1) mgrSound.play(GREAT);
      mgrTip.showMsgTip(`恭喜中奖${totalIncome}元(获得8个积分)`);
    } else {
      mgrSound.play(SOUND.lose, 0, SOFT);
      mgrTip.showMsgTip('可惜,没中到奖,下次运气应该会很好(获得8个积分)');
    }
    mgrWinnings.handOver(this.winnings);
    mgrTip.showMsgTip(`消耗时间${mgrLottery.perCostTime}分钟`);
  }
}
