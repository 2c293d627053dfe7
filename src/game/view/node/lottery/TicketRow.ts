/*
 * Fills and animates the nodes of a ticket row that is handed in from outside. `show` comes first:
 * it puts on icons and sum and hides the parts that tell of a win. After that `tremble` shakes the
 * icons, while `win` or `light` colour the sum and make the row pulse. Parts are looked up by name
 * on each call, and one that is missing is skipped.
 */
import { cfg } from '../../../../cfg';
import { animate, ease, Label, type SceneNode, Sprite, sequence, type Vec2 } from '../../../../engine';
import '../../../../zbframework/component/SpriteEx';
import { Tools } from '../../../../zbframework/utils/Tools';
import type { Lottery2Info } from '../../../manager/lottery/lotteryDraws';
import { mgrLottery } from '../../../manager/lottery/mgrLottery';
import { pulse, stampDown } from '../../feel';
import { showPart } from '../../parts';

/**
 * Tag under which an icon's swing runs, by which `tremble` knows that it is still going.
 */
const TREMBLE = 7601;
const WON = { fill: 0xffffff, outline: 0xe2582c };
/**
 * The order counts: the first pattern id of a draw goes to the first name, and so on.
 */
const ICONS = ['spriteIcon1', 'spriteIcon2', 'spriteIcon3'];

/** One row of the scratch ticket: three symbols and a sum. */
export class TicketRow {
  constructor(readonly node: SceneNode) {}

  /** gives the node of the star when the row carries it */
  show({ patternIds, amount, bGold }: Lottery2Info): SceneNode | null {
    let star: SceneNode | null = null;
    for (const [i, id] of patternIds.entries()) {
      const icon = this.node.getChildByName(ICONS[i]);
      const pattern = cfg.get_lottery2_pattern_db(id);
      if (!icon || !pattern) continue;
      icon.getComponent(Sprite)?.loadSpriteFrame(bGold ? pattern.goldIcon : pattern.icon);
      // Where several icons carry this number, the last of them is returned.
      if (id === mgrLottery.getAllBonusNum) star = icon;
    }
    showPart(this.node, 'spriteMoney', !bGold);
    showPart(this.node, 'spriteGoldMoney', bGold);
    showPart(this.node, 'spriteWin', false);
    showPart(this.node, 'spriteWinLight', false);
    this.write(Tools.convertCoinString(amount));
    return star;
  }

  write(text: string): void {
    // Both labels get the text, so a caller needn't know which of the two plates `show` left
    // visible.
    for (const path of ['spriteMoney/labelMoney', 'spriteGoldMoney/labelGoldMoney']) {
      const label = this.node.find(path)?.getComponent(Label);
      if (label) label.text = text;
    }
  }

  /** turns gold and gets its stamp */
  win(): void {
    this.light();
    const stamp = this.node.getChildByName('spriteWin');
    if (stamp) stampDown(stamp);
  }

  light(): void {
    showPart(this.node, 'spriteWinLight', true);
    const sum = this.node.find('spriteMoney/labelMoney')?.getComponent(Label);
    if (sum) {
      sum.node.color = WON.fill;
      sum.outline = WON.outline;
      sum.outlineWidth = 9;
    }
    pulse(this.node, 1.04);
  }

  /** where another stamp goes, in the space of the rows */
  takeStamp(): Vec2 {
    const stamp = this.node.getChildByName('spriteWin');
    if (stamp) stamp.active = false;
    // The stamp's x is added to the row's, but its y is not: a row at x 10 with its stamp at 200
    // gives 210. A missing stamp counts as 0.
    return { x: this.node.x + (stamp?.x ?? 0), y: this.node.y };
  }

  /** three of a kind, and the sum still hidden */
  tremble(): void {
    for (const [i, name] of ICONS.entries()) {
      const icon = this.node.getChildByName(name);
      if (!icon || icon._actions.some(({ tag }) => tag === TREMBLE)) continue;
      // Later icons swing a little slower, 0.07, 0.08 and 0.09 seconds for each of four moves, so
      // they fall out of step. The last move brings the angle back to 0.
      const swing = (angle: number) => animate(0.07 + i * 0.01, { angle }, ease.sineInOut);
      icon.run(sequence(swing(9), swing(-9), swing(6), swing(0)), TREMBLE);
    }
  }
}
