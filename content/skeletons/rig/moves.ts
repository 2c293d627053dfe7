/*
 * Turns short lists of poses into finished animations, once, when the module loads. Poses give
 * angles and shifts as seen on the page; film() makes them into offsets from the resting figure,
 * and mood() adds the tracks that swap the face. The results are gathered in one table for
 * everybody and one for the player, and the skeletons hold these very objects, so none may be
 * altered in place. FISHING stays open as raw frames, because the rod is animated from the same
 * ones.
 */
import type { Key, SkeletonAnimation } from '../../../src/engine/skeleton/SkeletonData';
import { type Frame, film, mood, type Pose, speaking } from './film';

/** Everything that people can do. All figures share these; the names are those that tables and code ask for. */

/** there and back again, in `seconds` */
const sway = (seconds: number, a: Pose, b: Pose): Frame[] => [
  [0, a],
  [seconds / 2, b],
  [seconds, a],
];

/**
 * First and last frame are both the figure at rest, so the move can be repeated without a jump.
 * The arms open by only 2 degrees, from 10 to 12 and from −10 to −12, while the trunk grows by a
 * fiftieth.
 */
const breath: Frame[] = [
  [0, { headY: 0 }],
  [1.2, { stretch: 1.02, headY: 0.3, armL: 12, armR: -12 }],
  [2.4, { headY: 0 }],
];

/**
 * One round of two steps: legs apart, together, apart the other way, together, and back to the
 * start. Each arm swings against the leg of its own side. With leg 24 and arm 28, as in walking,
 * the first frame has the left leg at 24 and the left arm at −28.
 */
const stride = (seconds: number, leg: number, arm: number, more: Pose): Frame[] => {
  // The trunk rocks by 1.5 degrees around the given lean: −8 for running becomes −9.5 on one step
  // and −6.5 on the other.
  const lean = more.torso ?? 0;
  // The height is set after `more` is spread, so that its y cannot lift the feet here; the sounds
  // of steps() fall on this frame and on the one half a round later.
  const a: Pose = { ...more, legL: leg, legR: -leg, armL: -arm, armR: arm, y: 0, torso: lean - 1.5, head: 1 };
  const b: Pose = { ...more, legL: -leg, legR: leg, armL: arm, armR: -arm, y: 0, torso: lean + 1.5, head: -1 };
  // The body is highest while the legs pass each other: 3 when nothing is given, 7 for running.
  const between: Pose = { ...more, legL: 0, legR: 0, armL: 2, armR: -2, y: more.y ?? 3 };
  return [
    [0, a],
    [seconds * 0.25, between],
    [seconds * 0.5, b],
    [seconds * 0.75, between],
    [seconds, a],
  ];
};

/** a foot meets the ground twice in each round */
const steps = (seconds: number): [number, string][] => [
  [0, 'step'],
  [seconds / 2, 'step'],
];

/**
 * The shadow shrinks to 0.8 as the figure rises to 10, and is back at full width by 0.45, because
 * a value left out of a frame returns to rest and does not keep the one before. The squeeze to
 * 0.95 marks the landing and also opens the next round, so the ends meet.
 */
const hop: Frame[] = [
  [0, { armL: 140, armR: -140, squash: 0.95 }],
  [0.12, { armL: 152, armR: -152, legL: 12, legR: -12, y: 7, head: -3, shadow: 0.86 }, 'out'],
  [0.25, { armL: 160, armR: -160, legL: 14, legR: -14, y: 10, head: 3, shadow: 0.8 }, 'in'],
  [0.45, { armL: 148, armR: -148, squash: 0.95 }],
  [0.5, { armL: 140, armR: -140, squash: 0.95 }],
];

/**
 * The empty poses at both ends bring the figure back to rest. The arms hang on the trunk and turn
 * with it: at 0.4 the left one, at 38 on a trunk at −26, points only 12 degrees to the left on the
 * page.
 */
