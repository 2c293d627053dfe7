import type { PersonName } from '../cast';
import type { Letter } from './Letter';

/** Conversations that tasks wait for, or that begin tasks: by the person who writes. */
export const taskLetters: Partial<Record<PersonName, Letter[]>> = {};
