/*
 * Checks which slice a time falls in, that callbacks keep their turns at frame rates from 15 to
 * 120, and what a first run is told. The simulated frames advance the clock before they run the
 * work, both with the same step.
 */
import { describe, expect, it } from 'vitest';
import { TimeSlices } from './TimeSlices';

describe('time slices', () => {
  it.each([
    [0, 0],
    [0.5, 9],
    [1, 19],
    [0.33334, 0],
  ])('%f s lies in slice %i', (time, slice) => {
    expect(TimeSlices.at(time)).toBe(slice);
  });

  it.each([15, 20, 30, 45, 60, 90, 120])('leave nobody out at %i frames a second', (rate) => {
    const slices = new TimeSlices();
    const works = Array.from({ length: 22 }, () => ({ runs: 0, first: 0, seconds: 0, end: 0 }));
    for (const work of works) {
      slices.register((seconds) => {
        // The first value is an estimate rather than a measured gap, so it stays out of the sum.
        if (work.runs++ === 0) work.first = slices.time;
        else work.seconds += seconds;
        work.end = slices.time;
      });
    }
    const actors = Array(TimeSlices.COUNT).fill(0);
    for (let frame = 0; frame < 20 * rate; frame++) {
      slices.advance(1 / rate);
      slices.run(1 / rate);
      for (let i = 0; i < actors.length; i++) actors[i] += (slices.passed >> i) & 1;
    }
    for (const { runs, first, seconds, end } of works) {
      // 20 seconds hold about 60 rounds of 0.33334 s, so 55 leaves a little room.
      expect(runs).toBeGreaterThan(55);
      expect(first).toBeLessThan(0.4);
      expect(seconds).toBeCloseTo(end - first, 6);
    }
    expect(Math.min(...actors)).toBeGreaterThan(55);
  });

  it('give the first run the length of a round, and two callbacks to the first slices', () => {
    const slices = new TimeSlices();
    const heard: string[] = [];
    for (let i = 0; i < 22; i++) slices.register((seconds) => heard.push(`${i} ${seconds.toFixed(3)}`));
    // Without an advance only slice 0 is due; callback 20 shares it because 20 % 20 is 0, and 0.01
    // * 20 gives 0.200.
    slices.run(0.01);
    expect(heard).toEqual(['0 0.200', '20 0.200']);
  });
});