const bendDown: Frame[] = [
  [0, {}],
  [0.4, { armL: 38, armR: -52, legL: -10, legR: 12, torso: -26, y: -6, x: -2, head: -4 }],
  [0.7, { armL: 44, armR: -52, legL: -10, legR: 12, torso: -28, y: -7, x: -2, head: -2 }],
  [1.3, {}],
];

/**
 * The figure turns about its feet, which would leave all of it to the left of its place; x 60
 * brings the middle back over the origin. The shadow hangs on the root and does not turn along, so
 * it is drawn out to about twice its width instead.
 */
const lying: Pose = { turn: -90, x: 60, y: 15, armL: 8, armR: -8, legL: 4, legR: -4, shadow: 2.05, shadowX: -2 };

/** slow breath, and z after z rises from the head */
function snoring(pose: Pose): SkeletonAnimation {
  // A single mood key without an end keeps the eyes shut for all 3 seconds.
  const animation = film(
    [
      [0, pose],
      [1.5, { ...pose, stretch: 1.03, head: -2 }],
      [3, pose],
    ],
    { ...mood([0, 'blink']) },
  );
  // Where the z starts depends on how the sleeper lies: a turned figure has its head low and to
  // the left, an upright one above the origin.
  const start = pose.turn ? [-58, 40] : [12, 116];
  for (const [bone, from] of [
    ['z1', 0.1],
    ['z2', 1.2],
  ] as const) {
    // The first z rises from 0.1 to 1.5 and the second from 1.2 to 2.6, so they overlap a little
    // and both are gone before the round of 3 seconds ends.
    const to = from + 1.4;
    // The key at 0 holds the first value until `from`; without it the z would have no set place
    // before it starts.
    const way = (a: number, b: number): Key[] => [
      [0, a],
      [from, a],
      [to, b],
    ];
    const [x, y] = start;
    // These bones are not among those that film() moves, so nothing is overwritten. For a lying
    // sleeper the first z drifts from −58, 40 to −72, 74 and grows from 0.4 to full size.
    Object.assign(animation.bones ?? {}, {
      [bone]: { x: way(x, x - 14), y: way(y, y + 34), scaleX: way(0.4, 1), scaleY: way(0.4, 1) },
    });
    // The slot is empty at rest, so the picture is put in at 0 and hidden by opacity until its
    // time. film() has made `slots` only because a mood was passed; without one these tracks would
    // go into an object that nobody keeps.
    Object.assign(animation.slots ?? {}, {
      [bone]: {
        attachment: [[0, 'z']],
        opacity: [
          [0, 0],
          [from, 0],
          [from + 0.25, 255],
          [from + 1, 255],
          [to, 0],
        ],
      },
    });
  }
  return animation;
}

/** sitting by the water with the rod in both hands */
export const seat: Pose = { armL: 66, armR: 54, legL: 62, legR: 50, y: -20, head: 3, shadow: 1.15 };

