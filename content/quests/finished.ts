import { chainRows } from './chapters';

/** What is said and what happens once a chain of tasks has been finished. */

const nextOf = new Map(chainRows(() => 0).map(({ id, nextId }) => [id, nextId]));

/** the last step of the chain that begins with this one */
export function lastStepOf(chainId: number): number {
  let id = chainId;
  for (let next = nextOf.get(id); next; next = nextOf.get(id)) id = next;
  if (!nextOf.has(id)) throw new Error(`no chain of tasks has a step "${id}"`);
  return id;
}

/** as a condition */
export const finished = (chainId: number) => `PLOTMAINSTATE(${lastStepOf(chainId)})==4`;
