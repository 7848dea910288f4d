/*
 * Checks the local Solana chain through the public RPC client, as a wallet would use it, and
 * compares the outcome with what the world reports. The first test sends altered, uncovered and
 * expired transfers before a good one. The second lets the relayer pay for a token transfer, and
 * the third reads a name record from the genesis accounts. The tests share one world, so each of
 * the first two uses a fresh wallet and the friend's balance is compared with an earlier reading.
 */
import {
  address,
  appendTransactionMessageInstruction,
  compileTransaction,
  createSolanaRpc,
  createTransactionMessage,
  generateKeyPairSigner,
  getAddressDecoder,
  getBase64EncodedWireTransaction,
  getBase64Encoder,
  partiallySignTransaction,
  pipe,
  setTransactionMessageFeePayer,
  setTransactionMessageLifetimeUsingBlockhash,
  type Address,
  type Base64EncodedWireTransaction,
  type Blockhash,
  type Signature,
} from '@solana/kit';
import { findAssociatedTokenPda, getTransferInstruction, TOKEN_PROGRAM_ADDRESS } from '@solana-program/token';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { names } from '../names.ts';
import { startWorld, type World } from '../world.ts';
import { gift } from './gift.ts';

const SOL = 10n ** 9n;
const friend: Address = address(names.solana['bilal.sol'].owner);
let world: World;
let rpc: ReturnType<typeof createSolanaRpc>;
beforeAll(async () => {
  world = await startWorld({ evm: [], bitcoin: false, backend: false });
  rpc = createSolanaRpc(`${world.url}/solana/101`);
});
afterAll(() => world.close());

async function newWallet() {
  const signer = await generateKeyPairSigner();
  await world.fundSolana(signer.address, SOL);
  return signer;
}
const now = async () => (await rpc.getLatestBlockhash().send()).value;
const send = (wire: Base64EncodedWireTransaction): Promise<Signature> =>
  rpc.sendTransaction(wire, { encoding: 'base64' }).send();
/**
 * Turns an expected failure into text, with the cause, where the client may put the details. If
 * the transaction is accepted, this gives its signature, and the match in the test fails.
 */
const refusal = (wire: Base64EncodedWireTransaction): Promise<string> =>
  send(wire).catch((error: Error) => `${error.message} ${String(error.cause)}`);

test('accepts a transfer, and refuses one that is altered, not covered or expired', async () => {
  const wallet = await newWallet();
  const before = await world.balance(101, friend);
  const lifetime = await now();
  // The blockhash can be replaced before signing, so an expired transfer still has a valid
  // signature.
  const transfer = async (lamports: bigint, blockhash = lifetime.blockhash) =>
    getBase64EncodedWireTransaction(await gift(wallet, { ...lifetime, blockhash }, friend, lamports));

  const wire = await transfer(SOL / 2n);
  // The signature begins with the second byte.
  const altered = Buffer.from(wire, 'base64').map((byte, index) => (index === 9 ? byte ^ 1 : byte));
  // One flipped bit within the signature, which fills bytes 1 to 64, leaves the message itself
  // intact.
  expect(await refusal(Buffer.from(altered).toString('base64') as Base64EncodedWireTransaction)).toMatch(/signature/i);
  // The wallet holds 1 SOL, so 2 SOL can't be covered.
  expect(await refusal(await transfer(2n * SOL))).toMatch(/simulation failed/);
  // An address has 32 bytes like a blockhash, so it encodes well but names no block of this chain.
  expect(await refusal(await transfer(1n, friend as string as Blockhash))).toMatch(/blockhash/i);

  // The untouched transfer is still accepted after the refusals, so they have neither used it up
  // nor spent anything.
  const signature = await send(wire);
  expect(await world.transaction(101, signature)).toMatchObject({ status: 'confirmed', fee: 5000n });
  expect(await world.balance(101, friend)).toBe(before + SOL / 2n);
  // 1,000,000,000 - 500,000,000 - 5,000 = 499,995,000 lamports: the sender also pays the fee for
  // one signature.
  expect(await world.balance(101, wallet.address)).toBe(SOL / 2n - 5000n);
  const [latest] = await rpc.getSignaturesForAddress(wallet.address, { limit: 1 }).send();
  expect(latest?.signature).toBe(signature);
});

test('relays a token payment, and signs it as the fee payer', async () => {
  const wallet = await newWallet();
  const usdc = address(world.tokens.find(({ chainId, symbol }) => chainId === 101 && symbol === 'USDC')?.address ?? '');
  await world.mintSpl(usdc, wallet.address, 50n);
  // One unit is enough to create the friend's token account. The transfer below needs it and
  // doesn't create it.
  await world.mintSpl(usdc, friend, 1n);
  const account = async (owner: Address) =>
    (await findAssociatedTokenPda({ owner, mint: usdc, tokenProgram: TOKEN_PROGRAM_ADDRESS }))[0];
  const payment = getTransferInstruction({
    source: await account(wallet.address),
    destination: await account(friend),
    authority: wallet,
    amount: 20n,
  });
  const lifetime = await now();
  // The fee payer is given as an address only, so its signature stays empty until the relayer adds
  // it.
  const message = pipe(
    createTransactionMessage({ version: 'legacy' }),
    (empty) => setTransactionMessageFeePayer(address(world.solanaFees.payer), empty),
    (paid) => setTransactionMessageLifetimeUsingBlockhash(lifetime, paid),
    (timed) => appendTransactionMessageInstruction(payment, timed),
  );
  const signed = await partiallySignTransaction([wallet.keyPair], compileTransaction(message));

  const wire = getBase64EncodedWireTransaction(signed);
  // The same bytes fail when sent directly, since the fee payer hasn't signed, and pass through
  // the relayer.
  expect(await refusal(wire)).toMatch(/signature/i);
  const signature = await world.relaySolana(wire);
  expect(await world.transaction(101, signature)).toMatchObject({ status: 'confirmed' });
  // 50 units minted, 20 sent. The SOL balance below is untouched because the relayer paid the fee.
  expect(await world.balance(101, wallet.address, usdc)).toBe(30n);
  expect(await world.balance(101, wallet.address)).toBe(SOL);
});

test('stores the record of a name where wallets look for it', async () => {
  // A fixed address, not one computed with the code in genesis.ts, so a change to the derivation
  // there makes this test fail.
  const place = address('J2KurFMSu7rwojpVso6mVahdaXGtPfEs3ebs4JE5685v');
  const { value: account } = await rpc.getAccountInfo(place, { encoding: 'base64' }).send();
  const data = getBase64Encoder().encode(account?.data[0] ?? '');
  // The account ends with the 32 bytes of the address that the record names.
  expect(getAddressDecoder().decode(data.slice(-32))).toBe(names.solana['alice.sol'].record);
});
