import { animate, call, parallel, rotateBy, SceneNode, Sprite, sequence } from '../../engine';
import { Tools } from '../../zbframework/utils/Tools';

export interface Flight {
  /** units to the side */
  dx: number;
  /** units upwards before it falls */
  rise: number;
  /** where it is gone, below its start */
  fall: number;
  seconds: number;
  scale?: number;
}

/** Small pieces that fly off and are gone: scraps, chips, drops. The oldest comes back as the newest. */
export class Crumbs {
  private readonly pieces: SceneNode[] = [];
  private next = 0;

  constructor(
    private readonly root: SceneNode,
    private readonly pictures: string[],
    private readonly most = 40,
  ) {}

  fly(x: number, y: number, { dx, rise, fall, seconds, scale = 1 }: Flight): void {
    const piece = this.pieceAt(this.next++ % this.most);
    piece.stopActions();
    Object.assign(piece, { x, y, scale, opacity: 255, active: true });
    // a throw: up, over the top, and down to where it ends
    const height = (t: number) => t * (1 + rise / fall) * 2 * t - t * ((2 * rise) / fall + 1);
    piece.run(
      sequence(
        parallel(
          animate(seconds, { x: x + dx }),
          animate(seconds, { y: y - fall }, height),
          animate(seconds, { opacity: 0 }, (t) => t ** 4),
          rotateBy(seconds, Tools.randomFloat(-400, 400)),
        ),
        call((node) => {
          node.active = false;
        }),
      ),
    );
  }

  private pieceAt(index: number): SceneNode {
    if (!this.pieces[index]) {
      const piece = new SceneNode('crumb');
      piece.setSize(16, 16);
      piece.addComponent(Sprite, { frame: this.pictures[index % this.pictures.length] });
      this.root.addChild(piece);
      this.pieces[index] = piece;
    }
    return this.pieces[index];
  }
}
