/*
 * Draws the small things of the street in code, from flat shapes, lettering and named icons
 * collected in a Sketch. A standing thing has its origin on the ground with negative y going up,
 * while the door light and the puddle reach down from theirs. Shapes are layered in the order in
 * which they are added, so a ground shadow comes first, and swapping arguments changes what covers
 * what. The trunk and the crown are bare strings, to be joined by the tree or used apart; the
 * other builders give a new Sketch per call, some with light chained on after the shapes.
 */
import { circle, ellipse, group, icon, path, range, rect, shade, stroke } from '../draw';
import { lettering } from '../lettering';
import { parked } from '../vehicles/rickshaw';
import { Sketch } from './Sketch';

/** Everything smaller than a house that stands in the streets. */

const SHADOW = '#4a3a52';

/** trunk and crown apart: the crown of some trees can be shaken */
export function trunk(scale: number): string {
  // Scaling happens about the origin at the foot, so the trunk stays on the ground at each size.
  // The second path repeats the right edge of the first, which lets the darker side end exactly
  // where the wood does.
  return group(
    0,
    0,
    ellipse(14, 1, 50, 12, '#3b4a2a', 'opacity=".2"') +
      path('M-11 0Q-6 -20 -9 -64H11Q7 -20 13 0z', '#8d5a3b') +
      path('M3 0Q2 -20 4 -64H11Q7 -20 13 0z', '#75472f'),
    scale,
  );
}

/**
 * Fits a trunk of the same scale: the leaves are enlarged by 1.06 and moved down by 26 times the
 * scale. At scale 1 the leaf edge at y -60 lands at -60 * 1.06 + 26 = -37.6, below the trunk's top
 * at -64, so the joint is covered.
 */
export function crown(scale: number, colour: string, fruit?: string): string {
  // Without a fruit colour this stays an empty string and the crown is plain. The four places are
  // in the crown's own units, so the fruits move and grow with the leaves.
  const fruits = fruit
    ? [
        [-30, -104],
        [8, -92],
        [28, -130],
        [-6, -136],
      ]
        .map(([x, y]) => circle(x, y, 6.5, fruit) + circle(x - 2, y - 2, 2, '#fff', 'opacity=".5"'))
        .join('')
    : '';
  // Fruits come last, or the dark side and the light patches would cover some of them.
  return group(
    0,
    26 * scale,
    path(
      'M-52 -92Q-60 -128 -26 -138Q-16 -172 20 -162Q52 -158 50 -126Q70 -104 50 -82Q36 -54 4 -60Q-34 -50 -52 -92z',
      colour,
    ) +
      path(
        'M20 -162Q52 -158 50 -126Q70 -104 50 -82Q36 -54 4 -60Q44 -84 36 -118Q38 -146 20 -162z',
        shade(colour, 0.86),
      ) +
      ellipse(-22, -118, 15, 10, shade(colour, 1.2), 'transform="rotate(-24 -22 -118)"') +
      ellipse(4, -143, 11, 6.5, shade(colour, 1.2), 'transform="rotate(-10 4 -143)"') +
      ellipse(-30, -90, 7, 5, shade(colour, 1.2)) +
      fruits,
    1.06 * scale,
  );
}

/**
 * The trunk goes in first so that the leaves hide its upper end. Both need one scale, because the
 * crown's shift is worked out for a trunk of that size.
 */
export function tree(scale: number, colour: string, fruit?: string): Sketch {
  return new Sketch().add(trunk(scale), crown(scale, colour, fruit));
}

/**
 * The outline is stroked in its own fill colour with round joins, which blunts the tips and widens
 * the tree by 3 units before scaling. The dark half has no stroke, so a rim of lighter green is
 * left around it. The branches end at y -22 and the trunk begins at -30, so no gap opens between
 * them.
 */
