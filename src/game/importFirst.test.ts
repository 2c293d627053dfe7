import { expect, test, vi } from 'vitest';

const load = import.meta.glob(['./**/*.ts', '!**/*.test.ts']);
const sources: Record<string, string> = import.meta.glob(['./**/*.ts', '../*.ts', '!**/*.test.ts'], {
  query: '?raw',
  import: 'default',
  eager: true,
});

const base = new URL('file:///src/game/');
const nameOf = (path: string, from: URL = base) => new URL(path, from).pathname;
const files = new Map(Object.keys(sources).map((path) => [nameOf(path), path]));

/** The files that one file needs before it can run; types need none. */
function importsOf(path: string): string[] {
  const statements = sources[path].matchAll(/^(?:import|export)\s(?!type\b)(?:[^;'"]*?\sfrom\s)?\s*'(\.[^']*)'/gm);
  return [...statements].flatMap(([, target]) => {
    const name = nameOf(target, new URL(path, base));
    return files.get(`${name}.ts`) ?? files.get(`${name.replace(/\/$/, '')}/index.ts`) ?? [];
  });
}

function reaches(start: string, imports: Map<string, string[]>): boolean {
  const seen = new Set<string>();
  const open = [...imports.get(start)!];
  for (let file = open.pop(); file; file = open.pop()) {
    if (file === start) return true;
    if (seen.has(file)) continue;
    seen.add(file);
    open.push(...imports.get(file)!);
  }
  return false;
}

// Only files that import each other can meet one that hasn't run yet, and whoever stands outside enters their circle
// at one of them: so trying these as the first import covers every file.
test('every file can be imported first', async () => {
  const imports = new Map(Object.keys(sources).map((path) => [path, importsOf(path)]));
  const inCircle = Object.keys(load).filter((path) => reaches(path, imports));
  const failures: string[] = [];
  for (const path of inCircle) {
    vi.resetModules();
    await load[path]().catch((error: unknown) => failures.push(`${path}: ${error}`));
  }
  expect(failures).toEqual([]);
});
