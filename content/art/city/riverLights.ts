import { chance, circle, ellipse, path, range, rect } from '../draw';
import { radial } from '../gradients';

/** Lights on the river in the evening. */

/** a paper light on the water, seen from above */
export const waterLight = (colour = '#ff9fb8'): string =>
  ellipse(0, 4, 17, 6, '#2b6f96', 'opacity=".3"') +
  path('M-16-2Q-12 7 0 7T16-2Q10 2 8-5Q3 0 0-7Q-3 0-8-5Q-10 2-16-2z', colour) +
  path('M0 7Q12 7 16-2Q10 2 8-5Q6 2 0 7z', '#3a2030', 'opacity=".12"') +
  rect(-3, -11, 6, 10, 2, '#fff7e6') +
  path('M0-20Q5-14 0-10Q-5-14 0-20z', '#ffc62e');

/** a lamp's light on the water, drawn after the night's tint; origin at its upper end */
export function lampOnWater(length: number, width = 30, colour = '#ffbe63'): string {
  const next = chance(length);
  const count = Math.round(length / 11);
  return range(count)
    .map((i) => {
      const t = i / count;
      const half = (width / 2) * (0.55 + 0.75 * Math.sin(Math.PI * (0.18 + t * 0.8))) * (0.75 + next() * 0.5);
      const x = (next() - 0.5) * width * 0.3;
      return ellipse(x, i * 11, half, 2.8, colour, `opacity="${(0.8 * (1 - t) ** 0.8).toFixed(2)}"`);
    })
    .join('');
}

/** the moon in the river; origin in its middle */
export const moonOnWater = (): string =>
  range(9)
    .map((i) => {
      const y = -28 + i * 7;
      const half = Math.sqrt(Math.max(0, 31 ** 2 - y ** 2));
      return rect(
        -half + (i % 2 ? 5 : -3),
        y - 2.6,
        half * 2,
        i < 6 ? 6.4 : 4,
        2.6,
        '#ffeebd',
        `opacity="${i < 6 ? 0.92 : 0.6}"`,
      );
    })
    .join('') +
  [0, 1, 2, 3]
    .map((i) =>
      rect(-16 + i * 3 + (i % 2) * 6, 40 + i * 10, 30 - i * 6, 3.6, 1.8, '#ffeebd', `opacity="${0.5 - i * 0.1}"`),
    )
    .join('');

/** warm air around a lamp, drawn after the night's tint */
export const halo = (): string =>
  `<defs>${radial('halo', [0, '#ffdca0', 0.6], [0.3, '#ffb870', 0.3], [0.65, '#ff9f60', 0.08], [1, '#ff9f50', 0])}</defs>${circle(60, 60, 60, 'url(#halo)')}`;
