/** Makes sounds from their scores beside the game, so that no frame waits for them. */
import { renderSound, type SoundScore } from './synth';

export interface SoundOrder {
  id: number;
  score: SoundScore;
  sampleRate: number;
}

export interface SoundAnswer {
  id: number;
  samples: Float32Array | null;
  error?: string;
}

const scope = globalThis as unknown as {
  onmessage: (event: MessageEvent<SoundOrder>) => void;
  postMessage(answer: SoundAnswer, transfer: Transferable[]): void;
};

scope.onmessage = ({ data: { id, score, sampleRate } }) => {
  try {
    const samples = renderSound(score, sampleRate);
    scope.postMessage({ id, samples }, [samples.buffer]);
  } catch (error) {
    scope.postMessage({ id, samples: null, error: String(error) }, []);
  }
};
