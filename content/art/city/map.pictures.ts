import { MAP } from '../../city/plan';
import { STREET_THINGS } from '../../city/streets';
import { STREET_KINDS } from '../../city/things';
import { group } from '../draw';
import type { Picture } from '../Picture';
import { groundSvg } from './ground';

const TILE = 1024;
/** tiles hold flat colours only: more pixels would cost memory and show nothing new */
const TILE_SCALE = 1;
const WHOLE_SCALE = 0.3;
/** the map that one looks at is a quarter of the city */
const PLAN = 0.25;

/** Square pieces of the ground; row 0 is the lowest, the last column and the top row are cut to the map's edge. */
function tiles(ground: string): Picture[] {
  const pictures: Picture[] = [];
  for (let row = 0; row * TILE < MAP.height; row++) {
    for (let column = 0; column * TILE < MAP.width; column++) {
      const width = Math.min(TILE, MAP.width - column * TILE);
      const height = Math.min(TILE, MAP.height - row * TILE);
      const top = MAP.bottom - row * TILE - height;
      const name = `map${row}_${column}`;
      pictures.push({
        path: `game/_mapBg/map/${name}`,
        width,
        height,
        svg: group(-column * TILE, -top, ground),
        atlas: `tiles/${name}`,
        scale: TILE_SCALE,
      });
    }
  }
  return pictures;
}

/** the city as seen from above, everything standing included */
function plan(ground: string): string {
  const standing = [...STREET_THINGS].sort((a, b) => a.y - b.y);
  return group(
    0,
    -MAP.top * PLAN,
    ground + standing.map(({ thing, x, y }) => group(x, y, STREET_KINDS[thing].sketch?.svg ?? '')).join(''),
    PLAN,
  );
}

export default (): Picture[] => {
  const ground = groundSvg();
  const whole = plan(ground);
  const width = MAP.width * PLAN;
  const height = MAP.height * PLAN;
  const half = Math.ceil(width / 2);
  const atlas = 'plan';
  return [
    ...tiles(ground),
    {
      path: 'game/_mapBg/mapSmall/map',
      width: MAP.width,
      height: MAP.height,
      svg: group(0, -MAP.top, ground),
      atlas: 'tiles/whole',
      scale: WHOLE_SCALE,
    },
    { path: '2d/ui/smallDialog/map', width, height, svg: whole, atlas },
    { path: '2d/ui/smallDialog/bg1', width: half, height, svg: whole, atlas: `${atlas}/left`, scale: 1 },
    {
      path: '2d/ui/smallDialog/bg2',
      width: width - half,
      height,
      svg: group(-half, 0, whole),
      atlas: `${atlas}/right`,
      scale: 1,
    },
  ];
};
