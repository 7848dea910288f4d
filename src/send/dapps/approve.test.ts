/*
 * Runs the approval of dApp payments against an EVM test chain, with a fake WalletConnect client
 * in the dApp's place. Failures are put in at three points: the answer to the dApp, the node's RPC
 * and the storage. The chain and the shop's account are shared by the tests, so each one compares
 * the shop's balance with what it was at its own start.
 */
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { World } from '../../../local/world';
import { ether, fundedWallet, startEvmWorld } from '../../../test/evmWorld';
import { toasts } from '../../../test/toasts';
import { setLocalSettings } from '#/foundation/services/useAppSettings';
import { saveTexts } from '#/foundation/storage/cache';
import type { WalletDetail } from '#/foundation/types';
import { writeTexts } from '#/platform/store';
import { getGasPrice } from '../../chains/evm/gas';
import { getPrivateKeyEVM } from '../../chains/evm/keys';
import { signTx } from '../../chains/evm/signing';
import { finishDappPayments } from '../dappRequests';
import type { AnsweringClient } from './answers';
import { approveWCTx } from './approve';
import { requestKey } from './lib/queue';
import type { Asked } from './lib/requests';
import { signedPayments } from './payments';

// With `spy` the module keeps its real behaviour, yet single functions can be made to fail. Other
// tests therefore still store their payments for real.
vi.mock('#/platform/store', { spy: true });

const shop = '0x3333333333333333333333333333333333333333';
let world: World;
let wallet: WalletDetail;
beforeAll(async () => {
  world = await startEvmWorld([1]);
  // The tests provoke failures that the code logs with `console.debug`, so the log is silenced.
  vi.spyOn(console, 'debug').mockReturnValue();
  await setLocalSettings({ initiated: true, txAuthRequired: false });
});
afterAll(() => world.close());
// The last test signs with nonce 0, which is valid only for a wallet that has sent nothing yet.
beforeEach(async () => {
  wallet = await fundedWallet(world, [1]);
});
// The world outlives the test, so a fault left in it could refuse the payments of the next one.
afterEach(() => world.faults.clear());

type Response = Parameters<AnsweringClient['respondSessionRequest']>[0]['response'];
/**
 * Ids go up across all tests. The topic is the same each time, and stored payments are found by
 * request, so a repeated id could meet the payment of an earlier test.
 */
let count = 0;

/** A dApp that has requested a payment, and takes only one answer. */
function askingDapp() {
  const request = {
    id: ++count,
    topic: 'shop',
    params: { chainId: 'eip155:1', request: { method: 'eth_sendTransaction', params: [] } },
    verifyContext: { verified: { origin: '', verifyUrl: '', validation: 'VALID' as const } },
  };
  let pending = [request];
  const heard: Response[] = [];
  // Only a successful answer empties `pending`, and that is what ends the retry loop in `answer`.
  // `mockRejectedValueOnce` replaces this body for one call, so the request then stays open and
  // nothing is heard.
  const respondSessionRequest = vi.fn<AnsweringClient['respondSessionRequest']>(async ({ response }) => {
    heard.push(response);
    pending = [];
  });
  return { request, heard, client: { getPendingSessionRequests: () => pending, respondSessionRequest } };
}

/**
 * What the user is taken to have seen. It is handed over beside the request, so the empty `params`
 * of the fake request don't matter for the payment.
 */
const payment = (value: bigint): Asked => ({
  kind: 'transaction',
  wallet,
  chain: { chainId: 1, chainValueForMob: 60, name: '', icon: '', isEvmChain: true, nativeTokenSymbol: 'ETH' },
  tx: { to: shop, value },
});

