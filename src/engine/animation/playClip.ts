/*
 * Moves the properties of a node tree along the keys of a clip. ClipPlayer looks its nodes up
 * once, when it is built, and show writes the values of any given time, without a clock of its
 * own. ClipAction keeps the clock: begin binds a new player to the target, and step advances the
 * time, wraps or clamps it, and shows the result.
 */
import { Sprite } from '../components/Sprite';
import { Action } from '../core/actions';
import { ease } from '../core/easing';
import type { SceneNode } from '../core/SceneNode';
import type { ClipData, ClipKey, ClipTracks } from './ClipData';

/** A clip bound to the nodes that it moves. */
export class ClipPlayer {
  private readonly tracks: { node: SceneNode; values: ClipTracks; sprite: Sprite | null }[] = [];

  constructor(
    readonly clip: ClipData,
    root: SceneNode,
  ) {
    for (const path in clip.nodes) {
      // The empty path is the root itself. A path that finds no node is left out without an error.
      const node = path === '' ? root : path.includes('/') ? root.find(path) : root.findDeep(path);
      if (node) this.tracks.push({ node, values: clip.nodes[path], sprite: node.getComponent(Sprite) });
    }
  }

  /** puts every node where it is at this time */
  show(time: number): void {
    for (const { node, values, sprite } of this.tracks) {
      if (!node.isValid) continue;
      for (const name in values) {
        if (name === 'frame') {
          const path = stepAt(values.frame as [number, string][], time);
          if (sprite && path !== undefined) sprite.frame = path;
        } else if (name === 'active') {
          const active = stepAt(values.active as [number, boolean][], time);
          if (active !== undefined) node.active = active;
        } else {
          const value = name as Exclude<keyof ClipTracks, 'frame' | 'active'>;
          node[value] = keyAt(values[value] as ClipKey[], time);
        }
      }
    }
  }
}

class ClipAction extends Action {
  private player: ClipPlayer | null = null;
  private time = 0;

  constructor(
    private readonly clip: ClipData,
    private readonly speed: number,
    private readonly onEnd?: (node: SceneNode) => void,
  ) {
    super();
  }

  override begin(target: SceneNode): void {
    super.begin(target);
    this.time = 0;
    this.player = new ClipPlayer(this.clip, target);
    // the first picture must not show the node as it was
    this.player.show(0);
  }

  step(dt: number): number {
    const { duration, loop } = this.clip;
    this.time += dt * this.speed;
    // With a duration of 2, a time of 2.3 becomes 0.3. A duration of 0 would give NaN here.
    if (loop && duration > 0) this.time %= duration;
    this.player?.show(Math.min(this.time, duration));
    if (loop || this.time < duration) return -1;
    this.onEnd?.(this.target);
    // Seconds left over, in unscaled time: duration 1, speed 2 and time 1.2 give 0.1.
    return (this.time - duration) / (this.speed || 1);
  }

  copy(): Action {
    return new ClipAction(this.clip, this.speed, this.onEnd);
  }
}

/** Plays a clip as an action, so that it has a tag and can be stopped. `onEnd` runs when a clip without loop is over. */
export const playClip = (clip: ClipData, onEnd?: (node: SceneNode) => void, speed = 1): Action =>
  new ClipAction(clip, speed, onEnd);

function stepAt<T>(keys: [number, T][], time: number): T | undefined {
  let value: T | undefined;
  for (const key of keys) {
    // The tolerance lets a key count when summed steps fall just short of it. Before the first key
    // the result stays undefined, and show leaves the node alone.
    if (key[0] > time + 1e-6) break;
    value = key[1];
  }
  return value;
}

function keyAt(keys: ClipKey[], time: number): number {
  const last = keys[keys.length - 1];
  if (time <= keys[0][0]) return keys[0][1];
  if (time >= last[0]) return last[1];
  let next = 1;
  // Ends because time is before the last key. Keys must be in ascending order. The easing belongs
  // to the earlier key.
  while (keys[next][0] <= time) next++;
  const [from, value, easing = 'linear'] = keys[next - 1];
  if (easing === 'step') return value;
  return value + (keys[next][1] - value) * ease[easing]((time - from) / (keys[next][0] - from));
}
