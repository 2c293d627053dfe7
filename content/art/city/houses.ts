/*
 * Draws the city's buildings and stalls as Sketch objects: each exported function starts a fresh
 * one, fills it and returns it for the caller to place. The ground line is y 0 and heights are
 * negative, with x 0 normally the middle of the front. Sketch calls change the sketch they are
 * made on and also return it, so the loops can drop the result while the chains carry on. Shapes
 * are strings of SVG markup, which is why helpers can join them with +. A later shape covers an
 * earlier one, so the order of calls is the depth of the picture.
 */
import { chance, circle, ellipse, group, icon, path, range, rect, shade, stroke } from '../draw';
import { lettering } from '../lettering';
import { Sketch } from './Sketch';

/** The houses of the city. Each is known from afar by its roof, its sign and one thing that only it has. */

interface TownLook {
  /**
   * Full width of the wall, centred on x 0. It also decides the number of upper windows.
   */
  width: number;
  wall: string;
  /**
   * Colours the awning stripes as well, alternating with white, whichever kind of roof is drawn.
   */
  roof: string;
  /**
   * Leave it out and no shutters are drawn.
   */
  shutters?: string;
  /**
   * Swaps the hip roof and its chimney for a flat roof with an air conditioner.
   */
  flat?: boolean;
  /**
   * Applies to the upper windows except the second one, which stays bare.
   */
  flowers?: boolean;
  door?: string;
}

/** two storeys, in the back rows */
export function townHouse(look: TownLook): Sketch {
  const { width, wall, roof, shutters, flat, flowers, door = '#a9653f' } = look;
  // Fixed for both storeys: the band drawn at -88 splits it exactly in half.
  const height = 176;
  const house = new Sketch().shadow(width).wall(width, height, wall);
  // Exactly 200 still gives two windows; only a wider wall gets the third.
  const count = width > 200 ? 3 : 2;
  // A margin of 15 is kept at either end and the rest is cut into equal columns. A wall of 180
  // gives (180 - 30) / 2 = 75 for each window.
  const gap = (width - 30) / count;
  for (const i of range(count)) {
    // The left edge of the window: the middle of its column, less 19, which is half the window's
    // width of 38. On a wall of 180 the windows start at -56.5 and 18.5, so their middles are at
    // -37.5 and 37.5.
    const x = -width / 2 + 15 + i * gap + gap / 2 - 19;
    house.window(x, -height + 30, 38, 44, { panes: 'four', flowers: flowers && i !== 1 });
    // Both shutters stand 6 clear of the window. The set spans 72 from x - 17 to x + 55, so a
    // column needs at least that much to keep neighbouring shutters apart.
    if (shutters)
      house.add(rect(x - 17, -height + 26, 11, 52, 3, shutters), rect(x + 44, -height + 26, 11, 52, 3, shutters));
  }
  // The window is measured from the left wall and the door from the right, so a change of width
  // only alters the wall between them. The awning starts 36 left of the door's middle and is 72
  // wide, which centres it over the door; move the two together.
  house
    .add(rect(-width / 2, -88, width, 5, 0, shade(wall, 0.86)))
    .window(-width / 2 + 22, -68, 46, 40, { panes: 'four' })
    .door(width / 2 - 48, 48, 80, door)
    .awning(width / 2 - 84, -102, 72, 18, [roof, '#ffffff'], 4);
  // Leaves before the chimney is added, so a flat roof carries only the air conditioner.
  if (flat) return house.flatRoof(width, height, roof, 40).airCon(width / 2 - 60, -height - 36);
  // The chimney goes in before the roof so that the roof can cover its foot. The cap comes last
  // and juts out 4 on either side of the stack.
  return house
    .add(rect(width / 2 - 62, -height - 84, 24, 44, 3, shade(wall, 0.8)))
    .hipRoof(width, height, 66, roof)
    .add(rect(width / 2 - 66, -height - 90, 32, 10, 4, shade(wall, 0.66)));
}

/** one storey and a tall roof, between the shops */
export function cottage(look: { width: number; wall: string; roof: string; door: string }): Sketch {
  const { width, wall, roof, door } = look;
  const height = 150;
  // Both windows keep 26 from their side wall. Their inner edges lie at width / 2 - 70 from the
  // middle and the door takes 27 either way, so below a width of 194 they would run into it.
  // Unlike in townHouse(), the chimney is drawn after the roof and stands in front of it.
  return new Sketch()
    .shadow(width)
    .wall(width, height, wall)
    .window(-width / 2 + 26, -104, 44, 48, { panes: 'four', flowers: true })
    .window(width / 2 - 70, -104, 44, 48, { panes: 'four', flowers: true })
    .door(0, 54, 104, door)
    .hipRoof(width, height, 92, roof)
    .add(
      rect(width / 2 - 66, -height - 108, 26, 46, 3, shade(wall, 0.8)),
      rect(width / 2 - 70, -height - 114, 34, 10, 4, shade(wall, 0.66)),
    )
    .glow(0, -50, 110);
}

