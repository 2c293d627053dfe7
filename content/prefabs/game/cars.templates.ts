import { jsx, type Spec } from '../../../src/engine/jsx-runtime';

/** Cars that drive through the city: two wheels and the parking ticket lie over the body. */

const wheel = (x: number, y: number): Spec =>
  jsx('sprite', { name: 'wheel', frame: 'game/city/car/wheel', width: 36, height: 36, x, y });

/** y of the wheels' middle over the road */
function car(frame: string, wheelHeight: number): Spec {
  return jsx('sprite', {
    name: 'car',
    frame: `game/city/car/${frame}`,
    width: 176,
    height: 124,
    anchorY: 18 / 124,
    children: [
      wheel(-37.5, wheelHeight),
      wheel(37.5, wheelHeight),
      jsx('sprite', { name: 'ticket', frame: '2d/item/receipt', width: 22, height: 22, x: -20, y: 72, scaleY: 0 }),
    ],
  });
}

export default {
  'game/car/red': car('red', 10.5),
  'game/car/taxi': car('taxi', 5.5),
};
