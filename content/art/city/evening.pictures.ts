import { group } from '../draw';
import { picturesIn } from '../Picture';
import { rope } from './quayside';
import { halo, lampOnWater, moonOnWater, waterLight } from './riverLights';
import { CITY_SCALE } from './Sketch';

/** What moves by itself in the evening of the last ferry. */
const picture = picturesIn('game/city/evening', 'ferry', CITY_SCALE);

/** a paper light with the air and the water that it lights */
const float = (name: string, colour: string) =>
  picture(
    name,
    84,
    104,
    group(6, 0, halo(), 0.6) + group(42, 42, waterLight(colour)) + group(42, 56, lampOnWater(44, 22)),
  );

export default [
  picture('rope', 64, 8, rope()),
  picture('halo', 120, 120, halo()),
  picture('lampOnWater', 92, 140, group(46, 6, lampOnWater(130, 50))),
  picture('moonOnWater', 72, 112, group(36, 34, moonOnWater())),
  float('pinkLight', '#ff9fb8'),
  float('yellowLight', '#ffd58a'),
];
