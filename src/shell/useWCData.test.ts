/*
 * Runs the wallet's WalletConnect client against a second client that plays the dApp, with a local
 * test world as their relay. The app's modules are imported inside the tests, so resetting the
 * module registry acts as a restart: the next import builds a new store and client, while the
 * statically imported dApp client lives on. Sessions must therefore come back from storage.
 */
import { SignClient } from '@walletconnect/sign-client';
import { buildApprovedNamespaces, getSdkError } from '@walletconnect/utils';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { startWorld, type World } from '../../local/world';

// With `spy: true` the module keeps its real behaviour, and a test can override single calls.
vi.mock('#/platform/store', { spy: true });

let world: World;
beforeAll(async () => {
  world = await startWorld({ evm: [], solana: false, bitcoin: false, backend: false });
  // Set before `start` imports the app's modules, so that they find it when they load.
  vi.stubEnv('EXPO_PUBLIC_WORLD', world.url);
  // Otherwise the two clients in this process would share their state.
  vi.stubEnv('DISABLE_GLOBAL_CORE', 'true');
  // Keeps the real function, as the stub would otherwise call itself.
  const { fetch } = globalThis;
  // Blocks the library's requests to its vendor.
  vi.stubGlobal('fetch', async (...call: Parameters<typeof fetch>) => {
    const { hostname } = new URL(call[0] instanceof Request ? call[0].url : call[0]);
    if (hostname !== '127.0.0.1') throw new TypeError('offline');
    return fetch(...call);
  });
});
afterAll(async () => {
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
  await world.close();
});

/** Each test starts with fresh modules, like a restarted app. */
beforeEach(() => vi.resetModules());

/**
 * Both imports follow the same reset, so this reads the very store that `startWC` filled. A failed
 * start doesn't reject; it shows only as a missing client.
 */
async function start() {
  const { startWC } = await import('./useWCData');
  await startWC();
  const { stateStore } = await import('#/foundation/store/stateStore');
  return stateStore.getState().walletConnect.walletKit;
}

async function started() {
  const walletKit = await start();
  if (!walletKit) throw new Error('There is no client');
  return walletKit;
}

const account = 'eip155:1:0x9858EfFD232B4033E47d90003D41EC34EcaEda94';
const supported = { chains: ['eip155:1'], methods: ['personal_sign'], events: ['accountsChanged'] };

test('a dApp stays connected after a restart, and cannot switch to another account', async () => {
  const dapp = await SignClient.init({
    projectId: 'dapp',
    relayUrl: `${world.url.replace('http', 'ws')}/relay`,
    telemetryEnabled: false,
    logger: 'silent',
    metadata: { name: 'dApp', description: '', url: 'https://dapp.example', icons: [] },
  });
  const before = await started();
  expect(before.getActiveSessions()).toEqual({});
  // Must listen before `pair`, which brings the proposal in.
  before.on('session_proposal', ({ id, params: proposal }) => {
    const supportedNamespaces = { eip155: { ...supported, accounts: [account] } };
    void before.approveSession({ id, namespaces: buildApprovedNamespaces({ proposal, supportedNamespaces }) });
  });
  const { uri = '', approval } = await dapp.connect({ optionalNamespaces: { eip155: supported } });
  // `approval` resolves only after the wallet has paired and approved, so awaiting it before
  // calling `pair` would never end.
  const [{ topic, peer }] = await Promise.all([approval(), before.pair({ uri })]);
  expect(peer.metadata.name).toBe('Zemra Wallet');
  expect(Object.keys(before.getActiveSessions())).toEqual([topic]);
  // Otherwise the client from before the restart would stay connected beside the new one.
  await before.core.relayer.transportClose();

  vi.resetModules();
  const after = await started();
  expect(Object.keys(after.getActiveSessions())).toEqual([topic]);
  after.on('session_request', ({ id }) => {
    void after.respondSessionRequest({ topic, response: { id, jsonrpc: '2.0', result: 'signed' } });
  });
  const request = { method: 'personal_sign', params: ['0x68656c6c6f'] };
  expect(await dapp.request({ topic, chainId: 'eip155:1', request })).toBe('signed');

  const another = `eip155:1:0x${'2'.repeat(40)}`;
  const { acknowledged } = await dapp.update({ topic, namespaces: { eip155: { ...supported, accounts: [another] } } });
  // The dApp learns of the refusal here: the wallet's `session.update` throws when the namespaces
  // change, and the request is answered with an error.
  await expect(acknowledged()).rejects.toBeDefined();
  // Looks at the wallet's own copy of the session, which must still hold the first account.
  expect(after.getActiveSessions()[topic]?.namespaces.eip155?.accounts).toEqual([account]);
  await after.disconnectSession({ topic, reason: getSdkError('USER_DISCONNECTED') });
  expect(after.getActiveSessions()).toEqual({});
});

test('without readable storage no client starts, as it would overwrite the sessions', async () => {
  const { readText } = await import('#/platform/store');
  // Fails a single read. Creating the client then rejects, and `startWC` logs the error instead of
  // passing it on.
  vi.mocked(readText).mockRejectedValueOnce(new Error('disk'));
  vi.spyOn(console, 'log').mockReturnValue();
  expect(await start()).toBeNull();
});
