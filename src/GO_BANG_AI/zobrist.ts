import { MersenneTwister } from './MersenneTwister';
import { ROLE } from './scores';

const SIZE = 15;
const MOST = 1_000_000_000;
const random = new MersenneTwister();
const key = () => random.between(1, MOST);
const keys = () => Array.from({ length: SIZE * SIZE }, key);

/** A number for the position on the board: the same stones give the same number, whatever their order. */
export const zobrist = {
  size: SIZE,
  com: keys(),
  hum: keys(),
  code: key(),

  init(): void {
    this.com = keys();
    this.hum = keys();
    this.code = key();
  },

  /** a stone comes or goes */
  go(x: number, y: number, role: number): number {
    this.code ^= (role === ROLE.com ? this.com : this.hum)[SIZE * x + y];
    return this.code;
  },
};
