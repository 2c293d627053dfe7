/*
 * Dresses an existing node as one cell of a scratch card, and lights it up when it wins. The
 * constructor settles which of the cell's parts can be seen; win later works on the same node.
 */
import { Label, type SceneNode, Sprite } from '../../../../engine';
import '../../../../zbframework/component/SpriteEx';
import { pulse, stampDown } from '../../feel';
import { showPart } from '../../parts';

const WON = { fill: 0xffffff, outline: 0xe2582c };

/** One neighbour of the eight-cell card. */
export class CardCell {
  /** an empty sum belongs to the blank */
  constructor(
    readonly node: SceneNode,
    icon: string,
    sum: string,
    bGold: boolean,
  ) {
    node.getChildByName('spriteIcon')?.getComponent(Sprite)?.loadSpriteFrame(icon);
    // Both labels get the sum, since only the visibility set below tells plain money from gold.
    for (const path of ['spriteMoney/labelMoney', 'spriteGoldMoney/labelGoldMoney']) {
      const label = node.find(path)?.getComponent(Label);
      if (label) label.text = sum;
    }
    showPart(node, 'spriteMoney', Boolean(sum) && !bGold);
    showPart(node, 'spriteGoldMoney', Boolean(sum) && bGold);
    showPart(node, 'spriteThank', !sum);
    showPart(node, 'spriteWin', false);
  }

  /** the golden cell pays too, but only a twin gets the stamp */
  win(bTwin: boolean): void {
    showPart(this.node, 'light', true);
    // Only the plain label is recoloured; a golden cell keeps the look of its own label.
    const sum = this.node.find('spriteMoney/labelMoney')?.getComponent(Label);
    if (sum) {
      sum.node.color = WON.fill;
      sum.outline = WON.outline;
      sum.outlineWidth = 9;
    }
    pulse(this.node, 1.05);
    const stamp = this.node.getChildByName('spriteWin');
    if (stamp && bTwin) stampDown(stamp);
  }
}