export function bank(): Sketch {
  const width = 320;
  const height = 214;
  const half = width / 2;
  // The shadow is a little wider than the wall because the steps added further down reach beyond
  // it.
  const house = new Sketch()
    .shadow(width + 16)
    .wall(width, height, '#f7eedd')
    .window(-98, -150, 40, 74, { frame: '#e2d3b5' })
    .window(58, -150, 40, 74, { frame: '#e2d3b5' })
    .door(0, 78, 124, '#3f6fa8', { glass: true, frame: '#ffcf4d' });
  // Left edges of four columns 22 wide, chosen to mirror: -138 pairs with 116 and -76 with 54.
  // They come after the windows because the inner two cover part of the glass. Each shaft runs
  // from -198 to -14, where the upper step begins.
  for (const x of [-138, -76, 54, 116])
    house.add(
      rect(x, -height + 16, 22, height - 30, 4, '#fffaf0'),
      rect(x + 14, -height + 16, 8, height - 30, 3, '#e2d3b5'),
      rect(x - 5, -height + 8, 32, 12, 4, '#fffaf0'),
      rect(x - 5, -24, 32, 12, 4, '#e9dcc3'),
    );
  // The gable is built in layers: the full blue triangle, a darker right slope, then the cream
  // field, which leaves only a blue rim. The beam follows, to cover the foot of the gable and the
  // tops of the columns. Coin and lettering share the centre -height - 29 and must move together.
  return house
    .add(
      rect(-half - 12, -14, width + 24, 9, 3, '#e2d3b5'),
      rect(-half - 22, -6, width + 44, 10, 3, '#d3c2a3'),
      path(
        `M${-half - 20} ${-height + 8}L0 ${-height - 92}L${half + 20} ${-height + 8}z`,
        '#4f7fbf',
        'stroke="#4f7fbf" stroke-width="10" stroke-linejoin="round"',
      ),
      path(`M0 ${-height - 92}L${half + 20} ${-height + 8}H${half - 30}L-6 ${-height - 78}z`, '#44709f'),
      path(`M${-half + 24} ${-height - 6}L0 ${-height - 72}L${half - 24} ${-height - 6}z`, '#fffaf0'),
      rect(-half - 26, -height + 2, width + 52, 14, 6, '#3d659c'),
      circle(0, -height - 29, 25, '#f0a51c'),
      circle(0, -height - 29, 19, '#ffd54a'),
      lettering('¥', 0, -height - 29, { size: 26, align: 'center', fill: '#b56a06' }),
    )
    .sign(0, -height + 22, '银行', { fill: '#2f5c9e', letters: '#ffe08a', size: 28, spacing: 8 })
    .pot(-112, 4, 46)
    .pot(112, 4, 46)
    .glow(0, -60, 150);
}

export function flats(): Sketch {
  const width = 360;
  const height = 396;
  const wall = '#ffe9c9';
  const house = new Sketch().shadow(width).wall(width, height, wall).flatRoof(width, height, '#7fb0d9', 48);
  // Counts from the top down: storey 0 has its windows at -362 and storey 3 at -152, with 70
  // between floors.
  for (const storey of range(4)) {
    const y = -height + 34 + storey * 70;
    house.add(rect(-width / 2, y + 58, width, 5, 0, shade(wall, 0.88)));
    // the awning hides half of the lowest
    for (const x of [-58, 34]) house.window(x, y, 44, 46, { dark: storey === 3 });
    // The two outer windows have balconies in place of sills. The front is 68 wide, and five bars
    // 13.5 apart run from x - 9 to x + 49, which leaves 5 free at both ends.
    for (const x of [-150, 116]) {
      house.window(x, y - 2, 40, 50, { sill: false });
      house.add(
        rect(x - 14, y + 34, 68, 26, 4, '#5fa3d3'),
        ...range(5).map((i) => rect(x - 9 + i * 13.5, y + 39, 4, 17, 1, '#cfe8f8')),
      );
      // Storeys 1 and 3 get a plant on both sides. Storeys 0 and 2 get only a shirt on the right,
      // recoloured by a map from the icon's own colours to new ones.
      if (storey % 2) house.add(icon(x < 0 ? 'potted-plant' : 'tulip', x + 22, y + 10, 26));
      else if (x > 0) house.add(icon('t-shirt', x - 8, y + 14, 24, { '#86d72f': '#ff8fa3', '#44911b': '#e0607a' }));
    }
  }
  // The ground floor goes on after the storeys, so that its band overlaps the lowest floor line,
  // which runs from -94 to -89.
  return house
    .add(rect(-width / 2, -92, width, 86, 0, '#8fb8d6'))
    .window(-150, -72, 72, 44)
    .window(78, -72, 72, 44)
    .door(0, 86, 104, '#3f7fb5', { glass: true, frame: '#2c5f8c' })
    .awning(-60, -124, 120, 24, ['#3f7fb5', '#ffffff'], 6)
    .sign(0, -height - 34, '河景公寓', { fill: '#2c6a9e', size: 32, spacing: 6 })
    .pot(-66, 5, 48)
    .pot(66, 5, 48)
    .add(rect(110, -height - 82, 58, 44, 6, '#c4d6e4'), rect(116, -height - 92, 46, 14, 6, '#9fb9cc'))
    .glow(0, -50, 150);
}

