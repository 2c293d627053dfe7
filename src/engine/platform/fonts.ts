import type { Assets } from '../assets/Assets';
import { host } from '../host';

/** The game's font, one file for each weight. Without it texts use the device's own. */
const FONTS = [
  { path: 'font/regular', weight: '400' },
  { path: 'font/bold', weight: '700' },
];

export async function loadFonts(assets: Assets): Promise<void> {
  await Promise.all(
    FONTS.filter(({ path }) => assets.has(path, 'binary')).map(async ({ path, weight }) => {
      const data = await new Promise<ArrayBuffer | null>((resolve) => {
        assets.load(path, 'binary', (error, file) => resolve(error ? null : file));
      });
      try {
        if (!data) throw new Error(`"${path}" did not load`);
        document.fonts.add(await new FontFace('Game', data, { weight }).load());
      } catch (error) {
        host.warn("the font is missing, texts use the device's own:", error);
      }
    }),
  );
}
