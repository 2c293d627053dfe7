import type { GameController } from './component/GameController';

/** The running city, for those below it: actors, managers and dialogs. Null outside the game scene. */
export const live: { world: GameController | null } = { world: null };