export function pine(scale: number): Sketch {
  const green = '#2f9a63';
  const dark = shade(green, 0.84);
  return new Sketch().add(
    group(
      0,
      0,
      ellipse(10, 1, 40, 10, '#3b4a2a', 'opacity=".2"') +
        rect(-7, -30, 14, 30, 2, '#7c4e35') +
        path(
          'M0 -176L34 -116H18L46 -70H26L56 -22H-56L-26 -70H-46L-18 -116H-34z',
          green,
          `stroke="${green}" stroke-width="6" stroke-linejoin="round"`,
        ) +
        path('M0 -176L34 -116H18L46 -70H26L56 -22H18Q22 -90 0 -176z', dark),
      scale,
    ),
  );
}

/** a willow hangs over the water */
export function willow(scale: number): Sketch {
  const green = '#8ccb5e';
  // Nine strands, 16 apart and 13 thick, alternate between two greens so that neighbours can be
  // told apart.
  const strands = range(9).map((i) => {
    const x = -64 + i * 16;
    // The strands start along an arch that follows the crown: the middle one at -132, the
    // outermost at -132 + 4 * 9 = -96.
    const top = -132 + Math.abs(i - 4) * 9;
    // Each strand starts nearer the middle than it ends and stops at one of three heights, -34,
    // -47 or -60. For i = 0 it runs from x -39.68 at y -96 out to x -69 at y -34.
    return stroke(
      `M${x * 0.62} ${top}Q${x} ${top + 30} ${x + (i % 2 ? 5 : -5)} ${-34 - (i % 3) * 13}`,
      i % 2 ? shade(green, 0.88) : green,
      13,
    );
  });
  // The strands are added after the crown so that they hang in front of both the leaves and the
  // trunk.
  return new Sketch().add(
    group(
      0,
      0,
      ellipse(12, 1, 54, 12, '#3b4a2a', 'opacity=".2"') +
        path('M-12 0Q-4 -30 -14 -90L10 -96Q4 -30 14 0z', '#8d5a3b') +
        path('M2 0Q2 -40 0 -94L10 -96Q4 -30 14 0z', '#75472f') +
        path('M-62 -104Q-58 -168 0 -170Q60 -168 66 -104Q30 -78 0 -92Q-34 -78 -62 -104z', green) +
        path('M20 -168Q62 -158 66 -104Q48 -90 34 -92Q44 -130 20 -168z', shade(green, 0.88)) +
        strands.join('') +
        ellipse(-24, -142, 16, 9, shade(green, 1.24), 'transform="rotate(-22 -24 -142)"'),
      scale,
    ),
  );
}

/**
 * The outline is made of fractions of the width, so a wide bush is also a tall one. The shadow's
 * thickness and the size of the flowers are fixed and do not grow along.
 */
export function bush(width: number, colour = '#5fb552', flower?: string): Sketch {
  const half = width / 2;
  const height = width * 0.5;
  const sketch = new Sketch().add(
    ellipse(4, 0, half + 4, 8, '#3b4a2a', 'opacity=".18"'),
    path(
      `M${-half} -4Q${-half - 8} ${-height * 0.7} ${-half * 0.5} ${-height * 0.74}Q${-half * 0.2} ${-height * 1.2} ${half * 0.3} ${-height * 0.88}Q${half + 6} ${-height * 0.9} ${half} -4Q0 4 ${-half} -4z`,
      colour,
    ),
    path(
      `M${half * 0.3} ${-height * 0.88}Q${half + 6} ${-height * 0.9} ${half} -4Q${half * 0.6} 0 ${half * 0.4} -2Q${half * 0.8} ${-height * 0.5} ${half * 0.3} ${-height * 0.88}z`,
      shade(colour, 0.86),
    ),
    ellipse(-half * 0.35, -height * 0.6, width * 0.1, width * 0.05, shade(colour, 1.22)),
  );
  // Five flowers step across the bush at three heights. For a width of 80 they stand at x -28,
  // -14.4, -0.8, 12.8 and 26.4, and at y -12, -20, -28, -12 and -20. The result of add is not used
  // here: the call has to change the sketch itself.
  if (flower)
    sketch.add(
      ...range(5).map((i) => circle(-half * 0.7 + i * half * 0.34, -height * (0.3 + (i % 3) * 0.2), 4.6, flower)),
    );
  return sketch;
}

