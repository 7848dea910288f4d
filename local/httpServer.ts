import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Duplex } from 'node:stream';
import { buffer } from 'node:stream/consumers';
import { compress } from './compress.ts';

/**
 * Handles requests below its path. `path` is the rest of the path, at least "/". `Response.error()` closes the
 * connection without an answer.
 */
export type Handler = (request: Request, path: string, query: URLSearchParams) => Response | Promise<Response>;

/** Handlers by path prefix, such as "/api". The longest matching prefix wins. */
export type Routes = Record<string, Handler>;

/** Answers all requests. `sent` resolves once the answer has been sent, or has failed to. */
export type Answer = (request: Request, sent: Promise<void>) => Promise<Response>;

/** Handles requests to upgrade a connection to a WebSocket. */
export type Upgrade = (request: IncomingMessage, socket: Duplex, head: Buffer) => void;

export interface HttpServer {
  readonly url: string;
  close(): Promise<void>;
}

/** HTTP server on this machine only, with CORS for all origins. Port 0 takes any free port. */
export async function openServer(port: number, answer: Answer, upgrade: Upgrade): Promise<HttpServer> {
  const server = createServer((incoming, outgoing) => void serve(incoming, outgoing, answer));
  server.on('upgrade', upgrade);
  await new Promise<void>((resolve, reject) => {
    server.once('error', (error: NodeJS.ErrnoException) => {
      const inUse = `Port ${port} is in use: end the program that listens there, or choose another port.`;
      reject(error.code === 'EADDRINUSE' ? new Error(inUse) : error);
    });
    server.listen(port, '127.0.0.1', resolve);
  });
  const { port: taken } = server.address() as AddressInfo;
  return {
    url: `http://127.0.0.1:${taken}`,
    close: () =>
      new Promise((resolve) => {
        server.close(() => resolve());
        server.closeAllConnections();
      }),
  };
}

/** One handler for all routes. `otherwise` answers requests that match none. */
export const router =
  (routes: Routes, otherwise: Handler): Handler =>
  (request, path, query) => {
    const fitting = Object.entries(routes).filter(([start]) => `${path}/`.startsWith(`${start}/`));
    const [found] = fitting.toSorted(([a], [b]) => b.length - a.length);
    if (!found) return otherwise(request, path, query);
    const [start, handler] = found;
    return handler(request, path.slice(start.length) || '/', query);
  };

async function serve(incoming: IncomingMessage, outgoing: ServerResponse, answer: Answer): Promise<void> {
  const allowed = {
    'access-control-allow-origin': '*',
    'access-control-allow-headers': incoming.headers['access-control-request-headers'] ?? '*',
    'access-control-allow-methods': 'GET, POST, PUT, DELETE',
    'access-control-allow-private-network': 'true',
    'access-control-max-age': '7200',
  };
  if (incoming.method === 'OPTIONS') {
    outgoing.writeHead(204, allowed).end();
    return;
  }
  const sent = new Promise<void>((resolve) => outgoing.once('close', resolve));
  const response = await toRequest(incoming)
    .then((request) => answer(request, sent))
    .catch((error: unknown) => {
      // Don't log requests that fail because the world has closed.
      if (!outgoing.closed) console.error(error);
      return new Response(error instanceof Error ? error.message : 'The local world failed', { status: 500 });
    });
  if (response.type === 'error') {
    outgoing.destroy();
    return;
  }
  const plain = new Uint8Array(await response.arrayBuffer());
  const takesGzip = incoming.headers['accept-encoding']?.includes('gzip');
  const compressed = takesGzip ? await compress(incoming.url ?? '/', plain, response.headers) : undefined;
  const body = compressed ?? plain;
  outgoing
    .writeHead(response.status, {
      ...allowed,
      ...Object.fromEntries(response.headers),
      ...(compressed && { 'content-encoding': 'gzip' }),
      'content-length': body.length,
    })
    .end(body);
}

async function toRequest(incoming: IncomingMessage): Promise<Request> {
  const { method = 'GET', headers, url = '/' } = incoming;
  const body = await buffer(incoming);
  return new Request(new URL(url, `http://${headers.host ?? '127.0.0.1'}`), {
    method,
    headers: Object.entries(headers).flatMap(([name, value]) => [value ?? []].flat().map((one) => [name, one])),
    ...(body.length > 0 && { body }),
  });
}
