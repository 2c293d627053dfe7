/**
 * Turns a seed into a repeatable row of pseudo-random numbers: it fills 624 words of state, hands
 * them out one by one after mixing, and renews them all when they are used up.
 */
const SIZE = 624;
const MIDDLE = 397;

/** Random whole numbers of 32 bits with a very long period. */
export class MersenneTwister {
  private readonly state = new Uint32Array(SIZE);
  private index = SIZE;

  constructor(seed = Date.now()) {
    this.state[0] = seed;
    for (let i = 1; i < SIZE; i++) {
      const last = this.state[i - 1] ^ (this.state[i - 1] >>> 30);
      this.state[i] = Math.imul(last, 1812433253) + i;
    }
  }

  next(): number {
    if (this.index === SIZE) this.twist();
    let value = this.state[this.index++];
    value ^= value >>> 11;
    value ^= (value << 7) & 0x9d2c5680;
    value ^= (value << 15) & 0xefc60000;
    return (value ^ (value >>> 18)) >>> 0;
  }

  /** from `least` to `most`, both included */
  between(least: number, most: number): number {
    // `next()` stays below 2 ** 32, so the quotient stays below 1 and `most` is never passed:
    // between(1, 6) with 2 ** 31 gives 1 + 3 = 4.
    return least + Math.floor((this.next() / 2 ** 32) * (most - least + 1));
  }

  private twist(): void {
    const { state } = this;
    for (let i = 0; i < SIZE; i++) {
      const joined = (state[i] & 0x80000000) | (state[(i + 1) % SIZE] & 0x7fffffff);
      state[i] = state[(i + MIDDLE) % SIZE] ^ (joined >>> 1) ^ (joined & 1 ? 0x9908b0df : 0);
    }
    this.index = 0;
  }
}
