import type { SceneNode } from '../../engine';
import type { ScleableButton } from '../component/ScleableButton';

/** one tab, and what is seen only while it is chosen */
export interface Tab {
  button: ScleableButton;
  page?: SceneNode;
}

/**
 * A row of tabs, one of which is chosen. A tab shows its child "on" or its child "off". Make it in `onResourceLoaded`
 * with the view's `onTap`, then choose the first one.
 */
export class Tabs {
  chosen = -1;

  constructor(
    view: { onTap(button: ScleableButton, tapped: () => void): void },
    private readonly tabs: readonly Tab[],
    private readonly onChosen: (index: number) => void = () => {},
  ) {
    tabs.forEach(({ button }, index) => {
      view.onTap(button, () => this.choose(index));
    });
  }

  choose(index: number): void {
    if (index === this.chosen) return;
    this.chosen = index;
    this.tabs.forEach(({ button, page }, i) => {
      for (const child of button.node.children) {
        if (child.name === 'on') child.active = i === index;
        if (child.name === 'off') child.active = i !== index;
      }
      if (page) page.active = i === index;
    });
    this.onChosen(index);
  }
}
