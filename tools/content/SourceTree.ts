import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import path from 'node:path';
import { hashOf } from './Cache';

const IMPORT = /(?:from|import)\s*\(?\s*['"](\.{1,2}\/[^'"]+)['"]/g;
const ENDINGS = ['', '.ts', '.tsx', '/index.ts'];

interface Source {
  hash: string;
  imports: string[];
  changed: number | undefined;
}

/** The source files, each with a key that changes when the file or anything it imports changes. */
export class SourceTree {
  private readonly texts = new Map<string, Source>();

  constructor(readonly root: string) {}

  /** files below a folder whose name has one of the endings, in a fixed order */
  list(folder: string, ...endings: string[]): string[] {
    const found: string[] = [];
    const walk = (at: string) => {
      if (!existsSync(at)) return;
      for (const entry of readdirSync(at, { withFileTypes: true }).sort((a, b) => (a.name < b.name ? -1 : 1))) {
        const file = path.join(at, entry.name);
        if (entry.isDirectory()) walk(file);
        else if (endings.some((ending) => entry.name.endsWith(ending)) && !/\.test\.tsx?$/.test(entry.name))
          found.push(file);
      }
    };
    walk(path.join(this.root, folder));
    return found;
  }

  /** short name for messages */
  name(file: string): string {
    return path.relative(this.root, file).replaceAll('\\', '/');
  }

  /** those of the files that none of the users imports */
  unused(files: readonly string[], users: readonly string[]): string[] {
    const used = new Set(users.flatMap((user) => this.read(user).imports.filter((file) => file !== user)));
    return files.filter((file) => !used.has(file));
  }

  /** hash of the files and of all that they import */
  key(...files: string[]): string {
    return hashOf(...this.withImports(files).map((file) => this.read(file).hash));
  }

  /** Whether none of them has been written since the key was made: an import reads what is there by then. */
  isAsRead(...files: string[]): boolean {
    return this.withImports(files).every((file) => this.read(file).changed === changeOf(file));
  }

  private withImports(files: readonly string[]): string[] {
    const seen = new Set<string>();
    const open = files.map((file) => path.resolve(this.root, file));
    while (open.length) {
      const file = open.pop() as string;
      if (seen.has(file)) continue;
      seen.add(file);
      open.push(...this.read(file).imports);
    }
    return [...seen].sort();
  }

  private read(file: string): Source {
    let entry = this.texts.get(file);
    if (!entry) {
      const changed = changeOf(file);
      const text = readFileSync(file, 'utf8');
      const imports: string[] = [];
      for (const [, target] of text.matchAll(IMPORT)) {
        const base = path.resolve(path.dirname(file), target);
        const found = ENDINGS.map((ending) => base + ending).find(
          (name) => statSync(name, { throwIfNoEntry: false })?.isFile() ?? false,
        );
        if (found) imports.push(found);
      }
      entry = { hash: hashOf(this.name(file), text), imports, changed };
      this.texts.set(file, entry);
    }
    return entry;
  }
}

/** also of a file that was put back with its old date */
const changeOf = (file: string) => statSync(file, { throwIfNoEntry: false })?.ctimeMs;
