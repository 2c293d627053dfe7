/*
 * Shows tallies of many lottery draws and lets a tester fix the outcome of the next one. The
 * context's type decides which of two panels is built, for the card or for the scratch ticket, and
 * the other is switched off. Buttons merely write the chosen values into fields, and update turns
 * these into text in each frame. Opening with a forced outcome copies the fields to the lottery
 * manager, raises its debug flag and opens the lottery's own dialog, whose closing lowers the flag
 * again.
 */
import { Label, SceneNode } from '../../../engine';
import { mgrDirector } from '../../../zbframework/manager/mgrDirector';
import { DialogBase } from '../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../zbframework/view/ViewBase';
import { withNodes } from '../../../zbframework/view/withNodes';
import { type DebugItem, DebugMenu } from '../../component/DebugMenu';
import { mgrLottery } from '../../manager/lottery/mgrLottery';
import { E_TASK_MESSEGE, mgrTask } from '../../manager/mgrTask';

/** how often something came, by what it was */
type Tally = Record<number, number>;

const WIDTH = 560;
const LINE = 65;
const TICKET = 1;

const Screen = withNodes(DialogBase, 'dialog/vDebugLotteryInfoDialog', {
  CC_nodeLottery1: SceneNode,
  CC_label1Desc: Label,
  CC_label2Desc: Label,
  CC_nodePatterns: SceneNode,
  CC_nodeCounts: SceneNode,
  CC_nodeTimes: SceneNode,
  CC_nodeDeeds: SceneNode,
  CC_labelDesc: Label,
  CC_nodeStart1: SceneNode,
  CC_nodeLottery2: SceneNode,
  CC_label3Desc: Label,
  CC_label4Desc: Label,
  CC_nodeWins: SceneNode,
  CC_nodeStars: SceneNode,
  CC_nodeTests: SceneNode,
  CC_labelDesc2: Label,
  CC_nodeStart2: SceneNode,
});

/** What came out of many draws of a lottery, and draws whose outcome the tester chooses. */
export class vDebugLotteryInfoDialog extends Screen {
  declare context: ViewContext & {
    /** 1: the card, 2: the scratch ticket */
    lotteryType: 1 | 2;
    /**
     * By pattern: how many draws it won, and within these how many draws had a given number of
     * winning cells.
     */
    winPatternIdShowInfo?: Record<number, { count: number; winCountInfo: Tally }>;
    magnificationShowInfo?: Tally;
    bonusInfo?: Tally;
    showNum3Info?: Tally;
    notShowNum3Info?: Tally;
  };
  /**
   * The buttons give 1 to 8, so 0 stays only until a pattern has been tapped.
   */
  winPatternId = 0;
  winNum = 1;
  magnification = 1;
  winCount = 1;
  bShowNum3 = false;
  bMaxReward = false;

  override isShadowEnabled(): boolean {
    return false;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Any type other than 1 gets the ticket's panel.
    const bCard = this.context.lotteryType === 1;
    this.nodeLottery1.active = bCard;
    this.nodeLottery2.active = !bCard;
    if (bCard) this.buildCard();
    else this.buildTicket();
    // Fills the text at once, before the first update with loaded resources comes round.
    this.describe();
  }

  override update(dt: number): void {
    super.update(dt);
    // Written anew in each frame, which is why the button callbacks can set a field and do nothing
    // else.
    if (this.isResourceLoaded()) this.describe();
  }

  private describe(): void {
    const { winPatternId, winNum, magnification, winCount, bShowNum3, bMaxReward } = this;
    this.labelDesc.text = `已选择中奖图案为图案${winPatternId}\n,已选择中奖图案出现的数量${winNum}\n,已选择中奖倍数${magnification}\n`;
    this.labelDesc2.text = `已选择中奖局数:${winCount}\n星星:${bShowNum3 ? '出现' : '不出现'}\n是否开启最大奖金:${bMaxReward ? '开启' : '未开启'}`;
  }

  // ---- the card

