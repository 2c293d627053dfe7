import { readFile } from 'node:fs/promises';
import path from 'node:path';
import type { AssetList } from '../assets/AssetList';
import { assets } from '../assets/Assets';

/** Serves the game's built files to a test: real tables, skeletons and sizes of pictures, without the pictures. */
export async function useBuiltContent(folder = 'generated'): Promise<void> {
  assets.list = JSON.parse(await readFile(path.join(folder, 'assets.json'), 'utf8')) as AssetList;
  assets.loadPage = () => Promise.resolve(null);
  assets.fetch = async (url, type) => {
    if (type === 'picture') return null;
    const file = await readFile(path.join(folder, url));
    if (type === 'binary' || type === 'audio') return new Uint8Array(file).buffer;
    const text = file.toString('utf8');
    return type === 'text' ? text : JSON.parse(text);
  };
}
