/**
 * Checks the replies of Bitcoin explorers, which are free, busy and not ours. Everything here throws when a reply lacks
 * what is needed; the caller then asks the next explorer.
 */
import { getAPIData } from '#/foundation/api/client';
import { isRecord } from '#/foundation/data';

interface Request {
  url: string;
  headers?: Record<string, string>;
  /** With a body, the request is a POST. */
  body?: string;
}

/**
 * Whether a gateway answered instead of the explorer, with an HTML page or a few words. What the explorer did stays
 * unknown.
 */
const isFromGateway = (reply: string): boolean =>
  reply.startsWith('<') ||
  (reply.length < 300 &&
    /gateway|upstream|unavailable|timed? ?out|internal (server )?error|error code: 5/i.test(reply));

/** Timeout in ms. Then the next explorer is asked. */
const patienceMs = 4000;

export async function askText(request: Request): Promise<string> {
  const reply = (await getAPIData({ ...request, typeJSON: false, patienceMs }))?.trim();
  if (!reply || isFromGateway(reply)) throw new Error('No answer');
  return reply;
}

export const askJSON = async (url: string): Promise<unknown> => JSON.parse(await askText({ url }));

export function fields(value: unknown): Record<string, unknown> {
  if (!isRecord(value)) throw new Error('No record');
  return value;
}

export function records(value: unknown): Record<string, unknown>[] {
  if (!Array.isArray(value)) throw new Error('No list');
  return value.map(fields);
}

export function sats(value: unknown): bigint {
  if (!Number.isSafeInteger(value)) throw new Error('No amount');
  return BigInt(Number(value));
}

export function positive(value: unknown): number {
  if (typeof value !== 'number' || !Number.isFinite(value) || value <= 0) throw new Error('No number above 0');
  return value;
}

export function txId(value: unknown): string {
  if (typeof value !== 'string' || !/^[\da-f]{64}$/.test(value)) throw new Error('No transaction id');
  return value;
}

/** The bytes of a transaction, as hex digits. */
export function txHex(value: unknown): string {
  if (typeof value !== 'string' || !/^([\da-f]{2})+$/i.test(value)) throw new Error('No transaction');
  return value;
}

export const isSameAddress = (value: unknown, address: string): boolean =>
  typeof value === 'string' && value.toLowerCase() === address.toLowerCase();

/** Finds a transaction. Null when the explorer says that it doesn't know the id. */
export async function findTransaction(url: string, id: string): Promise<Record<string, unknown> | null> {
  const reply = await askText({ url });
  const record = reply.startsWith('{') ? fields(JSON.parse(reply)) : { error: reply };
  if (record.hash === id || record.txid === id) return record;
  if (typeof record.error === 'string' && /not.found/i.test(record.error)) return null;
  throw new Error('No answer');
}
