import type { Assets } from '../assets/Assets';
import { host } from '../host';

interface FontFile {
  path: string;
  weight: string;
}

/** The characters of the first scenes, in bold for both weights. */
const FIRST: FontFile[] = [{ path: 'font/first', weight: '400 700' }];
const WHOLE: FontFile[] = [
  { path: 'font/regular', weight: '400' },
  { path: 'font/bold', weight: '700' },
];
/** milliseconds for which the first texts wait for their font */
const LONGEST_WAIT = 3000;

/** The game's fonts. Texts use the device's own until theirs is there; `arrived` is called whenever one comes late. */
export class Fonts {
  private first: Promise<FontFace[]> = Promise.resolve([]);
  private wanted = false;

  constructor(
    private readonly assets: Assets,
    private readonly arrived: () => void,
  ) {}

  /** returns when the first texts can be drawn */
  async loadFirst(): Promise<void> {
    this.first = loadFaces(this.assets, FIRST);
    let late = false;
    const limit = new Promise<void>((resolve) => {
      host.setTimeout(() => {
        late = true;
        resolve();
      }, LONGEST_WAIT);
    });
    const there = this.first.then((faces) => {
      if (late && faces.length) this.arrived();
      // without it the whole fonts are all the sooner needed
      if (!faces.length) this.loadWhole();
    });
    await Promise.race([there, limit]);
  }

  loadWhole(): void {
    if (this.wanted) return;
    this.wanted = true;
    // until then texts use the device's own
    loadFaces(this.assets, WHOLE, true).then(async (faces) => {
      if (!faces.length) return;
      for (const face of await this.first) document.fonts.delete(face);
      this.arrived();
    });
  }
}

async function loadFaces(assets: Assets, files: FontFile[], ahead = false): Promise<FontFace[]> {
  const faces = await Promise.all(
    files.filter(({ path }) => assets.has(path, 'binary')).map((file) => loadFace(assets, file, ahead)),
  );
  const ready = faces.filter((face) => face !== null);
  for (const face of ready) document.fonts.add(face);
  return ready;
}

function loadFace(assets: Assets, { path, weight }: FontFile, ahead: boolean): Promise<FontFace | null> {
  return new Promise((resolve) => {
    const open = (error: Error | null, data: ArrayBuffer) => {
      const face = error ? Promise.reject(error) : new FontFace('Game', data, { weight }).load();
      face.then(resolve, (reason) => {
        host.warn(`font "${path}" is missing, texts use the device's own:`, reason);
        resolve(null);
      });
    };
    assets.load(path, 'binary', open, ahead);
  });
}
