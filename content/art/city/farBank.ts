import { FAR_CORNER, FAR_SIZE, MAP } from '../../city/plan';
import { chance, path, range, rect, stroke } from '../draw';
import { WAVE, wave } from './wave';

/**
 * The other side of the river, in the plan's own measure. Nobody sees it before the last ferry sails: a tongue of land
 * reaches out towards the middle pier, below it lies the landing.
 */
const SHORE = `3380 ${MAP.top}Q3410 -140 3420 0Q3440 260 3390 500Q3330 820 3300 1100Q3290 1250 3180 1310Q3060 1360 3070 1420Q3080 1490 3230 1520Q3390 1570 3430 1800Q3450 2000 3420 2260Q3400 2600 3470 3000Q3500 3200 3480 3400Q3460 3560 3490 ${MAP.bottom}`;

export function farBank(): string {
  const next = chance(51);
  const { x: left, y: top } = FAR_CORNER;
  const { width, height } = FAR_SIZE;
  const right = left + width;
  // none is cut where the picture begins
  const waves = range(240).map(() => wave(left + WAVE.round + next() * 430, top + next() * height, next()));
  return (
    rect(left, top, width, height, 0, '#59c0f0') +
    waves.join('') +
    stroke(`M${SHORE}`, '#46aee0', 74) +
    stroke(`M${SHORE}`, '#3c9fd3', 46) +
    path(`M${SHORE}H${right}V${top}z`, '#a2db7e') +
    stroke(`M${SHORE}`, '#c2ab86', 30) +
    stroke(`M${SHORE}`, '#dcc7a2', 12, 'transform="translate(6 0)"') +
    // a path along the water
    path(
      `M3470 ${top}Q3480 -140 3500 0Q3530 260 3470 500Q3400 860 3390 1110Q3380 1300 3200 1390Q3170 1420 3240 1440Q3480 1520 3520 1800Q3540 2000 3510 2260Q3490 2600 3560 3000Q3590 3200 3570 3400Q3550 3560 3580 ${MAP.bottom}H3640Q3610 3560 3630 3400Q3650 3200 3620 3000Q3550 2600 3570 2260Q3600 2000 3580 1790Q3540 1480 3330 1410Q3440 1300 3450 1120Q3460 860 3530 500Q3590 260 3560 0Q3540 -140 3530 ${top}z`,
      '#f0dcb2',
    )
  );
}
