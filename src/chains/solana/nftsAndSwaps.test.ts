/*
 * Runs NFT transfers and swaps against a local Solana world that is shared by the tests. The
 * helpers prepare what the app would get from elsewhere: newNft mints a token straight through the
 * node, and swapOf builds an unsigned transaction. The tests then check the balances and statuses
 * on the chain, besides what the functions return. Faults are cleared after each test, so that one
 * test's lost answer can't reach the next.
 */
import {
  appendTransactionMessageInstructions,
  compileTransaction,
  createNoopSigner,
  createTransactionMessage,
  pipe,
  setTransactionMessageFeePayer,
  setTransactionMessageLifetimeUsingBlockhash,
} from '@solana/kit';
import { getCreateAccountInstruction } from '@solana-program/system';
import {
  getInitializeMint2Instruction,
  getMintSize,
  getMintToInstruction,
  TOKEN_PROGRAM_ADDRESS,
} from '@solana-program/token';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { toCoin } from '#/foundation/format/units';
import type { WalletDetail } from '#/foundation/types';
import type { World } from '../../../local/world';
import { solanaWallet, solCoin, startSolanaWorld } from '../../../test/solanaWorld';
import { toasts } from '../../../test/toasts';
import { svmSigner } from './keys';
import { toAddress, tokenAccount } from './kit/addresses';
import { newTokenAccount, solTransfer } from './kit/instructions';
import { solanaNode } from './kit/node';
import { signedBy, transactionOf, wireOf, type Lifetime } from './kit/transactions';
import { handleSolanaNFTsTx } from './nfts';
import { svmMissingForSwap, svmSendSwapTx } from './swap';

let world: World;
beforeAll(async () => {
  world = await startSolanaWorld();
});
afterAll(() => world.close());
afterEach(() => world.faults.clear());

/** Creates an NFT in a wallet, and returns its mint. */
async function newNft(wallet: WalletDetail): Promise<string> {
  const node = solanaNode();
  // The key of a second, empty wallet serves as the mint's key, which gives a fresh mint address
  // for every NFT.
  const [owner, mintKey] = [await svmSigner(wallet), await svmSigner(await solanaWallet(world, 0n))];
  const lifetime = await node.lifetime();
  // The instruction builders want signers, but nothing is signed at this point. These two just
  // carry the addresses, and the real signatures are added to the finished transaction.
  const [payer, mint] = [createNoopSigner(owner.address), createNoopSigner(mintKey.address)];
  const [lamports, space, programAddress] = [solCoin / 100n, getMintSize(), TOKEN_PROGRAM_ADDRESS];
  const token = tokenAccount(owner.address, mint.address);
  // The order matters: the mint account is created, then initialized, then the owner's token
  // account is opened for it, and last the single unit is minted into that account. With 0
  // decimals, 1n is one whole token.
  const instructions = [
    getCreateAccountInstruction({ payer, newAccount: mint, lamports, space, programAddress }),
    getInitializeMint2Instruction({ mint: mint.address, decimals: 0, mintAuthority: owner.address }),
    newTokenAccount(mint.address, owner.address, owner.address),
    getMintToInstruction({ mint: mint.address, token, mintAuthority: payer, amount: 1n }),
  ];
  // Two signatures are needed: the owner's as payer and mint authority, and the mint's own,
  // because an account created at a new address has to sign for it.
  const transaction = signedBy(mintKey, signedBy(owner, transactionOf(owner.address, instructions, lifetime)));
  await node.send(wireOf(transaction), lifetime.slot);
  return mint.address;
}

