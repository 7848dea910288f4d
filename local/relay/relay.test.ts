/*
 * Runs a real wallet SDK and a real dApp SDK against the local relay, with every chain and the
 * backend switched off. The dApp creates a pairing URI, the wallet pairs with it and approves the
 * proposal, and then a signing request travels to the wallet and its answer back. Both clients
 * live in this process and meet only through the relay's socket.
 */
import { WalletKit } from '@reown/walletkit';
import { Core } from '@walletconnect/core';
import { SignClient } from '@walletconnect/sign-client';
import { buildApprovedNamespaces } from '@walletconnect/utils';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { startWorld, type World } from '../world.ts';

let world: World;
beforeAll(async () => {
  world = await startWorld({ evm: [], solana: false, bitcoin: false, backend: false });
  // Block the SDK's requests to its maker's servers.
  const { fetch } = globalThis;
  vi.stubGlobal('fetch', async (...call: Parameters<typeof fetch>) => {
    const { hostname } = new URL(call[0] instanceof Request ? call[0].url : call[0]);
    if (hostname !== '127.0.0.1') throw new TypeError('offline');
    return fetch(...call);
  });
});
afterAll(async () => {
  vi.unstubAllGlobals();
  await world.close();
});

const account = 'eip155:1:0x9858EfFD232B4033E47d90003D41EC34EcaEda94';
const supported = { chains: ['eip155:1'], methods: ['personal_sign'], events: ['accountsChanged'] };

test('a wallet and a dApp connect and exchange a request', async () => {
  // The name doubles as storage prefix, which keeps the keys and sessions of the two clients
  // apart.
  const end = (name: string) => ({
    customStoragePrefix: name,
    projectId: 'local',
    relayUrl: `${world.url.replace('http', 'ws')}/relay`,
    telemetryEnabled: false,
    logger: 'silent',
    metadata: { name, description: '', url: `https://${name}.example`, icons: [] },
  });
  const core = new Core(end('wallet'));
  const wallet = await WalletKit.init({ core, metadata: end('wallet').metadata });
  const dapp = await SignClient.init(end('dapp'));
  // Both listeners must be in place before `pair`, which brings the proposal in.
  wallet.on('session_proposal', ({ id, params: proposal }) => {
    const namespaces = buildApprovedNamespaces({
      proposal,
      supportedNamespaces: { eip155: { ...supported, accounts: [account] } },
    });
    void wallet.approveSession({ id, namespaces });
  });
  wallet.on('session_request', ({ id, topic, params }) => {
    const result = `signed ${JSON.stringify(params.request.params)}`;
    void wallet.respondSessionRequest({ topic, response: { id, jsonrpc: '2.0', result } });
  });

  // `connect` returns the URI at once, while `approval` settles only after the wallet has
  // approved. Awaiting it before `pair` would wait for an answer that nobody gives.
  const { uri = '', approval } = await dapp.connect({ optionalNamespaces: { eip155: supported } });
  await wallet.pair({ uri });
  const session = await approval();
  expect(session.namespaces.eip155?.accounts).toEqual([account]);
  const request = { method: 'personal_sign', params: ['0x68656c6c6f'] };
  expect(await dapp.request({ topic: session.topic, chainId: 'eip155:1', request })).toBe('signed ["0x68656c6c6f"]');

  // Each client keeps a socket and a heartbeat timer, which would otherwise go on after the test.
  for (const one of [core, dapp.core]) {
    await one.relayer.transportClose();
    one.heartbeat.stop();
  }
});
