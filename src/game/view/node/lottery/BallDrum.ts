/*
 * Simulates balls bouncing in a circle around the origin of their nodes' space. Positions live in
 * the nodes themselves, while velocity and spin are kept beside them. Each update moves every
 * ball, then separates those that overlap, and last brings strays back inside the wall. Between
 * start and stop slow balls are kicked on; otherwise gravity and stronger damping let them settle,
 * so update must keep being called after stop.
 */
import type { SceneNode } from '../../../../engine';
import { Tools } from '../../../../zbframework/utils/Tools';

interface Flying {
  node: SceneNode;
  vx: number;
  vy: number;
  spin: number;
}

const RADIUS = 150;
const BALL = 21;
const GRAVITY = 520;
const BOUNCE = 0.86;
/** slower balls get another kick while the drum turns */
const SLOWEST = 500;
const KICK = 1000;
/** steps that a ball can't jump through another in */
const LONGEST_STEP = 1 / 60;

const either = (value: number) => (Tools.random() < 0.5 ? value : -value);

/** Thirty balls in a round drum. They only dance: what comes out is settled elsewhere. */
export class BallDrum {
  private readonly balls: Flying[];
  private bTurning = false;

  constructor(nodes: readonly SceneNode[]) {
    this.balls = nodes.map((node, i) => {
      const angle = i * 2.4;
      // The square root spreads the balls evenly over the area instead of crowding the middle.
      // Ball 0 sits in the centre; the last of thirty is about 127 out, within the limit of 129.
      const distance = Math.sqrt(i / nodes.length) * (RADIUS - BALL);
      node.setPosition(Math.cos(angle) * distance, Math.sin(angle) * distance);
      return { node, vx: either(Tools.random(150, 250)), vy: Tools.random(-250, -150), spin: 10 };
    });
  }

  start(): void {
    this.bTurning = true;
    for (const ball of this.balls) this.kick(ball);
  }

  stop(): void {
    this.bTurning = false;
  }

  private kick(ball: Flying): void {
    Object.assign(ball, { vx: either(KICK), vy: either(KICK), spin: 300 });
  }

  update(dt: number): void {
    // A long frame is cut short, so the drum runs slower rather than wilder. A fresh kick is about
    // 1414 units a second, or some 24 a step, well under a ball's width of 42.
    const step = Math.min(dt, LONGEST_STEP);
    for (const ball of this.balls) {
      if (this.bTurning && Math.hypot(ball.vx, ball.vy) < SLOWEST) this.kick(ball);
      this.fly(ball, step);
    }
    this.part();
    // Comes after part, which may have pushed a ball through the wall.
    for (const ball of this.balls) keepInside(ball);
  }

  private fly(ball: Flying, dt: number): void {
    // At a full step this keeps about 99.8% of the speed while turning and 98% afterwards.
    const damping = 1 - dt * (this.bTurning ? 0.1 : 1.2);
    if (!this.bTurning) ball.vy -= GRAVITY * dt;
    ball.vx *= damping;
    ball.vy *= damping;
    ball.spin *= damping;
    ball.node.setPosition(ball.node.x + ball.vx * dt, ball.node.y + ball.vy * dt);
    ball.node.angle += ball.spin * dt;
  }

  /** pushes balls apart and lets them pass on their speed */
  private part(): void {
    const { balls } = this;
    for (let i = 0; i < balls.length; i++) {
      for (let j = i + 1; j < balls.length; j++) {
        const [a, b] = [balls[i], balls[j]];
        const dx = b.node.x - a.node.x;
        const dy = b.node.y - a.node.y;
        // Two balls on the same spot would divide by zero; with 1 the direction is 0 0, and they
        // stay together until something else moves one.
        const distance = Math.hypot(dx, dy) || 1;
        if (distance >= 2 * BALL) continue;
        const [nx, ny] = [dx / distance, dy / distance];
        // Half of what is missing, as both balls give way: at a distance of 30 each moves 6, which
        // makes 42.
        const overlap = BALL - distance / 2;
        a.node.setPosition(a.node.x - nx * overlap, a.node.y - ny * overlap);
        b.node.setPosition(b.node.x + nx * overlap, b.node.y + ny * overlap);
        const speed = (a.vx - b.vx) * nx + (a.vy - b.vy) * ny;
        // Balls already moving apart are left alone, or they would be pulled together again.
        if (speed <= 0) continue;
        // Each ball takes 0.86 of the closing speed, so 100 towards each other becomes 72 apart.
        a.vx -= speed * nx * BOUNCE;
        a.vy -= speed * ny * BOUNCE;
        b.vx += speed * nx * BOUNCE;
        b.vy += speed * ny * BOUNCE;
      }
    }
  }
}

function keepInside(ball: Flying): void {
  const { node } = ball;
  const distance = Math.hypot(node.x, node.y);
  // Also keeps a ball in the very centre from dividing by zero below.
  if (distance <= RADIUS - BALL) return;
  const [nx, ny] = [node.x / distance, node.y / distance];
  node.setPosition(nx * (RADIUS - BALL), ny * (RADIUS - BALL));
  const speed = ball.vx * nx + ball.vy * ny;
  if (speed <= 0) return;
  // Only the outward part is turned back: 100 outwards becomes 86 inwards, while speed along the
  // wall stays.
  ball.vx -= speed * nx * (1 + BOUNCE);
  ball.vy -= speed * ny * (1 + BOUNCE);
}
