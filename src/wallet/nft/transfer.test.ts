/*
 * Sends NFTs between two wallets in a local world and checks the result through the quantities
 * that the wallets list. The cases of the first test share both wallets, so each case compares
 * with counts it read just before sending. The second test uses a wallet of its own and holds back
 * blocks, to look at the time between sending and confirmation.
 */
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { setSelectedNft } from '#/foundation/store/sections/nft';
import { stateStore } from '#/foundation/store/stateStore';
import type { NftItem, WalletDetail } from '#/foundation/types';
import { startWorld, type World } from '../../../local/world';
import { readyWallet } from '../../../test/readyWallet';
import { toasts } from '../../../test/toasts';
import { getNFTs } from '../balances/catalogue';
import { kindOf, type NftKind } from './nftMetadata';
import { withoutSent } from './sentNfts';
import { createNftSender } from './transfer';

let world: World;
let friend: WalletDetail;
let wallet: WalletDetail;

beforeAll(async () => {
  world = await startWorld({ evm: [1, 137], bitcoin: false });
  friend = await readyWallet(world);
  wallet = await readyWallet(world);
});
afterAll(() => world.close());
// A fault that a test did not use up would otherwise hit the next test.
afterEach(() => world.faults.clear());

const held = async (owner: WalletDetail, kind: NftKind): Promise<NftItem[]> =>
  ((await getNFTs(owner)) ?? []).filter((piece) => kindOf(piece) === kind);
/**
 * Adds up quantities rather than list entries, as one entry of an edition can stand for several
 * pieces.
 */
const countOf = async (owner: WalletDetail, kind: NftKind): Promise<number> =>
  (await held(owner, kind)).reduce((sum, { quantity }) => sum + Number(quantity), 0);

test.each([
  { kind: 'single', quantity: 1, chainId: 1, rpc: 'eth_sendRawTransaction' },
  { kind: 'edition', quantity: 2, chainId: 137, rpc: 'eth_sendRawTransaction' },
  { kind: 'solana', quantity: 1, chainId: 101, rpc: 'sendTransaction' },
] as const)('a $kind NFT is sent once, despite a lost reply and a double press', async (piece) => {
  const { kind, quantity, chainId, rpc } = piece;
  const [nft] = await held(wallet, kind);
  const [own, theirs] = [await countOf(wallet, kind), await countOf(friend, kind)];
  stateStore.dispatch(setSelectedNft(nft ?? null));
  const transfer = { toAddress: kind === 'solana' ? friend.addressSolana : friend.addressEVM, quantity };
  // The transaction goes through, but the reply to it is lost once.
  world.faults.add({ kind: 'drop', tookEffect: true, rpc, times: 1 });

  const sendNFT = createNftSender();
  // Both calls must use the same sender, as the lock belongs to it. The second call finds it busy
  // and resolves to undefined.
  const ids = await Promise.all([sendNFT(transfer), sendNFT(transfer)]);

  expect(toasts).toEqual([]);
  expect(ids).toEqual([expect.any(String), undefined]);
  await world.mine(chainId, 0);
  expect(await world.transaction(chainId, ids[0] ?? '')).toMatchObject({ status: 'confirmed' });
  // For the edition, 2 pieces change hands. Had the lost reply or the second press led to another
  // transfer, the difference would be 4.
  expect([await countOf(wallet, kind), await countOf(friend, kind)]).toEqual([own - quantity, theirs + quantity]);

  // More than the wallet has: refused, with a message.
  expect(await sendNFT({ ...transfer, quantity: 100 })).toBeUndefined();
  expect(toasts).toHaveLength(1);
});

test('an NFT cannot be sent again while its transfer is pending', async () => {
  const own = await readyWallet(world);
  const left = async () =>
    withoutSent((await getNFTs(own)) ?? [], own.masterPubKey).filter((piece) => kindOf(piece) === 'single');
  const [nft, ...others] = await left();
  // Blocks must stop before the send, or the transfer might no longer be pending at the checks
  // below.
  await world.holdBlocks(1, true);
  const sendNFT = createNftSender();
  const transfer = { nft, toAddress: friend.addressEVM, quantity: 1 };
  expect(await sendNFT(transfer)).toEqual(expect.any(String));
  // The backend still lists the piece; only `withoutSent` hides it.
  expect(await held(own, 'single')).toHaveLength(others.length + 1);
  expect(await left()).toEqual(others);
  // The first send has finished and freed the lock, so this refusal comes from the check for sent
  // pieces.
  expect(await sendNFT(transfer)).toBeUndefined();
  expect(toasts.at(-1)).toContain('Please wait for blockchain confirmation');

  await world.holdBlocks(1, false);
  await world.mine(1);
  await vi.waitFor(async () => expect(await held(own, 'single')).toEqual(others));
  expect(await left()).toEqual(others);
});
