/*
 * Has scores turned into samples by a worker. make posts an order under a new id and waits; the
 * worker's handlers settle it through the shared map of orders.
 */
import { host } from '../host';
import type { SoundAnswer, SoundOrder } from './soundWorker';
import type { SoundScore } from './synth';

/** Orders sounds from the worker; it starts with the first one. */
export class SoundMaker {
  private worker: Worker | null = null;
  /**
   * Holds an entry only while its order is unanswered.
   */
  private readonly orders = new Map<number, (answer: SoundAnswer) => void>();
  private nextId = 1;

  async make(score: SoundScore, sampleRate: number): Promise<Float32Array> {
    const worker = this.start();
    const order: SoundOrder = { id: this.nextId++, score, sampleRate };
    // This promise is never rejected by the handlers: failures arrive as answers without samples,
    // and make throws for them below.
    const answer = await new Promise<SoundAnswer>((resolve) => {
      this.orders.set(order.id, resolve);
      worker.postMessage(order);
    });
    if (!answer.samples) throw new Error(answer.error ?? 'no sound came back');
    return answer.samples;
  }

  private start(): Worker {
    if (this.worker) return this.worker;
    const worker = new Worker(new URL('./soundWorker.ts', import.meta.url), { type: 'module' });
    worker.onmessage = ({ data }: MessageEvent<SoundAnswer>) => {
      this.orders.get(data.id)?.(data);
      this.orders.delete(data.id);
    };
    worker.onerror = (event) => {
      event.preventDefault();
      host.warn('the sound worker failed:', event.message);
      // The error event names no order, so every pending one fails; otherwise their callers would
      // wait forever.
      for (const [id, resolve] of this.orders) resolve({ id, samples: null, error: 'the worker failed' });
      this.orders.clear();
    };
    this.worker = worker;
    return worker;
  }
}
