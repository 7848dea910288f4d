/*
 * Gives the vault screens one hook to read and change their section of the store.
 */
import { dispatcher } from '#/foundation/store/dispatcher';
import { useAppSelector } from '#/foundation/store/hooks';
import {
  setAllVaults,
  setSelectedVault,
  setTokenPrices,
  setUserVaults,
  setVaultsCount,
  setVaultToken,
} from '#/foundation/store/sections/ombrelo';

/**
 * Built once, outside the hook, so the setters stay the same between renders and can be listed as
 * dependencies of an effect, as useOmbreloUpdate does.
 */
const setters = {
  setAllVaults: dispatcher(setAllVaults),
  setSelectedVault: dispatcher(setSelectedVault),
  setTokenPrices: dispatcher(setTokenPrices),
  setUserVaults: dispatcher(setUserVaults),
  setVaultsCount: dispatcher(setVaultsCount),
  setVaultToken: dispatcher(setVaultToken),
};

/** State shared by the vault screens. */
export function useOmbreloData() {
  // A component that calls this renders again when any of these fields changes, even one it
  // doesn't use.
  return {
    selectedVault: useAppSelector(({ ombrelo }) => ombrelo.selectedVault),
    allVaults: useAppSelector(({ ombrelo }) => ombrelo.allVaults),
    userVaults: useAppSelector(({ ombrelo }) => ombrelo.userVaults),
    vaultsCount: useAppSelector(({ ombrelo }) => ombrelo.vaultsCount),
    tokenPrices: useAppSelector(({ ombrelo }) => ombrelo.tokenPrices),
    vaultToken: useAppSelector(({ ombrelo }) => ombrelo.vaultToken),
    ...setters,
  };
}
