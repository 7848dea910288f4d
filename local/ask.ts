import { askNode, type Call } from './jsonRpc.ts';
import type { Surroundings } from './surroundings.ts';

/** Sends several JSON-RPC calls to a chain's node at once. */
export const ask = <Answer>(world: Surroundings, chainId: number, calls: readonly Call[]): Promise<Answer[]> =>
  askNode((body) => world.ask(chainId, new Request(world.url, { method: 'POST', body })), calls);
