/*
 * Gives tests local EVM nodes and a funded wallet. Starting the world fills the state store with a
 * passcode and one provider per chain; a wallet is then created, made current and funded through
 * that same world. The chains passed for the wallet should be among those the world was started
 * with.
 */
import { setPassCodeDetail } from '../src/foundation/store/sections/passcode';
import { setProviders } from '../src/foundation/store/sections/provider';
import { setUserWalletDetailRedux } from '../src/foundation/store/sections/userWallet';
import { stateStore } from '../src/foundation/store/stateStore';
import type { WalletDetail } from '../src/foundation/types';
import { etherAddress } from '../src/chains/evm/keys';
import { newPhrase, phraseSeed } from '../src/chains/seed';
import { startWorld, type World } from '../local/world';
import { blankWallet } from '../src/foundation/rules/wallets';

export const ether = 10n ** 18n;

/** Starts the local world's EVM nodes, unlocks the app and connects it to them. */
export async function startEvmWorld(chainIds: readonly number[], backend = false): Promise<World> {
  const world = await startWorld({ evm: chainIds, solana: false, bitcoin: false, backend });
  process.env.EXPO_PUBLIC_WORLD = world.url;
  const chain = { chainValueForMob: 0, name: '', icon: '', isEvmChain: true, nativeTokenSymbol: '' };
  // Each chain has its own path on the world's server: chain 56 is reached at `/evm/56`.
  const providers = (chainId: number) => [{ provider: `${world.url}/evm/${chainId}`, priority: 1 }];
  stateStore.dispatch(setPassCodeDetail({ password: '123456' }));
  stateStore.dispatch(setProviders(chainIds.map((chainId) => ({ ...chain, chainId, providers: providers(chainId) }))));
  return world;
}

/** Creates a wallet with ten coins on each chain and makes it the current one. */
export async function fundedWallet(world: World, chainIds: readonly number[]): Promise<WalletDetail> {
  const phrase = newPhrase();
  const wallet: WalletDetail = {
    ...blankWallet,
    phrase,
    addressEVM: etherAddress({ seed: await phraseSeed(phrase) }),
  };
  stateStore.dispatch(setUserWalletDetailRedux(wallet));
  // Funds the chains in parallel and waits for all of them. The wallet is already the current one
  // by then, so anything watching the store may still see it without coins.
  await Promise.all(chainIds.map((chainId) => world.fundEvm(chainId, wallet.addressEVM, 10n * ether)));
  return wallet;
}
