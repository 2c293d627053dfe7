import type { PreloadEntry } from '../../../../zbframework/utils/resources';

/** Nobody sees the love book without its paper and photos: one picture of each sheet brings the others along. */
export const LOVE_PICTURES: PreloadEntry[] = ['2d/love/book', '2d/love/photo/unknown'].map((path) => ({
  path,
  assetType: 'frame',
}));
