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
  assets.list = (await readJson(`${base}assets.json`)) as AssetList;
}

async function readFile(url: string, type: FileType, path: string): Promise<unknown> {
  if (type === 'picture') return readPicture(url);
  const answer = await ask(url);
  if (type === 'text') return answer.text();
  if (type === 'binary') return answer.arrayBuffer();
  if (type === 'audio') return new AudioClip(path, { file: await answer.arrayBuffer() });
  if (type === 'sound') return new AudioClip(path, { score: await answer.json() });
  return answer.json();
}

async function readPicture(url: string, tries = PICTURE_TRIES): Promise<unknown> {
  const answer = await ask(url, 'default', tries);
  return decodePicture(await answer.blob());
}

async function readJson(url: string): Promise<unknown> {
  const answer = await ask(url, 'no-cache');
  return answer.json();
}

/** a phone on the move loses a request now and then */
async function ask(url: string, cache: RequestCache = 'default', most = TRIES): Promise<Response> {
  for (let tries = 1; ; tries++) {
    try {
      const answer = await fetch(url, { cache });
      if (answer.ok) return answer;
      if (answer.status < 500 || tries >= most) throw new Error(`${url}: ${answer.status} ${answer.statusText}`);
    } catch (error) {
      if (tries >= most || !(error instanceof TypeError)) throw error;
    }
    await new Promise((resolve) => setTimeout(resolve, tries * 400));
  }
}
