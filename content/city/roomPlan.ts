import type { Point, Spot } from './Thing';

/**
 * The rooms lie far to the left of the streets, with darkness between them. Here is what a screen may want to know of
 * them, too; their pictures are in `rooms`.
 */

export type RoomArea = 'AreaPub' | 'AreaClinic' | 'AreaAuction' | 'AreaContainer' | 'AreaHouse';

interface Room {
  /** upper left corner on the plan */
  at: Point;
  /** door light by which one leaves */
  exit: number;
  furniture: Spot[];
}

export const ROOMS: Record<RoomArea, Room> = {
  AreaPub: {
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
  AreaClinic: {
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
  AreaAuction: {
    at: { x: -3500, y: 100 },
    exit: 10,
    furniture: [
      ['AuctionElement1', [560, 396]],
      ['AuctionElement2', [174, 600], [594, 600], [174, 860], [594, 860]],
      ['AuctionElement3', [174, 730], [594, 730]],
      ['AuctionElement4', [280, 386]],
    ],
  },
  AreaContainer: {
    at: { x: -6300, y: 1700 },
    exit: 6,
    furniture: [
      ['ContainerElement1', [674, 840]],
      ['ContainerElement2', [130, 420]],
      ['BedOrange', [624, 690]],
      ['RoomTable', [270, 650]],
      ['RoomStool', [170, 654], [370, 654]],
      ['RoomLamp', [464, 660]],
      ['RoomPlant', [64, 1080]],
    ],
  },
  AreaHouse: {
    at: { x: -4900, y: 1700 },
    exit: 8,
    furniture: [
      ['HouseElement1', [604, 855]],
      ['HouseElement6', [270, 590]],
      ['HouseElement7', [270, 830]],
      ['BedBlue', [624, 690]],
      ['RoomWardrobe', [672, 366]],
      ['RoomShelf', [110, 380]],
      ['RoomLamp', [472, 660]],
      ['RoomPlant', [64, 1080], [706, 1080]],
    ],
  },
};

/** When it is night in what is painted by day, as slowly as it gets dark over the city. */
export const NIGHT_OUTSIDE = { startHour: 17.5, endHour: 6.5, dusk: 2 };

/** The glass of the windows towards the river: from the room's upper left corner, y down. */
export const WINDOWS = {
  AreaContainer: { x: 522, y: 70, width: 130, height: 92 },
  AreaHouse: { x: 250, y: 44, width: 268, height: 140 },
  AreaClinic: { x: 70, y: 64, width: 120, height: 100 },
};

/** coloured bulbs on a string below the container's ceiling */
export const BULBS = Array.from({ length: 13 }, (_, i) => ({
  x: 56 + i * 55,
  y: 48 + Math.abs(Math.sin(i * 0.9)) * 22,
  colour: [0xffe58a, 0xff8fa3, 0x8fe0ff][i % 3],
}));
