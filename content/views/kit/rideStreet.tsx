import type { SpineId } from '../../schema/ids';
import { CityThing, Light } from './city';

/** What a rickshaw passes. Measures are those of the screen: x along the street, the foot of each row below its middle. */

/** things of the city, by their name there */
type Stand = [thing: string, x: number, scale?: number];
type Walker = [figure: SpineId, x: number, animation: string];

/** feet of the trees, the houses, the lamps, of whoever walks there, of whoever walks here, and of the hedge */
const ROWS = { trees: -66, houses: -84, kerb: -108, there: -144, here: -466, hedge: -518 };

const TREES: Stand[] = [
  ['TreeGreen', -310, 1.35],
  ['TreeOrange', 104],
  ['TreeLight', 404, 1.3],
  ['TreeBlossom', 866],
  ['Pine', 1424, 1.1],
  ['TreeGreen', 1880, 1.35],
  ['TreeOrange', 2430],
];
const HOUSES: Stand[] = [
  ['HousePub', -130],
  ['BuildingStore', 236],
  ['HouseClinic', 626],
  ['HouseSupermarket', 1140],
  ['HouseBank', 1640],
  ['HouseFishMarket', 2150],
];
const PAVEMENT: Stand[] = [
  ['Bench', 400],
  ['Planter', 800],
  ['NoticeBoard', 1400],
  ['Bench', 1900],
];
const LAMPS = [72, 500, 900, 1340, 1780, 2360];

/** they know the player, or like rickshaws */
const THERE: Walker[] = [
  ['nvzhu01', -206, 'wave'],
  ['npc_36', 380, 'walk'],
  ['npc_02', 700, 'wave'],
  ['npc_31', 840, 'walk'],
  ['npc_03', 1360, 'wave'],
  ['npc_21', 1560, 'walk'],
  ['nvzhu03', 1980, 'wave'],
];
const HERE: Walker[] = [
  ['npc_34', 298, 'happy'],
  ['npc_33', 900, 'wave'],
  ['npc_37', 1806, 'happy'],
  ['npc_38', 2300, 'wave'],
];
const HEDGES = Array.from({ length: 14 }, (_, i) => i * 270 - 250);

const row = (things: Stand[], y: number, size: number) =>
  things.map(([thing, x, scale = size]) => <CityThing thing={thing} x={x} y={y} scale={scale} />);
const people = (walkers: Walker[], y: number, scale: number) =>
  walkers.map(([figure, x, animation]) => (
    <skeleton path={`2d/spine/${figure}`} animation={animation} anchorY={0} x={x} y={y} scale={scale} />
  ));

/** the far side of the street */
export const RideStreet = () => (
  <node>
    {row(TREES, ROWS.trees, 1.25)}
    {row(HOUSES, ROWS.houses, 1.18)}
    {row(PAVEMENT, ROWS.kerb, 1.2)}
    {LAMPS.map((x) => (
      <node x={x} y={ROWS.kerb}>
        <CityThing thing="StreetLamp" scale={1.2} />
        <Light byNight y={190} glow={{ color: 0xffd27a, radius: 230 }} />
      </node>
    ))}
    {people(THERE, ROWS.there, 1.25)}
  </node>
);

/** the near side, which passes in front of everything */
export const RideHedges = () => (
  <node>
    <skeleton path="2d/spine/gou" animation="run" anchorY={0} x={-116} y={-436} scaleX={-1.45} scaleY={1.45} />
    {people(HERE, ROWS.here, 1.45)}
    {HEDGES.map((x) => (
      <CityThing thing="Hedge" x={x} y={ROWS.hedge} scale={1.8} />
    ))}
    {HEDGES.map((x, i) => (
      <CityThing thing={i % 2 ? 'BushFlower' : 'BushBlue'} x={x + 134} y={ROWS.hedge - 4} scale={1.7} />
    ))}
    <skeleton path="2d/spine/mao" animation="idle" anchorY={0} x={96} y={-470} scale={1.45} />
  </node>
);
