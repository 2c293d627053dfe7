import { createHash } from 'node:crypto';
import {
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  utimesSync,
  writeFileSync,
} from 'node:fs';
import path from 'node:path';

const KEPT_DAYS = 7;

export function hashOf(...parts: (string | Uint8Array)[]): string {
  const hash = createHash('sha1');
  for (const part of parts) hash.update(part);
  return hash.digest('hex').slice(0, 20);
}

/** writes beside the file first, so that nobody ever reads half of it */
export function writeWhole(file: string, data: string | Uint8Array): void {
  mkdirSync(path.dirname(file), { recursive: true });
  const draft = `${file}.${process.pid}.tmp`;
  writeFileSync(draft, data);
  renameSync(draft, file);
}

/** Results of earlier runs, by a key that names all they were made from. */
export class Cache {
  constructor(
    private readonly folder: string,
    private readonly fresh = false,
  ) {}

  has(kind: string, key: string): boolean {
    return !this.fresh && existsSync(path.join(this.folder, kind, key));
  }

  /** `isSure` says afterwards whether it was made from what the key names; else it is not kept */
  async bytes(
    kind: string,
    key: string,
    make: () => Promise<Uint8Array> | Uint8Array,
    isSure = () => true,
  ): Promise<Uint8Array> {
    const file = path.join(this.folder, kind, key);
    if (!this.fresh && existsSync(file)) {
      const now = new Date();
      utimesSync(file, now, now);
      return readFileSync(file);
    }
    const data = await make();
    if (isSure()) writeWhole(file, data);
    return data;
  }

  async json<T>(kind: string, key: string, make: () => Promise<T> | T, isSure?: () => boolean): Promise<T> {
    let made: { value: T } | null = null;
    const write = async () => {
      made = { value: await make() };
      return Buffer.from(JSON.stringify(made.value));
    };
    const data = await this.bytes(kind, key, write, isSure);
    return made ? (made as { value: T }).value : (JSON.parse(Buffer.from(data).toString('utf8')) as T);
  }

  /** forgets what no run has used for a week */
  clean(now = Date.now()): void {
    if (!existsSync(this.folder)) return;
    for (const kind of readdirSync(this.folder, { withFileTypes: true })) {
      if (!kind.isDirectory()) continue;
      const folder = path.join(this.folder, kind.name);
      for (const name of readdirSync(folder)) removeOld(path.join(folder, name), now - KEPT_DAYS * 86_400_000);
    }
  }
}

function removeOld(file: string, before: number): void {
  if (ageOf(file) < before) rmSync(file, { force: true });
}

export function ageOf(file: string): number {
  return statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? Number.POSITIVE_INFINITY;
}
