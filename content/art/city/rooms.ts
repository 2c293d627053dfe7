/*
 * Draws whole rooms as single backgrounds and their furniture as separate sketches. A room
 * function chooses colours, joins its wall and floor decoration into one string and passes both to
 * the shared builder, which puts the decoration between the bare room and the cut outer walls.
 * Room coordinates run right and down from the upper left corner, whereas furniture has its origin
 * on the floor near its middle and rises to negative y. Shapes added later cover earlier ones, so
 * the order of arguments is part of each drawing. Windows and bulbs take their places from the
 * room plan.
 */
import type { Box } from '../../city/plan';
import { BULBS, WINDOWS } from '../../city/roomPlan';
import { circle, ellipse, group, icon, path, range, rect, shade, stroke } from '../draw';
import { lettering } from '../lettering';
import { Sketch } from './Sketch';

/** The rooms behind the doors: floor and walls as one picture, furniture as things of their own. */

export const ROOM = { width: 768, height: 1152, wall: 300, side: 26, sill: 62 };
/** where the door is, in the middle of the lower wall */
export const ROOM_DOOR = ROOM.width / 2;

/**
 * Used with an opacity between .14 and .2, so the floor or wall still shows through.
 */
const SHADOW = '#3a2030';

/**
 * The colours that tell one room from another; the measures are the same for each and come from
 * ROOM.
 */
interface RoomLook {
  /**
   * Darker shades of this colour also draw the cut walls, the ceiling edge and the sill by the
   * door.
   */
  wall: string;
  /** lower part of the wall */
  panel: string;
  /**
   * The two colours alternate from board to board. The first one, darkened, also fills the joints
   * between them.
   */
  floor: [string, string];
  /**
   * Left out, the floor is laid with long planks instead of square tiles.
   */
  tiles?: boolean;
  trim: string;
}

/** origin in the upper left corner */
function room({ wall, panel, floor, tiles, trim }: RoomLook, decoration: string): Sketch {
  const { width, height, side, sill } = ROOM;
  // Here ROOM.wall is the height at which the floor begins, while the plain name wall holds a
  // colour in this function.
  const top = ROOM.wall;
  // Each piece is drawn 2 units smaller than its cell, so the dark base shows as a joint. Planks
  // are 190 long, and each row is shifted by row * 97 modulo 190 to stagger the ends: row 1 starts
  // at x -97, row 2 at -4. In row 1 the first plank takes floor[0], from 3 - 1 = 2, and the next
  // floor[1], from 3 + 0.
  const boards: string[] = [];
  if (tiles)
    for (let y = top, row = 0; y < height; y += 64, row++)
      for (let x = 0, column = 0; x < width; x += 64, column++)
        boards.push(rect(x + 1, y + 1, 62, 62, 3, floor[(row + column) % 2]));
  else
    for (let y = top, row = 0; y < height; y += 46, row++)
      for (let x = -((row * 97) % 190); x < width; x += 190)
        boards.push(rect(x + 1, y + 1, 188, 44, 3, floor[(row * 3 + Math.round(x / 190)) % 2 ? 1 : 0]));
  // The decoration follows the wall and the floor but precedes the cut walls, which trim whatever
  // reaches into them. The two lower wall pieces end 64 units either side of the door, leaving a
  // gap from x 320 to 448. The mat, 116 wide, fits into it and comes last, so it also lies on top
  // of a carpet that runs to the door.
  return (
    new Sketch()
      .add(
        rect(0, 0, width, height, 0, shade(floor[0], 0.86)),
        ...boards,
        rect(0, 0, width, top, 0, wall),
        rect(0, top - 96, width, 96, 0, panel),
        ...range(Math.ceil(width / 64)).map((i) => rect(i * 64 + 6, top - 84, 52, 68, 4, shade(panel, 1.12))),
        rect(0, top - 102, width, 10, 0, trim),
        rect(0, top - 12, width, 12, 0, shade(trim, 0.84)),
        rect(0, top, width, 16, 0, SHADOW, 'opacity=".14"'),
        decoration,
        // the cut through the walls
        rect(0, 0, side, height, 0, shade(wall, 0.62)),
        rect(side - 5, 0, 5, height, 0, shade(wall, 0.8)),
        rect(width - side, 0, side, height, 0, shade(wall, 0.56)),
        rect(width - side, 0, 5, height, 0, shade(wall, 0.74)),
        rect(0, 0, width, 22, 0, shade(wall, 0.56)),
        rect(0, height - sill, ROOM_DOOR - 64, sill, 0, shade(wall, 0.6)),
        rect(ROOM_DOOR + 64, height - sill, ROOM_DOOR - 64, sill, 0, shade(wall, 0.6)),
        rect(0, height - sill, ROOM_DOOR - 64, 8, 0, shade(wall, 0.84)),
        rect(ROOM_DOOR + 64, height - sill, ROOM_DOOR - 64, 8, 0, shade(wall, 0.84)),
        // door mat
        rect(ROOM_DOOR - 58, height - 74, 116, 60, 10, '#8c5543'),
        rect(ROOM_DOOR - 50, height - 66, 100, 44, 7, '#a9653f'),
      )
      // the ceiling lamps reach every corner
      .glow(width / 2, 480, 520, '#ffdca0')
      .glow(width / 2, 900, 500, '#ffdca0')
  );
}

