/** Switches a wallet to another address of the same phrase: another account, address type or derivation path. */
import { loadChains } from '#/chains/load';
import { isStaging } from '#/foundation/appState';
import type { ChainType } from '#/foundation/enums';
import { getAddressesOnly } from '#/foundation/rules/wallets';
import { setSelectedUserToken } from '#/foundation/store/sections/userToken';
import { stateStore } from '#/foundation/store/stateStore';
import type { AddressDerivationsObj, DerivationPath, WalletDetail } from '#/foundation/types';
import { registerWallet } from '#/vault/registration';
import { getAssetsEnabled } from '../balances/loads';
import { forgetBalances } from '../balances/restore';
import { changeWallet } from './changeWallet';

interface Search {
  wallet: WalletDetail;
  chainType: ChainType;
  /** The chain whose balances are shown, for EVM. */
  coinType: number;
}

/**
 * Finds a wallet's possible addresses in a chain family. Calls `tell` with the addresses at once, and again with their
 * balances.
 */
export async function findPaths(
  { wallet: { phrase }, chainType, coinType }: Search,
  tell: (paths: readonly DerivationPath[]) => void,
): Promise<void> {
  const { getBtcPaths, getEvmPaths, getSvmPaths } = await loadChains();
  if (chainType === 'evm') await getEvmPaths(phrase, coinType, tell);
  else await (chainType === 'btc' ? getBtcPaths : getSvmPaths)(phrase, tell);
}

export interface AddressMove extends Omit<Search, 'coinType'> {
  /** One of the paths found. */
  path: DerivationPath['path'];
}

/**
 * True once the new address is registered and stored; until then the old one stays in use. The address is derived again
 * from the phrase, never taken from the list shown.
 */
export async function switchAddress(move: AddressMove): Promise<boolean> {
  const { wallet, chainType } = move;
  const { walletAccounts } = await loadChains();
  const testnet = isStaging();
  const addressDerivations = movedDerivations(move);
  const { addresses } = await walletAccounts({ ...wallet, addressDerivations }, { testnet });
  const { addressEVM, addressBTC, addressSolana } = addresses;
  const moved = {
    evm: { addressEVM },
    // The cached mainnet and testnet addresses are of the old type. The next change of environment derives new ones.
    btc: { addressBTC, devOnlyAddresses: undefined },
    svm: { addressSolana },
  }[chainType];
  if (!getAddressesOnly(moved)[chainType]) return false;

  const id = await registerWallet({ ...wallet, ...moved });
  if (id === undefined) return false;
  const isMoved = await changeWallet(wallet, { ...moved, id, addressDerivations, totalBalance: undefined });
  if (isMoved) forgetBalances({ ...wallet, id });
  return isMoved;
}

function movedDerivations({ wallet, chainType, path }: AddressMove): AddressDerivationsObj {
  const others = wallet.addressDerivations;
  if (chainType === 'evm') return { ...others, evm: Number(path) };
  if (chainType === 'svm') return { ...others, svm: String(path) };
  return { ...others, btc: path === 'p2pkh' ? path : 'p2wpkh' };
}

/** Loads the balances of the new address, also for the selected token. */
export async function followMove({ wallet }: AddressMove): Promise<void> {
  const loaded = await getAssetsEnabled({ thisWalletDetail: wallet });
  const { selectedToken } = stateStore.getState().userToken;
  const own = loaded?.tokens.find(({ id }) => id === selectedToken?.id);
  if (selectedToken && own) stateStore.dispatch(setSelectedUserToken({ ...selectedToken, bal: own.bal ?? '0' }));
}
