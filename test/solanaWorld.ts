/*
 * Gives tests a local Solana chain with a backend, two tokens and funded wallets. Starting the
 * world registers with the backend, stores the secret it returns and connects the app to the
 * chain; the fee terms are set last and can be set again by a test. Wallets are returned without
 * being made current.
 */
import { setPassCodeDetail } from '../src/foundation/store/sections/passcode';
import { setProviders } from '../src/foundation/store/sections/provider';
import { setServerSettingRedux } from '../src/foundation/store/sections/setting';
import { setAllTokensRedux } from '../src/foundation/store/sections/userToken';
import { setAuthTokenRedux } from '../src/foundation/store/sections/userWallet';
import { stateStore } from '../src/foundation/store/stateStore';
import type { UserToken, WalletDetail } from '../src/foundation/types';
import { newPhrase, phraseSeed } from '../src/chains/seed';
import { svmAddressPhrase } from '../src/chains/solana/keys';
import { backendClient } from '../local/backend/testClient';
import { startWorld, type World } from '../local/world';
import { blankWallet } from '../src/foundation/rules/wallets';

/**
 * Lamports in one SOL, matching the 9 decimals of `sol`.
 */
export const solCoin = 10n ** 9n;

const token = { id: 1, blockChain: 501, logoURI: '' };
export const sol: UserToken = {
  ...token,
  symbol: 'SOL',
  name: 'Solana',
  address: '0xdead000000000000000000000000000000000501',
  decimals: 9,
  isNativeToken: true,
  price: 100,
};
export const usdc: UserToken = {
  ...token,
  symbol: 'USDC',
  name: 'USD Coin',
  address: 'EPjFWdd5AufqSSqeM2qN1xzybapC8G4wEGkZwyTDt1v',
  decimals: 6,
  price: 1,
};

/** Starts the local world's Solana chain and backend, unlocks the app and registers it. */
export async function startSolanaWorld(): Promise<World> {
  const world = await startWorld({ evm: [], solana: true, bitcoin: false });
  process.env.EXPO_PUBLIC_WORLD = world.url;
  const someone = { masterPubKey: 'someone', svm: world.solanaFees.receiver };
  const { userDeviceId } = await backendClient(world).register('phone', [someone]);
  // The provider's path uses 101, while 501 is the number that the tokens carry as `blockChain`.
  const chain = {
    chainId: 101,
    chainValueForMob: 501,
    name: '',
    icon: '',
    isEvmChain: false,
    nativeTokenSymbol: 'SOL',
  };
  for (const action of [
    setPassCodeDetail({ password: '123456' }),
    setAuthTokenRedux(userDeviceId.callSecret),
    setProviders([{ ...chain, providers: [{ provider: `${world.url}/solana/101`, priority: 1 }] }]),
  ]) {
    stateStore.dispatch(action);
  }
  setTerms(world);
  return world;
}

/** Sets the platform's fee of 0.10 USD, and the price of SOL. */
export function setTerms(world: World, { solPrice = 100, feeReceiver = world.solanaFees.receiver } = {}): void {
  // At 100 USD per SOL the fee of 0.10 USD is 0.001 SOL, or 1,000,000 lamports; at 200 USD it is
  // half of that. An option left out returns to its default, so a second call that sets just the
  // price also restores the world's fee receiver.
  const solConfig = { platformFee: 0.1, gasRelayerFee: 0.2, feePayer: world.solanaFees.payer, feeReceiver };
  stateStore.dispatch(setServerSettingRedux({ solConfig }));
  // Copies `sol` with the new price, so the exported token keeps its price of 100.
  stateStore.dispatch(setAllTokensRedux({ SOL501: { ...sol, price: solPrice } }));
}

/** A new wallet with these amounts of lamports and USDC base units. */
export async function solanaWallet(world: World, lamports: bigint, units = 0n): Promise<WalletDetail> {
  const phrase = newPhrase();
  const addressSolana = svmAddressPhrase({ seed: await phraseSeed(phrase) });
  // An amount of 0n skips the funding altogether. The two are independent: a wallet can hold USDC
  // without any SOL to pay for a transaction.
  if (lamports) await world.fundSolana(addressSolana, lamports);
  // With 6 decimals, 2,500,000 units are 2.50 USDC.
  if (units) await world.mintSpl(usdc.address, addressSolana, units);
  return { ...blankWallet, phrase, addressSolana };
}
