import { animate, Component, Graphics, Mask, type SceneNode, type Vec2 } from '../../engine';
import { Tools } from '../../zbframework/utils/Tools';

/** distance of the points at which a moving finger uncovers what lies below */
const SAMPLE = 5;
const FADE_TIME = 0.3;
/** the torn edge of the foil */
const RIM = 7;
const RIM_COLOUR = 0xf7fafd;

/**
 * Foil that a finger rubs off. What is gone is drawn into a mask; a coarse grid of hidden points decides when something
 * below counts as uncovered. Touches and positions are measured from the component's own node.
 */
export abstract class ScratchCover extends Component {
  /** half the width of the brush */
  abstract linwidth: number;
  /** draws what has been rubbed off: an inverted mask around the foil */
  mask: SceneNode | null = null;
  /** the foil; its size gives the grid */
  maskBg: SceneNode | null = null;
  /** draws the torn edge, a little wider than the hole */
  rim: SceneNode | null = null;

  bFinish = false;
  lastPoint: Vec2 | null = null;
  /** what still lies under the foil, as "column,row" */
  readonly hidePoints = new Set<string>();
  /** hears of every point under the finger, for what flies away there */
  fOnRub: ((point: Vec2) => void) | null = null;

  protected get step(): number {
    return 2 * this.linwidth;
  }

  override onLoad(): void {
    const { width = 0, height = 0, x = 0, y = 0 } = this.maskBg ?? {};
    const rows = Math.ceil(Math.floor(height / this.step) / 2);
    const columns = Math.ceil(Math.floor(width / this.step) / 2);
    for (let j = -rows; j < rows; j++) for (let i = -columns; i <= columns; i++) this.hidePoints.add(`${i},${j}`);
    // room for the whole drawing at once: a canvas that grows is painted anew
    for (const pen of [this.drawing, this.edge]) {
      pen
        ?.rect(x - width / 2, y - height / 2, width, height)
        .fill(0, 0)
        .beginPath();
    }
    Tools.registerTouchHandler(this.node, (touch) => {
      if (touch.bBegin || touch.bMove) {
        const point = touch.locationIn(this.node, { x: 0, y: 0 });
        this.fOnRub?.(point);
        this.rub(point);
      } else this.onTouchEnd();
    });
  }

  protected abstract rub(point: Vec2): void;
  protected onTouchEnd(): void {}
  /** the finger has reached this point of the grid */
  protected abstract uncover(point: string): void;

  // ---- the grid

  protected indexOf(value: number): number {
    return Math.floor(value / this.step);
  }

  /** the hidden points whose column and row lie in a block */
  protected pointsIn(left: number, right: number, bottom: number, top: number): Set<string> {
    const points = [...this.hidePoints].filter((point) => {
      const [i, j] = point.split(',').map(Number);
      return i >= left && i <= right && j >= bottom && j <= top;
    });
    return new Set(points);
  }

  protected uncoverAt(x: number, y: number): void {
    if (!this.bFinish) this.uncover(`${this.indexOf(x)},${this.indexOf(y)}`);
  }

  /** Uncovers the straight way from the point before. The very first point only begins the way. */
  protected uncoverWay(point: Vec2): void {
    const last = this.lastPoint;
    this.lastPoint = point;
    if (!last) return;
    const length = Math.hypot(point.x - last.x, point.y - last.y);
    for (let k = 1; k <= Math.floor(length / SAMPLE); k++) {
      const share = (k * SAMPLE) / length;
      this.uncoverAt(last.x + (point.x - last.x) * share, last.y + (point.y - last.y) * share);
    }
    this.uncoverAt(point.x, point.y);
  }

  protected finish(): void {
    this.bFinish = true;
    this.maskBg?.run(animate(FADE_TIME, { opacity: 0 }));
  }

  // ---- the drawing: what is there stays, so only the newest piece is added

  private get drawing(): Graphics | null {
    return this.mask?.getComponent(Mask)?.graphics ?? null;
  }
  private get edge(): Graphics | null {
    return this.rim?.getComponent(Graphics) ?? null;
  }

  protected drawDot(point: Vec2, radius = this.linwidth): void {
    const { x, y } = this.within(point);
    this.drawing?.beginPath().circle(point.x, point.y, radius).fill(0);
    this.edge
      ?.beginPath()
      .circle(x, y, radius + RIM)
      .fill(RIM_COLOUR);
  }

  protected drawLine(from: Vec2, to: Vec2): void {
    const draw = (pen: Graphics | null, width: number, colour: number, a: Vec2, b: Vec2) => {
      if (!pen) return;
      pen.lineWidth = width;
      pen.beginPath().moveTo(a.x, a.y).lineTo(b.x, b.y).stroke(colour);
    };
    draw(this.drawing, this.step, 0, from, to);
    draw(this.edge, this.step + 2 * RIM, RIM_COLOUR, this.within(from), this.within(to));
  }

  /** the torn edge stays on the foil, wherever the finger goes */
  private within({ x, y }: Vec2): Vec2 {
    const { width, height, x: left, y: low } = this.maskBg ?? { width: 0, height: 0, x: 0, y: 0 };
    const [dx, dy] = [width / 2 - this.linwidth, height / 2 - this.linwidth];
    return { x: Tools.clamp(x, left - dx, left + dx), y: Tools.clamp(y, low - dy, low + dy) };
  }
}
