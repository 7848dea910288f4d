import { ask } from '../../ask.ts';
import { word } from '../../evm/encode.ts';
import type { Surroundings } from '../../surroundings.ts';
import { zappedVaults } from './placed.ts';

/** Storage slot for how far a vault is ahead of the chain's time. */
const slot = '0xb';

/** Lets days pass for the vaults, so that their shares gain value. */
export async function passDays(world: Surroundings, days: number): Promise<void> {
  for (const { chainId, id } of zappedVaults) {
    const [ahead = '0x0'] = await ask<string>(world, chainId, [['eth_getStorageAt', id, slot, 'latest']]);
    const further = BigInt(ahead) + BigInt(days) * 86_400n;
    await ask(world, chainId, [['anvil_setStorageAt', id, slot, `0x${word(further)}`]]);
  }
}
