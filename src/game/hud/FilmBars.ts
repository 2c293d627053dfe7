import { animate, ease, type SceneNode } from '../../engine';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';

/** how much of the screen each bar covers */
const BAR = 72;
const SLIDE = 0.35;

/** Black edges above and below the city while a cut-scene plays. */
export class FilmBars {
  private bShown = false;
  /** of the screen, when they were put there */
  private height = 0;

  constructor(private readonly node: SceneNode) {}

  /** called with every frame, since a browser's own bars come and go */
  show(bShown: boolean): void {
    const { fullHeight } = mgrDirector;
    if (bShown === this.bShown && fullHeight === this.height) return;
    const bNew = !this.bShown;
    Object.assign(this, { bShown, height: fullHeight });
    this.node.active = bShown;
    if (!bShown) return;
    for (const [edge, side] of [['top', 1] as const, ['bottom', -1] as const]) {
      const bar = this.node.getChildByName(edge);
      if (!bar) continue;
      const outside = (fullHeight + bar.height) / 2;
      bar.stopActions();
      bar.y = side * (bNew ? outside : outside - BAR);
      if (bNew) bar.run(animate(SLIDE, { y: side * (outside - BAR) }, ease.quadOut));
    }
  }
}
