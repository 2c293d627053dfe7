import { chance, path, range, stroke } from '../draw';

/**
 * The other side of the river, in the plan's own measure. Nobody sees it before the last ferry sails: a tongue of land
 * reaches out towards the middle pier, below it lies the landing.
 */
const SHORE =
  '3420 0Q3440 260 3390 500Q3330 820 3300 1100Q3290 1250 3180 1310Q3060 1360 3070 1420Q3080 1490 3230 1520Q3390 1570 3430 1800Q3450 2000 3420 2260Q3400 2600 3470 3000L3480 3400';

export function farBank(): string {
  const next = chance(51);
  const waves = range(200).map(() => {
    const [x, y] = [Math.round(2950 + next() * 430), Math.round(40 + next() * 3300)];
    return stroke(`M${x} ${y}q10-7 20 0t20 0`, ['#86d5f7', '#6cc8f1', '#b6e8fc'][Math.floor(next() * 3)], 4);
  });
  return (
    path('M2960 0H3900V3400H2960z', '#59c0f0') +
    waves.join('') +
    stroke(`M${SHORE}`, '#46aee0', 74) +
    stroke(`M${SHORE}`, '#3c9fd3', 46) +
    path(`M${SHORE}H4000V0z`, '#a2db7e') +
    stroke(`M${SHORE}`, '#c2ab86', 30) +
    stroke(`M${SHORE}`, '#dcc7a2', 12, 'transform="translate(6 0)"') +
    // a path along the water
    path(
      'M3500 0Q3530 260 3470 500Q3400 860 3390 1110Q3380 1300 3200 1390Q3170 1420 3240 1440Q3480 1520 3520 1800Q3540 2000 3510 2260Q3490 2600 3560 3000L3570 3400H3630L3620 3000Q3550 2600 3570 2260Q3600 2000 3580 1790Q3540 1480 3330 1410Q3440 1300 3450 1120Q3460 860 3530 500Q3590 260 3560 0z',
      '#f0dcb2',
    )
  );
}
