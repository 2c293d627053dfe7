import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['{src,tools,content,tests}/**/*.test.{ts,tsx}'],
    environment: 'node',
    // none needs long, but the machine may be busy
    testTimeout: 30_000,
    hookTimeout: 30_000,
  },
});
