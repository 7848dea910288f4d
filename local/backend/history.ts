/*
 * Answers history requests from two sources: payments that the app has reported, which are kept in
 * memory, and transfers found on the chains. Where both know a transaction, the report is used.
 * The merged list is filtered, sorted and cut to a page, and only the rows of that page are then
 * completed with the state of their transactions.
 */
import type { AddressEntry, HistoryItem } from '../../src/foundation/types.ts';
import { nativeOf } from './catalogue.ts';
import type { Deployment } from './deployment.ts';
import { historyFilter, isAmong } from './history/filter.ts';
import { addressOf, page, type Params } from './params.ts';
import { type Payment, paymentKey, seenPayment, toldPayment } from './payments.ts';
import { coinLogo } from './pictures.ts';
import { Refusal } from './refusal.ts';
import type { Topic } from './topic.ts';
import { openTransfers } from './transfers/transfers.ts';

const statuses = { pending: 'PENDING', confirmed: 'CONFIRMED', failed: 'FAILED' } as const;

export function historyTopic({ chains, settings, tokens, world }: Deployment): Topic {
  // Reports of all users together, so each request has to pick out its own.
  const told: Payment[] = [];
  const transfers = openTransfers(world);

  // Runs for each record of a bulk, and each must carry the secret. If one is refused, those
  // before it are already stored.
  function insert(params: Params): void {
    if (params.text('insertionSecret') !== settings.BTC_INSERT_SECRET)
      throw new Refusal(403, 'Invalid insertion secret');
    // Chains use the real time, from which the world's clock can differ.
    const payment = toldPayment(params, tokens, told.length + 1, Date.now());
    // Idempotent: the app may repeat a report that got no answer.
    if (!told.some((known) => paymentKey(known) === paymentKey(payment))) told.push(payment);
  }

  /** Payments of these addresses found on the chains, without transactions that the app has reported itself. */
  async function seen(addresses: readonly AddressEntry[]): Promise<Payment[]> {
    const known = new Set(told.map(({ txHash }) => txHash));
    // Pairs each address with every chain of its family: with eight EVM chains, one EVM address
    // makes eight places to search.
    const places = chains.flatMap((chain) =>
      addresses.filter(({ chainType }) => chainType === chain.family).map((entry) => ({ chain, entry })),
    );
    const found = await Promise.all(
      places.map(async ({ chain, entry }) =>
        (await transfers(chain, entry.walletAddress))
          .filter(({ id }) => !known.has(id))
          .flatMap((transfer) => seenPayment(transfer, chain, tokens) ?? []),
      ),
    );
    // Remove duplicates: a payment between two of the addresses is found twice.
    return [...new Map(found.flat().map((payment) => [payment.id, payment])).values()];
  }

  // A transaction that the world doesn't know is shown as pending in block 0. The specs come last
  // so that they can replace fields: a purchase with the type FENDOX is not listed as a TRANSFER.
  async function describe(payment: Payment, isOutgoing: boolean): Promise<HistoryItem> {
    const { id, token, txHash, fromAddr, toAddr, amount, time, specs } = payment;
    const state = await world.transaction(token.chain.chainId, txHash);
    const gasFeeToken = payment.gasFeeToken ?? nativeOf(tokens, token.chain);
    return {
      id,
      txHash,
      fromAddr,
      toAddr,
      amount,
      symbol: token.symbol,
      tokenAddress: token.address,
      tokenIcon: coinLogo(settings, token.coin.id),
      blockChain: token.chain.coinType,
      status: statuses[state?.status ?? 'pending'],
      createdAt: new Date(time).toISOString(),
      blockNum: state?.block ?? 0,
      // The recipient pays no fee.
      gasFee: payment.gasFee ?? (isOutgoing ? state?.fee?.toString() : undefined),
      gasFeeTokenId: gasFeeToken && { id: gasFeeToken.id, decimals: gasFeeToken.decimals },
      type: 'TRANSFER',
      ...specs,
    };
  }

  return {
    own: {
      'GET /transaction/history': async (params) => {
        const own = params.records('walletAddresses').map(addressOf);
        // Reports need this check, whereas seen searches only the given addresses.
        const toldOfOwn = told.filter(({ fromAddr, toAddr }) => isAmong(fromAddr, own) || isAmong(toAddr, own));
        // Newest first. The id decides between equal times, so that the order doesn't change from
        // one page to the next.
        const wanted = [...toldOfOwn, ...(await seen(own))]
          .filter(historyFilter(params, own))
          .toSorted((a, b) => b.time - a.time || b.id - a.id);
        // A payment between two own addresses counts as outgoing, so it shows its fee.
        const rows = page(wanted, params, 15).map((payment) => describe(payment, isAmong(payment.fromAddr, own)));
        // The total counts all matches, not just those on this page.
        return { total: wanted.length, history: await Promise.all(rows) };
      },
      'POST /transaction/history/bulk/insert': (params) => params.records('bulkTxns').forEach(insert),
    },
  };
}