/**
 * Takes the upper left corner of a frame 66 wide. The insets keep everything centred: 13 + 40 + 13
 * = 66 for the icon, 6 + 54 + 6 for the ground.
 */
const picture = (x: number, y: number, name: string, frame = '#a9653f', ground = '#fff3d6') =>
  rect(x + 3, y + 4, 66, 66, 5, SHADOW, 'opacity=".18"') +
  rect(x, y, 66, 66, 5, frame) +
  rect(x + 6, y + 6, 54, 54, 3, ground) +
  icon(name, x + 13, y + 13, 40);

/**
 * The position and size are those of the glass; the frame adds 8 on each side and the ledge 14.
 * The view goes between the glass and the crossbars, so the bars stand in front of it. Nothing
 * clips the view, which has to stay within the glass by itself.
 */
const pane = (x: number, y: number, width: number, height: number, frame: string, view = '') =>
  rect(x - 8, y - 8, width + 16, height + 16, 6, frame) +
  rect(x, y, width, height, 3, '#a9def8') +
  view +
  rect(x + width / 2 - 3, y, 6, height, 0, frame) +
  rect(x, y + height / 2 - 3, width, 6, 0, frame) +
  rect(x - 14, y + height + 6, width + 28, 9, 4, shade(frame, 0.86));

/**
 * Places the landscape by fractions of the glass, so it follows windows of different sizes. The
 * waves and the sun keep a fixed size, however: the second wave is 32 long and starts at 0.6 of
 * the width, so it needs a window at least 80 wide.
 */
const riverWindow = ({ x, y, width, height }: Box, frame: string) => {
  // The green bank is drawn after the water and overlaps it by 0.02 of the height, which closes
  // the seam between them.
  const view =
    rect(x, y + height * 0.56, width, height * 0.44, 0, '#4fb9ec') +
    rect(x, y + height * 0.46, width, height * 0.12, 0, '#8ccb5e') +
    stroke(
      `M${x + 14} ${y + height * 0.74}q8 -5 16 0t16 0M${x + width * 0.6} ${y + height * 0.84}q8 -5 16 0t16 0`,
      '#c9eefc',
      3,
    ) +
    circle(x + width * 0.78, y + height * 0.2, 13, '#ffe27a');
  return pane(x, y, width, height, frame, view);
};

