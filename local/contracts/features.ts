import { subscriptions } from './automation/placed.ts';
import type { FeatureContract } from './deployed.ts';
import { poolContracts } from './pools/placed.ts';
import { stakingContracts } from './staking/placed.ts';
import { exchanges } from './swap/placed.ts';
import { vaultContracts } from './vaults/placed.ts';

/**
 * What the features' contracts are, and where. A feature keeps its sources and the list of what it places in a folder of
 * its own here, and adds one line.
 */
export const featureContracts: readonly FeatureContract[] = [
  ...exchanges,
  ...poolContracts,
  ...stakingContracts,
  ...subscriptions,
  ...vaultContracts,
];
