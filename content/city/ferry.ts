import * as boat from '../art/city/ferry';
import * as quay from '../art/city/quayside';
import { Sketch } from '../art/city/Sketch';
import { chance, group } from '../art/draw';
import { HAS_ITS_HELM, HELM_IS_LENT, HOME, IN_REPAIR, RAN_AWAY, SAILS_AGAIN, WAITS_FOR_ALL } from '../quests/lastFerry';
import { FAR_LAMPS } from './farBank';
import { toWorld } from './plan';
import type { Placement, Point, Thing } from './Thing';

/** The ferry 河畔号: what it is in which part of the story, where it lies, and who stands where aboard. */

/** the middle of the waterline */
const BERTH: Point = { x: 2764, y: 1900 };
/** below the second bridge */
const HIDEOUT: Point = { x: 2764, y: 3140 };
/** Those aboard stand between two things of the street, its far side and its near one: so far behind is the first. */
const DECK = 110;

/** Where 老七 stops on the quay, from the far side of the ferry, y up: what the ferry says is said by him. */
export const PASSER_BY: Point = { x: -360, y: 236 };
/** and how far he has come by then */
export const HIS_WAY = 200;

/** Who has a place aboard, from the middle of the waterline, y down. The seat beside the helm is the player's. */
const SEATS: Record<string, Point> = {
  // whoever has something to say sits where nobody's face is behind the words
  NPCQiShiYu: { x: -42, y: -96 },
  NPCZhaoDeYi: { x: 4, y: -98 },
  NPCYeShuangEr: { x: 48, y: -98 },
  NPCWuChuMan: { x: 90, y: -94 },
  NPCJiaYiFang: { x: 128, y: -86 },
  NPCJiangNan: { x: 164, y: -72 },
  role: { x: -46, y: -42 },
  NPCJiangJiang: { x: 4, y: -40 },
  NPCHunHun: { x: 54, y: -42 },
};

const atlas = 'ferry';
const rocking = 'game/city/ferry/rock';
/** from the quay to the stern */
const plank = group(-236, -78, quay.ferryPlank());
const behind = (...parts: string[]) => new Sketch().add(group(0, DECK, parts.join('')));
/** lanterns: softer than street lamps, or the water around would look like day */
function lit(sketch: Sketch): Sketch {
  for (const x of [-120, -20, 60, 140]) sketch.glow(x, DECK - 120, 94, '#c9b0b4');
  return sketch;
}
const onDeck = (x: number, y: number) => ({ x, y: -(y + DECK) });
const shining = (frame: string, { x, y }: Point, more: object = {}) => ({
  frame: `game/city/evening/${frame}`,
  x,
  y,
  ...more,
});
/** its upper end lies at the lamp's foot */
const onWater = { anchorY: 0.96 };
const unlit = { opacity: 0 };

/** Lights that the town lets float: they spread down the river, past the lower pier, and none touches another. */
const FLOATS: Point[] = [];
for (const next = chance(77); FLOATS.length < 26; ) {
  const t = next();
  const light = { x: Math.round(2600 + t * 380 + next() * 200), y: Math.round(2070 + t * 860) };
  if (FLOATS.every(({ x, y }) => Math.hypot(x - light.x, y - light.y) > 64)) FLOATS.push(light);
}
function floating({ x, y }: Point, i: number) {
  const clip = `game/city/ferry/float${(i % 3) + 1}`;
  return shining(i % 2 ? 'pinkLight' : 'yellowLight', toWorld(x, y), {
    use: { FrameAnimation: { clip } },
  });
}

const rope = { frame: 'game/city/evening/rope', anchorX: 1, ...onDeck(-172, -62), scaleX: 0.9, angle: 12 };

export const FERRY_THINGS: Record<string, Thing> = {
  FerryHome: { sketch: new Sketch().add(boat.ferryHome(), boat.ferryRipples()), clip: rocking, atlas: 'houseboat' },
  FerryMending: {
    sketch: new Sketch().add(plank, boat.ferryBack('mending'), boat.ferryFront('mending'), boat.ferryRipples()),
    clip: rocking,
    atlas,
  },
  Ferry: {
    sketch: lit(behind(boat.ferryBack('ready'))),
    parts: {
      plank: behind(plank),
      helm: behind(boat.ferryHelm()),
      stool: behind(group(-126, -56, boat.ferryStool())),
    },
    nodes: {
      rope,
      // sits there only when it sails
      helmsman: { path: '2d/spine/npc_13', animation: 'steer', ...onDeck(-126, -62), scaleX: -1, ...unlit },
      // only passes by, for the sixth time
      passing: { path: '2d/spine/npc_13', animation: 'walk', x: PASSER_BY.x, active: false },
      standing: { path: '2d/spine/npc_13', animation: 'idle', ...PASSER_BY, active: false },
      // where a scene has brought it, and what is seen of it
      way: {},
      eye: { x: -14, y: 47, scale: 0.73 },
      ...Object.fromEntries(Object.entries(SEATS).map(([who, { x, y }]) => [who, onDeck(x, y)])),
    },
    clip: rocking,
    atlas,
  },
  // few ever see it so
  FerryLent: {
    sketch: lit(behind(plank, boat.ferryBack('ready'), group(-126, -56, boat.ferryStool()))),
    nodes: { rope },
    clip: rocking,
    atlas: 'lentFerry',
  },
  FerryFront: { sketch: new Sketch().add(boat.ferryFront('ready'), boat.ferryRipples()), clip: rocking, atlas },
  // they lie flat: their base line is where everybody is already before them
  FerryShoes: { sketch: new Sketch().add(group(0, 100, quay.ferryShoes())), atlas },

  // drawn over the tint of the night
  FerryShine: {
    nodes: Object.fromEntries([
      ...boat.FERRY_LANTERNS.map(([x, y], i) => [`lantern${i}`, shining('halo', onDeck(x, y + 12))]),
      ['lamp', shining('halo', onDeck(-120, -172))],
      ...[-116, 40, 172].map((x, i) => [`water${i}`, shining('lampOnWater', onDeck(x, 26), onWater)]),
    ]),
  },
  RiverShine: {
    nodes: Object.fromEntries([
      ['moon', shining('moonOnWater', toWorld(2860, 1350))],
      ...FAR_LAMPS.flatMap(({ foot: [x, y], water }, i) => [
        [`lamp${i}`, shining('halo', toWorld(x, y - 176), { scale: 1.7, ...unlit })],
        [`light${i}`, shining('lampOnWater', toWorld(...water), { ...onWater, ...unlit })],
      ]),
      ...FLOATS.map((light, i) => [`float${i}`, floating(light, i)]),
    ]),
  },
};

/** What is there only in its part of the story. */
export const FERRY_PLACEMENTS: (Placement & { when: string; speaker?: Point })[] = [
  { thing: 'FerryHome', ...BERTH, when: HOME },
  { thing: 'FerryMending', id: 1, ...BERTH, when: IN_REPAIR },
  { thing: 'FerryMending', id: 2, ...HIDEOUT, when: RAN_AWAY },
  { thing: 'Ferry', x: BERTH.x, y: BERTH.y - DECK, when: HAS_ITS_HELM, speaker: PASSER_BY },
  // without its helm
  { thing: 'FerryLent', x: BERTH.x, y: BERTH.y - DECK, when: HELM_IS_LENT },
  { thing: 'FerryFront', ...BERTH, when: SAILS_AGAIN },
  { thing: 'FerryShoes', x: 2424, y: 1792, when: WAITS_FOR_ALL },
];