export function pubRoom(): Sketch {
  const bottles = ['#36c26b', '#f4524a', '#ffc62e', '#9a6ae6', '#2fabf0', '#c9803f'];
  // Takes the height of the board's upper edge, on which fourteen bottles stand.
  const shelf = (y: number) =>
    rect(250, y, 268, 8, 2, '#8c5543') +
    range(14)
      .map((i) => {
        // Steps of 5 through six colours visit each before repeating. The height is added so that
        // the shelves differ: at 112 the first bottle takes index 4, at 176 index 2. For this the
        // height must be a whole number.
        const colour = bottles[(i * 5 + y) % bottles.length];
        // The neck is 2 units longer than the space above the bottle, so the two parts overlap
        // without a gap.
        return rect(258 + i * 18, y - 34, 12, 34, 4, colour) + rect(261 + i * 18, y - 44, 6, 12, 2, shade(colour, 0.8));
      })
      .join('');
  // The cord starts at y 22, where the cut edge of the ceiling ends, and the bright ellipse at 93
  // closes the lower rim of the shade.
  const lamp = (x: number) =>
    stroke(`M${x} 22V66`, '#4a2a1c', 3) +
    path(`M${x - 24} 92L${x - 12} 62H${x + 12}L${x + 24} 92z`, '#f0a13c') +
    ellipse(x, 93, 20, 5, '#fff2c4');
  // Two of the glows share their x with the lamps at 120 and 650, so moving a lamp means moving
  // its glow. The rug is three ellipses around one centre, the last a mere line.
  return room(
    { wall: '#b96f4c', panel: '#6b3b2c', floor: ['#b98254', '#ad7749'], trim: '#4a2a1c' },
    rect(238, 48, 292, 148, 8, '#5a3226') +
      shelf(112) +
      shelf(176) +
      lettering('老树酒馆', 384, 40, { size: 26, fill: '#ffd27a', align: 'center', outline: '#4a2a1c', spacing: 6 }) +
      picture(76, 96, 'beer-mug') +
      picture(156, 110, 'guitar', '#8f5238', '#ffe2b0') +
      icon('bullseye', 560, 84, 84) +
      picture(660, 110, 'fish', '#8f5238') +
      lamp(120) +
      lamp(650) +
      ellipse(384, 760, 230, 120, '#8f2f45', 'opacity=".9"') +
      ellipse(384, 760, 206, 104, '#a8435a') +
      ellipse(384, 760, 176, 86, 'none', 'stroke="#ffd27a" stroke-width="4" opacity=".7"'),
  )
    .glow(120, 160, 200)
    .glow(384, 300, 260)
    .glow(650, 160, 200);
}

export function clinicRoom(): Sketch {
  // The lines shrink by 5 and go down by 26 each, giving sizes 24, 19, 14 and 9. A sixth line
  // would get a negative size.
  const chart = ['E', 'F P', 'T O Z', 'L P E D'].map((line, i) =>
    lettering(line, 610, 82 + i * 26, { size: 24 - i * 5, fill: '#33463f', align: 'center' }),
  );
  // The chart's paper is drawn before its letters, and the green sign before its white cross,
  // because each would otherwise hide what belongs on it.
  return room(
    { wall: '#e6f5f1', panel: '#a9ddd2', floor: ['#f3f8f6', '#e4f1ed'], tiles: true, trim: '#38bfa7' },
    riverWindow(WINDOWS.AreaClinic, '#fff') +
      rect(560, 58, 100, 132, 6, '#fff') +
      chart.join('') +
      rect(344, 54, 80, 80, 18, '#38bfa7') +
      rect(374, 66, 20, 56, 4, '#fff') +
      rect(356, 84, 56, 20, 4, '#fff') +
      lettering('先喝口水，慢慢讲', 384, 162, { size: 22, fill: '#2b9c88', align: 'center' }) +
      rect(226, 50, 66, 92, 5, '#fff') +
      icon('tooth', 239, 62, 40) +
      rect(236, 112, 46, 4, 2, '#c3d8d2') +
      rect(236, 122, 30, 4, 2, '#c3d8d2'),
  ).glow(384, 300, 320, '#e8fff8');
}

export function auctionRoom(): Sketch {
  // A side of -1 mirrors the curtain, so a single drawing serves both ends of the wall. The gold
  // band is part of the group and turns with it.
  const drape = (x: number, side: number) =>
    group(
      x,
      0,
      path('M0 22h120q-10 120 -70 178q26 40 12 96H0z', '#7248b8') +
        path('M30 22h24q-2 120 -40 176q14 50 4 98H6q6 -60 -4 -98q26 -70 28 -176z', '#5a3596') +
        rect(0, 190, 60, 10, 4, '#ffd54a'),
      side,
    );
  // The drapes hang from x 26 and 742, the inner faces of the side walls. The carpet runs from the
  // back wall to the door, and the stage follows it in the order so that it covers the carpet's
  // upper end.
  return room(
    { wall: '#8a62c9', panel: '#5a3596', floor: ['#c9a27a', '#bd9469'], trim: '#ffc62e' },
    rect(170, 40, 428, 240, 10, '#4a3580') +
      path('M250 40L340 280H428L518 40z', '#6b4fb0', 'opacity=".7"') +
      lettering('拍卖行', 384, 78, {
        size: 44,
        fill: '#ffd54a',
        align: 'center',
        outline: '#3a2466',
        outlineWidth: 8,
        spacing: 12,
      }) +
      drape(26, 1) +
      drape(742, -1) +
      rect(324, 300, 120, 852, 0, '#e0405a') +
      rect(330, 300, 8, 852, 0, '#ffd54a') +
      rect(430, 300, 8, 852, 0, '#ffd54a') +
      path('M120 300H648L700 420H68z', '#a9653f') +
      path('M128 300H640L686 408H82z', '#d99a58') +
      range(4)
        .map((i) => stroke(`M${116 - i * 9} ${326 + i * 24}H${652 + i * 9}`, '#c98a4b', 3))
        .join(''),
  ).glow(384, 340, 300, '#ffe0a0');
}

