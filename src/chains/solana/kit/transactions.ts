import {
  appendTransactionMessageInstructions,
  blockhash,
  compileTransaction,
  createTransactionMessage,
  getBase58Decoder,
  getBase64Decoder,
  getBase64EncodedWireTransaction,
  getBase64Encoder,
  getCompiledTransactionMessageDecoder,
  getSignatureFromTransaction,
  getTransactionDecoder,
  isSignature,
  pipe,
  setTransactionMessageFeePayer,
  setTransactionMessageLifetimeUsingBlockhash,
  signatureBytes,
  type Base64EncodedWireTransaction,
  type Blockhash,
  type Instruction,
  type Transaction,
  type TransactionMessageBytesBase64,
} from '@solana/kit';
import type { Address } from './addresses';

export type { Base64EncodedWireTransaction, Instruction, Transaction, TransactionMessageBytesBase64 };

/** The blockhash that a transaction refers to, and the last block that can include it. */
export interface Lifetime {
  blockhash: Blockhash;
  lastValidBlockHeight: bigint;
  /** The slot at which the blockhash was read. */
  slot: bigint;
}

export interface Signer {
  address: Address;
  sign: (message: Uint8Array) => Uint8Array;
}

/** An unsigned transaction. */
export const transactionOf = (payer: Address, instructions: readonly Instruction[], lifetime: Lifetime): Transaction =>
  pipe(
    createTransactionMessage({ version: 'legacy' }),
    (empty) => setTransactionMessageFeePayer(payer, empty),
    (paid) => setTransactionMessageLifetimeUsingBlockhash(lifetime, paid),
    (timed) => appendTransactionMessageInstructions(instructions, timed),
    compileTransaction,
  );

/** Decodes a transaction from base64. */
export const readTransaction = (wire: string): Transaction =>
  getTransactionDecoder().decode(getBase64Encoder().encode(wire));

export const wireOf = (transaction: Transaction): Base64EncodedWireTransaction =>
  getBase64EncodedWireTransaction(transaction);

/** The message of a transaction, as a node needs it to compute the fee. */
export const messageOf = ({ messageBytes }: Transaction): TransactionMessageBytesBase64 =>
  getBase64Decoder().decode(messageBytes) as TransactionMessageBytesBase64;

/** The blockhash that a transaction refers to. */
export const blockhashOf = ({ messageBytes }: Transaction): Blockhash =>
  blockhash(getCompiledTransactionMessageDecoder().decode(messageBytes).lifetimeToken);

/** Adds one signature; the others stay as they are. */
export function signedBy({ address, sign }: Signer, transaction: Transaction): Transaction {
  const { messageBytes, signatures } = transaction;
  if (!(address in signatures)) throw new Error('This transaction is not for this wallet to sign');
  const own = signatureBytes(sign(Uint8Array.from(messageBytes)));
  return { messageBytes, signatures: { ...signatures, [address]: own } };
}

export const isId = (text: string): boolean => isSignature(text);

/** The transaction's id: the fee payer's signature. Throws while that is missing. */
export const idOf = (transaction: Transaction): string => getSignatureFromTransaction(transaction);

export function signatureOf(address: Address, { signatures }: Transaction): string | undefined {
  const own = signatures[address];
  return own ? getBase58Decoder().decode(own) : undefined;
}
