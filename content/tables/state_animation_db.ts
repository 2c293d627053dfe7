import type { RoleState } from '../schema';
import { table } from '../schema/table';

/** Pixels a second lost in each state, of 200 in the best. */
const slower: Record<RoleState, number> = { PERFECT: 0, GOOD: 15, BAD: 40, ZERO: 70 };
const states = Object.keys(slower) as RoleState[];

export default table(
  'state_animation_db',
  states.flatMap((healthState, row) =>
    states.map((fullState, column) => ({
      id: row * states.length + column + 1,
      healthState,
      fullState,
      moveSpeed: 200 - Math.max(slower[healthState], slower[fullState]),
    })),
  ),
);
