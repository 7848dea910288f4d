/*
 * Checks the flaws that `rough` adds to answers, first around a bare handler, then in a started
 * world with one EVM chain. The first test compares whole answer texts between seeds. The second
 * follows an approval from a held block to its confirmation, and on to the moment when a node's
 * reads show it.
 */
import { createWalletClient, erc20Abi, getAddress, http, publicActions } from 'viem';
import { generatePrivateKey, privateKeyToAccount } from 'viem/accounts';
import { bsc } from 'viem/chains';
import { expect, test, vi } from 'vitest';
import { names } from '../names.ts';
import { startWorld } from '../world.ts';
import { rough } from './rough.ts';

/**
 * The entries are equal, but each field's chance is drawn by its place, such as
 * `.data.history.0.gasFee`. So one answer holds both altered and unaltered copies.
 */
const history = Array.from({ length: 20 }, () => ({ txHash: '0x1', amount: '0.5', gasFee: '21000' }));

/** The first answers of a backend with random flaws, requested in parallel. */
async function answersFor(seed: number) {
  const answer = rough(async () => Response.json({ data: { history } }), seed);
  const request = () => new Request('http://world/api/transaction/history?version=2');
  // Each request gets its count, 1 or 2, before its delay, so a longer wait can't swap the changes
  // between the two answers.
  const responses = await Promise.all([1, 2].map(() => answer(request(), Promise.resolve())));
  return Promise.all(responses.map((response) => response.text()));
}

test('answers lack optional fields and vary the type of numbers, always in the same way for one seed', async () => {
  const [once, again, other] = await Promise.all([answersFor(1), answersFor(1), answersFor(2)]);
  expect(again).toEqual(once);
  expect(other).not.toEqual(once);
  for (const text of ['"gasFee":null', '"gasFee":"21000"', '"amount":0.5', '"amount":"0.5"']) {
    expect(once[0]).toContain(text);
  }
  // An optional field becomes null with a chance of 0.3, about 6 times in 20 entries, so a wrongly
  // listed `txHash` would show here.
  expect(once[0]).not.toContain('"txHash":null');
});

test('a payment waits for its block, and one node lags seconds behind the other', async () => {
  const world = await startWorld({ evm: [56], solana: false, bitcoin: false, backend: false, rough: 1 });
  try {
    const account = privateKeyToAccount(generatePrivateKey());
    await world.fundEvm(56, account.address, 10n ** 18n);
    const transport = http(`${world.url}/evm/56/first`);
    const wallet = createWalletClient({ account, chain: bsc, transport, pollingInterval: 100 }).extend(publicActions);
    const kova = getAddress(
      world.tokens.find(({ chainId, symbol }) => chainId === 56 && symbol === 'KOVA')?.address ?? '',
    );
    const spender = names.evm['alice.eth'];
    const allowance = () =>
      wallet.readContract({
        address: kova,
        abi: erc20Abi,
        functionName: 'allowance',
        args: [account.address, spender],
      });

    expect(await wallet.request({ method: 'eth_estimateGas', params: [{ to: spender }] })).toBe('0x5208');
    // Blocks are mined at intervals, even without a payment.
    const newest = await wallet.getBlockNumber();
    await vi.waitFor(async () => expect(await wallet.getBlockNumber()).toBeGreaterThan(newest), 20_000);

    // Must come before the payment, which could otherwise be mined before the check for `pending`.
    await world.holdBlocks(56, true);
    const hash = await wallet.writeContract({
      address: kova,
      abi: erc20Abi,
      functionName: 'approve',
      args: [spender, 5n],
    });
    expect(await world.transaction(56, hash)).toEqual({ status: 'pending' });
    await world.holdBlocks(56, false);
    await vi.waitFor(
      async () => expect(await world.transaction(56, hash)).toMatchObject({ status: 'confirmed' }),
      20_000,
    );
    // The world already reports the confirmation, but this read goes through a node whose state
    // still predates the approval.
    expect(await allowance()).toBe(0n);
    await vi.waitFor(async () => expect(await allowance()).toBe(5n), { timeout: 20_000 });
  } finally {
    await world.close();
  }
});
