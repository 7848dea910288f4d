import type { FeatureContract } from '../deployed.ts';

/** The same address on staging's test network. */
export const subscriptionsAddress = '0x10ca1000000000000000000000000000000a0701';

export const subscriptions: readonly FeatureContract[] = [56, 97].map((chainId) => ({
  chainId,
  address: subscriptionsAddress,
  contract: 'Subscriptions',
}));
