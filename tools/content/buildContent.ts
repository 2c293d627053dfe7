/*
 * Runs the content build as a row of steps that share one Build: each reads sources, adds files
 * and data to the output and notes its errors as text. Costly results go through the cache under
 * keys made from the source files and the input, so that an unchanged part is read back instead of
 * made. The city step leaves its pictures and its map for later steps, and the check comes last
 * because it compares what the others have left. After the steps the list of assets is written and
 * old files are cleared away, even when there were errors.
 */
import { existsSync, readFileSync } from 'node:fs';
import path from 'node:path';
import type { Picture } from '../../content/art/Picture';
import { faultsInMarks, readMarks } from '../../content/released';
import { CONTENT_TABLE_NAMES } from '../../content/schema/tableNames';
import type { MapNoPathElementRow } from '../../content/schema/world';
import type { FileType } from '../../src/engine/assets/AssetList';
import type { MapData } from '../../src/game/MeshPathFind/builder/mapData';
import { nodePaNames, type PlacementRecord } from '../../src/game/MeshPathFind/builder/placements';
import type { Finding } from '../../src/game/manager/configCheck/ConfigCheck';
import type { PlacedFile } from '../map/tellLostPlaces';
import { Cache, hashOf, writeWhole } from './Cache';
import { Output } from './Output';
import { inTurns, joinPages, packAtlas, splitPages } from './packAtlas';
import { completeRows, packTables } from './packTables';
import { SourceTree } from './SourceTree';
import { charactersOf, type FontFormat, subsetFonts } from './subsetFonts';
import { placeOfFault, whereWritten } from './whereWritten';

export interface BuildOptions {
  root: string;
  output: string;
  cache: string;
  /** forget what earlier runs made */
  everything?: boolean;
  /** leave out the slow packing that only a download needs */
  quick?: boolean;
  verbose?: boolean;
  /** players get it: their saved games will hold its numbers */
  release?: boolean;
}

/** What one run knows; the steps add to its output and its errors. */
export interface Build {
  /**
   * The options stay as they were given; a step that depends on one has to ask for it itself.
   */
  options: BuildOptions;
  sources: SourceTree;
  cache: Cache;
  output: Output;
  /**
   * One entry is enough to skip the check, to keep the released numbers from being written and to
   * make the build count as failed.
   */
  errors: string[];
  /**
   * By table name, then by row, then by column; empty until the tables step has run.
   */
  tables: Record<string, Record<string, Record<string, unknown>>>;
  /** drawn things of the city, which join the other pictures */
  cityPictures: Picture[];
  /**
   * Stays null until the city step has made it, also when that step fails.
   */
  map: MapData | null;
}

const CAST = 'content/cast.ts';

type Step = (build: Build) => Promise<void>;

/**
 * The order of the names is the order of the steps. The city has to come before the pictures,
 * which take over its cityPictures, and the check after all that fill the tables and the list of
 * assets.
 */
const STEPS: Record<string, Step> = {
  files: tellUnused,
  city: buildCity,
  pictures: buildPictures,
  records: buildRecords,
  tables: buildTables,
  fonts: buildFonts,
  notices: buildNotices,
  check: checkEverything,
};

/**
 * Builds all that changed and returns what went wrong, each cause once. The rest is written all the same, but whether
 * it fits together is asked only when everything is there.
 */
export async function buildContent(options: BuildOptions): Promise<string[]> {
  const build: Build = {
    options,
    sources: new SourceTree(options.root),
    cache: new Cache(options.cache, options.everything),
    output: new Output(options.output),
    errors: [],
    tables: {},
    cityPictures: [],
    map: null,
  };
  // Each step has its own try, so one that throws does not keep the next from running and telling
  // its own errors.
  for (const name in STEPS) {
    if (name === 'check' && build.errors.length) break;
    const started = Date.now();
    try {
      await STEPS[name](build);
    } catch (error) {
      const message = messageOf(error);
      // what is in several steps is mostly about people
      build.errors.push(`${placeOfFault(build.sources, message, CAST) ?? name}: ${message}`);
    }
    if (options.verbose) console.log(`content: ${name} took ${Date.now() - started} ms`);
  }
  // Has to wait for the last step: what this run has not written counts as old there and may be
  // removed.
  build.output.finish();
  build.cache.clean();
  return build.errors;
}