export function supermarket(): Sketch {
  const width = 410;
  const height = 206;
  const wall = '#fff0cf';
  // Made once, outside the loops, so that all the goods draw from one run of values. Its results
  // must stay from 0 to just below 1, or the index into goods would miss the list.
  const pick = chance(11);
  // Colours can be added or removed freely, since the pick is scaled by the length of the list.
  const goods = ['#ff8a5c', '#ffc62e', '#5cc8a0', '#6bb6f0', '#f4728f'];
  // The shop front is a green frame with a pane set 6 inside it. The shelves come next and so
  // appear behind the glass.
  const house = new Sketch()
    .shadow(width)
    .wall(width, height, wall)
    .flatRoof(width, height, '#9cd6a8', 46)
    .add(
      rect(-width / 2 + 14, -128, width - 28, 104, 4, '#3c9c5e'),
      rect(-width / 2 + 20, -122, width - 40, 94, 3, '#bfe8fb'),
    );
  // Left edges of the shelf units. They leave the middle free for the door, which reaches from -46
  // to 46.
  for (const x of [-170, -110, 100, 150]) {
    house.add(rect(x, -104, 44, 76, 3, '#f4e0bd'));
    // The boards lie at -84, -61 and -38, and goods 14 high start 14 above their board, so they
    // stand right on it. Four units of three boards with three goods take 36 picks; another order
    // or count would hand the later goods different values.
    for (const shelf of range(3))
      house.add(
        rect(x, -84 + shelf * 23, 44, 4, 0, '#c99c63'),
        ...range(3).map((i) =>
          rect(x + 4 + i * 13, -98 + shelf * 23, 10, 14, 2, goods[Math.floor(pick() * goods.length)]),
        ),
      );
  }
  // The shimmer has the same box as the pane and follows the shelves, so it lies over the goods.
  // Change both boxes together.
  return house
    .shimmer(-width / 2 + 20, -122, width - 40, 94)
    .add(rect(-width / 2 + 14, -24, width - 28, 12, 0, shade(wall, 0.82)))
    .door(0, 92, 120, '#3c9c5e', { glass: true, frame: '#2f7f4b' })
    .awning(-width / 2 - 10, -152, width + 20, 38, ['#36b36b', '#ffffff'], 14)
    .sign(0, -height - 12, '惠民超市', { fill: '#27975a', size: 34, spacing: 6, width: 250 })
    .add(icon('shopping-cart', -178, -height - 52, 44))
    .airCon(130, -height - 34)
    .crate(-188, 6, 'red-apple')
    .crate(-134, 8, 'tangerine')
    .crate(84, 8, 'leafy-green')
    .crate(138, 6, 'carrot')
    .glow(-90, -50, 170, '#ffe0a0')
    .glow(110, -50, 170, '#ffe0a0');
}

export function kiosk(): Sketch {
  const width = 196;
  const height = 150;
  const half = width / 2;
  // One ticket for each colour, 31 apart. The fifth ends at 73 and the tray at 88, so a sixth,
  // ending at 104, would stick out.
  const tickets = ['#ffc62e', '#36c26b', '#2fabf0', '#ff8fb0', '#9a6ae6'];
  // The box on the roof is two equal shapes, the darker one 4 lower to show as its bottom edge.
  // Its face carries lamps and a star but no words; those are in licence().
  return new Sketch()
    .shadow(width)
    .wall(width, height, '#f4524a')
    .add(rect(-half + 10, -104, width - 20, 66, 5, '#fff3d6'))
    .shimmer(-half + 10, -104, width - 20, 66)
    .add(
      ...tickets.flatMap((colour, i) => [
        rect(-76 + i * 31, -98, 25, 34, 3, colour),
        circle(-63.5 + i * 31, -84, 7, '#fff'),
        rect(-71 + i * 31, -72, 15, 3.4, 1.5, '#fff'),
      ]),
      rect(-half - 6, -42, width + 12, 12, 4, '#ffc62e'),
      rect(-half, -30, width, 30, 3, '#d43c38'),
      ...range(5).map((i) => circle(-72 + i * 36, -15, 6, '#ffd54a')),
    )
    .awning(-half - 14, -height + 8, width + 28, 36, ['#ffc62e', '#ffffff'], 9)
    .add(
      rect(-half - 4, -height - 44, width + 8, 56, 12, '#c5302f'),
      rect(-half - 4, -height - 48, width + 8, 54, 12, '#f4524a'),
      ...range(9).flatMap((i) => {
        // Nine lamps make eight gaps, hence the division by 8: they run from -90 to 90 in steps of
        // 22.5.
        const x = -half + 8 + (i * (width - 16)) / 8;
        // One lamp for the top row and one for the bottom, each 7 inside the edge of the box,
        // which spans -198 to -144.
        return [circle(x, -height - 41, 3.4, '#ffe58a'), circle(x, -height - 1, 3.4, '#ffe58a')];
      }),
      icon('star', -24, -height - 94, 48),
    )
    .glow(0, -40, 150, '#ffd9a0')
    .glow(0, -height - 21, 120, '#fff0c8');
}

