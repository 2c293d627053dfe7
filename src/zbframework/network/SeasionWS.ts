import { EventEmitter, host } from '../../engine';

/** what is used of a web socket */
export interface Socket {
  readonly readyState: number;
  send(text: string): void;
  close(): void;
  addEventListener(type: string, listener: (event: any) => void): void;
}

const OPEN = 1;
const HEADER = /\{.+?\}/;

enum ReadState {
  header = 1,
  body = 2,
}

/**
 * A connection that sends and receives objects, each as the text of a head with the length of its body, and the body.
 * Lengths count characters as a text has them, not bytes. Raises "open", "close", "error" and "data".
 */
export class SeasionWS extends EventEmitter {
  socket: Socket | null = null;
  revDataBuffer = '';
  readState = ReadState.header;
  head = { dataLength: 0 };
  uuid = '';
  readonly instanceId = 0;

  setSocket(socket: Socket): void {
    this.socket = socket;
    socket.addEventListener('open', () => this.emit('open'));
    socket.addEventListener('close', () => this.emit('close'));
    socket.addEventListener('error', () => this.emit('error'));
    socket.addEventListener('message', ({ data }) => this.receive(String(data)));
  }

  setUuid(uuid: string): void {
    this.uuid = uuid;
  }

  /** false when nobody is there any more */
  write(message: object): boolean {
    if (this.socket?.readyState !== OPEN) return false;
    this.socket.send(frameOf(message));
    return true;
  }

  close(): void {
    this.socket?.close();
  }

  private receive(text: string): void {
    this.revDataBuffer += text;
    while (this.readHeader() && this.readBody());
  }

  private readHeader(): boolean {
    if (this.readState === ReadState.body) return true;
    const [header] = HEADER.exec(this.revDataBuffer) ?? [];
    if (!header) return false;
    this.revDataBuffer = this.revDataBuffer.replace(header, '');
    this.head = parsed(header) ?? { dataLength: 0 };
    this.readState = ReadState.body;
    return true;
  }

  private readBody(): boolean {
    const { dataLength } = this.head;
    if (this.revDataBuffer.length < dataLength) return false;
    const body = this.revDataBuffer.slice(0, dataLength);
    this.revDataBuffer = this.revDataBuffer.slice(dataLength);
    this.readState = ReadState.header;
    const message = parsed(body);
    if (message !== undefined) this.emit('data', message);
    return true;
  }
}

export function frameOf(message: object): string {
  const body = JSON.stringify(message);
  return JSON.stringify({ dataLength: body.length }) + body;
}

function parsed(text: string): any {
  try {
    return JSON.parse(text);
  } catch (error) {
    host.error('ST_READ_DATA error:', error);
    return undefined;
  }
}
