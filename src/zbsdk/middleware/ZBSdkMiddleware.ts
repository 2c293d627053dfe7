/*
 * Passes starts and requests from the page to the one manager and hands its result texts to a
 * single callback, turning exceptions from both calls into a logged `false`.
 */
import { ZBSdkManager } from '../core/ZBSdkManager';
import { ZBLog } from '../utils/ZBLog';

/** The SDK as the page sees it: start it, send it requests, receive its results. */
export class ZBSdkMiddleware {
  private static fOnResponseCallback: ((text: string) => void) | null = null;

  static initZbsdk(): boolean {
    return ZBSdkMiddleware.guard(() =>
      ZBSdkManager.getInstance().initZbsdk((text) => ZBSdkMiddleware.onResponse(text)),
    );
  }

  /** false when nobody took the request */
  static request(text: string): boolean {
    return ZBSdkMiddleware.guard(() => ZBSdkManager.getInstance().onRequest(text));
  }

  static isAllowStartGame(): boolean {
    return ZBSdkManager.getInstance().isAllowStartGame();
  }

  static registerOnResponseCallback(callback: (text: string) => void): void {
    // Replaces the earlier callback, so only the last one registered hears results; texts that
    // come before the first registration are dropped.
    ZBSdkMiddleware.fOnResponseCallback = callback;
  }

  static onResponse(text: string): void {
    ZBSdkMiddleware.fOnResponseCallback?.(text);
  }

  private static guard(call: () => unknown): boolean {
    try {
      // Only an exact `false` counts as a refusal; a call that returns nothing gives true.
      return call() !== false;
    } catch (error) {
      ZBLog.console.error(error);
      return false;
    }
  }
}

(globalThis as any).ZBSdkMiddleware = ZBSdkMiddleware;