/** flowers in a low box of wood */
export function planter(width: number, colours: string[]): Sketch {
  const half = width / 2;
  // The width must be at least 22.5 to give two plants, since the spacing below divides by the
  // count less one.
  const count = Math.round(width / 15);
  // The plants precede the box because its front has to hide their lower ends: the leaves reach
  // down to y -15, and the rim is at -20.
  return new Sketch().add(
    rect(-half + 3, -7, width + 4, 11, 5, SHADOW, 'opacity=".18"'),
    ...range(count).map((i) => {
      // Spreads the plants evenly with 9 units left free at both ends. A width of 90 gives 6
      // plants from -36 to 36, 14.4 apart. Their colours repeat in turn, so the list must not be
      // empty.
      const x = -half + 9 + (i * (width - 18)) / (count - 1);
      return (
        circle(x, -24 - (i % 2) * 3, 9, i % 2 ? '#5bb04a' : '#6fc05a') +
        circle(x, -30 - (i % 3) * 3, 5, colours[i % colours.length])
      );
    }),
    rect(-half, -20, width, 20, 5, '#b98a5c'),
    rect(-half, -20, width, 6, 3, '#cfa274'),
    rect(half - width * 0.1, -18, width * 0.1, 18, 4, '#9d744b'),
  );
}

/** low hedge along a lawn */
export function hedge(width: number): Sketch {
  const half = width / 2;
  const green = '#63b455';
  // Rounds to whole bumps and then stretches them to fill the width exactly: 100 gives 3 bumps of
  // 33.3 each. A width below 17 would round to none.
  const bumps = Math.round(width / 34);
  const step = width / bumps;
  let top = `M${-half} 0V-20`;
  // Each curve is relative and returns to the height it started from, so the chain ends at the
  // right edge at y -20 and can be closed straight down. The control point is 15 up, which makes a
  // bump 7.5 high.
  for (let i = 0; i < bumps; i++) top += `q${step / 2} -15 ${step} 0`;
  return new Sketch().add(
    rect(-half + 4, -8, width + 4, 13, 6, '#3b4a2a', 'opacity=".18"'),
    path(`${top}V0z`, green, `stroke="${green}" stroke-width="4" stroke-linejoin="round"`),
    rect(-half - 2, -9, width + 4, 10, 4, shade(green, 0.84)),
    ...range(bumps).map((i) => ellipse(-half + i * step + step * 0.4, -22, 6, 3, shade(green, 1.22))),
  );
}

/**
 * The glow is centred at y -172, inside the glass that spans -162 to -188, while the point given
 * to lampAt is close to the foot. Changing the height of the post means moving the glow as well.
 */
export function streetLamp(): Sketch {
  return new Sketch()
    .add(
      ellipse(5, 0, 17, 5, SHADOW, 'opacity=".2"'),
      rect(-9, -10, 18, 10, 4, '#4a5368'),
      rect(-3.5, -160, 7, 154, 3, '#5d667d'),
      rect(0.5, -160, 3, 154, 2, '#4a5368'),
      stroke('M-14 -148H14', '#5d667d', 4),
      path('M-15 -162H15L10 -188H-10z', '#fff2c4'),
      path('M2 -162H15L10 -188H2z', '#f3dc9a'),
      path('M-14 -186H14L6 -197H-6z', '#4a5368'),
      circle(0, -198, 4, '#4a5368'),
      rect(-17, -164, 34, 6, 3, '#4a5368'),
      // a flag for the season
      path('M4 -142h24v40l-12 -9l-12 9z', '#f0603a'),
      path('M20 -142h8v40l-8 -6z', '#d14f2e'),
      circle(15, -125, 6, '#ffe27a'),
    )
    .lampAt(0, -10, 190)
    .glow(0, -172, 70, '#fff2c4');
}

export function bench(): Sketch {
  return new Sketch().add(
    rect(-50, -7, 112, 13, 6, SHADOW, 'opacity=".18"'),
    rect(-44, -22, 7, 22, 2, '#5d667d'),
    rect(37, -22, 7, 22, 2, '#5d667d'),
    rect(-54, -54, 108, 10, 4, '#c98f57'),
    rect(-54, -41, 108, 10, 4, '#c98f57'),
    rect(42, -54, 12, 23, 4, '#a9653f'),
    rect(-56, -28, 112, 12, 4, '#d9a066'),
    rect(-56, -20, 112, 5, 3, '#a9653f'),
  );
}