/** what goes where no lottery may be: the kiosk's name, and the paper that allows it to sell tickets */
export function licence(): Sketch {
  // An overlay in the coordinates of kiosk(), to be placed at the same origin. The name sits at
  // -171, the middle of the kiosk's roof box, and the number is written out here, so a change to
  // the kiosk's height or box has to be repeated.
  return new Sketch().add(
    lettering('彩票站', 0, -171, { size: 31, fill: '#fff', align: 'center', outline: '#a82223', spacing: 4 }),
    rect(66, -136, 26, 20, 3, '#c98a4b'),
    rect(68, -134, 22, 16, 2, '#fff'),
    rect(71, -131, 16, 2.4, 1, '#f4524a'),
    rect(71, -126, 11, 2.4, 1, '#b9a58c'),
    circle(85, -122, 2.6, '#f4524a'),
  );
}

export function pub(): Sketch {
  const width = 300;
  const height = 218;
  const wall = '#b96f4c';
  const frame = '#5a3226';
  const house = new Sketch().shadow(width).wall(width, height, wall);
  // Scatters single bricks in a pattern that looks random but is the same each time. The test
  // passes for i 0 and 4 in row 0, then for 1, 2 and 3 in the next three rows, and repeats after
  // four rows. Odd rows are shifted by 22 and darker, even ones lighter. The ground-floor panel
  // later hides rows 4 to 7.
  for (const row of range(8))
    for (const i of range(5))
      if ((i * 3 + row * 5) % 4 === 0)
        house.add(
          rect(
            -width / 2 + 12 + i * 56 + (row % 2) * 22,
            -height + 20 + row * 23,
            26,
            9,
            2,
            shade(wall, row % 2 ? 0.9 : 1.14),
          ),
        );
  // Drawn after the bricks, so a window covers whatever brick lies beneath it.
  for (const x of [-122, -24, 72]) house.window(x, -184, 48, 52, { frame, panes: 'four', lit: true });
  // The round sign hangs from a bracket that starts at the right wall. An icon is placed by its
  // top left corner, so the mug of 36 at width / 2 + 8 and -166 has its middle on the disc's
  // centre, width / 2 + 26 and -148.
  return house
    .add(rect(-width / 2, -118, width, 112, 0, '#6b3b2c'))
    .window(-130, -78, 78, 44, { frame: '#8f5238', panes: 'four', lit: true })
    .window(54, -78, 78, 44, { frame: '#8f5238', panes: 'four', lit: true })
    .door(0, 72, 106, '#8f2f45', { frame: '#4a2a1c' })
    .hipRoof(width, height, 86, '#8f2f45')
    .sign(-6, -128, '老树酒馆', { fill: '#4a2a1c', letters: '#ffd27a', size: 26, line: '#ffb52e' })
    .add(
      stroke(`M${width / 2} -176h34`, '#4a2a1c', 6),
      circle(width / 2 + 26, -148, 26, '#4a2a1c'),
      circle(width / 2 + 26, -148, 22, '#ffd27a'),
      icon('beer-mug', width / 2 + 8, -166, 36),
      group(-118, 8, barrel()),
    )
    .pot(116, 6, 46)
    .glow(-70, -40, 150)
    .glow(90, -40, 150);
}

/**
 * Returns plain markup instead of a Sketch so that group() can move it. It is drawn around its own
 * origin, the middle of its foot.
 */
function barrel(): string {
  return (
    ellipse(0, 2, 26, 6, UNDER, 'opacity=".2"') +
    rect(-21, -44, 42, 44, 8, '#a9653f') +
    rect(11, -44, 10, 44, 6, '#925536') +
    rect(-22, -34, 44, 6, 2, '#5d667d') +
    rect(-22, -14, 44, 6, 2, '#5d667d') +
    ellipse(0, -44, 21, 6, '#c98a4b')
  );
}

/**
 * Read only when barrel() runs, so it may stand below the function. Calling pub() before the
 * module has loaded this far would throw.
 */
const UNDER = '#3a2a3a';

