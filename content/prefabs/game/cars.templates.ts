import { jsx, type Spec } from '../../../src/engine/jsx-runtime';
import { AXLES, BELOW, FLEET, heightOf, LENGTH, WHEEL } from '../../art/vehicles/fleet';

/** Cars that drive through the city: two wheels and the parking ticket lie over the body. */
const templates: Record<string, Spec> = {};
for (const [name, vehicle] of Object.entries(FLEET)) {
  const height = heightOf(vehicle);
  const wheel = (x: number) => jsx('sprite', { name: 'wheel', frame: '2d/vehicle/wheel', x, y: WHEEL / 2 });
  templates[`game/car/${name}`] = jsx('sprite', {
    name: 'car',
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
