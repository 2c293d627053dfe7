import { ZBLog } from '../utils/ZBLog';
import { zbHost } from '../ZBHost';
import { ZBSdkMiddleware } from './ZBSdkMiddleware';

type TextCallback = (text: string) => void;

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

  private static forwardResults(): void {
    ZBSdkMiddleware.registerOnResponseCallback((text) => ZAZuredeZaduvizedaHtml5.sendMsgToGame(text));
  }
}

(globalThis as any).ZBSDK = ZAZuredeZaduvizedaHtml5;
