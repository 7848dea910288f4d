/*
 * Builds and signs a payment from one giver, as a SOL transfer or as freshly minted tokens. The
 * giver is fee payer and source or mint authority in one, so a single signature covers the
 * transaction. Sending it is left to the caller.
 */
import {
  appendTransactionMessageInstructions,
  createTransactionMessage,
  pipe,
  setTransactionMessageFeePayerSigner,
  setTransactionMessageLifetimeUsingBlockhash,
  signTransactionMessageWithSigners,
  type Address,
  type Blockhash,
  type KeyPairSigner,
  type Transaction,
} from '@solana/kit';
import { getTransferSolInstruction } from '@solana-program/system';
import {
  findAssociatedTokenPda,
  getCreateAssociatedTokenIdempotentInstruction,
  getMintToInstruction,
  TOKEN_PROGRAM_ADDRESS,
} from '@solana-program/token';

/** A payment in SOL, or in newly minted tokens. */
export async function gift(
  giver: KeyPairSigner,
  lifetime: { blockhash: Blockhash; lastValidBlockHeight: bigint },
  to: Address,
  units: bigint,
  mint?: Address,
): Promise<Transaction> {
  // `units` are lamports without a mint, and the token's smallest units with one. For tokens, the
  // giver must be the mint's authority.
  const instructions = mint
    ? await newTokens(giver, to, units, mint)
    : [getTransferSolInstruction({ source: giver, destination: to, amount: units })];
  const message = pipe(
    createTransactionMessage({ version: 0 }),
    (empty) => setTransactionMessageFeePayerSigner(giver, empty),
    (paid) => setTransactionMessageLifetimeUsingBlockhash(lifetime, paid),
    (timed) => appendTransactionMessageInstructions(instructions, timed),
  );
  return signTransactionMessageWithSigners(message);
}

/**
 * The order matters: minting needs the recipient's token account, so it is created first. The
 * idempotent instruction does nothing if the account is already there, so repeated gifts work.
 */
async function newTokens(giver: KeyPairSigner, owner: Address, amount: bigint, mint: Address) {
  const [ata] = await findAssociatedTokenPda({ owner, mint, tokenProgram: TOKEN_PROGRAM_ADDRESS });
  return [
    getCreateAssociatedTokenIdempotentInstruction({ payer: giver, ata, owner, mint }),
    getMintToInstruction({ mint, token: ata, mintAuthority: giver, amount }),
  ];
}