function messageOf(error: unknown): string {
  return error instanceof Error ? error.message : String(error);
}

/** What is made from these files and this input, kept until one of them changes, even while it is being made. */
function kept<T>(build: Build, kind: string, files: string[], input: unknown, make: () => Promise<T>): Promise<T> {
  const { sources, cache } = build;
  // Imports are followed by sources.key, but whatever else `make` uses has to be in `input`, or a
  // change to it would bring back the old result.
  const key = hashOf(sources.key(...files), JSON.stringify(input));
  // On the first run the caller gets the very value that was made, later one parsed from JSON. So
  // it must hold nothing that JSON drops, such as a Map or a function. If a file was written in
  // the meantime, the value is still returned but not kept.
  return cache.json(kind, key, make, () => sources.isAsRead(...files));
}

/** The default export of a source file. */
export async function readSource<T>(build: Build, file: string): Promise<T | null> {
  // A fault in the file does not throw: it is noted among the errors and null comes back.
  const { sources, errors } = build;
  try {
    // A default export that is a function is called here and only its result is kept, so it should
    // depend on nothing but the file and its imports.
    return await kept<T>(build, 'sources', [file], null, async () => {
      const { default: content } = await import(/* @vite-ignore */ file);
      if (content === undefined) throw new Error('has no default export');
      return typeof content === 'function' ? content() : content;
    });
  } catch (error) {
    const message = messageOf(error);
    // a fault in what many files share comes up in each of them
    if (!errors.some((told) => told.endsWith(`: ${message}`)))
      errors.push(`${placeOfFault(sources, message, sources.name(file)) ?? sources.name(file)}: ${message}`);
    // Callers go on as if the file were empty; the error that stands in the list by now makes the
    // build fail in the end.
    return null;
  }
}

/** these are found by their place or name; all others only come into the game when a list names them */
const FOUND = /^content\/(tables|views|prefabs)\/|\.(pictures|skeletons|sounds|clips|particles|templates|records)\.ts$/;

async function tellUnused({ sources, errors }: Build): Promise<void> {
  // Tables, views and files with endings such as .pictures.ts are left out here, as the steps find
  // them by folder or ending and no import need name them.
  const files = sources.list('content', '.ts').filter((file) => !FOUND.test(sources.name(file)));
  // Imports inside functions count as well: the import of '../../content/city' further down is
  // what marks content/city/index.ts as used. A file that imports itself does not count.
  const users = ['content', 'src', 'tools', 'tests'].flatMap((folder) => sources.list(folder, '.ts', '.tsx'));
  for (const file of sources.unused(files, users))
    errors.push(`${sources.name(file)}: no list names it, so that nothing of it comes into the game`);
}

// ---- the city

const CITY = 'content/city/index.ts';
/** what the map editor has placed, a file each */
export const BY_HAND = 'content/city/placed';
/** names what walkers go through */
const NO_PATH = path.resolve('content/tables/map_no_path_element_db.ts');

