import { defineConfig } from 'vite';

export default defineConfig({
  // the built game runs from any folder of any server
  base: './',
  publicDir: 'generated',
  server: { host: true, port: 5173 },
  // a fixed list: several servers may share one cache, and no page reloads in the middle of a run
  optimizeDeps: { noDiscovery: true, include: ['pixi.js', 'pixi.js/unsafe-eval', 'fflate', 'jsencrypt', 'sat'] },
  build: {
    outDir: 'dist',
    target: 'es2022',
    modulePreload: { polyfill: false },
    chunkSizeWarningLimit: 1500,
  },
});
