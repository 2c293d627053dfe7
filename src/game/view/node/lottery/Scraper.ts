import type { SceneNode } from '../../../../engine';
import { mgrSound } from '../../../../zbframework/manager/mgrSound';
import { Tools } from '../../../../zbframework/utils/Tools';
import { Crumbs } from '../../Crumbs';

const SCRATCH = 231;
const SCRAPS = [1, 2, 3].map((i) => `2d/ui/lottery2/scrap${i}`);
/** from the finger to the coin that it holds */
const HELD = { x: 32, y: -22 };
/** a scrap flies off after as many units */
const STRIDE = 9;

/** The coin that rubs the foil off, and the scraps that fly away from it. */
export class Scraper {
  private readonly scraps: Crumbs;
  private way = 0;
  private last = { x: 0, y: 0 };

  constructor(
    private readonly coin: SceneNode,
    root: SceneNode,
  ) {
    this.scraps = new Crumbs(root, SCRAPS);
  }

  moveTo(x: number, y: number): void {
    const { coin, last } = this;
    const length = coin.active ? Math.hypot(x - last.x, y - last.y) : 0;
    coin.active = true;
    coin.setPosition(x + HELD.x, y + HELD.y);
    if (length) coin.angle = Tools.clamp((x - last.x) * 0.6, -14, 14);
    this.last = { x, y };
    this.way += length;
    if (length) mgrSound.keepPlaying(SCRATCH);
    for (; this.way > STRIDE; this.way -= STRIDE) this.throwScrap(x, y);
  }

  private throwScrap(x: number, y: number): void {
    const flight = { dx: Tools.randomFloat(-70, 70), rise: Tools.randomFloat(6, 26), fall: 60, seconds: 0.5 };
    const start = { x: x + Tools.randomFloat(-20, 20), y: y + Tools.randomFloat(-16, 16) };
    this.scraps.fly(start.x, start.y, { ...flight, scale: Tools.randomFloat(0.4, 0.95) });
  }
}