/** Templates, placements and pictures of the city are made together, the navigation mesh when an outline moved. */
async function buildCity(build: Build): Promise<void> {
  const { output } = build;
  const ignored = Object.values((await readSource<Record<string, MapNoPathElementRow>>(build, NO_PATH)) ?? {});
  // The placed files are JSON that no source imports, so sources.key cannot see them change. Their
  // records go into the key as input instead.
  const byHand = readPlaced(build);
  const records = byHand.map(({ record }) => record);
  const plan = ['tools/map/makeCity.ts', CITY];
  // The tool and the city are imported only inside the function: when the result is in the cache,
  // neither is loaded.
  const { pictures, templates, map, source, rings } = await kept(build, 'city', plan, [ignored, records], async () => {
    const { makeCity } = await import('../map/makeCity');
    const { default: city } = await import('../../content/city');
    return makeCity(city, ignored, records);
  });
  // The pictures step draws these together with those from content/art.
  build.cityPictures = pictures;
  build.map = map;
  for (const name in templates) output.addData(name, 'template', templates[name]);
  output.addFile('cfg/buildingAndNpcData', 'json', JSON.stringify(map));
  output.addFile('cfg/mapSource', 'json', JSON.stringify(source));
  const mesh = await kept(build, 'mesh', ['tools/map/makeMesh.ts'], rings, async () => {
    const { makeCityMesh } = await import('../map/makeMesh');
    return makeCityMesh({ width: map.rootWidth, height: map.rootHeight, rings });
  });
  output.addFile('cfg/navigationMeshData', 'json', JSON.stringify(mesh));
  // The key leaves out the map source and the mesh, as both follow from these files and the two
  // inputs. It takes byHand rather than the bare records because the file names go into the check
  // too.
  const known = ['tools/map/tellLostPlaces.ts', 'tools/map/makeMesh.ts', ...plan];
  const faults = await kept(build, 'places', known, [ignored, byHand], async () => {
    const { tellLostPlaces } = await import('../map/tellLostPlaces');
    return tellLostPlaces(source, mesh, ignored, byHand);
  });
  // The faults are kept like any other result, so they are told again in each run until something
  // in the key changes.
  build.errors.push(...faults);
}

/** one file that nobody can read must not hide what else there is to say */
function readPlaced({ sources, errors }: Build): PlacedFile[] {
  // A file with a fault gives an empty list, which flatMap drops, so that only usable records
  // reach the city.
  return sources.list(BY_HAND, '.json').flatMap((path) => {
    const file = sources.name(path);
    try {
      const record: PlacementRecord = JSON.parse(readFileSync(path, 'utf8'));
      // One test covers both numbers: with y left out the sum is NaN, and "5" + 3 is the text
      // "53", which Number.isFinite refuses too.
      if (nodePaNames.includes(record.parentNodeName) && Number.isFinite(record.x + record.y))
        return [{ file, record }];
      errors.push(`${file}: it needs a layer of the map in "parentNodeName", and numbers in "x" and "y"`);
    } catch (error) {
      errors.push(`${file}: ${messageOf(error)}`);
    }
    return [];
  });
}

// ---- pictures

async function buildPictures(build: Build): Promise<void> {
  const { sources } = build;
  const groups = new Map<string, Picture[]>();
  // Paths must be unique over all atlases, not just within one, because the output lists frames by
  // path alone.
  const owners = new Map<string, string>();
  const add = (picture: Picture, file: string) => {
    const owner = owners.get(picture.path);
    // The first picture keeps the path; the later one is told and left out.
    if (owner) {
      build.errors.push(`${file}: picture "${picture.path}" is already in ${owner}`);
      return;
    }
    owners.set(picture.path, file);
    const group = groups.get(picture.atlas);
    if (group) group.push(picture);
    else groups.set(picture.atlas, [picture]);
  };
  // The city goes first, so when a path is taken twice, the file in content/art is the one that is
  // told.
  for (const picture of build.cityPictures) add(picture, CITY);
  for (const file of sources.list('content/art', '.pictures.ts'))
    for (const picture of (await readSource<Picture[]>(build, file)) ?? []) add(picture, sources.name(file));
  await addPictures(build, groups);
}

