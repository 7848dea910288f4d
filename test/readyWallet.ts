/*
 * Prepares the app as it is for a registered user. An account is first made from a new phrase and
 * registered with the local backend; unlocking then writes it to the state store and loads chains,
 * settings and tokens. The two halves are separate so that one account can be unlocked again, as
 * `startPhone` does after each restart. Tokens can be looked up by name only once they are loaded.
 */
import { updateAllChains } from '../src/chains/supported';
import { phraseAccounts } from '../src/chains/derivations/accounts';
import { newPhrase } from '../src/chains/seed';
import { updateAppSettings } from '../src/foundation/services/useAppSettings';
import { addActiveUserTokens } from '../src/foundation/services/useUserToken';
import { setPassCodeDetail } from '../src/foundation/store/sections/passcode';
import {
  setAuthTokenRedux,
  setCurrentWalletIdRedux,
  setUserWalletDetailRedux,
} from '../src/foundation/store/sections/userWallet';
import { stateStore } from '../src/foundation/store/stateStore';
import type { UserToken, WalletDetail } from '../src/foundation/types';
import { getAllUserTokensAPI } from '../src/wallet/balances/endpoints';
import { backendClient } from '../local/backend/testClient';
import type { World } from '../local/world';

/**
 * All that `unlock` needs, kept outside the state store so that it outlives a reset of the app's
 * modules.
 */
export interface Account {
  wallet: WalletDetail & { id: number };
  authToken: string;
}

/** Creates a registered wallet with the local world's coins, and makes it the current one. */
export async function readyWallet(world: World): Promise<WalletDetail> {
  const account = await newAccount(world);
  await unlock(account);
  return account.wallet;
}

/**
 * Leaves the state store alone: the account becomes current only through `unlock`.
 */
export async function newAccount(world: World): Promise<Account> {
  process.env.EXPO_PUBLIC_WORLD = world.url;
  const phrase = newPhrase();
  const { addresses, masterPubKey } = await phraseAccounts({ phrase, testnet: false });
  const { addressEVM: evm, addressBTC: btc, addressSolana: svm } = addresses;
  const registered = await backendClient(world).register(masterPubKey, [{ masterPubKey, evm, btc, svm }]);
  const wallet = {
    masterPubKey,
    id: registered.userWalletId[0]?.id ?? 0,
    phrase,
    privateKey: '',
    ...addresses,
    seedPhraseSecure: false,
    name: 'Everyday',
    theme: 0,
    color: '#7B8FB7',
  };
  // The secret from the registration serves as the token for later backend calls.
  return { wallet, authToken: registered.userDeviceId.callSecret };
}

/** Puts the app into the state after the unlock. */
export async function unlock({ wallet, authToken }: Account): Promise<void> {
  stateStore.dispatch(setPassCodeDetail({ password: '135790' }));
  stateStore.dispatch(setAuthTokenRedux(authToken));
  stateStore.dispatch(setUserWalletDetailRedux(wallet));
  stateStore.dispatch(setCurrentWalletIdRedux(wallet.id));
  // Must come after the dispatches, because `refreshTokens` takes the wallet, its id and the token
  // from the store and throws if there is no wallet.
  await Promise.all([updateAllChains(), updateAppSettings(), refreshTokens()]);
}

/** Loads the current wallet's tokens and balances into the state store. */
export async function refreshTokens(): Promise<void> {
  const { walletDetail, currentWalletId, authToken } = stateStore.getState().userWallet;
  if (!walletDetail) throw new Error('There is no wallet');
  const reply = await getAllUserTokensAPI({ wallets: [walletDetail], authToken });
  // A 'register' reply, a missing reply or an empty list all end as no tokens, without an error. A
  // test then notices it in `heldToken`, which throws.
  const [held] = (reply !== 'register' && reply?.userWalletsTokens) || [];
  addActiveUserTokens(held?.userEnabledTokens ?? [], currentWalletId);
}

/** One of the current wallet's tokens, by symbol and coin type: "ETH60". */
export function heldToken(name: string): UserToken {
  const token = stateStore.getState().userToken.allTokens[name];
  if (!token) throw new Error(`The wallet has no ${name}`);
  return token;
}
