/*
 * Builds the table that turns a template's name into a `Thing`: how it is drawn and, for many, the
 * ground it takes up. It is all made once, when the module loads, as smaller tables that are
 * spread into one at the end. Town houses are generated from rows and named by their place in the
 * list, so a row put in the middle renames those behind it. Their ground follows from the row: a
 * width of 190 without a flat roof gives foot(170, 165), a flat one of 210 gives foot(190, 115).
 */
import * as house from '../art/city/houses';
import * as prop from '../art/city/props';
import { mooringPost } from '../art/city/quayside';
import { Sketch } from '../art/city/Sketch';
import { chance } from '../art/draw';
import { RESIDENTS } from '../cast';
import { downRiver, MAP, WATER } from './plan';
import { box, foot, type Thing } from './Thing';

/**
 * All that stands in the streets, by the name of its template. Houses stand on closed ground, beyond which their outlines
 * don't reach. They count when one is moved into the street, and are so deep that whoever is behind it looks over the roof.
 */

const TOWN: Record<string, Thing> = Object.fromEntries(
  (
    [
      ['#ffe1b8', '#e8633f', '#5f9e74', 190, false, false],
      ['#d5ecf7', '#4f7fbf', '', 210, true, true],
      ['#fff0c2', '#3c9c78', '#c98a4b', 200, false, false],
      ['#e6e0f5', '#8a62c9', '', 190, false, true],
      ['#ffd3c4', '#b0574a', '', 190, false, true],
      ['#e3efd2', '#c9803f', '#5f9e74', 190, false, false],
      ['#ffe1b8', '#4f7fbf', '#d97a4a', 215, false, true],
      ['#fff0c2', '#b0574a', '', 180, true, false],
    ] as const
  ).map(([wall, roof, shutters, width, flat, flowers], i) => [
    `TownHouse${i + 1}`,
    {
      sketch: house.townHouse({ wall, roof, shutters, width, flat, flowers }),
      solid: foot(width - 20, flat ? 115 : 165),
    },
  ]),
);

/**
 * Here the ground is written by hand beside the sketch, so the two have to be changed together.
 * The cottages keep the margin of the town houses, 20 less than the drawn width: 190 goes with
 * foot(170, 165) and 212 with foot(192, 165). The stage and the pavilion use `box`, whose numbers
 * lie on both sides of zero.
 */
const HOUSES: Record<string, Thing> = {
  HouseBank: { sketch: house.bank(), solid: foot(300, 210) },
  HouseFlats: { sketch: house.flats(), solid: foot(340, 385) },
  HouseSupermarket: { sketch: house.supermarket(), solid: foot(390, 155) },
  // its licence goes when tickets may not be sold
  BuildingStore: { sketch: house.kiosk(), parts: { art07: house.licence() }, solid: foot(176, 140) },
  HousePub: { sketch: house.pub(), solid: foot(280, 210) },
  BuildingCutStone: { sketch: house.stoneStall(), solid: foot(210, 95) },
  HouseFishMarket: { sketch: house.fishMarket(), solid: foot(370, 125) },
  HouseSubway: { sketch: house.subway(), solid: foot(370, 130) },
  HouseStage: { sketch: house.stage(), solid: box(-262, -260, 262, 34) },
  HouseClinic: { sketch: house.clinic(), solid: foot(320, 195) },
  HouseWarehouse: { sketch: house.warehouse(), solid: foot(390, 145) },
  HouseAuction: { sketch: house.auction(), solid: foot(350, 165) },
  HouseContainer: { sketch: house.containerHome(), solid: foot(280, 100) },
  HousePavilion: { sketch: house.pavilion(), solid: box(-100, -34, 100, 10) },
  CottageRed: {
    sketch: house.cottage({ width: 190, wall: '#ffd9c2', roof: '#d9534a', door: '#a9653f' }),
    solid: foot(170, 165),
  },
  CottageBlue: {
    sketch: house.cottage({ width: 212, wall: '#d5ecf7', roof: '#4f7fbf', door: '#d9784a' }),
    solid: foot(192, 165),
  },
  CottageGreen: {
    sketch: house.cottage({ width: 212, wall: '#fff0c2', roof: '#3c9c78', door: '#8c5543' }),
    solid: foot(192, 165),
  },
  Containers: { sketch: house.containerStack('#2fabf0', '#f4524a'), solid: foot(130, 65) },
};

