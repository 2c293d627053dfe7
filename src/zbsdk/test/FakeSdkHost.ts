import { vi } from 'vitest';
import type { SceneNode } from '../../engine';
import { host } from '../../engine/host';
import { FakeHost } from '../../engine/test/FakeHost';
import type { ZBHost, ZBHttpRequest, ZBSocket } from '../ZBHost';

type Reply = string | Error | null;

/** A platform stepped by hand: clock, storage, servers, page events and a tester who answers questions. */
export class FakeSdkHost {
  readonly clock = new FakeHost();
  readonly requests: { url: string; body?: string }[] = [];
  readonly sockets: (ZBSocket & { address: string })[] = [];
  /** those whose elements are in the page */
  readonly scripts = new Set<{ address: string; onLoad: () => void }>();
  readonly questions: string[] = [];
  readonly alerts: string[] = [];
  /** what the panels are drawn on */
  canvas: SceneNode | null = null;
  /** what the player was given to keep */
  readonly files = new Map<string, string>();
  /** what the tester says to a question */
  confirm: (text: string) => boolean = () => true;
  /** the reply to a request; null leaves it without an answer */
  server: (request: ZBHttpRequest) => Reply = () => new Error('no network');
  storage: ZBHost['storage'] = this.clock.storage;
  share: ZBHost['share'] = null;
  /** the device's own; null where pages may not touch it */
  clipboard: string | null = '';
  /** receiver, method and text of what a game around the page has heard; null where there is none */
  embedded: [string, string, string][] | null = null;
  onShow = () => {};
  onHide = () => {};
  private readonly timers: number[] = [];

  /** milliseconds; lets replies arrive on the way */
  async advance(ms: number): Promise<void> {
    await this.settle();
    for (let left = ms; left > 0; left -= 50) {
      this.clock.advance(Math.min(left, 50));
      await this.settle();
    }
  }

  /** lets replies arrive that are already on their way */
  async settle(): Promise<void> {
    for (let i = 0; i < 10; i++) await null;
  }

  /** what a page gets that opens now; the timers of the page before it are gone */
  parts(): ZBHost {
    this.clock.install();
    for (const id of this.timers.splice(0)) host.clearInterval(id);
    return {
      isInPage: () => true,
      isAndroid: () => false,
      isApple: () => false,
      callStatic: () => null,
      now: () => this.clock.time,
      random: () => host.random(),
      setInterval: (callback, ms) => {
        const id = host.setInterval(callback, ms);
        this.timers.push(id);
        return id;
      },
      clearInterval: (id) => host.clearInterval(id),
      storage: this.storage,
      share: this.share,
      fetchText: (request) => this.reply(request),
      loadScript: (address, onLoad) => {
        const script = { address, onLoad };
        this.scripts.add(script);
        return () => void this.scripts.delete(script);
      },
      openSocket: (address) => this.openSocket(address),
      watchPage: (onShow, onHide) => {
        this.onShow = onShow;
        this.onHide = onHide;
      },
      copyText: (text) => {
        if (this.clipboard !== null) this.clipboard = text;
        return this.clipboard !== null;
      },
      readText: async () => this.clipboard ?? Promise.reject(new Error('refused')),
      getEmbedder: () => (this.embedded ? { sendMessage: (...message) => void this.embedded?.push(message) } : null),
      confirm: (text) => {
        this.questions.push(text);
        return this.confirm(text);
      },
      alert: (text) => void this.alerts.push(text),
      getCanvas: () => this.canvas,
      getScreenSize: () => ({ width: this.canvas?.width ?? 0, height: this.canvas?.height ?? 0 }),
      saveFile: (name, text) => void this.files.set(name, text),
      console,
    };
  }

  private reply(request: ZBHttpRequest): Promise<string> {
    this.requests.push({ url: request.url, body: request.body });
    const reply = this.server(request);
    if (reply === null) return new Promise(() => {});
    return reply instanceof Error ? Promise.reject(reply) : Promise.resolve(reply);
  }

  private openSocket(address: string): ZBSocket {
    const socket = { address, onopen: null, onmessage: null, onclose: null, onerror: null, close: vi.fn() };
    this.sockets.push(socket);
    return socket;
  }
}
