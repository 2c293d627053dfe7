import { host } from '../../engine';
import { NetworkWS } from './NetworkWS';
import type { SeasionWS } from './SeasionWS';

interface Message {
  route: string;
  data: unknown;
}

/** what the file server answers to each request */
interface Answer {
  filePath: string;
  /** why nothing was written */
  error?: string;
}

interface Waiting {
  route: string;
  filePath: string;
  done: (error: string | null) => void;
}

const PORT = 8082;

/** The developers' tools write files through a small server on the same machine; this is their only way to it. */
export class GameRemoteRouter {
  /** an attempt to reach the server is under way */
  static bLinking = false;
  private static linked: GameRemoteRouter | null = null;

  private readonly routes = new Map<string, (data: any) => void>();
  private waiting: Waiting[] = [];

  constructor(private readonly seasion?: SeasionWS) {
    if (!seasion) {
      host.error('没有设置seasion');
      return;
    }
    seasion.on('data', (message: Message) => {
      this.answer(message);
      this.routes.get(message?.route)?.(message.data);
    });
    seasion.on('close', () => this.end());
  }

  /** the link, or nothing while there is none: asking begins an attempt, so that a later question finds it */
  static get instance(): GameRemoteRouter | null {
    if (!GameRemoteRouter.linked) GameRemoteRouter.create();
    return GameRemoteRouter.linked;
  }

  static create(): void {
    if (GameRemoteRouter.linked || GameRemoteRouter.bLinking) return;
    GameRemoteRouter.bLinking = true;
    const seasion = NetworkWS.newSeasion('127.0.0.1', PORT);
    seasion.on('open', () => {
      GameRemoteRouter.linked = new GameRemoteRouter(seasion);
      GameRemoteRouter.bLinking = false;
    });
    seasion.on('error', () => {
      if (GameRemoteRouter.bLinking) host.warn('链接存档服务器失败!');
      GameRemoteRouter.bLinking = false;
    });
  }

  registerRouter(route: string, handler: (data: any) => void): void {
    if (route && handler) this.routes.set(route, handler);
  }

  /** false when the link has closed meanwhile */
  sendMsgToServer(message: Message): boolean {
    return this.seasion?.write(message) === true;
  }

  /** Replaces a file of the project by this value; resolves with what went wrong, or null once it is written. */
  keepInFile(filePath: string, data: unknown): Promise<string | null> {
    return this.request('keepInFile', filePath, data);
  }

  removeFile(filePath: string): Promise<string | null> {
    return this.request('removeFile', filePath, '');
  }

  private request(route: string, filePath: string, data: unknown): Promise<string | null> {
    return new Promise((done) => {
      this.waiting.push({ route, filePath, done });
      if (!this.sendMsgToServer({ route, data: { filePath, data } })) this.end();
    });
  }

  private answer({ route, data }: Message): void {
    const { filePath, error } = (data ?? {}) as Answer;
    const index = this.waiting.findIndex((one) => one.route === route && one.filePath === filePath);
    if (index >= 0) this.waiting.splice(index, 1)[0].done(error ?? null);
  }

  private end(): void {
    if (GameRemoteRouter.linked === this) GameRemoteRouter.linked = null;
    for (const { done } of this.waiting.splice(0)) done('服务器已断开');
  }
}
