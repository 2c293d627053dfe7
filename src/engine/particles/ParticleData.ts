import type { BlendMode } from '../components/Sprite';

/** one value, or a range to draw from */
export type Spread = number | [from: number, to: number];

/** How an emitter makes particles. Lengths in design units, times in seconds, angles in degrees counter-clockwise. */
export interface ParticleData {
  /** path of the picture */
  frame: string;
  /** particles a second; left out, all `max` of them come at once */
  rate?: number;
  /** how many may live at a time */
  max: number;
  /** how long new ones come; for ever when left out */
  duration?: number;
  life: Spread;
  /** half the width and height of the box in which they begin */
  area?: [x: number, y: number];
  /** direction in which they fly */
  angle?: Spread;
  speed?: Spread;
  gravity?: [x: number, y: number];
  /** share of the speed that is lost in a second */
  drag?: number;
  /** width at the beginning and at the end; the picture's own when left out */
  size?: Spread;
  endSize?: Spread;
  /** turn of the picture, and its speed */
  turn?: Spread;
  spin?: Spread;
  /** 0 to 255 */
  opacity?: number;
  endOpacity?: number;
  /** share of the life during which a particle fades in */
  fadeIn?: number;
  /** 0xrrggbb; several are drawn from */
  colors?: number[];
  blend?: BlendMode;
}
