/*
 * Keeps the chosen amount between 0 and what `ports.itemAmount` reports, shows it and tells the
 * owner through `callback`. `init` starts with the whole stock; each tap on an arrow changes the
 * amount and leaves the limits to `refresh`.
 */
import { Component, type Label, type SceneNode } from '../../engine';
import { ports } from '../ports';
import { Tools } from '../utils/Tools';

const STEP = 10000;

/** Chooses how much of an item is sold, with an arrow on either side. */
export class ComSaleAmoutOperation extends Component {
  leftArrow: SceneNode | null = null;
  rightArrow: SceneNode | null = null;
  rightArrowAll: SceneNode | null = null;
  labelSaleAmount: Label | null = null;
  saleAmount = 0;
  itemId: string | number = 0;
  callback: (() => void) | null = null;

  init(itemId: string | number, callback: () => void): void {
    this.itemId = itemId;
    // Has to be set before `refresh()`, which calls it for the first time during `init`.
    this.callback = callback;
    this.saleAmount = ports.itemAmount(itemId);
    this.refresh();
    this.addArrow(this.leftArrow, -STEP);
    this.addArrow(this.rightArrowAll, STEP);
  }

  refresh(): void {
    this.saleAmount = Tools.clamp(this.saleAmount, 0, ports.itemAmount(this.itemId));
    if (this.labelSaleAmount) this.labelSaleAmount.text = String(this.saleAmount);
    this.callback?.();
  }

  /** what the chosen amount brings */
  getRewardAmount(): number {
    return (ports.tableEntry('item_template_db', this.itemId)?.sellItemAmount ?? 0) * this.saleAmount;
  }

  private addArrow(arrow: SceneNode | null, step: number): void {
    if (!arrow) return;
    Tools.registerTouchHandler(arrow, (touch) => {
      if (!touch.isClick()) return;
      // May overshoot, as `refresh` clamps it: with 37 items the left arrow gives 37 - 10000,
      // shown as 0, and the right one then 10000, shown as 37.
      this.saleAmount += step;
      this.refresh();
    });
  }
}
