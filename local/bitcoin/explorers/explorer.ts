import type { Handler } from '../../httpServer.ts';
import { RpcError } from '../../jsonRpc.ts';
import type { AddressForm } from '../addresses.ts';
import type { Ledger } from '../ledger.ts';

/** API of an explorer, on top of a chain. Its path begins after the network's own part. */
export type Explorer = (ledger: Ledger, form: AddressForm) => Handler;

/** Fee rates in satoshis per virtual byte, the same at all explorers. */
export const rates = { low: 2, medium: 4, high: 8 };

/** The part of the path that stands where the pattern has its star, such as "/address/*". */
export function matched(path: string, pattern: string): string | undefined {
  const [start = '', end = ''] = pattern.split('*');
  const part = path.slice(start.length, path.length - end.length);
  return path === start + part + end && /^\w+$/.test(part) ? part : undefined;
}

/** Broadcasts a transaction. Returns its id, or the node's refusal. */
export async function broadcast(ledger: Ledger, hex: string): Promise<{ id: string } | { refusal: RpcError }> {
  try {
    return { id: await ledger.send(hex) };
  } catch (refusal) {
    if (refusal instanceof RpcError) return { refusal };
    throw refusal;
  }
}
