/*
 * Builds the five indoor rooms as two kinds of data: things, which say how a floor, wall or piece
 * of furniture looks and blocks, and placements, which say where it stands on the plan. Sketches
 * and footprints come from here, while corners, door ids and furniture spots come from `ROOMS`, so
 * a name in a room's furniture list needs its entry in `FURNITURE`. The same four walls and the
 * same exit serve all rooms, shifted by `inRoom`. Inside a thing y runs up from its upper left
 * corner, on the plan it runs down.
 */
import * as art from '../art/city/rooms';
import type { Sketch } from '../art/city/Sketch';
import { SCREEN } from '../screen';
import { NIGHT_OUTSIDE, ROOMS, type RoomArea, WINDOWS } from './roomPlan';
import { box, foot, type Placement, type Point, spread, type Thing } from './Thing';

const { ROOM, ROOM_DOOR } = art;

const SKETCHES: Record<RoomArea, Sketch> = {
  AreaPub: art.pubRoom(),
  AreaClinic: art.clinicRoom(),
  AreaAuction: art.auctionRoom(),
  AreaContainer: art.containerRoom(),
  AreaHouse: art.houseRoom(),
};
const AREAS = Object.keys(SKETCHES) as RoomArea[];

const FURNITURE: Record<string, Thing> = {
  PubElement1: { sketch: art.barCounter(), solid: foot(430, 44, 4) },
  PubElement2: { sketch: art.roundTable(['beer-mug', 'peanuts', 'beer-mug']), solid: foot(116, 40) },
  PubElement3: { sketch: art.roundTable(['clinking-beer-mugs', 'dumpling']), solid: foot(116, 40) },
  PubElement4: { sketch: art.stool('#f0603a') },
  PubElement5: { sketch: art.stool('#2fabf0') },
  PubElement6: { sketch: art.jukebox(), solid: foot(84, 24) },
  PubElement7: { sketch: art.fireplace(), solid: foot(170, 40) },
  ClinicElement1: { sketch: art.sickBed(), solid: foot(200, 40) },
  ClinicElement2: { sketch: art.doctorDesk(), solid: foot(214, 36) },
  ClinicElement3: { sketch: art.medicineCabinet(), solid: foot(130, 30) },
  ClinicElement4: { sketch: art.waitingChairs(), solid: foot(166, 28) },
  AuctionElement1: { sketch: art.podium(), solid: foot(110, 26) },
  AuctionElement2: { sketch: art.chairRow('#e0405a'), solid: foot(250, 30) },
  AuctionElement3: { sketch: art.chairRow('#2f74c8'), solid: foot(250, 30) },
  AuctionElement4: { sketch: art.auctionLot(), solid: foot(204, 40) },
  ContainerElement1: { sketch: art.stove(), solid: foot(108, 30) },
  ContainerElement2: { sketch: art.boxes(), solid: foot(116, 28) },
  HouseElement1: { sketch: art.kitchen(), solid: foot(262, 40) },
  HouseElement6: { sketch: art.television(), solid: foot(190, 30) },
  HouseElement7: { sketch: art.sofa('#7fb0d9'), solid: foot(230, 40) },
  BedOrange: { sketch: art.bed('#f0603a', '#8c5543'), solid: foot(236, 48) },
  BedBlue: { sketch: art.bed('#5a93d3', '#c98f57'), solid: foot(236, 48) },
  RoomTable: { sketch: art.roundTable(['steaming-bowl', 'chopsticks']), solid: foot(116, 40) },
  RoomStool: { sketch: art.stool('#ffc62e') },
  RoomPlant: { sketch: art.houseplant(), solid: foot(44, 16) },
  RoomLamp: { sketch: art.floorLamp(), solid: foot(30, 12) },
  RoomWardrobe: { sketch: art.wardrobe('#c98f57'), solid: foot(138, 30) },
  RoomShelf: { sketch: art.bookshelf(), solid: foot(126, 28) },
};

/** Below the room the house is dark. So much of it belongs to the view that the joystick keeps off the door. */
const BELOW_IN_VIEW = 330;
/**
 * On a screen taller than the room and 330 more, the dark part grows, so that it still reaches the
 * lower edge.
 */
const BELOW = Math.max(BELOW_IN_VIEW, SCREEN.height - ROOM.height);
/**
 * The frame is placed by its middle: its top edge is at 1 - ROOM.height, so it overlaps the floor
 * by one unit and no gap shows between them.
 */
