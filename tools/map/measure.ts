import sharp from 'sharp';
import { type Edges, edgesOf } from '../content/renderPicture';

/** how far a drawing may reach from its origin */
const MOST = 640;
/** one pixel for so many units */
const STEP = 2;

const SIZE = (2 * MOST) / STEP;

/** the drawing with its origin in the middle, four bytes a pixel */
function render(svg: string): Promise<Buffer> {
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}" viewBox="${-MOST} ${-MOST} ${2 * MOST} ${2 * MOST}">${svg}</svg>`;
  return sharp(Buffer.from(picture), { unlimited: true }).ensureAlpha().raw().toBuffer();
}

/** Says of each place, from the drawing's origin and y down, whether the drawing hides what is behind it. */
export async function coverOf(svg: string): Promise<(x: number, y: number) => boolean> {
  const data = await render(svg);
  const pixel = (at: number) => Math.floor((at + MOST) / STEP);
  const isWithin = (at: number) => at >= 0 && at < SIZE;
  return (x, y) => isWithin(pixel(x)) && isWithin(pixel(y)) && data[(pixel(y) * SIZE + pixel(x)) * 4 + 3] > 127;
}

/** Finds how far a drawing reaches from its origin, in even units. */
export async function measure(svg: string): Promise<Edges> {
  const data = await render(svg);
  const edges = edgesOf(data, SIZE, SIZE);
  if (!edges) throw new Error('an empty drawing');
  const { left, top, right, bottom } = edges;
  if (left === 0 || top === 0 || right === SIZE - 1 || bottom === SIZE - 1)
    throw new Error(`a drawing reaches more than ${MOST} from its origin`);
  return {
    left: left * STEP - MOST,
    top: top * STEP - MOST,
    right: (right + 1) * STEP - MOST,
    bottom: (bottom + 1) * STEP - MOST,
  };
}
