/*
 * Runs one scratch ticket from the first rub to the payment. Loading fills the rows from the
 * context; after that the messages of the scratch layer drive everything: a winning cell sends its
 * money to the counter, and the finish message starts the ending. The ending gathers at the star
 * if there is one, counts the label up to totalIncome and comes to pay, which hurry can reach
 * early. The rows and lottery2Infos share one index, and the sums on screen don't change what is
 * paid.
 */
import { cfg } from '../../../../cfg';
import { animate, delay, ease, Label, repeatForever, SceneNode, Sprite, sequence, type Vec2 } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import '../../../../zbframework/component/SpriteEx';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { Timer } from '../../../../zbframework/utils/Timer';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import type { Lottery2Info } from '../../../manager/lottery/lotteryDraws';
import { type HeldTicket, mgrLottery } from '../../../manager/lottery/mgrLottery';
import { E_TASK_MESSEGE, mgrTask } from '../../../manager/mgrTask';
import { mgrWinnings } from '../../../manager/mgrWinnings';
import { lottery2 } from '../../../scratch/lottery2';
import { pulse, runNumber, stampDown } from '../../feel';
import { Scraper } from '../../node/lottery/Scraper';
import { TicketRow } from '../../node/lottery/TicketRow';
import { ResultShow } from '../../ResultShow';

const HIT = 237;
const GREAT = 108;
const MONEY = '2d/ui/_common/money';
const CHANCES = '一等奖概率0.0001\n二等奖概率0.005\n三等奖概率0.005\n四等奖概率0.01\n五等奖概率0.01\n六等奖概率0.05';

const Screen = withNodes(DialogBase, 'dialog/vLottery2Dialog', {
  CC_node01: SceneNode,
  CC_node02: SceneNode,
  CC_node03: SceneNode,
  CC_node04: SceneNode,
  CC_node05: SceneNode,
  CC_node06: SceneNode,
  CC_nodeTicket: SceneNode,
  CC_nodeStar: SceneNode,
  CC_nodeStarLight: SceneNode,
  CC_nodeAllRewardTag: SceneNode,
  CC_nodeScratch: lottery2,
  CC_nodeScraper: SceneNode,
  CC_nodeScraps: SceneNode,
  CC_nodeHint: SceneNode,
  CC_spriteBg: Sprite,
  CC_labelRaward: Label,
  CC_buttonClose: ScleableButton,
  CC_buttonRatio: ScleableButton,
});

