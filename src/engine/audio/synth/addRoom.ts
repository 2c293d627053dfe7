import type { Mix } from './playTone';

/** Seconds until each of the walls answers; no two have a common measure, so that no wall whistles. */
const WALLS = [0.0297, 0.0371, 0.0411, 0.0437];
const SPREADERS = [0.005, 0.0017];

/** Lets the tones ring on in a room: echoes that answer one another, then spread out. */
export function addRoom({ dry, room, wraps, sampleRate }: Mix, seconds: number): void {
  const length = dry.length;
  const walls = WALLS.map((time) => {
    const line = new Float32Array(Math.round(time * sampleRate));
    return { line, at: 0, back: 10 ** ((-3 * time) / seconds), soft: 0 };
  });
  const spreaders = SPREADERS.map((time) => ({ line: new Float32Array(Math.round(time * sampleRate)), at: 0 }));

  // music begins with what its own end left in the room
  const before = wraps ? Math.min(length, Math.round(seconds * sampleRate)) : 0;
  for (let i = -before; i < length; i++) {
    const sent = room[i < 0 ? i + length : i];
    let heard = 0;
    for (const wall of walls) {
      const echo = wall.line[wall.at];
      wall.soft += (echo - wall.soft) * 0.55;
      wall.line[wall.at] = sent + wall.soft * wall.back;
      if (++wall.at === wall.line.length) wall.at = 0;
      heard += echo;
    }
    for (const spreader of spreaders) {
      const old = spreader.line[spreader.at];
      const mixed = heard + old * 0.6;
      spreader.line[spreader.at] = mixed;
      heard = old - mixed * 0.6;
      if (++spreader.at === spreader.line.length) spreader.at = 0;
    }
    if (i >= 0) dry[i] += heard * 0.35;
  }
}
