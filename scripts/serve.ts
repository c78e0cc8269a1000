import { createReadStream, existsSync, readFileSync, statSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join, normalize } from 'node:path';

const TYPES: Record<string, string> = {
  '.css': 'text/css',
  '.html': 'text/html',
  '.ico': 'image/x-icon',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
  '.woff2': 'font/woff2',
};

interface Options {
  port?: number;
  /** Changes a script before it is served. */
  change?: (script: string) => string;
}

/**
 * Serves an exported browser build. A path without a file is a route of the application, so it gets
 * index.html.
 */
export function serve(
  folder: string,
  { port = 0, change }: Options = {},
): Promise<{ url: string; server: Server }> {
  const changed = new Map<string, string>();
  const server = createServer((request, response) => {
    const path = normalize(decodeURIComponent(new URL(request.url ?? '/', 'http://localhost').pathname));
    const wanted = join(folder, path);
    const file = existsSync(wanted) && statSync(wanted).isFile() ? wanted : join(folder, 'index.html');
    response.setHeader('Content-Type', TYPES[extname(file)] ?? 'application/octet-stream');
    // The names of these files change with their content, so browsers can cache them for good.
    if (path.startsWith('/_expo/')) response.setHeader('Cache-Control', 'max-age=31536000, immutable');
    if (!change || extname(file) !== '.js') {
      createReadStream(file).pipe(response);
      return;
    }
    const script = changed.get(file) ?? change(readFileSync(file, 'utf8'));
    changed.set(file, script);
    response.end(script);
  });
  return new Promise((resolve) => {
    server.listen(port, 'localhost', () => {
      resolve({ url: `http://localhost:${(server.address() as AddressInfo).port}`, server });
    });
  });
}
