import { isReleased } from '../released';
import type { Talk } from './Talk';

/**
 * What is offered only once. Saved games remember by number that it has been chosen: each talk gives its own numbers, from
 * 1 on, and none is ever changed or given again.
 */

const HEARD_FROM = 20000;
const MOST = 60;
const NUMBERS = Array.from({ length: MOST }, (_, index) => index + 1);

/** name of the action → the base task that remembers it */
export function heardIds({ id, title, actions = {} }: Talk): Record<string, number> {
  const given = new Map<unknown, string>();
  const once = Object.entries(actions).flatMap(([name, { text = name, once }]) =>
    // who forgets the number of a piece of news puts its condition there
    once === undefined ? [] : [{ name, text: typeof text === 'string' ? text : String(once), number: once }],
  );
  const idOf = (number: number) => HEARD_FROM + id * MOST + number;
  const refuse = (text: string, why: string) => {
    const taken = new Set(once.map(({ number }) => number));
    const free = NUMBERS.find((number) => !taken.has(number) && !isReleased('base_task_db', idOf(number)));
    const advice = free ? `Take ${free}` : 'None is left';
    return new Error(`${title}, "${text}": ${why}. ${advice}: saved games remember by it what has been said`);
  };
  for (const { text, number } of once) {
    if (!NUMBERS.includes(number)) throw refuse(text, `a number from 1 to ${MOST} is missing`);
    const other = given.get(number);
    if (other !== undefined) throw refuse(text, `the number ${number} belongs to "${other}"`);
    given.set(number, text);
  }
  return Object.fromEntries(once.map(({ name, number }) => [name, idOf(number)]));
}
