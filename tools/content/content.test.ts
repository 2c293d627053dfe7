/*
 * Runs the parts of the content builder against small made-up sources and checks what they hand
 * back: keys and stamps that decide on building again, atlas pages, packed tables, the characters
 * for the fonts and the files of the output folder. The tests share one variable, the path of a
 * temporary folder that is new for each test and deleted after it. Sources, cache and output lie
 * below it, so nothing stored by one test can answer in the next.
 */
import { mkdirSync, mkdtempSync, rmSync, utimesSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { gunzipSync, strFromU8 } from 'fflate';
import sharp from 'sharp';
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import type { Picture } from '../../content/art/Picture';
import { ResourceFolder } from '../map/ResourceFolder';
import { type Build, readSource } from './buildContent';
import { Cache } from './Cache';
import { Output } from './Output';
import { joinPages, packAtlas, splitPages } from './packAtlas';
import { completeRows, packTables } from './packTables';
import { SourceTree } from './SourceTree';
import { isUpToDate, readStamp, writeStamp } from './stamp';
import { charactersOf } from './subsetFonts';

let folder: string;
beforeEach(() => {
  folder = mkdtempSync(path.join(tmpdir(), 'content-'));
});
afterEach(() => rmSync(folder, { recursive: true }));

/**
 * Overwrites a file that is already there, so the same call both creates a source and edits it. It
 * reads `folder` when called, hence only works inside a running test.
 */
const write = (name: string, text: string) => {
  mkdirSync(path.dirname(path.join(folder, name)), { recursive: true });
  writeFileSync(path.join(folder, name), text);
};

describe('what has to be built again', () => {
  it('follows imports, through folders and round in circles', () => {
    write('a.ts', "import { b } from './b';\nexport const a = 1;");
    write('b.ts', "export { c } from './deep';\nimport './a';");
    write('deep/index.ts', 'export const c = 1;');
    write('other.ts', 'export const d = 1;');
    // A new tree for each key: nothing remembered from before the edit can answer after it.
    const key = (file: string) => new SourceTree(folder).key(file);
    const [a, other] = [key('a.ts'), key('other.ts')];
    // `a.ts` reaches this file only through the re-export in `b.ts` and the index of a folder,
    // while `b.ts` imports `a.ts` back.
    write('deep/index.ts', 'export const c = 2;');
    expect(key('a.ts')).not.toBe(a);
    expect(key('other.ts')).toBe(other);
  });

  it('knows the files that no list names', () => {
    write('index.ts', "import { a } from './a';");
    write('a.ts', 'export const a = 1;');
    // A file that imports only itself still counts as unused.
    write('b.ts', "import './b';");
    const sources = new SourceTree(folder);
    const files = sources.list('', '.ts');
    expect(sources.unused(files, files).map((file) => sources.name(file))).toEqual(['b.ts', 'index.ts']);
  });

  it('is made once for each key, and never half written', async () => {
    const cache = new Cache(folder);
    // Counts the calls of `make`, so the number in a result tells which call made it: 1 twice
    // means that the second came from the cache.
    let made = 0;
    const make = () => ({ number: ++made, text: '河' });
    expect(await cache.json('things', 'one', make)).toEqual({ number: 1, text: '河' });
    expect(await cache.json('things', 'one', make)).toEqual({ number: 1, text: '河' });
    const failing = () => {
      throw new Error('no');
    };
    await expect(cache.json('things', 'two', failing)).rejects.toThrow('no');
    // Number 2 shows that the failure before left nothing under this key, and that `make` ran only
    // once for the first one.
    expect(await cache.json('things', 'two', make)).toMatchObject({ number: 2 });
    // With `true` the value is made anew, although this key is already stored.
    expect(await new Cache(folder, true).json('things', 'one', make)).toMatchObject({ number: 3 });
  });
});

it('forgets with the next build what was edited during this one and then undone', async () => {
  const prices = (price: number) => `export const price = ${price};`;
  // An imported module stays loaded as long as the process runs. The second copy has the same
  // texts under other paths and so can play the next build within one test.
  for (const copy of ['first', 'second']) {
    write(`${copy}/prices.mjs`, prices(300));
    for (const shop of ['kiosk', 'market'])
      write(`${copy}/${shop}.mjs`, "import { price } from './prices.mjs';\nexport default { price };");
  }
  /** the shops of one copy of the sources, whose modules nobody has imported yet */
  const build = (copy: string) => {
    const sources = new SourceTree(path.join(folder, copy));
    // all texts are read before the first import
    sources.unused([], sources.list('', '.mjs'));
    // Only these three fields exist behind the cast; a `readSource` that needs another one would
    // find it undefined here.
    const run = { sources, cache: new Cache(path.join(folder, 'cache')), errors: [] } as unknown as Build;
    return (shop: string) => readSource(run, path.join(folder, copy, `${shop}.mjs`));
  };
  const edit = async (price: number) => {
    // files have the time of the last tick of the clock
    await new Promise((ticked) => setTimeout(ticked, 20));
    write('first/prices.mjs', prices(price));
  };
  const first = build('first');
  await edit(9300);
  expect(await first('kiosk')).toEqual({ price: 9300 });
  await edit(300);
  // whoever comes later in the same run still gets the module that was imported first
  expect(await first('market')).toEqual({ price: 9300 });
  // Both builds share the cache folder. The first one read the text with 300 but imported 9300;
  // had it stored that under a key made from the text, the wrong price could come back here.
  const second = build('second');
  expect([await second('kiosk'), await second('market')]).toEqual([{ price: 300 }, { price: 300 }]);
});

it('builds again when the map editor has moved a house and the file that says so is gone', () => {
  const places = { output: path.join(folder, 'generated'), cache: path.join(folder, 'cache') };
  const map = 'cfg/buildingAndNpcData';
  write('generated/assets.json', JSON.stringify({ files: { [map]: { type: 'json', url: `${map}.old.json` } } }));
  write('content/city/plan.ts', '');
  // The stamp contains a hash of `assets.json`, so that file has to be written first: reading a
  // missing one would throw.
  writeStamp(places, readStamp(folder));
  expect(isUpToDate(places, readStamp(folder))).toBe(true);
  const editor = new ResourceFolder(path.join(folder, 'content/city/placed'), places.output);
  editor.keep('resources/cfg/prefabJsons/5_HouseBank.json', { x: 4 });
  editor.keep(`resources/${map}.json`, { HouseBank: { x: 4 } });
  expect(isUpToDate(places, readStamp(folder))).toBe(false);
  // A folder adds no line of its own to the stamp, so without this file the sources can hash as
  // they did at the start. Then only the changed hash of `assets.json` can tell.
  rmSync(path.join(folder, 'content/city/placed/5_HouseBank.json'));
  expect(isUpToDate(places, readStamp(folder))).toBe(false);
});

describe('atlas pages', () => {
  const square = (name: string, colour: string, more: Partial<Picture> = {}): Picture => ({
    path: name,
    width: 20,
    height: 10,
    svg: `<rect x="4" y="2" width="8" height="6" fill="${colour}"/>`,
    atlas: 'test',
    ...more,
  });

  it('hold each picture without its empty edges, and repeat its border', async () => {
    const pictures = [
      square('red', '#ff0000'),
      square('green', '', { svg: '<rect width="20" height="10" fill="#00ff00"/>' }),
      square('framed', '#0000ff', { slices: [3, 3, 3, 3] }),
      square('empty', 'none'),
      square('small', '#ffffff', { scale: 1 }),
    ];
    // Goes through the joined bytes as well, so the checks below cover what the cache would give
    // back.
    const pages = splitPages(joinPages(await packAtlas(pictures)));
    expect(pages.map(({ scale, frames }) => [scale, Object.keys(frames).sort()])).toEqual([
      [2, ['empty', 'framed', 'green', 'red']],
      [1, ['small']],
    ]);
    // Pages follow the order in which scales first appear, so this is the page of scale 2.
    const { frames, webp } = pages[0];
    // but for one clear pixel around
    expect(frames.red.t).toEqual([3.5, 1.5, 20, 10]);
    // At scale 2 the drawn columns are 8 to 23 and the rows 4 to 15. With a clear pixel on each
    // side that makes 7 to 24 and 3 to 16, hence 18 by 14, starting at 7 / 2 = 3.5 and 3 / 2 =
    // 1.5.
    expect(frames.red.r.slice(2)).toEqual([18, 14]);
    // a stretched frame keeps its whole size, else its insets would be wrong
    expect(frames.framed).toMatchObject({ s: [3, 3, 3, 3], r: [expect.any(Number), expect.any(Number), 40, 20] });
    expect(frames.framed.t).toBeUndefined();
    // So small a page stays below `LARGE` and is stored without loss, which is why exact colours
    // can be compared.
    const { data, info } = await sharp(webp).raw().toBuffer({ resolveWithObject: true });
    const colourAt = (x: number, y: number) => [
      ...data.subarray((y * info.width + x) * 4, (y * info.width + x) * 4 + 3),
    ];
    // The frame leaves out the repeated border, so one pixel beyond two opposite corners must
    // still be green.
    const [x, y, width, height] = frames.green.r;
    for (const [px, py] of [
      [x - 1, y - 1],
      [x, y],
      [x + width, y + height],
    ])
      expect(colourAt(px, py)).toEqual([0, 255, 0]);
  });

  it('say which picture cannot be drawn', async () => {
    await expect(packAtlas([square('sign', 'red', { svg: '<text>银行</text>' })])).rejects.toThrow('"sign"');
    await expect(packAtlas([square('broken', 'red', { svg: '<rect' })])).rejects.toThrow('"broken"');
    // alone on its page, and beside others
    const high = square('high', '', { height: 1025, svg: '<rect width="20" height="1025"/>' });
    // 1025 × 2 = 2050 pixels, over the 2048 of a page of its own and the 2046 that remain between
    // the borders of a shared one.
    await expect(packAtlas([high])).rejects.toThrow('"high"');
    await expect(packAtlas([high, square('red', 'red')])).rejects.toThrow('"high"');
  });
});

describe('tables', () => {
  it('come back from the packed text, one character a byte', () => {
    const tables = { item: completeRows('item', { '2': { name: '金币' }, key: { name: '钥匙' } }) };
    const text = packTables(tables);
    expect(Math.max(...[...text].map((letter) => letter.charCodeAt(0)))).toBeLessThan(256);
    const bytes = Uint8Array.from(text, (letter) => letter.charCodeAt(0));
    expect(JSON.parse(strFromU8(gunzipSync(bytes)))).toEqual({
      item: { '2': { id: 2, name: '金币' }, key: { id: 'key', name: '钥匙' } },
    });
  });

  it('bring every character that their texts use', () => {
    // 河 stands only in a comment and counts too, since the text is searched without parsing. 😀
    // takes two code units and must stay whole; the comma and `Az9` come from the fixed
    // characters.
    const characters = charactersOf(["const a = '龙舟'; // 河", '😀']);
    for (const letter of '龙舟河😀，Az9') expect(characters).toContain(letter);
  });
});

describe('the built folder', () => {
  it('keeps what an open page may still ask for, and drops the rest later', () => {
    const first = new Output(folder);
    first.addFile('cfg/a', 'json', '1');
    first.finish();
    // Dates the first file to 1970. It still has to outlast the next `finish`, so the time of
    // writing alone must not condemn it.
    for (const file of new SourceTree(folder).list('cfg', '.json')) utimesSync(file, 0, 0);
    const second = new Output(folder);
    second.addFile('cfg/a', 'json', '2');
    expect(() => second.addFile('cfg/a', 'json', '3')).toThrow('cfg/a');
    const files = () => new SourceTree(folder).list('cfg', '.json').length;
    second.finish();
    expect(files()).toBe(2);
    // Pretends that an hour has passed; only the file that the second build added remains.
    second.finish(Date.now() + 3_600_000);
    expect(files()).toBe(1);
  });
});