/**
 * One object for all trees, whatever their scale, from 0.72 up to the 1.42 of InteractiveTree1. A
 * change to it moves the ground of every one of them, so a tree with a thicker trunk needs a foot
 * of its own.
 */
const trunkFoot = foot(24, 14, 2);
const PLANTS: Record<string, Thing> = {
  TreeGreen: { sketch: prop.tree(0.92, '#5bb04a'), solid: trunkFoot },
  TreeLight: { sketch: prop.tree(0.84, '#77be49'), solid: trunkFoot },
  TreeDark: { sketch: prop.tree(0.98, '#3fa05c'), solid: trunkFoot },
  TreeGinkgo: { sketch: prop.tree(0.86, '#f2b53c'), solid: trunkFoot },
  TreeSmall: { sketch: prop.tree(0.72, '#6fbb4c'), solid: trunkFoot },
  TreeOrange: { sketch: prop.tree(0.78, '#4fa657', '#ff9430'), solid: trunkFoot },
  TreeBlossom: { sketch: prop.tree(0.84, '#f7a8bf', '#ffd9e4'), solid: trunkFoot },
  Pine: { sketch: prop.pine(0.92), solid: trunkFoot },
  Willow: { sketch: prop.willow(0.96), solid: trunkFoot },
  Bush: { sketch: prop.bush(84), solid: foot(80, 12, 2) },
  BushFlower: { sketch: prop.bush(74, '#6fc05a', '#ff8fb0'), solid: foot(70, 12, 2) },
  BushBlue: { sketch: prop.bush(66, '#58ad62', '#9fc7ff'), solid: foot(62, 12, 2) },
  Hedge: { sketch: prop.hedge(140) },
  Planter: { sketch: prop.planter(92, ['#ff8fb0', '#ffd54a', '#fff']), solid: foot(92, 16, 2) },
  PlanterWarm: { sketch: prop.planter(78, ['#ff9430', '#f4524a', '#ffd54a']), solid: foot(78, 16, 2) },
};

/**
 * What has no `solid` here claims no ground: besides the posts these are the signs, the
 * chalkboards, the scooters and the truck. Both rickshaws have the same foot, as turning the
 * shafts round leaves the width at 150.
 */
const STREET: Record<string, Thing> = {
  // posts are too thin to stop anybody
  StreetLamp: { sketch: prop.streetLamp() },
  Bollard: { sketch: prop.bollard() },
  Bench: { sketch: prop.bench(), solid: foot(112, 26) },
  Bin: { sketch: prop.bin(), solid: foot(32, 12) },
  // with its shafts to the right, and to the left
  Rickshaw: { sketch: prop.rickshaw(1), solid: foot(150, 14) },
  RickshawLeft: { sketch: prop.rickshaw(-1), solid: foot(150, 14) },
  BikeStand: { sketch: prop.bikeStand(), solid: foot(184, 16, 2) },
  Mailbox: { sketch: prop.mailbox(), solid: foot(34, 12) },
  VendingMachine: { sketch: prop.vendingMachine(), solid: foot(64, 18) },
  NoticeBoard: { sketch: prop.noticeBoard(), solid: foot(96, 10) },
  Hydrant: { sketch: prop.hydrant() },
  ParasolRed: { sketch: prop.parasolTable('#f0603a'), solid: foot(92, 26, 2) },
  ParasolBlue: { sketch: prop.parasolTable('#2fabf0'), solid: foot(92, 26, 2) },
  BusStop: { sketch: prop.busStop(), solid: foot(150, 16) },
  Swing: { sketch: prop.swing(), solid: foot(128, 14) },
  Slide: { sketch: prop.slide(), solid: foot(116, 14, 2) },
  MooringPost: { sketch: new Sketch().add(mooringPost()) },
  Lifebelt: { sketch: prop.lifebelt() },
  PierSignUpper: { sketch: prop.pierSign('上游钓台') },
  PierSignMiddle: { sketch: prop.pierSign('中游钓台') },
  PierSignDown: { sketch: prop.pierSign('下游钓台') },
  ChalkboardPub: { sketch: prop.chalkboard('今日酒') },
  ChalkboardFish: { sketch: prop.chalkboard('鲜') },
  Scooter: { sketch: prop.vehicle('motor-scooter', 84) },
  ScooterMint: { sketch: prop.vehicle('motor-scooter', 84, { '#f92f60': '#36c2a0', '#ca0b4a': '#279780' }) },
  Truck: { sketch: prop.vehicle('delivery-truck', 150) },
  SignpostNorth: { sketch: prop.signpost('春晖路', '银杏道') },
  SignpostMiddle: { sketch: prop.signpost('灯笼街', '长桥道') },
  SignpostSouth: { sketch: prop.signpost('滨河步道', '码头路') },
};

