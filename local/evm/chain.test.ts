import {
  bytesToHex,
  createWalletClient,
  encodeFunctionData,
  erc20Abi,
  getAddress,
  hexToBytes,
  http,
  multicall3Abi,
  parseAbi,
  publicActions,
  type Address,
  type Chain,
} from 'viem';
import { generatePrivateKey, privateKeyToAccount } from 'viem/accounts';
import { bsc, mainnet } from 'viem/chains';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { names } from '../names.ts';
import { startWorld, type World } from '../world.ts';

const MULTICALL3 = '0xcA11bde05977b3631167028862bE2a173976CA11';
const ETHER = 10n ** 18n;
const friend = names.evm['alice.eth'];
let world: World;
beforeAll(async () => {
  world = await startWorld({ evm: [1, 56], solana: false, bitcoin: false, backend: false });
});
afterAll(() => world.close());

const token = (chain: number, symbol: string) =>
  getAddress(world.tokens.find((one) => one.chainId === chain && one.symbol === symbol)?.address ?? '');

/** A viem wallet for a new account with one coin. */
async function newWallet(chain: Chain = mainnet) {
  const account = privateKeyToAccount(generatePrivateKey());
  await world.fundEvm(chain.id, account.address, ETHER);
  const transport = http(`${world.url}/evm/${chain.id}`);
  return createWalletClient({ account, chain, transport, pollingInterval: 20 }).extend(publicActions);
}

test('accepts a transfer, and refuses one that was altered or signed for another chain', async () => {
  const wallet = await newWallet();
  const before = await world.balance(1, friend);
  const request = await wallet.prepareTransactionRequest({ to: friend, value: 7n });
  const signed = await wallet.signTransaction(request);
  const altered = bytesToHex(
    hexToBytes(signed).map((byte, index, all) => (index === all.length - 1 ? byte ^ 1 : byte)),
  );
  await expect(wallet.sendRawTransaction({ serializedTransaction: altered })).rejects.toThrow(/funds|signature/i);
  const elsewhere = await newWallet(bsc);
  await expect(elsewhere.sendRawTransaction({ serializedTransaction: signed })).rejects.toThrow(/chain/i);

  const hash = await wallet.sendRawTransaction({ serializedTransaction: signed });
  const receipt = await wallet.waitForTransactionReceipt({ hash });
  const fee = receipt.gasUsed * receipt.effectiveGasPrice;
  expect(await world.transaction(1, hash)).toEqual({ status: 'confirmed', block: Number(receipt.blockNumber), fee });
  expect(await world.balance(1, friend)).toBe(before + 7n);
  expect(await world.balance(1, wallet.account.address)).toBe(ETHER - 7n - fee);
});

test('keeps a payment pending while blocks are held back', async () => {
  const wallet = await newWallet();
  await world.holdBlocks(1, true);
  const hash = await wallet.sendTransaction({ to: friend, value: 1n });
  expect(await world.transaction(1, hash)).toEqual({ status: 'pending' });
  await world.mine(1);
  expect(await world.transaction(1, hash)).toMatchObject({ status: 'confirmed' });
  await world.holdBlocks(1, false);
});

test('pays many gifts at once without losing one', async () => {
  const account = privateKeyToAccount(generatePrivateKey());
  await Promise.all(Array.from({ length: 30 }, () => world.fundEvm(56, account.address, 1n)));
  expect(await world.balance(56, account.address)).toBe(30n);
});

test('USDT on Ethereum returns nothing, and an allowance must be reset to 0 before it changes', async () => {
  const wallet = await newWallet();
  const usdt = token(1, 'USDT');
  await world.mintErc20(1, usdt, wallet.account.address, 100n);
  const abi = parseAbi(['function approve(address,uint256)', 'function transfer(address,uint256)']);
  const call = (functionName: 'approve' | 'transfer', units: bigint) =>
    wallet.simulateContract({ address: usdt, abi, functionName, args: [friend, units] });

  const { request } = await call('approve', 5n);
  await wallet.waitForTransactionReceipt({ hash: await wallet.writeContract(request) });
  await expect(call('approve', 10n)).rejects.toThrow(/revert/);
  await call('approve', 0n);
  await call('transfer', 100n);
  await expect(call('transfer', 101n)).rejects.toThrow(/revert/);
  const data = encodeFunctionData({ abi, functionName: 'transfer', args: [friend, 1n] });
  expect((await wallet.call({ account: wallet.account, to: usdt, data })).data).toBeUndefined();
});

test('reads with multicall, and pays several people only through Multicall3', async () => {
  const wallet = await newWallet(bsc);
  const kova = token(56, 'KOVA');
  await world.mintErc20(56, kova, wallet.account.address, 3n);
  const args = [wallet.account.address] as const;
  expect(
    await wallet.multicall({
      allowFailure: false,
      contracts: [
        { address: kova, abi: erc20Abi, functionName: 'balanceOf', args },
        { address: kova, abi: erc20Abi, functionName: 'symbol' },
        { address: MULTICALL3, abi: multicall3Abi, functionName: 'getEthBalance', args },
      ],
    }),
  ).toEqual([3n, 'KOVA', ETHER]);

  const older = '0x1ee38d535d541c55c9dae27b12edf090c608e6fb';
  const balanceOf = encodeFunctionData({ abi: erc20Abi, functionName: 'balanceOf', args });
  const { result } = await wallet.simulateContract({
    address: older,
    abi: parseAbi(['function aggregate((address,bytes)[]) returns (uint256, bytes[])']),
    functionName: 'aggregate',
    args: [[[kova, balanceOf]]],
  });
  expect(result[1].map(BigInt)).toEqual([3n]);

  const pay = (address: Address) =>
    wallet.simulateContract({
      address,
      abi: multicall3Abi,
      functionName: 'aggregate3Value',
      args: [[{ target: friend, allowFailure: false, value: 5n, callData: '0x' }]],
      value: 5n,
    });
  await expect(pay(MULTICALL3)).resolves.toMatchObject({ result: [{ success: true }] });
  await expect(pay(older)).rejects.toThrow(/revert/);
});

test('resolves ENS names', async () => {
  const wallet = await newWallet();
  expect(await wallet.getEnsAddress({ name: 'alice.eth' })).toBe(friend);
  expect(await wallet.getEnsAddress({ name: 'nobody.eth' })).toBeNull();
});
