/*
 * Fills one row of a theme choice: `fillData` shows icon, name and the mark of the current theme,
 * and a tap hands the theme's id to `choose`.
 */
import { cfg } from '../../../../cfg';
import { Label, SceneNode, Sprite } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { ViewBase } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';

const Screen = withNodes(ViewBase, 'node/vPhoneSettingThemeItem', {
  CC_buttonItem: ScleableButton,
  CC_spriteIcon: Sprite,
  CC_labelName: Label,
  CC_nodeCur: SceneNode,
});

export class vPhoneSettingThemeItem extends Screen {
  static {
    this.requireResourceLoaded('fillData');
  }

  fillData(themeId: number, bCurrent: boolean, choose: (themeId: number) => void): void {
    // One id is looked up in two tables: the theme table has the icon, the item table the name. A
    // missing row leaves an empty string.
    this.spriteIcon.frame = cfg.get_phone_theme_db(themeId)?.settingIcon ?? '';
    this.labelName.text = cfg.get_item_template_db(themeId)?.name ?? '';
    this.nodeCur.active = bCurrent;
    this.onTap(this.buttonItem, () => choose(themeId));
  }
}
