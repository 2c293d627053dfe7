/*
 * Fills a node of the screen's size with leaves that each repeat a flight to the right, with a new
 * height every round.
 */
import { call, Graphics, host, moveBy, parallel, repeatForever, rotateBy, SceneNode, sequence } from '../../engine';
import { screen } from '../view/screen';

const LEAVES = 26;
const COLORS = [0xffc62e, 0xff9430, 0xa2db7e, 0xff6d9a, 0xfff7e6];

/** Leaves that drift across the screen while one place gives way to the next. */
export class EffectGoneWithWind extends SceneNode {
  constructor(name: string) {
    super(name);
    this.setSize(screen.fullSize.width, screen.fullSize.height);
    for (let i = 0; i < LEAVES; i++) this.addLeaf(COLORS[i % COLORS.length]);
  }

  private addLeaf(color: number): void {
    const leaf = new SceneNode('leaf');
    const graphics = leaf.addComponent(Graphics, { fillColor: color });
    graphics.moveTo(-14, 0).quadTo(0, 15, 14, 0).quadTo(0, -15, -14, 0).close().fill();
    leaf.scale = 0.6 + host.random() * 0.9;
    // The first round starts anywhere across the width, so that the leaves don't come in as one
    // front; later rounds start at the left edge.
    this.scatter(leaf, host.random());
    this.addChild(leaf);
    const seconds = 1.1 + host.random() * 1.2;
    const fall = -60 - host.random() * 160;
    // Relative, so it serves every round. With a width of 1000 a leaf goes from -580 by 1160 to
    // 580, which is 80 beyond either edge, where its jump back isn't seen.
    const flight = parallel(moveBy(seconds, this.width + 160, fall), rotateBy(seconds, 200 + host.random() * 300));
    leaf.run(
      repeatForever(
        sequence(
          flight,
          call(() => this.scatter(leaf, 0)),
        ),
      ),
    );
  }

  /** somewhere on the left edge, or a share of the way across */
  private scatter(leaf: SceneNode, share: number): void {
    leaf.setPosition(-this.width / 2 - 80 + this.width * share, (host.random() - 0.4) * this.height);
  }
}