export function stoneStall(): Sketch {
  const width = 232;
  const height = 140;
  // The left edge, a negative number; the right edge is written as -left.
  const left = -width / 2;
  // Maps the blues of the gem icon to greens. Only the fourth item on the shelf gets it, so the
  // two gem stones there differ.
  const jade = { '#00a6ed': '#36c26b', '#0074ba': '#1d8f49', '#26c9fc': '#7fe0a0' };
  return new Sketch()
    .shadow(width)
    .add(
      rect(left + 8, -height, 9, height, 3, '#7a4b35'),
      rect(-left - 17, -height, 9, height, 3, '#7a4b35'),
      rect(left + 17, -height + 10, width - 34, height - 20, 0, '#1d6f5c'),
      rect(left + 17, -height + 20, width - 34, 60, 0, '#2a8f77'),
      rect(left + 17, -62, width - 34, 7, 2, '#c98a4b'),
      ...['gem-stone', 'ring', 'prayer-beads', 'gem-stone', 'crystal-ball'].map((name, i) =>
        icon(name, -90 + i * 38, -94, 30, i === 3 ? jade : undefined),
      ),
      rect(left - 4, -46, width + 8, 14, 4, '#d99a58'),
      rect(left + 2, -34, width - 4, 34, 4, '#a9653f'),
      ...range(4).map((i) => rect(-92 + i * 49, -27, 38, 20, 4, '#c98a4b')),
      icon('rock', -100, -80, 44),
      icon('rock', -58, -72, 34),
      icon('rock', 58, -80, 44),
    )
    .awning(left - 16, -height - 10, width + 32, 42, ['#1e9c7a', '#f4f0d0'], 10)
    .sign(0, -height - 56, '玉石摊', { fill: '#15755b', letters: '#e9ffd6', size: 28, icon: 'gem-stone' })
    .glow(0, -50, 150, '#e6ffd0');
}

export function fishMarket(): Sketch {
  const seafood = ['shrimp', 'crab', 'squid', 'oyster', 'lobster', 'octopus'];
  const house = new Sketch().shadow(396);
  // Adds one stall, centred on x, straight to the shared house, so nothing has to be done with the
  // result. first is where its three trays start in seafood; the remainder wraps round, so 5 would
  // give octopus, shrimp and crab.
  const stall = (x: number, colour: string, big: [string, string], first: number) =>
    house
      .add(
        rect(x - 88, -150, 7, 150, 2, '#6b7a90'),
        rect(x + 81, -150, 7, 150, 2, '#6b7a90'),
        rect(x - 80, -120, 160, 74, 0, '#d7eefb'),
        icon(big[0], x - 70, -116, 58),
        icon(big[1], x + 4, -116, 58),
        rect(x - 92, -52, 184, 12, 4, '#f4fbff'),
        rect(x - 88, -42, 176, 42, 4, '#7fb9d9'),
        ...range(3).flatMap((i) => [
          rect(x - 78 + i * 54, -60, 48, 15, 3, '#e9f6fd'),
          icon(seafood[(first + i) % seafood.length], x - 70 + i * 54, -82, 33),
          rect(x - 74 + i * 52, -30, 42, 20, 4, '#5f9cc0'),
        ]),
      )
      .awning(x - 102, -176, 204, 44, [colour, '#ffffff'], 8)
      .glow(x, -50, 150, '#e8f6ff');
  stall(-98, '#2f8fd8', ['fish', 'blowfish'], 0);
  // Starting at 3 lays out oyster, lobster and octopus, after the first three on the other stall,
  // so the trays show each kind once.
  stall(102, '#1fa3b8', ['tropical-fish', 'lobster'], 3);
  return house.sign(0, -226, '河鲜市场', { fill: '#1f6fb0', size: 32, icon: 'fish', spacing: 5 });
}

export function clinic(): Sketch {
  const width = 340;
  const height = 230;
  const house = new Sketch()
    .shadow(width)
    .wall(width, height, '#fbfdfc')
    .add(rect(-width / 2, -112, width, 13, 0, '#38bfa7'))
    .flatRoof(width, height, '#dff3ee');
  for (const x of [-138, -82, 36, 92]) house.window(x, -194, 42, 46, { frame: '#dff3ee' });
  // The badge on the roof, both bars of its cross and the upper glow share the centre -height -
  // 34, so move them as one. The dark copy of the badge, 4 lower, gives it thickness.
  return house
    .window(-140, -84, 70, 52, { frame: '#38bfa7' })
    .window(70, -84, 70, 52, { frame: '#38bfa7' })
    .door(0, 86, 112, '#38bfa7', { glass: true, frame: '#2b9c88' })
    .awning(-62, -136, 124, 28, ['#38bfa7', '#ffffff'], 6)
    .add(
      rect(-32, -height - 62, 64, 64, 14, '#2b9c88'),
      rect(-32, -height - 66, 64, 64, 14, '#38bfa7'),
      rect(-8, -height - 56, 16, 44, 4, '#fff'),
      rect(-22, -height - 42, 44, 16, 4, '#fff'),
    )
    .sign(-108, -height - 14, '诊所', { fill: '#2b9c88', size: 26 })
    .airCon(100, -height - 38)
    .pot(-66, 5, 46)
    .pot(66, 5, 46)
    .glow(0, -height - 34, 64, '#e4fff5')
    .glow(0, -50, 150, '#d8fff0');
}

