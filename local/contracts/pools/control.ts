import { ask } from '../../ask.ts';
import { word } from '../../evm/encode.ts';
import type { Surroundings } from '../../surroundings.ts';
import { metalPools } from './placed.ts';

/** Storage slot of the contract's price. */
const slot = '0x2';

/** Raises the prices of gold and silver at once, by this percentage. */
export async function raisePrices(world: Surroundings, percent: number): Promise<void> {
  for (const { chainId, address } of metalPools.filter((pool) => pool.chainId === 1)) {
    const [price = '0x0'] = await ask<string>(world, chainId, [['eth_getStorageAt', address, slot, 'latest']]);
    const raised = (BigInt(price) * BigInt(Math.round(100 + percent))) / 100n;
    await ask(world, chainId, [['anvil_setStorageAt', address, slot, `0x${word(raised)}`]]);
  }
}
