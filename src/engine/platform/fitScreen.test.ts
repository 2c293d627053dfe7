/*
 * Checks that each window gets the expected design size and that the scaled result doesn't stick
 * out of the window.
 */
import { expect, test } from 'vitest';
import { fitScreen } from './fitScreen';

test.each([
  ['a small phone', 360, 640, 576, 1024],
  ['a tall phone: all of its height', 390, 844, 576, 1247],
  ['a window like a ruler: higher, then a border', 300, 900, 576, 1400],
  ['a tablet: wider', 768, 1024, 768, 1024],
  ['a desktop window: as wide as it gets, then a border', 1440, 900, 768, 1024],
])('%s', (_name, windowWidth, windowHeight, width, height) => {
  const fit = fitScreen(windowWidth, windowHeight);
  expect([fit.width, fit.height]).toEqual([width, height]);
  // rounding can overshoot a little: 1247 units × 390/576 make 844.3 pixels in a window 844 high
  expect(fit.width * fit.scale).toBeLessThanOrEqual(windowWidth + 1);
  expect(fit.height * fit.scale).toBeLessThanOrEqual(windowHeight + 1);
});
