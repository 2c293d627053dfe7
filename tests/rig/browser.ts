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

export function launchBrowser(extraFlags: string[] = []): Promise<Browser> {
  const executablePath = findChromium();
  if (!executablePath) throw new Error('no Chromium found: install it, or name one in CHROMIUM');
  return chromium.launch({ executablePath, args: [...FLAGS, ...extraFlags] });
}
