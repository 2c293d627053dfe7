/*
 * Builds a sheet of paper with a picture on it, plays one sequence of about 1.1 seconds and
 * destroys itself at its end.
 */
import {
  call,
  delay,
  ease,
  type Frame,
  fadeTo,
  parallel,
  rotateTo,
  SceneNode,
  Sprite,
  scaleTo,
  sequence,
} from '../../engine';

const SHARE = 0.5;
const EDGE = 24;

/** A picture of the screen that shrinks to a photo on white paper, rests a moment and goes. */
export class Photo extends SceneNode {
  constructor(picture: Frame) {
    super('photo');
    const width = picture.width * SHARE;
    const height = picture.height * SHARE;
    // Added before the picture, which has to lie on top of it.
    this.addPart(width + EDGE, height + EDGE, { frame: '2d/ui/_common/singleColor' });
    this.addPart(width, height, { picture });
    // Undoes `SHARE` at first: a picture 576 wide gets a part of 288, which a scale of 2 shows at
    // 576 again before it shrinks.
    this.scale = 1 / SHARE;
    this.run(
      sequence(
        parallel(scaleTo(0.45, 1, 1, ease.cubicOut), rotateTo(0.45, -5, ease.cubicOut)),
        delay(0.3),
        parallel(scaleTo(0.35, 0.8, 0.8, ease.sineIn), fadeTo(0.35, 0)),
        call(() => this.destroy()),
      ),
    );
  }

  private addPart(width: number, height: number, fields: Partial<Sprite>): void {
    const part = new SceneNode();
    part.setSize(width, height);
    part.addComponent(Sprite, fields);
    this.addChild(part);
  }
}
