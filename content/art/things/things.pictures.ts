import { THINGS } from '../../skeletons/rig/thingList';
import { ellipse, group, icon, path, rect, shade } from '../draw';
import { type Picture, picturesIn } from '../Picture';

/** Pictures of animals and things that move by themselves. */
const picture = picturesIn('2d/thing', 'things');

const red = '#f4524a';

const pictures: Picture[] = [
  ...Object.entries(THINGS).map(([id, { icon: name, size, recolour }]) =>
    picture(id, size, size, icon(name, 0, 0, size, recolour)),
  ),
  picture('shadow', 80, 18, ellipse(40, 9, 38, 8, '#3a2a1a', 'opacity=".2"')),
  // a present in two pieces, so that its lid can fly off
  picture(
    'boxBase',
    60,
    44,
    rect(2, 2, 56, 42, 5, red) +
      rect(48, 2, 10, 42, 5, shade(red, 0.86)) +
      rect(24, 2, 12, 42, 0, '#ffc62e') +
      rect(2, 2, 56, 6, 0, '#5b1414', 'opacity=".25"'),
  ),
  picture(
    'boxLid',
    72,
    40,
    path('M36 22C22 0 8 6 16 16Q22 22 36 22C50 22 50 22 56 16C64 6 50 0 36 22z', '#ffc62e') +
      rect(2, 20, 68, 17, 5, shade(red, 1.12)) +
      rect(30, 20, 12, 17, 0, '#ffc62e'),
  ),
  // the hand of the tutorial, its finger at the upper left, in the player's own sleeve
  {
    ...picture(
      'hand',
      108,
      116,
      group(
        64,
        72,
        rect(-19, -2, 42, 34, 9, '#ff822d') +
          rect(11, -2, 12, 34, 6, '#db7027') +
          rect(-21, -6, 46, 13, 6.5, '#ffa057'),
        1,
        -24,
      ) + icon('backhand-index-pointing-up-light', 8, 2, 76, undefined, -24),
    ),
    // there with the first steps
    atlas: 'ui',
  },
  // an eyelid as wide as the largest screen
  picture('lid', 100, 80, path('M0 0H100V50Q50 96 0 50z', '#120a06')),
];
export default pictures;
