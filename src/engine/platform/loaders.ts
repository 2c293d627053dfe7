import type { AssetList, FileType } from '../assets/AssetList';
import type { Assets } from '../assets/Assets';
import { AudioClip } from '../audio/AudioClip';
import { decodePicture } from '../render/textures';

const TRIES = 3;
/** nobody asks for a picture twice: for half a minute it waits for the network to come back */
const PICTURE_TRIES = 12;

/** Teaches the asset store to read files below the page's own folder. */
export async function installLoaders(assets: Assets, base: string): Promise<void> {
  // pictures from elsewhere on the web have a full address
  assets.loadPage = (url) => (url.includes(':') ? readPicture(url, 1) : readPicture(base + url));
  assets.fetch = (url, type, path) => readFile(base + url, type, path);
  assets.list = await ask<AssetList>(`${base}assets.json`, (answer) => answer.json(), TRIES, 'no-cache');
}

async function readFile(url: string, type: FileType, path: string): Promise<unknown> {
  if (type === 'picture') return readPicture(url);
  if (type === 'text') return ask(url, (answer) => answer.text());
  if (type === 'binary') return ask(url, (answer) => answer.arrayBuffer());
  if (type === 'audio') return new AudioClip(path, { file: await ask(url, (answer) => answer.arrayBuffer()) });
  const data = await ask(url, (answer) => answer.json());
  return type === 'sound' ? new AudioClip(path, { score: data }) : data;
}

async function readPicture(url: string, tries = PICTURE_TRIES): Promise<unknown> {
  return decodePicture(await ask(url, (answer) => answer.blob(), tries));
}

/** A phone on the move loses a request now and then, some in the middle of the answer. */
async function ask<T>(
  url: string,
  read: (answer: Response) => Promise<T>,
  most = TRIES,
  cache: RequestCache = 'default',
): Promise<T> {
  for (let tries = 1; ; tries++) {
    try {
      const answer = await fetch(url, { cache });
      if (answer.ok) return await read(answer);
      if (answer.status < 500 || tries >= most) throw new Error(`${url}: ${answer.status} ${answer.statusText}`);
    } catch (error) {
      if (tries >= most || !(error instanceof TypeError)) throw error;
    }
    await new Promise((resolve) => setTimeout(resolve, tries * 400));
  }
}
