import { icon } from '../draw';
import type { Picture } from '../Picture';

/** What the player's figure carries. */
const gear = (name: string, width: number, svg: string, height = width): Picture => ({
  path: `2d/people/gear/${name}`,
  width,
  height,
  svg,
  atlas: 'people',
});

/** only the roof of it: the stick is behind the head */
const umbrella = (name: string, colour: string) =>
  gear(name, 108, icon('umbrella', 0, -7, 108, { '#8d65c5': colour, '#433b6b': colour }), 51);

const pictures: Picture[] = [
  umbrella('umbrella', '#ff8a3d'),
  umbrella('umbrella101', '#4fa8e8'),
  umbrella('umbrella102', '#ff7fa8'),
  gear('flashlight', 22, icon('flashlight', 0, 0, 22)),
  gear('shock', 36, icon('red-exclamation-mark', 0, 0, 36)),
];
export default pictures;