  private buildCard(): void {
    // A tally that is absent counts as empty: its heading is shown with no lines below it.
    const { winPatternIdShowInfo = {}, magnificationShowInfo = {}, bonusInfo = {} } = this.context;
    const patterns = Object.entries(winPatternIdShowInfo).map(([pattern, { count, winCountInfo }]) => {
      const cells = lines(winCountInfo, (cell, draws) => `\t\t其中${cell}个中奖图案的出现次数为${draws}次\n`);
      return `图案${pattern}作为中奖图案的次数${count}次:\n${cells}`;
    });
    const times = lines(magnificationShowInfo, (time, draws) => `\t\t倍率${time}出现${draws}次:\n`);
    this.label1Desc.text = `查看一万次彩票相关信息:\n图案次数统计:\n${patterns.join('')}倍率次数统计:\n${times}`;
    this.label2Desc.text = `奖金次数统计:\n${lines(bonusInfo, (bonus, draws) => `\t\t奖金${bonus}出现${draws}次:\n`)}`;

    addButtons(
      this.nodePatterns,
      numbers(8, (id) => [`图案${id}`, () => (this.winPatternId = id)]),
    );
    addButtons(
      this.nodeCounts,
      numbers(8, (count) => [String(count), () => (this.winNum = count)]),
    );
    addButtons(
      this.nodeTimes,
      numbers(5, (time) => [String(time), () => (this.magnification = time)]),
    );
    // These report a number straight to the task manager, and no lottery is opened. So progress on
    // tasks can be tried without the draws.
    addButtons(this.nodeDeeds, [
      ...[1, 10, 20, 50, 100].map(
        (count): DebugItem => [`${count}次彩票`, () => mgrTask.commitData(E_TASK_MESSEGE.MSG_OPEN_LOTTERY, count)],
      ),
      ['中88888', () => mgrTask.commitData(E_TASK_MESSEGE.MSG_LOTTERY_GOLD_BE_88888, 500)],
    ]);
    addButtons(this.nodeStart1, [
      ['关闭', () => this.closeDialog()],
      ['开启', () => this.openCard()],
    ]);
  }

  private openCard(): void {
    const { winPatternId, winNum, magnification } = this;
    // The outcome must be in place before the dialog opens. It is a copy, so later taps on the
    // buttons don't alter a lottery that is already open.
    mgrLottery.tempLotteryInfo = { winPatternId, winNum, magnification };
    openForced('vLotteryDialog', {});
  }

  // ---- the scratch ticket

  private buildTicket(): void {
    const { showNum3Info = {}, notShowNum3Info = {} } = this.context;
    const list = (tally: Tally) => lines(tally, (amount, draws) => `\t\t奖金${amount}出现${draws}次\n`);
    this.label3Desc.text = `查看一万次彩票2.0相关信息:\n出现星星奖金次数统计:\n${list(showNum3Info)}`;
    this.label4Desc.text = `未出现星星奖金次数统计:\n${list(notShowNum3Info)}`;

    const wins = numbers(10, (count) => [String(count), () => (this.winCount = count)]);
    // Ten buttons in five columns make two rows, each button 560 / 5 = 112 wide.
    addButtons(this.nodeWins, wins, 5);
    addButtons(this.nodeStars, [
      ['出现', () => (this.bShowNum3 = true)],
      ['不出现', () => (this.bShowNum3 = false)],
      ['最大奖金', () => (this.bMaxReward = !this.bMaxReward)],
      ['积分1000', () => {}],
    ]);
    addButtons(this.nodeTests, [
      ['十万次', () => mgrLottery._debugTryStartLottery2AnyTimes(100_000, TICKET)],
      ['百万次', () => mgrLottery._debugTryStartLottery2AnyTimes(1_000_000, TICKET)],
    ]);
    addButtons(this.nodeStart2, [
      ['关闭', () => this.closeDialog()],
      ['正常开启', () => mgrDirector.openDialog('vLottery2Dialog', { ticketId: TICKET })],
      ['测试开启', () => this.openTicket()],
    ]);
  }

  private openTicket(): void {
    const { winCount, bShowNum3, bMaxReward } = this;
    mgrLottery.tempLottery2Info = { winCount, bShowNum3, bMaxReward };
    openForced('vLottery2Dialog', { ticketId: TICKET });
  }
}

/** the chosen outcome counts until the lottery is closed */
function openForced(view: string, context: object): void {
  // Raised before the dialog opens, so the flag already holds while the dialog is being built.
  mgrLottery.bDebug = true;
  const fOnDialogClose = () => {
    mgrLottery.bDebug = false;
  };
  // The callback is spread in last and therefore wins over one of the same name in the context. It
  // lowers the flag only; the stored outcome stays with the manager.
  mgrDirector.openDialog(view, { ...context, fOnDialogClose });
}

/**
 * Whole-number keys come out of Object.entries in ascending order, whatever the order of the
 * draws: 10, 2, 5 are listed as 2, 5, 10. An empty tally gives an empty string.
 */
const lines = (tally: Tally, line: (key: string, draws: number) => string) =>
  Object.entries(tally)
    .map(([key, draws]) => line(key, draws))
    .join('');

/**
 * Counts from 1, not 0: a last of 8 calls item with 1 to 8.
 */
const numbers = (last: number, item: (number: number) => DebugItem) =>
  Array.from({ length: last }, (_, i) => item(i + 1));

/** as wide as the screen */
function addButtons(holder: SceneNode, items: DebugItem[], columns = items.length): void {
  // Without a column count all items share one row, so eight buttons are 560 / 8 = 70 wide each.
  holder.addChild(new DebugMenu(items, WIDTH / columns, LINE, columns));
}
