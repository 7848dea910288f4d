/** Moves the place where a wallet receives the coins of a chain family: to another account, type or path. */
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
  /** The chain whose coins are counted, where a family has several. */
  coinType: number;
}

/** Tells the addresses that a wallet can have in a chain family: at once, and again when their balances have come. */
export async function findPaths(
  { wallet: { phrase }, chainType, coinType }: Search,
  tell: (paths: readonly DerivationPath[]) => void,
): Promise<void> {
  const { getBtcPaths, getEvmPaths, getSvmPaths } = await loadChains();
  if (chainType === 'evm') await getEvmPaths(phrase, coinType, tell);
  else await (chainType === 'btc' ? getBtcPaths : getSvmPaths)(phrase, tell);
}

export interface AddressMove extends Omit<Search, 'coinType'> {
  /** One of those found. */
  path: DerivationPath['path'];
}

/**
 * True once the backend knows the new address and it is stored; until then the old one holds. The address is made anew
 * from the wallet's own phrase, whatever the list showed from which it was chosen.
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
    // The pair for both networks is of the old type. The next change of environment makes a new one.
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

/** Loads what the new address holds, also for the token that the user is working with. */
export async function followMove({ wallet }: AddressMove): Promise<void> {
  const loaded = await getAssetsEnabled({ thisWalletDetail: wallet });
  const { selectedToken } = stateStore.getState().userToken;
  const own = loaded?.tokens.find(({ id }) => id === selectedToken?.id);
  if (selectedToken && own) stateStore.dispatch(setSelectedUserToken({ ...selectedToken, bal: own.bal ?? '0' }));
}
