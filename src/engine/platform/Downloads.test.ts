/*
 * Tries the downloads against made-up servers under fake timers, so minutes of waiting take no
 * time. Before each test the host's clock is tied to the faked date and a new Downloads is made;
 * afterwards host, timers and globals are put back. A test puts its server in place of `fetch`,
 * asks for files, moves the time on and looks at answers, calls and progress.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { host, installHost } from '../host';
import { Downloads } from './Downloads';

const before = { ...host };
let downloads: Downloads;

beforeEach(() => {
  vi.useFakeTimers();
  installHost({ uptime: () => Date.now() / 1000 });
  downloads = new Downloads();
});
afterEach(() => {
  installHost(before);
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const lost = () => Promise.reject(new TypeError('Failed to fetch'));
const file = () => Promise.resolve(new Response('file'));

/** a server that sends a byte from time to time, and falls silent after some */
function dripping(seconds: number, bytes: number, ends = true) {
  return (_url: string, { signal }: RequestInit) => {
    let sent = 0;
    const body = new ReadableStream<Uint8Array>({
      // An abort has to make the pending read fail, or a silent answer would never be given up.
      start: (stream) => signal?.addEventListener('abort', () => stream.error(signal.reason)),
      pull: async (stream) => {
        // With `ends` false the last pull never settles: the stream stays open and brings nothing
        // more.
        if (sent === bytes) {
          if (ends) stream.close();
          else await new Promise(() => {});
          return;
        }
        await new Promise((resolve) => setTimeout(resolve, seconds * 1000));
        sent++;
        stream.enqueue(new Uint8Array([65]));
      },
    });
    return Promise.resolve(new Response(body, { headers: { 'content-length': '9' } }));
  };
}

function serve(...answers: ((url: string, options: RequestInit) => Promise<Response>)[]) {
  // Answers are used up in turn, and the last one serves all further calls.
  const fetch = vi.fn((url: string, options: RequestInit) =>
    (answers.length > 1 ? answers.shift()! : answers[0])(url, options),
  );
  vi.stubGlobal('fetch', fetch);
  return fetch;
}

test('a picture waits for the network however long it is away, and comes at once when it is back', async () => {
  // Takes the place of the window's events, so that the test decides when the line is back.
  const line = new EventTarget();
  vi.stubGlobal('addEventListener', line.addEventListener.bind(line));
  vi.stubGlobal('removeEventListener', line.removeEventListener.bind(line));
  serve(lost);
  const picture = downloads.get('a.webp', { tries: Infinity });
  await vi.advanceTimersByTimeAsync(4000);
  expect(downloads.stalled).toBe(false);
  // New tries don't start the count anew: the silence is measured from the first request.
  await vi.advanceTimersByTimeAsync(600_000);
  expect(downloads.stalled).toBe(true);
  const fetch = serve(file);
  // Cuts the pause short, so the file comes without moving the time.
  line.dispatchEvent(new Event('online'));
  expect(await (await picture).text()).toBe('file');
  expect(fetch).toHaveBeenCalledTimes(1);
  expect(downloads.stalled).toBe(false);
});

test.each([
  ['three lost answers end it', lost, 3],
  ['a server that is busy is asked again', () => Promise.resolve(new Response('', { status: 503 })), 3],
  ['a file that does not exist is not', () => Promise.resolve(new Response('', { status: 404 })), 1],
])('other files come soon or never: %s', async (_name, answer, tries) => {
  const fetch = serve(answer);
  // Set up before the time moves on, or the rejection would come with nobody listening.
  const failed = expect(downloads.get('a.json')).rejects.toThrow('a.json');
  // Between three tries lie pauses of 400 and 800 ms, well within this.
  await vi.advanceTimersByTimeAsync(10_000);
  await failed;
  expect(fetch).toHaveBeenCalledTimes(tries);
});

test('a slow answer may take its time, a silent one is asked for again', async () => {
  serve(dripping(10, 9));
  const slow = downloads.get('slow');
  await vi.advanceTimersByTimeAsync(45_000);
  // Bytes came at 10, 20, 30 and 40 seconds. Each gap stays under the 15 seconds after which a
  // request is given up.
  expect(downloads.progress).toEqual({ received: 4, total: 9 });
  await vi.advanceTimersByTimeAsync(50_000);
  expect((await slow).size).toBe(9);
  const fetch = serve(dripping(1, 2, false), file);
  const silent = downloads.get('silent');
  // The last byte comes after 2 seconds, the request is given up at 17, and the next one follows
  // 0.4 seconds later.
  await vi.advanceTimersByTimeAsync(20_000);
  expect(await (await silent).text()).toBe('file');
  expect(fetch).toHaveBeenCalledTimes(2);
});

test('a slow line brings what is waited for first, and of that what was asked for last', async () => {
  const sent: string[] = [];
  const answers = new Map<string, () => void>();
  serve((url) => {
    sent.push(url);
    return new Promise((resolve) => answers.set(url, () => resolve(new Response(url))));
  });
  const ask = (...urls: string[]) => Promise.all(urls.map((url) => downloads.get(url)));
  const answer = async (...urls: string[]) => {
    sent.length = 0;
    for (const url of urls) answers.get(url)!();
    await vi.advanceTimersByTimeAsync(0);
    return [...sent];
  };
  const ahead = ask('portraits', 'night', 'sleep', 'phone', 'plan');
  await vi.advanceTimersByTimeAsync(0);
  // nobody waits for them: a place on the line stays free
  expect(sent.splice(0)).toEqual(['portraits', 'night', 'sleep']);
  const wanted = ['bag', 'shop', 'river', 'houses', 'people'];
  const street = ask(...wanted);
  for (const url of wanted) downloads.hurry(url);
  await vi.advanceTimersByTimeAsync(0);
  // Three are on their way already, so one place of four is left, and the latest wish takes it.
  expect(sent).toEqual(['people']);
  downloads.hurry('phone');
  // Two places are free again: phone has the latest wish now, and houses the latest of the rest.
  expect(await answer('people', 'night')).toEqual(['phone', 'houses']);
  expect(await answer('portraits', 'sleep')).toEqual(['river', 'shop']);
  // a file that waits for its turn is no silent one
  await vi.advanceTimersByTimeAsync(4000);
  expect(downloads.stalled).toBe(false);
  expect(await answer('houses', 'shop', 'river')).toEqual(['bag']);
  // Nobody has wished for plan, so it waits as long as bag is under way, even with places free.
  expect(await answer('phone')).toEqual([]);
  expect(await answer('bag')).toEqual(['plan']);
  await answer('plan');
  expect([await street, await ahead].flat()).toHaveLength(10);
});
