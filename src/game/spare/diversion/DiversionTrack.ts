/*
 * Lays a slanted track between two lines and later moves one train's head over it. The constructor
 * places and skews the three nodes, reads six points off the finished caps, and adds a close
 * button and a direction guide unless the track is just a preview. The first moveWithTrack call
 * turns those points into three timed stages, a bend, a straight and a second bend, and later
 * calls only add time. That clock belongs to the track, so it serves a single passage.
 */
import type { SceneNode, Vec2 } from '../../../engine';
import { Tools } from '../../../zbframework/utils/Tools';
import { bezierLerp, lerpAngle } from '../../../zbframework/utils/tools/geometry';

export interface TrackPanel {
  goodsRoot: SceneNode;
  trackCloseNode: SceneNode;
  trackDirNode: SceneNode;
  /** start cap, middle strip and end cap */
  getTrackNodes(start: Vec2, end: Vec2): [start: SceneNode, strip: SceneNode, end: SceneNode];
  /** the end of a line at this height: at the right one when `dx` is above 0 */
  getTrackIndex(dx: number, y: number): number;
  removeTrack(track: DiversionTrack): void;
}

const DEGREES = 180 / Math.PI;
const PREVIEW = 178.5;
/** ends of lines: 1 to 3 on the left, 4 to 6 on the right */
const LINES = 3;

const apart = (a: Vec2, b: Vec2) => Math.hypot(a.x - b.x, a.y - b.y);

/** A slanted track between two lines, drawn by the player. It carries the head of one train. */
export class DiversionTrack {
  readonly trackNodes: [start: SceneNode, strip: SceneNode, end: SceneNode];
  /** p1 to p6 */
  readonly points: Vec2[];
  readonly fromIndex: number;
  readonly toIndex: number;
  buttonClose: SceneNode | null = null;
  dirGuide: SceneNode | null = null;
  bDestroyed = false;
  /** a head has entered it: the time on the track is that one's, and no other comes in */
  isTaken = false;
  /**
   * Seconds since p1; below 0 until a head enters.
   */
  private usedTime = -1;
  /**
   * Seconds for the first bend, the straight part and the second bend.
   */
  private stages: [number, number, number] = [0, 0, 0];
  private targetAngle = 0;

  constructor(
    start: Vec2,
    end: Vec2,
    private readonly bShow: boolean,
    private readonly panel: TrackPanel,
  ) {
    this.trackNodes = panel.getTrackNodes(start, end);
    // Has to come before findPoints, which measures the caps as they lie, with parent, width and
    // skew applied.
    this.lay(start, end);
    this.points = this.findPoints(start, end);
    // The signs are opposite because each end looks away from the other. A track from the second
    // line down to the right, onto the third, gets fromIndex 2 and toIndex 6.
    this.fromIndex = panel.getTrackIndex(start.x - end.x, start.y);
    this.toIndex = panel.getTrackIndex(end.x - start.x, end.y);
    if (bShow) for (const node of this.trackNodes) node.opacity = PREVIEW;
    else this.addControls(start, end);
  }

  /** 1: for trains that run to the right */
  get moveDir(): 1 | -1 {
    return this.fromIndex <= LINES ? 1 : -1;
  }

  get startX(): number {
    return this.points[0].x;
  }

  /** whether a head at this x has just reached the track */
  isNear(dir: number, x: number): boolean {
    // Only half a cap is tested, from its outer edge p1 to its middle p2. A head has to make a
    // step inside this span to be noticed, so the span must be longer than one step.
    if (dir !== this.moveDir) return false;
    const middle = this.points[1].x;
    return x >= Math.min(this.startX, middle) && x <= Math.max(this.startX, middle);
  }

  hideCloseButton(): void {
    if (this.buttonClose) this.buttonClose.active = false;
  }

  /**
   * A train calls this once for each footprint it drops, so repeated calls must do nothing. A
   * preview is taken down without telling the panel.
   */
  destroy(): void {
    if (this.bDestroyed) return;
    this.bDestroyed = true;
    if (!this.bShow) this.panel.removeTrack(this);
    for (const node of [...this.trackNodes, this.buttonClose, this.dirGuide]) node?.destroy();
  }

  // ---- laying it

  private lay(start: Vec2, end: Vec2): void {
    const [startCap, strip, endCap] = this.trackNodes;
    // The `|| 1` avoids dividing by zero when both ends are the same point. The ends also need
    // different heights, because the width below is divided by uy.
    const length = apart(start, end) || 1;
    const ux = (end.x - start.x) / length;
    const uy = (end.y - start.y) / length;
    const lean = Math.acos(uy) * DEGREES * (ux < 0 ? -1 : 1);
    // The caps are centred on the ends and each covers half its height of the way: 100 between the
    // lines and caps of 20 leave a strip of 80.
    strip.height = Math.abs(end.y - start.y) - startCap.height;
    startCap.position = start;
    strip.setPosition((start.x + end.x) / 2, (start.y + end.y) / 2);
    endCap.position = end;
    for (const node of this.trackNodes) {
      this.panel.goodsRoot.addChild(node, 1);
      node.skewX = lean;
      // Keeps the slanted band as thick as the picture. Over 120 across and 100 up, uy is 0.64, so
      // a width of 30 becomes about 46.9 along the horizontal.
      node.width *= 1 / Math.abs(uy);
    }
  }

