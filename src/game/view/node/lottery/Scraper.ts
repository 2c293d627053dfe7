import { animate, call, parallel, rotateBy, SceneNode, Sprite, sequence } from '../../../../engine';
import { mgrSound } from '../../../../zbframework/manager/mgrSound';
import { Tools } from '../../../../zbframework/utils/Tools';

const SCRATCH = 231;
const MOST_SCRAPS = 40;
/** from the finger to the coin that it holds */
const HELD = { x: 32, y: -22 };
/** a scrap flies off after as many units */
const STRIDE = 9;

/** The coin that rubs the foil off, and the scraps that fly away from it. */
export class Scraper {
  private readonly scraps: SceneNode[] = [];
  private next = 0;
  private way = 0;
  private last = { x: 0, y: 0 };

  constructor(
    private readonly coin: SceneNode,
    private readonly root: SceneNode,
  ) {}

  moveTo(x: number, y: number): void {
    const { coin, last } = this;
    const length = coin.active ? Math.hypot(x - last.x, y - last.y) : 0;
    coin.active = true;
    coin.setPosition(x + HELD.x, y + HELD.y);
    if (length) coin.angle = Tools.clamp((x - last.x) * 0.6, -14, 14);
    this.last = { x, y };
    this.way += length;
    if (length && !mgrSound.isSoundPlaying(SCRATCH)) mgrSound.play(SCRATCH);
    for (; this.way > STRIDE; this.way -= STRIDE) this.throwScrap(x, y);
  }

  private throwScrap(x: number, y: number): void {
    const scrap = this.scrapAt(this.next++ % MOST_SCRAPS);
    const reach = Tools.randomFloat(14, 46);
    const side = Tools.randomFloat(-1, 1);
    scrap.stopActions();
    Object.assign(scrap, { active: true, opacity: 255, scale: Tools.randomFloat(0.4, 0.95) });
    scrap.setPosition(x + side * 20, y + Tools.randomFloat(-16, 16));
    scrap.run(
      sequence(
        parallel(
          animate(0.5, { x: x + side * reach * 1.8, opacity: 0 }),
          animate(0.5, { y: y - reach - 14 }, (t) => t * t * 1.6 - t * 0.6),
          rotateBy(0.5, side * 300),
        ),
        call((node) => {
          node.active = false;
        }),
      ),
    );
  }

  private scrapAt(index: number): SceneNode {
    if (!this.scraps[index]) {
      const scrap = new SceneNode('scrap');
      scrap.setSize(16, 16);
      scrap.addComponent(Sprite, { frame: `2d/ui/lottery2/scrap${1 + (index % 3)}` });
      this.root.addChild(scrap);
      this.scraps[index] = scrap;
    }
    return this.scraps[index];
  }
}
