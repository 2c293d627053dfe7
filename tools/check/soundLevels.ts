/*
 * Renders the sound scores below content/sounds at 32000 samples a second and prints a line of
 * measurements for each. The same samples go through the peak and rms loop, the phone loudness and
 * the brightness, and into a WAV file if a folder was named. Nothing is kept between sounds, so
 * their order does not matter.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import type { SoundScore } from '../../src/engine/audio/synth';
import { renderSound } from '../../src/engine/audio/synth';
import { loudnessOnPhone } from './phoneSpeaker';

/** as the page makes them */
const RATE = 32000;

/** Where the middle of the sound's strength lies in Hz: above 2000 it gets shrill. */
function brightness(samples: Float32Array): number {
  const size = 1024;
  let weighted = 0;
  let total = 0;
  // Spreads about 60 windows over a long sound and sets those of a short one end to end: 10 s are
  // 320000 samples, so a window of 1024 starts every 5333.
  const step = Math.max(size, Math.floor(samples.length / 60));
  // A sound shorter than one window still gets the first; what lies past its end counts as 0.
  for (let start = 0; start + size <= samples.length || start === 0; start += step) {
    for (let bin = 1; bin < size / 2; bin += 2) {
      let re = 0;
      let im = 0;
      for (let i = 0; i < size; i++) {
        // The cosine fades the window to nothing at both ends; cut off hard, a low tone would leak
        // into the high bins and seem brighter.
        const sample = (samples[start + i] ?? 0) * (1 - Math.cos((2 * Math.PI * i) / size));
        re += sample * Math.cos((2 * Math.PI * bin * i) / size);
        im += sample * Math.sin((2 * Math.PI * bin * i) / size);
      }
      const strength = Math.hypot(re, im);
      // A bin is 32000 / 1024 = 31.25 Hz wide, so bin 64 stands for 2000 Hz.
      weighted += (strength * bin * RATE) / size;
      total += strength;
    }
  }
  return Math.round(weighted / total);
}

function toWav(samples: Float32Array): Buffer {
  const wav = Buffer.alloc(44 + samples.length * 2);
  wav.write('RIFF', 0);
  // RIFF counts what follows its first 8 bytes: the other 36 of the 44 byte header and 2 for each
  // sample.
  wav.writeUInt32LE(36 + samples.length * 2, 4);
  wav.write('WAVEfmt ', 8);
  wav.writeUInt32LE(16, 16);
  wav.writeUInt16LE(1, 20);
  wav.writeUInt16LE(1, 22);
  wav.writeUInt32LE(RATE, 24);
  wav.writeUInt32LE(RATE * 2, 28);
  wav.writeUInt16LE(2, 32);
  wav.writeUInt16LE(16, 34);
  wav.write('data', 36);
  wav.writeUInt32LE(samples.length * 2, 40);
  samples.forEach((sample, index) => {
    // Samples beyond 1 are cut off, as writeInt16LE throws on a number that 16 bits cannot hold.
    wav.writeInt16LE(Math.round(Math.max(-1, Math.min(1, sample)) * 32767), 44 + index * 2);
  });
  return wav;
}

/**
 * Lists length, loudness and brightness of every sound; with a folder named, writes them there as WAV files too:
 * node tools/run.mjs tools/check/soundLevels.ts [folder]
 */
export async function main([folder]: string[]): Promise<void> {
  const files = import.meta.glob<{ default: Record<string, SoundScore> }>('../../content/sounds/**/*.sounds.ts', {
    eager: true,
  });
  for (const { default: scores } of Object.values(files)) {
    for (const [name, score] of Object.entries(scores)) {
      const start = performance.now();
      const samples = renderSound(score, RATE);
      const took = Math.round(performance.now() - start);
      let sum = 0;
      let peak = 0;
      for (const sample of samples) {
        sum += sample * sample;
        peak = Math.max(peak, Math.abs(sample));
      }
      const rms = Math.sqrt(sum / samples.length);
      const size = JSON.stringify(score).length;
      console.log(
        `${name.padEnd(28)} ${(samples.length / RATE).toFixed(2).padStart(7)} s  peak ${peak.toFixed(2)}  rms ${rms.toFixed(3)}` +
          `  phone ${loudnessOnPhone(samples, RATE).toFixed(3)}` +
          `  ${String(brightness(samples)).padStart(5)} Hz  ${took} ms  ${size} B`,
      );
      if (folder) {
        mkdirSync(folder, { recursive: true });
        // A slash in a name would ask for a subfolder that mkdirSync has not made.
        writeFileSync(path.join(folder, `${name.replaceAll('/', '_')}.wav`), toWav(samples));
      }
    }
  }
}
