/*
 * Builds a Solana swap as one transaction, in which the owner pays first and the pool may pay
 * back. `payment` turns each side into instructions, and `solanaSwap` joins them with a recent
 * blockhash and signs for the pool where needed. Only the pool's coins for rent are supplied here,
 * so the caller must give the pool what it pays back before the transaction is sent.
 */
import {
  address,
  appendTransactionMessageInstructions,
  compileTransaction,
  createKeyPairSignerFromPrivateKeyBytes,
  createNoopSigner,
  createTransactionMessage,
  getBase64EncodedWireTransaction,
  partiallySignTransaction,
  pipe,
  setTransactionMessageFeePayer,
  setTransactionMessageLifetimeUsingBlockhash,
  type Address,
  type Blockhash,
  type Instruction,
  type TransactionSigner,
} from '@solana/kit';
import { getTransferSolInstruction } from '@solana-program/system';
import {
  findAssociatedTokenPda,
  getCreateAssociatedTokenIdempotentInstruction,
  getTransferInstruction,
  TOKEN_PROGRAM_ADDRESS,
} from '@solana-program/token';
import type { Surroundings } from '../../surroundings.ts';
import type { KnownToken } from '../catalogue.ts';
import { ask } from '../../ask.ts';

/**
 * Must stay the private key of `poolAddress`: callers fund that address, while this key signs for
 * the pool.
 */
const POOL_KEY = new Uint8Array(32).fill(11);
/** Address of the pool for swaps on Solana. */
export const poolAddress = '7v54NWdBtkjuAFJrLGsS2SXnuk8nKam81mZJeeYxVFi9';

/**
 * One side of the swap. For tokens too, `to` is the receiver's wallet address, from which
 * `payment` derives the token account.
 */
interface Payment {
  token: KnownToken;
  units: bigint;
  to: string;
}

/**
 * Returns a transaction in base64 that still needs the wallet's signature. The wallet pays `given`, and the pool pays
 * `returned` back, or the whole transaction fails. The pool creates missing token accounts.
 */
export async function solanaSwap(
  world: Surroundings,
  owner: string,
  given: Payment,
  returned?: Payment,
): Promise<string> {
  // Serves for the whole transaction, so `returned` must be on the same chain as `given`.
  const { chainId } = given.token.chain;
  const pool = await createKeyPairSignerFromPrivateKeyBytes(POOL_KEY);
  // For the rent of new accounts.
  await world.give(chainId, pool.address, 10n ** 8n);

  // Marks the owner as a required signer without signing, which leaves that signature open for the
  // wallet.
  const wallet = createNoopSigner(address(owner));
  const instructions = [
    ...(await payment(wallet, given, pool)),
    ...(returned ? await payment(pool, returned, pool) : []),
  ];
  // The blockhash limits the transaction's life: once the chain is past `lastValidBlockHeight`, it
  // is no longer accepted.
  const [latest] = await ask<{ value: { blockhash: Blockhash; lastValidBlockHeight: number } }>(world, chainId, [
    ['getLatestBlockhash'],
  ]);
  if (!latest) throw new Error('The chain names no block');
  const { blockhash, lastValidBlockHeight } = latest.value;
  const message = pipe(
    createTransactionMessage({ version: 0 }),
    (empty) => setTransactionMessageFeePayer(wallet.address, empty),
    (paid) =>
      setTransactionMessageLifetimeUsingBlockhash(
        { blockhash, lastValidBlockHeight: BigInt(lastValidBlockHeight) },
        paid,
      ),
    (timed) => appendTransactionMessageInstructions(instructions, timed),
  );
  const transaction = compileTransaction(message);
  // `signatures` has an entry for each address that must sign. If the wallet only pays the native
  // coin, the pool neither pays nor creates an account, and signing with its key would throw.
  const isPoolNeeded = pool.address in transaction.signatures;
  return getBase64EncodedWireTransaction(
    isPoolNeeded ? await partiallySignTransaction([pool.keyPair], transaction) : transaction,
  );
}

async function payment(
  from: TransactionSigner,
  { token, units: amount, to }: Payment,
  payer: TransactionSigner,
): Promise<Instruction[]> {
  const owner = address(to);
  if (token.isNative) return [getTransferSolInstruction({ source: from, destination: owner, amount })];
  const mint = address(token.address);
  const account = (holder: Address) =>
    findAssociatedTokenPda({ owner: holder, mint, tokenProgram: TOKEN_PROGRAM_ADDRESS });
  // The source account isn't created here. It must exist and hold the amount, or the transaction
  // fails.
  const [source] = await account(from.address);
  const [destination] = await account(owner);
  return [
    getCreateAssociatedTokenIdempotentInstruction({ payer, ata: destination, owner, mint }),
    getTransferInstruction({ source, destination, authority: from, amount }),
  ];
}
