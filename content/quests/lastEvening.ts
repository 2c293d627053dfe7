import type { BlackScreenRow, Condition } from '../schema';
import { talks } from '../talks';
import { narrations, THE_END } from './thoughts';

const offeredIn = (bed: string): Condition => {
  const id = talks.actionIds[`${bed}.evening${THE_END}`];
  return talks.options.find((option) => option.id === id)?.Condition ?? '';
};

/** The story has come to its end, and the player hasn't thought of it in either bed. */
export const LAST_EVENING: Condition = `${offeredIn('Bed1')}&&${offeredIn('Bed2')}`;

export const blackScreens: BlackScreenRow[] = narrations.map(([id, content]) => ({
  id,
  content,
  bAutoClose: false,
  atNight: id === THE_END ? LAST_EVENING : '',
}));
