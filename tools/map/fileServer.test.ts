/*
 * Runs the file server against real folders and a real socket, and looks at the disk after each
 * answer. Every test gets a fresh temporary root with a folder for placements and one for built
 * files, and a server on a free port. `open` connects as a page of a given origin and leaves its
 * socket in `line`, over which `ask` sends a request and waits for the answer; so `open` has to
 * come first. Afterwards clients, server and folders are taken down again.
 */
import {
  existsSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { WebSocket, type WebSocketServer } from 'ws';
import { frameOf } from '../../src/zbframework/network/SeasionWS';
import { startFileServer } from './fileServer';
import { ResourceFolder } from './ResourceFolder';

let root: string;
let server: WebSocketServer;
let line: WebSocket;

const file = (name: string) => path.join(root, name);
const json = (name: string) => JSON.parse(readFileSync(file(name), 'utf8'));

beforeEach(async () => {
  // The server logs what it does and what it refuses, which would clutter the test output.
  vi.spyOn(console, 'log').mockReturnValue();
  vi.spyOn(console, 'error').mockReturnValue();
  root = mkdtempSync(path.join(tmpdir(), 'resources-'));
  mkdirSync(file('built/cfg'), { recursive: true });
  mkdirSync(file('placed'));
  // Port 0 lets the system pick a free one, which `open` then asks of the server.
  server = await startFileServer(new ResourceFolder(file('placed'), file('built')), 0);
});
afterEach(async () => {
  // Open clients would keep the server from closing.
  for (const client of server.clients) client.terminate();
  await new Promise<void>((done) => server.close(done));
  rmSync(root, { recursive: true });
  vi.restoreAllMocks();
});

/** as a page of this address does; says how the server refuses, or nothing */
const open = (origin: string): Promise<string> =>
  new Promise((done) => {
    // A refusal arrives as an error and is resolved with its message, so tests can compare it.
    // Each call replaces `line`, and later requests go over the newest socket.
    line = new WebSocket(`ws://127.0.0.1:${server.address().port}`, { origin });
    line.on('open', () => done(''));
    line.on('error', ({ message }) => done(message));
  });

/** in some pieces that arrive one after another */
function ask(message: object, pieces = 1): Promise<string> {
  const text = frameOf(message);
  const heard = new Promise<string>((done) => {
    line.on('message', (data) => done(data.toString('utf8')));
  });
  // Both ends of a piece come from the same formula, so nothing is lost or doubled: 10 characters
  // in 3 pieces are cut at 3 and 6.
  for (let i = 0; i < pieces; i++) line.send(text.slice((text.length * i) / pieces, (text.length * (i + 1)) / pieces));
  return heard;
}

/**
 * Passing undefined as data brings in the default, so a test about missing data has to build its
 * request itself.
 */
const keep = (filePath: string, data: unknown = { a: 1 }) => ({ route: 'keepInFile', data: { filePath, data } });

describe('the file server', () => {
  it('hears only pages of this machine', async () => {
    expect(await open('http://localhost:5173')).toBe('');
    // The second begins like an allowed address, and the last two name no host at all.
    for (const origin of ['https://example.com', 'http://localhost.example.com', 'null', ''])
      expect(await open(origin), origin).toContain('401');
  });

  it('keeps and removes placements, whatever the pieces in which they come', async () => {
    await open('http://127.0.0.1:4000');
    const record = { name: 'posPub', parentNodeName: 'path_points-寻路点', prefabName: '', x: 4, y: 5 };
    // Three messages make one request; there is an answer once the last piece has completed it.
    await ask(keep('resources/cfg/prefabJsons/8_posPub.json', record), 3);
    expect(json('placed/8_posPub.json')).toEqual(record);
    // Nothing else may be left beside it, such as a file under a passing name.
    expect(readdirSync(file('placed'))).toEqual(['8_posPub.json']);
    await ask({ route: 'removeFile', data: { filePath: 'resources/cfg/prefabJsons/8_posPub.json', data: '' } });
    expect(existsSync(file('placed/8_posPub.json'))).toBe(false);
  });

  it('writes nothing over a file when there is nothing to write', async () => {
    writeFileSync(file('built/cfg/map.json'), '{"a":1}');
    await open('http://localhost:5173');
    for (const data of [undefined, null, '']) {
      const request = { route: 'keepInFile', data: { filePath: 'resources/cfg/map.json', data } };
      expect(await ask(request)).toContain('"error"');
    }
    // An error in the answer isn't enough: the old content must have survived.
    expect(json('built/cfg/map.json')).toEqual({ a: 1 });
  });

  it('gives the running game the new map under a new name', async () => {
    // Because the list names cfg/map, the new text goes to a file with a hash in its name and the
    // entry is changed. Without the entry it would be written to cfg/map.json.
    const list = { pages: [], frames: {}, files: { 'cfg/map': { type: 'json', url: 'cfg/map.old.json' } } };
    writeFileSync(file('built/assets.json'), JSON.stringify(list));
    writeFileSync(file('built/cfg/map.old.json'), '{}');
    await open('http://localhost:5173');
    await ask(keep('resources/cfg/map.json', { width: 3 }));
    const { url } = json('built/assets.json').files['cfg/map'];
    expect(url).not.toBe('cfg/map.old.json');
    expect(json(`built/${url}`)).toEqual({ width: 3 });
    // open pages may still ask for it
    expect(json('built/cfg/map.old.json')).toEqual({});
  });

  it.each([
    'resources/../../evil.json',
    'resources/cfg/evil.js',
    '/etc/evil.json',
    'evil.json',
    'resources/cfg/..\\evil.json',
    'resources/assets.json/../x.json',
    'resources/assets.json',
    'resources/cfg/away/evil.json',
    'resources/cfg/prefabJsons/link.json',
  ])('writes nothing to %s', async (filePath) => {
    // Both kinds of link are laid out: a folder on the way and the file itself. The last two paths
    // have valid names and fail just because of these.
    mkdirSync(file('outside'));
    writeFileSync(file('outside/secret.json'), 'mine');
    symlinkSync(file('outside'), file('built/cfg/away'));
    symlinkSync(file('outside/secret.json'), file('placed/link.json'));
    await open('http://localhost:5173');
    expect(await ask(keep(filePath))).toContain('"error"');
    expect(readdirSync(file('outside'))).toEqual(['secret.json']);
    expect(readFileSync(file('outside/secret.json'), 'utf8')).toBe('mine');
    // Paths that climb upwards would leave a new file here.
    expect(readdirSync(root).sort()).toEqual(['built', 'outside', 'placed']);
  });
});
