import { RESIDENTS, type ResidentTag } from '../cast';
import type { PathPointId } from '../schema/ids';
import { ENTRANCES, THRESHOLD } from './doors';
import { PIER, PIERS } from './plan';
import type { RoomArea } from './roomPlan';
import { DOORMAT, inRoom, ROOM_EXIT } from './rooms';
import type { Point } from './Thing';

/**
 * Named places on the plan, for tasks, talks, routes and cut-scenes. Where one goes to meet somebody, the place is
 * beside them.
 */

const at = (x: number, y: number): Point => ({ x, y });

/** Points on the roads; cars follow them in the order of their lanes, on the right-hand side. */
const LANES = {
  // along 灯笼街 to the east and back
  PerformDaJia1: at(90, 1590),
  PerformDaJia2: at(700, 1590),
  PerformDaJia3: at(1560, 1590),
  PerformDaJia4: at(2240, 1590),
  PerformDaJia6: at(2240, 1504),
  PerformDaJia7: at(1560, 1504),
  PerformDaJia8: at(700, 1504),
  PerformDaJia9: at(90, 1504),
};

/** Middle of the pavements below the streets, and the lanes of the other two roads. */
const STREETS = {
  walkNorth1: at(300, 800),
  walkNorth2: at(1320, 800),
  walkNorth3: at(2200, 800),
  walkMiddle1: at(300, 1640),
  walkMiddle2: at(1320, 1640),
  walkMiddle3: at(2200, 1640),
  walkSouth1: at(300, 2480),
  walkSouth2: at(1320, 2480),
  walkSouth3: at(2200, 2480),
  driveNorth1: at(90, 750),
  driveNorth2: at(2240, 750),
  driveNorth3: at(2240, 664),
  driveNorth4: at(90, 664),
  driveSouth1: at(90, 2430),
  driveSouth2: at(2240, 2430),
  driveSouth3: at(2240, 2344),
  driveSouth4: at(90, 2344),
};

/** the square before the stage */
const PARTY = Object.fromEntries(
  Array.from({ length: 14 }, (_, i): [string, Point] => [
    `PerformCiShanHui${i + 1}`,
    at(1100 + (i % 7) * 72, i < 7 ? 2058 : 2222),
  ]),
) as Record<Extract<PathPointId, `PerformCiShanHui${number}`>, Point>;

/** by the name of each person, the place where one stands to talk to them */
const BESIDE_PEOPLE = Object.fromEntries(
  RESIDENTS.map(({ tag, stands: { x, y } }) => [tag, at(x + 66, y + 14)]),
) as Record<ResidentTag, Point>;

/** the middle of a light: whoever ends a walk there goes through the door */
const into = (door: number): Point => at(ENTRANCES[door][0], ENTRANCES[door][1] + THRESHOLD.height / 2);
const outOf = (area: RoomArea): Point => inRoom(area, ROOM_EXIT.x, ROOM_EXIT.y + DOORMAT.height / 2);

/** before the tackle on each pier */
const [pierUpper, pierMiddle, pierDown] = PIERS.map(({ y }) => at(PIER.seat - 60, y));
const SEATS = { pierUpper, pierMiddle, pierDown };

const THRESHOLDS = {
  intoPub: into(1),
  outOfPub: outOf('AreaPub'),
  intoClinic: into(3),
  outOfClinic: outOf('AreaClinic'),
  intoContainer: into(5),
  outOfContainer: outOf('AreaContainer'),
  intoAuction: into(9),
  outOfAuction: outOf('AreaAuction'),
  outOfHouse: outOf('AreaHouse'),
};

