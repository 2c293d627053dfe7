/*
 * Drives a car through a small physics world and checks its speed, its turning and its contacts.
 * drive() builds the car from nodes, puts any further nodes beside it and returns the stage, the
 * root and the car. The tests then set pedals, gear, speed or steering angle on the car directly,
 * let the stage run for some seconds and read the results.
 */
import { expect, test } from 'vitest';
import { BoxCollider, instantiate } from '../../../engine';
import { ref } from '../../../engine/template/elements';
import { registerComponent } from '../../../engine/template/instantiate';
import { TestStage } from '../../../engine/test/TestStage';
import { CarPhyCollider } from './CarPhyCollider';
import { DrivingTest2Car } from './DrivingTest2Car';

/**
 * Length of the body. The two collider halves, the front node and the expected stop at the wall
 * all derive from it.
 */
const LENGTH = 100;
/**
 * The four corners in order around a rectangle centred on (x, y). half(25) thus reaches from y 0
 * to 50 and half(-25) from -50 to 0.
 */
const box = (x: number, y: number, w: number, h: number) => [
  { x: x - w / 2, y: y - h / 2 },
  { x: x + w / 2, y: y - h / 2 },
  { x: x + w / 2, y: y + h / 2 },
  { x: x - w / 2, y: y + h / 2 },
];
const wheels = ['frontWheelLeft', 'frontWheelRight', 'backWheelLeft', 'backWheelRight'];
/** the car's body in the physics world, in two halves that meet in the middle */
const half = (y: number) => ({
  PolygonCollider: { points: box(0, y, 40, LENGTH / 2) },
  RigidBody: { type: 'kinematic' as const },
  CarPhyCollider: {},
});
/**
 * Each name is both a field of the car and the name of a node below, because the car gets a ref
 * for each under the same key. Renaming one means renaming the other.
 */
const parts = ['body', 'frontWheelsAxis', 'backWheelsAxis', ...wheels, ...wheels.map((wheel) => `${wheel}Anchor`)];

function drive(...around: any[]) {
  const stage = new TestStage();
  // The tree below names its components by string, so both have to be registered before it is
  // instantiated.
  registerComponent('DrivingTest2Car', DrivingTest2Car);
  registerComponent('CarPhyCollider', CarPhyCollider);
  const root = instantiate(
    <node>
      {around}
      <node name="car" use={{ DrivingTest2Car: Object.fromEntries(parts.map((part) => [part, ref(part)])) }}>
        <node name="body" width={44} height={LENGTH}>
          <node name="nose" use={half(LENGTH / 4)} />
          <node name="tail" use={half(-LENGTH / 4)} />
          <node name="front" y={LENGTH / 2} />
        </node>
        <node name="frontWheelsAxis" y={30}>
          <node name="frontWheelLeftAnchor" x={-20} />
          <node name="frontWheelRightAnchor" x={20} />
        </node>
        <node name="backWheelsAxis" y={-30}>
          <node name="backWheelLeftAnchor" x={-20} />
          <node name="backWheelRightAnchor" x={20} />
        </node>
        {wheels.map((wheel) => (
          <node name={wheel} />
        ))}
      </node>
    </node>,
  );
  const car = root.findDeep('car')!.getComponent(DrivingTest2Car)!;
  // A collider without its car ignores contacts, so the link is made before the tree goes on the
  // stage. The front node has no such component; for it the assignment goes to an empty object.
  for (const part of car.body.children)
    Object.assign(part.getComponent(CarPhyCollider) ?? {}, { drivingTest2Car: car });
  stage.canvas.addChild(root);
  stage.run(1 / 60);
  return { stage, root, car };
}

