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
import { connect, type Socket as Line } from 'node:net';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { frameOf } from '../../src/zbframework/network/SeasionWS';
import { startFileServer } from './fileServer';
import { ResourceFolder } from './ResourceFolder';
import type { WebSocketServer } from './WebSocketServer';

let root: string;
let server: WebSocketServer;
let line: Line;
let heard = '';

const file = (name: string) => path.join(root, name);
const json = (name: string) => JSON.parse(readFileSync(file(name), 'utf8'));

beforeEach(async () => {
  vi.spyOn(console, 'log').mockReturnValue();
  vi.spyOn(console, 'error').mockReturnValue();
  root = mkdtempSync(path.join(tmpdir(), 'resources-'));
  mkdirSync(file('built/cfg'), { recursive: true });
  mkdirSync(file('placed'));
  server = await startFileServer(new ResourceFolder(file('placed'), file('built')), 0);
});
afterEach(async () => {
  line?.destroy();
  await server.close();
  rmSync(root, { recursive: true });
  vi.restoreAllMocks();
});

/** what a page sends when it opens a socket */
async function open(origin: string): Promise<string> {
  heard = '';
  line = connect(server.port, '127.0.0.1');
  line.on('data', (data) => {
    heard += data.toString('utf8');
  });
  line.write(
    `GET / HTTP/1.1\r\nHost: 127.0.0.1\r\nUpgrade: websocket\r\nConnection: Upgrade\r\nSec-WebSocket-Key: dGhlIHNhbXBsZSBub25jZQ==\r\nSec-WebSocket-Version: 13\r\n${origin ? `Origin: ${origin}\r\n` : ''}\r\n`,
  );
  await expect.poll(() => heard).toContain('\r\n\r\n');
  return heard.slice(0, heard.indexOf('\r\n'));
}

/** masked, in pieces that arrive one after another */
async function ask(message: object, pieces = 1): Promise<string> {
  const data = Buffer.from(frameOf(message));
  const mask = Buffer.from([7, 19, 84, 201]);
  const head = Buffer.alloc(data.length < 126 ? 2 : 4);
  head[0] = 129;
  head[1] = 128 | (data.length < 126 ? data.length : 126);
  if (head.length === 4) head.writeUInt16BE(data.length, 2);
  const whole = Buffer.concat([head, mask, data.map((byte, i) => byte ^ mask[i & 3])]);
  heard = '';
  for (let i = 0; i < pieces; i++) {
    line.write(whole.subarray((whole.length * i) / pieces, (whole.length * (i + 1)) / pieces));
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
  await expect.poll(() => heard).toMatch(/\}\}$/);
  return heard;
}

const keep = (filePath: string, data: unknown = { a: 1 }) => ({ route: 'keepInFile', data: { filePath, data } });

describe('the file server', () => {
  it('hears only pages of this machine', async () => {
    expect(await open('http://localhost:5173')).toContain('101');
    expect(heard).toContain('s3pPLMBiTxaQ9kYGzzhZRbK+xOo=');
    for (const origin of ['https://example.com', 'http://localhost.example.com', 'null', ''])
      expect(await open(origin), origin).toContain('403');
  });

  it('keeps and removes placements, whatever the pieces in which they come', async () => {
    await open('http://127.0.0.1:4000');
    const record = { name: 'posPub', parentNodeName: 'path_points-寻路点', prefabName: '', x: 4, y: 5 };
    await ask(keep('resources/cfg/prefabJsons/8_posPub.json', record), 3);
    expect(json('placed/8_posPub.json')).toEqual(record);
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
    expect(json('built/cfg/map.json')).toEqual({ a: 1 });
  });

  it('gives the running game the new map under a new name', async () => {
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
    mkdirSync(file('outside'));
    writeFileSync(file('outside/secret.json'), 'mine');
    symlinkSync(file('outside'), file('built/cfg/away'));
    symlinkSync(file('outside/secret.json'), file('placed/link.json'));
    await open('http://localhost:5173');
    expect(await ask(keep(filePath))).toContain('"error"');
    expect(readdirSync(file('outside'))).toEqual(['secret.json']);
    expect(readFileSync(file('outside/secret.json'), 'utf8')).toBe('mine');
    expect(readdirSync(root).sort()).toEqual(['built', 'outside', 'placed']);
  });
});
