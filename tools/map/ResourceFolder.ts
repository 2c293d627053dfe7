import { existsSync, lstatSync, mkdirSync, readFileSync, realpathSync, rmSync } from 'node:fs';
import path from 'node:path';
import type { AssetList } from '../../src/engine/assets/AssetList';
import { hashOf, writeWhole } from '../content/Cache';

/** letters of any language, digits, "-" and "_": neither dots nor slashes lead elsewhere */
const NAME = /^resources\/(cfg\/(?:[\p{L}\p{N}_-]+\/)*[\p{L}\p{N}_-]+)\.json$/u;
const BY_HAND = 'cfg/prefabJsons/';

/**
 * What the map editor may write. Placements are sources of the city and stay; everything else replaces what the
 * running game loads, until the content is built anew, which makes the same from the placements.
 */
export class ResourceFolder {
  constructor(
    private readonly placed: string,
    private readonly built: string,
  ) {}

  keep(filePath: string, data: unknown): void {
    if (typeof data !== 'object' || !data) throw new Error('there is nothing to write');
    const { name, file, bByHand } = this.find(filePath);
    if (bByHand) writeWhole(file, `${JSON.stringify(data, null, 2)}\n`);
    else this.replace(name, file, JSON.stringify(data));
  }

  remove(filePath: string): void {
    rmSync(this.find(filePath).file, { force: true });
  }

  private find(filePath: unknown): { name: string; file: string; bByHand: boolean } {
    const [, name] = NAME.exec(String(filePath)) ?? [];
    if (!name) throw new Error('only .json files below resources/cfg/ can be written');
    const bByHand = name.startsWith(BY_HAND);
    const folder = bByHand ? this.placed : this.built;
    const file = path.join(folder, `${bByHand ? name.slice(BY_HAND.length) : name}.json`);
    mkdirSync(folder, { recursive: true });
    if (!isWithin(folder, file)) throw new Error('this file lies elsewhere');
    return { name, file, bByHand };
  }

  /** Built files carry a hash, and the list of assets, which is written last, names the one that counts. */
  private replace(name: string, file: string, text: string): void {
    const listFile = path.join(this.built, 'assets.json');
    const list: AssetList | null = existsSync(listFile) ? JSON.parse(readFileSync(listFile, 'utf8')) : null;
    if (!list || !Object.hasOwn(list.files, name)) {
      writeWhole(file, text);
      return;
    }
    const url = `${name}.${hashOf(text).slice(0, 10)}.json`;
    writeWhole(path.join(this.built, url), text);
    list.files[name] = { type: 'json', url };
    writeWhole(listFile, JSON.stringify(list));
  }
}

/** links, of the file itself or of a folder on the way, lead out of the folder in which they lie */
function isWithin(folder: string, file: string): boolean {
  if (lstatSync(file, { throwIfNoEntry: false })?.isSymbolicLink()) return false;
  let there = path.dirname(file);
  while (!existsSync(there)) there = path.dirname(there);
  const root = realpathSync(folder);
  const real = realpathSync(there);
  return real === root || real.startsWith(root + path.sep);
}
