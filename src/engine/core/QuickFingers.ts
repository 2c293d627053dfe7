import type { SceneNode } from './SceneNode';
import type { Stage } from './Stage';
import type { Vec2 } from './Vec2';

/**
 * Quick fingers choose, pay and end nothing that nobody has seen. The rule:
 *
 * A finger goes on at its place until it pauses or taps another thing. A tap a thumb's breadth beside its place may be a
 * slip: the finger has gone on only if something comes of that tap. What has changed there meanwhile counts only once it
 * has been there for as long as it asks (`seenAfter`). And nothing that asks counts before a glance.
 */

/** seconds without a tap after which a finger has paused: nobody who goes on tapping is as slow */
const PAUSE = 0.8;
/** the same after a tap elsewhere: one thumb is not there and back sooner, so they were two */
const BACK = 0.65;
/** pictures since the last change without which a pause is none: while the device hangs there is nothing to see */
const FEW_PICTURES = 3;
/** seconds of pictures before which nobody has seen what has come up */
const GLANCE = 0.38;
/** how far a finger strays that goes on tapping one place: not as far as the next of several answers */
const STRAY = 55;
/** how far it slips at most; from here on it has gone on to something else */
const SLIP = 130;
/** taps of which a place is the average: a finger may wander slowly */
const MEMORY = 8;
/** What is larger and asks for nothing is joystick, paper or ground, and no thing: the other thumb may lie there. */
const SMALL = 130;

/** Where a finger goes on tapping, on the average. */
interface Place extends Vec2 {
  taps: number;
  /** of the latest tap there, or beside it by a finger that may have slipped */
  time: number;
  bThing: boolean;
  /** when something changed under the finger; -Infinity: it knows what lies there */
  since: number;
  /** another thing has been tapped since, but so near that the finger may have slipped */
  bSlipped: boolean;
}

export const isSmall = (node: SceneNode) => Math.min(node.width, node.height) <= SMALL;
const isThing = (node: SceneNode | null) => !!node && (node.seenAfter > 0 || isSmall(node));

const gap = (a: Vec2, b: Vec2) => Math.hypot(a.x - b.x, a.y - b.y);
const hasChanged = (place: Place) => place.since > -Infinity;
/** whoever taps here may still mean what was there before */
const maySlip = (place: Place, here: Vec2) => hasChanged(place) && gap(place, here) <= SLIP;

/** Tells how long whoever taps has seen what lies there. */
export class QuickFingers {
  /** the one tapped last is the last */
  private places: Place[] = [];
  /** the last picture before the latest change */
  private oldPicture = -Infinity;
  /** when something new came up */
  private cameUp = -Infinity;

  constructor(private readonly stage: Stage) {}

  /** The place of the finger that taps here, at a `time` that goes on while the device hangs. */
  tap(here: Vec2, time: number, target: SceneNode | null): Place {
    this.forgetPaused(time);
    for (const place of this.places) if (maySlip(place, here)) place.time = time;
    const place = this.placeAt(here) ?? this.begin(here, isThing(target));
    place.taps = Math.min(place.taps + 1, MEMORY);
    place.x += (here.x - place.x) / place.taps;
    place.y += (here.y - place.y) / place.taps;
    place.time = time;
    place.bSlipped = false;
    this.places = [...this.places.filter((one) => one !== place), place];
    return place;
  }

  /** in seconds of pictures: while the device hangs nobody sees anything */
  seenFor(place: Place): number {
    const { time } = this.stage;
    return time - this.cameUp < GLANCE ? 0 : time - place.since;
  }

  /** something new has come up */
  cover(): void {
    this.uncover();
    this.cameUp = this.stage.time;
  }

  /** something has gone, and what lay below can be tapped again */
  uncover(): void {
    this.oldPicture = this.stage.frameCount;
    // something has come of the tap beside it: the finger had not slipped, but gone on
    this.places = this.places.filter((place) => !place.bSlipped);
    for (const place of this.places) place.since = this.stage.time;
  }

  private forgetPaused(time: number): void {
    if (this.stage.frameCount - this.oldPicture < FEW_PICTURES) return;
    const latest = this.places.at(-1)?.time;
    this.places = this.places.filter((place) => time - place.time < (place.time === latest ? PAUSE : BACK));
  }

  private placeAt(here: Vec2): Place | undefined {
    const near = this.places.filter((place) => gap(place, here) <= STRAY);
    return near.find(hasChanged) ?? near[0];
  }

  /** At another thing the finger has left the last one. On paper or ground it may be the other thumb. */
  private begin(here: Vec2, bThing: boolean): Place {
    if (bThing) {
      this.places = this.places.filter((place) => !place.bThing || maySlip(place, here));
      for (const place of this.places) place.bSlipped = place.bThing;
    }
    return { ...here, taps: 0, time: 0, bThing, since: -Infinity, bSlipped: false };
  }
}
