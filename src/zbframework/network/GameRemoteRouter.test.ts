/*
 * Tests the link to the file server from `GameRemoteRouter` down to the text on the wire, with
 * `FakeSocket` in place of a web socket. The router keeps its link and its attempt in static
 * fields, which outlive a test. Each test therefore ends by closing or failing its last socket, so
 * that the next one can begin an attempt of its own.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { FakeHost } from '../../engine/test/FakeHost';
import { GameRemoteRouter } from './GameRemoteRouter';
import { NetworkWS } from './NetworkWS';
import { frameOf, type Socket } from './SeasionWS';

/** a server's end of the line */
class FakeSocket implements Socket {
  /**
   * Follows the numbers of a web socket: 0 while connecting, 1 open, 3 closed. `SeasionWS.write`
   * sends only at 1.
   */
  readyState = 0;
  readonly sent: string[] = [];
  private readonly listeners: Record<string, (event: object) => void> = {};

  addEventListener(type: string, listener: (event: object) => void): void {
    // Keeps one listener per type, which is enough because `setSocket` adds one of each.
    this.listeners[type] = listener;
  }
  send(text: string): void {
    this.sent.push(text);
  }
  close(): void {
    this.readyState = 3;
    this.listeners.close({});
  }
  open(): void {
    this.readyState = 1;
    this.listeners.open({});
  }
  fail(): void {
    this.listeners.error({});
    this.close();
  }
  say(...texts: string[]): void {
    for (const data of texts) this.listeners.message({ data });
  }
}

let fake: FakeHost;
let sockets: FakeSocket[];
beforeEach(() => {
  fake = new FakeHost().install();
  sockets = [];
  NetworkWS.open = () => {
    const socket = new FakeSocket();
    sockets.push(socket);
    return socket;
  };
});

/** a link of its own for each test */
function link(): { router: GameRemoteRouter; socket: FakeSocket } {
  GameRemoteRouter.create();
  const [socket] = sockets;
  socket.open();
  return { router: GameRemoteRouter.instance!, socket };
}

const answer = (route: string, filePath: string, error?: string) => frameOf({ route, data: { filePath, error } });

describe('the link to the file server', () => {
  it('is tried once at a time, and again after a failure', () => {
    expect(GameRemoteRouter.instance).toBeNull();
    expect(GameRemoteRouter.instance).toBeNull();
    // The first question opened a socket and the second found `bLinking` set, so there is still
    // just one.
    expect(sockets).toHaveLength(1);
    sockets[0].fail();
    expect(fake.logs.map(({ text }) => text)).toContain('链接存档服务器失败!');
    expect(GameRemoteRouter.instance).toBeNull();
    sockets[1].open();
    expect(GameRemoteRouter.instance).not.toBeNull();
    sockets[1].close();
  });

  it('says a file is written when the server says so', async () => {
    const { router, socket } = link();
    let result: string | null | undefined;
    const saving = router.keepInFile('resources/a.json', { 层: '寻路点' }).then((error) => {
      result = error;
    });
    // The lazy group stops at the first closing brace, which ends the head; the rest is the body.
    const [, head, body] = /^(\{.+?\})(.*)$/.exec(socket.sent[0])!;
    expect(JSON.parse(head)).toEqual({ dataLength: body.length });
    expect(JSON.parse(body)).toEqual({
      route: 'keepInFile',
      data: { filePath: 'resources/a.json', data: { 层: '寻路点' } },
    });
    // The route fits but the path doesn't, so the request for a.json must go on waiting.
    socket.say(answer('keepInFile', 'resources/b.json'));
    await Promise.resolve();
    expect(result).toBeUndefined();
    // two answers in one message, the second of them torn apart
    const mine = answer('keepInFile', 'resources/a.json', '磁盘满了');
    // The first nine characters, {"dataLen, have no closing brace, so they stay in the buffer
    // until the next message completes the head.
    socket.say(answer('keepInFile', 'resources/c.json') + mine.slice(0, 9), mine.slice(9));
    await saving;
    expect(result).toBe('磁盘满了');
    socket.close();
  });

  it('notices when the server is gone', async () => {
    const { router, socket } = link();
    const saving = router.keepInFile('resources/a.json', {});
    socket.close();
    expect(await saving).toBeTruthy();
    // The socket is at 3, so `write` refuses and the request ends at once, without a second text
    // in `sent`.
    expect(await router.removeFile('resources/a.json')).toBeTruthy();
    expect(socket.sent).toHaveLength(1);
    expect(GameRemoteRouter.instance).toBeNull();
    // Asking for the instance began a new attempt; failing it clears `bLinking`.
    sockets[1].fail();
  });
});
