/*
 * Lists the payments from and to one Solana address by comparing balances, without reading any
 * instructions. The reader gathers signatures for the address and for its token accounts, fetches
 * those transactions and turns each successful one into payments. Token and SOL movements both
 * become a map from owner to signed difference, and one shared step derives the sender and the
 * recipients from it.
 */
import { findAssociatedTokenPda, TOKEN_PROGRAM_ADDRESS } from '@solana-program/token';
import { address, getBase64Encoder, getCompiledTransactionMessageDecoder, getTransactionDecoder } from '@solana/kit';
import type { Surroundings } from '../../surroundings.ts';
import { tokens } from '../../tokens.ts';
import { ask } from '../../ask.ts';
import type { ChainTransfer, TransferReader } from './transfer.ts';

interface TokenBalance {
  readonly mint: string;
  readonly owner: string;
  readonly uiTokenAmount: { readonly amount: string };
}

interface Transaction {
  readonly blockTime: number;
  readonly transaction: readonly [base64: string, encoding: string];
  readonly meta: {
    readonly err: unknown;
    readonly fee: number;
    readonly preBalances: readonly number[];
    readonly postBalances: readonly number[];
    readonly preTokenBalances: readonly TokenBalance[];
    readonly postTokenBalances: readonly TokenBalance[];
  };
}

/** Balance changes of one coin, by owner. */
type Changes = ReadonlyMap<string, bigint>;

/** Derives payments from the account balances before and after each transaction. */
export const solanaTransfers =
  (world: Surroundings, chainId: number): TransferReader =>
  async (owner) => {
    // Only coins listed for this chain get a token account to search. A payment in another mint is
    // found only if its transaction names the owner itself.
    const mints = tokens.filter((token) => token.chainId === chainId).map((token) => token.address);
    // A token payment may name only the token account, not its owner.
    const accounts = await Promise.all(mints.map((mint) => tokenAccount(owner, mint)));
    const places = [owner, ...accounts];
    const lists = await ask<{ signature: string }[]>(
      world,
      chainId,
      places.map((place) => ['getSignaturesForAddress', place]),
    );
    // A transaction can turn up under the owner and under a token account. Without the set, its
    // payments would be listed twice.
    const signatures = [...new Set(lists.flat().map(({ signature }) => signature))];
    const transactions = await ask<Transaction | null>(
      world,
      chainId,
      signatures.map((signature) => ['getTransaction', signature, { encoding: 'base64' }]),
    );
    // The replies must keep the order of the signatures, because each id is taken from there by
    // index. Transactions that are null or failed yield no payments.
    return transactions.flatMap((transaction, index) =>
      transaction && !transaction.meta.err ? transfersIn(transaction, signatures[index] ?? '', owner) : [],
    );
  };

async function tokenAccount(owner: string, mint: string): Promise<string> {
  // The account's address follows from these three values alone, so finding it needs no request.
  const seeds = { owner: address(owner), mint: address(mint), tokenProgram: TOKEN_PROGRAM_ADDRESS };
  return (await findAssociatedTokenPda(seeds))[0];
}

function transfersIn({ transaction, blockTime, meta }: Transaction, id: string, owner: string): ChainTransfer[] {
  const message = getTransactionDecoder().decode(getBase64Encoder().encode(transaction[0])).messageBytes;
  // These accounts stand in the same order as `preBalances` and `postBalances`, which is what lets
  // `coinChanges` match them by index.
  const accounts = getCompiledTransactionMessageDecoder().decode(message).staticAccounts;
  const payer = accounts[0] ?? '';
  const common = { id, time: blockTime * 1000 };

  // Both lists are needed: a token account opened by the transaction is missing before it, and a
  // closed one is missing after it.
  const mints = new Set([...meta.preTokenBalances, ...meta.postTokenBalances].map(({ mint }) => mint));
  const ofTokens = [...mints].flatMap((token) =>
    between(tokenChanges(meta, token), owner, payer).map((payment) => ({ ...common, ...payment, token })),
  );
  // In a token payment, SOL only moves as rent and fees.
  const ofCoins = ofTokens.length > 0 ? [] : between(coinChanges(meta, accounts), owner, payer);
  return [...ofTokens, ...ofCoins.map((payment) => ({ ...common, ...payment }))].map((one, index) => ({
    ...one,
    index,
  }));
}

function tokenChanges({ preTokenBalances, postTokenBalances }: Transaction['meta'], mint: string): Changes {
  const changes = new Map<string, bigint>();
  // Subtracts the balances before and adds those after, so 5 before and 3 after give -2. Several
  // accounts of one owner are added up, which cancels moves between them.
  const add = (balances: readonly TokenBalance[], sign: bigint) => {
    for (const { owner, uiTokenAmount } of balances.filter((one) => one.mint === mint))
      changes.set(owner, (changes.get(owner) ?? 0n) + sign * BigInt(uiTokenAmount.amount));
  };
  add(preTokenBalances, -1n);
  add(postTokenBalances, 1n);
  return changes;
}

/** Balance changes in SOL, without the network fee. */
const coinChanges = ({ preBalances, postBalances, fee }: Transaction['meta'], accounts: readonly string[]): Changes =>
  new Map(
    accounts.map((account, index) => [
      account,
      BigInt(postBalances[index] ?? 0) - BigInt(preBalances[index] ?? 0) + BigInt(index === 0 ? fee : 0),
    ]),
  );

/** Payments from or to the owner. If no balance has fallen, the payer of the transaction counts as sender. */
function between(changes: Changes, owner: string, payer: string) {
  const gains = [...changes].filter(([, change]) => change > 0n);
  // Only the first owner with a loss is named as sender. If A loses 30 while B gains 10 and C
  // gains 20, a search for A finds two payments and a search for B finds one.
  const from = [...changes].find(([, change]) => change < 0n)?.[0] ?? payer;
  return gains.filter(([to]) => from === owner || to === owner).map(([to, units]) => ({ from, to, units }));
}
