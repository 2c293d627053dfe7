/** What can be heard: an effect, music from a score, and a recording, each with the volume that came out. */
import { AudioClip, AudioSource, SceneNode, type Stage } from '../../src/engine';

export const engineOnly = true;

export default function sounds(stage: Stage): void {
  // Each source sits on its own node on the canvas.
  const make = (name: string, clip: AudioClip, loop: boolean) => {
    const node = new SceneNode(name);
    stage.canvas.addChild(node);
    return node.addComponent(AudioSource, { clip, loop });
  };
  const tone = { wave: 'sine' as const, for: 0.2, pitch: 'A4' };
  const effect = make('effect', new AudioClip('effect', { score: { tones: [tone] } }), false);
  // Four beats at tempo 240 make a loop of one second, though the tone itself is short.
  const music = make('music', new AudioClip('music', { score: { tones: [tone], beats: 4, tempo: 240 } }), true);
  const recording = make('recording', new AudioClip('recording', { file: wav() }), false);
  // Eight empty bytes are no sound file, which gives the scene a clip that cannot be decoded.
  const broken = make('broken', new AudioClip('broken', { file: new ArrayBuffer(8) }), false);
  // Only the music starts by itself; a script in the page can play the others through the global
  // "sounds".
  music.play();
  Object.assign(globalThis, { sounds: { effect, music, recording, broken } });
}

/** a tenth of a second of 8-bit sound */
function wav(): ArrayBuffer {
  const samples = 800;
  const view = new DataView(new ArrayBuffer(44 + samples));
  const write = (at: number, text: string) => {
    for (let i = 0; i < text.length; i++) view.setUint8(at + i, text.charCodeAt(i));
  };
  write(0, 'RIFF');
  // The size field leaves out the first 8 bytes: 44 + 800 - 8 = 836. Numbers in this header are
  // little-endian, hence the "true".
  view.setUint32(4, 36 + samples, true);
  write(8, 'WAVEfmt ');
  view.setUint32(16, 16, true);
  view.setUint16(20, 1, true);
  view.setUint16(22, 1, true);
  view.setUint32(24, 8000, true);
  view.setUint32(28, 8000, true);
  view.setUint16(32, 1, true);
  view.setUint16(34, 8, true);
  write(36, 'data');
  view.setUint32(40, samples, true);
  // Silence is 128 in 8-bit sound; a swing of 100 stays between 28 and 228, within a byte.
  for (let i = 0; i < samples; i++) view.setUint8(44 + i, 128 + 100 * Math.sin(i / 4));
  return view.buffer as ArrayBuffer;
}
