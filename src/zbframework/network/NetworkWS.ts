/*
 * Opens a web socket through the replaceable `open` and returns it wrapped in a `SeasionWS`, which
 * is already listening when the caller gets it.
 */
import { host } from '../../engine';
import { SeasionWS, type Socket } from './SeasionWS';

export class NetworkWS {
  /** how a socket is opened; tests bring their own */
  static open: (address: string) => Socket = (address) => new WebSocket(address);

  static newSeasion(hostName: string, port: number): SeasionWS {
    const address = `ws://${hostName}:${port}`;
    host.log('连接地址:', address);
    const seasion = new SeasionWS();
    seasion.setSocket(NetworkWS.open(address));
    return seasion;
  }
}
