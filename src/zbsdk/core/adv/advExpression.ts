/** Tokens and operators of the rules that a show list may carry, such as dtid3.sc<3&&hour>8. */

type Operation = (a: number, b: number) => number;

interface Operator {
  /** higher binds tighter */
  order: number;
  calc: Operation;
}

const truth = (value: boolean) => (value ? 1 : 0);

const OPERATORS = new Map<string, Operator>([
  ['*', { order: 3, calc: (a, b) => a * b }],
  ['/', { order: 3, calc: (a, b) => a / b }],
  ['+', { order: 2, calc: (a, b) => a + b }],
  ['-', { order: 2, calc: (a, b) => a - b }],
  ['>=', { order: 1, calc: (a, b) => truth(a >= b) }],
  ['>', { order: 1, calc: (a, b) => truth(a > b) }],
  ['<=', { order: 1, calc: (a, b) => truth(a <= b) }],
  ['<', { order: 1, calc: (a, b) => truth(a < b) }],
  ['==', { order: 0, calc: (a, b) => truth(a === b) }],
  ['!=', { order: 0, calc: (a, b) => truth(a !== b) }],
  ['&&', { order: -1, calc: (a, b) => a && b }],
  ['||', { order: -1, calc: (a, b) => a || b }],
]);

/** the operator that stands at a place of a text, the longer one first */
function operatorAt(text: string, at: number): string {
  const two = text.slice(at, at + 2);
  if (OPERATORS.has(two)) return two;
  return OPERATORS.has(text[at]) ? text[at] : '';
}

/** At the start and after an opening bracket an operator belongs to the operand: -5 is a number there. */
function split(text: string): string[] {
  const tokens: string[] = [];
  for (let at = 0; at < text.length; ) {
    if (text[at] === '(' || text[at] === ')') {
      tokens.push(text[at++]);
      continue;
    }
    const bFirst = tokens.length === 0 || tokens.at(-1) === '(';
    const operator = operatorAt(text, at);
    if (operator && !bFirst) {
      tokens.push(operator);
      at += operator.length;
      continue;
    }
    let end = at + operator.length;
    while (end < text.length && text[end] !== '(' && text[end] !== ')' && !operatorAt(text, end)) end++;
    tokens.push(text.slice(at, end));
    at = end;
  }
  return tokens;
}

export const isOperator = (token: string): boolean => OPERATORS.has(token);

/** The tokens in the order in which they are worked off: operands first, each operator behind its two. */
export function inEvaluationOrder(expression: string): string[] {
  const order: string[] = [];
  const waiting: string[] = [];
  for (const token of split(expression.replace(/\s/g, ''))) {
    const operator = OPERATORS.get(token);
    if (token === '(') waiting.push(token);
    else if (token === ')') {
      while (waiting.length && waiting.at(-1) !== '(') order.push(waiting.pop() as string);
      waiting.pop();
    } else if (operator) {
      while ((OPERATORS.get(waiting.at(-1) ?? '')?.order ?? Number.NEGATIVE_INFINITY) >= operator.order)
        order.push(waiting.pop() as string);
      waiting.push(token);
    } else order.push(token);
  }
  return [...order, ...waiting.reverse()];
}

/** Works off tokens in evaluation order. Fails on operators without two operands. */
export function evaluate(tokens: string[], read: (token: string) => number | string): number | string {
  const stack: (number | string)[] = [];
  for (const token of tokens) {
    const operator = OPERATORS.get(token);
    if (!operator) {
      stack.push(read(token));
      continue;
    }
    if (stack.length < 2) throw new Error(`operator ${token} has no two operands`);
    const b = Number(stack.pop());
    const a = Number(stack.pop());
    stack.push(operator.calc(a, b));
  }
  if (stack.length !== 1) throw new Error('operands without an operator');
  return stack[0];
}
