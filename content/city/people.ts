import { RESIDENTS } from '../cast';
import { PATH_POINTS } from './pathPoints';
import type { Placement, Point } from './Thing';

/** Where the people of the city usually are, by their names on the map. */
export const PEOPLE_PLACES: Record<string, Point> = {
  role: PATH_POINTS.role,
  ...Object.fromEntries(RESIDENTS.filter(({ sits }) => !sits).map(({ tag, stands }) => [tag, stands])),
};

/** These never leave their place: for the map they are things to talk to. */
export const SITTING: Placement[] = RESIDENTS.filter(({ sits }) => sits).map(({ tag, stands }) => ({
  thing: tag,
  ...stands,
}));