export const PATH_POINTS = {
  ...BESIDE_PEOPLE,
  // a new life begins 50 above it, before the houses
  role: at(470, 2268),
  // beside somebody who has fainted there
  posHelper: at(552, 2270),

  posClinicDoor: inRoom('AreaClinic', 384, 950),
  posAuctionDoor: inRoom('AreaAuction', 384, 950),
  posHouseDoor: inRoom('AreaHouse', 430, 800),
  posContainerDoor: inRoom('AreaContainer', 456, 820),
  posPubDoor: inRoom('AreaPub', 384, 970),

  // beside the light before the door: a newcomer who stands on it sees none. Before the pub there is no room beside it
  BuildingClinic: at(2043, 2252),
  BuildingLottery: at(590, 1404),
  BuildingSupermarket: at(225, 1404),
  BuildingPub: at(1215, 1436),
  BuildingBank: at(1225, 566),
  BuildingAuction: at(1347, 3094),
  BuildingRiverApartment: at(2130, 566),
  BuildingContainer: at(2018, 3050),
  BuildingWarehouse: at(166, 3088),

  hidePos1: at(100, 300),
  hidePos2: at(560, 330),
  hidePos3: at(2440, 1710),
  hidePos4: at(1640, 3050),
  hidePos5: at(750, 1000),
  hidePos6: at(1004, 1860),
  hidePos7: at(1890, 2080),
  hidePos8: at(2420, 2900),
  hidePos9: at(2420, 620),
  hidePos10: at(1890, 420),
  hidePos11: at(70, 3120),
  hidePos12: at(2300, 3110),
  hidePos13: at(1000, 350),
  hidePos14: at(80, 2246),

  // where passers-by rest, beside those whom the player comes to see
  posZhaoDeYi1: at(90, 1408),
  posZhaoDeYi2: at(1100, 1408),
  posZhaoDeYi3: at(1610, 1408),
  NPCZhaoDeYi4: at(330, 2246),
  NPCZhaoDeYi5: at(404, 562),

  // corners of the streets, good for routes
  posTask1: at(750, 800),
  posTask2: at(1000, 800),
  posTask3: at(1640, 800),
  posTask4: at(1890, 800),
  posTask5: at(750, 1640),
  posTask6: at(1000, 1640),
  posTask7: at(1640, 1640),
  posTask8: at(1890, 1640),
  posTask9: at(750, 2480),
  posTask10: at(1000, 2480),
  posTask11: at(1640, 2480),
  posTask12: at(1890, 2480),
  posTask13: at(2440, 3100),
  BuildingPavilion: at(330, 384),
  BuildingFerry: at(2440, 1800),
  Bed1: inRoom('AreaContainer', 560, 730),
  Bed2: inRoom('AreaHouse', 560, 730),
  CaoChangJiaoHu: at(592, 290),
  CaoChangJiaoHu1: at(712, 300),
  posTest5: at(750, 3100),

  poscaipiao: at(588, 1410),
  posdushi: at(1475, 1404),
  posHeBian1: at(2440, 420),
  poshepan: at(2404, 1590),
  posXiShouTai: at(2440, 2760),
  posZhenSuo1: at(2010, 2240),
  posjiuguan: at(1376, 1408),
  posPark: at(500, 432),
  posMarket: at(2130, 1404),
  posTingGongZi1: at(336, 3086),
  posJiaYiFang1: at(316, 384),
  posJiangNan1: at(2600, 1560),
  posJiangNan2: at(2440, 1900),
  posQiYiShen1: at(600, 410),

  NPCWuChuMan1: at(1306, 2064),
  NPCHunHun1: at(1476, 2092),
  NPCHunHun2: at(1000, 1980),
  NPCXiaoPengYou1: at(540, 290),
  NPCLaoNaiNai1: at(200, 400),
  NPCHeiMao: at(2098, 1400),
  NPCHeiMao1: at(2440, 1400),
  NPCManagerWang: at(1114, 3084),
  NPCQiShiYu: at(364, 442),
  NPCJiangNan: at(2404, 1590),
  TiaoJiuZuo: inRoom('AreaPub', 384, 470),

  PerformJiuGuan1: inRoom('AreaPub', 300, 480),
  PerformJiuGuan2: inRoom('AreaPub', 470, 480),
  PerformJiuGuan3: inRoom('AreaPub', 384, 620),
  PerformJiuGuan4: inRoom('AreaPub', 384, 880),
  guestPub1: inRoom('AreaPub', 590, 700),
  guestPub2: inRoom('AreaPub', 384, 760),
  guestClinic1: inRoom('AreaClinic', 530, 860),
  guestClinic2: inRoom('AreaClinic', 340, 640),

  // where people stand in cut-scenes: before the pub, in the queue for soup, and on the quay
  scenePub1: at(1184, 1402),
  scenePub2: at(1246, 1398),
  scenePub3: at(1442, 1402),
  sceneSoup1: at(176, 3130),
  sceneSoup2: at(236, 3134),
  sceneSoup3: at(296, 3130),
  sceneSoup4: at(356, 3134),
  sceneSoup5: at(416, 3130),
  sceneQuay1: at(2320, 1654),
  sceneQuay2: at(2396, 1658),
  sceneQuay3: at(2386, 1714),
  sceneQuay4: at(2450, 1708),
  sceneQuay5: at(2400, 1478),
  sceneQuay6: at(2470, 1474),
  sceneQuay7: at(2330, 1476),
  sceneQuay8: at(2480, 1580),
  sceneQuay9: at(2470, 1654),
  // where one goes aboard, beside who receives everybody there, and where those stand who wave to the ferry
  ferryPlank: at(2482, 1790),
  ferryLanding: at(2416, 1800),
  sceneFarewell1: at(2456, 1926),
  sceneFarewell2: at(2480, 1650),
  sceneFarewell3: at(2402, 1672),
  sceneFarewell4: at(2446, 1726),
  sceneFarewell5: at(2502, 1764),
  sceneFarewell6: at(2500, 2040),
  ...SEATS,
  ...PARTY,
  ...LANES,
  ...STREETS,
  ...THRESHOLDS,
  PerformFighting1: at(1000, 2100),
  PerformFighting2: at(1000, 2200),
  PerformFighting3: at(1640, 2100),
  PerformFighting4: at(1640, 2200),
} satisfies Record<PathPointId, Point>;

