import { circle, ellipse, group, icon, path, range, rect, shade, stroke } from '../draw';
import { lettering } from '../lettering';

/**
 * The old ferry 河畔号, put together again from what the street had used for thirty-eight years. Origin: the middle of
 * its waterline, bow to the right, y down. People stand between `ferryBack` and `ferryFront`.
 */
export type FerryState = 'mending' | 'ready';

const WOOD = '#c98f57';
const OLD = '#a9653f';
const RED = '#e4573d';
const CREAM = '#fff1d0';
const GOLD = '#ffc62e';
const WATER_SHADE = '#2b6f96';

/** the near gunwale and lines below it */
const sheer = (below = 0) => `M-174 ${-64 + below}Q-10 ${-26 + below} 194 ${-92 + below}`;
const FAR = 'M-162-116Q0-102 194-92';
const HULL = 'M-174-64Q-10-26 194-92Q186-34 142 4Q0 12-142 4Q-166-22-174-64z';

/** a plank nailed over a hole: along the hull, `from` its stern end */
function patch(below: number, from: number, length: number, colour: string): string {
  const line = (width: number, fill: string, down = 0) =>
    `<path d="${sheer(below + down)}" fill="none" stroke="${fill}" stroke-width="${width}" stroke-dasharray="0 ${from} ${length} 900"/>`;
  return line(12, shade(colour, 0.82), 1.5) + line(11, colour);
}

const nails = (...places: [number, number][]) => places.map(([x, y]) => circle(x, y, 1.7, '#7a4b35')).join('');

/** hull seen from the landing, with all its paints */
function side(state: FerryState): string {
  const ready = state === 'ready';
  const body = ready ? RED : shade(WOOD, 1.08);
  return (
    `<clipPath id="ferryHull"><path d="${HULL}"/></clipPath><g clip-path="url(#ferryHull)">` +
    path(HULL, body) +
    // half painted: the brush got as far as the middle
    (ready ? '' : path('M-180-80H-34Q-26-60-40-44T-30-20T-44 10H-180z', RED)) +
    path('M194-92Q186-34 142 4L60 14Q150-26 150-84z', '#7a2330', `opacity="${ready ? 0.2 : 0.14}"`) +
    [17, 29, 41].map((below) => stroke(sheer(below), '#7a2330', 1.8, 'opacity=".3"')).join('') +
    patch(23, 70, 46, '#3c9c78') +
    patch(35, 138, 38, '#4f7fbf') +
    patch(23, 190, 34, GOLD) +
    patch(35, 232, 40, ready ? '#f7a8bf' : '#e0b27c') +
    patch(35, 54, 30, '#fff1d0') +
    // below the water
    path('M-190-9Q0 0 190-9V20H-190z', ready ? '#7d3442' : '#8a5a3e') +
    path('M-190-10Q0-1 190-10V-6Q0 3-190-6z', CREAM, `opacity="${ready ? 0.9 : 0.35}"`) +
    '</g>' +
    nails([-99, -30], [-62, -26], [-36, -13], [-7, -12], [18, -30], [44, -33], [60, -20], [91, -24])
  );
}

/** name in brush strokes, the plate of a door and the belt: all on the near side */
function fittings(state: FerryState): string {
  const ready = state === 'ready';
  return (
    // rail: the arm rests of thirty-eight benches
    stroke(sheer(3), '#4a2a1c', 9, 'opacity=".18"') +
    stroke(sheer(), ready ? CREAM : WOOD, 9) +
    stroke(sheer(-2.6), ready ? '#ffffff' : shade(WOOD, 1.3), 2.4, 'opacity=".8"') +
    (ready ? '' : stroke('M-174-64Q-120-51-64-47', CREAM, 9)) +
    // 404: a hole of exactly this size
    group(
      -136,
      -38,
      rect(-16, -9, 32, 19, 3, '#1d4f86') +
        rect(-16, -10, 32, 18, 3, '#2f74c8') +
        rect(-13.5, -7.5, 27, 13, 2, 'none', 'stroke="#fff" stroke-width="1.2"') +
        lettering('404', 0, -1, { size: 11, fill: '#fff', align: 'center' }),
      1,
      9,
    ) +
    (ready
      ? group(122, -50, lettering('河畔号', 0, 0, { size: 22, fill: '#fff7e6', align: 'center', spacing: 3 }), 1, -13)
      : group(122, -50, lettering('河', -24, 0, { size: 22, fill: '#8a5a3e', align: 'center' }), 1, -13)) +
    // anchor, on leave from the warehouse door
    (ready ? stroke('M170-84Q176-70 170-58', '#5d667d', 3) + icon('anchor', 153, -62, 34, undefined, 8) : '') +
    // the stems at both ends
    stroke('M194-96Q190-44 146 0', ready ? GOLD : OLD, 6) +
    stroke('M-174-68Q-168-24-144 2', ready ? GOLD : OLD, 6)
  );
}

