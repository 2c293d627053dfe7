/*
 * Shows the rules of the check page by page and calls showExlain on loading. turnTo is the one
 * place that changes the page: it sets curIndex and derives the visible page and the four buttons
 * from it. Both closing buttons do the same and differ only in when they appear.
 */
import { SceneNode } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrPackageCheck } from '../../../manager/mgrPackageCheck';

const Screen = withNodes(DialogBase, 'dialog/vPackageCheckExplainDialog', {
  CC_nodePage1: SceneNode,
  CC_nodePage2: SceneNode,
  CC_nodePage3: SceneNode,
  CC_buttonLeft: ScleableButton,
  CC_buttonRight: ScleableButton,
  CC_buttonContinue: ScleableButton,
  CC_buttonStart: ScleableButton,
});

/** The rules of the parcel check, on three pages. */
export class vPackageCheckExplainDialog extends Screen {
  declare context: ViewContext & { bFirst?: boolean };
  curIndex = 0;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    mgrPackageCheck.showExlain();
    this.onTap(this.buttonLeft, () => this.turnTo(this.curIndex - 1));
    this.onTap(this.buttonRight, () => this.turnTo(this.curIndex + 1));
    for (const button of [this.buttonContinue, this.buttonStart]) this.onTap(button, () => this.closeDialog());
    this.turnTo(0);
  }

  private turnTo(index: number): void {
    const pages = [this.nodePage1, this.nodePage2, this.nodePage3];
    // Steps past either end stay on the edge page: -1 becomes 0 and 3 becomes 2.
    this.curIndex = Math.max(0, Math.min(pages.length - 1, index));
    pages.forEach((page, i) => {
      page.active = i === this.curIndex;
    });
    const isLast = this.curIndex === pages.length - 1;
    const bFirst = this.context.bFirst === true;
    this.buttonLeft.node.active = this.curIndex > 0;
    this.buttonRight.node.active = !isLast;
    // The closing buttons appear on the last page only, and bFirst from the context picks which of
    // the two it is.
    this.buttonContinue.node.active = isLast && !bFirst;
    this.buttonStart.node.active = isLast && bFirst;
  }
}
