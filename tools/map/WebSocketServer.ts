/*
 * Accepts web socket connections on the loopback address and passes each complete text to one
 * listener, together with a way to answer. `listen` starts the HTTP server and decides on each
 * upgrade whether to refuse it or hand it to `accept`. From then on `accept` gathers the bytes of
 * that socket, `readFrame` cuts frames from them, and `frame` wraps what goes back. Bytes and
 * message parts belong to one connection; the set of sockets is shared, so that `close` can end
 * them.
 */
import { createHash } from 'node:crypto';
import { createServer, type IncomingMessage, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Duplex } from 'node:stream';

const KEY = '258EAFA5-E914-47DA-95CA-C5AB0DC85B11';
/** the whole mesh has half a megabyte */
const MOST = 64 * 1024 * 1024;

enum Code {
  more = 0,
  text = 1,
  close = 8,
  ping = 9,
  pong = 10,
}

interface Frame {
  code: number;
  last: boolean;
  data: Buffer;
  /** bytes that it took */
  size: number;
}

export interface Connection {
  send(text: string): void;
}

type Heard = (text: string, connection: Connection) => void;

/** Texts between a page and this machine's own tools: just as much of web sockets as that takes. */
export class WebSocketServer {
  private readonly sockets = new Set<Duplex>();

  private constructor(private readonly server: Server) {}

  /** `isWelcome` is asked with the address of the page that wants to connect */
  static async listen(port: number, isWelcome: (origin: string) => boolean, heard: Heard): Promise<WebSocketServer> {
    // Plain requests get 426, which tells the caller to upgrade.
    const server = createServer((_request, response) => response.writeHead(426).end());
    const made = new WebSocketServer(server);
    server.on('upgrade', (request, socket) => {
      // Set before anything is written: an error event without a listener would end the process.
      socket.on('error', () => socket.destroy());
      const key = request.headers['sec-websocket-key'];
      if (!key || !isWelcome(request.headers.origin ?? '')) socket.end('HTTP/1.1 403 Forbidden\r\n\r\n');
      else made.accept(request, socket, key, heard);
    });
    await new Promise<void>((resolve, reject) => {
      server.once('error', reject);
      server.listen(port, '127.0.0.1', resolve);
    });
    return made;
  }

  get port(): number {
    return (this.server.address() as AddressInfo).port;
  }

  async close(): Promise<void> {
    // The server's own close waits for open connections, so these have to go first.
    for (const socket of this.sockets) socket.destroy();
    await new Promise((resolve) => this.server.close(resolve));
  }

  private accept(_request: IncomingMessage, socket: Duplex, key: string, heard: Heard): void {
    // The page computes the same hash from the key it sent, and gives up the connection if the
    // answer differs.
    const answer = createHash('sha1').update(`${key}${KEY}`).digest('base64');
    socket.write(
      `HTTP/1.1 101 Switching Protocols\r\nUpgrade: websocket\r\nConnection: Upgrade\r\nSec-WebSocket-Accept: ${answer}\r\n\r\n`,
    );
    this.sockets.add(socket);
    socket.on('close', () => this.sockets.delete(socket));
    const connection = { send: (text: string) => void socket.write(frame(Code.text, Buffer.from(text))) };
    let rest: Buffer = Buffer.alloc(0);
    let parts: Buffer[] = [];
    socket.on('data', (data: Buffer) => {
      rest = Buffer.concat([rest, data]);
      // Data arrives in arbitrary pieces: one may hold several frames or just the start of one,
      // which stays in `rest` until more comes.
      for (let next = readFrame(rest); next; next = readFrame(rest)) {
        rest = rest.subarray(next.size);
        if (next.code === Code.close) socket.end(frame(Code.close, next.data));
        else if (next.code === Code.ping) socket.write(frame(Code.pong, next.data));
        else if (next.code === Code.text || next.code === Code.more) {
          // A text may be spread over several frames. It is decoded once joined, since a character
          // of several bytes may be cut between two of them.
          parts.push(next.data);
          if (!next.last) continue;
          const text = Buffer.concat(parts).toString('utf8');
          parts = [];
          heard(text, connection);
        }
      }
      // Counted after the loop, so that just unfinished frames and texts weigh against the limit.
      if (rest.length + parts.reduce((sum, part) => sum + part.length, 0) > MOST) socket.destroy();
    });
  }
}

/** the first frame of the bytes, once it is there as a whole; pages always mask theirs */
function readFrame(bytes: Buffer): Frame | null {
  // Two bytes of head and four of mask are the least that a masked frame takes.
  if (bytes.length < 6) return null;
  const short = bytes[1] & 127;
  // The short length 126 announces two more bytes of length, 127 eight more. A text of 300 bytes
  // has 126 here, a head of 4 and a size of 4 + 4 + 300 = 308.
  const head = short === 126 ? 4 : short === 127 ? 10 : 2;
  // Without this the longer lengths would be read past the end of the buffer, which throws.
  if (bytes.length < head + 4) return null;
  const length = short === 126 ? bytes.readUInt16BE(2) : short === 127 ? Number(bytes.readBigUInt64BE(2)) : short;
  const size = head + 4 + length;
  if (bytes.length < size) return null;
  const mask = bytes.subarray(head, head + 4);
  // A copy, so that unmasking leaves the received bytes as they are.
  const data = Buffer.from(bytes.subarray(head + 4, size));
  for (let i = 0; i < data.length; i++) data[i] ^= mask[i & 3];
  return { code: bytes[0] & 15, last: bytes[0] > 127, data, size };
}

function frame(code: Code, data: Buffer): Buffer {
  const { length } = data;
  // 125 bytes take a head of 2, 126 take 4, and 65536 take 10.
  const head = Buffer.alloc(length < 126 ? 2 : length < 65536 ? 4 : 10);
  // The top bit marks the last frame: answers go out in one piece, and unmasked, as the protocol
  // wants from a server.
  head[0] = 128 | code;
  head[1] = length < 126 ? length : length < 65536 ? 126 : 127;
  if (head.length === 4) head.writeUInt16BE(length, 2);
  else if (head.length === 10) head.writeBigUInt64BE(BigInt(length), 2);
  return Buffer.concat([head, data]);
}
