/*
 * Decides which payments a history request gets. Each parameter that is present adds one test, and
 * a payment must pass them all; without parameters everything passes. The address comparison is
 * shared with the history topic, which uses it to tell own payments from others.
 */
import type { AddressEntry } from '../../../src/foundation/types.ts';
import { metalPools } from '../../contracts/pools/placed.ts';
import { isSame } from '../catalogue.ts';
import { addressOf, type Params } from '../params.ts';
import type { Payment } from '../payments.ts';

const day = 24 * 60 * 60 * 1000;

export const isAmong = (address: string, list: readonly AddressEntry[]): boolean =>
  list.some(({ walletAddress }) => isSame(walletAddress, address));

/** The app reports a purchase of gold or silver as a payment in dollars. */
const isPurchaseOf = (metal: string, { specs, toAddr }: Payment): boolean =>
  specs?.type === 'FENDOX' &&
  metalPools.some((pool) => isSame(pool.address, toAddr) && isSame(pool.metal.address, metal));

/** Builds the filter for a history request. Missing parameters don't restrict it. */
export function historyFilter(params: Params, own: readonly AddressEntry[]): (payment: Payment) => boolean {
  const tests: ((payment: Payment) => boolean)[] = [];
  if (params.has('tokenAddr')) {
    const wanted = params.record('tokenAddr');
    const address = wanted.text('tokenAddress');
    const family = wanted.text('chainType');
    // With this flag, a metal's history also includes its purchases, whose own token is the one
    // paid with.
    const withPools = params.flag('getAllPoolsHistory');
    tests.push(
      (payment) =>
        (isSame(payment.token.address, address) && payment.token.chain.family === family) ||
        (withPools && isPurchaseOf(address, payment)),
    );
  }
  // Half a range is ignored. The end day counts in full: from the 3rd to the 3rd covers 24 hours,
  // as a plain date means midnight UTC.
  if (params.has('fromDate') && params.has('toDate')) {
    const start = Date.parse(params.text('fromDate'));
    const end = Date.parse(params.text('toDate')) + day;
    tests.push(({ time }) => time >= start && time < end);
  }
  if (params.has('transferType')) {
    // Every other value means incoming, that is, not sent from an own address.
    const isOutgoing = params.text('transferType') === 'OUTGOING';
    tests.push(({ fromAddr }) => isAmong(fromAddr, own) === isOutgoing);
  }
  if (params.has('contactAddressesInfo')) {
    const contact = params.records('contactAddressesInfo').map(addressOf);
    tests.push(({ fromAddr, toAddr }) => isAmong(fromAddr, contact) || isAmong(toAddr, contact));
  }
  return (payment) => tests.every((test) => test(payment));
}