export function bin(): Sketch {
  return new Sketch().add(
    ellipse(4, 0, 22, 6, SHADOW, 'opacity=".2"'),
    path('M-17 -38H17L14 0H-14z', '#3c9c5e'),
    path('M7 -38H17L14 0H7z', '#32854f'),
    rect(-20, -46, 40, 10, 5, '#2f7f4b'),
    rect(-9, -43, 18, 4, 2, '#1d5733'),
    path('M-6 -24l6 -6l6 6M0 -30v16', 'none', 'stroke="#d8f5e0" stroke-width="3" stroke-linecap="round"'),
  );
}

/** waits at the kerb; the origin is in its middle */
export function rickshaw(side: 1 | -1): Sketch {
  // This lantern is in the units of the unscaled rickshaw; its middle is at x 62, y -156.
  const lantern = icon('red-paper-lantern', 42, -176, 40);
  // A side of -1 mirrors the drawing, so the shift and the glow change sign with it. The glow sits
  // on the lantern after scaling: 62 * 0.62 - 23 is about 15, and -156 * 0.62 is about -97.
  return new Sketch().add(group(-23 * side, 0, parked + lantern, 0.62 * side)).glow(15 * side, -97, 54, '#ffb070');
}

export function bikeStand(): Sketch {
  const colours = ['#ff9430', '#2fabf0', '#36c26b'];
  // Turns five colours of the bicycle icon white, which leaves a plain white sign on the blue
  // plate.
  const white = { '#f92f60': '#fff', '#321b41': '#fff', '#533566': '#fff', '#9d5044': '#fff', '#f9c23c': '#fff' };
  // The bicycles are 74 wide but only 58 apart, so each later one overlaps the one before it by
  // 16.
  return new Sketch().add(
    ellipse(0, 2, 92, 9, SHADOW, 'opacity=".16"'),
    rect(-88, -8, 176, 7, 3, '#7d879c'),
    ...colours.map((colour, i) => icon('bicycle', -95 + i * 58, -66, 74, { '#f92f60': colour })),
    rect(90, -96, 7, 97, 3, '#7d879c'),
    rect(70, -120, 48, 38, 8, '#2fabf0'),
    icon('bicycle', 78, -116, 31, white),
  );
}

export function bollard(): Sketch {
  return new Sketch().add(
    ellipse(2, 0, 9, 3, SHADOW, 'opacity=".2"'),
    rect(-5, -26, 10, 26, 4, '#8c94a8'),
    rect(1, -26, 4, 26, 3, '#747c91'),
    rect(-5, -21, 10, 5, 0, '#ffd54a'),
  );
}

/** names of the streets on a post */
export function signpost(upper: string, lower: string): Sketch {
  // The plate is 28 high, and a darker copy shifted by 2 and 3 gives it thickness. The text has a
  // fixed size and nothing here shrinks it, so a name has to be short enough for the plate.
  const plate = (y: number, text: string, colour: string, side: number) => {
    // The two arrows are mirrored in their coordinates and not by a negative scale, which would
    // turn the lettering around too.
    const arrow = side > 0 ? 'M-44 0H40l16 14l-16 14H-44z' : 'M44 0H-40l-16 14l16 14H44z';
    return group(
      side * 4,
      y,
      path(arrow, shade(colour, 0.8), 'transform="translate(2 3)"') +
        path(arrow, colour) +
        lettering(text, 0, 14, { size: 18, fill: '#fff', align: 'center', spacing: 2 }),
    );
  };
  // The upper plate ends at -148 + 28 = -120 and the lower begins at -114, which leaves room for
  // the upper one's shaded edge.
  return new Sketch().add(
    ellipse(4, 0, 15, 4, SHADOW, 'opacity=".2"'),
    rect(-4, -150, 8, 150, 3, '#5d667d'),
    plate(-148, upper, '#2f74c8', 1),
    plate(-114, lower, '#2b9c88', -1),
    circle(0, -152, 6, '#ffc62e'),
  );
}

