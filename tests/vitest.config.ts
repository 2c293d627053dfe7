import { defineConfig } from 'vitest/config';

/** The runs in a real browser, against the built game. */
export default defineConfig({
  test: {
    // a busy machine may drop a frame or a touch: what fails twice has failed
    retry: 1,
    root: '.',
    include: ['tests/**/*.run.ts'],
    setupFiles: ['tests/rig/afterRun.ts'],
    environment: 'node',
    testTimeout: 300_000,
    hookTimeout: 300_000,
    expect: { poll: { timeout: 60_000 } },
    // software drawing needs the whole processor
    maxWorkers: 3,
  },
});