test('an NFT is sent once, even if the answer gets lost', async () => {
  const wallet = await solanaWallet(world, solCoin);
  const tokenAddress = await newNft(wallet);
  const { addressSolana: friend } = await solanaWallet(world, 0n);
  const fees = await world.balance(101, world.solanaFees.receiver);
  // The node takes the transaction but its answer is dropped, once. The code has to find out that
  // the payment exists, not report a failure or pay again.
  world.faults.add({ kind: 'drop', tookEffect: true, rpc: 'sendTransaction', times: 1 });

  const id = await handleSolanaNFTsTx({ tokenAddress }, wallet, '1', friend);

  expect(toasts).toEqual([]);
  expect(await world.transaction(101, id ?? '')).toMatchObject({ status: 'confirmed' });
  expect(await world.balance(101, friend, tokenAddress)).toBe(1n);
  expect(await world.balance(101, world.solanaFees.receiver)).toBe(fees + 1_000_000n);

  // The wallet no longer holds the NFT, so a second transfer fails, with one message shown.
  expect(await handleSolanaNFTsTx({ tokenAddress }, wallet, '1', friend)).toBeUndefined();
  expect(toasts).toHaveLength(1);
});

/** A swap as the backend would prepare it. This one just pays somebody. */
function swapOf(wallet: WalletDetail, to: string, lifetime: Lifetime): string {
  const from = toAddress(wallet.addressSolana);
  // The result has the payer and the blockhash fixed but no signature yet, which is left to
  // svmSendSwapTx.
  return pipe(
    createTransactionMessage({ version: 0 }),
    (message) => setTransactionMessageFeePayer(from, message),
    (message) => setTransactionMessageLifetimeUsingBlockhash(lifetime, message),
    (message) =>
      appendTransactionMessageInstructions([solTransfer({ from, to: toAddress(to), amount: solCoin })], message),
    compileTransaction,
    wireOf,
  );
}

/**
 * Narrows the result to the case with a hash, so that an expired swap fails the test at once.
 */
async function sentSwap(swap: Parameters<typeof svmSendSwapTx>[0]): Promise<{ txHash: string }> {
  const sent = await svmSendSwapTx(swap);
  if (sent.isExpired) throw new Error('Too old');
  return sent;
}

test('a swap is signed, sent and confirmed', async () => {
  const walletDetail = await solanaWallet(world, 3n * solCoin);
  const { addressSolana: friend } = await solanaWallet(world, 0n);
  const lifetime = await solanaNode().lifetime();
  const txData = swapOf(walletDetail, friend, lifetime);
  // The fee, and the rent-exempt minimum.
  const rest = 5000n + (await solanaNode().leastBalance());
  // The limit is exact: 3 SOL less the fee and the minimum is just covered. One step further, the
  // answer is the whole sum needed, 3 SOL plus both, and not the shortfall.
  expect(await svmMissingForSwap({ walletDetail, txData, spent: 3n * solCoin - rest })).toBeUndefined();
  expect(await svmMissingForSwap({ walletDetail, txData, spent: 3n * solCoin })).toBe(toCoin(3n * solCoin + rest, 9));
  const { txHash } = await sentSwap({ walletDetail, txData, purpose: 'none' });
  expect(await world.transaction(101, txHash)).toMatchObject({ status: 'confirmed' });
  expect(await world.balance(101, friend)).toBe(solCoin);

  const stranger = await solanaWallet(world, solCoin);
  // The transaction names the first wallet as payer, so another wallet can't sign it.
  await expect(svmSendSwapTx({ walletDetail: stranger, txData, purpose: 'none' })).rejects.toThrow('SVM Swap failed');
  // It fails on the chain, as there was no preflight check.
  const unpaid = swapOf(stranger, friend, await solanaNode().lifetime());
  await expect(svmSendSwapTx({ walletDetail: stranger, txData: unpaid, purpose: 'none' })).rejects.toThrow(
    'SVM Swap failed',
  );
  // Still the 1 SOL of the first swap: neither failed attempt paid anything.
  expect(await world.balance(101, friend)).toBe(solCoin);
});

test('an expired swap is not signed', async () => {
  const walletDetail = await solanaWallet(world, 3n * solCoin);
  const { addressSolana: friend } = await solanaWallet(world, 0n);
  const txData = swapOf(walletDetail, friend, await solanaNode().lifetime());
  // A blockhash is good for 150 blocks, so 151 more make the swap too old.
  await world.mine(101, 151);
  expect(await svmSendSwapTx({ walletDetail, txData, purpose: 'none' })).toEqual({ isExpired: true });
});
