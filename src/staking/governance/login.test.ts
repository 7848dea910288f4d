/*
 * Exercises the governance login end to end in a started test world, through the same store that
 * the login code reads. The single test builds on itself: a token is obtained and stored, then
 * reused, then overwritten with an expired one to force another login. Which wallet is current and
 * what the wallet list holds decide each outcome, so the order of the dispatches matters.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { decryptionData, encryptionData } from '#/foundation/crypto/cipher';
import type { VEXAProposal, VEXAThread } from '#/foundation/records/staking';
import { setUserWalletDetailRedux } from '#/foundation/store/sections/userWallet';
import { setAllWallets } from '#/foundation/store/sections/wallet';
import { stateStore } from '#/foundation/store/stateStore';
import type { WalletDetail } from '#/foundation/types';
import { updateWallets } from '#/vault/useUserWalletAll';
import type { World } from '../../../local/world';
import { fundedWallet, startEvmWorld } from '../../../test/evmWorld';
import { askAsMember, handleSignin, readProfile } from './login';
import { COMMENTS_QUERY, PROPOSALS_QUERY, THREAD_QUERY, THREADS_QUERY } from './operations';

/**
 * Has to equal the passcode that the login code encrypts with, or the stored token can't be
 * compared below.
 */
const passcode = '123456';
let world: World;
beforeAll(async () => {
  world = await startEvmWorld([56], true);
});
afterAll(() => world.close());

/**
 * Reads the wallet list, where a login is stored, and returns the token still encrypted.
 */
const tokenOf = ({ addressEVM }: WalletDetail): string | undefined =>
  stateStore.getState().wallet.allWallets.find(({ walletDetail }) => walletDetail.addressEVM === addressEVM)
    ?.walletDetail.vexaToken;
const use = (wallet: WalletDetail) => stateStore.dispatch(setUserWalletDetailRedux(wallet));
/**
 * A missing answer counts as 0, the same as an empty list.
 */
const countProposals = async () => {
  const data = await askAsMember<{ proposals?: { proposals: readonly VEXAProposal[] } | null }>(PROPOSALS_QUERY);
  return data?.proposals?.proposals.length ?? 0;
};

test('stores a login with the wallet that signed it, and signs in again after it has expired', async () => {
  // Several wallets with different addresses can share a recovery phrase.
  const other = { ...(await fundedWallet(world, [])), masterPubKey: 'one for both' };
  const wallet = { ...(await fundedWallet(world, [])), masterPubKey: 'one for both' };
  stateStore.dispatch(setAllWallets([{ walletDetail: other }, { walletDetail: wallet }]));
  use(wallet);
  expect(await countProposals()).toBe(0);

  // The wallet is taken when handleSignin is called, not when its turn comes, so the switch on the
  // next line must not change who signs.
  const login = handleSignin();
  use(other);
  const token = await login;
  expect(token?.split('.')).toHaveLength(3);
  // The shared masterPubKey must not be enough to receive the token; the address decides.
  expect(tokenOf(other)).toBeUndefined();
  expect(decryptionData(tokenOf(wallet), passcode).data).toBe(token);
  expect(await countProposals()).toBe(0);

  // The constant `wallet` has no token, and askAsMember only logs in for a wallet that has one, so
  // the stored copy becomes the current wallet.
  const signed = stateStore.getState().wallet.allWallets[1]?.walletDetail;
  if (!signed) throw new Error('The wallet is gone');
  use(signed);
  // The same token comes back because the stored one is still good, so nothing is signed.
  expect(await handleSignin()).toBe(token);
  expect(await countProposals()).toBeGreaterThan(0);

  const list = await askAsMember<{ threads?: { threads: readonly { id: string }[] } }>(THREADS_QUERY);
  const id = list?.threads?.threads[0]?.id;
  const profile = (await readProfile(wallet.addressEVM))?.id;
  const thread = await askAsMember<{ thread?: VEXAThread }>(THREAD_QUERY, { id, profile });
  const talk = await askAsMember<{ comments?: { comments: readonly object[] } }>(COMMENTS_QUERY, { thread: id });
  expect([thread?.thread?.profile.username, talk?.comments?.comments.length]).toEqual(['idris', 1]);

  // A token payload whose exp is one second after the start of 1970, long past.
  const past = Buffer.from(JSON.stringify({ iat: 0, exp: 1 })).toString('base64url');
  const old = { vexaToken: encryptionData(`a.${past}.c`, passcode), vexaTokenExpiration: String(Date.now() - 1000) };
  await updateWallets(({ addressEVM }) => (addressEVM === wallet.addressEVM ? old : undefined));
  expect(await countProposals()).toBeGreaterThan(0);
  // The stored token no longer has the expired payload, so the new login has replaced it.
  expect(decryptionData(tokenOf(wallet), passcode).data).not.toContain(past);
});
