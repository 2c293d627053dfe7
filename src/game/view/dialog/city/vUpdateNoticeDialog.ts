/*
 * Shows update notices on tabbed pages: the current one is filled in on load, older ones only once
 * their page is opened. Tabs reports a page's index to onPage, which clears a badge or adds the
 * first older blocks, and bouncing at the bottom of that list adds more. addBlock and addLine turn
 * one notice into nodes, while curShowingIndexs records how far the history has been shown.
 */
import { Label, Layout, SceneNode, ScrollView } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { type Tab, Tabs } from '../../../../zbframework/view/Tabs';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrChannel } from '../../../manager/host/mgrChannel';
import { mgrUpdateNotice, type Notice } from '../../../manager/mgrUpdateNotice';

const RULE = '-'.repeat(28);
/**
 * The keys are the columns of a notice's rows, and their order here is the order of the sections
 * in a block.
 */
const SECTIONS = { update: '[内容更新]', optimize: '[优化调整]', bug: '[bug修复]' } as const;
const FIRST_BLOCKS = 2;
const MORE_BLOCKS = 5;
const LINE_WIDTH = 454;
const INK = 0x5b3320;
const DIM = 0x8f6846;

const Screen = withNodes(DialogBase, 'dialog/vUpdateNoticeDialog', {
  CC_buttonNotice1: ScleableButton,
  CC_buttonNotice2: ScleableButton,
  CC_buttonNotice3: ScleableButton,
  CC_labelUpload: Label,
  CC_nodeView1: ScrollView,
  CC_nodeView2: SceneNode,
  CC_nodeView3: ScrollView,
});

/** What is new, what everyone should know, and what was new before. */
export class vUpdateNoticeDialog extends Screen {
  declare context: ViewContext & { showTip?: boolean };
  /** older notices that are on the page, the newest is 0 */
  curShowingIndexs: number[] = [];

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    if (this.context.showTip) {
      for (const button of [this.buttonNotice1, this.buttonNotice2]) mgrTip.setCountBadgeValue(button.node, 1, 'vMark');
    }
    this.labelUpload.node.active = mgrChannel.isUploadOffered();
    addBlock(this.nodeView1, mgrUpdateNotice.getUpdateCur(), '最近更新');
    this.nodeView3.node.on('bouncebottom', this.showMore, this);
    // onPage goes by position in this list, so a change of order has to be made there too.
    const pages: Tab[] = [
      { button: this.buttonNotice1, page: this.nodeView1.node },
      { button: this.buttonNotice2, page: this.nodeView2 },
      { button: this.buttonNotice3, page: this.nodeView3.node },
    ];
    new Tabs(this, pages, (index) => this.onPage(index)).choose(1);
  }

  private onPage(index: number): void {
    if (index === 0) mgrTip.setCountBadgeValue(this.buttonNotice1.node, 0, 'vMark');
    if (index === 1) mgrTip.setCountBadgeValue(this.buttonNotice2.node, 0, 'vMark');
    // Only while nothing is shown yet; otherwise each return to the page would add further blocks.
    if (index === 2 && !this.curShowingIndexs.length) this.addOlder(FIRST_BLOCKS);
  }

  private showMore(): void {
    this.addOlder(MORE_BLOCKS);
  }

  private addOlder(count: number): void {
    const older = mgrUpdateNotice.getUpdateHistroys();
    for (let i = 0; i < count; i++) {
      // Continues after the last index shown, and starts at 0 when there is none.
      const index = (this.curShowingIndexs.at(-1) ?? -1) + 1;
      // The history is read from its end. With 10 notices and 0 and 1 on the page, the next index
      // is 2 and older[7] is taken. Past the oldest the lookup gives undefined and the loop ends,
      // so bouncing on does no harm.
      const notice = older[older.length - 1 - index];
      if (!notice) return;
      // The date is taken from the first row, so a notice in the history needs at least one.
      const { year, month, day } = notice[0];
      addBlock(this.nodeView3, notice, `${year}-${month}-${day}`);
      this.curShowingIndexs.push(index);
    }
  }
}

function addBlock({ content }: ScrollView, notice: Notice, title: string): void {
  // An empty notice leaves no block behind, not even its title.
  if (!notice.length || !content) return;
  const block = new SceneNode(title);
  block.setSize(LINE_WIDTH, 0);
  const layout = block.addComponent(Layout, { direction: 'vertical', spacing: 5 });
  addLine(block, RULE + title + RULE, 'center', DIM);
  for (const [column, heading] of Object.entries(SECTIONS)) {
    // A row may leave a column empty; dropping those avoids blank lines.
    const lines = notice.map((line) => line[column as keyof typeof SECTIONS]).filter(Boolean);
    if (notice[0][column as keyof typeof SECTIONS]) addLine(block, heading, 'left', INK, true);
    for (const line of lines) addLine(block, line, 'left', INK);
  }
  // The block starts with height 0, so its own layout is arranged before the list's, which has to
  // stack it by its real height.
  content.addChild(block);
  layout.arrange();
  content.getComponent(Layout)?.arrange();
}

function addLine(block: SceneNode, text: string, align: 'left' | 'center', color: number, bold = false): void {
  const line = new SceneNode('line');
  line.setSize(LINE_WIDTH, 30);
  line.color = color;
  // A title with its rules stays on one line and is shrunk to fit; the text of a notice keeps its
  // size and wraps.
  const overflow = align === 'center' ? 'shrink' : 'wrap';
  line.addComponent(Label, { overflow, text, align, bold, fontSize: 22, lineHeight: 30 });
  block.addChild(line);
}