/** Fishing: what the figure does; the rod follows the same hands. */
export const FISHING: Record<string, { frames: Frame[]; mood?: Parameters<typeof mood> }> = {
  diaoyu_idle_01: { frames: sway(2, seat, { ...seat, armL: 69, armR: 57, stretch: 1.02 }) },
  diaoyu_idle_02: {
    frames: [
      [0, seat],
      [1.5, { ...seat, armL: 63, head: -2, stretch: 1.02 }],
      [3, seat],
    ],
    mood: [
      [0, null],
      [2.2, 'blink'],
      [2.34, null],
    ],
  },
  diaoyu_idle_03: {
    frames: [
      [0, { ...seat, torso: 12, armL: 84, armR: 70, head: 2 }],
      [0.12, { ...seat, torso: 16, armL: 78, armR: 66, head: -3, x: 1 }],
      [0.24, { ...seat, torso: 10, armL: 88, armR: 72, head: 3, x: -1 }],
      [0.36, { ...seat, torso: 12, armL: 84, armR: 70, head: 2 }],
    ],
    mood: [[0, 'angry']],
  },
  diaoyu_pao: {
    frames: [
      [0, seat],
      [0.3, { ...seat, armL: 150, armR: 140, torso: 12, head: 6 }, 'in'],
      [0.65, { ...seat, armL: 50, armR: 40, torso: -10, head: -4 }, 'out'],
      [1, seat],
    ],
  },
  diaoyu_la: {
    frames: [
      [0, seat],
      [0.2, { ...seat, armL: 58, torso: -6 }, 'out'],
      [0.5, { ...seat, armL: 84, armR: 70, torso: 12, head: 2 }],
    ],
    mood: [[0, 'shock']],
  },
  diaoyu_shou01: {
    frames: [
      [0, seat],
      [0.5, { ...seat, armL: 104, armR: 90, torso: 8, head: 4 }],
      [1.1, { ...seat, armL: 100, armR: 88, torso: 6, head: -8 }],
      [1.8, { ...seat, armL: 78, head: -12, torso: -4 }],
    ],
    mood: [
      [0, null],
      [0.7, 'sad'],
    ],
  },
  diaoyu_shou02: {
    frames: [
      [0, { ...seat, torso: 12, armL: 84, armR: 70 }],
      [0.2, { ...seat, torso: 24, armL: 118, armR: 104, head: 10, x: 4 }, 'out'],
      [0.7, { ...seat, torso: 4, armL: 96, armR: 80, head: -6 }],
      [1.8, { ...seat, armL: 74, head: -14, torso: -6 }],
    ],
    mood: [
      [0, 'shock'],
      [0.7, 'sad'],
    ],
  },
  diaoyu_shou03: {
    frames: [
      [0, { ...seat, torso: 10, armL: 84, armR: 70 }],
      [0.4, { ...seat, torso: 6, armL: 122, armR: 108, head: 5 }, 'out'],
      [1, { ...seat, torso: 2, armL: 116, armR: 104, head: -3, y: -18 }],
      [1.6, { ...seat, torso: 4, armL: 120, armR: 106, head: 3 }],
      [2.2, { ...seat, torso: 2, armL: 118, armR: 104 }],
    ],
    mood: [
      [0, 'shock'],
      [0.4, 'happy'],
    ],
  },
};

/**
 * The rod has a list of its own poses under the same names, matched to these frames by position.
 * Whoever adds or removes a frame in FISHING has to do the same there, or the rod reads the wrong
 * pose or none.
 */
const fishing = Object.fromEntries(
  Object.entries(FISHING).map(([name, move]) => [name, film(move.frames, move.mood && mood(...move.mood))]),
);

/**
 * The eyes close for 0.12 seconds. In the idle move of 2.4 seconds the face is back well before
 * the end.
 */
const blinking = mood([0, null], [1.9, 'blink'], [2.02, null]);

/**
 * The left arm stays up near 96 to 100 while the right one swings from −18 out to −70 and back. No
 * mood key gives the plain face back, so the mouth changes between two moods right through, and
 * ends on the one it began with.
 */
const sing = film(
  [
    [0, { armL: 96, armR: -18, head: -4 }],
    [0.45, { armL: 100, armR: -42, head: 4, torso: 3, y: 1 }],
    [0.9, { armL: 96, armR: -70, head: -4, torso: -3 }],
    [1.35, { armL: 100, armR: -42, head: 4, torso: 2, y: 1 }],
    [1.8, { armL: 96, armR: -18, head: -4 }],
  ],
  mood([0, 'talk'], [0.4, 'happy'], [0.9, 'talk'], [1.2, 'happy'], [1.5, 'talk']),
);

/** beaten, on the ground */
const beaten = film(
  sway(
    1.6,
    { y: -19, legL: 60, legR: -52, armL: 26, armR: -30, head: -12, torso: -4 },
    { y: -19, legL: 60, legR: -52, armL: 30, armR: -34, head: -16, torso: -7, stretch: 0.98 },
  ),
  mood([0, 'sad']),
);