export function containerRoom(): Sketch {
  // The ribs fill the wall between its two cut sides: the first starts at 30, and the last ends at
  // 30 + 25 * 28 + 12 = 742. They stop at y 198, where the trim begins.
  const ribs = range(26).map((i) => rect(30 + i * 28, 22, 12, 176, 2, '#e07f24'));
  // The cable's curve is written out here while the bulbs come from the plan, so a change to one
  // calls for a look at the other. A bulb's colour is a number turned into hex digits without
  // padding; it gives the six digits needed from 0x100000 upwards.
  return room(
    { wall: '#ff9430', panel: '#c9703a', floor: ['#d9b184', '#cfa576'], trim: '#fff1d0' },
    ribs.join('') +
      riverWindow(WINDOWS.AreaContainer, '#fff1d0') +
      picture(300, 86, 'sunflower', '#fff1d0') +
      picture(386, 96, 'cat', '#fff1d0', '#d5f0c8') +
      rect(78, 96, 170, 12, 3, '#8c5543') +
      ['books', 'radio', 'potted-plant', 'teapot'].map((name, i) => icon(name, 84 + i * 40, 60, 36)).join('') +
      stroke('M26 40Q200 92 384 48T742 40', '#6b4a30', 3) +
      BULBS.map(({ x, y, colour }) => circle(x, y, 7, `#${colour.toString(16)}`)).join('') +
      rect(116, 530, 308, 210, 24, '#3f6f8c') +
      rect(130, 544, 280, 182, 18, '#5a93b3') +
      range(5)
        .map((i) => rect(130, 562 + i * 34, 280, 10, 0, '#fff1d0', 'opacity=".5"'))
        .join(''),
  ).glow(384, 420, 320, '#ffdca0');
}

export function houseRoom(): Sketch {
  // The curtains follow the window so that they hang before its frame, and the rail follows them
  // to cover their upper edge. The faint ellipse under the rug is 4 units lower and wider, which
  // makes it a shadow.
  return room(
    { wall: '#f7e3c2', panel: '#cfe0ee', floor: ['#d9a871', '#d09d64'], trim: '#7fb0d9' },
    riverWindow(WINDOWS.AreaHouse, '#fff') +
      path('M214 30h44q-4 90 -30 166h-14zM554 30h-44q4 90 30 166h14z', '#7fb0d9') +
      rect(204, 26, 360, 10, 5, '#a9653f') +
      picture(70, 90, 'sailboat', '#a9653f', '#d9f1ff') +
      picture(146, 70, 'tulip', '#a9653f', '#ffe3ea') +
      picture(600, 80, 'duck', '#a9653f', '#e3efd2') +
      icon('mantelpiece-clock', 676, 84, 54) +
      ellipse(270, 650, 236, 126, '#8f5fb8', 'opacity=".2"') +
      ellipse(270, 646, 232, 122, '#ffd3dc') +
      ellipse(270, 646, 200, 102, '#fff1f4') +
      ellipse(270, 646, 168, 84, '#ffd3dc'),
  ).glow(384, 420, 340, '#ffe6b8');
}

// ---- furniture

const foot = (width: number) => rect(-width / 2 + 3, -9, width + 8, 16, 8, SHADOW, 'opacity=".2"');

