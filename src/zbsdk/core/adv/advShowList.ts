/*
 * Turns the JSON text of a show list into typed templates and slots, and builds the names of the
 * counters that rules may ask for. parseShowList splits the text into its two halves; readTemplate
 * and readSlot then take one entry each, and itemsOf spreads a template into its units. A fault in
 * a required field drops just that entry with a warning, while optional fields get defaults, so
 * one bad entry needn't spoil the list.
 */
import { toRecord, type ZBRecord } from '../../utils/values';
import { ZBLog } from '../../utils/ZBLog';
import { ZBConsts } from '../../ZBConsts';

const HEAD = 'ZBAdvManager-initAdv:';
const { ADV_MUST_DEFAULT_WEIGHT, ADV_RANDOM_DEFAULT_WEIGHT } = ZBConsts;

/** A way to show an advert: a class of the channel and the units that it may take. */
export interface AdvTemplate {
  templateId: string;
  moduleName: string;
  rewardType: string;
  exp: string;
  /**
   * args, argWeights and loadTypes belong together by index.
   */
  args: unknown[];
  argWeights: number[];
  /** milliseconds between two requests */
  rcd: number;
  loadTypes: (number | undefined)[];
}

export interface AdvTemplateItem {
  templateId: string;
  moduleName: string;
  rewardType: string;
  arg: string;
  argWeight: number;
  exp: string;
  loadType: number | undefined;
}

/**
 * tids and tidWeights have the same length and match by index, since readScheme fills in the
 * missing weights.
 */
export interface AdvScheme {
  tids: unknown[];
  tidWeights: number[];
  exp: string;
  weight: number;
}

export interface AdvSlotEntry {
  advId: string;
  schemes: AdvScheme[];
  subAids: string[];
  rcd: number;
}

const warn = (...parts: unknown[]) => ZBLog.console.warn(`${HEAD}${parts.join('')}`);
/**
 * Numeric texts such as '5' don't pass, so a field holding one gets its default.
 */
const isNumber = (value: unknown): value is number => typeof value === 'number' && !Number.isNaN(value);
const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);
const isPlainObject = (value: unknown) => value !== null && typeof value === 'object' && !Array.isArray(value);

/** The two halves of a show list, or null when it is not one. */
export function parseShowList(text: unknown): { templates: ZBRecord; advSlots: ZBRecord } | null {
  if (typeof text !== 'string' || !text) {
    warn('adv show list error');
    return null;
  }
  const { templates, advSlots } = toRecord(JSON.parse(text));
  if (!isPlainObject(templates)) warn('templates error');
  else if (!isPlainObject(advSlots)) warn('advSlots error');
  else return { templates: toRecord(templates), advSlots: toRecord(advSlots) };
  return null;
}

/**
 * moduleName, rewardType and a non-empty args are required, and the first one found wrong ends the
 * reading with null.
 */
export function readTemplate(templateId: string, value: unknown): AdvTemplate | null {
  const place = `模板【 ${templateId} 】`;
  if (!isPlainObject(value)) {
    warn(place, '格式配置非法');
    return null;
  }
  const { moduleName, rewardType, args, argWeights, loadTypes, exp, rcd } = toRecord(value);
  for (const [name, text] of Object.entries({ moduleName, rewardType })) {
    if (typeof text === 'string' && text) continue;
    warn(place, `缺少必配字段${name}`);
    return null;
  }
  if (!Array.isArray(args) || !args.length) {
    warn(place, Array.isArray(args) ? '必配字段args长度不能为0' : '缺少必配字段args，或格式非法');
    return null;
  }
  if (!isNumber(rcd)) warn(place, '字段rcd未配置或格式错误，写入默认值0');
  // Default weights step in only when the list of weights is absent or empty, not for single gaps.
  const weights = listOf(argWeights) as number[];
  return {
    templateId,
    moduleName,
    rewardType,
    exp: exp || '',
    args,
    argWeights: weights.length ? weights : args.map(() => ADV_RANDOM_DEFAULT_WEIGHT),
    rcd: isNumber(rcd) ? rcd : 0,
    loadTypes: listOf(loadTypes).map((type) => (type === undefined || type === null ? undefined : Number(type))),
  };
}