export function subway(): Sketch {
  const width = 390;
  const height = 176;
  const half = width / 2;
  const house = new Sketch()
    .shadow(width)
    .wall(width, height, '#eef3f8')
    .add(rect(-half + 10, -height + 14, width - 20, height - 26, 4, '#b4e2fa'))
    .shimmer(-half + 10, -height + 14, width - 20, height - 26);
  // Posts between the panes, from -185 to 185. The span of 370 is exactly five steps of 74, so
  // with <= the sixth post lands on the right edge; another width needs another step.
  for (let x = -half + 10; x <= half - 10; x += 74) house.add(rect(x - 4, -height + 10, 8, height - 10, 2, '#7f93ab'));
  // The stairs are six bars in a dark opening. Each is 15 higher, 4 shorter at both ends and
  // darker than the last, so they seem to lead away: the first is 116 wide at -24, the last 76
  // wide at -99.
  return house
    .add(
      path('M-64 -8h128v-96h-128z', '#3a4a63'),
      ...range(6).map((i) => rect(-58 + i * 4, -24 - i * 15, 116 - i * 8, 9, 1, shade('#8ea3bd', 1 - i * 0.09))),
      rect(-72, -108, 9, 108, 3, '#2f74c8'),
      rect(63, -108, 9, 108, 3, '#2f74c8'),
      // the desk of the luggage check
      rect(-176, -58, 92, 34, 5, '#5d6f88'),
      rect(-180, -64, 100, 10, 4, '#2c3a4f'),
      path('M-158 -64v-30q0 -8 8 -8h40q8 0 8 8v30z', '#2f74c8'),
      rect(-150, -84, 40, 20, 3, '#16233a'),
      icon('luggage', -206, -66, 36),
      lettering('安检', -130, -41, { size: 17, fill: '#fff', align: 'center' }),
      rect(-170, -24, 10, 24, 2, '#42526a'),
      rect(-102, -24, 10, 24, 2, '#42526a'),
      // ticket machine
      rect(88, -88, 78, 88, 5, '#2f74c8'),
      rect(96, -80, 62, 34, 3, '#d9f1ff'),
      rect(96, -38, 28, 10, 2, '#ffd54a'),
      rect(130, -38, 28, 10, 2, '#fff'),
      path(
        `M${-half - 24} ${-height + 12}Q0 ${-height - 46} ${half + 24} ${-height + 12}l-8 14H${-half - 16}z`,
        '#2f74c8',
      ),
      path(
        `M${width * 0.2} ${-height - 14}Q${width * 0.4} ${-height - 6} ${half + 24} ${-height + 12}l-8 14H${width * 0.26}z`,
        '#2862ab',
      ),
    )
    .sign(0, -height - 52, '地铁站', { fill: '#1f56a0', size: 34, icon: 'metro', spacing: 6 })
    .glow(-90, -50, 180, '#e8f4ff')
    .glow(100, -50, 180, '#e8f4ff');
}

export function stage(): Sketch {
  const half = 236;
  // Only the left curtain is written out. A side of 1 leaves it there and -1 mirrors it about x 0,
  // so both halves keep the same shape from one set of numbers.
  const curtain = (side: number) =>
    `<g transform="scale(${side} 1)">${
      path(`M${-half} -262h92q-8 92 -48 118q22 40 6 82h-50z`, '#e0405a') +
      path('M-200 -262h22q-4 90 -30 118q14 42 2 82h-14q10 -50 -4 -84q22 -40 24 -116z', '#b92f48') +
      rect(-232, -148, 46, 9, 4, '#ffd54a')
    }</g>`;
  const microphone = (x: number) =>
    group(x, -14, stroke('M0 0V-72', '#3a3446', 5) + circle(0, -76, 9, '#3a3446') + ellipse(0, 0, 14, 4, '#3a3446'));
  // The floor lines grow by 7 at both ends for every 17 down, to follow the slanting sides of the
  // boards. The curtains come after the backdrop, then the scallops cover their tops and the gold
  // rail covers the scallops. The microphones are added last, to stand in front.
  return new Sketch()
    .add(
      path('M-250 -40H250L282 22Q282 40 262 40H-262Q-282 40 -282 22z', '#4a3a52', 'opacity=".16"'),
      path('M-232 -66H232L262 10H-262z', '#e2a45e'),
      ...range(4).map((i) => stroke(`M${-half - i * 7} ${-50 + i * 17}H${half + i * 7}`, '#cc8c47', 3)),
      rect(-264, 8, 528, 26, 6, '#a9653f'),
      ...range(8).map((i) => circle(-224 + i * 64, 21, 6, '#ffd54a')),
      rect(-226, -262, 452, 200, 8, '#5a3596'),
      path('M-120 -66L-40 -262H40L120 -66z', '#8a62c9', 'opacity=".65"'),
      icon('musical-notes', -42, -214, 84),
      icon('star', -150, -190, 40),
      icon('star', 110, -190, 40),
      curtain(1),
      curtain(-1),
      ...range(10).map((i) => path(`M${-240 + i * 48} -268h48v26a24 22 0 0 1 -48 0z`, i % 2 ? '#e0405a' : '#f4647a')),
      rect(-248, -282, 496, 18, 8, '#ffc62e'),
    )
    .sign(0, -334, '合唱舞台', { fill: '#b92f48', letters: '#ffe9a8', size: 32, spacing: 6, line: '#ffd54a' })
    .add(microphone(-60), microphone(66))
    .glow(0, -50, 280, '#ffd9a0')
    .glow(-130, -130, 130, '#ffb3c8')
    .glow(130, -130, 130, '#a9d8ff');
}

