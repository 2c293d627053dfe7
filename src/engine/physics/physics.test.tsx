/*
 * Runs small scenes on a test stage and checks where bodies end up, which contacts are told and
 * what rays hit. Each test builds its own world from nodes, and those that need movement let
 * frames pass before they look. The things hang under a node that is off the origin: their places
 * are local to it, while rays and their hits are in the space of the scene.
 */
import { describe, expect, it } from 'vitest';
import { BoxCollider, instantiate, PhysicsWorld, PolygonCollider, RigidBody, type Spec } from '../index';
import { TestStage } from '../test/TestStage';

function build(...things: Spec[]) {
  const stage = new TestStage();
  const world = instantiate(
    <node name="world" x={40} y={-70}>
      {things}
    </node>,
  );
  stage.canvas.addChild(world);
  const find = (name: string) => world.findDeep(name)!;
  return { stage, world, find, physics: PhysicsWorld.of(stage) };
}

/**
 * Props replace whole fields: a given linearVelocity takes the place of both 120 and 60.
 */
const walker = (props: object = {}) => (
  <node
    name="walker"
    width={20}
    height={20}
    use={{ RigidBody: { linearVelocity: { x: 120, y: 60 }, fixedRotation: true, ...props }, BoxCollider: {} }}
  />
);

