import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { AssetList } from '../assets/AssetList';
import { assetOf, assets } from '../assets/Assets';

/** Serves the game's built files to a test: real tables, skeletons and sizes of pictures, without the pictures. */
export async function useBuiltContent(folder = 'generated'): Promise<void> {
  assets.list = JSON.parse(await readFile(join(folder, 'assets.json'), 'utf8')) as AssetList;
  assets.loadPage = () => Promise.resolve(null);
  assets.fetch = async (url, type, path) => {
    if (type === 'picture') return null;
    const file = await readFile(join(folder, url));
    if (type === 'binary' || type === 'audio') return new Uint8Array(file).buffer;
    const text = file.toString('utf8');
    return type === 'text' ? text : assetOf(path, type, JSON.parse(text));
  };
}
