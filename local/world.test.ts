/*
 * Tests the local world from outside, mostly over its HTTP port. All tests share one world, so
 * those that add a fault or stop the clock undo it before they end.
 */
import { createWalletClient, http, publicActions } from 'viem';
import { generatePrivateKey, privateKeyToAccount } from 'viem/accounts';
import { bsc } from 'viem/chains';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { names } from './names.ts';
import { startWorld, type World } from './world.ts';

let world: World;
beforeAll(async () => {
  // Resolves before chain 56 is ready; the first request to the chain waits for it.
  world = await startWorld({ evm: [56], solana: false, bitcoin: false, backend: false });
});
afterAll(() => world.close());

test('the switchboard funds a wallet, and drops the answer to a payment that the node has accepted', async () => {
  const turn = (path: string, body?: object, method = 'POST') =>
    fetch(`${world.url}/switchboard${path}`, { method, body: JSON.stringify(body) });
  const account = privateKeyToAccount(generatePrivateKey());
  // The units are sent as text because `JSON.stringify` throws on a bigint.
  await turn('/fund', { chainId: 56, address: account.address, units: String(10n ** 18n) });
  // Without this, viem would repeat the failed request by itself and hide the dropped answer.
  const node = http(`${world.url}/evm/56`, { retryCount: 0 });
  const wallet = createWalletClient({ account, chain: bsc, transport: node }).extend(publicActions);
  const request = await wallet.prepareTransactionRequest({ to: names.evm['alice.eth'], value: 5n });
  // Signed once and kept, so that both sends below carry the same bytes and nonce.
  const serializedTransaction = await wallet.signTransaction(request);

  await turn('/faults', { kind: 'drop', path: '/evm/56', rpc: 'eth_sendRawTransaction', tookEffect: true });
  await expect(wallet.sendRawTransaction({ serializedTransaction })).rejects.toThrow(/request failed/i);
  // The sender saw an error, yet the payment arrives once a block is mined, hence the wait.
  await vi.waitFor(async () => expect(await world.balance(56, names.evm['alice.eth'])).toBe(5n), 30_000);
  await turn('/faults', undefined, 'DELETE');
  // With the fault gone, the node itself answers and refuses the used nonce, so a repeated send
  // can't pay twice.
  await expect(wallet.sendRawTransaction({ serializedTransaction })).rejects.toThrow(/nonce|already/i);
});

test('the clock can be stopped and advanced', async () => {
  world.clock.stop(true);
  const before = world.clock.now();
  world.clock.advance(60_000);
  expect(world.clock.now()).toBe(before + 60_000);
  world.clock.stop(false);
  // The clock runs again, so real time may have been added to the minute.
  expect(world.clock.now()).toBeGreaterThanOrEqual(before + 60_000);
});

test('a port in use causes a clear error message', async () => {
  const port = Number(new URL(world.url).port);
  await expect(startWorld({ port, backend: false })).rejects.toThrow(`Port ${port} is in use`);
});

test('serves no files outside the built app', async () => {
  // The slashes are encoded because `fetch` would resolve a plain `../` before sending. This way
  // the path reaches the server intact and is decoded only there.
  const response = await fetch(`${world.url}/..%2f..%2fpackage.json`);
  expect(await response.text()).not.toContain('devDependencies');
});