/** where the hull meets the river */
export const ferryRipples = (): string =>
  stroke('M-158 9q12-7 24 0t24 0t24 0M-30 13q12-7 24 0t24 0M74 11q12-7 24 0t24 0t24-2', '#d3f2ff', 4) +
  stroke('M-176 18q9-5 18 0t18 0M136 19q9-5 18 0t18 0', '#9adcfa', 3.5);

const wheel = (x: number, y: number, r: number): string =>
  group(
    x,
    y,
    range(8)
      .map((i) => group(0, 0, stroke(`M0 0V${-r - 7}`, '#8a5233', 4) + circle(0, -r - 7, 3.4, '#8a5233'), 1, i * 45))
      .join('') +
      circle(0, 0, r, 'none', `stroke="${OLD}" stroke-width="6.5"`) +
      circle(-0.8, -0.8, r, 'none', `stroke="#d9a066" stroke-width="2.4"`) +
      circle(0, 0, 6.5, GOLD) +
      circle(0, 0, 2.8, '#a85f2a'),
  );

/** the stool that 七叔 has always sat on */
export const ferryStool = (): string =>
  ellipse(3, 1, 22, 5, '#3a2030', 'opacity=".2"') +
  stroke('M-12-22L-16-2M12-22L16-2M0-20V2', '#8a5233', 5) +
  rect(-19, -27, 38, 9, 4.5, '#a9653f') +
  rect(-19, -29, 38, 8, 4, '#d9a066');

/** old cloth of a shop front over the helm, on poles that carried washing */
function awning(): string {
  const [left, top, width] = [-178, -226, 116];
  const step = width / 8;
  return (
    range(8)
      .map((i) =>
        path(
          `M${left + 8 + (i * (width - 16)) / 8} ${top}h${(width - 16) / 8 + 0.6}L${left + (i + 1) * step + 0.6} ${top + 26}v8a${step / 2} ${step / 2} 0 0 1 ${-step - 0.6} 0v-8z`,
          i % 2 ? '#ffffff' : '#36b36b',
        ),
      )
      .join('') +
    path(
      `M${left + width - 8} ${top}l8 26v8a${step / 2} ${step / 2} 0 0 1 ${-step} 0v-8l-6-26z`,
      '#3a2030',
      'opacity=".08"',
    ) +
    rect(left + 4, top + 40, width - 12, 5, 2.5, '#3a2030', 'opacity=".1"') +
    rect(left + 5, top - 5, width - 10, 8, 4, '#248a4e') +
    // mended with half a shirt
    group(
      left + 40,
      top + 14,
      rect(-9, -7, 18, 14, 2, '#ffd3c4') +
        stroke('M-9-7v14M9-7v14M-9-7h18M-9 7h18', '#b0574a', 1.4, 'stroke-dasharray="3 3"'),
      1,
      -8,
    )
  );
}

const FLAGS = [GOLD, '#2fabf0', '#ff6d9a', '#36c26b', '#f4524a', '#ffffff', '#9a6ae6'];

/** flags and the socks of the house, on one line */
function bunting(ax: number, ay: number, bx: number, by: number, sag: number, count: number, first = 0): string {
  const [mx, my] = [(ax + bx) / 2, (ay + by) / 2 + sag];
  const on = (t: number) => [
    (1 - t) ** 2 * ax + 2 * t * (1 - t) * mx + t * t * bx,
    (1 - t) ** 2 * ay + 2 * t * (1 - t) * my + t * t * by,
  ];
  return (
    stroke(`M${ax} ${ay}Q${mx} ${my} ${bx} ${by}`, '#7a4b35', 2.2) +
    range(count)
      .map((i) => {
        const [x, y] = on((i + 0.7) / (count + 0.4));
        const colour = FLAGS[(i + first) % FLAGS.length];
        return (i + first) % 4 === 2
          ? group(
              x,
              y,
              path('M-4-1H4V11Q4 14 7 15Q12 17 9 20Q2 22-2 18Q-4 16-4 12z', colour) +
                rect(-4, -1, 8, 4, 1, '#fff', 'opacity=".8"') +
                path('M1.5 3H4V11Q4 14 7 15Q12 17 9 20Q5 20 3 17z', '#3a2030', 'opacity=".12"'),
            )
          : group(x, y, path('M-7.5-1H7.5L0 17z', colour) + path('M1-1H7.5L0 17z', '#3a2030', 'opacity=".12"'));
      })
      .join('')
  );
}

