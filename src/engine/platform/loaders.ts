import type { AssetList, FileType } from '../assets/AssetList';
import { type Assets, assetOf } from '../assets/Assets';
import { AudioClip } from '../audio/AudioClip';
import { arePagesWaiting, PicturePage } from '../render/PicturePage';
import { downloads, type Wish } from './Downloads';

/** nobody asks for a picture twice: it waits until the network is back */
const PATIENT: Wish = { tries: Infinity };
/** pictures from elsewhere on the web have a full address, and whoever asks for them does without */
const ONCE: Wish = { tries: 1 };
/** pictures as rough as this stand in for others that are still on their way */
const ROUGH = 0.4;

/** Teaches the asset store to read files below the page's own folder. */
export async function installLoaders(assets: Assets, base: string): Promise<void> {
  const isElsewhere = (url: string) => url.includes(':');
  assets.loadPage = (url, scale) =>
    isElsewhere(url) ? readPicture(url, ONCE) : readPicture(base + url, PATIENT, scale < ROUGH);
  assets.isDrawable = ({ texture }) => !(texture instanceof PicturePage) || texture.complete;
  assets.returning = arePagesWaiting;
  assets.hurry = (url) => downloads.hurry(isElsewhere(url) ? url : base + url);
  assets.progress = () => downloads.progress;
  assets.stalled = () => downloads.stalled;
  assets.fetch = (url, type, path) => readFile(base + url, type, path);
  assets.list = await readJson<AssetList>(`${base}assets.json`, { cache: 'no-cache' });
}

async function readFile(url: string, type: FileType, path: string): Promise<unknown> {
  if (type === 'picture') return readPicture(url, PATIENT);
  if (type === 'text') return (await downloads.get(url)).text();
  if (type === 'binary') return (await downloads.get(url)).arrayBuffer();
  if (type === 'audio') return new AudioClip(path, { file: await (await downloads.get(url)).arrayBuffer() });
  return assetOf(path, type, await readJson(url));
}

async function readJson<T>(url: string, wish?: Wish): Promise<T> {
  return JSON.parse(await (await downloads.get(url, wish)).text()) as T;
}

async function readPicture(url: string, wish: Wish, stays = false): Promise<unknown> {
  return PicturePage.open(await downloads.get(url, wish), stays);
}
