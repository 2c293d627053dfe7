/*
 * Fills a vertical list with the ids that mgrLove names and sends each tap on a cell through
 * openPage. There mgrNpc decides: somebody already introduced has her news marked as read, the
 * cells in view are drawn again and her detail dialog opens, while for anybody else a tip appears
 * and nothing changes.
 */
import { SceneNode } from '../../../../engine';
import { ReuseLayouterVBox } from '../../../../zbframework/component/ReuseLayouters';
import type { ReuseList } from '../../../../zbframework/component/ReuseList';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { fillWithViews } from '../../../../zbframework/view/fillWithViews';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrLove } from '../../../manager/mgrLove';
import { mgrNpc } from '../../../manager/mgrNpc';
import { LOVE_PICTURES } from '../../node/people/lovePictures';
import { vLoveBookItem } from '../../node/people/vLoveBookItem';

const Screen = withNodes(DialogBase, 'dialog/vLoveBookDialog', { CC_nodeList: SceneNode });

/** Everybody whom one can fall in love with; those whom the player knows can be looked up. */
export class vLoveBookDialog extends Screen {
  private list!: ReuseList<number>;

  override _getPreloadRess() {
    return LOVE_PICTURES;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    mgrLove.showLoverIds();
    this.list = fillWithViews(this.nodeList, {
      layouter: new ReuseLayouterVBox().setCellSize(444, 240).setGap(5).setPending(5),
      // The handler takes the id from the cell at the moment of the click. A cell is reused for
      // different people while scrolling, so an id bound at creation would go stale.
      create: () => new vLoveBookItem({ fOnClick: (npcId: number) => this.openPage(npcId) }),
      show: (cell, npcId) => cell.fillData(npcId),
    });
    this.list.setDatas(mgrLove.getAllLoveBookNpc());
  }

  private openPage(npcId: number): void {
    if (!mgrNpc.isShowedIntroduction(npcId)) {
      mgrTip.showMsgTip('还未与她相识哦！');
      return;
    }
    // Reading comes before the refresh, so that the cells drawn again can already show the new
    // state.
    mgrLove.readNewLover(npcId);
    this.list.refreshActiveCells();
    mgrDirector.openDialog('vLoveBookDetailDialog', { npcId });
  }
}