export function mailbox(): Sketch {
  return new Sketch().add(
    ellipse(4, 0, 20, 5, SHADOW, 'opacity=".2"'),
    rect(-14, -12, 28, 12, 3, '#1d7f4c'),
    path('M-18 -10V-56Q-18 -70 0 -70Q18 -70 18 -56V-10z', '#27a163'),
    path('M8 -68Q18 -66 18 -56V-10H8z', '#1f8a53'),
    rect(-11, -54, 22, 5, 2.5, '#0f5c36'),
    lettering('邮', 0, -34, { size: 17, fill: '#ffe27a', align: 'center' }),
  );
}

export function vendingMachine(): Sketch {
  const cans = ['#f4524a', '#ffc62e', '#36c26b', '#2fabf0', '#9a6ae6', '#ff9430'];
  // The nine cans fill three rows of three. Six colours go round, so the third row repeats the
  // first. The shimmer is given the same box as the pale display, and the two must be changed
  // together.
  return new Sketch()
    .add(
      rect(-28, -8, 66, 14, 6, SHADOW, 'opacity=".18"'),
      rect(-32, -112, 64, 112, 7, '#2fabf0'),
      rect(24, -112, 8, 112, 5, '#2690cc'),
      rect(-26, -104, 42, 66, 4, '#eaf7ff'),
      ...range(9).map((i) => rect(-22 + (i % 3) * 12, -100 + Math.floor(i / 3) * 21, 9, 16, 3, cans[i % cans.length])),
      rect(-26, -30, 42, 14, 3, '#1b6f9f'),
      rect(19, -92, 7, 20, 2, '#fff'),
    )
    .shimmer(-26, -104, 42, 66)
    .glow(0, -50, 90, '#dff4ff');
}

/** a table under a parasol, before pubs and in the park */
export function parasolTable(colour: string): Sketch {
  // The pole comes before the table top and the canopy, which cover its middle and its upper end.
  // The white stripes lie on the coloured canopy, and the shaded right side follows them.
  return new Sketch().add(
    ellipse(6, 0, 56, 12, SHADOW, 'opacity=".18"'),
    rect(-44, -24, 20, 24, 4, '#a9653f'),
    rect(-46, -30, 24, 8, 3, '#c98f57'),
    rect(26, -24, 20, 24, 4, '#a9653f'),
    rect(24, -30, 24, 8, 3, '#c98f57'),
    rect(-3, -110, 6, 108, 2, '#8c7a5e'),
    ellipse(0, -40, 30, 9, '#b98a5c'),
    ellipse(0, -43, 30, 9, '#e2b27c'),
    icon('teacup-without-handle', -18, -62, 20),
    icon('dango', 2, -64, 18),
    path('M-70 -100Q-56 -148 0 -152Q56 -148 70 -100z', colour),
    path('M-70 -100Q-56 -148 0 -152Q-34 -140 -36 -100zM0 -152Q4 -140 34 -100H0z', '#fff', 'opacity=".92"'),
    path('M0 -152Q56 -148 70 -100H52Q44 -140 0 -152z', shade(colour, 0.86)),
    circle(0, -153, 5, '#ffc62e'),
  );
}

export function noticeBoard(): Sketch {
  const notes = ['#fff', '#ffe7a6', '#ffd3dc', '#c5eef2', '#fff', '#d5f0c8'];
  // Places the notes three to a row and tilts them by -2 or 2 degrees in turn. Note 4, for
  // example, goes to column 1 of row 1, at x -10 and y -64, tilted by -2. A seventh note would
  // start a row below the board's inner face.
  return new Sketch().add(
    ellipse(4, 0, 54, 6, SHADOW, 'opacity=".18"'),
    rect(-46, -92, 8, 92, 3, '#8c5543'),
    rect(38, -92, 8, 92, 3, '#75472f'),
    rect(-56, -100, 112, 66, 6, '#a9653f'),
    rect(-50, -94, 100, 54, 4, '#d9a066'),
    ...notes.map((colour, i) =>
      group(
        -40 + (i % 3) * 30,
        -88 + Math.floor(i / 3) * 24,
        rect(0, 0, 24, 19, 2, colour) + rect(4, 5, 15, 2.4, 1, '#b9a58c') + rect(4, 10, 10, 2.4, 1, '#b9a58c'),
        1,
        (i % 2) * 4 - 2,
      ),
    ),
    path('M-62 -100L0 -122L62 -100v7H-62z', '#e8633f'),
    path('M0 -122L62 -100v7H30z', '#c85436'),
  );
}

