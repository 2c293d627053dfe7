/*
 * Runs the README's commands as child processes in a temporary copy of the project and looks for a
 * sign that each works: an answer over the network, a file or some printed words. The copy is made
 * once and shared, so what one command leaves behind is there for the next. `start` notes its
 * child in `running`, and the hook after each test kills whatever still runs there, so commands
 * have to follow one another. A further test compares the table of commands with the README
 * itself.
 */
import { type ChildProcess, spawn } from 'node:child_process';
import { cpSync, existsSync, mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { WebSocket } from 'ws';
import { frameOf } from '../src/zbframework/network/SeasionWS';

/** What the README names, each as a process of its own in a copy of the project: it answers, or does its work. */

/** these are what runs right now, or what it has done before */
const RUNNING = ['npm test', 'npm run lint', 'npm run types', 'npx vitest run'];

/** so that nobody's packages, built page or noted numbers change */
const COPIED = ['.gitignore', 'content', 'generated', 'src', 'tests', 'tools'];
/**
 * Copied although it lies in node_modules, so that what the commands write there stays in the
 * copy.
 */
const CACHE = 'node_modules/.cache';

let folder: string;
/**
 * Holds the latest child only: a second start while the first still runs would leave the first one
 * without anybody to end it.
 */
let running: ChildProcess | undefined;

beforeAll(() => {
  folder = mkdtempSync(path.join(tmpdir(), 'commands-'));
  const files = readdirSync('.').filter((name) => /\.(json|ts|html|md)$/.test(name));
  // A real folder with one link per package. A single link for the whole would send writes to the
  // cache back into the project.
  mkdirSync(path.join(folder, 'node_modules'));
  for (const name of [...COPIED, ...files, CACHE, 'node_modules/.package-lock.json'])
    cpSync(name, path.join(folder, name), { recursive: true, preserveTimestamps: true });
  // Other names with a dot are passed over: the cache is copied already, and a link to a place
  // that is taken throws.
  for (const name of readdirSync('node_modules'))
    if (name === '.bin' || !name.startsWith('.'))
      symlinkSync(path.resolve('node_modules', name), path.join(folder, 'node_modules', name));
});
afterEach(end);
// Removing the folder takes away the links, not the packages they point to.
afterAll(() => rmSync(folder, { recursive: true, force: true }));

/** with all that it has started */
function end(): void {
  // A negative pid means the whole process group, which the child leads because it is spawned
  // detached. Killing npm alone would leave its server running.
  if (running?.pid && running.exitCode === null) process.kill(-running.pid, 'SIGKILL');
  running = undefined;
}

/** Waits for these words, or where none are given for a good end. Returns what was said. */
function start(command: string, words?: RegExp, env: NodeJS.ProcessEnv = {}): Promise<string> {
  // a test's own surroundings aren't a developer's
  const own = Object.entries(process.env).filter(
    ([name]) => !/^(NODE_ENV|VITE|VITEST.*|TEST|FORCE_COLOR|npm_.*)$/.test(name),
  );
  const [program, ...args] = command.split(' ');
  const child = spawn(program, args, {
    cwd: folder,
    env: { ...Object.fromEntries(own), NO_COLOR: '1', ...env },
    detached: true,
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  running = child;
  return new Promise((done, fail) => {
    let said = '';
    const hear = (text: Buffer) => {
      said += text;
      // Output comes in pieces, so all of it so far is tested. A pattern that asks for a space
      // after the port can't match a number cut in half.
      if (words?.test(said)) done(said);
    };
    child.stdout.on('data', hear);
    child.stderr.on('data', hear);
    child.on('error', fail);
    // Where words are awaited, even an end with 0 is a failure. Once they were heard the promise
    // is settled, and a later end changes nothing.
    child.on('close', (code) =>
      code || words ? fail(new Error(`${command} ended with ${code}:\n${said}`)) : done(said),
    );
  });
}

/** the first address that a server tells, as one asks for it */
const addressIn = (said: string) => /(http|ws):\/\/(localhost|127\.0\.0\.1):\d+/.exec(said)![0];
const ask = async (url: string) => (await fetch(url)).text();

const COMMANDS: Record<string, () => Promise<void>> = {
  async 'npm start'() {
    // Port 0 lets the system pick a free one, so the address has to be read from the output.
    const address = addressIn(await start('npm start', /Local: .*\d\/?\s/, { PORT: '0' }));
    expect(await ask(address)).toContain('watch.js');
  },
  async 'npm run dev'() {
    const address = addressIn(await start('npm run dev -- --port 0', /Local: .*\d\/?\s/));
    expect(await ask(`${address}/src/main.ts`)).toContain('vLoadingScene');
  },
  async 'npm run map'() {
    const address = addressIn(await start('npm run map 0', /at ws:.*\. /));
    const line = new WebSocket(address, { origin: 'http://localhost:5173' });
    // Listens before anything is sent, so the answer can't be missed.
    const answered = new Promise<void>((done, fail) => line.on('message', () => done()).on('error', fail));
    const filePath = 'resources/cfg/prefabJsons/8_posPub.json';
    const data = { name: 'posPub', parentNodeName: 'path_points-寻路点', prefabName: '', x: 4, y: 5 };
    line.on('open', () => line.send(frameOf({ route: 'keepInFile', data: { filePath, data } })));
    await answered;
    line.close();
    const written = path.join(folder, 'content/city/placed/8_posPub.json');
    expect(JSON.parse(readFileSync(written, 'utf8'))).toEqual(data);
    // Later commands share this folder and should find its content as it was copied.
    rmSync(written);
  },
  async 'npm run service'() {
    const address = addressIn(await start('npm run service 0', /VITE_SDK_SERVICE=\S+\s/));
    expect(+(await ask(`${address}/getservertime`))).toBeGreaterThan(0);
  },
  async 'npm run content'() {
    expect(await start('npm run content')).toContain('content: ');
  },
  async 'npm run build'() {
    // What is found afterwards can then only come from this build.
    rmSync(path.join(folder, 'dist'), { recursive: true, force: true });
    await start('npm run build');
    expect(existsSync(path.join(folder, 'dist/index.html'))).toBe(true);
    await start('node tools/run.mjs tools/shot.ts game README.png');
    expect(readFileSync(path.join(folder, 'README.png')).length).toBeGreaterThan(100_000);
  },
  async 'npm run bench'() {
    // the shortest one; whether it is fast enough says nothing while other tests run
    await start('npm run bench conditions', /conditions of the tables +\d/);
  },
  async 'node tools/run.mjs tools/shot.ts'() {
    await start('node tools/run.mjs tools/shot.ts dialog/vPromptDialog out.png');
    expect(readFileSync(path.join(folder, 'out.png')).length).toBeGreaterThan(10_000);
  },
};

test('knows every command that the README names', () => {
  // Arguments after the name don't count: `npm run map 0` gives `npm run map`. The keys of the
  // table must therefore be spelled just like these matches.
  const named = readFileSync('README.md', 'utf8').match(
    /npm (start|test|run \w+)|npx vitest run|node tools\/run\.mjs \S+/g,
  );
  expect([...new Set(named)].sort()).toEqual([...RUNNING, ...Object.keys(COMMANDS)].sort());
});

test.each(Object.entries(COMMANDS))('%s', (_, run) => run());
