import { createRequire } from 'node:module';
import { Worker } from 'node:worker_threads';

const PACKAGE = '@expo-google-fonts/noto-sans-sc';
const FONTS = {
  'font/regular': '400Regular/NotoSansSC_400Regular.ttf',
  'font/bold': '700Bold/NotoSansSC_700Bold.ttf',
};

/** punctuation and marks that texts put together at run time may need */
const ALWAYS = '…—–·×÷±°¥％，。！？、：；“”‘’（）《》【】「」～〇零一二三四五六七八九十百千万亿年月日时分秒点周';

/** every character that the given sources use, in a fixed order */
export function charactersOf(texts: Iterable<string>): string {
  const found = new Set<string>(ALWAYS);
  for (let code = 32; code < 127; code++) found.add(String.fromCharCode(code));
  for (const text of texts)
    for (const [letters] of text.matchAll(/[^\0-\x7f]+/g)) for (const c of letters) found.add(c);
  return [...found].sort().join('');
}

/** "woff2" is half as large; "sfnt" is made at once, for looking at a new text while writing it. */
export type FontFormat = 'woff2' | 'sfnt';

/** `first` holds the few characters that the loading scene needs: they come long before the whole fonts. */
export async function subsetFonts(
  characters: string,
  first: string,
  format: FontFormat,
): Promise<Record<string, Uint8Array>> {
  const find = createRequire(import.meta.url).resolve;
  const fonts: Record<string, Uint8Array> = {};
  const wanted = [
    ...Object.entries(FONTS).map(([name, file]) => ({ name, file, characters })),
    { name: 'font/first', file: FONTS['font/bold'], characters: first },
  ];
  await Promise.all(
    wanted.map(async ({ name, file, characters }) => {
      fonts[name] = await subsetInThread(find(`${PACKAGE}/${file}`), characters, format);
    }),
  );
  return fonts;
}

function subsetInThread(file: string, characters: string, format: FontFormat): Promise<Uint8Array> {
  return new Promise((resolve, reject) => {
    const worker = new Worker(new URL('./fontWorker.mjs', import.meta.url), {
      workerData: { file, characters, format },
    });
    worker.once('message', resolve);
    worker.once('error', reject);
  });
}
