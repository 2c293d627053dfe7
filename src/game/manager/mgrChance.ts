import { host, installHost } from '../../engine';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrPlayer } from './mgrPlayer';
import { toNumbers } from './storedData';

const KEY = 'mgrChance';

/**
 * Chance that nobody can ask twice. Whoever closes the page in the middle of a talk has it ahead of them again, and what
 * happened by chance in it happens again in the same way.
 */
export class mgrChance {
  /** how often each thing has been drawn in this life */
  private static counts: Record<string, number> = {};

  static onLoad(): void {
    this.counts = toNumbers(mgrGameTimer.getData(KEY));
  }

  static hasHappened(thing: string): boolean {
    return thing in this.counts;
  }

  /** Everything random in the step comes from the thing's own numbers. The next time it is drawn they are others. */
  static settle<T>(thing: string, step: () => T): T {
    const count = (this.counts[thing] ?? 0) + 1;
    this.counts[thing] = count;
    mgrGameTimer.setData(KEY, this.counts);
    const life = [
      mgrPlayer.getBeginGameTime(),
      mgrGameTimer.getGameRestartCount(),
      mgrGameTimer.getGameRestartTodayCount(),
    ];
    const { random } = host;
    installHost({ random: numbersOf([...life, thing, count].join()) });
    try {
      return step();
    } finally {
      installHost({ random });
    }
  }
}

/** an endless row of numbers below 1, always the same for a text */
function numbersOf(text: string): () => number {
  let state = 0;
  for (const char of text) state = mix(state ^ (char.codePointAt(0) ?? 0));
  return () => {
    state = (state + 0x9e3779b9) | 0;
    return (mix(state) >>> 0) / 2 ** 32;
  };
}

/** turns each bit of a whole number into half a chance for every other */
function mix(value: number): number {
  let bits = Math.imul(value ^ (value >>> 16), 0x85ebca6b);
  bits = Math.imul(bits ^ (bits >>> 13), 0xc2b2ae35);
  return bits ^ (bits >>> 16);
}