test('pedals and gears bring the speeds of a real car', () => {
  const { stage, car } = drive();
  const after = (seconds: number) => {
    stage.run(seconds);
    return car.speedPerHour;
  };
  // The accelerator stays pressed for the rest of the driving, also while braking and in reverse.
  // It has no effect until a gear is chosen.
  car.bActiveAccelerate = true;
  expect(after(1)).toBe(0);
  car.gearState = 'D';
  expect(after(3.6)).toBeCloseTo(29.06, 0);
  // 30 is the top speed forward and -15, further down, the one in reverse. The brake ends at
  // exactly 0 and doesn't push the car backwards.
  expect(after(1)).toBeCloseTo(30, 5);
  car.bActiveBrake = true;
  expect(after(0.5)).toBeCloseTo(13.8, 0);
  expect(after(0.5)).toBe(0);
  car.bActiveBrake = false;
  car.gearState = 'R';
  expect(after(4)).toBeCloseTo(-15, 5);
  car.reset();
  expect([car.speedPerHour, car.body.y, car.gearState]).toEqual([0, 0, 'P']);
  // a long frame counts as a short one
  car.speedPerHour = 15;
  stage.run(0.1, 0.1);
  // The frame lasted 0.1 seconds, but only 0.032 of them count for the way.
  expect(car.body.y).toBeCloseTo(car.curSpeed * 0.032, 5);
});

test('the wheel turns the car around a centre at its side, and back again in reverse', () => {
  const { stage, car } = drive();
  car.speedPerHour = 15;
  // So small an angle counts as straight ahead: the body must not turn at all.
  car.curSteeringWheelAngle = 0.05;
  stage.run(0.2);
  expect(car.body.angle).toBe(0);
  car.curSteeringWheelAngle = 20;
  stage.run(0.5);
  const left = car.body.angle;
  expect(left).toBeGreaterThan(10);
  expect(car.body.x).toBeLessThan(0);
  car.speedPerHour = -15;
  // The same time at the opposite speed and the same steering angle has to undo the turn.
  stage.run(0.5);
  expect(car.body.angle).toBeCloseTo(0, 1);
  car.speedPerHour = 15;
  car.curSteeringWheelAngle = -20;
  stage.run(0.5);
  // Brings the angle into the range from -180 to 180 before comparing: 340 and -20 both become
  // -20.
  expect(((car.body.angle + 540) % 360) - 180).toBeCloseTo(-left, 1);
  // The axles start at y 30 and -30. Turning must keep them 60 apart, or the car would stretch.
  expect(
    Math.hypot(car.frontWheelsAxis.x - car.backWheelsAxis.x, car.frontWheelsAxis.y - car.backWheelsAxis.y),
  ).toBeCloseTo(60, 3);
});

// The zone reaches from y -95 to 55 and the body from -50 to 50, so it fits with 5 to spare in
// front and a short drive already takes it out. As a sensor the zone doesn't hold the car back.
test('a zone knows when it holds the car, and lets it drive out', () => {
  const { stage, root, car } = drive(
    <node name="zone" y={-20} width={60} height={150} use={{ BoxCollider: { sensor: true } }} />,
  );
  const zone = root.findDeep('zone')!.getComponent(BoxCollider)!;
  expect(car.isColliderContainBody(zone)).toBe(true);
  car.gearState = 'D';
  car.bActiveAccelerate = true;
  stage.run(2);
  expect([car.isColliderContainBody(zone), Math.round(car.speedPerHour)]).toEqual([false, 16]);
});

// The wall's near side is at 400 - 20 = 380 and the nose is 50 ahead of the body's centre, so the
// car must stop at y 330.
test('the nose stops at a wall, and the car is slowed until it has backed away', () => {
  const { stage, car } = drive(<node name="wall" y={400} width={400} height={40} use={{ BoxCollider: {} }} />);
  car.gearState = 'D';
  car.bActiveAccelerate = true;
  stage.run(2);
  // Checked on the way as well, since the two halves of the body touch each other and must not
  // count as a collision.
  expect(car.bCollisionSomething).toBe(false);
  stage.run(4);
  expect(car.body.y).toBeCloseTo(400 - 20 - LENGTH / 2, 0);
  expect([car.bCollisionSomething, Math.round(car.speedPerHour)]).toEqual([true, 0]);
  car.gearState = 'R';
  // The accelerator is still pressed, so changing the gear is enough to back away. Reaching -15
  // again shows that the contact no longer slows the car.
  stage.run(4);
  expect([car.bCollisionSomething, Math.round(car.speedPerHour)]).toEqual([false, -15]);
});
