import { host } from '../../../engine';
import type { PlacedRect } from '../../manager/world/WorldMap';
import type { Actor } from './Actor';

/** Puts an actor where the map data say; an actor that they don't know stays at the defaults. */
export function placeActor(actor: Actor, placements: Record<string, Record<string, PlacedRect>>): void {
  const { name, id } = actor;
  const place = placements[name]?.[id];
  if (!place) {
    host.error(`the map has no place for "${name}" ${id}`);
    return;
  }
  const { x, y, xMin, yMin, width, height } = place;
  actor.position = place;
  actor.setContentSize(width, height);
  if (width > 0 && height > 0) actor.setAnchorPoint((x - xMin) / width, (y - yMin) / height);
}
