/*
 * Draws the limbs, trunk, cloak and carried thing of a figure as separate SVG pieces, with colours
 * and clothes taken from a `Look`. Each piece comes with the box it occupies, measured from its
 * own joint, so that a caller can turn it there and put it in place. Trunk and clothes are first
 * drawn with the origin at the feet and moved to the hips at the end; the other pieces are drawn
 * around their joint from the start.
 */
import { circle, ellipse, group, icon, path, rect, shade, stroke } from '../draw';
import type { Garment, Look } from './Look';

/** A piece of a cut-out figure, drawn around the joint by which it hangs (y down). */
export interface Part {
  svg: string;
  left: number;
  top: number;
  width: number;
  height: number;
}

/**
 * Also the key by which heads swap their skin for the tanned one, so changing it affects more than
 * the limbs.
 */
export const SKIN = '#ffd7c2';
export const TAN = '#dfa07a';

const skinOf = (look: Look) => (look.tan ? TAN : SKIN);

const part = (left: number, top: number, width: number, height: number, svg: string): Part => ({
  svg,
  left,
  top,
  width,
  height,
});

export function leg(look: Look): Part {
  const { skirt, bottom, shoes = '#4a2f35' } = look;
  // Under a skirt the leg is bare unless `legs` gives it a colour; `bottom` counts only without a
  // skirt.
  const colour = skirt ? (look.legs ?? skinOf(look)) : bottom;
  return part(
    -12,
    -6,
    24,
    40,
    rect(-7, -4, 14, skirt ? 28 : 30, 6, colour) +
      path('M2-4h-1a6 6 0 0 1 6 6v22h-5z', shade(colour, 0.86), 'opacity=".55"') +
      rect(-10, 20, 18, 10, 5, shoes) +
      rect(-10, 27, 18, 3, 1.5, shade(shoes, 0.78)),
  );
}

export function arm(look: Look): Part {
  // The hand is painted first and the sleeve over it. A short sleeve ends at 12, while the bare
  // forearm begins at 8, so the overlap hides the seam.
  const skin = skinOf(look);
  const sleeve = shade(look.sleeve ?? look.top, 0.95);
  return part(
    -12,
    -8,
    24,
    44,
    circle(0, 27, 6.4, skin) +
      (look.short ? rect(-5, 8, 10, 18, 5, skin) : '') +
      rect(-6.5, -5, 13, look.short ? 17 : 29, 6.5, sleeve) +
      (look.short ? '' : rect(-6.5, 19.5, 13, 4.5, 2, shade(sleeve, 0.86))),
  );
}

