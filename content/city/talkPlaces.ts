import { ROOM } from '../art/city/rooms';
import { places } from '../talks/places';
import { SITTING } from './people';
import type { RoomArea } from './roomPlan';
import { inRoom } from './rooms';
import type { Placement, Point, Thing } from './Thing';

/** What one can talk to or use stands where its talk says; a house behind it stays when it is closed. */

const standing = places.flatMap(({ tag, stands }) => (stands ? [{ tag, ...stands }] : []));

export const TALK_THINGS: Record<string, Thing> = Object.fromEntries(
  standing.map(({ tag, size: [width, height], skeleton }) => [
    tag,
    { ...(skeleton && { skeleton }), size: { width, height }, anchor: { x: 0.5, y: 0 } },
  ]),
);

/** nobody gets to what stands in a wall, or beyond */
function onFloor(tag: string, room: RoomArea, x: number, y: number): Point {
  const { width, height, wall, side } = ROOM;
  if (x < side || x > width - side || y < wall || y > height)
    throw new Error(
      `"${tag}" of content/talks/places.ts stands at ${x}, ${y}, but the floor of ${room} goes from ${side}, ${wall} to ${width - side}, ${height}`,
    );
  return inRoom(room, x, y);
}

export const TALK_PLACEMENTS: Placement[] = [
  ...standing.flatMap(({ tag, room, at }) =>
    at.map(([x, y]) => ({
      thing: tag,
      ...(room ? onFloor(tag, room, x, y) : { x, y }),
    })),
  ),
  ...SITTING,
];
