/*
 * Table of simple game objects, one icon each, with the size and kind that decide how they look
 * and move. Three small makers stamp the `kind` on an entry, so the table itself stays one line
 * per object. `thingSkeleton` later reads `size` and `kind` and finds the picture by the entry's
 * id, not by its icon, so `gou` and `gou_gray` can share the dog and still have a picture each.
 */
import type { SpineId } from '../../schema/ids';

/** Animals and things that move: an icon, its height, and how it behaves. */
export interface Thing {
  icon: string;
  /**
   * Serves as width and height alike, and also sets how wide the shadow is.
   */
  size: number;
  /**
   * Chooses the whole set of animations: an animal can be `sad`, a vehicle can `run`, a plain
   * thing can do neither.
   */
  kind: 'animal' | 'vehicle' | 'thing';
  /**
   * From one hex colour to the one that replaces it; undefined where the icon keeps its own
   * colours.
   */
  recolour?: Record<string, string>;
}

const animal = (icon: string, size: number, recolour?: Thing['recolour']): Thing => ({
  icon,
  size,
  kind: 'animal',
  recolour,
});
const vehicle = (icon: string, size: number, recolour?: Thing['recolour']): Thing => ({
  icon,
  size,
  kind: 'vehicle',
  recolour,
});
/**
 * `thing('pen')` gets 56. Whoever wants other colours must give the size too, as `jindan` does
 * with 50.
 */
const thing = (icon: string, size = 56, recolour?: Thing['recolour']): Thing => ({
  icon,
  size,
  kind: 'thing',
  recolour,
});

/**
 * The shades keep their order from dark to light, so that the drawing does not lose its modelling.
 */
const grey = { '#d3883e': '#8b8fa0', '#f3ad61': '#b4b8c6', '#ffdea7': '#e4e6ee' };
const black = { '#533566': '#3a3846', '#433b6b': '#2b2a36', '#635994': '#4a4858', '#321b41': '#1f1e28' };

/**
 * Partial, so a lookup by `SpineId` may give undefined.
 */
export const THINGS: Partial<Record<SpineId, Thing>> = {
  gou: animal('dog', 62),
  gou_gray: animal('dog', 62, grey),
  mao: animal('cat', 54),
  mao_tree_01: animal('black-cat', 54, black),
  mao_tree_02: animal('cat', 54),
  yingwu: animal('parrot', 44),
  zhanglang: animal('cockroach', 26),
  chongzi: animal('bug', 30),
  sanlunche: vehicle('auto-rickshaw', 130),
  jiuhuche: vehicle('ambulance', 150),
  banche: vehicle('pickup-truck', 130),
  tuiche: vehicle('shopping-cart', 70),
  longzhou: vehicle('canoe', 140),
  zaiju: vehicle('bicycle', 92),
  pinghengche_01: vehicle('kick-scooter', 74),
  pinghengche_02: vehicle('motor-scooter', 90),
  pinghengche02_01: vehicle('skateboard', 56),
  pinghengche02_02: vehicle('roller-skate', 44),
  anmo_bq: thing('relieved-face', 44),
  bangzi: thing('wood'),
  bahuoguan: thing('jar'),
  bingpi_shang: thing('flatbread'),
  bingpi_xia: thing('flatbread'),
  bi: thing('pen'),
  bocui: thing('rice-cracker'),
  bq_baofu: thing('smirking-face', 44),
  bq_xinqing: thing('grinning-face', 44),
  bz_dsb: thing('dumpling'),
  bz_sjb: thing('moon-cake'),
  bz_xrb: thing('dumpling'),
  bz_xlb: thing('dumpling', 44),
  ceramics: thing('amphora', 70),
  citie: thing('magnet'),
  cj_feng: thing('wind-face'),
  conghua: thing('herb', 40),
  danke: thing('egg', 36),
  danpi: thing('cooking'),
  ditan: thing('yellow-square', 80),
  furnace: thing('fire', 70),
  huotuichang: thing('hot-dog'),
  jiliu: thing('water-wave', 90),
  jindan: thing('egg', 50, { '#f3ad61': '#ffc62e', '#f3c07b': '#ffd95a', '#ffce7c': '#fff0a0' }),
  jingyou: thing('oil-drum', 64),
  jiqi: thing('robot', 70),
  jiqi02: thing('control-knobs', 70),
  jiqi03: thing('printer', 70),
  leida: thing('satellite-antenna', 64),
  lock: thing('locked', 60),
  manghe: thing('package', 64),
  nongzuowu: thing('ear-of-corn', 60),
  pifeng: thing('scarf', 50),
  qipao: thing('bubbles', 50),
  rousong: thing('bowl-with-spoon', 50),
  saw: thing('carpentry-saw', 64),
  shaozi: thing('spoon', 50),
  shengcai: thing('leafy-green', 50),
  shuazi: thing('paintbrush', 50),
  suishi: thing('rock', 40),
  touzi: thing('game-die', 56),
  ui_loading: thing('hourglass-done', 60),
  xiangcai: thing('herb', 40),
};
