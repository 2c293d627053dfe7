import sharp from 'sharp';
import { type Edges, edgesOf } from '../content/renderPicture';

/** how far a drawing may reach from its origin */
const MOST = 640;
/** one pixel for so many units */
const STEP = 2;

/** Finds how far a drawing reaches from its origin, in even units. */
export async function measure(svg: string): Promise<Edges> {
  const size = (2 * MOST) / STEP;
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="${-MOST} ${-MOST} ${2 * MOST} ${2 * MOST}">${svg}</svg>`;
  const { data, info } = await sharp(Buffer.from(picture), { unlimited: true })
    .ensureAlpha()
    .raw()
    .toBuffer({ resolveWithObject: true });
  const edges = edgesOf(data, info.width, info.height);
  if (!edges) throw new Error('an empty drawing');
  const { left, top, right, bottom } = edges;
  if (left === 0 || top === 0 || right === info.width - 1 || bottom === info.height - 1)
    throw new Error(`a drawing reaches more than ${MOST} from its origin`);
  return {
    left: left * STEP - MOST,
    top: top * STEP - MOST,
    right: (right + 1) * STEP - MOST,
    bottom: (bottom + 1) * STEP - MOST,
  };
}
