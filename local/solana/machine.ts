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

/** A processed transaction with its result. */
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

/** Solana's real programs in a virtual machine. Each transaction gets its own slot. */
export function createMachine() {
  // The machine forgets a blockhash after one transaction, while a cluster accepts it for 150 slots. So that check is
  // made here.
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
    /** Lets slots pass without a transaction. */
    pass(slots: number) {
      for (let passed = 0; passed < slots; passed++) nextSlot();
    },
    latestBlockhash: (): { blockhash: Blockhash; lastValidBlockHeight: bigint } => ({
      blockhash: svm.latestBlockhash(),
      lastValidBlockHeight: slot + 150n,
    }),
    /** Returns the signature if a node would accept the transaction; `processed` has the result. */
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
      // An expired transaction gets into no block, so nothing more is known of it.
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

/** The error as nodes return it. The machine's error objects don't match their types, so its text is parsed. */
function errorOf(result: object): unknown {
  if (!(result instanceof FailedTransactionMetadata)) return null;
  const [, name, index, inner, code] = /err: (\w+)(?:\((\d+), (\w+)(?:\((\d+)\))?)?/.exec(result.toString()) ?? [];
  if (name !== 'InstructionError' || !inner) return name ?? 'Unknown';
  return { InstructionError: [Number(index), code ? { [inner]: Number(code) } : inner] };
}