/** What is worn on the chest; c is the accent colour, t the colour of the top. Origin at the feet. */
const garments: Record<Garment, (c: string | undefined, t: string) => string> = {
  // A missing accent arrives here as undefined, which is what lets each garment fall back on its
  // own default colour.
  collar: () => path('M-9-66L0-54L9-66L4-67L0-61L-4-67z', '#fff'),
  tie: (c = '#f8312f') => path('M-11-66L0-50L11-66z', '#fff') + path('M-3-62h6l2 16l-5 6l-5-6z', c),
  open: (c = '#fff', t) => path('M-7-66h14v41h-14z', c) + path('M-8-66l5 9l-5 5zM8-66l-5 9l5 5z', shade(t, 0.8)),
  apron: (c = '#fff') =>
    path('M-11-54h22v26q0 7-7 7h-8q-7 0-7-7z', c) +
    stroke('M-11-54L-14-65M11-54L14-65', c, 3) +
    rect(-6, -42, 12, 8, 3, shade(c, 0.88)),
  stripe: (c = '#fff') => rect(-18, -54, 36, 6, 0, c) + rect(-18, -41, 36, 6, 0, c),
  vest: (c = '#ff822d') =>
    path('M-18-58q0-8 8-8h3v41h-11zM18-58q0-8-8-8h-3v41h11z', c) +
    rect(-18, -44, 11, 5, 0, '#fff3a0') +
    rect(7, -44, 11, 5, 0, '#fff3a0'),
  hood: (_, t) =>
    ellipse(0, -63, 15, 6.5, shade(t, 0.86)) +
    stroke('M-4-60v11M4-60v11', '#fff', 2.4) +
    path('M-11-39h22l2 9h-26z', shade(t, 0.86)),
  // The skirts of the coat reach 21 to each side, wider than the trunk's 18, which is why `torso`
  // doesn't clip it.
  coat: (c = '#83cbff', t) =>
    path('M-19-50h38l2 33h-42z', t) +
    path('M10-50h9l2 33h-11z', shade(t, 0.86)) +
    path('M-6-66h12v20h-12z', c) +
    stroke('M0-46v29', shade(t, 0.8), 2.2) +
    path('M-9-66l6 13l-7 2zM9-66l-6 13l7 2z', shade(t, 0.9)),
  tang: (c = '#ffe08a') =>
    stroke('M0-63v37', c, 2) +
    [-56, -47, -38].map((y) => rect(-5, y, 10, 2.6, 1.3, c)).join('') +
    rect(-6, -68, 12, 5, 2.5, c),
  scarf: (c = '#f8312f') => rect(-14, -68, 28, 9, 4.5, c) + rect(4, -63, 8, 20, 3, shade(c, 0.9)),
  dots: (c = '#fff') =>
    [
      [-9, -53],
      [2, -47],
      [-7, -38],
      [8, -56],
      [7, -36],
    ]
      .map(([x, y]) => circle(x, y, 2.6, c))
      .join(''),
  overalls: (c = '#4b7fd1') =>
    path('M-12-50h24v25h-24z', c) +
    stroke('M-10-48L-12-64M10-48L12-64', c, 5) +
    circle(-9, -47, 2, '#ffd54a') +
    circle(9, -47, 2, '#ffd54a'),
  chain: (c = '#ffc62e') => path('M-8-66L0-52L8-66z', '#fff') + stroke('M-8-65Q0-42 8-65', c, 3.4),
  sash: (c = '#f4524a') => path('M-18-56L-10-66L18-34V-26H12z', c),
  badge: (c = '#ffd54a') => path('M-9-66L0-56L9-66z', '#fff') + circle(-9, -50, 3.4, c) + rect(5, -52, 8, 5, 1, c),
  wrap: (c = '#f4524a') =>
    path('M-10-67L2-44L10-67L6-67L1-54L-5-67z', '#fff') +
    rect(-19, -45, 38, 11, 0, c) +
    rect(-4, -46, 8, 13, 2, shade(c, 0.86)),
  zip: (c = '#fff', t) =>
    stroke('M0-64v38', c, 2) +
    rect(-12, -68, 24, 6, 3, shade(t, 0.8)) +
    rect(-15, -38, 9, 2.4, 1, c) +
    rect(6, -38, 9, 2.4, 1, c),
};

/** Trunk with its clothes, hanging from the hips. */
export function torso(look: Look): Part {
  const { top, skirt, accent } = look;
  let svg = '';
  if (skirt) {
    // `true` means a dress in the colour of the top; a string is the colour of a separate skirt.
    const colour = skirt === true ? top : skirt;
    svg +=
      path('M-14-44L-23-19Q0-13 23-19L14-44z', colour) +
      path('M9-44L12-15.5Q18-16.5 23-19L14-44z', shade(colour, 0.86));
  }
  svg += rect(-18, -66, 36, 41, 14, top) + path('M9-66a14 14 0 0 1 9 13v15a14 14 0 0 1-9 13z', shade(top, 0.86));
  // Garments are painted in the order of the list, later ones on top, and all share the one
  // accent.
  const worn = (look.garment ?? []).map((name) => garments[name](accent, top)).join('');
  // stripes and vests end where the body does
  svg += `<clipPath id="body"><path d="M-24-70H24V-52H18V-38a14 14 0 0 1-8 12.5V0H-10V-25.5A14 14 0 0 1-18-38V-52H-24z"/></clipPath>`;
  // A coat lifts the clipping from everything worn with it, since all garments are one string by
  // now. The clip has the same id and shape for every look.
  svg += look.garment?.includes('coat') ? worn : `<g clip-path="url(#body)">${worn}</g>`;
  // The hips are 28 above the feet: the shoulder line at -66 moves to -38. Whoever places the
  // trunk on a standing figure has to take the 28 off again, as `drawBust` does.
  return part(-25, -44, 50, 60, group(0, 28, svg));
}

/** hangs from the shoulders, behind everything else */
export function cloak(colour = '#e8413c'): Part {
  const svg =
    path('M-15-37L15-37Q24-8 29 22Q20 17 13 23Q6 17 0 23Q-6 17-13 23Q-20 17-29 22Q-24-8-15-37z', colour) +
    path('M8-37L15-37Q24-8 29 22Q24 19 20 19Q16-10 8-37z', shade(colour, 0.82));
  return part(-31, -40, 62, 66, svg);
}

/** what somebody carries, hanging from the shoulder like the arm */
export function prop([name, size, angle = 0]: NonNullable<Look['prop']>): Part {
  // Half the size is taken off x, so things of different sizes hang around the same spot: x is -17
  // for size 30 and -22 for size 40.
  return part(-30, 10, 60, 50, icon(name, -size / 2 - 2, 20, size, undefined, angle));
}
