import { call, delay, ease, Graphics, moveBy, repeatForever, SceneNode, type Stage, sequence } from './engine';

const DROPS = 5;
const RIVER = 0x4fb3e8;

/** A small wave from the first moment on, until the loading scene has come. Needs no files. */
export class Curtain extends SceneNode {
  constructor() {
    super('curtain');
  }

  static over(stage: Stage): Curtain {
    const curtain = new Curtain();
    for (let i = 0; i < DROPS; i++) {
      const drop = new SceneNode('drop');
      drop.setPosition((i - (DROPS - 1) / 2) * 34, -12);
      drop.addComponent(Graphics).circle(0, 0, 10).fill(RIVER);
      const wave = repeatForever(sequence(moveBy(0.45, 0, 24, ease.sineInOut), moveBy(0.45, 0, -24, ease.sineInOut)));
      drop.run(sequence(delay(i * 0.12), wave));
      curtain.addChild(drop);
    }
    // everything that comes lies over it
    stage.canvas.addChild(curtain, -1);
    return curtain;
  }

  /** the loading scene is on its way and covers the wave */
  lift(): void {
    this.run(
      sequence(
        delay(2),
        call(() => this.destroy()),
      ),
    );
  }
}
