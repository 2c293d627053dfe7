/*
 * Shows a person of the love book, either in full or as a locked entry, depending on whether her
 * introduction has been shown. `fillData` sets what both cases share and passes a known person on
 * to `showKnown`, which adds photo, stage and the two gifts. Taps on the button or the entry
 * itself lead to `fOnClick`, while taps on a gift's lock go to `peekUnder`.
 */
import { cfg } from '../../../../cfg';
import { Label, SceneNode, Sprite } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { CustomTween } from '../../../../zbframework/utils/CustomTween';
import { ViewBase, type ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrLove } from '../../../manager/mgrLove';
import { mgrNpc } from '../../../manager/mgrNpc';
import { fillGift, peekUnder } from './gifts';

const Screen = withNodes(ViewBase, 'node/vLoveBookItem', {
  CC_nodeLock: SceneNode,
  CC_nodeUnlock: SceneNode,
  CC_nodeNew: SceneNode,
  CC_spritePaintingSmall: Sprite,
  CC_spriteStageTag: Sprite,
  CC_labelName: Label,
  CC_labelAge: Label,
  CC_labelWord: Label,
  CC_buttonDetail: ScleableButton,
  CC_spriteDetail: Sprite,
  CC_nodeLoveAdd1: SceneNode,
  CC_nodeLoveAdd2: SceneNode,
  CC_nodeLoveAddLock1: ScleableButton,
  CC_nodeLoveAddLock2: ScleableButton,
});

/** One of the love book's list: a photo and what she says of the player, or a shadow. */
export class vLoveBookItem extends Screen {
  declare context: ViewContext & { fOnClick?: (npcId: number) => void };
  /**
   * 0 until the first successful fill; `open` does nothing as long as it is 0.
   */
  private npcId = 0;

  static {
    this.requireResourceLoaded('fillData');
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    CustomTween.roke(this.nodeNew);
    const open = () => {
      if (this.npcId) this.context.fOnClick?.(this.npcId);
    };
    this.onTap(this.buttonDetail, open);
    // whoever taps her photo wants to see more of her, too
    if (this.nodeResource) this.onTap(this.nodeResource, open);
    // A tapped lock fades for 0.3 seconds, stays away for 2 and takes 0.3 to come back. A tap in
    // between stops that and begins anew.
    for (const lock of [this.nodeLoveAddLock1, this.nodeLoveAddLock2]) this.onTap(lock, () => peekUnder(lock.node));
  }

  fillData(npcId: number): void {
    // Leaves the entry unchanged for an unknown id. `showKnown` relies on this test where it reads
    // the same table with `!`.
    if (!cfg.get_love_npc_db(npcId)) return;
    this.npcId = npcId;
    const bKnown = mgrNpc.isShowedIntroduction(npcId);
    this.nodeNew.active = mgrLove.isNewLover(npcId);
    this.nodeLock.active = !bKnown;
    this.nodeUnlock.active = bKnown;
    this.spriteDetail.frame = `2d/ui/kit/button/${bKnown ? 'blue' : 'grey'}46`;
    if (bKnown) this.showKnown(npcId);
    else {
      this.labelName.text = '?????';
      this.labelAge.text = '';
      this.labelWord.text = '解锁后可查看';
    }
  }

  private showKnown(npcId: number): void {
    const person = cfg.get_plot_npc_db(npcId);
    const { paintingSmall, evilEyeStrengthenEffIds } = cfg.get_love_npc_db(npcId)!;
    // The texts and the tag depend on the stage she has reached, so the entry has to be filled
    // again when that changes.
    const stage = mgrLove.getStageConfig(npcId, mgrNpc.getNpcStage(npcId));
    this.spritePaintingSmall.loadSpriteFrameAndKeepSize(paintingSmall);
    this.labelName.text = person?.name ?? '';
    this.labelAge.text = `${person?.age ?? ''} 岁`;
    if (stage) this.spriteStageTag.frame = stage.titleIcon;
    this.labelWord.text = stage?.word ?? '';
    // Either may be missing. `fillGift` then gets undefined, empties both texts and hides the
    // lock.
    const [first, second] = evilEyeStrengthenEffIds;
    fillGift(this.nodeLoveAdd1, this.nodeLoveAddLock1, first);
    fillGift(this.nodeLoveAdd2, this.nodeLoveAddLock2, second);
  }
}