  /**
   * p1 to p3 lead from the line through the middle of the start cap to its edge on the strip; p4
   * to p6 do the reverse at the other end. p2 and p5 are the corners that the bends are drawn
   * towards.
   */
  private findPoints(start: Vec2, end: Vec2): Vec2[] {
    const [startCap, , endCap] = this.trackNodes;
    const { goodsRoot } = this.panel;
    const side = end.x > start.x ? 1 : -1;
    const up = end.y > start.y ? 1 : -1;
    /** a point of a cap: -1 to 1 from edge to edge */
    const at = (cap: SceneNode, x: number, y: number): Vec2 => {
      // Taking the anchor out makes the result the same wherever a cap's anchor is. The way
      // through world space brings in the skew.
      const place = cap.toWorld(cap.width * (0.5 - cap.anchorX + x / 2), cap.height * (0.5 - cap.anchorY + y / 2));
      return goodsRoot.toLocal(place.x, place.y);
    };
    return [
      at(startCap, -side, 0),
      at(startCap, 0, 0),
      at(startCap, 0, up),
      at(endCap, 0, -up),
      at(endCap, 0, 0),
      at(endCap, side, 0),
    ];
  }

  private addControls({ x, y }: Vec2, end: Vec2): void {
    const isRight = end.x > x;
    const isUp = end.y > y;
    const { goodsRoot, trackCloseNode, trackDirNode } = this.panel;
    const add = (template: SceneNode, dx: number, dy: number) => {
      const node = template.clone();
      node.active = true;
      node.setPosition(x + dx, y + dy);
      goodsRoot.addChild(node, 2);
      return node;
    };
    this.buttonClose = add(trackCloseNode, isRight ? 25 : -25, isRight && !isUp ? 25 : -25);
    this.dirGuide = add(trackDirNode, isRight ? -35 : 35, 0);
    // The template is used as it is for a track down to the right and mirrored for the other
    // directions.
    if (!isRight) this.dirGuide.scaleX *= -1;
    if (isUp) this.dirGuide.scaleY *= -1;
    Tools.registerTouchHandler(this.buttonClose, (touch) => {
      if (touch.isClick()) this.destroy();
    });
  }

  // ---- carrying a head

  /** moves the item on; true once it has left the track */
  moveWithTrack(item: SceneNode, speed: number, dt: number): boolean {
    // Time picks the stage, and its share of that stage gives place and angle. When the time is up
    // the item stays where the last step put it, and the caller moves it on from there.
    const [p1, p2, p3, p4, p5, p6] = this.points;
    if (this.usedTime < 0) this.enter(item, speed);
    this.usedTime += dt;
    const [first, second, third] = this.stages;
    const { usedTime, targetAngle } = this;
    if (usedTime <= first) {
      const share = usedTime / first;
      item.position = bezierLerp(p1, p2, p3, share, { x: 0, y: 0 });
      item.angle = lerpAngle(0, targetAngle, share);
    } else if (usedTime <= first + second) {
      const share = (usedTime - first) / second;
      item.setPosition(p3.x + (p4.x - p3.x) * share, p3.y + (p4.y - p3.y) * share);
      item.angle = targetAngle;
    } else if (usedTime <= first + second + third) {
      const share = (usedTime - first - second) / third;
      item.position = bezierLerp(p4, p5, p6, share, { x: 0, y: 0 });
      item.angle = lerpAngle(targetAngle, 0, share);
    } else return true;
    return false;
  }

  /**
   * A bend is timed by its two straight legs. The curve itself is shorter, so the head is a little
   * slower there than on the straight.
   */
  private enter(item: SceneNode, speed: number): void {
    const [p1, p2, p3, p4, p5, p6] = this.points;
    this.stages = [
      (apart(p1, p2) + apart(p2, p3)) / speed,
      apart(p3, p4) / speed,
      (apart(p4, p5) + apart(p5, p6)) / speed,
    ];
    // The angle tilts the item without turning it over. At a slope of about 40 degrees, a track
    // down to the right gives -40. To the left acos returns about 140, which becomes 40 on the way
    // down and -40 on the way up.
    const slope = Math.acos((p4.x - p3.x) / (apart(p3, p4) || 1)) * DEGREES;
    const { fromIndex, toIndex } = this;
    if (this.moveDir > 0) this.targetAngle = toIndex - LINES > fromIndex ? -slope : slope;
    else this.targetAngle = fromIndex - LINES < toIndex ? 180 - slope : slope - 180;
    // The head is usually past p1 when it is noticed. Starting the clock with that distance keeps
    // it from jumping back.
    this.usedTime = Math.abs(item.x - p1.x) / speed;
  }
}