/** A scratch ticket. What it pays was drawn before; the finger only finds out. */
export class vLottery2Dialog extends Screen {
  declare context: ViewContext & Partial<HeldTicket>;
  override bToBeRead = true;
  /**
   * The drawn amount, at which the counter has to end whatever the single cells have shown.
   */
  totalIncome = 0;
  lottery2Infos: Lottery2Info[] = [];
  /** the cell with the star, −1 for none */
  starIndex = -1;
  /** what the counter has shown so far */
  curBonus = 0;
  /**
   * True once the whole ticket is open: the trembling stops, and money still in flight shows
   * totalIncome when it lands.
   */
  bFinish = false;
  private rows: TicketRow[] = [];
  /** what the star still has to do */
  private takeAll: (() => void) | null = null;
  private ending: ResultShow | null = null;
  /**
   * Both hurry and the end of the count-up lead to pay; the first gets through and the other is
   * turned away.
   */
  private bPaid = false;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    mgrTip.keepFree(this.nodeScratch.node);
    mgrTask.commitData(E_TASK_MESSEGE.MSG_OPEN_LOTTERY2, 1);
    MsgHandler.registerListeners(this, {
      MSG_LOTTERY2_SCRAPE_OPEN: this.onRowOpen,
      MSG_LOTTEY2_EVENT_FINISH: this.onAllOpen,
    });
    this.onTap(this.buttonRatio, () => mgrTip.alertPrompt('概率公示', CHANCES, '确定'));
    const scraper = new Scraper(this.nodeScraper, this.nodeScraps);
    const { node } = this.nodeScratch;
    // The rub comes as a point within the scratch node, so the node's scale and place are added:
    // with the node at x 100 and scale 0.5, a rub at x 40 puts the scraper at 120.
    this.nodeScratch.fOnRub = ({ x, y }: Vec2) => scraper.moveTo(node.x + x * node.scale, node.y + y * node.scale);
    this.fillTicket();
    this.twinkle();
  }

  private fillTicket(): void {
    const { context } = this;
    const { ticketId, lottteryResult } = context;
    if (ticketId) this.spriteBg.loadSpriteFrame(`2d/ui/lottery2/bg${ticketId}`);
    // a present has not been in anybody's hand yet
    if (!context.winnings) Object.assign(context, mgrLottery.holdTicket(ticketId ?? 0, lottteryResult));
    // Read from the context anew, because holdTicket may just have written there, while the
    // lottteryResult taken out above would still be the old value.
    this.totalIncome = context.lottteryResult?.realAmount ?? 0;
    this.lottery2Infos = context.lottteryResult?.lottery2Infos ?? [];
    const { node01, node02, node03, node04, node05, node06 } = this;
    this.rows = [node01, node02, node03, node04, node05, node06].map((node) => new TicketRow(node));
    for (const [i, info] of this.lottery2Infos.entries()) {
      // The row's own star is hidden and the shared nodeStar takes its spot, the row's position
      // plus the star's offset: −120 and 30 give −90. There must be no more infos than rows.
      const star = this.rows[i].show(info);
      if (!star) continue;
      this.starIndex = i;
      star.active = false;
      this.nodeStar.active = true;
      this.nodeStar.position = { x: this.rows[i].node.x + star.x, y: this.rows[i].node.y + star.y };
    }
    this.labelRaward.text = '0';
    this.buttonClose.node.active = false;
  }

  private twinkle(): void {
    for (const [k, light] of this.nodeStarLight.children.entries()) {
      const beat = sequence(animate(0.5, { scale: 1.3 }), animate(0.5, { scale: 0.6 }));
      // The wait stands outside the loop, so it happens once: the third light starts at 0.8 s and
      // stays that far behind the first.
      light.run(sequence(delay(0.4 * k), repeatForever(beat)));
    }
  }

  /** the ticket comes from where it hung, and grows into the hand */
  growFrom(place: SceneNode): void {
    // The kiosk calls this right after opening the ticket, when nodeTicket may not be loaded yet.
    this.waitResourceLoaded(() => {
      const { nodeTicket } = this;
      const from = place.toWorld(0, -80);
      const { x, y } = nodeTicket.parent?.toLocal(from.x, from.y) ?? { x: 0, y: 0 };
      Object.assign(nodeTicket, { x, y, scale: 0.28, angle: 6 });
      nodeTicket.run(animate(0.3, { x: 0, y: 0, scale: 1, angle: 0 }, ease.cubicOut));
    });
  }

  override update(dt: number): void {
    super.update(dt);
    if (this.bFinish) return;
    for (const [i, row] of this.rows.entries()) {
      // Meant for a winning cell whose symbols are out while its sum is still covered; a row
      // without an info is passed over.
      if (this.lottery2Infos[i]?.bWin && areSymbolsOpen(this.nodeScratch, i)) row.tremble();
    }
  }

  // ---- what the finger finds

  private onRowOpen(index: number): void {
    const info = this.lottery2Infos[index];
    // A golden win counts double: an amount of 50 pays 100. A losing cell gives 0 and ends here
    // without sound or money, even if the star takes its sum later.
    const pay = info?.bWin ? info.amount * (info.bGold ? 2 : 1) : 0;
    if (!pay) return;
    const row = this.rows[index];
    row.win();
    mgrSound.play(this.isGreat(pay) ? GREAT : HIT);
    this.sendMoney(row.node, () => {
      // Added when the money lands, not when the cell opens, so curBonus lags behind the finger
      // and can't serve as the final sum.
      this.curBonus += pay;
      this.labelRaward.text = this.bFinish ? String(this.totalIncome) : Tools.convertCoinString(this.curBonus);
      pulse(this.labelRaward.node);
    });
  }

  /** ten times what the ticket costs */
  private isGreat(pay: number): boolean {
    const { ticketId } = this.context;
    const ticket = Object.values(cfg.get_lottery_ticket_pool_db_map()).find(
      (entry) => entry.type === 2 && entry.ticketId === ticketId,
    );
    // Without a matching entry the price is Infinity and no win is great. At a price of 20 the
    // limit is 200, which itself counts.
    return pay >= 10 * (ticket?.price ?? Infinity);
  }

  private sendMoney(from: SceneNode, landed: () => void, to = this.labelRaward.node, count = 10): void {
    mgrTip.showItemBoomTo(MONEY, 38, 30, from.toWorld(0, 0), to.toWorld(0, 0), count, () => {
      // The coins may land after the dialog has gone, and its labels must not be touched then.
      if (!this.isValid) return;
      mgrSound.play(SOUND.coins);
      landed();
    });
  }

  private onAllOpen(): void {
    this.bFinish = true;
    this.buttonClose.node.active = true;
    // Set before the gathering or the count begins, since pay ends the show through this field.
    this.ending = new ResultShow(this, [this.buttonClose], () => this.hurry());
    this.nodeScraper.run(animate(0.25, { scale: 0, opacity: 0 }, ease.backIn));
    if (this.starIndex < 0) this.countUp();
    else this.gatherAtStar();
  }

  /** the star takes all that the losing cells show */
  private gatherAtStar(): void {
    const star = this.rows[this.starIndex];
    let sum = this.lottery2Infos[this.starIndex].amount;
    // Winning cells have had their own money, and the star's cell is left out because its amount
    // already starts the sum. A star of 20, losers of 5 and 10 and a winner of 50 make the star
    // show 35.
    const losers = this.lottery2Infos.flatMap(({ bWin }, i) => (bWin || i === this.starIndex ? [] : [i]));
    for (const i of losers) sum += this.lottery2Infos[i].amount;
    const total = Tools.convertCoinString(sum);
    for (const i of losers) {
      this.sendMoney(this.rows[i].node, () => star.write(total), star.node, 5);
      this.rows[i].write('0');
    }
    // A field and not just a timer callback, so that hurry can run the same step early. payStar
    // clears it, and whoever comes second finds null.
    this.takeAll = () => this.payStar(star, total);
    Timer.callLater(1, () => this.takeAll?.(), this);
  }

  private payStar(star: TicketRow, total: string): void {
    this.takeAll = null;
    // Written here as well, because hurry may come before the losers' coins have landed.
    star.write(total);
    star.light();
    const tag = this.nodeAllRewardTag;
    tag.position = star.takeStamp();
    stampDown(tag, 0.3, 10);
    mgrSound.play(GREAT);
    this.sendMoney(star.node, () => this.countUp());
  }

  // ---- the end

  private hurry(): void {
    // First the star's step, if it is still due, so that its row is lit and stamped; then the sum
    // is shown and paid without waiting for coins.
    this.takeAll?.();
    this.labelRaward.text = String(this.totalIncome);
    this.pay();
  }

  private countUp(): void {
    if (this.bPaid) return;
    const show = (value: number) => {
      // After hurry the count may still be running and would write an in-between number over the
      // final one.
      if (!this.bPaid) this.labelRaward.text = String(Math.ceil(value));
    };
    // Goes on from what has landed: with 30 shown and 100 drawn it runs from 30 to 100, rounded up
    // on the way, and pays at the end.
    runNumber(this, this.curBonus, this.totalIncome, 1, show, () => this.pay());
  }

  private pay(): void {
    if (this.bPaid) return;
    this.bPaid = true;
    const { totalIncome, context } = this;
    mgrTip.showMsgTip(totalIncome ? `恭喜中奖${totalIncome}元` : '可惜,没中到奖,下次运气应该会很好');
    if (context.winnings) mgrWinnings.handOver(context.winnings);
    mgrTip.showMsgTip(`消耗时间${mgrLottery.perCostTime}分钟`);
    this.nodeHint.active = false;
    this.ending?.end();
  }
}

/** the three symbols have been found, the sum has not: left of the middle nothing of the strip is hidden */
function areSymbolsOpen({ nodeHidePoints, scrapeOpenNodes }: lottery2, index: number): boolean {
  const strip = nodeHidePoints.get(index);
  // A cell that is fully open must answer false, or its row would go on trembling.
  if (!strip || scrapeOpenNodes.includes(index)) return false;
  // parseInt takes the leading number of a point: one that begins with -2 still covers a symbol,
  // one with -1 or more doesn't matter here.
  for (const point of strip) if (Number.parseInt(point, 10) < -1) return false;
  return true;
}
