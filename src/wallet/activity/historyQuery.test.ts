/*
 * Runs the history queries against a local world with one EVM chain and a backend, instead of
 * mocks. The setup registers a phone for its call secret, which the queries then pass as
 * `authToken`, and prepares `insert` to add records on the backend. The first test follows one
 * payment from pending to confirmed and then filters for it; the next ones break the history
 * request and check how coin types map to chain families. The tests share one world, so faults
 * must be cleared between them.
 */
import { privateKeyToAccount } from 'viem/accounts';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { production } from '#/foundation/settings/production';
import type { FamilyAddresses, HistoryItem, UserToken } from '#/foundation/types';
import { backendClient } from '../../../local/backend/testClient';
import { startWorld, type World } from '../../../local/world';
import { historyParams, loadAgain, loadHistory } from './historyQuery';
import { friend, payment } from './testRecord';

const payer = privateKeyToAccount(`0x${'2'.repeat(64)}`);
const wallet: FamilyAddresses = { evm: payer.address };
const path = '/api/transaction/history';

let world: World;
let authToken = '';
let ether: UserToken | undefined;
let insert: (record: object) => Promise<unknown>;

beforeAll(async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  world = await startWorld({ evm: [1], solana: false, bitcoin: false });
  process.env.EXPO_PUBLIC_WORLD = world.url;
  const backend = backendClient(world);
  const { userDeviceId } = await backend.register('phone', [{ masterPubKey: 'a', ...wallet }]);
  authToken = userDeviceId.callSecret;
  const filters = { version: 2, blockChain: 60, isNativeToken: true };
  ether = (await backend.get<{ tokens: UserToken[] }>('/supported/tokens', filters)).tokens[0];
  const insertionSecret = production(world.url).BTC_INSERT_SECRET;
  // The record is spread last, so its fields replace the default token and type.
  insert = (record) =>
    backend.post('/transaction/history/bulk/insert', {
      insertionSecret,
      bulkTxns: [{ tokenId: ether?.id, insertionSecret, type: 'TRANSFER', ...record }],
    });
});
afterAll(() => world.close());
afterEach(() => world.faults.clear());

/**
 * Sends a payment on a chain that makes no blocks, and reports it to the backend. Returns the record as the phone has
 * it.
 */
async function pay(): Promise<HistoryItem> {
  // Blocks are held before sending, as a mined payment would no longer be pending.
  await world.holdBlocks(1, true);
  // At most 10 gwei per gas, of which up to 1 gwei is the tip: 21,000 gas cost 0.00021 ether at
  // most.
  const fees = { gas: 21_000n, maxFeePerGas: 10n ** 10n, maxPriorityFeePerGas: 10n ** 9n };
  // 10n ** 16n wei are 0.01 ether, the amount in the record below. Nonce 0 fits only the payer's
  // first transaction, so `pay` works once per world.
  const signed = await payer.signTransaction({
    chainId: 1,
    nonce: 0,
    to: friend.a.toLowerCase() as `0x${string}`,
    value: 10n ** 16n,
    ...fees,
  });
  const body = JSON.stringify({ jsonrpc: '2.0', id: 1, method: 'eth_sendRawTransaction', params: [signed] });
  const answer = await fetch(`${world.url}/evm/1`, { method: 'POST', body });
  const { result: txHash } = (await answer.json()) as { result: string };
  const { address: tokenAddress = '' } = ether ?? {};
  const now = new Date().toISOString();
  const record = payment({ id: 0, txHash, fromAddr: payer.address, amount: '0.01', tokenAddress, createdAt: now });
  // The backend gets the record without the made-up id 0.
  await insert({ ...record, id: undefined, walletAddress: payer.address });
  return { ...record, status: 'PENDING' };
}

test('a pending payment can be loaded again until it is confirmed', async () => {
  const record = await pay();
  expect(await loadAgain(record, wallet, authToken)).toMatchObject({ status: 'PENDING', txHash: record.txHash });
  // Everything but the hash still matches, so it is the hash that identifies the payment.
  expect(await loadAgain({ ...record, txHash: '0x1' }, wallet, authToken)).toBeUndefined();
  await world.holdBlocks(1, false);
  await world.mine(1);
  const settled = await loadAgain(record, wallet, authToken);
  expect(settled).toMatchObject({ status: 'CONFIRMED', gasFeeTokenId: { decimals: 18 } });
  expect(Number(settled?.gasFee)).toBeGreaterThan(0);

  // Undefined when the query fails, so a failure can't pass for an empty list.
  const ids = async (filters: Partial<Parameters<typeof loadHistory>[0]>) =>
    (await loadHistory({ wallet, pageNumber: 0, ...filters }, authToken))?.map(({ txHash }) => txHash);
  expect(await ids({ tab: 'sent' })).toEqual([record.txHash]);
  expect(await ids({ tab: 'received' })).not.toContain(record.txHash);
  expect(await ids({ contact: friend })).toEqual([record.txHash]);
  expect(await ids({ token: ether, tab: 'sent' })).toEqual([record.txHash]);
  // The payment was created just now, outside this range.
  expect(await ids({ fromDate: '2020-01-01', toDate: '2020-01-02' })).toEqual([]);
  // A start date without an end date filters nothing.
  expect(await ids({ fromDate: '2020-01-01', tab: 'sent' })).toEqual([record.txHash]);
});

test.each([
  { name: 'no answer', fault: { kind: 'drop', path } },
  { name: 'a refusal', fault: { kind: 'refuse', path, body: { status: 500, message: 'No' } } },
] as const)('$name is not an empty history', async ({ fault }) => {
  world.faults.add(fault);
  expect(await loadHistory({ wallet, pageNumber: 0 }, authToken)).toBeUndefined();
  expect(await loadHistory({ wallet, pageNumber: 0 }, null)).toBeUndefined();
});

test("a contact's chain family follows from its coin type, also for Bitcoin, which is 0", () => {
  // 0 is falsy: a check for a truthy coin type would turn Bitcoin into the fallback, `evm`, which
  // the undefined case gets.
  const families = [0, 501, 60, undefined].map(
    (c) => historyParams({ wallet, pageNumber: 0, contact: { a: 'x', c } }).contactAddressesInfo?.[0]?.chainType,
  );
  expect(families).toEqual(['btc', 'svm', 'evm', 'evm']);
});
