import { delay, repeatForever, rotateTo, type SceneNode, sequence } from '../../engine';

const TAG = 1;
/** the game asks for news this often, in seconds */
const INTERVAL = 0.3;

const shake = () =>
  repeatForever(
    sequence(
      rotateTo(0.1, -10),
      rotateTo(0.2, 10),
      rotateTo(0.1, 0),
      rotateTo(0.1, -10),
      rotateTo(0.2, 10),
      rotateTo(0.1, 0),
      delay(0.5),
    ),
  );

/** A mark on a button, and its picture that shakes as long as something new waits behind it. */
export class ShakingBadge {
  private waited = 0;
  private bShaking = false;

  constructor(
    private readonly button: SceneNode,
    private readonly picture: SceneNode,
    private readonly mark: SceneNode,
    private readonly hasNews: () => boolean,
  ) {}

  update(dt: number): void {
    if (!this.button.active) return;
    this.waited += dt;
    if (this.waited < INTERVAL) return;
    this.waited = 0;
    const bNews = this.hasNews();
    this.mark.active = bNews;
    if (bNews === this.bShaking) return;
    this.bShaking = bNews;
    if (bNews) this.picture.run(shake(), TAG);
    else {
      this.picture.stopActions(TAG);
      this.picture.angle = 0;
    }
  }
}
