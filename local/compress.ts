import { promisify } from 'node:util';
import { gzip } from 'node:zlib';

const zip = promisify(gzip);
/** Smaller answers aren't worth compressing. */
const leastBytes = 1024;
const shrinks = /^text\/|json|javascript|svg|wasm|ttf/;
/** Cache for files that never change. */
const kept = new Map<string, Uint8Array>();

/** Compresses the body of an answer with gzip; undefined if that isn't worth it. */
export async function compress(url: string, body: Uint8Array, headers: Headers): Promise<Uint8Array | undefined> {
  if (body.length < leastBytes || !shrinks.test(headers.get('content-type') ?? '')) return undefined;
  const known = kept.get(url);
  if (known) return known;
  const compressed = await zip(body);
  if (headers.get('cache-control')?.includes('immutable')) kept.set(url, compressed);
  return compressed;
}