/** where one sits to fish, near the end of a pier */
const fishingSpot: Thing = { sketch: prop.fishingGear(), nodes: { pos: { x: 52, y: -4 } } };

const LIGHTS = 64;

/** as large as the river */
const RIVER = { size: { width: MAP.width - WATER, height: MAP.height }, anchor: { x: 0, y: 1 } };
/** what moves on it; y on the plan */
const moving = (frame: string, x: number, y: number, clip = frame) => ({
  frame: `game/city/river/${frame}`,
  x,
  y: downRiver(y),
  use: { FrameAnimation: { clip: `game/city/${clip}` } },
});

/** light on the waves */
function glitter(): Thing['nodes'] {
  // All lights draw from this one source, two numbers a round: first for y, then for x. Another
  // call in the loop, or the two in a different order, gives the lights other places.
  const next = chance(21);
  const nodes: Thing['nodes'] = {};
  for (let i = 0; i < LIGHTS; i++) {
    // The remainder is 0 for every fourth light, starting with the first: 16 of the 64 sparkle,
    // the other 48 glint.
    const frame = i % 4 ? 'glint' : 'sparkle';
    // Each light has its own strip of the river, a 64th of its height, and chance only shifts it
    // from there. With next() at 0.5, light 10 lies 10.5 strips below MAP.top on the plan, so no
    // stretch of water stays dark.
    const y = Math.round(MAP.top + ((i + next()) * MAP.height) / LIGHTS);
    // The three clips take turns: lights 0, 1 and 2 get shimmer1, shimmer2 and shimmer3, and light
    // 3 begins again. As the frames go by fours and the clips by threes, both frames meet all
    // three clips. The names have to exist in river.clips.ts.
    nodes[`light${i}`] = moving(frame, Math.round(70 + next() * 320), y, `shimmer${(i % 3) + 1}`);
  }
  return nodes;
}

/**
 * The three fishing places share one object, so a change to `fishingSpot` reaches them all.
 * InteractiveTree1 keeps its crown as a part, apart from the trunk; both are drawn at 1.42 and
 * have to stay equal to fit. `water` and `boats` spread the same RIVER, so positions in one mean
 * the same in the other.
 */
const USED: Record<string, Thing> = {
  // as large as the light is drawn when it is widest
  DoorLight: { size: { width: 102, height: 34 }, anchor: { x: 0.5, y: 1 }, parts: { spriteLight: prop.doorLight() } },
  FishingPosUpper: fishingSpot,
  FishingPosMiddle: fishingSpot,
  FishingPosDown: fishingSpot,
  InteractiveTree1: {
    sketch: new Sketch().add(prop.trunk(1.42)),
    solid: trunkFoot,
    parts: { leaf: new Sketch().add(prop.crown(1.42, '#58b04c', '#f4524a')) },
  },
  WaterPuddle: { sketch: prop.puddle() },
  water: { ...RIVER, nodes: glitter() },
  boats: {
    ...RIVER,
    nodes: {
      sailboat: moving('sailboat', 320, 900),
      motorboat: moving('motorboat', 330, 2200),
      ducks: moving('ducks', 290, 1400),
    },
  },
};

/** Cut-out figures of the people who live here. */
const FIGURES: Record<string, Thing> = Object.fromEntries(
  RESIDENTS.map(({ tag, spineId }): [string, Thing] => [
    tag,
    { skeleton: `2d/spine/${spineId}`, size: { width: 72, height: 115 }, anchor: { x: 0.5, y: 0 } },
  ]),
);

/**
 * Where two tables have the same name, the later one wins without a word. A resident whose tag
 * equals a template's name would replace that template, since FIGURES comes last.
 */
export const STREET_KINDS: Record<string, Thing> = {
  ...HOUSES,
  ...TOWN,
  ...PLANTS,
  ...STREET,
  ...USED,
  ...FIGURES,
};
