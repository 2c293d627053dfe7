/** The houses on the other bank of a black night, and the windows that light up in them. x from the middle, y up. */

type Roof = 'pole' | 'flat' | 'gable';

export const HOUSES: [x: number, width: number, height: number, roof: Roof][] = [
  [-384, 76, 96, 'flat'],
  [-298, 66, 84, 'pole'],
  [-226, 58, 124, 'flat'],
  [-160, 78, 72, 'gable'],
  [-74, 54, 146, 'pole'],
  [-12, 84, 88, 'gable'],
  [80, 60, 118, 'flat'],
  [148, 74, 76, 'gable'],
  [230, 68, 132, 'pole'],
  [306, 82, 92, 'gable'],
];

const GAP = 22;
const FLOOR = 27;
/** beyond this a narrow phone sees nothing */
const SEEN = 274;

/** middles of the panes */
export const WINDOWS = HOUSES.flatMap(([left, width, height]) => {
  const count = Math.floor((width - 12) / GAP);
  const panes: { x: number; y: number }[] = [];
  for (let y = height - 22; y > 18; y -= FLOOR)
    for (let i = 0; i < count; i++) panes.push({ x: left + (width - count * GAP) / 2 + i * GAP + 11, y });
  return panes;
});

/** in the order in which they light up: scattered, never two neighbours */
export const LIGHTS = WINDOWS.map((pane, i) => ({ pane, place: (i * 37) % WINDOWS.length }))
  .sort((a, b) => a.place - b.place)
  .map(({ pane }) => pane)
  .filter(({ x }) => Math.abs(x) < SEEN);