/** draws the groups that changed and adds their pages to the output */
export async function addPictures(build: Build, groups: Map<string, Picture[]>): Promise<void> {
  // The key of the packer goes into the key of each atlas, so a change to it or to what it imports
  // draws them all anew.
  const tool = build.sources.key('tools/content/packAtlas.ts');
  // Sorted, so that the numbers of the pages do not depend on the order in which the pictures were
  // found.
  const names = [...groups.keys()].sort();
  const packed = await inTurns(names, async (name) => {
    const pictures = groups.get(name) as Picture[];
    try {
      const key = hashOf(tool, JSON.stringify(pictures));
      // The cache holds one run of bytes per key, so the pages are joined for it and split again,
      // whether they were just drawn or read back.
      return splitPages(await build.cache.bytes('atlas', key, async () => joinPages(await packAtlas(pictures))));
    } catch (error) {
      build.errors.push(`${name}: ${messageOf(error)}`);
      // The empty list holds the place of the failed atlas, since packed[i] has to belong to
      // names[i].
      return [];
    }
  });
  // Pages are added only after all atlases are packed, in the order of the names. An atlas "a"
  // with two pages gives "a-0" and "a-1", with one page just "a".
  for (const [i, name] of names.entries())
    for (const [n, page] of packed[i].entries())
      build.output.addPage(packed[i].length > 1 ? `${name}-${n}` : name, page.scale, page.webp, page.frames);
}

// ---- skeletons, sounds, clips, particles, saved games

const RECORDS: { folder: string; ending: string; type: FileType; small?: boolean; shared?: string[] }[] = [
  // most figures differ in their clothes alone
  { folder: 'content/skeletons', ending: '.skeletons.ts', type: 'skeleton', shared: ['bones', 'slots', 'animations'] },
  { folder: 'content/sounds/music', ending: '.sounds.ts', type: 'sound' },
  { folder: 'content/sounds/effects', ending: '.sounds.ts', type: 'sound', small: true },
  { folder: 'content/clips', ending: '.clips.ts', type: 'clip', small: true },
  { folder: 'content/particles', ending: '.particles.ts', type: 'particle', small: true },
  { folder: 'content/prefabs', ending: '.templates.ts', type: 'template', small: true },
  { folder: 'content/records', ending: '.records.ts', type: 'json' },
];

async function buildRecords(build: Build): Promise<void> {
  for (const { folder, ending, type, small, shared } of RECORDS) {
    for (const file of build.sources.list(folder, ending)) {
      const records = (await readSource<Record<string, Record<string, unknown>>>(build, file)) ?? {};
      for (const name in records) {
        // Shared members are stored once in the parts of the list, small records stand in the list
        // itself, and all others get a file of their own that the page loads apart.
        if (shared) build.output.addRecord(name, type, records[name], shared);
        else if (small) build.output.addData(name, type, records[name]);
        else build.output.addFile(name, type, JSON.stringify(records[name]));
      }
    }
  }
}

// ---- tables

async function buildTables(build: Build): Promise<void> {
  for (const file of build.sources.list('content/tables', '.ts')) {
    const name = path.basename(file, '.ts');
    const table = await readSource<Record<string, Record<string, unknown>>>(build, file);
    // A table that could not be read becomes an empty one below. It does not reach the check,
    // since its error keeps that step from running.
    if (table) build.tables[name] = completeRows(name, table);
  }
  // tables that nothing reads yet need no file
  for (const name of CONTENT_TABLE_NAMES) build.tables[name] ??= {};
  build.output.addFile('cfg/cfg', 'text', packTables(build.tables), 'txt');
}

/** the licences travel with what they allow */
async function buildNotices({ sources, output }: Build): Promise<void> {
  // The name is the same for each file found, and addFile throws when a name comes twice, so
  // content/ may hold one such file.
  for (const file of sources.list('content', 'NOTICES.txt'))
    output.addFile('notices', 'text', readFileSync(file), 'txt');
}

// ---- fonts

/** what is seen before the whole fonts are there */
const FIRST_SCREENS = /\/v(LoadingScene|HubScene|PromptDialog|SettingDialog|AgeTipDialog)\./;

