import type { SceneNode } from '../engine';

export interface ZBHttpRequest {
  url: string;
  /** a form text; with it the request is a POST */
  body?: string;
  signal: AbortSignal;
}

/** The part of a WebSocket that the SDK uses. */
export interface ZBSocket {
  onopen: ((event: any) => void) | null;
  onmessage: ((event: { data: any }) => void) | null;
  onclose: ((event: any) => void) | null;
  onerror: ((event: any) => void) | null;
  close(): void;
}

/** A game of another engine that holds this page inside itself. */
export interface ZBEmbedder {
  sendMessage(receiver: string, method: string, text: string): void;
}

/** Everything the SDK layer needs of the platform it runs on. The game fills it in before the SDK starts. */
export interface ZBHost {
  /** web pages and mini-game runtimes, where the SDK itself runs in the page */
  isInPage(): boolean;
  isAndroid(): boolean;
  isApple(): boolean;
  /** calls a method of a native class with one text and gives its text back */
  callStatic(className: string, method: string, text: string): string | null;
  /** milliseconds since 1970 */
  now(): number;
  random(): number;
  setInterval(callback: () => void, ms: number): number;
  clearInterval(id: number): void;
  /** null where the host keeps nothing; reads and writes may throw */
  storage: { getItem(key: string): string | null; setItem(key: string, value: string): void } | null;
  /** the reply's text; rejects when there is none or when its status tells a failure */
  fetchText(request: ZBHttpRequest): Promise<string>;
  /**
   * Runs a script of the web in the page, and says when it has loaded; the result takes its element away. Throws when
   * somebody on the way could have changed the script.
   */
  loadScript(address: string, onLoad: () => void, bAnonymous: boolean): () => void;
  /** throws where no socket can be opened */
  openSocket(address: string): ZBSocket;
  /** each real change between shown and hidden is reported once */
  watchPage(onShow: () => void, onHide: () => void): void;
  /** into the device's clipboard; false when the host refuses */
  copyText(text: string): boolean;
  /** what the device's clipboard holds; rejects when the host or the player refuses */
  readText(): Promise<string>;
  /** hands a text to the player's other apps and tells whether it was sent; null where the host can't */
  share: ((text: string) => Promise<boolean>) | null;
  /** null where nobody has embedded the page */
  getEmbedder(): ZBEmbedder | null;
  /** blocking question with OK and Cancel */
  confirm(text: string): boolean;
  alert(text: string): void;
  /** the node that covers the running scene; the SDK's panels lie on it. Left out where the game's engine is missing */
  getCanvas?: () => SceneNode | null;
  /** the stage of a second engine, for hosts whose games run on that */
  getStageRoot?: () => SceneNode | null;
  /** pixels of the page that the game fills */
  getScreenSize(): { width: number; height: number };
  /** lets the player keep a text as a file */
  saveFile(name: string, text: string): void;
  console: Pick<Console, 'info' | 'log' | 'warn' | 'error'>;
}

export const zbHost: ZBHost = {
  isInPage: () => true,
  isAndroid: () => false,
  isApple: () => false,
  callStatic: () => null,
  now: () => Date.now(),
  random: () => Math.random(),
  setInterval: (callback, ms) => setInterval(callback, ms) as unknown as number,
  clearInterval: (id) => clearInterval(id),
  storage: null,
  fetchText: () => Promise.reject(new Error('no network')),
  loadScript: () => {
    throw new Error('no page');
  },
  openSocket: () => {
    throw new Error('no sockets');
  },
  watchPage: () => {},
  copyText: () => false,
  readText: () => Promise.reject(new Error('no clipboard')),
  share: null,
  getEmbedder: () => null,
  confirm: () => true,
  alert: () => {},
  getScreenSize: () => ({ width: 0, height: 0 }),
  saveFile: () => {},
  console,
};

export function installZBHost(parts: Partial<ZBHost>): void {
  Object.assign(zbHost, parts);
}
