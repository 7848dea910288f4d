/** For tests: a vault, a backend that accepts registrations, and a simulated restart of the app. */
import { startTestServer, type Asked, type TestServer } from '#/foundation/api/testServer';
import { removePasscode } from '#/foundation/services/usePasscode';
import { clearData } from '#/foundation/storage/cache';
import { setAllWallets } from '#/foundation/store/sections/wallet';
import {
  setAuthTokenRedux,
  setCurrentWalletIdRedux,
  setUserRegisterDataRedux,
  setUserWalletDetailRedux,
} from '#/foundation/store/sections/userWallet';
import { stateStore } from '#/foundation/store/stateStore';
import type { AddressesObj, WalletDetail } from '#/foundation/types';
import { readText, storedKeys } from '#/platform/store';
import type { StackNavigation } from '#/ui/navigation/screens';
import { accounts, phrase } from '../../../test/phrase';
import { stillStack } from '../../../test/stack';
import { toasts } from '../../../test/toasts';

export { accounts, phrase, toasts };

export const otherPhrase = 'legal winner thank year wave sausage worth useful legal winner thank yellow';
/**
 * 64 hex digits after the prefix make 32 bytes, the length of an EVM private key.
 */
export const key = `0x${'1'.repeat(64)}`;

/**
 * `fields` is spread last, so it overrides any default. The addresses always come from `accounts`:
 * a test that passes another phrase or key must pass the matching addresses and `masterPubKey`
 * too.
 */
export const wallet = (fields: Partial<WalletDetail> = {}): WalletDetail => ({
  ...accounts,
  id: 1,
  phrase,
  privateKey: '',
  seedPhraseSecure: false,
  name: 'Savings',
  theme: 0,
  color: '#aa00ff',
  ...fields,
});

/** Clears the memory and keeps the storage, like a restart of the app. */
export function restart(): void {
  // Only the store's state and the toasts are reset here. Module variables, such as `ids` below,
  // keep their values.
  removePasscode();
  stateStore.dispatch(setAllWallets([]));
  stateStore.dispatch(setUserWalletDetailRedux(null));
  stateStore.dispatch(setCurrentWalletIdRedux(null));
  stateStore.dispatch(setUserRegisterDataRedux(null));
  stateStore.dispatch(setAuthTokenRedux(null));
  // Emptied in place, because the tests hold a reference to this same array.
  toasts.length = 0;
}

export async function reinstall(): Promise<void> {
  restart();
  await clearData();
}

export async function everythingStored(): Promise<string> {
  // Joins all stored values into one text, so a single search can tell whether a secret was stored
  // anywhere.
  const texts = await Promise.all((await storedKeys()).map(readText));
  return texts.join('\n');
}

/** A navigation stack that records the routes opened. */
export function createStack() {
  const routes: string[] = [];
  const go = (name: string): void => void routes.push(name);
  const navigation: StackNavigation = {
    ...stillStack,
    navigate: go,
    push: go,
    // Records only the first route of a reset, or an empty name when there is none.
    reset: ({ routes: [route] }) => go(route?.name ?? ''),
    canGoBack: () => false,
  };
  return { navigation, routes };
}

const ids = new Map<string, number>();

/** The same id for the same wallet, from 101 on. */
export function idOf(masterPubKey: string): number {
  // The first key gets 101, the second 102; asking for the first again gives 101 and leaves the
  // size unchanged. These ids differ from the default 1 in `wallet`, so a stored backend id can be
  // recognised.
  const id = ids.get(masterPubKey) ?? 101 + ids.size;
  ids.set(masterPubKey, id);
  return id;
}

const wallets = ({ body }: Asked): AddressesObj[] => (body as { usersWalletsInfo: AddressesObj[] }).usersWalletsInfo;

/** Makes the server accept every registration. */
export function register(server: TestServer): void {
  server.answer((asked) => {
    if (!asked.path.includes('/user/')) return { body: { status: 200, data: {} } };
    const userWalletId = wallets(asked).map(({ masterPubKey }) => ({ id: idOf(masterPubKey), masterPubKey }));
    // `setUserRegisterData` stores a record only if it has both `callSecret` and `userAccountId`.
    const userDeviceId = { callSecret: 'token0123456', userAccountId: { accountId: 7 }, fcmToken: 'unknown' };
    return { body: { status: 200, data: { user: { userWalletId, userDeviceId } } } };
  });
}

export async function startBackend(): Promise<TestServer> {
  const server = await startTestServer();
  register(server);
  return server;
}
