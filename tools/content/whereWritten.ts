import { readFileSync } from 'node:fs';
import type { SourceTree } from './SourceTree';

/**
 * The file and line in content/ where one of these texts is written, the first that is found: "content/talks/news.ts:40".
 * Whoever has made a mistake looks there, and not in the table that was made from it. What is written twice is meant in
 * the files whose names begin with `near`.
 */
export function whereWritten(sources: SourceTree, texts: readonly string[], near = ''): string | undefined {
  const paths = [...new Set(FOLDERS.flatMap((folder) => sources.list(folder, '.ts')))];
  const isNear = (file: string) => near !== '' && sources.name(file).startsWith(near);
  const inOrder = [...paths.filter(isNear), ...paths.filter((file) => !isNear(file))];
  const files = inOrder.map((file) => ({ file, source: readFileSync(file, 'utf8') }));
  for (const text of texts) {
    for (const { file, source } of files) {
      const at = placeOf(source, text);
      if (at !== undefined) return `${sources.name(file)}:${source.slice(0, at).split('\n').length}`;
    }
  }
  return undefined;
}

/** Where what a message quotes is written: both places of two things that share something, since either may be the new one. */
export function placeOfFault(sources: SourceTree, message: string, near = ''): string | undefined {
  const pair = /("[^"]+") and ("[^"]+")/.exec(message)?.slice(1) ?? [message];
  const places = pair.map((part) => whereWritten(sources, quotedIn(part), near));
  return [...new Set(places)].filter(Boolean).join(' and ') || undefined;
}

function placeOf(source: string, text: string): number | undefined {
  const places = /^\d+$/.test(text)
    ? [source.search(new RegExp(`(?<![\\d.])${text}(?![\\d.])`))]
    : LITERALS.map(([before, after]) => source.indexOf(before + text + after));
  return places.find((place) => place >= 0);
}

/** words that also stand elsewhere were meant there first */
const FOLDERS = ['content/talks', 'content/quests', 'content/phone', 'content'];
/** in groups the name of whoever writes stands before the text */
const LITERALS = [`''`, '``', '""', `：'`, `'：`];

/** What a message quotes; stories and actions are written without the name of their talk. */
const quotedIn = (message: string): string[] =>
  [...message.matchAll(/"([^"]+)"/g)].flatMap(([, text]) => [text, text.replace(/^\w+\./, '')]);
