import { host } from '../../../engine';
import { Manager, publish } from '../../../zbframework/manager/Manager';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { Base64Origin } from '../../../zbframework/utils/Base64Origin';
import { Timer } from '../../../zbframework/utils/Timer';
import { ZAZuredeZaduvizedaHtml5 } from '../../../zbsdk/middleware/ZAZuredeZaduvizedaHtml5';
import { zbHost } from '../../../zbsdk/ZBHost';
import { connectSdkHost } from './sdkHost';

/** the host app's class that takes requests on phones */
const HOST_CLASS = 'ZAZuredeZaduvizeda';

export type NativeRecord = Record<string, any>;

/**
 * Carries the game's requests to whatever answers them: the SDK in this page or a host app around it. Results wait in a
 * queue for the next tick, so that no answer ever arrives inside the call that asked for it.
 */
export class mgrNative extends Manager {
  static nativeCallbackPending: NativeRecord[] | null = null;
  private static bRegisterNativeCallback = false;

  static override init(): void {
    super.init();
    publish('JAVACALLBACK', (text?: string) => this.onHostText('JAVACALLBACK', text));
    publish('OCCALLBACK', (text?: string) => this.onHostText('OCCALLBACK', text));
    this.nativeCallbackPending = [];
    if (!this.bRegisterNativeCallback) {
      this.bRegisterNativeCallback = true;
      this.registerNativeCallback();
    }
    Timer.callLoop(1 / 60, () => this.onTimer(), true);
  }

  static registerNativeCallback(): void {
    if (this.isHtml5Platform()) {
      connectSdkHost();
      // first the receiver, then the start: the SDK may have something to say at once
      ZAZuredeZaduvizedaHtml5.init((text) => this.onResultText(text));
      ZAZuredeZaduvizedaHtml5.initZbsdk();
    } else if (zbHost.isAndroid()) {
      zbHost.callStatic(HOST_CLASS, 'setCallFuncName', 'JAVACALLBACK');
    }
  }

  static isHtml5Platform(): boolean {
    return ZAZuredeZaduvizedaHtml5.isEnabled();
  }

  static isAllowStartGame(): boolean {
    return !this.isHtml5Platform() || ZAZuredeZaduvizedaHtml5.isAllowStartGame();
  }

  /** The host's first word on the request, { `error` } when it was not taken, null when there is no host. */
  static callNative(name: 'sendMsgToSdk', data?: unknown): NativeRecord | null {
    try {
      const text = JSON.stringify(data || {});
      if (this.isHtml5Platform()) return JSON.parse(ZAZuredeZaduvizedaHtml5[name](text));
      if (!zbHost.isAndroid() && !zbHost.isApple()) return null;
      // class methods with an argument have a colon in their name there
      const method = zbHost.isApple() ? `${name}:` : name;
      return JSON.parse(zbHost.callStatic(HOST_CLASS, method, text) ?? 'null');
    } catch (error) {
      host.warn('mgrNative.callNative', name, error);
      return { error };
    }
  }

  static onNativeCallback(record: NativeRecord | null): void {
    if (record) this.nativeCallbackPending?.push(record);
  }

  /** Hands over everything that waits, and what comes in meanwhile. */
  static onTimer(): void {
    const pending = this.nativeCallbackPending ?? [];
    for (let responseData = pending.shift(); responseData; responseData = pending.shift()) {
      try {
        MsgHandler.sendMsg('MSG_NATIVE_CALLBACK', { responseData });
      } catch (error) {
        host.error('a result of the host could not be handled:', responseData.cmd, error);
      }
    }
  }

  private static onHostText(name: string, base64Text = ''): void {
    let text = base64Text;
    try {
      text = Base64Origin.decode(base64Text);
    } catch {
      host.warn(`${name} decode base64 faild! direct use base64JsonStr`);
    }
    this.onResultText(text);
  }

  private static onResultText(text: string): void {
    let record: NativeRecord;
    try {
      record = JSON.parse(text);
    } catch {
      host.warn('mgrNative: the result is no JSON', text);
      record = { text };
    }
    this.onNativeCallback(record);
  }
}