export function hydrant(): Sketch {
  return new Sketch().add(
    ellipse(3, 0, 14, 4, SHADOW, 'opacity=".2"'),
    rect(-8, -28, 16, 28, 4, '#f4524a'),
    rect(3, -28, 5, 28, 3, '#cf423b'),
    rect(-12, -20, 24, 8, 4, '#e04740'),
    path('M-9 -28Q0 -42 9 -28z', '#f4524a'),
    circle(0, -16, 4, '#ffd54a'),
    rect(-11, -4, 22, 5, 2, '#c93d36'),
  );
}

/** a parked scooter or car, seen from the side */
export function vehicle(name: string, width: number, recolour?: Record<string, string>): Sketch {
  // The icon's box starts 0.86 of the width above the ground, so a part of it lies below the
  // origin: a width of 100 spans y -86 to 14. The shadow grows with the width as well.
  return new Sketch().add(
    ellipse(0, -2, width * 0.48, width * 0.07, '#2b2a3a', 'opacity=".24"'),
    icon(name, -width / 2, -width * 0.86, width, recolour),
  );
}

export function busStop(): Sketch {
  // The first line of the timetable is blue like a heading, as index 0 counts as false; the others
  // are grey and alternate between 25 and 34 in length.
  return new Sketch()
    .add(
      rect(-78, -8, 164, 14, 6, SHADOW, 'opacity=".18"'),
      rect(-74, -108, 7, 108, 2, '#5d667d'),
      rect(67, -108, 7, 108, 2, '#4a5368'),
      rect(-67, -100, 134, 82, 3, '#c9ecfb', 'opacity=".75"'),
      path('M-67 -46L-20 -100h22L-67 -22z', '#fff', 'opacity=".4"'),
      rect(-60, -92, 44, 56, 3, '#fff'),
      ...range(5).map((i) => rect(-55, -85 + i * 9, 34 - (i % 2) * 9, 3, 1, i ? '#9fb0c4' : '#2f74c8')),
      rect(-4, -30, 64, 8, 3, '#d9a066'),
      rect(2, -22, 5, 22, 1, '#5d667d'),
      rect(50, -22, 5, 22, 1, '#5d667d'),
      rect(-86, -122, 172, 17, 6, '#2f74c8'),
      rect(56, -122, 30, 17, 6, '#2862ab'),
      lettering('公交站', 0, -113, { size: 14, fill: '#fff', align: 'center', spacing: 4 }),
    )
    .glow(0, -50, 110, '#e8f4ff');
}

export function swing(): Sketch {
  // The seats hang at different heights. Each pair of ropes ends 2 units below the top of its
  // seat, so a seat and its ropes must be moved together.
  return new Sketch().add(
    ellipse(4, 0, 66, 8, SHADOW, 'opacity=".18"'),
    stroke('M-62 0L-46 -104L-30 0M62 0L46 -104L30 0', '#f4524a', 7),
    stroke('M-48 -104H48', '#c5302f', 8),
    stroke('M-22 -102V-26M-2 -102V-26M10 -102V-32M30 -102V-32', '#8c94a8', 2.4),
    rect(-26, -28, 28, 7, 3, '#ffc62e'),
    rect(6, -34, 28, 7, 3, '#2fabf0'),
  );
}

export function slide(): Sketch {
  // The rungs climb from y -14 to -82 in steps of 17, below the top of the posts at -92. The
  // darker path shares the lower edge of the yellow one and forms the side of the chute.
  return new Sketch().add(
    ellipse(6, 0, 70, 9, SHADOW, 'opacity=".18"'),
    stroke('M-46 0V-92M-24 0V-92', '#2f74c8', 6),
    ...range(5).map((i) => stroke(`M-46 ${-14 - i * 17}H-24`, '#5a9be0', 4)),
    path('M-24 -84Q10 -80 26 -34Q34 -10 62 -8V4Q26 4 14 -24Q0 -64 -24 -68z', '#ffc62e'),
    path('M-24 -74Q4 -70 18 -30Q28 -4 62 -2V4Q26 4 14 -24Q0 -64 -24 -68z', '#e8a91b'),
    path('M-56 -92L-35 -116L-14 -92z', '#f4524a'),
  );
}

