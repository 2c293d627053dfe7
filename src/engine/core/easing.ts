/**
 * Curves that map the elapsed share of a tween to the share of change applied, running from 0 to
 * 1.
 */
export type Easing = (t: number) => number;

const BACK = 1.70158;

export const ease = {
  linear: (t: number) => t,
  sineIn: (t: number) => 1 - Math.cos((t * Math.PI) / 2),
  sineOut: (t: number) => Math.sin((t * Math.PI) / 2),
  sineInOut: (t: number) => 0.5 - Math.cos(t * Math.PI) / 2,
  quadIn: (t: number) => t * t,
  quadOut: (t: number) => t * (2 - t),
  cubicOut: (t: number) => 1 - (1 - t) ** 3,
  quintOut: (t: number) => 1 - (1 - t) ** 5,
  // Past 1 the root turns NaN, so `t` must be capped first.
  circIn: (t: number) => 1 - Math.sqrt(1 - t * t),
  circOut: (t: number) => Math.sqrt(1 - (1 - t) * (1 - t)),
  // Dips below 0 before rising: at 0.5 it gives 0.25 * (1.35079 - 1.70158), about -0.088.
  backIn: (t: number) => t * t * ((BACK + 1) * t - BACK),
  backOut: (t: number) => 1 + (t - 1) * (t - 1) * ((BACK + 1) * (t - 1) + BACK),
} satisfies Record<string, Easing>;