/** what everyone in the city can do */
export const COMMON: Record<string, SkeletonAnimation> = {
  idle: film(breath, blinking),
  walk: film(stride(0.5, 24, 28, { headX: -2 }), {}, steps(0.5)),
  run: film(stride(0.36, 42, 60, { torso: -8, y: 7, headX: -3 }), {}, steps(0.36)),
  talk: film(
    [
      [0, {}],
      [0.4, { armL: 44, head: -3 }],
      [0.9, { armL: 34, armR: -36, head: 3 }],
      [1.4, { armL: 20, armR: -24, head: -2 }],
      [1.8, {}],
    ],
    mood(...speaking(0, 1.6)),
  ),
  happy: film(hop, mood([0, 'happy'])),
  sad: film(
    sway(
      2,
      { armL: -4, armR: 4, torso: -6, head: -12, y: -2 },
      { armL: -8, armR: 8, torso: -8, head: -17, y: -3, stretch: 0.98 },
    ),
    mood([0, 'sad']),
  ),
  angry: film(
    [
      [0, { armL: 46, armR: -46, torso: -3, head: -3 }],
      [0.12, { armL: 52, armR: -52, torso: -4, head: 3, y: 2 }],
      [0.24, { armL: 46, armR: -46, torso: -3, head: -3 }],
      [0.9, { armL: 44, armR: -44, torso: -2, head: 0 }],
    ],
    mood([0, 'angry']),
  ),
  wave: film(
    [
      [0, { armL: 150, head: -5 }],
      [0.25, { armL: 125, head: -3 }],
      [0.5, { armL: 150, head: -5 }],
    ],
    mood([0, 'happy']),
  ),
  shock: film(
    [
      [0, { armL: 60, armR: -60, y: 6 }],
      [0.1, { armL: 76, armR: -76, y: 10, head: 3 }],
      [0.25, { armL: 64, armR: -64, squash: 0.95 }],
      [0.6, { armL: 62, armR: -62 }],
      [1.2, { armL: 60, armR: -60 }],
    ],
    mood([0, 'shock']),
  ),
  refuse: film(
    [
      [0, { armL: 62, armR: -62 }],
      [0.2, { armL: 50, armR: -74, head: 9 }],
      [0.4, { armL: 74, armR: -50, head: -9 }],
      [0.6, { armL: 50, armR: -74, head: 9 }],
      [0.8, { armL: 74, armR: -50, head: -9 }],
      [1, { armL: 62, armR: -62 }],
      [1.6, { armL: 60, armR: -60 }],
    ],
    mood([0, 'angry']),
  ),
  sing,
  dance: film([
    [0, { armL: 130, armR: -40, legL: 12, torso: 5, head: -6 }],
    [0.25, { armL: 90, armR: -90, y: 5 }],
    [0.5, { armL: 40, armR: -130, legR: -12, torso: -5, head: 6 }],
    [0.75, { armL: 90, armR: -90, y: 5 }],
    [1, { armL: 130, armR: -40, legL: 12, torso: 5, head: -6 }],
  ]),
  sit: film(sway(2.4, { y: -20, legL: 62, legR: 50 }, { y: -20, legL: 62, legR: 50, stretch: 1.02 }), blinking),
  sleep: snoring(lying),
  /** on a stool at the helm of the ferry, both hands on the wheel */
  steer: film(
    [
      [0, { y: -2, legL: 58, legR: 44, armL: 70, armR: 58, head: 0 }],
      [1.6, { y: -2, legL: 58, legR: 44, armL: 80, armR: 50, head: 4, stretch: 1.02 }],
      [3.2, { y: -2, legL: 58, legR: 44, armL: 70, armR: 58, head: 0 }],
    ],
    mood([0, 'happy']),
  ),
  /** runs between the shafts of a rickshaw, both hands on them */
  pull: film(
    [42, 0, -42, 0, 42].map((leg, i): Frame => {
      // Even frames have the legs apart and the body low, odd ones the legs together and the body
      // at 7. The arms turn back as the body rises, the left one from 3 to −3, the right one from
      // 15 to 9.
      const up = i % 2 ? 7 : 1;
      const pose = { legL: leg, legR: -leg, armL: 4 - up, armR: 16 - up, torso: -11, head: i % 2 ? 6 : 3 };
      // Five frames 0.09 apart end at 0.36, the length given to steps() below; its second step at
      // 0.18 meets the frame with the legs at −42.
      return [i * 0.09, { ...pose, y: up, headX: -3 }];
    }),
    mood([0, 'happy']),
    steps(0.36),
  ),
  /** sits in a rickshaw and waves at everybody */
  ride: film(
    sway(
      0.5,
      { y: -20, legL: 62, legR: 50, armL: 128, armR: -24, head: 4 },
      { y: -18, legL: 60, legR: 52, armL: 152, armR: -20, head: -3, stretch: 1.02 },
    ),
    mood([0, 'happy']),
  ),
  /** asleep in bed, the head to the left */
  ty_sleep: snoring({ ...lying, shadow: 0 }),
  baoan_laji: film(bendDown),
  /** bandaging, feeling a pulse */
  bz: film([
    [0, { torso: -14, armL: 62, armR: 40, head: -4 }],
    [0.3, { torso: -15, armL: 74, armR: 30, head: -2 }],
    [0.6, { torso: -14, armL: 52, armR: 46, head: -5 }],
    [0.9, { torso: -14, armL: 62, armR: 40, head: -4 }],
  ]),
};