export function auction(): Sketch {
  const width = 370;
  const height = 222;
  const house = new Sketch().shadow(width).wall(width, height, '#efe3f7').flatRoof(width, height, '#8a62c9', 42);
  for (const x of [-158, -98, 56, 116]) house.window(x, -184, 42, 60, { frame: '#8a62c9' });
  // Drawn around its own foot and set down at y 32, in front of the building.
  const post = (x: number) => group(x, 32, rect(-4, -40, 8, 40, 3, '#e0a51c') + circle(0, -42, 6, '#ffd54a'));
  // The carpet widens from 34 to 48 either side of the middle as it comes forward. The posts at
  // -62 and 62 therefore stand clear of it.
  return house
    .add(rect(-width / 2, -106, width, 100, 0, '#7248b8'))
    .window(-154, -80, 74, 50, { frame: '#c9a7f2', lit: true })
    .window(80, -80, 74, 50, { frame: '#c9a7f2', lit: true })
    .door(0, 96, 122, '#5a3596', { glass: true, frame: '#ffc62e' })
    .add(path('M-34 2H34L48 40H-48z', '#e0405a'), path('M-34 2h5L-40 40h-8zM34 2h-5L40 40h8z', '#ffd54a'))
    .awning(-56, -150, 112, 32, ['#ffc62e', '#7248b8'], 6)
    .sign(0, -height - 22, '拍卖行', { fill: '#5a3596', letters: '#ffd54a', size: 36, spacing: 8, line: '#ffd54a' })
    .add(icon('hammer', -128, -height - 40, 48), post(-62), post(62))
    .glow(0, -40, 170, '#ffe0a0');
}

export function warehouse(): Sketch {
  const width = 410;
  const height = 190;
  const half = width / 2;
  const wall = '#b8c7d6';
  const house = new Sketch().shadow(width).wall(width, height, wall);
  // Ribs of the metal wall, 17 apart. The last starts at 181 and ends at 186, inside the wall's
  // edge of 205.
  for (let x = -half + 12; x < half - 12; x += 17)
    house.add(rect(x, -height + 12, 5, height - 26, 0, shade(wall, 0.93)));
  // The open gate shows three packages against a dark inside, the closed one six slats on yellow.
  // The slats are joined with an empty separator because adding an array to a string would put
  // commas into the markup.
  const gate = (x: number, open: boolean) =>
    group(
      x,
      0,
      rect(-66, -118, 132, 118, 5, '#3d5166') +
        rect(-59, -111, 118, 111, 3, open ? '#2b3442' : '#f2b84b') +
        (open
          ? icon('package', -50, -58, 50) + icon('package', -2, -58, 50) + icon('package', -28, -98, 46)
          : range(6)
              .map((i) => rect(-59, -96 + i * 17, 118, 4, 0, '#d29530'))
              .join('')),
    );
  // A curve of this kind rises only halfway to its control point. The roof starts at -182 and aims
  // at -302, so it peaks at -242, which is 52 above the wall.
  return house
    .add(
      path(
        `M${-half - 12} ${-height + 8}Q0 ${-height - 112} ${half + 12} ${-height + 8}z`,
        '#5c7893',
        'stroke="#5c7893" stroke-width="8" stroke-linejoin="round"',
      ),
      path(
        `M${width * 0.2} ${-height - 48}Q${width * 0.4} ${-height - 26} ${half + 12} ${-height + 8}H${width * 0.32}z`,
        '#4c657e',
      ),
      rect(-half - 16, -height + 4, width + 32, 12, 6, '#42586e'),
      gate(-104, true),
      gate(104, false),
    )
    .sign(0, -height - 30, '货运仓库', { fill: '#334658', letters: '#ffd54a', size: 32, spacing: 5 })
    .add(icon('package', -30, -52, 54), icon('package', 10, -40, 44), rect(-12, -150, 24, 20, 6, '#ffd54a'))
    .glow(-104, -40, 150, '#ffe0a0')
    .glow(0, -130, 90, '#fff2c4');
}

/**
 * Stands on y 0 and brings no shadow, so that it can be stacked or built into a home; the caller
 * adds the shadow.
 */
export function container(width: number, height: number, colour: string): Sketch {
  const half = width / 2;
  const box = new Sketch().add(rect(-half, -height, width, height, 5, colour));
  // A width of 150 gives nine ribs, from -65 to 55. The loop stops before the right post, and the
  // frame is added afterwards to cover any rib that reaches under it.
  for (let x = -half + 10; x < half - 8; x += 15)
    box.add(rect(x, -height + 11, 6, height - 22, 2, shade(colour, 0.88)));
  // Top and left edges are lighter than the colour and bottom and right ones darker, as if lit
  // from the upper left.
  return box.add(
    rect(-half, -height, width, 9, 3, shade(colour, 1.22)),
    rect(-half, -9, width, 9, 3, shade(colour, 0.76)),
    rect(-half, -height, 8, height, 3, shade(colour, 1.1)),
    rect(half - 8, -height, 8, height, 3, shade(colour, 0.8)),
  );
}

