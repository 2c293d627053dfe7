import type { ease } from '../core/easing';

/** time in seconds, value, easing towards the next key ('linear' when left out, 'step' holds the value) */
export type ClipKey = [time: number, value: number, ease?: keyof typeof ease | 'step'];

/** Values of one node over time, as they are set on it. */
export interface ClipTracks {
  x?: ClipKey[];
  y?: ClipKey[];
  scale?: ClipKey[];
  scaleX?: ClipKey[];
  scaleY?: ClipKey[];
  angle?: ClipKey[];
  opacity?: ClipKey[];
  width?: ClipKey[];
  height?: ClipKey[];
  /** pictures of the node's sprite */
  frame?: [time: number, path: string][];
  active?: [time: number, active: boolean][];
}

/** A short film on a node and what is below it. */
export interface ClipData {
  duration: number;
  loop?: boolean;
  /** "" is the node that plays the clip; others by name, or by names joined with "/" */
  nodes: Record<string, ClipTracks>;
}

/** A clip that shows pictures one after another on the node's own sprite. */
export function framesClip(frames: readonly string[], fps = 12, loop = true): ClipData {
  return {
    duration: frames.length / fps,
    loop,
    nodes: { '': { frame: frames.map((path, i): [number, string] => [i / fps, path]) } },
  };
}
