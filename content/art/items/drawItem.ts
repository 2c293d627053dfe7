import { icon, type Recolour } from '../draw';
import { DRAWINGS } from './drawings';
import { VARIANTS } from './itemNames';
import { WARES } from './wares';

/** Draws things as they lie in bags and shops, in a box of 64. */
export const SIZE = 64;

const fromIcon = (name: string, recolour?: Recolour) => icon(name, 2, 2, 60, recolour);

/** the drawing of an item by its name */
export function drawItem(name: string): string {
  if (Object.hasOwn(DRAWINGS, name)) return DRAWINGS[name];
  if (Object.hasOwn(WARES, name)) return WARES[name];
  if (Object.hasOwn(VARIANTS, name)) return fromIcon(...VARIANTS[name]);
  return fromIcon(name);
}
