/**
 * A picture of a part of the city, without starting the game:
 * node tools/run.mjs tools/map/preview.ts out.png [x y width height [scale [night]]], measured on the plan.
 */
import sharp from 'sharp';
import { groundSvg } from '../../content/art/city/ground';
import type { Sketch } from '../../content/art/city/Sketch';
import { group, rect } from '../../content/art/draw';
import city from '../../content/city';
import { MAP } from '../../content/city/plan';
import type { Placement } from '../../content/city/Thing';
import { NIGHT_TINT } from '../../src/game/light/daylight';
import { glowsOf } from './templates';

/**
 * Draws one thing moved to its place on the plan: the sketch at the bottom, its parts over it, and
 * the lit panes last so that nothing of the thing hides them. A thing without a sketch shows just
 * its parts.
 */
function standing({ thing: name, x, y }: Placement, night: boolean): string {
  const { sketch, parts } = city.things[name];
  const lit = night
    ? (sketch?.windows ?? []).map((w) =>
        rect(w.x, w.y, w.width, w.height, 0, '#ffdd86', `opacity="${w.soft ? 0.45 : 0.9}"`),
      )
    : [];
  return group(
    x,
    y,
    (sketch?.svg ?? '') +
      Object.values(parts ?? {})
        .map((part) => part.svg)
        .join('') +
      lit.join(''),
  );
}

/**
 * Builds the picture that darkens the day when multiplied with it: the night tint everywhere, and
 * over it a spot for each glow, halo and lamp. Their places are measured from the thing's origin,
 * so the thing's own place is added: a lamp at 10 on a thing at 300 shines at 310.
 */
function lightMap(sketches: { x: number; y: number; sketch: Sketch }[], view: string): string {
  const spots = sketches.flatMap(({ x, y, sketch }) =>
    [...glowsOf(sketch), ...(sketch.lamp ? [sketch.lamp] : [])].map((glow) => ({
      ...glow,
      x: x + glow.x,
      y: y + glow.y,
    })),
  );
  // One gradient serves all spots of a colour. Its place in this list is its id, which the
  // ellipses look up again with indexOf, so the list must not change order between the two.
  const colours = [...new Set(spots.map(({ colour }) => colour))];
  const gradients = colours.map(
    (colour, i) =>
      `<radialGradient id="g${i}"><stop offset="0" stop-color="${colour}"/><stop offset=".35" stop-color="${colour}" stop-opacity=".62"/><stop offset=".7" stop-color="${colour}" stop-opacity=".18"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>`,
  );
  // Spots are flatter than wide: a radius of 100 reaches 100 to the side and 82 up and down.
  const glows = spots.map(
    ({ x, y, radius, colour }) =>
      `<ellipse cx="${x}" cy="${y}" rx="${radius}" ry="${radius * 0.82}" fill="url(#g${colours.indexOf(colour)})"/>`,
  );
  return `<svg xmlns="http://www.w3.org/2000/svg" ${view}><defs>${gradients.join('')}</defs><rect x="-9000" y="-9000" width="20000" height="20000" fill="#${NIGHT_TINT.toString(16)}"/>${glows.join('')}</svg>`;
}

export async function main([file, ...numbers]: string[]): Promise<number> {
  if (!file) {
    console.error('usage: node tools/run.mjs tools/map/preview.ts out.png [x y width height [scale [night]]]');
    return 2;
  }
  // The word may stand anywhere among the numbers, since it is taken out before they are read by
  // position.
  const night = numbers.includes('night');
  // At scale 0.4 a part 1000 units wide becomes 400 pixels wide.
  const [x = 0, y = MAP.top, width = city.map.width, height = city.map.height, scale = 0.4] = numbers
    .filter((text) => text !== 'night')
    .map(Number);
  // What stands further down the plan is drawn later and covers what is behind it. At equal y the
  // order of the three lists holds.
  const placements = [...city.decorations, ...city.talks, ...city.buildings].sort((a, b) => a.y - b.y);
  // Day and light map share this size and viewBox, so that each glow falls on the thing that
  // throws it.
  const view = `width="${Math.round(width * scale)}" height="${Math.round(height * scale)}" viewBox="${x} ${y} ${width} ${height}"`;
  const day = `<svg xmlns="http://www.w3.org/2000/svg" ${view}>${groundSvg()}${placements.map((placement) => standing(placement, night)).join('')}</svg>`;
  let picture = sharp(await sharp(Buffer.from(day), { unlimited: true }).png().toBuffer());
  if (night) {
    const lit = placements.flatMap(({ thing, x: px, y: py }) => {
      const { sketch } = city.things[thing];
      return sketch ? [{ x: px, y: py, sketch }] : [];
    });
    picture = picture.composite([{ input: Buffer.from(lightMap(lit, view)), blend: 'multiply' }]);
  }
  await picture.png().toFile(file);
  return 0;
}