/** where lanterns hang; each is also a light at night */
export const FERRY_LANTERNS: [x: number, y: number][] = [
  [-54, -232],
  [96, -226],
  [196, -132],
];

const lantern = (x: number, y: number) =>
  stroke(`M${x} ${y - 6}v8`, '#7a4b35', 2) + icon('red-paper-lantern', x - 15, y - 2, 30);

/** all that is behind those aboard */
export function ferryBack(state: FerryState): string {
  const ready = state === 'ready';
  const inner = `${FAR}Q-10-26-174-64z`;
  return (
    path('M-150 2Q20 34 176-4Q206 8 160 22Q20 38-120 24z', WATER_SHADE, 'opacity=".32"') +
    `<clipPath id="ferryDeck"><path d="M-162-116Q0-102 194-92Q-10-26-174-64z"/></clipPath>` +
    path(inner, OLD) +
    '<g clip-path="url(#ferryDeck)">' +
    path('M-170-98Q0-86 194-78V0H-180z', WOOD) +
    [0, 11, 22, 33, 44]
      .map((down) => stroke(`M-174 ${-92 + down}Q0 ${-80 + down} 190 ${-84 + down}`, '#a97343', 2))
      .join('') +
    // a shop sign makes a good deck
    group(
      34,
      -66,
      rect(-46, -8, 92, 17, 2, '#ffd98a') +
        lettering('今日特价', 0, 0.5, { size: 12, fill: '#c8553f', align: 'center', spacing: 4 }),
      1,
      -2,
    ) +
    rect(-180, -120, 380, 20, 0, '#3a2030', 'opacity=".08"') +
    '</g>' +
    stroke(FAR, ready ? shade(CREAM, 0.94) : shade(WOOD, 0.94), 7) +
    stroke('M-174-64L-162-116', ready ? CREAM : WOOD, 8) +
    // mast: a street lamp's post that the town could spare
    rect(15, -298, 8, 226, 4, ready ? '#b5764a' : WOOD) +
    rect(20, -298, 3, 226, 1.5, '#7a4b35', 'opacity=".4"') +
    (ready
      ? bunting(19, -292, 194, -150, 14, 9) +
        bunting(19, -292, -70, -226, 10, 5, 2) +
        // the wind comes from where one is going
        path('M16-298Q0-306-14-298T-46-298V-276Q-30-268-14-276T16-276z', '#ff9430') +
        path('M16-287Q0-295-14-287T-46-287V-276Q-30-268-14-276T16-276z', '#cf6512', 'opacity=".35"') +
        lettering('开船', -14, -287, { size: 14, fill: '#fff', align: 'center', spacing: 2 }) +
        stroke('M194-94V-152', '#b5764a', 6) +
        FERRY_LANTERNS.map(([x, y]) => lantern(x, y)).join('')
      : // her washing still hangs there
        stroke('M19-260Q-70-214-160-228M-160-228V-110', '#7a4b35', 2.6) +
        icon('t-shirt', -44, -239, 34) +
        icon('jeans', -86, -229, 34) +
        icon('socks', -128, -229, 28)) +
    // poles of the awning, far pair; the clock that closed the supermarket
    (ready ? rect(-166, -210, 5, 106, 2.5, '#9a6a45') + rect(-80, -210, 5, 108, 2.5, '#9a6a45') : '')
  );
}

/** at the helm; drawn behind 七叔, who holds on to it */
export const ferryHelm = (): string =>
  rect(-88, -98, 9, 42, 3, '#9a5f3c') + rect(-83, -98, 4, 42, 2, '#7a4b35') + wheel(-83.5, -104, 18);

