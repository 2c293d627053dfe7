import * as bits from './tools/bits';
import * as chance from './tools/chance';
import * as geometry from './tools/geometry';
import * as lines from './tools/lines';
import * as nodes from './tools/nodes';
import * as packing from './tools/packing';
import * as texts from './tools/texts';
import * as times from './tools/times';
import * as touches from './tools/touches';
import * as walks from './tools/walks';

/** The utility functions that the whole game calls; each group has a file of its own in tools/. */
export const Tools = {
  ...walks,
  ...chance,
  ...times,
  ...texts,
  ...packing,
  ...bits,
  ...touches,
  ...nodes,
  ...lines,
  ...geometry,
  /** the class for encrypted texts; loaded when someone needs it */
  loadRsa: () => import('./LongTextRsa').then((module) => module.LongTextRsa),
};

(globalThis as Record<string, unknown>).Tools = Tools;