export function lifebelt(): Sketch {
  return new Sketch().add(
    ellipse(2, 0, 12, 3, SHADOW, 'opacity=".2"'),
    rect(-3, -70, 6, 70, 2, '#7a4b35'),
    icon('ring-buoy', -17, -74, 34),
  );
}

export function pierSign(name: string): Sketch {
  // The same board is drawn twice, 4 units apart, so that the darker one shows as its lower edge.
  // The name is set at size 22 whatever its length and must fit the frame of 114.
  return new Sketch()
    .add(
      ellipse(3, 0, 14, 4, SHADOW, 'opacity=".2"'),
      rect(-4, -62, 8, 62, 3, '#7a4b35'),
      rect(-62, -96, 124, 42, 9, '#185a90'),
      rect(-62, -100, 124, 42, 9, '#1f6fb0'),
      rect(-57, -95, 114, 32, 6, 'none', 'stroke="#fff" stroke-width="2" opacity=".5"'),
      lettering(name, 0, -79, { size: 22, fill: '#fff', align: 'center' }),
    )
    .glow(0, -40, 120, '#ffe6b0');
}

/** things on a pier: bucket and rod */
export function fishingGear(): Sketch {
  return new Sketch().add(
    ellipse(2, 0, 26, 5, SHADOW, 'opacity=".2"'),
    icon('bucket', -24, -34, 36),
    icon('fishing-pole', 2, -46, 46),
  );
}

export function chalkboard(text: string): Sketch {
  return new Sketch().add(
    ellipse(3, 0, 24, 5, SHADOW, 'opacity=".2"'),
    stroke('M-16 0L-12 -54M16 0L12 -54', '#8c5543', 5),
    rect(-22, -58, 44, 46, 4, '#a9653f'),
    rect(-18, -54, 36, 38, 2, '#33463f'),
    lettering(text, 0, -42, { size: 14, fill: '#ffe27a', align: 'center' }),
    rect(-12, -30, 24, 2.4, 1, '#cfe3da'),
    rect(-12, -24, 16, 2.4, 1, '#cfe3da'),
  );
}

/** the inviting light right before a door, flat to leave the pavement free; hangs down from its origin */
export function doorLight(): Sketch {
  // The shapes lie below y 0. Where things are drawn in order of y, whoever stands on the light
  // then comes after it and is not covered.
  return new Sketch().add(
    ellipse(0, 16, 46, 14, '#ffe27a', 'opacity=".4"'),
    ellipse(0, 16, 36, 10.5, '#ffec9e', 'opacity=".65"'),
    ellipse(0, 16, 36, 10.5, 'none', 'stroke="#fff" stroke-width="3" opacity=".85"'),
    // a door, for one goes in and out by it
    path('M-9 25V11Q-9 2 0 2Q9 2 9 11V25z', '#e28a1b'),
    path('M-5 25V12Q-5 6.5 0 6.5Q5 6.5 5 12V25z', '#fff6d6'),
  );
}

/** hangs down from its origin too, so that people walk over it */
export function puddle(): Sketch {
  // The water is half see-through so that the pavement shows, and the bright patch stays within
  // its outline.
  return new Sketch().add(
    path(
      'M-62 22Q-70 2 -30 4Q-8 -6 22 3Q64 2 62 22Q70 40 26 42Q-4 52 -30 42Q-66 42 -62 22z',
      '#6fb6dd',
      'opacity=".5"',
    ),
    path('M-48 20Q-50 9 -24 11Q0 2 20 10Q48 10 47 22Q20 14 -10 20Q-34 22 -48 20z', '#d9f1ff', 'opacity=".55"'),
    ellipse(76, 34, 12, 6, '#6fb6dd', 'opacity=".45"'),
  );
}
