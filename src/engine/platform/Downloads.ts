import { host } from '../host';

export interface Wish {
  /** after this many lost answers it gives up */
  tries?: number;
  cache?: RequestCache;
}

interface Transfer {
  received: number;
  /** 0 while nobody has said how much there is */
  total: number;
  /** when the last byte came; nobody expects any before the request was sent */
  heard: number;
}

interface Waiting {
  url: string;
  send: () => void;
}

const TRIES = 3;
/**
 * Requests on their way at once. Of more each would take longer on a slow line, and what browsers hold back by themselves
 * seems to be silent.
 */
const MOST = 4;
/** the same for files that nobody waits for yet: a place stays free */
const MOST_AHEAD = 3;
const PAUSE = 400;
const LONGEST_PAUSE = 5000;
/** Milliseconds without a byte after which a request is given up. However slow a line is: what comes may come. */
const SILENCE = 15_000;
/** milliseconds without a byte after which the player is told */
const STALLED = 5000;

/** a try that may go well the next time */
class LostAnswer extends Error {}

/**
 * Fetches files over lines that are slow, break off in the middle of an answer, or fall silent. What somebody waits for
 * comes first, and of that what was asked for last: it is what the player looks at now.
 */
export class Downloads {
  private readonly queue: Waiting[] = [];
  private readonly sent = new Set<Waiting>();
  /** files that somebody waits for, by the order of their wishes */
  private readonly wishes = new Map<string, number>();
  private wishCount = 0;
  private readonly transfers = new Set<Transfer>();
  /** of the files that came since something was last under way */
  private finished = 0;

  /** whether a file is under way of which nothing has come for a while */
  get stalled(): boolean {
    const now = host.uptime() * 1000;
    for (const { heard } of this.transfers) if (now - heard >= STALLED) return true;
    return false;
  }

  /** bytes of all that is under way; `total` is 0 while a part of it is unknown */
  get progress(): { received: number; total: number } | null {
    if (!this.transfers.size) return null;
    let received = this.finished;
    let total = this.finished;
    let known = true;
    for (const transfer of this.transfers) {
      received += transfer.received;
      total += Math.max(transfer.total, transfer.received);
      known &&= transfer.total > 0;
    }
    return { received, total: known ? total : 0 };
  }

  /** somebody waits for this file now, whether it is under way or about to be */
  hurry(url: string): void {
    this.wishes.set(url, ++this.wishCount);
    queueMicrotask(() => this.sendNext());
  }

  async get(url: string, { tries: most = TRIES, cache = 'default' }: Wish = {}): Promise<Blob> {
    if (!this.transfers.size) this.finished = 0;
    const transfer: Transfer = { received: 0, total: 0, heard: Number.POSITIVE_INFINITY };
    this.transfers.add(transfer);
    try {
      for (let tries = 1; ; tries++) {
        const place = await this.waitForTurn(url);
        try {
          return await this.attempt(url, cache, transfer);
        } catch (error) {
          if (!(error instanceof LostAnswer) || tries >= most) throw error;
        } finally {
          this.sent.delete(place);
          this.sendNext();
        }
        await pause(Math.min(tries * PAUSE, LONGEST_PAUSE));
      }
    } finally {
      this.transfers.delete(transfer);
      this.finished += transfer.received;
      this.wishes.delete(url);
    }
  }

  private waitForTurn(url: string): Promise<Waiting> {
    return new Promise((resolve) => {
      const place = { url, send: () => resolve(place) };
      this.queue.push(place);
      // a screen that is just being made may wish for more, and more urgently
      queueMicrotask(() => this.sendNext());
    });
  }

  private sendNext(): void {
    const rank = ({ url }: Waiting) => this.wishes.get(url) ?? 0;
    const isWaitedFor = [...this.sent].some(rank);
    while (this.queue.length) {
      const next = this.queue.reduce((first, place) => (rank(place) > rank(first) ? place : first));
      if (this.sent.size >= (rank(next) ? MOST : MOST_AHEAD) || (isWaitedFor && !rank(next))) return;
      this.queue.splice(this.queue.indexOf(next), 1);
      this.sent.add(next);
      next.send();
    }
  }

  private async attempt(url: string, cache: RequestCache, transfer: Transfer): Promise<Blob> {
    const breaker = new AbortController();
    let limit = 0;
    const listen = () => {
      host.clearTimeout(limit);
      limit = host.setTimeout(() => breaker.abort(), SILENCE);
    };
    transfer.received = 0;
    transfer.heard = Math.min(transfer.heard, host.uptime() * 1000);
    listen();
    try {
      const answer = await fetch(url, { cache, signal: breaker.signal });
      if (!answer.ok) {
        const reason = `${url}: ${answer.status} ${answer.statusText}`;
        throw answer.status >= 500 || answer.status === 429 ? new LostAnswer(reason) : new Error(reason);
      }
      // a packed answer grows on its way in
      if (!answer.headers.get('content-encoding')) transfer.total = Number(answer.headers.get('content-length')) || 0;
      const parts: Uint8Array<ArrayBuffer>[] = [];
      const reader = answer.body?.getReader();
      for (let part = await reader?.read(); part && !part.done; part = await reader?.read()) {
        listen();
        parts.push(part.value);
        transfer.received += part.value.length;
        transfer.heard = host.uptime() * 1000;
      }
      return new Blob(parts, { type: answer.headers.get('content-type') ?? '' });
    } catch (error) {
      // browsers name a lost line in many ways, and all of them are type errors
      if (breaker.signal.aborted) throw new LostAnswer(`${url}: no answer`);
      throw error instanceof TypeError ? new LostAnswer(`${url}: ${error.message}`) : error;
    } finally {
      host.clearTimeout(limit);
    }
  }
}

/** ends early when the device is online again */
function pause(milliseconds: number): Promise<void> {
  return new Promise((resolve) => {
    const end = () => {
      host.clearTimeout(timer);
      globalThis.removeEventListener?.('online', end);
      resolve();
    };
    const timer = host.setTimeout(end, milliseconds);
    globalThis.addEventListener?.('online', end);
  });
}

export const downloads = new Downloads();
