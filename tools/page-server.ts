import { createReadStream, existsSync, statSync } from 'node:fs';
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { createGzip } from 'node:zlib';

const mimeTypes: Readonly<Record<string, string>> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
  '.wasm': 'application/wasm',
  '.txt': 'text/plain; charset=utf-8',
};
const compressed = new Set(['.html', '.js', '.css', '.json', '.svg', '.wasm', '.txt']);
const hashedName = /-(?=[\w-]*[A-Z0-9])[\w-]{8}\.\w+$/;

/** No other page may show this one inside itself or keep a hold on it; sign-in watches its window. */
const seclusion = {
  'Content-Security-Policy': "frame-ancestors 'self'",
  'Cross-Origin-Opener-Policy': 'same-origin-allow-popups',
  'X-Content-Type-Options': 'nosniff',
};

interface PageFiles {
  readonly folder: string;
  readonly tenantList: string;
}

/** Serves the built application and, beside it, the list of the shop's tenants. */
export function createPageServer({ folder, tenantList }: PageFiles): Server {
  return createServer((request, response) => {
    const path = readPath(request);
    if (path === undefined) return void response.writeHead(400).end();
    const file = path === '/tenants.json' ? tenantList : fileFor(folder, path);
    if (file) sendFile(request, response, file);
    else response.writeHead(404).end();
  });
}

function readPath(request: IncomingMessage): string | undefined {
  try {
    return normalize(decodeURIComponent(new URL(request.url ?? '/', 'http://page').pathname));
  } catch {
    return undefined;
  }
}

function fileFor(folder: string, path: string): string | undefined {
  const file = join(folder, path);
  if (existsSync(file) && statSync(file).isFile()) return file;
  // Every address without an ending is a place inside the application.
  return extname(path) === '' ? join(folder, 'index.html') : undefined;
}

function sendFile(request: IncomingMessage, response: ServerResponse, file: string): void {
  const { size, mtimeMs } = statSync(file);
  const ETag = `"${size}-${mtimeMs}"`;
  if (request.headers['if-none-match'] === ETag) {
    return void response.writeHead(304, { ETag }).end();
  }
  const ending = extname(file);
  const zip = compressed.has(ending) && /\bgzip\b/.test(request.headers['accept-encoding'] ?? '');
  response.writeHead(200, {
    'Content-Type': mimeTypes[ending] ?? 'application/octet-stream',
    'Cache-Control': hashedName.test(file) ? 'public, max-age=31536000, immutable' : 'no-cache',
    ETag,
    Vary: 'Accept-Encoding',
    ...seclusion,
    ...(zip && { 'Content-Encoding': 'gzip' }),
  });
  const content = createReadStream(file).on('error', () => response.destroy());
  (zip ? content.pipe(createGzip({ level: 5 })) : content).pipe(response);
}
