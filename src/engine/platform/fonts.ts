import type { Assets } from '../assets/Assets';
import { host } from '../host';

interface FontFile {
  path: string;
  weight: string;
}

/** A few characters for the loading scene, in bold for both weights; the whole fonts follow behind it. */
const FIRST: FontFile[] = [{ path: 'font/first', weight: '400 700' }];
const WHOLE: FontFile[] = [
  { path: 'font/regular', weight: '400' },
  { path: 'font/bold', weight: '700' },
];

/**
 * Loads what the first texts need and returns; `arrived` is called when the whole fonts are there. Without a font
 * texts use the device's own.
 */
export async function loadFonts(assets: Assets, arrived: () => void): Promise<void> {
  const first = await loadFaces(assets, FIRST);
  const whole = loadFaces(assets, WHOLE).then((faces) => {
    if (!faces.length) return;
    for (const face of first) document.fonts.delete(face);
    arrived();
  });
  if (!first.length) await whole;
}

async function loadFaces(assets: Assets, files: FontFile[]): Promise<FontFace[]> {
  const faces = await Promise.all(
    files.filter(({ path }) => assets.has(path, 'binary')).map((file) => loadFace(assets, file)),
  );
  const ready = faces.filter((face) => face !== null);
  for (const face of ready) document.fonts.add(face);
  return ready;
}

function loadFace(assets: Assets, { path, weight }: FontFile): Promise<FontFace | null> {
  return new Promise((resolve) => {
    assets.load(path, 'binary', (error, data: ArrayBuffer) => {
      const face = error ? Promise.reject(error) : new FontFace('Game', data, { weight }).load();
      face.then(resolve, (reason) => {
        host.warn(`font "${path}" is missing, texts use the device's own:`, reason);
        resolve(null);
      });
    });
  });
}