async function buildFonts(build: Build): Promise<void> {
  const { sources, cache, output, options } = build;
  // The whole text of the sources is searched, not just what is shown, so characters in code and
  // comments get into the fonts too.
  const files = [...sources.list('content', '.ts', '.tsx'), ...sources.list('src', '.ts', '.tsx')];
  const used = (list: string[]) => charactersOf(list.filter(existsSync).map((file) => readFileSync(file, 'utf8')));
  const characters = used(files);
  const first = used(files.filter((file) => FIRST_SCREENS.test(file)));
  // The key holds the characters and not the files, so an edit that leaves both sets of characters
  // as they were reuses the fonts.
  const keyOf = (format: FontFormat) => hashOf(sources.key('tools/content/subsetFonts.ts'), characters, first, format);
  // A quick run still takes the packed fonts when they are in the cache for the same characters;
  // only otherwise does it make the unpacked ones.
  const format = options.quick && !cache.has('fonts', keyOf('woff2')) ? 'sfnt' : 'woff2';
  // JSON cannot hold bytes, so the fonts are kept as base64 text and turned back below.
  const fonts = await cache.json<Record<string, string>>('fonts', keyOf(format), async () =>
    Object.fromEntries(
      Object.entries(await subsetFonts(characters, first, format)).map(([name, data]) => [
        name,
        Buffer.from(data).toString('base64'),
      ]),
    ),
  );
  for (const name in fonts)
    output.addFile(name, 'binary', Buffer.from(fonts[name], 'base64'), format === 'woff2' ? 'woff2' : 'ttf');
}

// ---- the check

const RELEASED = 'content/released.txt';

/** What the tables, stories and the map name has to exist. */
async function checkEverything(build: Build): Promise<void> {
  const { sources, tables, output, map, options } = build;
  // Turns paths into the names that templates go by: content/views/a/b.tsx becomes view/a/b, and
  // content/prefabs/a/b.tsx becomes a/b.
  const templates = [
    ...sources.list('content/views', '.tsx').map((file) => sources.name(file).replace('content/views/', 'view/')),
    ...sources.list('content/prefabs', '.tsx').map((file) => sources.name(file).replace('content/prefabs/', '')),
  ].map((file) => file.slice(0, -'.tsx'.length));
  const assets = output.list;
  const file = path.resolve(sources.root, RELEASED);
  const released = existsSync(file) ? readFileSync(file, 'utf8') : '';
  // Faults in the file of numbers do not stop the check below, but they do stop the release.
  build.errors.push(...faultsInMarks(released).map((fault) => `${RELEASED}: ${fault}`));
  const input = { tables, assets, map: map ?? undefined, templates, released };
  // Of frames and files only the names go into the key: a picture drawn anew under its old path
  // does not start the check again.
  const names = [tables, Object.keys(assets.frames), Object.keys(assets.files), map, templates, released];
  const findings = await kept<Finding[]>(build, 'findings', ['tools/check/checkContent.ts'], names, async () => {
    const { checkContent } = await import('../check/checkContent');
    return checkContent(input);
  });
  if (findings.length) {
    const { describe } = await import('../check/checkContent');
    const { cluesOf, nearOf } = await import('../check/cluesOf');
    // The place is looked up outside the kept findings, because a line can move in the sources
    // while the finding stays the same.
    const placeOf = (finding: Finding) => whereWritten(sources, cluesOf(finding, tables), nearOf(finding.table));
    build.errors.push(...findings.map((one) => [placeOf(one), describe(one)].filter(Boolean).join(': ')));
  }
  // The numbers are noted only when no step has told an error, for once they are in the file,
  // later builds are compared with them.
  if (!options.release || build.errors.length) return;
  const { addMarks, marksOf, writeMarks } = await import('../check/savedNumbers');
  // Where both have a number the present mark wins, and numbers that are gone stay: 5 and 6
  // released, 6 and 7 now, gives 5, 6 and 7.
  const now = writeMarks(addMarks(readMarks(released), marksOf(tables)));
  if (now === released) return;
  writeWhole(file, now);
  console.log(`content: ${RELEASED} tells what saved games will remember of this release; keep it with the sources`);
}
