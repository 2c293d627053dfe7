/*
 * Checks the whole content and returns a list of findings, empty if all is well. checkContent
 * wraps the tables and assets in a CheckWorld, lets the game's own lists of checks run on it, then
 * adds what needs more: moved numbers, empty days and chess puzzles. All findings pass through one
 * add function, which drops repeated causes.
 */
import { readMarks } from '../../content/released';
import { CONTENT_TABLE_NAMES, type TableSet } from '../../content/schema';
import type { AssetList, FileType } from '../../src/engine/assets/AssetList';
import { ChessProof } from '../../src/game/boards/chessProof';
import { puzzles } from '../../src/game/boards/chessPuzzles';
import { drawRandomTerms, parseCondition } from '../../src/game/manager/conditionParser';
import {
  type AssetKind,
  type CheckWorld,
  type Finding,
  runChecks,
} from '../../src/game/manager/configCheck/ConfigCheck';
import { CONTENT_CHECKS, type MapPlaces, mapChecks } from '../../src/game/manager/configCheck/contentChecks';
import { REACH_CHECKS } from '../../src/game/manager/configCheck/reachChecks';
import { TABLE_CHECKS } from '../../src/game/manager/configCheck/tableChecks';
import { TEXT_CHECKS } from '../../src/game/manager/configCheck/textChecks';
import { emptyDays } from './newEveryDay';
import { tellMoved } from './savedNumbers';

export interface CheckInput {
  tables: TableSet;
  assets: AssetList;
  /** the map's data file, parsed */
  map?: MapPlaces;
  /** paths of the templates that are written by hand: "view/dialog/vBagDialog", "game/role" */
  templates: readonly string[];
  /** the numbers that saved games hold: content/released.txt */
  released?: string;
}

/**
 * Pictures and templates are left out because they can also be found elsewhere than among the
 * asset files; hasAsset treats them first.
 */
const FILE_TYPES: Record<Exclude<AssetKind, 'picture' | 'template'>, FileType> = {
  skeleton: 'skeleton',
  sound: 'sound',
  particle: 'particle',
};

/**
 * The checks whose findings are told once for each text. Other findings are kept even if their
 * texts are equal, because their rows differ.
 */
const NAMES_CAUSE = new Set(['资源', '引用的编号']);

/** Everything wrong with the content: what is named exists, and what is written can be read and played to its end. */
export function checkContent(input: CheckInput): Finding[] {
  const findings: Finding[] = [];
  const told = new Set<string>();
  const add = (finding: Finding) => {
    // what is missing is the cause, however many rows ask for it
    if (NAMES_CAUSE.has(finding.check)) {
      // Compares the text alone, so the first row that asks is the one named.
      if (told.has(finding.text)) return;
      told.add(finding.text);
    }
    findings.push(finding);
  };
  for (const table of CONTENT_TABLE_NAMES) {
    if (!input.tables[table]) add({ check: '表格', table, row: '', text: '没有这张表' });
  }

  const world: CheckWorld = {
    tables: input.tables,
    testCondition(condition) {
      // Random terms are replaced by their lower bound, so the check gives the same result on each
      // run. Nothing is returned: a bad condition can show only by an error.
      parseCondition(drawRandomTerms(condition, (from) => from));
    },
    needAsset(path, kind, place) {
      // place comes from the check that asks and adds where the path was named.
      if (!hasAsset(input, path, kind)) add({ check: '资源', text: `没有${KIND_NAMES[kind]}"${path}"`, ...place });
    },
  };
  const checks = [
    ...TABLE_CHECKS,
    ...CONTENT_CHECKS,
    ...REACH_CHECKS,
    ...TEXT_CHECKS,
    ...(input.map ? mapChecks(input.map) : []),
  ];
  runChecks(checks, world, add);
  for (const moved of tellMoved(readMarks(input.released ?? ''), input.tables)) add(moved);
  for (const text of emptyDays(input.tables)) add({ check: '每天都有新鲜事', table: 'main_task_db', row: '', text });
  for (const [i, { board, moves }] of puzzles.entries()) {
    // The proof plays the board out within the given number of moves; only a puzzle that red
    // cannot win becomes a finding, numbered from 1.
    if (new ChessProof(board).redWinsWithin(moves)) continue;
    add({ check: '残局', table: 'chessPuzzles', row: String(i + 1), text: `红方不能在${moves}步内取胜` });
  }
  return findings;
}

const KIND_NAMES: Record<AssetKind, string> = {
  picture: '图片',
  template: '模板',
  skeleton: '骨骼',
  sound: '声音',
  particle: '粒子',
};

function hasAsset({ assets, templates }: CheckInput, path: string, kind: AssetKind): boolean {
  // A picture is either a frame or a file of its own. Object.hasOwn keeps inherited names such as
  // "constructor" from counting as frames.
  if (kind === 'picture') return Object.hasOwn(assets.frames, path) || assets.files[path]?.type === 'picture';
  if (kind === 'template') return templates.includes(path) || assets.files[path]?.type === 'template';
  return assets.files[path]?.type === FILE_TYPES[kind];
}

/** "item_template_db 5018.icon: …", as the build prints it. */
export function describe({ table, row, column, text }: Finding): string {
  // Without a column the dot goes too: "chessPuzzles 3: …".
  return `${table} ${row}${column ? `.${column}` : ''}: ${text}`;
}
