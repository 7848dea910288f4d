import type { Chain } from '../chain.ts';
import { askNode } from '../jsonRpc.ts';

/** Block time in seconds. */
const paceOf = (chainId: number): number => (chainId === 1 ? 12 : 3);

/** Keep the base fee: empty blocks would lower it to nothing. */
const BASE_FEE = `0x${(10n ** 9n).toString(16)}`;

/** Mines blocks at fixed intervals, not at once for each payment. Only gifts of the world are still mined at once. */
export async function paced(chainId: number, chain: Chain): Promise<Chain> {
  let held = false;
  const ask = async (body: string) =>
    chain.answer(new Request('http://node', { method: 'POST', body }), '/', new URLSearchParams());
  const mine = async () => {
    await askNode(ask, [['anvil_setNextBlockBaseFeePerGas', BASE_FEE]]);
    await chain.mine(1);
  };
  await chain.hold(true);
  // Mining fails only if the node has ended, together with the world.
  setInterval(() => !held && void mine().catch(() => {}), paceOf(chainId) * 1000).unref();
  return {
    ...chain,
    async hold(on) {
      held = on;
      if (!on) await mine();
    },
  };
}
