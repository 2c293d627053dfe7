import { jsx, type Spec } from '../../../src/engine/jsx-runtime';
import { AXLES, BELOW, FLEET, heightOf, LENGTH, WHEEL } from '../../art/vehicles/fleet';

/** Cars that drive: two wheels, then the parking ticket. Origin on the road under the middle. */

const templates: Record<string, Spec> = {};
for (const [name, vehicle] of Object.entries(FLEET)) {
  const height = heightOf(vehicle);
  const wheel = (x: number, i: number) =>
    jsx('sprite', { name: `wheel${i + 1}`, frame: '2d/vehicle/wheel', x, y: WHEEL / 2 });
  templates[`game/car/${name}`] = jsx('sprite', {
    name,
    frame: `2d/vehicle/${name}`,
    width: LENGTH,
    height: height + BELOW,
    anchorY: BELOW / (height + BELOW),
    children: [
      ...AXLES.map(wheel),
      jsx('sprite', { name: 'ticket', frame: '2d/vehicle/ticket', x: -34, y: height * 0.62, angle: 12, scaleY: 0 }),
    ],
  });
}
export default templates;