export function barCounter(): Sketch {
  // What stands on the counter is added after its top and reaches a few units into it. The mug,
  // for example, ends at -132 + 38 = -94, below the upper edge at -98, and so seems to rest on the
  // surface.
  return new Sketch()
    .add(
      foot(420),
      rect(-210, -84, 420, 84, 6, '#8f5238'),
      ...range(7).map((i) => rect(-198 + i * 58, -66, 46, 54, 4, '#a9653f')),
      rect(-220, -98, 440, 20, 8, '#c98f57'),
      rect(-220, -84, 440, 6, 3, '#a9653f'),
      icon('beer-mug', -150, -132, 38),
      icon('clinking-beer-mugs', -40, -134, 42),
      icon('peanuts', 60, -122, 28),
      icon('teacup-without-handle', 130, -122, 28),
      rect(172, -136, 12, 40, 3, '#c9d0d8'),
      rect(164, -140, 28, 10, 4, '#ffc62e'),
    )
    .glow(0, -60, 200);
}

/**
 * The items are icon names, set 30 apart from x -42, with each second one 10 lower. Three stay on
 * the top, the third ending at x 50; a fourth would reach 80, past the rim at 66. An empty list
 * leaves the table bare.
 */
export function roundTable(items: string[]): Sketch {
  return new Sketch().add(
    foot(120),
    rect(-9, -44, 18, 42, 4, '#6b3b2c'),
    ellipse(0, -4, 34, 9, '#6b3b2c'),
    ellipse(0, -50, 66, 24, '#8c5543'),
    ellipse(0, -56, 66, 24, '#c98f57'),
    ellipse(0, -57, 54, 18, '#d9a066'),
    ...items.map((name, i) => icon(name, -42 + i * 30, -88 + (i % 2) * 10, 32)),
  );
}

export function stool(colour: string): Sketch {
  // Two equal ellipses 5 units apart, the lower one darker, give the seat its thickness.
  return new Sketch().add(
    ellipse(3, 0, 22, 6, SHADOW, 'opacity=".2"'),
    stroke('M-13 0L-8 -30M13 0L8 -30', '#6b3b2c', 5),
    ellipse(0, -32, 21, 9, shade(colour, 0.78)),
    ellipse(0, -37, 21, 9, colour),
  );
}

export function jukebox(): Sketch {
  // The front is built from outside to inside, each arch smaller than the one before, with the
  // disc in the dark middle. The four keys have a colour each, so the number of keys and the list
  // of colours must change together.
  return new Sketch()
    .add(
      foot(84),
      path('M-42 0V-96Q-42 -140 0 -140Q42 -140 42 -96V0z', '#8f2f45'),
      path('M20 -136Q42 -128 42 -96V0H28z', '#73263a'),
      path('M-32 -60V-94Q-32 -130 0 -130Q32 -130 32 -94V-60z', '#ffc62e'),
      path('M-25 -62V-92Q-25 -120 0 -120Q25 -120 25 -92V-62z', '#4a2a1c'),
      icon('optical-disk', -20, -108, 40),
      ...range(4).map((i) => rect(-28 + i * 15, -50, 11, 36, 3, ['#f4524a', '#36c26b', '#2fabf0', '#ff9430'][i])),
    )
    .glow(0, -80, 130, '#ffd0a0');
}

export function houseplant(): Sketch {
  return new Sketch().add(ellipse(4, 0, 26, 7, SHADOW, 'opacity=".2"'), icon('potted-plant', -42, -80, 84));
}

export function fireplace(): Sketch {
  // The fire is added after the wood so that the flames rise in front of it, and the glow is
  // centred on them. The picture and the trophy end at about y -140, on the mantelpiece that
  // starts at -142.
  return new Sketch()
    .add(
      foot(170),
      rect(-84, -130, 168, 130, 6, '#a85c42'),
      rect(62, -130, 22, 130, 5, '#8f4c36'),
      rect(-94, -142, 188, 18, 6, '#6b3b2c'),
      path('M-56 0V-60Q-56 -98 0 -98Q56 -98 56 -60V0z', '#33201a'),
      icon('wood', -26, -52, 52),
      icon('fire', -32, -84, 64),
      icon('framed-picture', -60, -182, 42),
      icon('trophy', 20, -182, 40),
    )
    .glow(0, -50, 230, '#ffb060');
}

