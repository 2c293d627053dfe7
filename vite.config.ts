import { readFileSync } from 'node:fs';
import { defineConfig, type Plugin } from 'vite';
import { licences } from './tools/licences.ts';

/**
 * The page's watchman stays a file of its own: bundled with the code that it watches over it would get lost with it.
 * Neither it nor the styles hold up the page's first words: it runs right before the game, and puts the styles on once
 * they are there.
 */
const watchman: Plugin = {
  name: 'watchman',
  apply: 'build',
  generateBundle() {
    this.emitFile({ type: 'asset', fileName: 'watch.js', source: readFileSync('src/watch.js', 'utf8') });
  },
  transformIndexHtml: {
    order: 'post',
    handler(html) {
      const styles = /<link (rel="stylesheet"[^>]*)>/;
      const [, link] = styles.exec(html) ?? [];
      const early = link.replace('rel="stylesheet"', 'rel="preload" as="style"');
      return html
        .replace(styles, `<link ${early}>\n    <link media="print" ${link}>`)
        .replace('<script type="module"', '<script defer src="./watch.js"></script>\n    <script type="module"');
    },
  },
};

export default defineConfig({
  // the built game runs from any folder of any server
  base: './',
  publicDir: 'generated',
  plugins: [watchman, licences],
  server: { host: true, port: 5173 },
  // a fixed list: several servers may share one cache, and no page reloads in the middle of a run
  optimizeDeps: { noDiscovery: true, include: ['pixi.js', 'pixi.js/unsafe-eval', 'fflate', 'jsencrypt', 'sat'] },
  build: {
    outDir: 'dist',
    // phones whose system gets no more updates: iOS 15, and Android with a browser of 2021
    target: ['chrome89', 'firefox89', 'safari15'],
    modulePreload: { polyfill: false },
    chunkSizeWarningLimit: 1500,
  },
});
