import { type Browser, chromium } from 'playwright-core';
import { findChromium } from '../../tools/browser.mjs';

/** One set of flags for every run: pictures are then the same from run to run. */
const FLAGS = [
  '--use-angle=swiftshader',
  '--enable-unsafe-swiftshader',
  '--disable-background-networking',
  '--disable-component-update',
  '--no-first-run',
  '--force-color-profile=srgb',
  '--autoplay-policy=no-user-gesture-required',
];

export async function launchBrowser(extraFlags: string[] = []): Promise<Browser> {
  const executablePath = findChromium();
  if (!executablePath) throw new Error('no Chromium found: install it, or name one in CHROMIUM');
  return chromium.launch({ executablePath, args: [...FLAGS, ...extraFlags] });
}

const running = new Map<string, Promise<Browser>>();

/** One browser for all pages of a run: to start it takes longer than many a test. `closeBrowsers` ends it. */
export function sharedBrowser(flags: string[] = []): Promise<Browser> {
  const key = flags.join(' ');
  const there = running.get(key);
  if (there) return there;
  const browser = launchBrowser(flags);
  running.set(key, browser);
  const forget = () => void running.delete(key);
  browser.then((started) => started.on('disconnected', forget), forget);
  return browser;
}

export async function closeBrowsers(): Promise<void> {
  for (const browser of [...running.values()]) await (await browser).close();
}