export function sickBed(): Sketch {
  // The blanket covers the mattress but leaves the pillow end free. The two green end boards come
  // last and close off the bedding on both sides.
  return new Sketch().add(
    foot(190),
    rect(-92, -20, 8, 20, 2, '#8c94a8'),
    rect(84, -20, 8, 20, 2, '#8c94a8'),
    rect(-96, -50, 192, 34, 8, '#fff'),
    rect(-96, -28, 192, 12, 5, '#cfdfe6'),
    rect(-30, -58, 126, 34, 9, '#a9ddd2'),
    rect(66, -58, 30, 34, 9, '#93cbbf'),
    rect(-90, -64, 54, 24, 11, '#f3f8f6'),
    rect(-104, -86, 10, 86, 4, '#38bfa7'),
    rect(94, -58, 10, 58, 4, '#38bfa7'),
  );
}

export function doctorDesk(): Sketch {
  // Each knob is at the middle of its drawer: -92 + 26 = -66 across and -50 + 19 = -31 up. The
  // things on the desk end within the band of its top, between y -78 and -60.
  return new Sketch().add(
    foot(210),
    rect(-104, -64, 208, 64, 6, '#f6efe4'),
    rect(84, -64, 20, 64, 5, '#dcd2c2'),
    ...range(3).map((i) => rect(-92 + i * 60, -50, 52, 38, 4, '#e6ddcc') + circle(-66 + i * 60, -31, 4, '#38bfa7')),
    rect(-112, -78, 224, 18, 7, '#c98f57'),
    icon('desktop-computer', -88, -124, 54),
    icon('stethoscope', -14, -104, 34),
    icon('clipboard', 30, -108, 34),
    icon('candy', 74, -100, 24),
  );
}

export function medicineCabinet(): Sketch {
  // Names fill the shelves from left to right, three to a row. There is space for a third row, so
  // up to nine fit behind the glass.
  const shelf = ['pill', 'lotion-bottle', 'adhesive-bandage', 'thermometer', 'pill', 'lotion-bottle'];
  // The boards are 30 apart and the rows of icons 31, which keeps the lower edges just above the
  // boards: the first row ends at -130 over a board at -128, the second at -99 over one at -98.
  return new Sketch().add(
    foot(130),
    rect(-64, -168, 128, 168, 7, '#fff'),
    rect(50, -168, 14, 168, 5, '#dbe7e4'),
    rect(-54, -158, 100, 92, 4, '#c9ecf0'),
    ...range(3).map((i) => rect(-54, -128 + i * 30, 100, 4, 0, '#fff')),
    ...shelf.map((name, i) => icon(name, -48 + (i % 3) * 32, -156 + Math.floor(i / 3) * 31, 26)),
    rect(-54, -58, 46, 48, 4, '#38bfa7'),
    rect(0, -58, 46, 48, 4, '#38bfa7'),
  );
}

export function waitingChairs(): Sketch {
  // The rail is drawn first so that the three seats cover it. They begin 55 apart and end at x 78,
  // level with the rail.
  return new Sketch().add(
    foot(170),
    stroke('M-70 0V-22M70 0V-22M-78 -22H78', '#8c94a8', 6),
    ...range(3).map(
      (i) => rect(-80 + i * 55, -62, 48, 32, 8, '#2f9fb8') + rect(-80 + i * 55, -34, 48, 14, 6, '#38bfa7'),
    ),
  );
}

export function podium(): Sketch {
  // The microphone's stand starts at the upper edge of the desk top, y -92, and its head overlaps
  // the end of the stand.
  return new Sketch()
    .add(
      foot(110),
      path('M-46 0L-54 -78H54L46 0z', '#5a3596'),
      path('M34 -78H54L46 0H34z', '#48297c'),
      rect(-62, -92, 124, 18, 7, '#ffc62e'),
      icon('hammer', -24, -66, 46),
      stroke('M28 -92V-122', '#3a3446', 4),
      circle(28, -126, 7, '#3a3446'),
    )
    .glow(0, -60, 140, '#ffe0a0');
}

