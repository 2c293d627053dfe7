/*
 * Fills one row of a music choice: `fillData` takes the name from the config, shows one of two
 * looks and hands a tap back through `choose`.
 */
import { cfg } from '../../../../cfg';
import { Label, SceneNode } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { ViewBase } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';

/**
 * The fields drop the prefix: `CC_labelNameCur` is reached as `this.labelNameCur`.
 */
const Screen = withNodes(ViewBase, 'node/vPhoneSettingMusicItem', {
  CC_buttonItem: ScleableButton,
  CC_nodeCur: SceneNode,
  CC_labelNameCur: Label,
  CC_nodeNotCur: SceneNode,
  CC_labelNameNotCur: Label,
});

export class vPhoneSettingMusicItem extends Screen {
  static {
    this.requireResourceLoaded('fillData');
  }

  fillData(musicId: number, bChosen: boolean, choose: (musicId: number) => void): void {
    const name = cfg.get_phone_music_db(musicId)?.name ?? '';
    this.labelNameCur.text = name;
    // Both labels get the name, because `bChosen` decides which of the two nodes is seen.
    this.labelNameNotCur.text = name;
    this.nodeCur.active = bChosen;
    this.nodeNotCur.active = !bChosen;
    this.onTap(this.buttonItem, () => choose(musicId));
  }
}
