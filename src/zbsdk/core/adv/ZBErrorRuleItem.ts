/**
 * Parses the text of a rule once and then tests it against a key and the data that the key belongs
 * to. The constructor strips outer brackets, cuts the text at its joints and builds a child item
 * for each operand, so nested brackets become nested items. complianceTheRules walks down these
 * items, and judgmentStandard decides for a single word, which may be a wildcard, a literal, a
 * pattern between slashes or a comparison on a member of the data. A rule that is empty or mixes
 * both joints on one level matches nothing.
 */
export enum ZBErrorRuleLogic {
  ordinary = 0,
  or = 1,
  with = 2,
  error = 3,
}

/**
 * The whole word has to fit: this.code>=500 yields the member code, the operator >= and the number
 * 500.
 */
const COMPARISON = /^this\.(\w+)(==|!=|>=|<=|>|<)(-?\d+(?:\.\d+)?)$/;
const COMPARE: Record<string, (a: number, b: number) => boolean> = {
  '==': (a, b) => a === b,
  '!=': (a, b) => a !== b,
  '>=': (a, b) => a >= b,
  '<=': (a, b) => a <= b,
  '>': (a, b) => a > b,
  '<': (a, b) => a < b,
};

/** A rule of the tree that turns errors of advert networks into sentences: words, joined by || or by &&. */
export class ZBErrorRuleItem {
  ruleString = '';
  logic = ZBErrorRuleLogic.ordinary;
  /** the word of an ordinary rule */
  rule = '';
  rules: ZBErrorRuleItem[] = [];

  constructor(text = '') {
    this.initWithRule(text);
  }

  get isWildcard(): boolean {
    return this.ruleString === '*';
  }

  initWithErrRule(): void {
    this.logic = ZBErrorRuleLogic.error;
    this.rule = '';
    this.rules = [];
  }

  /**
   * Whitespace is removed inside words too. For (a||b)&&c the cut finds the operands (a||b) and c,
   * and the first child strips its own brackets and becomes an or rule.
   */
  initWithRule(text: string): void {
    this.ruleString = withoutBrackets(text.replace(/\s/g, ''));
    const { operands, joints } = cut(this.ruleString);
    // There is no precedence between the joints, so a||b&&c becomes an error rule and needs
    // brackets to say what is meant.
    if (!this.ruleString || joints.size > 1) this.initWithErrRule();
    else if (joints.size === 0) this.rule = operands[0];
    else {
      this.logic = joints.has('||') ? ZBErrorRuleLogic.or : ZBErrorRuleLogic.with;
      this.rules = operands.map((operand) => new ZBErrorRuleItem(operand));
    }
  }

  /**
   * An empty operand is an error rule: a|| fits whatever a fits, while a&& fits nothing.
   */
  complianceTheRules(key: unknown, data: unknown): boolean {
    if (this.logic === ZBErrorRuleLogic.or) return this.rules.some((rule) => rule.complianceTheRules(key, data));
    if (this.logic === ZBErrorRuleLogic.with) return this.rules.every((rule) => rule.complianceTheRules(key, data));
    return this.logic === ZBErrorRuleLogic.ordinary && this.judgmentStandard(key, data);
  }

  judgmentStandard(key: unknown, data: unknown): boolean {
    const { rule } = this;
    if (rule === '*' || rule === key) return true;
    // Number('') is 0, so without the check for an empty rule it would fit the key 0.
    if (typeof key === 'number' && rule !== '' && Number(rule) === key) return true;
    if (rule.length > 2 && rule.startsWith('/') && rule.endsWith('/') && finds(rule.slice(1, -1), key)) return true;
    return Boolean(data) && holds(rule, data);
  }
}

/** the pattern comes from a server: one that can't be read finds nothing */
function finds(pattern: string, key: unknown): boolean {
  try {
    return new RegExp(pattern).test(String(key));
  } catch {
    return false;
  }
}

/**
 * A value that is missing, null, empty or not numeric satisfies only !=. The text '502' counts as
 * a number, so this.code>=500 holds for it.
 */
function holds(comparison: string, data: unknown): boolean {
  const [, member, operator, number] = COMPARISON.exec(comparison) ?? [];
  if (!member) return false;
  const value =
    data !== null && typeof data === 'object' && Object.hasOwn(data, member) ? Reflect.get(data, member) : '';
  const bNumber = value !== '' && value !== null && Number.isFinite(Number(value));
  return bNumber ? COMPARE[operator](Number(value), Number(number)) : operator === '!=';
}

function withoutBrackets(text: string): string {
  let inner = text;
  // Only a pair around the whole text goes: ((a)) becomes a, but in (a)||(b) the first bracket
  // closes at index 2, before the end, and the text stays. An unclosed bracket gives -1 and ends
  // the loop.
  while (inner.startsWith('(') && closingBracket(inner) === inner.length - 1) inner = inner.slice(1, -1);
  return inner;
}

function closingBracket(text: string): number {
  let depth = 0;
  for (let at = 0; at < text.length; at++) {
    if (text[at] === '(') depth++;
    else if (text[at] === ')' && --depth === 0) return at;
  }
  return -1;
}

/** operands and what joins them, outside all brackets; a single sign of a joint is dropped */
function cut(text: string): { operands: string[]; joints: Set<string> } {
  const operands = [''];
  const joints = new Set<string>();
  let depth = 0;
  for (let at = 0; at < text.length; at++) {
    const sign = text[at];
    if (sign === '(') depth++;
    else if (sign === ')') depth--;
    // Signs inside brackets stay in the operand for its own item to cut. A pattern with an
    // alternative therefore needs them: /(a|b)/ stays whole, while /a|b/ loses its sign.
    if (depth === 0 && (sign === '|' || sign === '&')) {
      if (text[at + 1] !== sign) continue;
      joints.add(sign + sign);
      operands.push('');
      at++;
    } else operands[operands.length - 1] += sign;
  }
  return { operands, joints };
}
