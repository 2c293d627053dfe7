import { createReadStream, existsSync, statSync } from 'node:fs';
import { createServer as createHttpServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import path from 'node:path';
import { createServer } from 'vite';

export interface Served {
  /** ends in "/" */
  url: string;
  close(): Promise<void>;
}

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.json': 'application/json',
  '.png': 'image/png',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
};

/** as strict as careful hosts are: no code, style or file from elsewhere, and none inside the page */
const POLICY = "default-src 'self'; img-src 'self' data:";

/**
 * The built game as a plain web server gives it out, from a folder below the top. Where `refuses` says so, it is
 * too busy to answer.
 */
export async function serveBuilt(
  folder = 'dist',
  below = '/some/place/',
  refuses: (file: string) => boolean = () => false,
): Promise<Served> {
  if (!existsSync(path.join(folder, 'index.html'))) throw new Error('no built game: run "npm run build" first');
  const server = createHttpServer((request, response) => {
    const { pathname } = new URL(request.url ?? '/', 'http://localhost');
    const file = path.join(folder, path.normalize(decodeURIComponent(pathname.slice(below.length)) || 'index.html'));
    if (!pathname.startsWith(below) || !existsSync(file) || !statSync(file).isFile()) {
      response.writeHead(404).end();
      return;
    }
    if (refuses(file)) {
      response.writeHead(503).end();
      return;
    }
    response.writeHead(200, {
      'content-type': TYPES[path.extname(file)] ?? 'application/octet-stream',
      'content-length': statSync(file).size,
      'content-security-policy': POLICY,
    });
    createReadStream(file).pipe(response);
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const { port } = server.address() as AddressInfo;
  return {
    url: `http://127.0.0.1:${port}${below}`,
    close: () =>
      new Promise((resolve) => {
        server.closeAllConnections();
        server.close(() => resolve());
      }),
  };
}

/** The sources as Vite serves them while one works on them: for single templates and test scenes. */
export async function serveSources(): Promise<Served> {
  const server = await createServer({
    // prepared packages differ between a tool and a test run: sharing one folder they would throw out each other's
    cacheDir: `node_modules/.vite/${process.env.NODE_ENV || 'development'}`,
    server: { port: 0, host: '127.0.0.1', watch: null, hmr: false },
    logLevel: 'error',
  });
  await server.listen();
  return { url: server.resolvedUrls?.local[0] ?? '', close: () => server.close() };
}
