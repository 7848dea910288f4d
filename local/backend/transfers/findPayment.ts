import type { Surroundings } from '../../surroundings.ts';
import { isSame, type KnownToken } from '../catalogue.ts';
import type { ChainTransfer } from './transfer.ts';
import { openTransfers } from './transfers.ts';

interface Parties {
  readonly token: KnownToken;
  readonly from: string;
  readonly to: string;
}

/** A payment as its payer reports it. */
export interface ReportedPayment extends Parties {
  readonly txHash: string;
  /** Base units */
  readonly units: bigint;
}

/** "unknown": not on the chain. "wrong": the transaction exists, but isn't this payment. */
export type PaymentState = 'confirmed' | 'pending' | 'failed' | 'unknown' | 'wrong';

/** Finds confirmed payments of a token from one address to another. */
export function openPaymentSearch(world: Surroundings): (parties: Parties) => Promise<readonly ChainTransfer[]> {
  const transfers = openTransfers(world);
  return async ({ token, from, to }) =>
    (await transfers(token.chain, to)).filter(
      (transfer) =>
        isSame(transfer.from, from) &&
        isSame(transfer.to, to) &&
        (token.isNative ? transfer.token === undefined : isSame(transfer.token ?? '', token.address)),
    );
}

/** Checks reported payments on their chains: payer, receiver, token and amount must match. */
export function openPaymentCheck(world: Surroundings): (payment: ReportedPayment) => Promise<PaymentState> {
  const findPayments = openPaymentSearch(world);
  return async ({ txHash, token, from, to, units }) => {
    const state = await world.transaction(token.chain.chainId, txHash);
    if (state?.status !== 'confirmed') return state?.status ?? 'unknown';
    const found = await findPayments({ token, from, to });
    return found.some((transfer) => isSame(transfer.id, txHash) && transfer.units === units) ? 'confirmed' : 'wrong';
  };
}