test('an unreachable dApp gets its answer later, for a single payment', async () => {
  const { request, heard, client } = askingDapp();
  const before = await world.balance(1, shop);
  client.respondSessionRequest.mockRejectedValueOnce(new Error('offline'));
  // The second press is ignored while the first one is at work.
  await Promise.all([approveWCTx(client, request, payment(5n)), approveWCTx(client, request, payment(5n))]);
  // The array must match in length too, so this also proves that there was just one answer. It
  // arrives after one pause of 3000 ms, on the second attempt.
  expect(heard).toMatchObject([{ id: request.id, result: expect.stringMatching(/^0x[\da-f]{64}$/) }]);
  // The dApp is answered once a node has the payment, which can be before it is in a block. So a
  // block is mined before the balance is read.
  await world.mine(1, 0);
  expect(await world.balance(1, shop)).toBe(before + 5n);
});

test('a rejected payment is reported as a failure, and never sent again', async () => {
  const { request, heard, client } = askingDapp();
  const before = await world.balance(1, shop);
  world.faults.add({
    kind: 'refuse',
    rpc: 'eth_sendRawTransaction',
    body: { message: 'insufficient funds for transfer' },
  });
  await approveWCTx(client, request, payment(7n));
  expect(heard).toMatchObject([{ error: { message: 'Not have enough balance of ETH' } }]);
  // An answered request may have been forgotten already, so a missing entry counts as failed here.
  expect((await signedPayments()).get(requestKey(request))?.state ?? 'failed').toBe('failed');
  expect(await world.balance(1, shop)).toBe(before);
});

test('a payment that now costs more than twice the fee shown is not sent, and the request stays open', async () => {
  const { request, heard, client } = askingDapp();
  const before = await world.balance(1, shop);
  const price = BigInt(await getGasPrice(1));
  // A plain transfer takes 21,000 gas, and a quarter of its fee is given as the one shown. At a
  // price of 8 wei that is 42,000 of 168,000, and even twice the shown fee, 84,000, is too little.
  await approveWCTx(client, request, payment(9n), (21_000n * price) / 4n);
  expect(toasts).toEqual(['Network Fee Updated']);
  expect(heard).toEqual([]);
  expect(client.getPendingSessionRequests()).toEqual([request]);
  expect(await world.balance(1, shop)).toBe(before);

  // The same request goes through now, as it was neither answered nor left marked as under way.
  await approveWCTx(client, request, payment(9n), 21_000n * price);
  expect(heard).toMatchObject([{ id: request.id, result: expect.stringMatching(/^0x/) }]);
});

test('a payment that could not be stored is not sent', async () => {
  const { request, heard, client } = askingDapp();
  const before = await world.balance(1, shop);
  vi.mocked(writeTexts).mockRejectedValue(new Error('full'));
  await approveWCTx(client, request, payment(ether));
  // Reset before the expectations: if one of them threw first, storage would keep failing in the
  // next test, which has to write.
  vi.mocked(writeTexts).mockReset();
  expect(heard).toMatchObject([{ error: { message: 'the transaction could not be stored' } }]);
  expect(await world.balance(1, shop)).toBe(before);
});

test('a payment that an earlier version signed is completed, once', async () => {
  const { request, heard, client } = askingDapp();
  const before = await world.balance(1, shop);
  const tx = { type: 'legacy', chainId: 1, nonce: 0, to: shop, gas: 21_000n, gasPrice: 10n ** 10n, value: 3n } as const;
  const { hash, signedForm } = signTx(tx, await getPrivateKeyEVM(wallet));
  const until = Date.now() + 8 * 86_400_000;
  await saveTexts({ [`dappPayment/${requestKey(request)}`]: JSON.stringify({ chainId: 1, hash, signedForm, until }) });
  // Neither call waits for the payment itself. The second therefore finds the request still under
  // way or already answered, and must not cause another answer.
  await finishDappPayments(client);
  await finishDappPayments(client);
  // The stored payment is looked at only every 3 seconds until it is taken, hence the long limit.
  await vi.waitFor(() => expect(heard).toMatchObject([{ id: request.id, result: hash }]), 50_000);
  await vi.waitFor(async () => expect(await world.balance(1, shop)).toBe(before + 3n), 50_000);
});