/**
 * The upper box is lifted by 84, the height of the lower one; the two numbers must stay equal or
 * the boxes part or overlap.
 */
export function containerStack(lower: string, upper: string): Sketch {
  return new Sketch()
    .shadow(150)
    .place(0, 0, container(150, 84, lower))
    .place(0, -84, container(150, 78, upper));
}

/** the player's first home */
export function containerHome(): Sketch {
  const width = 310;
  const height = 136;
  const half = width / 2;
  // Used in turn by i % 3, so that 3 must match the length of this list. The nine bulbs are 35.25
  // apart, and a step of 1.57, about a quarter turn, makes the sine swing them to the middle, 6
  // down, the middle and 6 up.
  const bulbs = ['#ffe58a', '#ff8fa3', '#8fe0ff'];
  // The container is the wall here, so door, windows and roof boxes are laid over a finished
  // sketch placed at the same origin.
  const home = new Sketch()
    .shadow(width)
    .place(0, 0, container(width, height, '#ff9430'))
    .window(-116, -104, 70, 50, { frame: '#fff1d0', panes: 'four', flowers: true })
    .door(20, 62, 112, '#3f6f8c', { frame: '#fff1d0' })
    .window(82, -104, 44, 46, { frame: '#fff1d0', panes: 'four' })
    .awning(-22, -134, 84, 20, ['#ffffff', '#f4524a'], 6)
    .add(
      rect(-half + 18, -height - 34, width - 110, 34, 4, '#5b7f95'),
      rect(-half + 24, -height - 30, width - 122, 24, 3, '#7fa5ba'),
      icon('satellite-antenna', 92, -height - 46, 46),
      icon('potted-plant', -70, -height - 66, 44),
      icon('sunflower', -26, -height - 64, 40),
      stroke(
        `M${-half - 4} ${-height + 2}Q-70 ${-height + 30} 0 ${-height + 4}T${half + 4} ${-height + 2}`,
        '#6b4a30',
        2.4,
      ),
      ...range(9).map((i) =>
        circle(-half + 14 + (i * (width - 28)) / 8, -height + 14 + Math.sin(i * 1.57) * 6, 5, bulbs[i % 3]),
      ),
      // the washing line beside it, and wood for the evening
      group(
        170,
        6,
        rect(-3, -86, 6, 88, 2, '#8c5543') +
          rect(71, -86, 6, 88, 2, '#8c5543') +
          stroke('M0 -82H74', '#fff', 2.5) +
          icon('t-shirt', 3, -82, 34) +
          icon('jeans', 38, -82, 34),
      ),
      icon('wood', -200, -30, 44),
    );
  return home.glow(0, -60, 190, '#ffe0a0').glow(20, -40, 110);
}

export function pavilion(): Sketch {
  // There is no wall, so the floor shadow is an ellipse of its own. The pillars come before the
  // beam and the roof, which cover their tops, and the lanterns come last to hang in front. Each
  // lantern is 20 wide, with its cord and body both centred on x + 4.
  return new Sketch()
    .add(
      ellipse(0, -8, 128, 30, '#4a3a52', 'opacity=".18"'),
      path('M-116 -22L-92 -40H92L116 -22L92 4H-92z', '#e6dac4'),
      path('M-116 -22L-92 4H92L116 -22v9L92 14H-92L-116 -13z', '#c7b698'),
      ...[-84, -32, 24, 76].flatMap((x) => [
        rect(x, -136, 11, 112, 3, '#c8453c'),
        rect(x + 7, -136, 4, 112, 2, '#a33430'),
      ]),
      rect(-90, -52, 64, 8, 3, '#d99a58'),
      rect(26, -52, 64, 8, 3, '#d99a58'),
      rect(-20, -50, 40, 8, 3, '#e9dcc3'),
      rect(-5, -44, 10, 20, 2, '#c7b698'),
      icon('chess-pawn', -10, -72, 22),
      rect(-92, -142, 184, 12, 4, '#8c3a30'),
      path(
        'M-134 -128Q-70 -146 -44 -196Q0 -212 44 -196Q70 -146 134 -128Q120 -140 112 -142H-112Q-120 -140 -134 -128z',
        '#2f8f78',
        'stroke="#2f8f78" stroke-width="7" stroke-linejoin="round"',
      ),
      path('M44 -196Q70 -146 134 -128Q110 -142 60 -142Q50 -170 20 -203z', '#257361'),
      circle(0, -210, 9, '#ffc62e'),
      stroke('M-104 -138Q-50 -152 -28 -198M104 -138Q50 -152 28 -198M0 -202V-142', '#257361', 3),
      // two lanterns under the eaves
      ...[-58, 50].map((x) => stroke(`M${x + 4} -132v10`, '#6b3b2c', 2) + ellipse(x + 4, -112, 10, 11, '#f4524a')),
    )
    .glow(0, -60, 170, '#ffd9a0');
}
