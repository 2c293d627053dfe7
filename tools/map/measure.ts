import sharp from 'sharp';

export interface Reach {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** how far a drawing may reach from its origin */
const MOST = 640;
/** one pixel for so many units */
const STEP = 2;

/** Finds how far a drawing reaches from its origin, in even units. */
export async function measure(svg: string): Promise<Reach> {
  const size = (2 * MOST) / STEP;
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="${-MOST} ${-MOST} ${2 * MOST} ${2 * MOST}">${svg}</svg>`;
  const { data, info } = await sharp(Buffer.from(picture), { unlimited: true })
    .ensureAlpha()
    .extractChannel(3)
    .raw()
    .toBuffer({ resolveWithObject: true });
  let left = info.width;
  let right = -1;
  let top = info.height;
  let bottom = -1;
  for (let y = 0; y < info.height; y++) {
    for (let x = 0; x < info.width; x++) {
      if (data[y * info.width + x] === 0) continue;
      left = Math.min(left, x);
      right = Math.max(right, x);
      top = Math.min(top, y);
      bottom = y;
    }
  }
  if (right < 0) throw new Error('an empty drawing');
  if (left === 0 || top === 0 || right === info.width - 1 || bottom === info.height - 1)
    throw new Error(`a drawing reaches more than ${MOST} from its origin`);
  return {
    left: left * STEP - MOST,
    top: top * STEP - MOST,
    right: (right + 1) * STEP - MOST,
    bottom: (bottom + 1) * STEP - MOST,
  };
}
