/*
 * Sends a token transfer straight to the node of a local chain and follows it with findOutcome.
 * The payer is funded with the native coin only, so the transfer is expected to revert. No outcome
 * may appear while blocks are held, and a failed one with a fee must appear once a block is mined.
 */
import { encodeFunctionData, erc20Abi } from 'viem';
import { privateKeyToAccount } from 'viem/accounts';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import type { World } from '../../../local/world';
import { ether, startEvmWorld } from '../../../test/evmWorld';
import { findOutcome } from './outcome';
import { friend, payment } from './testRecord';

const payer = privateKeyToAccount(`0x${'3'.repeat(64)}`);
let world: World;
beforeAll(async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  world = await startEvmWorld([1]);
  await world.fundEvm(1, payer.address, ether);
});
afterAll(() => world.close());

test('what the chain undid has failed, though the backend never hears of it', async () => {
  const token = world.tokens.find(({ chainId }) => chainId === 1);
  // Lower case, because viem rejects a mixed-case address whose checksum is wrong.
  const more = [friend.a.toLowerCase() as `0x${string}`, ether] as const;
  await world.holdBlocks(1, true);
  // The gas limit is set by hand, as estimating it would fail for a transfer that reverts.
  const signed = await payer.signTransaction({
    chainId: 1,
    nonce: 0,
    to: token?.address as `0x${string}`,
    data: encodeFunctionData({ abi: erc20Abi, functionName: 'transfer', args: more }),
    gas: 100_000n,
    maxFeePerGas: 10n ** 10n,
    maxPriorityFeePerGas: 10n ** 9n,
  });
  // The node answers with the hash once it accepts the transaction, before any block contains it.
  const body = JSON.stringify({ jsonrpc: '2.0', id: 1, method: 'eth_sendRawTransaction', params: [signed] });
  const answer = await fetch(`${world.url}/evm/1`, { method: 'POST', body });
  const { result: txHash } = (await answer.json()) as { result: string };
  const record = payment({ id: 0, txHash, status: 'PENDING' });

  expect(await findOutcome(record)).toBeUndefined();
  await world.holdBlocks(1, false);
  await world.mine(1);
  // A busy node may not answer in time: the screens ask again too.
  const outcome = await vi.waitUntil(() => findOutcome(record), { timeout: 50_000 });
  // The amount comes from the record passed in, not from the transfer on the chain.
  expect(outcome).toMatchObject({ txHash, amount: '0.5', status: 'FAILED' });
  expect(Number(outcome.gasFee)).toBeGreaterThan(0);
});
