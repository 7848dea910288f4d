/*
 * Holds the tokens of the wallets, the lists made from them, the tokens chosen for a task, and the
 * coins of two exchange services. The reducers only store, they derive nothing: whoever dispatches
 * new active tokens must also work out and dispatch the derived lists, or screens go on showing
 * the old ones. Chosen tokens are objects of their own, so a new list doesn't refresh their
 * values.
 */
import { createSlice } from '@reduxjs/toolkit';
import type { RampCoins } from '../../records/swap';
import type { ActiveTokensData, AllUserTokens, TokenFilters, UserToken, UserTokenObj } from '../../types';
import { setterOf, type OrEmpty } from '../section';

export interface UserTokenState {
  /** The tokens of all wallets. The last three fields are derived from it. */
  activeToken: ActiveTokensData;
  /** The token that the user is working with. */
  selectedToken: UserToken | null;
  /**
   * Nothing chosen has two forms, the initial empty object and null. Reading a field with `?.`
   * gives undefined for both, while a null check alone misses the empty object.
   */
  toToken: OrEmpty<UserToken> | null;
  fromToken: OrEmpty<UserToken> | null;
  tokenFilters: TokenFilters;
  /**
   * Null until the first dispatch, which tells "not loaded" from a loaded but empty result.
   */
  guardarianCoins: RampCoins | null;
  changeNowCoins: RampCoins | null;
  allUserTokens: OrEmpty<AllUserTokens>;
  /**
   * Starts false, so balances stay hidden until a dispatch shows them.
   */
  showBalance: boolean;
  /** The current wallet's enabled tokens, highest value first. */
  userTokenListActive: readonly UserToken[];
  /** Its gold, silver and other real-world assets. */
  userCommodityListActive: readonly UserToken[];
  allTokens: UserTokenObj;
}

const initialState: UserTokenState = {
  activeToken: {},
  selectedToken: null,
  toToken: {},
  fromToken: {},
  tokenFilters: {},
  guardarianCoins: null,
  changeNowCoins: null,
  allUserTokens: {},
  showBalance: false,
  userTokenListActive: [],
  userCommodityListActive: [],
  allTokens: {},
};

const set = setterOf<UserTokenState>();

const slice = createSlice({
  name: 'userTokenReducer',
  initialState,
  reducers: {
    addActiveUserTokenRedux: set('activeToken'),
    setSelectedUserToken: set('selectedToken'),
    setToToken: set('toToken'),
    setFromToken: set('fromToken'),
    setTokenFiltersRedux: set('tokenFilters'),
    setGuardarianCoinsRedux: set('guardarianCoins'),
    setChangeNowCoinsRedux: set('changeNowCoins'),
    setAllUserTokensRedux: set('allUserTokens'),
    setShowBalanceRedux: set('showBalance'),
    setUserTokenListActiveRedux: set('userTokenListActive'),
    setUserCommodityListActiveRedux: set('userCommodityListActive'),
    setAllTokensRedux: set('allTokens'),
  },
});

/**
 * Despite its "add", addActiveUserTokenRedux replaces the whole map, so the payload must hold the
 * tokens of the other wallets too.
 */
export const {
  addActiveUserTokenRedux,
  setSelectedUserToken,
  setToToken,
  setFromToken,
  setTokenFiltersRedux,
  setGuardarianCoinsRedux,
  setChangeNowCoinsRedux,
  setAllUserTokensRedux,
  setShowBalanceRedux,
  setUserTokenListActiveRedux,
  setUserCommodityListActiveRedux,
  setAllTokensRedux,
} = slice.actions;
export const userToken = slice.reducer;
