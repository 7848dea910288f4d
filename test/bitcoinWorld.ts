/*
 * Gives tests a local world that runs Bitcoin alone, and wallets funded in it. The world has to be
 * started first, as the coins come from it. Wallets are returned to the test without being put
 * into the state store.
 */
import { setPassCodeDetail } from '../src/foundation/store/sections/passcode';
import { stateStore } from '../src/foundation/store/stateStore';
import type { BtcAddressType, WalletDetail } from '../src/foundation/types';
import { btcPaths } from '../src/chains/bitcoin/paths';
import { newPhrase, phraseSeed } from '../src/chains/seed';
import { startWorld, type World } from '../local/world';
import { blankWallet } from '../src/foundation/rules/wallets';

/** Starts the local world with Bitcoin only, and unlocks the app. */
export async function startBitcoinWorld(): Promise<World> {
  const world = await startWorld({ evm: [], solana: false, bitcoin: true, backend: false });
  process.env.EXPO_PUBLIC_WORLD = world.url;
  stateStore.dispatch(setPassCodeDetail({ password: '123456' }));
  return world;
}

/** A new wallet with one coin (UTXO) of each value. */
export async function bitcoinWallet(
  world: World,
  coins: readonly bigint[] = [],
  type: BtcAddressType = 'p2wpkh',
): Promise<WalletDetail> {
  const phrase = newPhrase();
  const addressBTC = btcPaths.address(await phraseSeed(phrase), type, false);
  // One funding per value, each awaited before the next: `[1000n, 1000n]` makes two coins, not one
  // of 2000. An empty list leaves the wallet unfunded.
  for (const value of coins) await world.fundBitcoin(addressBTC, value);
  return { ...blankWallet, phrase, addressBTC, addressDerivations: { btc: type } };
}
