/** 32-bit words, as message digests mix them. */

export function rotateLeft(x: number, n: number): number {
  // `>>>` brings down no copies of the sign: 0x80000000 by 1 gives 1, not -1.
  return (x << n) | (x >>> (32 - n));
}

export function F(x: number, y: number, z: number): number {
  return (x & y) | (~x & z);
}

export function G(x: number, y: number, z: number): number {
  // Here z chooses: x where its bit is 1, otherwise y.
  return (x & z) | (y & ~z);
}

export function H(x: number, y: number, z: number): number {
  return x ^ y ^ z;
}

export function I(x: number, y: number, z: number): number {
  return y ^ (x | ~z);
}