/** a template's units, each once */
export function itemsOf({ templateId, moduleName, rewardType, exp, args, argWeights, loadTypes }: AdvTemplate) {
  const items = new Map<string, AdvTemplateItem>();
  args.forEach((value, i) => {
    if (typeof value !== 'string') warn(`模板【 ${templateId} 】`, '字段args中的参数', value, '，为非字符串类型');
    const arg = String(value);
    // Units are compared as text, so 5 and '5' are the same one, and the first occurrence wins.
    // For args a, b, a with weights 1, 2, 3 the result is a with 1 and b with 2; i keeps counting
    // over skipped entries, so weights stay aligned.
    if (items.has(arg)) return;
    items.set(arg, { templateId, moduleName, rewardType, exp, arg, argWeight: argWeights[i], loadType: loadTypes[i] });
  });
  return [...items.values()];
}

/**
 * Faulty schemes drop out of the list, so a slot may end up with none. The position in a warning
 * is the original one, counted from 1.
 */
export function readSlot(advId: string, value: unknown): AdvSlotEntry | null {
  const place = `广告位【 ${advId} 】`;
  if (!isPlainObject(value)) {
    warn(place, '格式配置非法');
    return null;
  }
  const { schemes, subAids, rcd } = toRecord(value);
  if (!Array.isArray(schemes)) {
    warn(place, '缺少必配字段schemes,或该字段格式非法');
    return null;
  }
  if (!isNumber(rcd)) warn(place, '字段rcd未配置或格式错误，写入默认值0');
  return {
    advId,
    schemes: schemes.flatMap((scheme, i) => readScheme(`${place}第【 ${i + 1} 】条策略`, scheme)),
    subAids: listOf(subAids).map(String),
    rcd: isNumber(rcd) ? rcd : 0,
  };
}

/**
 * Returns a list of one scheme or an empty one, which flatMap in readSlot merges away.
 */
function readScheme(place: string, value: unknown): AdvScheme[] {
  const { tids, tidWeights, exp, weight } = toRecord(value);
  if (!Array.isArray(tids) || !tids.length) {
    warn(place, Array.isArray(tids) ? '必配字段tids长度不能为0' : '缺少必配字段tids,或该字段格式非法');
    return [];
  }
  const given = listOf(tidWeights);
  // Gaps are filled one by one here: three tids with the weights 10 and 'x' give 10 and twice the
  // default. An explicit 0 is a number and is kept.
  const weights = tids.map((_, i) => {
    const own = given[i];
    if (isNumber(own)) return own;
    const fault = given.length ? '权重格式异常' : '权重未配置';
    warn(place, `第【 ${i + 1} 】个模板${fault}，写入默认值`, ADV_MUST_DEFAULT_WEIGHT);
    return ADV_MUST_DEFAULT_WEIGHT;
  });
  if (!isNumber(weight)) warn(place, '字段weight格式异常，写入默认值', 1);
  return [{ tids, tidWeights: weights, exp: exp || '', weight: isNumber(weight) ? weight : 1 }];
}

// ---- names of the counters that rules may ask for

const TYPES = ['all', 'splash', 'inter', 'video', 'custom', 'interVideo', 'banner', 'embed', 'url', 'paster'];
const KINDS = ['rc', 'sc', 'cc', 'fc', 'mcc', 'rcd', 'scd', 'ecd'];
export const PERIODS = ['d', 'w', 'm', 'y'];

/**
 * Each of the 8 kinds comes once without a period and once for each of the 4 periods, 40 names for
 * a base: tid3 gives tid3.rc, dtid3.rc, wtid3.rc and so on.
 */
const keysOf = (base: string) => KINDS.flatMap((kind) => ['', ...PERIODS].map((period) => `${period}${base}.${kind}`));
/**
 * The 10 types make 400 names, from atypeall.rc on.
 */
export const systemRuleKeys = () => TYPES.flatMap((type) => keysOf(`atype${type}`));
export const templateRuleKeys = (templateId: string) => keysOf(`tid${templateId}`);
