/*
 * Lists what stands in the streets and turns it into one flat list of placements. A spot is the
 * name of a thing followed by all its places, and `spread` makes one placement of each place. Most
 * places are written out, while lamps at crossings, bollards, planters and hedges are reckoned
 * from rows and columns. Those rows repeat numbers of `ROADS` in `plan` instead of reading them,
 * so whoever moves a road must change them here too. `FRUIT_TREES` is exported on its own and is
 * not part of the list.
 */
import { type Spot, spread } from './Thing';

/** Where everything in the streets stands, from the plan's upper left corner. */

const SHOPS: Spot[] = [
  ['HousePavilion', [330, 322]],
  ['HouseBank', [1225, 510]],
  ['CottageRed', [1495, 508]],
  ['HouseFlats', [2130, 510]],
  ['HouseSupermarket', [225, 1350]],
  ['BuildingStore', [590, 1350]],
  ['HousePub', [1215, 1350]],
  ['BuildingCutStone', [1475, 1350]],
  ['HouseFishMarket', [2130, 1350]],
  ['HouseSubway', [235, 2190]],
  ['CottageBlue', [590, 2188]],
  ['HouseStage', [1320, 1996]],
  ['HouseClinic', [2130, 2190]],
  ['HouseWarehouse', [235, 3020]],
  ['CottageGreen', [590, 3016]],
  ['HouseAuction', [1260, 3020]],
  ['HouseContainer', [2085, 3000]],
  ['Containers', [1520, 3006]],
];

/** neighbours share neither wall nor roof */
const BACK_ROWS: Spot[] = [
  ['TownHouse1', [100, 1060], [1470, 1060], [2030, 1900], [1480, 262], [345, 3486]],
  ['TownHouse2', [320, 1064], [350, 2738], [2236, 2738]],
  ['TownHouse3', [560, 1058], [345, 1900], [1150, 2740], [2240, 3490]],
  ['TownHouse4', [1140, 1062], [580, 1904], [2030, 2736]],
  ['TownHouse5', [2030, 1062], [100, 1902], [590, 2744], [1440, 3490]],
  ['TownHouse6', [2240, 1904], [110, 2742], [1135, 268]],
  ['TownHouse7', [1420, 2744], [110, 3488], [2020, 3486]],
  ['TownHouse8', [2240, 1058], [590, 3490], [1180, 3488]],
];

/** those that bear more than leaves: worth a shake every day; the first is the old one in the park */
export const FRUIT_TREES: [x: number, y: number][] = [
  [500, 330],
  [688, 2060],
  [2318, 1970],
  [1956, 1170],
  [2382, 880],
  [2262, 2998],
  [1446, 3022],
  [2390, 2330],
];

/** What goes on above the park and the blocks of the north, and below the gardens of the south: see `MAP`. */
const BEYOND: Spot[] = [
  ['TownHouse1', [110, 3778]],
  ['TownHouse2', [1150, -64], [590, 3776]],
  ['TownHouse3', [312, -66], [1180, 3780]],
  ['TownHouse4', [96, -62], [2244, -62], [345, 3780]],
  ['TownHouse5', [1424, -60], [2030, 3778]],
  ['TownHouse6', [2034, -66], [2240, 3776]],
  ['TownHouse7', [1430, 3776]],
  ['TreeGreen', [672, -70], [1310, 3670]],
  ['TreeLight', [1290, -52], [466, 3674]],
  ['TreeDark', [620, -150], [228, 3676]],
  ['TreeBlossom', [452, -48], [700, 3560]],
  ['TreeOrange', [1564, -44], [1064, 3580]],
  ['Pine', [2140, -40], [1574, 3600]],
  ['BushFlower', [628, -28], [1040, 3520], [468, 3524], [2130, 3526]],
  ['BushBlue', [204, -36], [1330, 3524], [230, 3526]],
  ['StreetLamp', [2352, -150], [2352, 3260], [2352, 3560]],
];

/**
 * All these places lie inside the blocks of `BLOCKS`, off the roads, and left of the promenade at
 * 2340; a new one should keep to that. A kind may come up in several lists, since each only adds
 * places: `TreeGreen` has seven here and two more in `BEYOND`.
 */
const TREES: Spot[] = [
  ['TreeGreen', [1320, 250], [445, 1074], [225, 1924], [2138, 1920], [1276, 2760], [1964, 400], [468, 3372]],
  [
    'TreeLight',
    [44, 320],
    [1070, 380],
    [1590, 330],
    [215, 1076],
    [2318, 1130],
    [680, 1950],
    [232, 2764],
    [1560, 2780],
    [2316, 2850],
    [228, 3380],
    [1310, 3376],
  ],
  ['TreeDark', [1305, 1090], [2140, 1084], [1076, 1790], [1566, 1800], [2316, 330], [24, 1960]],
  ['TreeGinkgo', [430, 70], [1390, 400], [672, 1084], [462, 1916], [680, 2794], [688, 1200]],
  ['TreeSmall', [30, 1130], [1070, 1100], [1964, 1970], [1070, 2800], [2226, 2846], [1590, 1170]],
  ['TreeOrange', [1968, 2830], [1360, 1130], [700, 2910], [1566, 3384]],
  ['TreeBlossom', [664, 330], [1100, 1870], [1540, 1876], [230, 520], [2290, 440]],
  ['Pine', [1392, 1168], [2190, 1150], [2270, 120], [1975, 110], [1540, 2810]],
  ['Willow', [52, 232], [420, 214]],
  ['Bush', [1240, 1130], [1960, 1080], [2210, 2800], [90, 1180], [1450, 360]],
  ['BushFlower', [150, 470], [360, 1140], [540, 1136], [2070, 1136], [300, 1990], [1350, 2830], [2100, 2830]],
  ['BushBlue', [620, 470], [140, 1990], [540, 1990], [2090, 1990], [470, 2830], [1200, 340]],
];

