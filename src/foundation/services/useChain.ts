import { useAppSelector } from '../store/hooks';

/** The chains that the backend supports: as a list, by chain id, and by coin type. */
export const useChain = () => ({
  allChainSupported: useAppSelector(({ chain }) => chain.allChainSupported),
  allChains: useAppSelector(({ chain }) => chain.allChains),
  allChainsServer: useAppSelector(({ chain }) => chain.allChainsServer),
});
