import { subscriptions } from './automation/placed.ts';
import type { FeatureContract } from './deployed.ts';
import { poolContracts } from './pools/placed.ts';
import { stakingContracts } from './staking/placed.ts';
import { exchanges } from './swap/placed.ts';
import { vaultContracts } from './vaults/placed.ts';

/**
 * The contracts of all features. Each feature has a folder here with its sources and a list of what it deploys, and
 * adds one line.
 */
export const featureContracts: readonly FeatureContract[] = [
  ...exchanges,
  ...poolContracts,
  ...stakingContracts,
  ...subscriptions,
  ...vaultContracts,
];
