import type { ChainState } from '#/foundation/store/sections/chain';
import type { SupportedChain } from '#/foundation/types';

/** What dApps may ask for. */
export const supportedTransactionsTypes = [
  'eth_sendTransaction',
  'eth_signTransaction',
  'eth_sign',
  'personal_sign',
  'eth_signTypedData',
  'eth_signTypedData_v3',
  'eth_signTypedData_v4',
] as const;

/** Bitcoin's number is none of an EVM chain. */
const disabledChains: ReadonlySet<number> = new Set([0]);

export type ServedChain = SupportedChain & { chainId: number };

/** The chain that a dApp names, "eip155:56", where we serve it. */
export function reqChain(chainId: string, allChains: ChainState['allChains']): ServedChain | undefined {
  const id = Number(chainId.split(':')[1]);
  const chain = disabledChains.has(id) ? undefined : allChains[id];
  return chain && { ...chain, chainId: id };
}

/** What a dApp gets to see when the user connects: one address, on every chain. */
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
