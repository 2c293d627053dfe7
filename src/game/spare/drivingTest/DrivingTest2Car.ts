/*
 * Drives a car seen from above and stops its front at obstacles. An update changes the speed,
 * moves the two axles along a line or an arc, puts the body between them and lets the wheels
 * follow. lateUpdate works the other way round and places axles and wheels from the body, so a
 * body held back by an obstacle or moved from outside pulls the rest along. Both directions rest
 * on distances that start measures, so start has to come first. Pedals, gear, steering angle and
 * collision flag are plain fields that are read afresh in every step.
 */
import { type Collider, Component, PhysicsWorld, PolygonCollider, type SceneNode, type Vec2 } from '../../../engine';
import { calcIntersectPointForLine, calcRadian } from '../../../zbframework/utils/tools/geometry';

export type Gear = 'P' | 'D' | 'R';

/**
 * In seconds. A frame of 0.1 counts as 0.032, so after a stutter the car falls behind instead of
 * leaping ahead.
 */
const LONGEST_STEP = 0.032;
/**
 * In km/h, the lower end of the range that speedPerHour keeps; speedMax is the upper one.
 */
const REVERSE_MAX = -15;
const KMH = 3.6;
/** steering below it goes straight on, in degrees */
const STRAIGHT = 0.1;
const DEGREES = 180 / Math.PI;

const apart = (a: Vec2, b: Vec2) => Math.hypot(a.x - b.x, a.y - b.y);

/** A car seen from above, steered by its front axle, in real units: its body is as long as a real car. */
export class DrivingTest2Car extends Component {
  /** the car that started last */
  static instance: DrivingTest2Car | null = null;

  // parts of the template
  body!: SceneNode;
  frontWheelsAxis!: SceneNode;
  backWheelsAxis!: SceneNode;
  frontWheelLeft!: SceneNode;
  frontWheelRight!: SceneNode;
  backWheelLeft!: SceneNode;
  backWheelRight!: SceneNode;
  frontWheelLeftAnchor!: SceneNode;
  frontWheelRightAnchor!: SceneNode;
  backWheelLeftAnchor!: SceneNode;
  backWheelRightAnchor!: SceneNode;
  initAngle = 0;
  steeringRatio = 14;
  /** km/h */
  speedMax = 30;

  /** units a second, below 0 backwards */
  curSpeed = 0;
  /** of the front wheels against their axle, in degrees; to the left above 0 */
  curSteeringWheelAngle = 0;
  gearState: Gear = 'P';
  bActiveAccelerate = false;
  bActiveBrake = false;
  /** km/h a second, while no pedal is pressed */
  speedDamp = 0;
  extraSpeedDamp = 0;
  bCollisionSomething = false;
  bStopUpdate = false;
  bSafetyBeltActive = false;
  turnSingleState = '';
  /** metres */
  carBodyLen = 4.419;
  /** seconds from 0 to 100 km/h */
  hundredAccelerate = 12.39;
  /** metres from 100 km/h to 0 */
  hundredBrake = 42.79;

  // measured at the start
  back2Body: Vec2 = { x: 0, y: 0 };
  front2Body: Vec2 = { x: 0, y: 0 };
  bodyRatio = 0;
  frontWheelAxisRadius = 0;
  disFront2Body = 0;
  originPosition: Vec2 = { x: 0, y: 0 };

  // ---- for the scene that drives it

  get speedPerHour(): number {
    return this.curSpeed * this.metresPerUnit * KMH;
  }
  set speedPerHour(value: number) {
    // Clamped in km/h first, then converted. A body 441.9 units high gives 0.01 metres per unit,
    // so 30 km/h becomes 30 / 3.6 / 0.01, about 833 units a second.
    this.curSpeed = Math.max(REVERSE_MAX, Math.min(this.speedMax, value)) / KMH / this.metresPerUnit;
  }

  convertPixelsToKilometers(units: number): number {
    return (units * this.metresPerUnit) / 1000;
  }

  reset(): void {
    this.body.position = this.originPosition;
    this.bActiveAccelerate = this.bActiveBrake = false;
    this.turnSingleState = 'none';
    this.gearState = 'P';
    this.curSpeed = 0;
    this.bSafetyBeltActive = false;
    this.body.angle = this.initAngle;
    // An update computes the body from the axles, so they have to follow at once; left behind,
    // they would draw the body back to where it was.
    this.lateUpdate();
  }

  /** whether the car stands wholly inside a zone */
  isColliderContainBody(zone: Collider): boolean {
    const box = zone.worldBox;
    // Only the first two children of the body are compared, by their bounding boxes, so their
    // order in the template matters. Touching edges count as inside, and a child without a polygon
    // collider makes the answer false.
    return this.body.children.slice(0, 2).every((part) => {
      const inner = part.getComponent(PolygonCollider)?.worldBox;
      if (!inner) return false;
      const fits = (from: number, length: number, innerFrom: number, innerLength: number) =>
        innerFrom >= from && innerFrom + innerLength <= from + length;
      return fits(box.x, box.width, inner.x, inner.width) && fits(box.y, box.height, inner.y, inner.height);
    });
  }