/** all that is before those aboard */
export function ferryFront(state: FerryState): string {
  const ready = state === 'ready';
  return (
    (ready
      ? rect(-176, -204, 6, 142, 3, '#b5764a') +
        rect(-70, -204, 6, 158, 3, '#b5764a') +
        awning() +
        // the lamp of the pub's bar, and the clock
        stroke('M-120-196v8', '#5d667d', 2.5) +
        path('M-134-176Q-132-189-120-189T-106-176z', '#2f8f78') +
        ellipse(-120, -175.5, 9, 4, '#fff2c4') +
        // the clock that used to close the supermarket
        circle(-67, -150, 14, '#b5761a') +
        circle(-67, -151, 12.5, GOLD) +
        circle(-67, -151, 9.5, '#fffdf7') +
        stroke('M-67-157V-151L-63-149', '#5b3320', 2.2)
      : '') +
    side(state) +
    fittings(state) +
    (ready
      ? icon('ring-buoy', -72, -44, 30)
      : // wet paint, and those who mend it are at lunch
        group(
          -26,
          -22,
          rect(-24, -11, 48, 23, 3, '#fff7e6') +
            lettering('漆没干', 0, 0.5, { size: 13, fill: '#c8553f', align: 'center' }),
          1,
          4,
        ) + stroke('M-34-33L-26-50L-16-34', '#7a4b35', 2))
  );
}

/** what it was until then: the houseboat of 小渔 and her father. Whoever looks closely can still read a name. */
export function ferryHome(): string {
  const [hood, weave] = ['#7a6250', '#8f7662'];
  return (
    path('M-150 2Q20 34 176-4Q206 8 160 22Q20 38-120 24z', WATER_SHADE, 'opacity=".32"') +
    path(`${FAR}Q-10-26-174-64z`, shade(OLD, 0.92)) +
    path('M-164-92Q0-82 186-86Q-10-26-172-66z', shade(WOOD, 0.92)) +
    stroke(FAR, shade(WOOD, 0.86), 7) +
    stroke('M-174-64L-162-116', shade(WOOD, 0.9), 8) +
    // washing between the hood and the bow
    stroke('M184-96V-186M22-168Q100-150 184-182', '#7a4b35', 3) +
    icon('t-shirt', 44, -164, 36) +
    icon('socks', 88, -162, 28) +
    icon('jeans', 122, -168, 36) +
    // a hood of bamboo mats, with a curtain for a door
    path('M-6-62V-150Q-4-176 12-176Q34-174 36-140V-66z', '#4a3a35') +
    path('M-2-62V-146Q0-168 12-168Q28-166 29-138V-64z', '#2fabf0') +
    [4, 13, 22].map((x) => stroke(`M${x}-160V-66`, '#1779bd', 2.4)).join('') +
    path('M-142-58V-142Q-140-178-112-178H14Q-6-176-8-142V-50z', hood) +
    range(6)
      .map((i) => stroke(`M${-120 + i * 21}-176Q${-138 + i * 21}-172 ${-138 + i * 21}-142V-56`, weave, 4))
      .join('') +
    stroke('M-140-120H-10M-140-88H-10', '#5f4b3e', 2.6) +
    path('M-134-150Q-132-172-112-172H4Q-4-168-6-160H-120Q-130-160-134-150z', '#fff', 'opacity=".14"') +
    rect(-104, -212, 9, 38, 3, '#5d667d') +
    rect(-108, -216, 17, 7, 3.5, '#474e63') +
    `<clipPath id="ferryHome"><path d="${HULL}"/></clipPath><g clip-path="url(#ferryHome)">` +
    path(HULL, WOOD) +
    path('M194-92Q186-34 142 4L60 14Q150-26 150-84z', '#5b3320', 'opacity=".16"') +
    [17, 29, 41].map((below) => stroke(sheer(below), '#7a4b35', 1.8, 'opacity=".45"')).join('') +
    patch(23, 96, 40, '#b5764a') +
    patch(35, 200, 44, '#d9a066') +
    path('M-190-9Q0 0 190-9V20H-190z', '#8a5a3e') +
    '</g>' +
    group(
      122,
      -50,
      lettering('河畔号', 0, 0, { size: 22, fill: '#8a5a3e', align: 'center', spacing: 3 }),
      1,
      -13,
      'opacity=".34"',
    ) +
    stroke(sheer(3), '#4a2a1c', 9, 'opacity=".18"') +
    stroke(sheer(), shade(WOOD, 1.08), 9) +
    stroke('M194-96Q190-44 146 0M-174-68Q-168-24-144 2', OLD, 6) +
    icon('bucket', 60, -84, 30)
  );
}
