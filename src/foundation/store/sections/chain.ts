/*
 * Holds the supported chains as a list and as two lookup maps. The list starts with built-in
 * entries, so it can be shown before anything is loaded, while lookups in the maps find nothing
 * until they are filled. An action replaces one field and leaves the other two, so a new set of
 * chains takes three dispatches.
 */
import { createSlice } from '@reduxjs/toolkit';
import { CoinType } from '../../enums';
import { settings } from '../../settings/settings';
import type { SupportedChain } from '../../types';
import { setterOf } from '../section';

export interface ChainState {
  allChainSupported: readonly SupportedChain[];
  /** By EVM-style chain id. Both maps are empty until the backend's list, or its saved copy, has loaded. */
  allChains: Readonly<Record<number, SupportedChain>>;
  /** By coin type: `blockChain` of tokens. */
  allChainsServer: Readonly<Record<number, SupportedChain>>;
}

/**
 * Called while this module loads, so settings() must already work at import. Every id except
 * Bitcoin's counts as EVM. The last argument only picks the picture: 1027 gives a path ending in
 * 64x64/1027.png.
 */
const builtIn = (
  chainValueForMob: number,
  name: string,
  nativeTokenSymbol: string,
  coinId: number,
): SupportedChain => ({
  chainValueForMob,
  name,
  isEvmChain: chainValueForMob !== CoinType.BITCOIN,
  nativeTokenSymbol,
  icon: `${settings().COIN_LOGOS_URL}/static/img/coins/64x64/${coinId}.png`,
});

const initialState: ChainState = {
  allChainSupported: [
    builtIn(CoinType.BITCOIN, 'BITCOIN', 'BTC', 1),
    builtIn(CoinType.ETHEREUM, 'ETHEREUM', 'ETH', 1027),
    builtIn(CoinType.POLYGON, 'POLYGON', 'POL', 3890),
    builtIn(CoinType.AVALANCHECCHAIN, 'AVALANCHE', 'AVAX', 5805),
    builtIn(CoinType.SMARTCHAIN, 'BNB', 'BNB', 1839),
    builtIn(CoinType.FANTOM, 'FANTOM', 'FTM', 3513),
    builtIn(CoinType.CRONOSCHAIN, 'CRONOS', 'CRO', 3635),
    builtIn(CoinType.ARBITRUM, 'ARBITRUM', 'ARB', 11841),
    builtIn(CoinType.OPTIMISM, 'OPTIMISM', 'OPT', 11840),
  ],
  allChains: {},
  allChainsServer: {},
};

const set = setterOf<ChainState>();

const slice = createSlice({
  name: 'chainReducer',
  initialState,
  reducers: {
    addAllChainSupported: set('allChainSupported'),
    addAllChain: set('allChains'),
    addAllChainsServer: set('allChainsServer'),
  },
});

export const { addAllChainSupported, addAllChain, addAllChainsServer } = slice.actions;
export const chain = slice.reducer;