export function chairRow(colour: string): Sketch {
  return new Sketch().add(
    foot(250),
    ...range(4).map((i) => {
      // Four chairs are 64 apart, from -122 to 70. Each is built from back to front, legs,
      // backrest and then seat, so the seat hides the joint.
      const x = -122 + i * 64;
      return (
        rect(x + 6, -20, 6, 20, 2, '#6b3b2c') +
        rect(x + 40, -20, 6, 20, 2, '#6b3b2c') +
        rect(x, -72, 52, 46, 10, shade(colour, 0.84)) +
        rect(x + 4, -68, 44, 38, 8, colour) +
        rect(x - 2, -32, 56, 16, 7, shade(colour, 1.16))
      );
    }),
  );
}

export function auctionLot(): Sketch {
  // The ribs come before the rails and the middle bar, which cover their ends and part the two
  // doors. The icon's red is exchanged for white to stand out from the blue.
  return new Sketch()
    .add(
      foot(210),
      rect(-100, -104, 200, 104, 5, '#2fabf0'),
      ...range(12).map((i) => rect(-90 + i * 15.6, -94, 6, 84, 2, '#2690cc')),
      rect(-100, -104, 200, 9, 3, '#5cc2f7'),
      rect(-100, -9, 200, 9, 3, '#1f78ab'),
      rect(-5, -100, 10, 96, 2, '#1f78ab'),
      rect(6, -58, 20, 16, 4, '#ffc62e'),
      icon('red-question-mark', -76, -78, 50, { '#f8312f': '#fff' }),
    )
    .glow(0, -60, 200, '#fff0c0');
}

export function bed(blanket: string, headboard: string): Sketch {
  // The head and foot boards and, slightly darkened, the frame share one colour. The stars lie
  // between the turned-down fold, which ends at x -16, and the shaded end of the blanket at 84;
  // the last star ends at 70.
  return new Sketch().add(
    foot(230),
    rect(-116, -100, 14, 100, 6, headboard),
    rect(-110, -58, 222, 44, 10, '#fff7e6'),
    rect(-110, -26, 222, 16, 6, shade(headboard, 0.9)),
    rect(-38, -68, 152, 46, 12, blanket),
    rect(84, -68, 30, 46, 12, shade(blanket, 0.86)),
    rect(-38, -68, 22, 46, 8, shade(blanket, 1.3)),
    rect(-102, -74, 58, 28, 13, '#fff'),
    rect(106, -62, 10, 62, 5, headboard),
    ...range(3).map((i) => icon('star', 0 + i * 28, -58 + (i % 2) * 12, 14)),
  );
}

export function wardrobe(colour: string): Sketch {
  // The knobs sit either side of the gap between the doors. The bear's lower edge is at -226 + 52
  // = -174, a little below the upper edge at -178, so it does not float.
  return new Sketch().add(
    foot(140),
    rect(-68, -178, 136, 178, 7, colour),
    rect(52, -178, 16, 178, 5, shade(colour, 0.86)),
    rect(-60, -168, 54, 150, 4, shade(colour, 1.18)),
    rect(0, -168, 46, 150, 4, shade(colour, 1.18)),
    circle(-13, -92, 4, '#ffd54a'),
    circle(8, -92, 4, '#ffd54a'),
    icon('teddy-bear', -30, -226, 52),
  );
}

export function stove(): Sketch {
  // The fire fits inside the dark oven window, which is 68 wide and 38 high, and must follow it in
  // the order to be seen.
  return new Sketch()
    .add(
      foot(110),
      rect(-52, -76, 104, 76, 8, '#5d667d'),
      rect(36, -76, 16, 76, 6, '#4a5368'),
      rect(-38, -48, 68, 38, 6, '#2b3442'),
      icon('fire', -18, -46, 34),
      rect(-58, -86, 116, 14, 6, '#7d879c'),
      icon('pot-of-food', -34, -132, 56),
    )
    .glow(0, -40, 110, '#ffb060');
}

export function sofa(colour: string): Sketch {
  // The loose cushion is turned about its own middle, x -50 and y -55. That point is written out
  // in the transform, so moving the cushion means changing it too.
  return new Sketch().add(
    foot(230),
    rect(-104, -88, 208, 62, 18, shade(colour, 0.88)),
    rect(-116, -62, 34, 58, 14, shade(colour, 0.94)),
    rect(82, -62, 34, 58, 14, shade(colour, 0.8)),
    rect(-84, -48, 84, 34, 10, shade(colour, 1.16)),
    rect(0, -48, 84, 34, 10, shade(colour, 1.16)),
    rect(-84, -18, 168, 14, 6, colour),
    rect(-70, -72, 40, 34, 9, '#ffc62e', 'transform="rotate(-8 -50 -55)"'),
  );
}

