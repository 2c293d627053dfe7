import { chainRows } from './chapters';

/** What is said and what happens once a chain of tasks has been finished. */

const nextOf = new Map(chainRows(() => 0).map(({ id, nextId }) => [id, nextId]));

/** the last step of the chain that begins with this one; 0 while the chain isn't written */
export function lastStepOf(chainId: number): number {
  let id = chainId;
  for (let next = nextOf.get(id); next; next = nextOf.get(id)) id = next;
  return nextOf.has(id) ? id : 0;
}

export const isWritten = (chainId: number) => nextOf.has(chainId);

/** as a condition */
export const finished = (chainId: number) => `PLOTMAINSTATE(${lastStepOf(chainId)})==4`;
