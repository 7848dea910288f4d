/*
 * Sends several JSON-RPC calls to a chain's node as one batch.
 */
import type { World } from '../../world.ts';

export type RpcCall = readonly [method: string, ...params: unknown[]];

/** Asks a chain's node several things at once. */
export async function ask<Answer>(world: World, chainId: number, calls: readonly RpcCall[]): Promise<Answer[]> {
  // JSON-RPC treats an empty batch as an invalid request.
  if (calls.length === 0) return [];
  const body = JSON.stringify(calls.map(([method, ...params], id) => ({ jsonrpc: '2.0', id, method, params })));
  const response = await world.ask(chainId, new Request(world.url, { method: 'POST', body }));
  const replies = (await response.json()) as { result: Answer }[];
  // Results are matched by position, so the node must answer in the order of the calls.
  return replies.map(({ result }) => result);
}
