/** A phone's loudspeaker plays next to nothing below this, in Hz. */
const LOWEST = 450;
const MOMENT = 0.05;

/** How loud a long piece is on a phone, in decibels below full scale. */
export function levelOnPhone(samples: Float32Array, rate: number): number {
  const heard = highPass(highPass(samples, rate), rate);
  return 10 * Math.log10(heard.reduce((sum, sample) => sum + sample * sample, 0) / heard.length);
}

/** How loud the loudest moment of a sound is on a phone. */
export function loudnessOnPhone(samples: Float32Array, rate: number): number {
  const heard = highPass(highPass(samples, rate), rate);
  const window = Math.round(rate * MOMENT);
  let loudest = 0;
  for (let start = 0; start < heard.length; start += window / 2) {
    let energy = 0;
    for (const sample of heard.subarray(start, start + window)) energy += sample * sample;
    loudest = Math.max(loudest, energy / window);
  }
  return Math.sqrt(loudest);
}

/** a Butterworth filter of the second order */
function highPass(samples: Float32Array, rate: number): Float32Array {
  const w = Math.tan((Math.PI * LOWEST) / rate);
  const scale = 1 / (1 + Math.SQRT2 * w + w * w);
  const last = 2 * (w * w - 1) * scale;
  const beforeLast = (1 - Math.SQRT2 * w + w * w) * scale;
  const out = new Float32Array(samples.length);
  for (let i = 0; i < samples.length; i++) {
    const input = samples[i] - 2 * (samples[i - 1] ?? 0) + (samples[i - 2] ?? 0);
    out[i] = scale * input - last * (out[i - 1] ?? 0) - beforeLast * (out[i - 2] ?? 0);
  }
  return out;
}
