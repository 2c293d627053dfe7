import { defineConfig } from 'vitest/config';

/** The runs in a real browser, against the built game. */
export default defineConfig({
  test: {
    root: '.',
    include: ['tests/**/*.run.ts'],
    environment: 'node',
    testTimeout: 90_000,
    hookTimeout: 90_000,
    // software drawing needs the whole processor
    maxWorkers: 3,
  },
});
