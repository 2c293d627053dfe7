import { animate, ease, type SceneNode } from '../../engine';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';

/** how much of the screen each bar covers */
const BAR = 72;
const SLIDE = 0.35;

/** Black edges above and below the city while a cut-scene plays. */
export class FilmBars {
  private bShown = false;

  constructor(private readonly node: SceneNode) {}

  show(bShown: boolean): void {
    if (bShown === this.bShown) return;
    this.bShown = bShown;
    this.node.active = bShown;
    if (!bShown) return;
    for (const [edge, side] of [['top', 1] as const, ['bottom', -1] as const]) {
      const bar = this.node.getChildByName(edge);
      if (!bar) continue;
      const outside = (mgrDirector.fullHeight + bar.height) / 2;
      bar.stopActions();
      bar.y = side * outside;
      bar.run(animate(SLIDE, { y: side * (outside - BAR) }, ease.quadOut));
    }
  }
}
