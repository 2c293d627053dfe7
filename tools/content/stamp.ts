import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { hashOf } from './Cache';

interface Places {
  output: string;
  cache: string;
}

/** everything that can change what the builder makes */
const SOURCES = ['content', 'src', 'tools/content', 'tools/map', 'tools/check', 'package-lock.json'];

/** A short text that changes as soon as a source file changes, made without reading the files. */
export function readStamp(root: string): string {
  const hash = createHash('sha1');
  for (const source of SOURCES) walk(path.join(root, source), (file, state) => hash.update(`${file} ${state}\n`));
  return hash.digest('hex');
}

function walk(file: string, visit: (file: string, state: string) => void): void {
  const stat = statSync(file, { throwIfNoEntry: false });
  if (!stat) return;
  if (!stat.isDirectory()) {
    visit(file, `${stat.ctimeMs} ${stat.size}`);
    return;
  }
  for (const name of readdirSync(file).sort()) walk(path.join(file, name), visit);
}

const fileOf = (places: Places) => path.join(places.cache, 'stamp');
const listOf = (places: Places) => path.join(places.output, 'assets.json');

/** the map editor writes what was built too: then the same sources don't mean the same game */
const withBuilt = (places: Places, stamp: string) => `${stamp} ${hashOf(readFileSync(listOf(places)))}`;

/** whether the last run left one of these stamps, and nobody has changed what it built */
export function isUpToDate(places: Places, ...stamps: string[]): boolean {
  const file = fileOf(places);
  if (!existsSync(listOf(places)) || !existsSync(file)) return false;
  const last = readFileSync(file, 'utf8');
  return stamps.some((stamp) => withBuilt(places, stamp) === last);
}

export function writeStamp(places: Places, stamp: string): void {
  mkdirSync(places.cache, { recursive: true });
  writeFileSync(fileOf(places), withBuilt(places, stamp));
}
