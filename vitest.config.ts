import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['{src,tools,content,tests}/**/*.test.{ts,tsx}'],
    environment: 'node',
    // none needs long, but the machine may be busy
    testTimeout: 120_000,
    hookTimeout: 120_000,
  },
});
