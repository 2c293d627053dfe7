/** What an operand can be: a number, a text, a truth value, or nothing to report. */
export type Value = number | string | boolean | undefined;
export type ReadAttribute = (name: string) => Value;

export interface ParsedCondition {
  holds(read: ReadAttribute): boolean;
  /** every attribute the condition names, from left to right */
  attributes: string[];
  /** false when a part names no comparison: such a part reads as "0 >= part" */
  compares: boolean;
}

type Test = (read: ReadAttribute) => boolean;
type Side = (read: ReadAttribute) => Value;

const GROUP = /\[([\s\S]+?)\]/g;
/** in order of priority: the first that occurs in a side is its one operator */
const ARITHMETIC: [string, (a: any, b: any) => Value][] = [
  ['-', (a, b) => a - b],
  ['+', (a, b) => a + b],
  ['/', (a, b) => a / b],
  ['*', (a, b) => a * b],
];

// Texts compare as texts, everything else as numbers: just what the language's own operators do.
const COMPARISONS: Record<string, (a: any, b: any) => boolean> = {
  '>': (a, b) => a > b,
  '>=': (a, b) => a >= b,
  '<': (a, b) => a < b,
  '<=': (a, b) => a <= b,
  '==': equals,
  '!=': (a, b) => !equals(a, b),
};

function equals(a: Value, b: Value): boolean {
  if (a === undefined || b === undefined || typeof a === typeof b) return a === b;
  return Number(a) === Number(b);
}

/** Reads a condition once; the result can be asked as often as wanted and keeps no values. */
export function parseCondition(text: string): ParsedCondition {
  const parsed: ParsedCondition = { holds: () => true, attributes: [], compares: true };
  parsed.holds = parseExpression(text, parsed);
  return parsed;
}

function parseExpression(text: string, parsed: ParsedCondition): Test {
  const or = splitOutsideGroups(text, '||');
  if (or) {
    const [left, right] = or.map((part) => parseExpression(part, parsed));
    return (read) => {
      const first = left(read);
      return right(read) || first;
    };
  }
  const and = splitOutsideGroups(text, '&&');
  if (and) {
    const [left, right] = and.map((part) => parseExpression(part, parsed));
    return (read) => {
      const first = left(read);
      return right(read) && first;
    };
  }
  const opened = text.replace(GROUP, '$1');
  return opened === text ? parseComparison(text, parsed) : parseExpression(opened, parsed);
}

function splitOutsideGroups(text: string, operator: string): [string, string] | null {
  const masked = text.replace(GROUP, (group) => ' '.repeat(group.length));
  const at = masked.indexOf(operator);
  return at < 0 ? null : [text.slice(0, at), text.slice(at + operator.length)];
}

function parseComparison(text: string, parsed: ParsedCondition): Test {
  const at = text.search(/[><=!]/);
  if (at < 0) {
    parsed.compares = false;
    const side = parseSide(text, parsed);
    return (read) => COMPARISONS['>=']('', side(read));
  }
  const operator = text[at + 1] === '=' ? text.slice(at, at + 2) : text[at];
  const left = parseSide(text.slice(0, at), parsed);
  const right = parseSide(text.slice(at + operator.length), parsed);
  const compare = COMPARISONS[operator] ?? (() => false);
  return (read) => compare(left(read), right(read));
}

function parseSide(text: string, parsed: ParsedCondition): Side {
  for (const [operator, apply] of ARITHMETIC) {
    if (!text.includes(operator)) continue;
    const [left, right] = text.split(operator, 2).map((part) => parseOperand(part, parsed));
    return (read) => apply(left(read), right(read));
  }
  return parseOperand(text, parsed);
}

function parseOperand(text: string, parsed: ParsedCondition): Side {
  if (/[a-z]/i.test(text)) {
    parsed.attributes.push(text);
    return (read) => read(text);
  }
  const number = Number.parseFloat(text);
  const value = Number.isNaN(number) ? text : number;
  return () => value;
}

/** Puts drawn numbers in place of the terms RANDOM(from,to). */
export function drawRandomTerms(text: string, random: (from: number, to: number) => number): string {
  for (let at = text.indexOf('RANDOM'); at >= 0; at = text.indexOf('RANDOM')) {
    const term = /^RANDOM\((\d+),(\d+)\)/.exec(text.slice(at));
    if (!term) throw new Error(`${text} 条件配置错误: 随机数格式错误`);
    text = text.slice(0, at) + random(Number(term[1]), Number(term[2])) + text.slice(at + term[0].length);
  }
  return text;
}
