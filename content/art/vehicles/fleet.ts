/** The cars of the city, 160 long, seen from the side. Numbers are icon units of 5. */
export interface Vehicle {
  icon: string;
  colour?: string;
  /** heights of roof and axles in the icon */
  top: number;
  axle: number;
}

const car = (colour: string): Vehicle => ({ icon: 'automobile', colour, top: 9.5, axle: 25.5 });

export const FLEET: Record<string, Vehicle> = {
  red: car('#f4524a'),
  blue: car('#2fabf0'),
  green: car('#36c26b'),
  purple: car('#9a6ae6'),
  orange: car('#ff9430'),
  white: car('#f4efe4'),
  taxi: { icon: 'taxi', top: 8.5, axle: 26.5 },
  bus: { icon: 'bus', top: 7.5, axle: 26.5 },
  truck: { icon: 'delivery-truck', top: 6.5, axle: 26.5 },
};

export const UNIT = 5;
export const LENGTH = 32 * UNIT;
/** middles of the wheels from the middle of the car */
export const AXLES = [-7.5 * UNIT, 7.5 * UNIT];
export const WHEEL = 36;

/** from roof to road */
export const heightOf = ({ top, axle }: Vehicle) => (axle + 3.5 - top) * UNIT;

/** room for the shadow under the road line */
export const BELOW = 8;
