/*
 * Opens one socket to a debug console and shows testers a line while it is connected. The start
 * method picks the address and does nothing if a socket is already held; closing lets go of the
 * socket at once. The socket's handlers keep the held reference and the line in step, and messages
 * received are just logged.
 */
import { ZBLog } from '../utils/ZBLog';
import { type ZBSocket, zbHost } from '../ZBHost';
import { sdk } from './sdk';
import { ZBConfig } from './ZBConfig';
import { ZBStorageManager } from './ZBStorageManager';

/**
 * Names both the stored address and the line among the debug information.
 */
const KEY = 'console_lan_id';

/** Link to a debug console in the local network, for testers who stored its address. */
export class ZBLanConsole {
  private static socketingWS: ZBSocket | null = null;

  static _start_console_print_LAN(): void {
    if (ZBLanConsole.socketingWS) return;
    const configured: string = ZBConfig.get('s_sdk_lan_debug_address') ?? '';
    // A stored address goes before the configured one, which counts only with more than 10
    // characters.
    const address = ZBStorageManager.getInstance().getStorage(KEY) || (configured.length > 10 ? configured : '');
    ZBLog.console.log('console_lan_id:', address);
    if (!address) {
      ZBLog.console.log('不支持WebSocket局域网调试');
      return;
    }
    ZBLog.console.log('支持WebSocket局域网调试');
    // A socket that can't be opened is logged, and the SDK's start goes on.
    try {
      ZBLanConsole.connect(`ws://${address}:3002/websocket/test`);
    } catch (error) {
      ZBLog.console.log('局域网调试错误:', error);
    }
  }

  static _close_console_print_LAN(): void {
    ZBLanConsole.socketingWS?.close();
    // Cleared without waiting for the socket's own report, so a new link can be started right
    // away.
    ZBLanConsole.socketingWS = null;
  }

  private static connect(address: string): void {
    const socket = zbHost.openSocket(address);
    ZBLanConsole.socketingWS = socket;
    const forget = () => {
      // an old socket may report its end after a new one was opened
      if (ZBLanConsole.socketingWS && ZBLanConsole.socketingWS !== socket) return;
      // Harmless when repeated: a failing socket may report both an error and its close, and the
      // second call finds nothing left to remove.
      ZBLanConsole.socketingWS = null;
      sdk().moduleCheckerManager.removeDebugInfo(KEY);
    };
    socket.onopen = () => {
      ZBLog.console.log('Connection open ...');
      sdk().moduleCheckerManager.addDebugInfo(KEY, '已开启局域网调试');
    };
    socket.onmessage = (event) => ZBLog.console.log(`Received Message:${event.data}`);
    socket.onclose = () => {
      ZBLog.console.log('Connection closed');
      forget();
    };
    socket.onerror = (event) => {
      ZBLog.console.error('Connection onerror:', event);
      forget();
    };
  }
}
