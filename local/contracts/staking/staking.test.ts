/*
 * Runs one lock through the staking contracts on a local chain 56, with a real viem client signing
 * the transactions. Contracts start from the storage in `placed.ts`, and `control.ts` rewrites
 * single slots to move the weeks or the count of open proposals. Each step builds on the chain
 * state left by the one before, so the order can't change. Expected numbers come from the locks
 * and votes placed at genesis.
 */
import { createWalletClient, erc20Abi, getAddress, http, publicActions } from 'viem';
import { generatePrivateKey, privateKeyToAccount } from 'viem/accounts';
import { bsc } from 'viem/chains';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { lockerABI, rewardDistributionABI, voterABI } from '../../../src/chains/evm/contracts.ts';
import { settings } from '../../../src/foundation/settings/settings.ts';
import { startWorld, type World } from '../../world.ts';
import { passWeeks, setActiveProposals } from './control.ts';
import { weeksSoFar } from './placed.ts';

let world: World;
beforeAll(async () => {
  world = await startWorld({ evm: [56], solana: false, bitcoin: false, backend: false });
});
afterAll(() => world.close());

const coin = 10n ** 18n;

test('the whole life of a lock: weight, votes, rewards and withdrawal', async () => {
  const account = privateKeyToAccount(generatePrivateKey());
  // `publicActions` lets the same client read contracts and wait for receipts. Polling every 20 ms
  // keeps the many waits short.
  const wallet = createWalletClient({
    account,
    chain: bsc,
    transport: http(`${world.url}/evm/56`),
    pollingInterval: 20,
  }).extend(publicActions);
  const address = (name: 'KOVA_TOKEN' | 'VEXA_LOCKER' | 'VEXA_VOTER' | 'VEXA_REWARDS_DISTRIBUTION') =>
    getAddress(settings()[name]);
  const locker = { address: address('VEXA_LOCKER'), abi: lockerABI };
  const voter = { address: address('VEXA_VOTER'), abi: voterABI };
  const rewards = { address: address('VEXA_REWARDS_DISTRIBUTION'), abi: rewardDistributionABI };
  const kova = { address: address('KOVA_TOKEN'), abi: erc20Abi };
  const me = account.address;
  await world.fundEvm(56, me, coin);
  await world.mintErc20(56, kova.address, me, 750n * coin);
  // A mined transaction can still have reverted, so the receipt's status is checked too. Calls
  // that should fail aren't passed here: their promise rejects with the contract's reason.
  const done = async (hash: Promise<`0x${string}`>) =>
    expect((await wallet.waitForTransactionReceipt({ hash: await hash })).status).toBe('success');
  const weight = () => wallet.readContract({ ...locker, functionName: 'userWeight', args: [me] });
  const total = () => wallet.readContract({ ...locker, functionName: 'totalWeight' });

  expect(await wallet.readContract({ ...locker, functionName: 'getWeek' })).toBe(BigInt(weeksSoFar));
  const others = await total();
  // All four placed locks run in week 43: 1,050,000 + 558,000 + 128,100 + 192,000, each being KOVA
  // times its percentage.
  expect(others).toBe(1_928_100n * coin);
  // Covers both the first 100 coins and the 50 added later.
  await done(wallet.writeContract({ ...kova, functionName: 'approve', args: [locker.address, 150n * coin] }));
  await done(wallet.writeContract({ ...locker, functionName: 'lock', args: [me, 100n * coin, 13n] }));
  await passWeeks(world, 1);
  expect(await weight()).toBe(10n * coin);
  expect(await total()).toBe(others + 10n * coin);

  const change = (functionName: 'increaseAmount' | 'extendLock', value: bigint) =>
    wallet.writeContract({ ...locker, functionName, args: [value] });
  await setActiveProposals(world, 2);
  await expect(change('increaseAmount', coin)).rejects.toThrow("Can't increase the lock when portal open");
  await expect(change('extendLock', 13n)).rejects.toThrow("Can't extend the lock when portal open");
  await setActiveProposals(world, 1);
  await done(change('increaseAmount', 50n * coin));
  expect(await weight()).toBe(15n * coin);
  await done(change('extendLock', 26n));
  // 150 coins at 31 percent are 46.5, where 31 is the sum of the 10 percent for 13 weeks and the
  // 21 percent for 26.
  expect(await weight()).toBe(46_500_000_000_000_000_000n);
  expect(await total()).toBe(others + (await weight()));

  const vote = (proposal: bigint, amount: bigint) =>
    wallet.writeContract({ ...voter, functionName: 'vote', args: [proposal, 1n, amount] });
  // Proposal 0 isn't marked open in `voted.ts`, but proposal 2 is.
  await expect(vote(0n, coin)).rejects.toThrow('proposal closed');
  await expect(vote(2n, 47n * coin)).rejects.toThrow('not enough ve to vote');
  await done(vote(2n, 40n * coin));
  // Votes use up weight: 46.5 - 40 leaves 6.5, less than 7.
  await expect(vote(2n, 7n * coin)).rejects.toThrow('not enough ve to vote');
  const claim = () => wallet.writeContract({ ...rewards, functionName: 'claim', args: [me] });
  await expect(claim()).rejects.toThrow('no reward to claim');

  await passWeeks(world, 1);
  // Read before claiming, because the final balance must contain exactly this amount.
  const earned = await wallet.readContract({ ...voter, functionName: 'getUserClaimable', args: [me] });
  expect(earned).toBeGreaterThan(0n);
  await done(claim());
  await expect(claim()).rejects.toThrow('no reward to claim');

  const withdraw = () => wallet.writeContract({ ...locker, functionName: 'withdraw', args: [me] });
  await expect(withdraw()).rejects.toThrow('lock is not expired yet');
  // The lock now lasts 13 + 26 = 39 weeks. With the two single weeks before, 42 have passed.
  await passWeeks(world, 40);
  expect(await weight()).toBe(0n);
  await done(withdraw());
  // All 150 locked coins are back beside the 600 that never left, plus the reward.
  expect(await world.balance(56, me, kova.address)).toBe(750n * coin + earned);
});
