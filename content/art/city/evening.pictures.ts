import { group } from '../draw';
import { picturesIn } from '../Picture';
import { rope } from './quayside';
import { halo, lampOnWater, moonOnWater, waterLight } from './riverLights';
import { CITY_SCALE } from './Sketch';

/** What moves by itself in the evening of the last ferry. */
const picture = picturesIn('game/city/evening', 'ferry', CITY_SCALE);

export default [
  picture('rope', 64, 8, rope()),
  picture('halo', 120, 120, halo()),
  picture('lampOnWater', 92, 140, group(46, 6, lampOnWater(130, 50))),
  picture('moonOnWater', 72, 112, group(36, 34, moonOnWater())),
  picture('pinkLight', 38, 34, group(19, 22, waterLight('#ff9fb8'))),
  picture('yellowLight', 38, 34, group(19, 22, waterLight('#ffd58a'))),
];
