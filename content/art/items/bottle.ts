/*
 * Draws one bottle as SVG text from its outline, its contents and its cap. Liquid, label and light
 * are plain boxes wider than the bottle, cut to shape by a clip path made from the same outline
 * that is filled beneath them. The origin lies under its foot, so heights are negative.
 */
import { circle, ellipse, path, range, rect } from '../draw';

const BODY =
  'M-52 -8Q-58 -60 -50 -104Q-46 -122 -54 -146Q-56 -172 -26 -184H26Q56 -172 54 -146Q46 -122 50 -104Q58 -60 52 -8Q50 0 40 0H-40Q-50 0 -52 -8z';
const DROPS = [
  [-30, -30, 1],
  [22, -22, 1.2],
  [40, -68, 0.9],
  [-44, -96, 0.8],
  [10, -140, 1],
  [-20, -152, 0.8],
  [38, -132, 1.1],
  [-2, -14, 0.7],
];

/** The sports drink that lies in the street: 112 wide and 232 high, standing on its origin. */
export function bottle(): string {
  const drink =
    '<defs><linearGradient id="drink" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#7fe0ff"/><stop offset="1" stop-color="#2a9be6"/></linearGradient></defs>' +
    rect(-60, -166, 120, 170, 0, 'url(#drink)') +
    rect(-60, -190, 120, 26, 0, '#c8f2ff') +
    ellipse(0, -164, 60, 6, '#aeeaff');
  const label =
    rect(-60, -118, 120, 78, 0, '#fff7e6') +
    rect(-60, -118, 120, 8, 0, '#ff9430') +
    rect(-60, -48, 120, 8, 0, '#ff9430') +
    path('M8 -106L-22 -74H-2L-10 -50L24 -84H4L14 -106z', '#ffb52e');
  const light =
    rect(30, -190, 32, 194, 0, '#0d4f94', 'opacity=".2"') + rect(-42, -176, 11, 160, 5.5, '#fff', 'opacity=".55"');
  // The cap stays outside the clip, for it rises to -232 while the outline ends at -184.
  const cap =
    rect(-30, -206, 60, 26, 7, '#cf6512') +
    rect(-30, -210, 60, 26, 7, '#ff9430') +
    range(6)
      .map((i) => rect(-25 + i * 9.4, -206, 3.6, 18, 1.8, '#cf6512', 'opacity=".6"'))
      .join('') +
    rect(-17, -232, 34, 26, 8, '#e9eef5') +
    rect(4, -232, 13, 26, 6, '#c3cddc') +
    circle(-9, -222, 3.5, '#fff');
  // Moving comes before scaling, so `size` shrinks a drop without shifting its place.
  const drops = DROPS.map(([x, y, size]) =>
    path('M0 -9q7 9 0 14q-7 -5 0 -14z', '#e9fbff', `transform="translate(${x} ${y}) scale(${size})"`),
  );
  // The ids `bottle` and `drink` must stay unique within one picture.
  return (
    path(BODY, '#2fabf0') +
    `<clipPath id="bottle"><path d="${BODY}"/></clipPath><g clip-path="url(#bottle)">${drink}${label}${light}</g>` +
    cap +
    drops.join('')
  );
}