  /** whether it can stand in the way: neither a part of the car nor a zone on the ground */
  isObstacle({ node, sensor }: Collider): boolean {
    return !sensor && !this.isOwn(node);
  }

  // ---- life

  override onLoad(): void {
    this.originPosition = { ...this.body.position };
  }

  override start(): void {
    DrivingTest2Car.instance = this;
    const { body, frontWheelsAxis, backWheelsAxis } = this;
    // placeBody looks for the body on the line between the axles, so all three must share one x
    // before anything is measured.
    frontWheelsAxis.x = backWheelsAxis.x = body.x;
    // The radius below is measured to the right front wheel, which must already stand at its
    // anchor.
    this.placeWheels();
    this.frontWheelAxisRadius = apart(frontWheelsAxis, this.frontWheelRight);
    // Both offsets are differences in the space of this node, but fromBody reads them as points
    // inside the body. They are therefore taken before the body is turned to initAngle.
    this.back2Body = { x: backWheelsAxis.x - body.x, y: backWheelsAxis.y - body.y };
    this.front2Body = { x: frontWheelsAxis.x - body.x, y: frontWheelsAxis.y - body.y };
    const back = Math.hypot(this.back2Body.x, this.back2Body.y);
    // With the back axle 120 units and the front axle 180 units away this is 0.4: the body's
    // origin lies 40 % of the way from back to front.
    this.bodyRatio = back / (back + Math.hypot(this.front2Body.x, this.front2Body.y));
    body.angle = this.initAngle;
    this.lateUpdate();
    this.disFront2Body = apart(this.frontPlace(), body.toWorld(0, 0));
  }

  override onDestroy(): void {
    // A car that started later may already hold the field, and the older one must not clear it.
    if (DrivingTest2Car.instance === this) DrivingTest2Car.instance = null;
  }

  override update(dt: number): void {
    // lateUpdate has no such check, so axles and wheels keep following the body while this is set.
    if (this.bStopUpdate) return;
    const step = Math.max(0, Math.min(LONGEST_STEP, dt));
    this.changeSpeed(step);
    if (Math.abs(this.curSteeringWheelAngle) < STRAIGHT) this.goStraight(step);
    else this.turn(step);
    this.placeBody();
    // Turned only after placeBody, which compares the old and the new front at the same angle.
    this.body.angle = this.backWheelsAxis.angle;
    this.placeWheels();
  }

  /** the body is where the car really is: axles and wheels follow it */
  override lateUpdate(): void {
    const { body, frontWheelsAxis, backWheelsAxis } = this;
    backWheelsAxis.position = this.fromBody(this.back2Body);
    frontWheelsAxis.position = this.fromBody(this.front2Body);
    frontWheelsAxis.angle = backWheelsAxis.angle = body.angle;
    this.placeWheels();
  }

  // ---- speed

  private get metresPerUnit(): number {
    return this.carBodyLen / this.body.height;
  }

  private slow(amount: number): void {
    const speed = this.speedPerHour;
    // Works on the size of the speed and ends at 0, so slowing down never reverses the car: -3
    // km/h less 5 is 0, not 2.
    this.speedPerHour = Math.sign(speed) * Math.max(0, Math.abs(speed) - amount);
  }

  private changeSpeed(step: number): void {
    // Stopping from 100 km/h within d metres takes 100 * 100 / (2 * d), which is 5000 / d, and a
    // further division by 3.6 gives km/h a second. With 42.79 metres the pedal takes off about
    // 32.5 km/h a second, and a collision 3.6 times as much, about 117.
    const brake = 5000 / this.hundredBrake;
    if (this.bCollisionSomething) this.slow(brake * step);
    if (this.bActiveBrake) this.slow((brake / KMH) * step);
    else if (this.bActiveAccelerate) {
      // With 12.39 seconds to 100 km/h, D adds about 8 km/h a second and R takes as much off. P
      // gives 0 and leaves the speed alone.
      const way = { D: 1, R: -1, P: 0 }[this.gearState];
      if (way) this.speedPerHour += (way * 100 * step) / this.hundredAccelerate;
    } else this.slow(this.speedDamp * step);
    // Counts only as on or off. A step of 0.016 seconds takes off 3.2 % of the speed.
    if (this.extraSpeedDamp) this.slow(2 * Math.abs(this.speedPerHour) * step);
  }

  // ---- way

