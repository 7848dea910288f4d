/*
 * Gives components the two chains of a swap from the state store, with setters that can also be
 * called without the hook.
 */
import { dispatcher } from '../store/dispatcher';
import { useAppSelector } from '../store/hooks';
import { addSwapFromChain, addSwapToChain } from '../store/sections/chain';

export const setSwapFromChain = dispatcher(addSwapFromChain);
export const setSwapToChain = dispatcher(addSwapToChain);

export const useSwapChain = () => ({
  swapFromChain: useAppSelector(({ chain }) => chain.swapFromChain),
  swapToChain: useAppSelector(({ chain }) => chain.swapToChain),
  setSwapFromChain,
  setSwapToChain,
});
