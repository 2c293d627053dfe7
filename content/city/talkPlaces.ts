import { places } from '../talks/places';
import { SITTING } from './people';
import { inRoom } from './rooms';
import type { Placement, Thing } from './Thing';

/** What one can talk to or use stands where its talk says; a house behind it stays when it is closed. */

const standing = places.flatMap(({ tag, stands }) => (stands ? [{ tag, ...stands }] : []));

export const TALK_THINGS: Record<string, Thing> = Object.fromEntries(
  standing.map(({ tag, size: [width, height], skeleton }) => [
    tag,
    { ...(skeleton && { skeleton }), size: { width, height }, anchor: { x: 0.5, y: 0 } },
  ]),
);

export const TALK_PLACEMENTS: Placement[] = [
  ...standing.flatMap(({ tag, room, at }) =>
    at.map(([x, y]) => ({
      thing: tag,
      ...(room ? inRoom(room, x, y, `"${tag}" of content/talks/places.ts`) : { x, y }),
    })),
  ),
  ...SITTING,
];
