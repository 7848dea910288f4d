import { settings } from '../../../src/foundation/settings/settings.ts';
import { ask } from '../../ask.ts';
import { word } from '../../evm/encode.ts';
import type { Surroundings } from '../../surroundings.ts';

const chainId = 56;
const week = 604_800n;
const programmes = () => [settings(), settings(true)];

const write = (world: Surroundings, contract: string, slot: string, value: bigint) =>
  ask(world, chainId, [['anvil_setStorageAt', contract, slot, `0x${word(value)}`]]);

/** Lets weeks pass for the staking contracts: locks end, rewards arrive. The chain's own time doesn't change. */
export async function passWeeks(world: Surroundings, weeks: number): Promise<void> {
  for (const { VEXA_LOCKER: locker } of programmes()) {
    const [ahead = '0x0'] = await ask<string>(world, chainId, [['eth_getStorageAt', locker, '0x1', 'latest']]);
    await write(world, locker, '0x1', BigInt(ahead) + BigInt(weeks) * week);
  }
  // A lagging node answers for at most three blocks ago.
  await ask(world, chainId, [['anvil_mine', '0x4']]);
}

/** How many proposals the voter contract counts as open. With two of them, locks can't be changed. */
export async function setActiveProposals(world: Surroundings, count: number): Promise<void> {
  for (const { VEXA_VOTER: voter } of programmes()) await write(world, voter, '0x2', BigInt(count));
}