const cellar = {
  frame: '2d/ui/_common/singleColor',
  x: ROOM.width / 2,
  y: 1 - ROOM.height - BELOW / 2,
  width: ROOM.width,
  height: BELOW,
  color: 0x33252b,
};

/** what the windows show instead of the sun: rain, and as it gets dark the night above it or the moon */
function outside(area: RoomArea): Thing['nodes'] {
  // Pub and auction have no entry in `WINDOWS` and get no views; the check also makes the cast
  // below hold.
  if (!(area in WINDOWS)) return {};
  const { x, y, width, height } = WINDOWS[area as keyof typeof WINDOWS];
  const view = (
    sky: string,
    weather: 'rain' | 'dry',
    hours: { startHour: number; endHour?: number; dusk?: number },
  ) => ({
    frame: `2d/ui/sleep/${area}${sky}`,
    x: x + width / 2,
    y: -y - height / 2,
    use: { LitAtNight: { ...hours, weather } },
  });
  // `moon` and `rain` share their hours, so the weather decides which of them shows. Each area in
  // `WINDOWS` needs three pictures, such as AreaHouseRainyDay, AreaHouseMoon and AreaHouseRain.
  return {
    rainyDay: view('RainyDay', 'rain', { startHour: 0 }),
    moon: view('Moon', 'dry', NIGHT_OUTSIDE),
    rain: view('Rain', 'rain', NIGHT_OUTSIDE),
  };
}

const floors = Object.fromEntries(
  AREAS.map((area): [string, Thing] => [
    area,
    {
      sketch: SKETCHES[area],
      size: { width: ROOM.width, height: ROOM.height + BELOW_IN_VIEW },
      anchor: { x: 0, y: 1 },
      atlas: `room/${area}`,
      scale: 1.25,
      nodes: { cellar, ...outside(area) },
    },
  ]),
);

/**
 * Only the differences of the edges count here, since the box starts at the thing's own corner;
 * where a wall stands is said by x and y in `WALLS`.
 */
const wall = (left: number, top: number, right: number, bottom: number): Thing => ({
  size: { width: right - left, height: bottom - top },
  anchor: { x: 0, y: 1 },
  solid: box(0, 0, right - left, bottom - top),
});

/** four for each room; the door is only drawn, one leaves by its light */
const WALLS: Record<string, { thing: Thing; x: number; y: number }> = {
  WallTop: { thing: wall(0, 0, ROOM.width, ROOM.wall + 14), x: 0, y: 0 },
  WallLeft: { thing: wall(0, 0, ROOM.side + 6, ROOM.height), x: 0, y: 0 },
  WallRight: { thing: wall(0, 0, ROOM.side + 6, ROOM.height), x: ROOM.width - ROOM.side - 6, y: 0 },
  WallBottom: { thing: wall(0, 0, ROOM.width, 40), x: 0, y: ROOM.height - 24 },
};

export const ROOM_THINGS: Record<string, Thing> = {
  ...FURNITURE,
  ...floors,
  ...Object.fromEntries(Object.entries(WALLS).map(([name, { thing }]) => [name, thing])),
};

/** a place in a room, on the plan */
export function inRoom(area: RoomArea, x: number, y: number): Point {
  const { at } = ROOMS[area];
  // The pub's corner is at -6300, 100, so its point 384, 970 becomes -5916, 1070 on the plan.
  return { x: at.x + x, y: at.y + y };
}

export const ROOM_PLACEMENTS: Placement[] = AREAS.flatMap((area) => [
  { thing: area, ...ROOMS[area].at },
  ...Object.entries(WALLS).map(([thing, { x, y }]) => ({ thing, ...inRoom(area, x, y) })),
  ...spread(ROOMS[area].furniture, ROOMS[area].at),
]);

/** the light before the door, the same in every room */
export const ROOM_EXIT: Point = { x: ROOM_DOOR, y: ROOM.height - 78 };
/** down to the wall, so that nobody gets past it */
export const DOORMAT = { width: 102, height: 48 };

/**
 * The light begins 78 above the room's lower edge and is 48 high, so it ends 30 above it, just
 * before the bottom wall, which begins at 24. A change to one of these numbers needs a look at the
 * others.
 */
export const ROOM_EXITS: Placement[] = AREAS.map((area) => ({
  thing: 'DoorLight',
  id: ROOMS[area].exit,
  size: DOORMAT,
  ...inRoom(area, ROOM_EXIT.x, ROOM_EXIT.y),
}));