/**
 * The right arm goes past 90 and so crosses over to the face on the left. The food is not held by
 * the hand: its slot hangs on the head, and it shows from 0.22, shortly before the arm arrives, to
 * 1.3, when chewing turns into a smile. The plain face returns at 1.85, just before the end.
 */
const eating = film(
  [
    [0, {}],
    [0.3, { armR: 112, head: 4 }],
    [0.6, { armR: 106, head: 1 }],
    [0.9, { armR: 114, head: 4 }],
    [1.2, { armR: 106, head: 1 }],
    [1.5, { armR: 112, head: 3 }],
    [1.9, {}],
  ],
  {
    ...mood(
      [0, null],
      [0.3, 'talk'],
      [0.5, null],
      [0.7, 'talk'],
      [0.9, null],
      [1.1, 'talk'],
      [1.3, 'happy'],
      [1.85, null],
    ),
    shiwu: {
      attachment: [
        [0, null],
        [0.22, 'shiwu'],
        [1.3, null],
      ],
    },
  },
);

/** what only the player's figure does */
export const PLAYER_ONLY: Record<string, SkeletonAnimation> = {
  ty_eat: eating,
  ty_idle: film(breath, blinking),
  ty_idle02: film(
    sway(1.2, { torso: 2, head: -3, armL: 14, armR: -14 }, { torso: -2, head: 3, armL: 18, armR: -6, stretch: 1.01 }),
    blinking,
  ),
  /** hit by words */
  ty_tf_idle: film(
    [
      [0, { torso: 10, head: 10, armL: 40, armR: -50, x: 3 }],
      [0.1, { torso: 14, head: 14, armL: 46, armR: -56, x: 6 }],
      [0.4, { torso: 8, head: -4, armL: 24, armR: -28, x: 3 }],
      [0.8, { torso: 10, head: 10, armL: 40, armR: -50, x: 3 }],
    ],
    mood([0, 'shock'], [0.4, 'sad']),
  ),
  ty_bk_idle: beaten,
  /** for the photo with a catch */
  hold: film(sway(1.6, { armL: 24, armR: -24, head: -4 }, { armL: 26, armR: -22, head: 3 }), mood([0, 'happy'])),
  /** with a torch in the raised hand */
  shine: film(sway(2.4, { armL: 142, armR: -16, head: -2 }, { armL: 142, armR: -20, head: 2 }), mood([0, 'happy'])),
  ...fishing,
};
