import path from 'node:path';
import { frameOf, SeasionWS, type Socket } from '../../src/zbframework/network/SeasionWS';
import { BY_HAND } from '../content/buildContent';
import { ResourceFolder } from './ResourceFolder';
import { type Connection, WebSocketServer } from './WebSocketServer';

/** Writes what the map editor saves: npm run map */

const PORT = 8082;
const LOOPBACK = /^https?:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/;

/** Any page of the web could ask this machine; only the game that runs on it is heard. */
export function startFileServer(folder: ResourceFolder, port = PORT): Promise<WebSocketServer> {
  const readers = new WeakMap<Connection, (text: string) => void>();
  return WebSocketServer.listen(
    port,
    (origin) => LOOPBACK.test(origin),
    (text, connection) => {
      let read = readers.get(connection);
      if (!read) {
        read = readerFor(folder, connection);
        readers.set(connection, read);
      }
      read(text);
    },
  );
}

/** the same frames as in the game, from the other end */
export function readerFor(folder: ResourceFolder, connection: Connection): (text: string) => void {
  let read: (text: string) => void = () => {};
  const socket: Socket = {
    readyState: 1,
    send: (text) => connection.send(text),
    close: () => {},
    addEventListener: (type, listener) => {
      if (type === 'message') read = (data) => listener({ data });
    },
  };
  const seasion = new SeasionWS();
  seasion.setSocket(socket);
  seasion.on('data', (request) => connection.send(frameOf(answer(folder, request))));
  return (text) => read(text);
}

function answer(folder: ResourceFolder, request: any): object {
  const { route, data } = request ?? {};
  const filePath = data?.filePath;
  try {
    if (route === 'keepInFile') folder.keep(filePath, data.data);
    else if (route === 'removeFile') folder.remove(filePath);
    else throw new Error('there is no such route');
    console.log(route, filePath);
    return { route, data: { filePath } };
  } catch (error) {
    console.error(route, filePath, (error as Error).message);
    return { route, data: { filePath, error: (error as Error).message } };
  }
}

export async function main(): Promise<void> {
  await startFileServer(new ResourceFolder(path.resolve(BY_HAND), path.resolve('generated')));
  console.log('The map editor can save now. Ctrl+C ends this.');
}
