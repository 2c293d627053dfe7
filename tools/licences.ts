/*
 * Collects the package folders from which the chunks of a build took modules and emits one text
 * with a licence entry for each. Module ids are first reduced to folder and name, so a package
 * with many modules is read once. `read` prefers a licence file, falls back to the manifest, and
 * throws when neither names a licence, which stops the build.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import type { Plugin } from 'vite';

const PACKAGE = /^(.*\/node_modules\/((?:@[^/]+\/)?[^/]+))\//;
const HEAD = 'Code of this game that others wrote\n\nWhat a package carries inside it is named in its own text.\n';

/** Writes the licence texts of all packages whose code the page loads. */
export const licences: Plugin = {
  name: 'licences',
  apply: 'build',
  generateBundle(_options, bundle) {
    const folders = new Map<string, string>();
    for (const file of Object.values(bundle)) {
      // Assets carry no module list.
      if (file.type !== 'chunk') continue;
      for (const id of Object.keys(file.modules)) {
        const [, folder, name] = PACKAGE.exec(id.replaceAll('\\', '/')) ?? [];
        if (folder) folders.set(name, folder);
      }
    }
    const texts = [...folders]
      .sort()
      .map(([name, folder]) => `\n\n${name}\n${'-'.repeat(name.length)}\n\n${read(folder)}`);
    this.emitFile({ type: 'asset', fileName: 'licences.txt', source: HEAD + texts.join('') });
  },
};

function read(folder: string): string {
  const file = readdirSync(folder).find((name) => /^(licen[cs]e|copying)/i.test(name));
  if (file) return `${readFileSync(path.join(folder, file), 'utf8').trim()}\n`;
  const manifest = path.join(folder, 'package.json');
  const { license, author } = existsSync(manifest) ? JSON.parse(readFileSync(manifest, 'utf8')) : {};
  if (!license) throw new Error(`${folder} has no licence: its code can't be shipped`);
  return `${license}, ${typeof author === 'string' ? author : (author?.name ?? 'its authors')}\n`;
}
