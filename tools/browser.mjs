// Finds or installs what the runs in a browser need. Plain Node.
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import path from 'node:path';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const OTHER_PLACES = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
];

/** the browser of this machine: CHROMIUM names it, else it is searched on the PATH */
export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  for (const folder of (process.env.PATH ?? '').split(path.delimiter)) {
    for (const name of NAMES) if (existsSync(path.join(folder, name))) return path.join(folder, name);
  }
  return OTHER_PLACES.find((file) => existsSync(file)) ?? null;
}

function hasChineseFont() {
  if (process.platform !== 'linux') return true;
  const list = spawnSync('fc-list', [':lang=zh', 'family'], { encoding: 'utf8' });
  return list.status === 0 && list.stdout.trim() !== '';
}

/** Installs from Debian's packages where that is allowed. Returns what is still missing, as a sentence, or "". */
export function prepareBrowser() {
  const missing = [];
  if (!findChromium()) missing.push('chromium');
  if (!hasChineseFont()) missing.push('fonts-noto-cjk', 'fontconfig');
  if (!missing.length) return '';
  if (process.getuid?.() === 0 && spawnSync('apt-get', ['--version']).status === 0) {
    console.log(`Installing ${missing.join(', ')} …`);
    // only what goes wrong is worth reading; somebody else may be installing at the same time
    const options = {
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    };
    const wait = ['-qq', '-o', 'DPkg::Lock::Timeout=300'];
    spawnSync('apt-get', ['update', ...wait], options);
    spawnSync('apt-get', ['install', '-y', '--no-install-recommends', ...wait, ...missing], options);
    if (findChromium() && hasChineseFont()) return '';
  }
  return (
    `The runs in a browser need ${missing.join(', ')}. On Debian or Ubuntu: ` +
    `sudo apt-get install ${missing.join(' ')}. Elsewhere install Chrome and name it in CHROMIUM.`
  );
}
