import type { Talk } from './Talk';

/**
 * What is offered only once. Saved games remember by number that it has been chosen: each talk gives its own numbers, from
 * 1 on, and none is ever changed or given again.
 */

const HEARD_FROM = 20000;
const MOST = 60;

/** name of the action → the base task that remembers it */
export function heardIds({ id, title, actions = {} }: Talk): Record<string, number> {
  const given = new Map<number, string>();
  const once = Object.entries(actions).flatMap(([name, { text = name, once }]) =>
    // who forgets the number of a piece of news puts its condition there
    once === undefined ? [] : [{ name, text: typeof text === 'string' ? text : String(once), number: once }],
  );
  const free = 1 + Math.max(0, ...once.map(({ number }) => (isNumber(number) ? number : 0)));
  const refuse = (text: string, why: string) =>
    new Error(`${title}, "${text}": ${why}. Take ${free}: saved games remember by it what has been said`);
  for (const { text, number } of once) {
    if (!isNumber(number)) throw refuse(text, `a number from 1 to ${MOST} is missing`);
    const other = given.get(number);
    if (other !== undefined) throw refuse(text, `the number ${number} belongs to "${other}"`);
    given.set(number, text);
  }
  return Object.fromEntries(once.map(({ name, number }) => [name, HEARD_FROM + id * MOST + number]));
}

const isNumber = (value: unknown) => Number.isInteger(value) && Number(value) >= 1 && Number(value) <= MOST;
