import { ZBLog } from '../utils/ZBLog';
import { ZBTimer } from '../utils/ZBTimer';
import { zbHost } from '../ZBHost';
import { ZBSdkMiddleware } from './ZBSdkMiddleware';

type TextCallback = (text: string) => void;

/** seconds between two looks at whether the game around the page may start */
const LOOK = 0.1;
/** the method that hears of the start and of results */
const METHOD = 'InitCallback';
const RECEIVER = 'ZBSdkHandler';

/** Stands in for the native host's controller where the SDK runs in the page. Texts in, texts out. */
export class ZAZuredeZaduvizedaHtml5 {
  private static fOnGameCallback: TextCallback | null = null;
  /** other code of the page that started the SDK for itself */
  private static mCallback: TextCallback | null = null;

  static init(callback: TextCallback): void {
    if (!ZAZuredeZaduvizedaHtml5.isEnabled()) {
      ZBLog.console.warn('ZAZuredeZaduvizedaHtml5.init !isEnabled()');
      return;
    }
    ZAZuredeZaduvizedaHtml5.fOnGameCallback = callback;
    ZAZuredeZaduvizedaHtml5.forwardResults();
  }

  static isEnabled(): boolean {
    return zbHost.isInPage();
  }

  static initZbsdk(): string {
    return JSON.stringify({ ret: ZBSdkMiddleware.initZbsdk() });
  }

  static sendMsgToSdk(text: string): string {
    return JSON.stringify({ ret: ZBSdkMiddleware.request(text) });
  }

  static sendMsgToGame(text: string): void {
    ZAZuredeZaduvizedaHtml5.fOnGameCallback?.(text);
    ZAZuredeZaduvizedaHtml5.mCallback?.(text);
  }

  static isAllowStartGame(): boolean {
    return ZBSdkMiddleware.isAllowStartGame();
  }

  /** For pages that use the SDK without the game. */
  static initSdk(callback: TextCallback): void {
    if (typeof callback !== 'function') {
      ZBLog.console.error('initSdk error: callback must be a Function');
      return;
    }
    ZAZuredeZaduvizedaHtml5.mCallback = callback;
    ZAZuredeZaduvizedaHtml5.forwardResults();
    ZBSdkMiddleware.initZbsdk();
  }

  // ---- for a game of another engine that embeds the page: it calls these, and hears through its own messages

  /** Starts the SDK; each message names the caller's `callbackId`, and the first one says that the game may start. */
  static InitSdk(callbackId: unknown): void {
    const tell = (type: 'init' | 'response', res: object) =>
      ZAZuredeZaduvizedaHtml5.SendMsgToGame(JSON.stringify({ callbackId, type, res: JSON.stringify(res) }), METHOD);
    ZBSdkMiddleware.registerOnResponseCallback((response) => tell('response', { response }));
    ZBSdkMiddleware.initZbsdk();
    ZBTimer.callLoop(LOOK, (timer) => {
      if (!ZBSdkMiddleware.isAllowStartGame()) return;
      timer.stop();
      tell('init', { bSuccess: true });
    });
  }

  static SendMsgToSdk(text: string): void {
    ZBLog.console.log('ZAZuredeZaduvizedaHtml5.SendMsgToSdk', text);
    ZBSdkMiddleware.request(text);
  }

  static SendMsgToGame(text: string, method: string, receiver = RECEIVER): void {
    const embedder = zbHost.getEmbedder();
    if (embedder) embedder.sendMessage(receiver, method, text);
    else ZBLog.console.error('ZAZuredeZaduvizedaHtml5.SendMsgToGame: no game around the page', receiver, method);
  }

  // such a game may ask for files; a page has none
  static ReadFile(_path: string, _data: unknown): void {}
  static WriteFile(_path: string, _data: unknown): void {}
  static DeleteFile(_path: string): void {}

  private static forwardResults(): void {
    ZBSdkMiddleware.registerOnResponseCallback((text) => ZAZuredeZaduvizedaHtml5.sendMsgToGame(text));
  }
}

(globalThis as any).ZBSDK = ZAZuredeZaduvizedaHtml5;
