import type { ChainState } from '#/foundation/store/sections/chain';
import type { SupportedChain } from '#/foundation/types';

/** The methods that dApps may request. */
export const supportedTransactionsTypes = [
  'eth_sendTransaction',
  'eth_signTransaction',
  'eth_sign',
  'personal_sign',
  'eth_signTypedData',
  'eth_signTypedData_v3',
  'eth_signTypedData_v4',
] as const;

/** Bitcoin, which has id 0 in our list, is no EVM chain. */
const disabledChains: ReadonlySet<number> = new Set([0]);

export type ServedChain = SupportedChain & { chainId: number };

/** Finds the chain that a dApp names, such as "eip155:56". Undefined if it isn't supported. */
export function reqChain(chainId: string, allChains: ChainState['allChains']): ServedChain | undefined {
  const id = Number(chainId.split(':')[1]);
  const chain = disabledChains.has(id) ? undefined : allChains[id];
  return chain && { ...chain, chainId: id };
}

/** The namespaces offered to a dApp that the user connects: one address, on every chain. */
export function sessionOffer(allChains: ChainState['allChains'], address: string) {
  const chains = Object.keys(allChains)
    .filter((id) => !disabledChains.has(Number(id)))
    .map((id) => `eip155:${id}`);
  return {
    eip155: {
      chains,
      methods: [...supportedTransactionsTypes],
      events: ['accountsChanged', 'chainChanged'],
      accounts: chains.map((chain) => `${chain}:${address}`),
    },
  };
}
