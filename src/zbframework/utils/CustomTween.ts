import {
  animate,
  delay,
  ease,
  fadeTo,
  moveBy,
  parallel,
  repeatForever,
  rotateBy,
  rotateTo,
  type SceneNode,
  scaleTo,
  sequence,
} from '../../engine';
import { restingScale } from './restingScale';

/** one step of `tipShake`: the angle, and the way to go */
const SHAKES = [
  [10, 0, -2],
  [-10, 1, 0],
  [10, 0, 2],
  [0, -1, 0],
] as const;

/** lets a node go and come back without end */
export class EffectBlink {
  play(node: SceneNode, seconds = 0.25): void {
    node.run(repeatForever(sequence(fadeTo(seconds, 0), fadeTo(seconds, 255))));
  }
}

/** Ready-made movements that draw the eye. They run as actions of the node: stopping those ends them. */
export const CustomTween = {
  /** rocks, rests, and rocks again: for marks of something new */
  roke(node: SceneNode): void {
    const swing = (angle: number) => rotateTo(0.2, angle, ease.sineInOut);
    node.run(repeatForever(sequence(swing(10), swing(-10), swing(10), swing(0), delay(0.5))));
  },

  /** `speed` in degrees a second */
  rotateForever(node: SceneNode, speed: number): void {
    node.run(repeatForever(rotateBy(1, speed)));
  },

  scaleForever(node: SceneNode): void {
    const { x, y } = restingScale(node);
    const breathe = (factor: number) => scaleTo(0.6, x * factor, y * factor, ease.sineInOut);
    node.run(repeatForever(sequence(breathe(1.08), breathe(1))));
  },

  /** comes up from nothing to its size */
  scalePop(node: SceneNode): void {
    const { x, y } = restingScale(node);
    node.scale = 0;
    node.run(animate(0.3, { scaleX: x, scaleY: y }, ease.backOut));
  },

  tipShake(node: SceneNode): void {
    const turns = SHAKES.map(([angle]) => rotateTo(0.12, angle));
    const moves = SHAKES.map(([, dx, dy]) => moveBy(0.12, dx, dy));
    node.run(repeatForever(parallel(sequence(...turns), sequence(...moves))));
  },

  newEffectBlink: () => new EffectBlink(),
};
