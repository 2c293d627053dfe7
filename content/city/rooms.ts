import * as art from '../art/city/rooms';
import type { Sketch } from '../art/city/Sketch';
import { SCREEN } from '../screen';
import { box, foot, type Placement, type Point, type Spot, spread, type Thing } from './Thing';

/** The rooms lie far to the left of the streets, with darkness between them. */

export type RoomArea = 'AreaPub' | 'AreaClinic' | 'AreaAuction' | 'AreaContainer' | 'AreaHouse';

interface Room {
  area: RoomArea;
  sketch: Sketch;
  /** upper left corner on the plan */
  at: Point;
  /** door light by which one leaves */
  exit: number;
  furniture: Spot[];
}

const { ROOM, ROOM_DOOR } = art;

const ROOMS: Room[] = [
  {
    area: 'AreaPub',
    sketch: art.pubRoom(),
    at: { x: -6300, y: 100 },
    exit: 2,
    furniture: [
      ['PubElement1', [384, 400]],
      ['PubElement2', [180, 640], [590, 900]],
      ['PubElement3', [590, 620], [180, 920]],
      ['PubElement4', [96, 642], [264, 642], [506, 902], [674, 902]],
      ['PubElement5', [506, 622], [674, 622], [96, 922], [264, 922]],
      ['PubElement6', [690, 420]],
      ['PubElement7', [92, 420]],
      ['RoomPlant', [60, 1080], [708, 1080]],
    ],
  },
  {
    area: 'AreaClinic',
    sketch: art.clinicRoom(),
    at: { x: -4900, y: 100 },
    exit: 4,
    furniture: [
      ['ClinicElement1', [200, 480], [200, 660]],
      ['ClinicElement2', [560, 470]],
      ['ClinicElement3', [110, 348]],
      ['ClinicElement4', [624, 820], [624, 920]],
      ['RoomPlant', [60, 1080], [708, 1080], [704, 350]],
    ],
  },
  {
    area: 'AreaAuction',
    sketch: art.auctionRoom(),
    at: { x: -3500, y: 100 },
    exit: 10,
    furniture: [
      ['AuctionElement1', [560, 396]],
      ['AuctionElement2', [174, 600], [594, 600], [174, 860], [594, 860]],
      ['AuctionElement3', [174, 730], [594, 730]],
      ['AuctionElement4', [280, 386]],
    ],
  },
  {
    area: 'AreaContainer',
    sketch: art.containerRoom(),
    at: { x: -6300, y: 1700 },
    exit: 6,
    furniture: [
      ['ContainerElement1', [668, 420]],
      ['ContainerElement2', [640, 960]],
      ['BedOrange', [160, 470]],
      ['RoomTable', [384, 760]],
      ['RoomStool', [284, 764], [484, 764]],
      ['RoomLamp', [310, 420]],
      ['RoomPlant', [64, 1080]],
    ],
  },
  {
    area: 'AreaHouse',
    sketch: art.houseRoom(),
    at: { x: -4900, y: 1700 },
    exit: 8,
    furniture: [
      ['HouseElement1', [190, 380]],
      ['HouseElement6', [384, 700]],
      ['HouseElement7', [384, 940]],
      ['BedBlue', [620, 520]],
      ['RoomWardrobe', [672, 366]],
      ['RoomShelf', [92, 640]],
      ['RoomLamp', [490, 420]],
      ['RoomPlant', [64, 1080], [706, 1080]],
    ],
  },
];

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
const BELOW = Math.max(BELOW_IN_VIEW, SCREEN.height - ROOM.height);
const cellar = {
  frame: '2d/ui/_common/singleColor',
  x: ROOM.width / 2,
  y: 1 - ROOM.height - BELOW / 2,
  width: ROOM.width,
  height: BELOW,
  color: 0x33252b,
};

const floors = Object.fromEntries(
  ROOMS.map(({ area, sketch }): [string, Thing] => [
    area,
    {
      sketch,
      size: { width: ROOM.width, height: ROOM.height + BELOW_IN_VIEW },
      anchor: { x: 0, y: 1 },
      atlas: `room/${area}`,
      scale: 1.25,
      nodes: { cellar },
    },
  ]),
);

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
  const room = ROOMS.find((other) => other.area === area);
  if (!room) throw new Error(`there is no room "${area}"`);
  return { x: room.at.x + x, y: room.at.y + y };
}

export const ROOM_PLACEMENTS: Placement[] = ROOMS.flatMap((room) => [
  { thing: room.area, ...room.at },
  ...Object.entries(WALLS).map(([thing, { x, y }]) => ({ thing, ...inRoom(room.area, x, y) })),
  ...spread(room.furniture, room.at),
]);

/** the light before the door, the same in every room */
export const ROOM_EXIT: Point = { x: ROOM_DOOR, y: ROOM.height - 84 };

export const ROOM_EXITS: Placement[] = ROOMS.map(({ area, exit }) => ({
  thing: 'DoorLight',
  id: exit,
  ...inRoom(area, ROOM_EXIT.x, ROOM_EXIT.y),
}));
