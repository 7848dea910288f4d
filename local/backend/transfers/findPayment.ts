import { isSame } from '../catalogue.ts';
import type { Deployment } from '../deployment.ts';
import type { KnownToken } from '../catalogue.ts';
import { openTransfers } from './transfers.ts';

/** A payment that somebody says he has made. */
export interface ReportedPayment {
  readonly txHash: string;
  readonly token: KnownToken;
  readonly from: string;
  readonly to: string;
  /** Base units */
  readonly units: bigint;
}

/** "unknown": the chain has never heard of it. "wrong": it is there, but is not this payment. */
export type PaymentState = 'confirmed' | 'pending' | 'failed' | 'unknown' | 'wrong';

/** Looks reported payments up on their chains: payer, receiver, token and amount must all be right. */
export function openPaymentCheck({ world }: Deployment): (payment: ReportedPayment) => Promise<PaymentState> {
  const transfers = openTransfers(world);
  return async ({ txHash, token, from, to, units }) => {
    const state = await world.transaction(token.chain.chainId, txHash);
    if (state?.status !== 'confirmed') return state?.status ?? 'unknown';
    const isPaid = (await transfers(token.chain, to)).some(
      (transfer) =>
        isSame(transfer.id, txHash) &&
        isSame(transfer.from, from) &&
        isSame(transfer.to, to) &&
        (token.isNative ? transfer.token === undefined : isSame(transfer.token ?? '', token.address)) &&
        transfer.units === units,
    );
    return isPaid ? 'confirmed' : 'wrong';
  };
}
