import { addRoom } from './synth/addRoom';
import { readTrack, secondsAt } from './synth/notes';
import { type Mix, playTone, toneLength } from './synth/playTone';
import type { SoundScore, Tone } from './synth/SoundScore';

export type { Instrument, SoundScore, Tone, Track, Wave } from './synth/SoundScore';

/** Makes one channel of sound from its score: everywhere the same, and music without a seam when it is repeated. */
export function renderSound(score: SoundScore, sampleRate: number): Float32Array {
  const tones = [...(score.tones ?? []), ...tonesOfTracks(score)];
  const roomSize = score.roomSize ?? 1;
  const wraps = score.beats !== undefined;
  const seconds = wraps
    ? secondsAt(score.beats ?? 0, score)
    : Math.max(0, ...tones.map((tone) => (tone.at ?? 0) + toneLength(tone))) + roomSize * 0.6;
  const length = Math.max(1, Math.round(seconds * sampleRate));
  const mix: Mix = { dry: new Float32Array(length), room: new Float32Array(length), wraps, sampleRate };
  for (const tone of tones) playTone(mix, tone);
  if (roomSize) addRoom(mix, roomSize);
  return wraps ? level(mix.dry, score.level) : level(withoutSilentEnd(mix.dry), score.level);
}

function tonesOfTracks(score: SoundScore): Tone[] {
  const tones: Tone[] = [];
  for (const track of score.tracks ?? []) {
    const instrument = score.instruments?.[track.play];
    if (!instrument) throw new Error(`The score has no instrument "${track.play}"`);
    const { notes, beats } = readTrack(track);
    const gain = (track.gain ?? 1) * (instrument.gain ?? 1);
    for (let round = 0; round < (track.times ?? 1); round++) {
      for (const note of notes) {
        const beat = (track.from ?? 0) + round * beats + note.at;
        const at = secondsAt(beat, score);
        // no hand strikes twice alike
        const alive = 0.93 + 0.07 * Math.sin(tones.length * 12.9898);
        tones.push({
          ...instrument,
          at,
          for: secondsAt(beat + note.length * 0.94, score) - at,
          pitch: note.pitch,
          gain: gain * note.strength * alive,
        });
      }
    }
  }
  return tones;
}

/**
 * Brings the highest point to the wanted level. Rare peaks are rounded off, so that one stroke doesn't make all else
 * quiet; below them the curve is straight, or a loud bass would shake the tune above it.
 */
function level(samples: Float32Array, wanted = 0.5): Float32Array {
  let sum = 0;
  let peak = 0;
  for (const sample of samples) {
    sum += sample * sample;
    peak = Math.max(peak, Math.abs(sample));
  }
  if (!peak) return samples;
  const usual = Math.min(peak, Math.sqrt(sum / samples.length) * 5);
  const top = wanted * 2 ** 0.25;
  for (let i = 0; i < samples.length; i++) {
    const part = samples[i] / usual;
    samples[i] = (top * part) / Math.sqrt(Math.sqrt(1 + part ** 4));
  }
  return samples;
}

function withoutSilentEnd(samples: Float32Array): Float32Array {
  let peak = 0;
  for (const sample of samples) peak = Math.max(peak, Math.abs(sample));
  let end = samples.length;
  while (end > 1 && Math.abs(samples[end - 1]) < peak * 0.002) end--;
  return samples.slice(0, end);
}
