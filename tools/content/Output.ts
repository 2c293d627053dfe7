import { existsSync, readdirSync, readFileSync, rmSync, utimesSync } from 'node:fs';
import path from 'node:path';
import type { AssetList, FileEntry, FileType, FrameEntry } from '../../src/engine/assets/AssetList';
import { ageOf, hashOf, writeWhole } from './Cache';

/** an open page may still ask for the files of the run before */
const GRACE = 600_000;

/** The folder that the page loads from. Names carry a hash, the list of assets is written last. */
export class Output {
  readonly list: Required<AssetList> = { pages: [], frames: {}, files: {}, parts: [] };
  private readonly written = new Set<string>();
  /** places of shared parts by their text */
  private readonly places = new Map<string, number>();

  constructor(readonly folder: string) {}

  /** writes a file unless it is there already, and returns its address */
  write(name: string, ending: string, data: string | Uint8Array): string {
    const url = `${name.replaceAll(/[^\w/-]/g, '_')}.${hashOf(data).slice(0, 10)}.${ending}`;
    const file = path.join(this.folder, url);
    if (!existsSync(file)) writeWhole(file, data);
    this.written.add(url);
    return url;
  }

  addFile(name: string, type: FileType, data: string | Uint8Array, ending = 'json'): void {
    this.add(name, () => ({ type, url: this.write(name, ending, data) }));
  }

  /** for what is too small for a file of its own */
  addData(name: string, type: FileType, data: unknown): void {
    this.add(name, () => ({ type, data }));
  }

  /** the same for records that are alike: each of these members is written once, however many have it */
  addRecord(name: string, type: FileType, record: Record<string, unknown>, shared: readonly string[]): void {
    const members = Object.entries(record);
    const data = Object.fromEntries(members.filter(([member]) => !shared.includes(member)));
    const common = members.filter(([member]) => shared.includes(member));
    const parts = Object.fromEntries(common.map(([member, value]) => [member, this.placeOf(value)]));
    this.add(name, () => ({ type, data, parts }));
  }

  private placeOf(part: unknown): number {
    const text = JSON.stringify(part);
    const place = this.places.get(text) ?? this.list.parts.push(part) - 1;
    this.places.set(text, place);
    return place;
  }

  private add(name: string, entry: () => FileEntry): void {
    if (Object.hasOwn(this.list.files, name)) throw new Error(`two files want the path "${name}"`);
    this.list.files[name] = entry();
  }

  addPage(name: string, scale: number, data: Uint8Array, frames: Record<string, Omit<FrameEntry, 'p'>>): void {
    const p = this.list.pages.push({ url: this.write(`pages/${name}`, 'webp', data), scale }) - 1;
    for (const path in frames) this.list.frames[path] = { p, ...frames[path] };
  }

  finish(now = Date.now()): void {
    const list = path.join(this.folder, 'assets.json');
    const before = existsSync(list) ? readFileSync(list, 'utf8') : '';
    writeWhole(list, JSON.stringify(this.list));
    this.removeOld('', before, now);
  }

  private removeOld(folder: string, before: string, now: number): void {
    for (const entry of readdirSync(path.join(this.folder, folder), { withFileTypes: true })) {
      const url = folder ? `${folder}/${entry.name}` : entry.name;
      const file = path.join(this.folder, url);
      if (entry.isDirectory()) this.removeOld(url, before, now);
      else if (url === 'assets.json' || this.written.has(url)) continue;
      // its time begins when it is replaced
      else if (before.includes(`"${url}"`)) utimesSync(file, now / 1000, now / 1000);
      else if (now - ageOf(file) > GRACE) rmSync(file, { force: true });
    }
  }
}
