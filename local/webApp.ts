import { readFile } from 'node:fs/promises';
import { extname, resolve, sep } from 'node:path';
import { fileURLToPath } from 'node:url';
import { openServer, type Handler } from './httpServer.ts';

/** Folder to which `npm test` builds the app. Set WEB_BUILD for a build elsewhere. */
const newest = resolve(process.env.WEB_BUILD ?? fileURLToPath(new URL('../dist/web', import.meta.url)));

const types: Readonly<Record<string, string>> = {
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
};

/** Files with a fingerprint in their name never change. */
const cacheFor = (path: string): string =>
  /[.-][0-9a-f]{32}\.\w+$/.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache';

/** Serves the files of a built app, and its start page for all other paths. */
export const webApp =
  (folder = newest): Handler =>
  async ({ method }, path) => {
    const found = method === 'GET' ? ((await file(folder, path)) ?? (await file(folder, '/index.html'))) : undefined;
    return found ?? new Response('Nothing is here, or the app is not built yet', { status: 404 });
  };

/** Serves the app on a port of its own, without a backend. */
export function serveAlone(folder: string) {
  const serve = webApp(resolve(folder));
  const answer = async (request: Request) => serve(request, new URL(request.url).pathname, new URLSearchParams());
  return openServer(0, answer, (_, socket) => socket.destroy());
}

async function file(folder: string, path: string): Promise<Response | undefined> {
  try {
    const place = resolve(folder, `.${decodeURIComponent(path)}`);
    if (!place.startsWith(folder + sep)) return undefined;
    const type = types[extname(place)] ?? 'application/octet-stream';
    const headers = { 'content-type': type, 'cache-control': cacheFor(path) };
    return new Response(await readFile(place), { headers });
  } catch {
    return undefined;
  }
}
