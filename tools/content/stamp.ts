import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import path from 'node:path';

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
    visit(file, `${stat.mtimeMs} ${stat.size}`);
    return;
  }
  for (const name of readdirSync(file).sort()) walk(path.join(file, name), visit);
}

const fileOf = (places: Places) => path.join(places.cache, 'stamp');

/** whether the last run left one of these stamps */
export function isUpToDate(places: Places, ...stamps: string[]): boolean {
  const file = fileOf(places);
  if (!existsSync(path.join(places.output, 'assets.json')) || !existsSync(file)) return false;
  return stamps.includes(readFileSync(file, 'utf8'));
}

export function writeStamp(places: Places, stamp: string): void {
  mkdirSync(places.cache, { recursive: true });
  writeFileSync(fileOf(places), stamp);
}