/** Rounds that people take through the city. They never rest where the player arrives. */
export const WALKS = {
  market: ['posTask9', 'posTask5', 'posZhaoDeYi1', 'hidePos5', 'posTask2', 'posTask6', 'posTask10'],
  park: ['NPCXiaoPengYou1', 'posTask1', 'posTask2', 'posTask3', 'NPCZhaoDeYi5'],
  river: ['posTask4', 'walkMiddle3', 'posJiangNan2', 'posTask13'],
  stage: ['PerformFighting2', 'PerformFighting4', 'posTask11', 'posTask10', 'posTask9', 'NPCZhaoDeYi4'],
  south: ['posTingGongZi1', 'posTest5', 'hidePos4', 'posTask13'],
  north: ['walkNorth1', 'posTask1', 'posTask2', 'walkNorth2', 'posTask3', 'posTask4', 'walkNorth3'],
  middle: ['walkMiddle1', 'posTask5', 'posTask6', 'walkMiddle2', 'posTask7', 'posTask8', 'walkMiddle3'],
  lower: ['walkSouth1', 'posTask9', 'posTask10', 'walkSouth2', 'posTask11', 'posTask12', 'walkSouth3'],
  // guests stay where they are, or go to the bar and back
  barLeft: ['PerformJiuGuan1'],
  barRight: ['PerformJiuGuan2'],
  pub: ['guestPub1', 'guestPub2'],
  waiting: ['guestClinic1'],
  visiting: ['guestClinic2'],
  shops: ['posTask6', 'posZhaoDeYi2', 'posZhaoDeYi3', 'posTask7', 'posTask8', 'NPCHeiMao1'],
} satisfies Record<string, PathPointId[]>;

/** The rounds of the cars; a driver may stop where the way to a shop is short. */
export const DRIVES = {
  north: ['driveNorth1', 'driveNorth2', 'driveNorth3', 'driveNorth4'],
  lanternStreet: [
    'PerformDaJia1',
    'PerformDaJia2',
    'PerformDaJia3',
    'PerformDaJia4',
    'PerformDaJia6',
    'PerformDaJia7',
    'PerformDaJia8',
    'PerformDaJia9',
  ],
  south: ['driveSouth1', 'driveSouth2', 'driveSouth3', 'driveSouth4'],
} satisfies Record<string, PathPointId[]>;
