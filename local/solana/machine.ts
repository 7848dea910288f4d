import {
  getBase58Decoder,
  getCompiledTransactionMessageDecoder,
  type Address,
  type Blockhash,
  type CompiledTransactionMessage,
  type CompiledTransactionMessageWithLifetime,
  type ReadonlyUint8Array,
  type Transaction,
} from '@solana/kit';
import { FailedTransactionMetadata, LiteSVM } from 'litesvm';
import { RpcError } from '../jsonRpc.ts';
import { holdings, type Holdings } from './holdings.ts';

/** A transaction that has run, and what became of it. */
export interface Processed {
  readonly signature: string;
  readonly transaction: Transaction;
  readonly slot: bigint;
  /** In seconds. */
  readonly blockTime: number;
  readonly err: unknown;
  readonly fee: bigint;
  readonly logs: readonly string[];
  readonly accounts: readonly Address[];
  readonly before: Holdings;
  readonly after: Holdings;
}

/** The real programs in a virtual machine, with a slot of its own for each transaction. */
export function createMachine() {
  // It forgets a blockhash after one transaction, where a cluster takes it for 150 slots: that check is made here.
  const svm = new LiteSVM().withLamports(10n ** 18n).withBlockhashCheck(false);
  const processed = new Map<string, Processed>();
  const lastSlots = new Map<string, bigint>();
  let slot = 0n;

  const nextSlot = () => {
    svm.expireBlockhash();
    svm.warpToSlot(++slot);
    lastSlots.set(svm.latestBlockhash(), slot + 150n);
  };
  nextSlot();

  const isRecent = (blockhash: string): boolean => (lastSlots.get(blockhash) ?? 0n) >= slot;

  const simulate = (transaction: Transaction) => {
    const result = svm.simulateTransaction(transaction);
    const isLate = !isRecent(messageOf(transaction.messageBytes).lifetimeToken);
    const err = isLate ? 'BlockhashNotFound' : errorOf(result);
    const meta = result.meta();
    return { err, logs: meta.logs(), unitsConsumed: meta.computeUnitsConsumed(), accounts: null, returnData: null };
  };

  const run = (signature: string, transaction: Transaction): Processed => {
    const accounts = messageOf(transaction.messageBytes).staticAccounts;
    const before = holdings(svm, accounts);
    const result = svm.sendTransaction(transaction);
    return {
      signature,
      transaction,
      slot,
      blockTime: Math.floor(Date.now() / 1000),
      err: errorOf(result),
      fee: BigInt(/fee: (\d+)/.exec(result.toString())?.[1] ?? 0),
      logs: (result instanceof FailedTransactionMetadata ? result.meta() : result).logs(),
      accounts,
      before,
      after: holdings(svm, accounts),
    };
  };

  return {
    svm,
    processed,
    isRecent,
    simulate,
    slot: () => slot,
    /** Time goes by without a transaction. */
    pass(slots: number) {
      for (let passed = 0; passed < slots; passed++) nextSlot();
    },
    latestBlockhash: (): { blockhash: Blockhash; lastValidBlockHeight: bigint } => ({
      blockhash: svm.latestBlockhash(),
      lastValidBlockHeight: slot + 150n,
    }),
    /** Gives the signature once a node would take the transaction; `processed` tells how it went. */
    send(transaction: Transaction, skipPreflight = false): string {
      const signatures = Object.values(transaction.signatures);
      const [first] = signatures;
      if (!first || signatures.includes(null)) throw badSignature();
      const signature = getBase58Decoder().decode(first);
      if (processed.has(signature)) return signature;

      const { err, ...rest } = simulate(transaction);
      if (err === 'SignatureFailure') throw badSignature();
      if (err && !skipPreflight) {
        throw new RpcError(-32002, `Transaction simulation failed: ${JSON.stringify(err)}`, { err, ...rest });
      }
      // Nobody takes a late transaction into a block, so it is never heard of again.
      if (err === 'BlockhashNotFound') return signature;

      processed.set(signature, run(signature, transaction));
      nextSlot();
      return signature;
    },
  };
}

export type Machine = ReturnType<typeof createMachine>;

export const messageOf = (
  bytes: ReadonlyUint8Array,
): CompiledTransactionMessage & CompiledTransactionMessageWithLifetime =>
  getCompiledTransactionMessageDecoder().decode(bytes);

const badSignature = () => new RpcError(-32003, 'Transaction signature verification failure');

/** As nodes write it. The machine's own error objects do not match their types, so its text is read. */
function errorOf(result: object): unknown {
  if (!(result instanceof FailedTransactionMetadata)) return null;
  const [, name, index, inner, code] = /err: (\w+)(?:\((\d+), (\w+)(?:\((\d+)\))?)?/.exec(result.toString()) ?? [];
  if (name !== 'InstructionError' || !inner) return name ?? 'Unknown';
  return { InstructionError: [Number(index), code ? { [inner]: Number(code) } : inner] };
}
