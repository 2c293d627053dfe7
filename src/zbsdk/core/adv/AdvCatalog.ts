/*
 * Holds the lookup tables of one advert show list, together with the helpers for them. The maps
 * start empty and are filled from outside: `advKeyOf` joins module and argument into one key,
 * `listUnder` adds to the maps that hold lists, and `isNative` tells which adverts are native.
 */
import type { AdvTemplate, AdvTemplateItem } from './advShowList';
import { type ZBAdvNativeObjectBase, ZBAdvObjectBase } from './ZBAdvObjectBase';
import type { ZBAdvSlot } from './ZBAdvSlot';

/** Everything that one show list names, by whatever it is asked for. The next list gets a catalog of its own. */
export class AdvCatalog {
  readonly advId_2_advSlot = new Map<string, ZBAdvSlot>();
  readonly templateId_2_advTemplate = new Map<string, AdvTemplate>();
  readonly templateId_2_advTemplateItemArray = new Map<string, AdvTemplateItem[]>();
  readonly templateId_2_moduleName = new Map<string, string>();
  readonly moduleName_2_templateIdsArray = new Map<string, string[]>();
  readonly advKey_2_templateIdArray = new Map<string, string[]>();
  readonly tid_2_advKeyArray = new Map<string, string[]>();
  readonly advKey_2_rcd = new Map<string, number>();
  readonly advId_2_tidArray = new Map<string, string[]>();
  readonly advKey_2_advIdArray = new Map<string, string[]>();
  readonly advKey_2_advObject = new Map<string, ZBAdvObjectBase>();
  readonly templateId_2_advObjectArray = new Map<string, ZBAdvObjectBase[]>();
  readonly mainName_2_advObjectArray = new Map<string, ZBAdvObjectBase[]>();
  readonly advType_2_advObjectArray = new Map<string, ZBAdvObjectBase[]>();
  readonly nativeType_2_advObjectArray = new Map<string, ZBAdvNativeObjectBase[]>();
}

/**
 * 'banner' and '12' give 'banner_12'. Use the key whole: a module name may contain underscores
 * itself, so it can't be split back reliably.
 */
export const advKeyOf = ({ moduleName, arg }: { moduleName: string; arg: string }) => `${moduleName}_${arg}`;

/** puts a value under a key once */
export function listUnder<Key, Value>(map: Map<Key, Value[]>, key: Key, value: Value): void {
  // Lists keep the order of first arrival: adding b, a, b leaves b, a. Objects count as equal only
  // if they are the same one.
  const list = map.get(key);
  if (!list) map.set(key, [value]);
  else if (!list.includes(value)) list.push(value);
}

/**
 * The native class is imported as a type only, so `instanceof` can't test for it; having
 * `closeNativeAdv` decides instead.
 */
export const isNative = (advert: ZBAdvObjectBase): advert is ZBAdvNativeObjectBase =>
  advert instanceof ZBAdvObjectBase && 'closeNativeAdv' in advert;
