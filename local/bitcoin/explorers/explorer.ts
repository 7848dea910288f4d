import type { Handler } from '../../door.ts';
import { RpcError } from '../../jsonRpc.ts';
import type { AddressForm } from '../addresses.ts';
import type { Ledger } from '../ledger.ts';

/** Answers from a chain, in the words of one explorer. Its path begins after the network's own part. */
export type Explorer = (ledger: Ledger, form: AddressForm) => Handler;

/** Satoshis for a virtual byte: the same wherever one asks. */
export const rates = { low: 2, medium: 4, high: 8 };

/** What stands for the star of a pattern: "/address/*" has it at the end, "/tx/*" followed by "/hex" in the middle. */
export function matched(path: string, pattern: string): string | undefined {
  const [start = '', end = ''] = pattern.split('*');
  const part = path.slice(start.length, path.length - end.length);
  return path === start + part + end && /^\w+$/.test(part) ? part : undefined;
}

/** The id, or why the node refused. */
export async function broadcast(ledger: Ledger, hex: string): Promise<{ id: string } | { refusal: RpcError }> {
  try {
    return { id: await ledger.send(hex) };
  } catch (refusal) {
    if (refusal instanceof RpcError) return { refusal };
    throw refusal;
  }
}
