/** seconds of a round */
const ROUND = 0.33334;
const UNIT = 0.016667;

interface SlowWork {
  call: (seconds: number) => void;
  /** world time of its last run */
  lastRun: number | null;
}

/**
 * Spreads slow work over the frames: a round of a third of a second has 20 slices, and everybody works in one of them.
 * At 60 frames a second each frame is a slice; slower frames bring several at once, so that nobody is left out.
 */
export class TimeSlices {
  static readonly COUNT = 20;
  /** seconds of all steps so far */
  time = 0;
  /** one bit for each slice that has come with the last step */
  passed = 0;
  private current = 0;
  /** how many have come */
  private count = 1;
  private next = 0;
  private readonly works: SlowWork[][] = Array.from({ length: TimeSlices.COUNT }, () => []);

  static at(time: number): number {
    return Math.min(TimeSlices.COUNT - 1, Math.floor((time % ROUND) / UNIT));
  }

  advance(seconds: number): void {
    const { COUNT } = TimeSlices;
    this.time += seconds;
    const slice = TimeSlices.at(this.time);
    // a step within one slice meets it again
    const count = seconds >= ROUND - UNIT ? COUNT : (slice - this.current + COUNT) % COUNT || 1;
    this.current = slice;
    this.count = count;
    this.passed = 0;
    for (let i = 0; i < count; i++) this.passed |= 1 << ((slice - i + COUNT) % COUNT);
  }

  /** Calls back once in every round, with the seconds since the last call. The slices are given out in turn. */
  register(call: (seconds: number) => void): void {
    this.works[this.next].push({ call, lastRun: null });
    this.next = (this.next + 1) % TimeSlices.COUNT;
  }

  /** runs the work of the slices that have come, the earliest first */
  run(seconds: number): void {
    const { COUNT } = TimeSlices;
    for (let i = this.count - 1; i >= 0; i--) {
      for (const work of this.works[(this.current - i + COUNT) % COUNT]) {
        const since = work.lastRun === null ? seconds * COUNT : this.time - work.lastRun;
        work.lastRun = this.time;
        work.call(since);
      }
    }
  }
}
