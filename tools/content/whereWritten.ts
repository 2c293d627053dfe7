import { readFileSync } from 'node:fs';
import type { SourceTree } from './SourceTree';

/**
 * The file and line in content/ where one of these texts is written, the first that is found: "content/talks/news.ts:40".
 * Whoever has made a mistake looks there, and not in the table that was made from it.
 */
export function whereWritten(sources: SourceTree, texts: readonly string[]): string | undefined {
  const paths = FOLDERS.flatMap((folder) => sources.list(folder, '.ts'));
  const files = [...new Set(paths)].map((file) => ({ file, source: readFileSync(file, 'utf8') }));
  for (const text of texts) {
    for (const { file, source } of files) {
      const at = LITERALS.map(([before, after]) => source.indexOf(before + text + after)).find((place) => place >= 0);
      if (at !== undefined) return `${sources.name(file)}:${source.slice(0, at).split('\n').length}`;
    }
  }
  return undefined;
}

/** words that also stand elsewhere were meant there first */
const FOLDERS = ['content/talks', 'content/quests', 'content/phone', 'content'];
/** in groups the name of whoever writes stands before the text */
const LITERALS = [`''`, '``', '""', `：'`];

/** What a message quotes; stories and actions are written without the name of their talk. */
export const quotedIn = (message: string): string[] =>
  [...message.matchAll(/"([^"]+)"/g)].flatMap(([, text]) => [text, text.replace(/^\w+\./, '')]);