  private goStraight(step: number): void {
    const { frontWheelsAxis: front, backWheelsAxis: back } = this;
    const length = apart(front, back) || 1;
    const dx = ((front.x - back.x) / length) * this.curSpeed * step;
    const dy = ((front.y - back.y) / length) * this.curSpeed * step;
    front.setPosition(front.x + dx, front.y + dy);
    back.setPosition(back.x + dx, back.y + dy);
  }

  /** both axles turn around the point where their lines cross */
  private turn(step: number): void {
    const { frontWheelsAxis: front, backWheelsAxis: back, curSteeringWheelAngle, frontWheelAxisRadius: radius } = this;
    // The line of the front axle, turned by the steering angle, runs through front and aside.
    // Where it meets the line through the back wheels lies the centre of the curve. Nearly
    // parallel lines would meet extremely far away, hence the straight way below STRAIGHT.
    const alongAxle = { x: this.frontWheelRight.x - front.x, y: this.frontWheelRight.y - front.y };
    const steered = calcRadian(alongAxle, radius) + curSteeringWheelAngle / DEGREES;
    const aside = { x: front.x + radius * Math.cos(steered), y: front.y + radius * Math.sin(steered) };
    const { x, y } = calcIntersectPointForLine(
      front.position,
      aside,
      this.backWheelLeft.position,
      this.backWheelRight.position,
    );
    const centre = { x, y };
    const frontRadius = apart(centre, front);
    const backRadius = apart(centre, back);
    const frontAngle = calcRadian({ x: front.x - x, y: front.y - y }, frontRadius);
    const backAngle = calcRadian({ x: back.x - x, y: back.y - y }, backRadius);
    const isRight = curSteeringWheelAngle < 0;
    // Arc divided by radius: 200 units a second for 0.03 seconds on a radius of 300 turn the car
    // by 0.02 radians, about 1.1 degrees.
    const turned = ((this.curSpeed * step) / frontRadius) * (isRight ? -1 : 1);
    front.setPosition(x + frontRadius * Math.cos(frontAngle + turned), y + frontRadius * Math.sin(frontAngle + turned));
    back.setPosition(x + backRadius * Math.cos(backAngle + turned), y + backRadius * Math.sin(backAngle + turned));
    // In a left turn the back axle lies to the right of the centre, so its direction from there is
    // the car's angle. In a right turn it lies on the opposite side, which the 180 degrees make up
    // for.
    front.angle = back.angle = (backAngle + turned) * DEGREES + (isRight ? 180 : 0);
  }

  private placeBody(): void {
    const { body, bodyRatio, frontWheelsAxis: front, backWheelsAxis: back } = this;
    const from = this.frontPlace();
    body.setPosition(back.x + (front.x - back.x) * bodyRatio, back.y + (front.y - back.y) * bodyRatio);
    const to = this.frontPlace();
    const { stage } = this.node;
    // The ray covers the whole way of the front in this step, so a thin obstacle between two
    // positions is still found.
    const hit = stage && PhysicsWorld.of(stage).ray(from, to, (other) => this.isObstacle(other));
    if (!hit) return;
    // the front stops at what stands in the way
    const length = apart(from, to);
    // Scales the step to the length between front and body. If the front moved 4 units and that
    // length is 100, the share is 25, which puts the body 100 units behind the hit.
    const share = this.disFront2Body / length;
    const place = { x: hit.x + (from.x - to.x) * share, y: hit.y + (from.y - to.y) * share };
    body.position = body.parent?.toLocal(place.x, place.y) ?? place;
  }

  private isOwn(node: SceneNode | null): boolean {
    for (let at = node; at; at = at.parent) if (at === this.node) return true;
    return false;
  }

  private frontPlace(): Vec2 {
    return (this.body.getChildByName('front') ?? this.body).toWorld(0, 0);
  }

  private fromBody({ x, y }: Vec2): Vec2 {
    const place = this.body.toWorld(x, y);
    return this.node.toLocal(place.x, place.y);
  }

  private placeWheels(): void {
    const { frontWheelsAxis, backWheelsAxis } = this;
    const steered = frontWheelsAxis.angle + this.curSteeringWheelAngle;
    const wheels: [wheel: SceneNode, anchor: SceneNode, angle: number][] = [
      [this.frontWheelLeft, this.frontWheelLeftAnchor, steered],
      [this.frontWheelRight, this.frontWheelRightAnchor, steered],
      [this.backWheelLeft, this.backWheelLeftAnchor, backWheelsAxis.angle],
      [this.backWheelRight, this.backWheelRightAnchor, backWheelsAxis.angle],
    ];
    for (const [wheel, anchor, angle] of wheels) {
      // The way through world coordinates lets an anchor have another parent than its wheel.
      const place = anchor.toWorld(0, 0);
      wheel.position = this.node.toLocal(place.x, place.y);
      wheel.angle = angle;
    }
  }
}