export function television(): Sketch {
  // The small dark foot is added last and bridges the gap between the screen's case, which ends at
  // y -44, and the cabinet at -40. The glow is centred on the screen: -118 + 68 / 2 = -84.
  return new Sketch()
    .add(
      foot(190),
      rect(-94, -40, 188, 40, 6, '#a9653f'),
      rect(76, -40, 18, 40, 5, '#8f5238'),
      rect(-84, -32, 74, 24, 4, '#c98f57'),
      rect(-2, -32, 74, 24, 4, '#c98f57'),
      rect(-66, -124, 132, 80, 6, '#2b3442'),
      rect(-60, -118, 120, 68, 3, '#6cc8f1'),
      icon('soccer-ball', -18, -104, 38),
      rect(-12, -46, 24, 8, 2, '#2b3442'),
    )
    .glow(0, -84, 120, '#c9eefc');
}

export function kitchen(): Sketch {
  // The tap and the food are added after the worktop because they reach down into its band. The
  // banana comes after the apple and overlaps it.
  return new Sketch().add(
    foot(260),
    rect(-128, -78, 256, 78, 6, '#7fb0d9'),
    rect(108, -78, 20, 78, 5, '#6b97bc'),
    ...range(4).map((i) => rect(-118 + i * 58, -62, 48, 52, 4, '#9cc6e8') + rect(-100 + i * 58, -56, 14, 4, 2, '#fff')),
    rect(-134, -92, 268, 18, 6, '#fff7e6'),
    icon('pot-of-food', -118, -136, 50),
    icon('cooking', -50, -126, 44),
    rect(16, -90, 62, 8, 4, '#b9c4cf'),
    stroke('M46 -90V-116Q46 -124 58 -122', '#8c94a8', 5),
    icon('red-apple', 88, -116, 28),
    icon('banana', 104, -112, 26),
  );
}

export function bookshelf(): Sketch {
  const colours = ['#f4524a', '#ffc62e', '#36c26b', '#2fabf0', '#9a6ae6', '#ff8fa3'];
  // Each row gives its dark compartment first and its books after it, and flatMap joins the rows
  // into one list in that order. Otherwise the compartments would hide the books.
  return new Sketch().add(
    foot(126),
    rect(-62, -164, 124, 164, 6, '#a9653f'),
    ...range(4).flatMap((row) => [
      rect(-54, -156 + row * 38, 108, 32, 2, '#7b4529'),
      ...range(8).map((i) => {
        // Varies the height between 20 and 29 without chance, so the drawing is the same each
        // time: row 0 starts with 20, 27, 24. A compartment is 32 high, which leaves at least 3
        // units free above a book.
        const tall = 20 + ((i * 7 + row * 5) % 10);
        // Subtracting the height makes the books of a row stand on one line, the floor of their
        // compartment. The colours start two further on in each row, so that equal ones do not
        // stand above each other.
        return rect(-50 + i * 12.6, -124 + row * 38 - tall, 10, tall, 2, colours[(i + row * 2) % colours.length]);
      }),
    ]),
  );
}

export function floorLamp(): Sketch {
  // The shade is drawn over the top of the pole, and the glow is centred just inside its lower
  // rim.
  return new Sketch()
    .add(
      ellipse(3, 0, 20, 5, SHADOW, 'opacity=".2"'),
      ellipse(0, -3, 18, 5, '#6b4a30'),
      rect(-3, -122, 6, 120, 2, '#8c7a5e'),
      path('M-34 -112L-20 -156H20L34 -112z', '#ffe2a0'),
      path('M12 -156H20L34 -112H20z', '#f0cd80'),
    )
    .glow(0, -120, 210, '#ffdca0');
}

export function boxes(): Sketch {
  // The upper package comes last and ends at y -50, below the tops of the two under it, so it
  // rests on both without a gap.
  return new Sketch().add(
    foot(110),
    icon('package', -56, -62, 66),
    icon('package', 0, -56, 60),
    icon('package', -28, -106, 56),
  );
}
