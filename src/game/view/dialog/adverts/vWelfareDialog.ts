import { SceneNode } from '../../../../engine';
import { ReuseLayouterVGrid } from '../../../../zbframework/component/ReuseLayouters';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { fillWithViews } from '../../../../zbframework/view/fillWithViews';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { askForGames, type OtherGame } from '../../node/adverts/OtherGame';
import { vWelfareItem } from '../../node/adverts/vWelfareItem';

const Screen = withNodes(DialogBase, 'dialog/vWelfareDialog', {
  CC_nodeList: SceneNode,
  CC_buttonClose: ScleableButton,
});

/** All other games whose visit is rewarded, at one look. */
export class vWelfareDialog extends Screen {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const list = fillWithViews(this.nodeList, {
      layouter: new ReuseLayouterVGrid().setCellSize(140, 160).setGap(10, 10),
      create: () => new vWelfareItem(),
      show: (cell, game: OtherGame) => cell.fillData(game),
    });
    askForGames(this, 'reward', (games) => list.setDatas(games));
  }
}
