import path from 'node:path';
import type { WebSocketServer } from 'ws';
import { frameOf, SeasionWS, type Socket } from '../../src/zbframework/network/SeasionWS';
import { BY_HAND } from '../content/buildContent';
import { ResourceFolder } from './ResourceFolder';

/** Writes what the map editor saves: npm run map */

const PORT = 8082;
/** bytes of one request: the whole mesh has half a million */
const MOST = 64 * 1024 * 1024;
const LOOPBACK = /^https?:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/;

interface Connection {
  send(text: string): void;
}

/** Any page of the web could ask this machine; only the game that runs on it is heard. */
export async function startFileServer(folder: ResourceFolder, port = PORT): Promise<WebSocketServer> {
  // the map editor's own test needs no sockets
  const { WebSocketServer } = await import('ws');
  const verifyClient = ({ origin = '' }) => LOOPBACK.test(origin);
  const server = new WebSocketServer({ host: '127.0.0.1', port, maxPayload: MOST, verifyClient });
  server.on('connection', (socket) => {
    const read = readerFor(folder, socket);
    socket.on('message', (data) => read(data.toString('utf8')));
    socket.on('error', ({ message }) => console.error(message));
  });
  await new Promise<void>((done, fail) => server.once('listening', done).once('error', fail));
  return server;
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

/** The game only knows the usual port. */
export async function main([port = String(PORT)]: string[]): Promise<void> {
  const server = await startFileServer(new ResourceFolder(path.resolve(BY_HAND), path.resolve('generated')), +port);
  console.log(`The map editor can save now, at ws://127.0.0.1:${server.address().port}. Ctrl+C ends this.`);
}
