// Plain Node: runs before anything is installed.
import { spawn } from 'node:child_process';
import { existsSync, readFileSync, statSync } from 'node:fs';
import path from 'node:path';
import { fileURLToPath } from 'node:url';
import './endWithNpm.mjs';

export const root = path.resolve(path.dirname(fileURLToPath(import.meta.url)), '..');

let running = null;
// whoever ends this process means what it runs
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'])
  process.once(signal, () => {
    running?.kill();
    process.kill(process.pid, signal);
  });

/** Runs a command in the project's folder and shows what it says; true when it went well. */
function run(command, args, options = {}) {
  running = spawn(command, args, { cwd: root, stdio: 'inherit', ...options });
  return new Promise((resolve) => {
    running.on('error', () => resolve(false));
    running.on('exit', (code) => resolve(code === 0));
  });
}

/** Runs what package.json calls so. */
export function runScript(name) {
  return run('npm', ['run', '--silent', name], { shell: process.platform === 'win32' });
}

/** Runs one of the project's own programs. */
export function runLocal(name, args) {
  return run(process.execPath, [binary(name), ...args]);
}

function binary(name) {
  const folder = path.join(root, 'node_modules', name);
  const { bin } = JSON.parse(readFileSync(path.join(folder, 'package.json'), 'utf8'));
  const file = typeof bin === 'string' ? bin : (bin[name] ?? Object.values(bin)[0]);
  return path.join(folder, file);
}

export function runTool(file, ...args) {
  return run(process.execPath, ['tools/run.mjs', file, ...args]);
}

export function stop(sentence) {
  console.error(`\n${sentence}`);
  process.exit(1);
}

/** Checks Node and installs the packages when they are missing or older than the lock file. */
export async function preparePackages() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  // as Vite does: package.json says the same
  const fits = major > 22 || (major === 22 && minor >= 12) || (major === 20 && minor >= 19);
  if (!fits) {
    stop(
      `The game needs Node 22.12 or newer, or 20 from 20.19 on; this is ${process.versions.node}. See https://nodejs.org`,
    );
  }
  const mark = path.join(root, 'node_modules', '.package-lock.json');
  const lock = path.join(root, 'package-lock.json');
  if (existsSync(mark) && statSync(mark).mtimeMs >= statSync(lock).mtimeMs) return;
  if (existsSync(mark) && sameVersions(mark, lock)) return;
  console.log('Installing packages …');
  // on Windows npm is a script
  const shell = process.platform === 'win32';
  const npm = (command) => run('npm', [command, '--no-audit', '--no-fund', '--include=dev'], { shell });
  if ((await npm('ci')) || (await npm('install'))) return;
  stop('The packages could not be installed: see the lines above, then try again.');
}

/** a fresh checkout touches the lock file without changing it */
function sameVersions(installed, wanted) {
  const versions = (file) =>
    Object.entries(JSON.parse(readFileSync(file, 'utf8')).packages ?? {})
      .filter(([name, entry]) => name && !entry.optional)
      .map(([name, entry]) => `${name}@${entry.version}`)
      .sort()
      .join();
  return versions(installed) === versions(wanted);
}

/** Makes pictures, tables, map and fonts from content/, then the page in dist/. */
export async function buildGame(...args) {
  if (!(await runTool('tools/content/build.ts', ...args))) stop('The content could not be built: see the lines above.');
  console.log('Building the page …');
  if (!(await runLocal('vite', ['build', '--logLevel', 'warn'])))
    stop('The game could not be built: see the lines above.');
}
