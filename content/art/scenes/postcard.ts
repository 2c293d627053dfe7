import { circle, ellipse, icon, path, rect } from '../draw';
import type { Picture } from '../Picture';

/** A memory is a postcard of 480 × 300, and this is what several of them show. */

export const WIDTH = 480;
export const HEIGHT = 300;

export const sky = (upper: string, lower: string) =>
  `<defs><linearGradient id="sky" x2="0" y2="1"><stop offset="0" stop-color="${upper}"/><stop offset="1" stop-color="${lower}"/></linearGradient></defs>`;

export const stars = (count: number, width: number, height: number) =>
  Array.from({ length: count }, (_, i) => {
    const x = (i * 97 + 31) % width;
    const y = (i * i * 13 + 17) % height;
    return circle(x, y, 1.2 + (i % 3) * 0.7, '#fff3c4', `opacity="${0.5 + (i % 4) * 0.12}"`);
  }).join('');

export function card(name: string, inner: string): Picture {
  // one lies at an angle: what reaches the edge of its picture would have steps there
  const edge = rect(1, 1, WIDTH - 2, HEIGHT - 2, 18, '#fffdf7');
  const clip = `<clipPath id="card">${rect(10, 10, WIDTH - 20, HEIGHT - 20, 11, '#fff')}</clipPath>`;
  return {
    path: `2d/ui/memory/${name}`,
    width: WIDTH,
    height: HEIGHT,
    svg: `${edge}${clip}<g clip-path="url(#card)">${inner}</g>`,
    atlas: 'memories',
  };
}

/** a bus with lit windows, seen from the side */
export const bus = (width: number) =>
  ellipse(width / 2, width * 0.79, width * 0.47, width * 0.045, '#0f1730', 'opacity=".5"') +
  icon('bus', 0, -width * 0.14, width, { '#26c9fc': '#ffdd86', '#e6e6e6': '#c9cfe0', '#ffb02e': '#e0803c' }) +
  path(`M${width * 0.05} ${width * 0.6}L${-width * 0.5} ${width * 0.54}V${width * 0.78}z`, '#fff3c4', 'opacity=".28"');

export const hills = (width: number, base: number, near: string, far: string) =>
  path(
    `M0 ${base - 40}Q${width * 0.25} ${base - 110} ${width * 0.55} ${base - 50}T${width} ${base - 80}V${base + 60}H0z`,
    far,
  ) +
  path(
    `M0 ${base}Q${width * 0.3} ${base - 60} ${width * 0.6} ${base - 10}T${width} ${base - 24}V${base + 60}H0z`,
    near,
  );