/**
 * The first twelve stand at the six crossings, above the upper kerb on both sides of the road that
 * runs down. A road is 170 wide, so x - 34 and x + 204 are both 34 away from its kerbs: the
 * crossing at 790, 590 gets lamps at 756, 560 and 994, 560. The others are placed one by one,
 * those at 2352 along the edge of the promenade. This is a single spot, not a list of them.
 */
const LAMPS: Spot = [
  'StreetLamp',
  ...[790, 1680].flatMap((x) =>
    [590, 1430, 2270].flatMap((y): [number, number][] => [
      [x - 34, y - 30],
      [x + 204, y - 30],
    ]),
  ),
  [300, 566],
  [1393, 566],
  [461, 1356],
  [461, 3026],
  [1060, 3080],
  [1640, 3080],
  [2352, 160],
  [2352, 980],
  [2352, 1390],
  [2352, 1800],
  [2352, 2130],
  [2352, 2620],
  [2352, 2940],
];

/** across the roads where they end, at the promenade, at the park's upper edge and on the southern path */
const bollards = Array.from({ length: 5 }, (_, i) => 24 + i * 32).flatMap((step): [number, number][] => [
  ...[590, 1430, 2270].map((top): [number, number] => [2352, top + step]),
  ...[790, 1680].flatMap((left): [number, number][] => [
    [left + step, 14],
    [left + step, 3196],
  ]),
]);

/** flowers close the pavements where the city ends */
const inRow = (y: number, ...row: number[]) => row.map((x): [number, number] => [x, y]);

/**
 * Some of these follow numbers kept elsewhere. Lifebelts stand 28 and pier signs 36 above the base
 * lines in `PIERS`: 1560 gives 1532 and 1524. The three rickshaws stand near the three `STANDS`.
 * Five bollards, 24 to 152 from the kerb, fill a road 170 wide. At 3196 the two kinds of planter
 * take turns along the pavements and leave out 650 to 1040 and 1620 to 1960, where the bollards of
 * the two roads stand; a gap in either row would open the edge of the city.
 */
const FURNITURE: Spot[] = [
  ['Bollard', ...bollards],
  ['Bench', [540, 470], [2398, 260], [2398, 1110], [2398, 1980], [2398, 2560], [1130, 2178], [1510, 2178], [150, 366]],
  ['Bin', [716, 1392], [1606, 2236], [1034, 552], [1916, 1392], [664, 2236], [2362, 2700], [766, 3062]],
  // where their drivers wait
  ['Rickshaw', [350, 612]],
  ['RickshawLeft', [1366, 2294], [1996, 2206]],
  ['BikeStand', [610, 566], [1110, 2255]],
  ['Mailbox', [1392, 514], [716, 2192]],
  ['VendingMachine', [2390, 2476]],
  ['NoticeBoard', [1092, 2090]],
  ['Hydrant', [774, 1010], [1668, 2700], [1862, 960]],
  ['ParasolRed', [1036, 1352], [2420, 1240]],
  ['ParasolBlue', [2420, 2040], [2420, 700]],
  ['BusStop', [170, 574]],
  ['Swing', [592, 250]],
  ['Slide', [640, 200]],
  ['MooringPost', [2534, 1864]],
  ['Lifebelt', [2524, 392], [2524, 1532], [2524, 2732]],
  ['PierSignUpper', [2560, 384]],
  ['PierSignMiddle', [2560, 1524]],
  ['PierSignDown', [2560, 2724]],
  ['ChalkboardPub', [1282, 1358]],
  ['ChalkboardFish', [1944, 1358]],
  ['Scooter', [1892, 2700]],
  ['ScooterMint', [704, 3026], [1400, 514]],
  ['Truck', [356, 3040]],
  ['SignpostNorth', [984, 800]],
  ['SignpostMiddle', [1874, 1640]],
  ['SignpostSouth', [1874, 2480]],
  ['Planter', ...inRow(12, 545, 1000, 1890, 2394), ...inRow(3196, 60, 296, 532, 1040, 1272, 1504, 1960, 2188, 2394)],
  ['PlanterWarm', ...inRow(12, 748, 1640, 2476), ...inRow(3196, 178, 414, 650, 1156, 1388, 1620, 2074, 2302, 2476)],
];

/** hedges close the lawns towards the streets behind them */
const HEDGES: Spot[] = [14, 860, 1700, 2540, 3236, 3556].map(
  (y): Spot => [
    'Hedge',
    ...[62, 202, 342, 482, 622, 1118, 1258, 1398, 1530, 2006, 2146, 2262]
      .filter((x) => !(y === 1700 && x > 1000 && x < 1650))
      .map((x): [number, number] => [x, y]),
  ],
);

/**
 * `LAMPS` goes in whole because it is one spot, while the other lists are unpacked. No corner is
 * given to `spread`, as these places are already on the plan, unlike furniture in a room. The
 * hedges add 68 placements: six rows of twelve, less the four that the row at 1700 leaves out
 * above the stage.
 */
export const STREET_THINGS = spread([...SHOPS, ...BACK_ROWS, ...BEYOND, ...TREES, LAMPS, ...FURNITURE, ...HEDGES]);
