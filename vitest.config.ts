import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: { include: ['{src,tools,content}/**/*.test.{ts,tsx}'], environment: 'node' },
});
