/*
 * Holds the vaults, the user's shares in them, token prices, and the vault and token being worked
 * with. The fields are replaced one by one, so after a refresh the chosen vault keeps its old
 * values until it is dispatched too. Shares are text because a number loses digits above 2^53.
 */
import { createSlice } from '@reduxjs/toolkit';
import type { AllVaults, VaultEntry, VaultToken } from '../../records/vaults';
import { setterOf, type OrEmpty } from '../section';

export interface OmbreloState {
  /**
   * Test a field, not the object: an empty object is truthy.
   */
  selectedVault: OrEmpty<VaultEntry>;
  allVaults: AllVaults;
  /** The user's shares by vault id, in the smallest units, as text. */
  userVaults: Readonly<Record<string, string>>;
  /**
   * Set by its own action, it doesn't follow allVaults.
   */
  vaultsCount: number;
  /** USD by symbol. */
  tokenPrices: Readonly<Record<string, number>>;
  vaultToken: OrEmpty<VaultToken>;
}

const initialState: OmbreloState = {
  selectedVault: {},
  allVaults: {},
  userVaults: {},
  vaultsCount: 0,
  tokenPrices: {},
  vaultToken: {},
};

const set = setterOf<OmbreloState>();

const slice = createSlice({
  name: 'userOmbreloReducer',
  initialState,
  reducers: {
    setSelectedVault: set('selectedVault'),
    setAllVaults: set('allVaults'),
    setUserVaults: set('userVaults'),
    setVaultsCount: set('vaultsCount'),
    setTokenPrices: set('tokenPrices'),
    setVaultToken: set('vaultToken'),
  },
});

export const { setSelectedVault, setAllVaults, setUserVaults, setVaultsCount, setTokenPrices, setVaultToken } =
  slice.actions;
export const ombrelo = slice.reducer;