describe('physics', () => {
  it('moves bodies by their velocity on any frame rate and stops them at walls, along which they slide', () => {
    for (const dt of [1 / 60, 1 / 30, 1 / 120]) {
      const { stage, find } = build(
        walker(),
        // a wall of two pieces, whose joint must not hold the walker
        <node name="wall" x={100} y={-60} width={40} height={150} use={{ BoxCollider: {} }} />,
        <node x={100} y={90} width={40} height={150} use={{ BoxCollider: {} }} />,
      );
      const node = find('walker');
      const { linearVelocity } = node.getComponent(RigidBody)!;
      stage.run(0.5, dt);
      expect(node.x).toBeCloseTo(60, 0);
      expect(node.y).toBeCloseTo(30, 0);
      for (let frame = Math.round(1 / dt); frame > 0; frame--) {
        // Given anew before each frame, so the walker keeps pressing against the wall while it
        // slides.
        linearVelocity.x = 120;
        stage.run(dt, dt);
      }
      // The wall's face is at 100 - 20 = 80 and half the walker is 10, which leaves 70. Along the
      // wall it goes on: 30 + 60 = 90.
      expect(node.x).toBeCloseTo(70, 0);
      expect(node.y).toBeCloseTo(90, 0);
    }
  });

  it('slides along turned and hollow outlines without getting in', () => {
    const { stage, find, physics } = build(
      walker({ linearVelocity: { x: 200, y: 0 } }),
      <node x={200} y={40} width={20} height={300} angle={-45} use={{ BoxCollider: {} }} />,
      <node
        name="yard"
        x={0}
        y={300}
        use={{
          PolygonCollider: {
            points: [
              { x: -100, y: -100 },
              { x: 100, y: -100 },
              { x: 100, y: 100 },
              { x: 80, y: 100 },
              { x: 80, y: -80 },
              { x: -80, y: -80 },
              { x: -80, y: 100 },
              { x: -100, y: 100 },
            ],
          },
        }}
      />,
    );
    const node = find('walker');
    const body = node.getComponent(RigidBody)!;
    // The velocity points to the right alone, so y changes just by sliding along what is in the
    // way.
    for (let i = 0; i < 90; i++) {
      body.linearVelocity.x = 200;
      body.linearVelocity.y = 0;
      stage.frame(1 / 60);
    }
    expect(Math.abs(node.y)).toBeGreaterThan(50);
    // written places count: into the yard, whose inside is free
    node.setPosition(0, 300);
    body.linearVelocity = { x: 0, y: -300 };
    stage.run(1);
    // The yard's floor ends at 300 - 80 = 220, and half the walker's height on top makes 230. A
    // yard taken as one convex shape would not let it in there.
    expect([Math.round(node.x), Math.round(node.y)]).toEqual([0, 230]);
    // Walker, turned wall and yard: a hollow outline counts as one collider, however many convex
    // pieces it needs.
    expect(physics.colliderCount).toBe(3);
    find('yard').active = false;
    expect(physics.colliderCount).toBe(2);
  });

  it('lets the lighter of two bodies give way', () => {
    const { stage, find } = build(
      walker({ linearVelocity: { x: 1, y: 0 } }),
      <node name="cart" x={30} width={60} height={60} use={{ RigidBody: { fixedRotation: true }, BoxCollider: {} }} />,
    );
    stage.frame(1 / 60);
    // The two overlap by 10 at the start. Areas of 400 and 3600 share that as 9 to 1, so the
    // walker goes back 9 and the cart 1; the step of 1/60 is lost in the rounding.
    expect(find('walker').x).toBeCloseTo(-9, 0);
    expect(find('cart').x).toBeCloseTo(31, 0);
  });

  it('tells the beginning and the end of contacts, by sensors, by leaving and by removal', () => {
    const { stage, find } = build(
      walker({ linearVelocity: { x: 100, y: 0 } }),
      <node name="zone" x={50} width={20} height={20} use={{ BoxCollider: { sensor: true, tag: 7 } }} />,
      <node name="wall" x={150} width={20} height={20} use={{ BoxCollider: {} }} />,
    );
    const log: string[] = [];
    const node = find('walker');
    for (const type of ['contactbegin', 'contactend']) {
      node.on(type, (other: BoxCollider, own: BoxCollider) => {
        expect(own.node).toBe(node);
        // "contact" has seven letters, so "begin" or "end" is left.
        log.push(`${other.node.name} ${type.slice(7)}`);
      });
    }
    stage.run(3);
    // The zone reaches from 40 to 60, so the walker enters it at x = 30 and leaves it at 70. The
    // wall's face at 140 stops it at 130, after 1.3 of the 3 seconds, and that contact lasts.
    expect(log).toEqual(['zone begin', 'zone end', 'wall begin']);
    find('wall').destroy();
    // No frame runs in between: the removal itself has to tell the end.
    expect(log[3]).toBe('wall end');
  });

  it('begins no contact with what the listener of another one has just taken away', () => {
    const coin = (name: string) => <node name={name} width={20} height={20} use={{ BoxCollider: { sensor: true } }} />;
    const { stage, find } = build(walker({ linearVelocity: { x: 0, y: 0 } }), coin('a'), coin('b'));
    const log: string[] = [];
    find('walker').on('contactbegin', ({ node }: BoxCollider) => {
      log.push('begin');
      // Both coins lie on the walker from the start. Whichever is told first takes the other away,
      // so the test holds for either order.
      find(node.name === 'a' ? 'b' : 'a').destroy();
    });
    find('walker').on('contactend', () => log.push('end'));
    stage.run(0.1);
    expect(log).toEqual(['begin']);
  });

  it('reports overlaps of watched shapes that have no body', () => {
    const piece = (name: string, x: number) => (
      <node name={name} x={x} width={20} height={20} use={{ BoxCollider: { watched: true, sensor: true } }} />
    );
    const { stage, find } = build(piece('a', 0), piece('b', 50));
    const log: string[] = [];
    for (const type of ['contactbegin', 'contactstay', 'contactend']) find('a').on(type, () => log.push(type));
    stage.frame(0.02);
    // With widths of 20, a distance of 15 overlaps by 5, and the later 25 leaves a gap of 5.
    find('b').x = 15;
    stage.frame(0.02);
    stage.frame(0.02);
    find('b').x = 25;
    stage.frame(0.02);
    expect(log).toEqual(['contactbegin', 'contactstay', 'contactend']);
  });

  it('casts rays to the closest hit, none without length or from inside', () => {
    const { physics, find, world } = build(
      <node name="far" x={200} width={20} height={20} use={{ BoxCollider: {} }} />,
      <node name="near" x={100} scale={2} use={{ CircleCollider: { radius: 10 } }} />,
      <node x={50} width={20} height={20} use={{ BoxCollider: { sensor: true } }} />,
    );
    const at = (x: number) => world.toWorld(x, 0);
    const hit = physics.ray(at(0), at(300))!;
    expect(hit.collider.node).toBe(find('near'));
    // A radius of 10 at scale 2 is 20, so the circle begins at 100 - 20 = 80. The sensor from 40
    // to 60 lies on the way and does not count.
    expect(hit.x).toBeCloseTo(at(80).x);
    expect(physics.ray(at(150), at(300))!.collider.node.name).toBe('far');
    expect(physics.ray(at(0), at(0))).toBeNull();
    // 200 is the middle of the far box, so this ray starts inside it.
    expect(physics.ray(at(200), at(400))).toBeNull();
    expect(physics.ray(at(0), at(60))).toBeNull();
  });

  it('keeps bouncing balls inside a drum', () => {
    // The inner faces are at 220 - 20 = 200. There a side needs a length of about 107 to meet its
    // neighbours and has 140, so the corners are closed.
    const drum = Array.from({ length: 12 }, (_, i) => ({ angle: (i * 30 * Math.PI) / 180 }));
    const { stage, find } = build(
      ...drum.map(({ angle }, i) => (
        <node
          name={`side${i}`}
          x={Math.cos(angle) * 220}
          y={Math.sin(angle) * 220}
          width={40}
          height={140}
          angle={i * 30}
          use={{ BoxCollider: { restitution: 1 } }}
        />
      )),
      ...drum.map(({ angle }, i) => (
        <node
          name={`ball${i}`}
          x={Math.cos(angle) * 120}
          y={Math.sin(angle) * 120}
          use={{
            RigidBody: { linearVelocity: { x: 1000, y: 1000 * (i % 2 ? 1 : -1) } },
            CircleCollider: { radius: 20, restitution: 1 },
          }}
        />
      )),
    );
    stage.run(5);
    const far = drum.map((_, i) => Math.hypot(find(`ball${i}`).x, find(`ball${i}`).y));
    // A ball of radius 20 touches a side with its middle at 180, and reaches about 186 in a
    // corner.
    expect(Math.max(...far)).toBeLessThan(200);
    expect(Math.hypot(...Object.values(find('ball0').getComponent(RigidBody)!.linearVelocity))).toBeGreaterThan(50);
  });

  it('copies bodies and colliders with the node', () => {
    const { stage, world, find } = build(walker({ linearVelocity: { x: 60, y: 0 } }));
    const copy = find('walker').clone();
    // A polygon without corners must not disturb the copy, which still has to reach 60.
    copy.addComponent(PolygonCollider, { points: [] });
    copy.y = 100;
    world.addChild(copy);
    stage.run(1);
    expect(copy.x).toBeCloseTo(60, 0);
    // With one shared object, whatever changes the speed of one walker would change the other's
    // too.
    expect(copy.getComponent(RigidBody)!.linearVelocity).not.toBe(
      find('walker').getComponent(RigidBody)!.linearVelocity,
    );
    const [first, second] = [find('walker'), copy].map((node) => node.getComponent(BoxCollider)!);
    expect(second.number).not.toBe(first.number);
    // Both move along x alone, so the 100 between them stays.
    expect(second.shapes[0].pos.y - first.shapes[0].pos.y).toBe(100);
  });
});
