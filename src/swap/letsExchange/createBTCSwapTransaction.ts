/*
 * Sends an exchange order as a form-encoded request with a bearer key, and reduces the reply to
 * the two fields of a placed order. A reply of any other shape is logged and becomes undefined, so
 * callers have to test the result before they use it.
 */
import { getAPIData } from '#/foundation/api/client';
import { ConfigurationsKeys } from '#/foundation/config';
import { isRecord, parsedJson } from '#/foundation/data';
import { settings } from '#/foundation/settings/settings';
import type { ExchangeOrder } from '../lib/letsExchange';

/** An order that waits for its payment. */
export interface PlacedOrder {
  transaction_id: string;
  /** The address to pay. */
  deposit: string;
}

/** Places an order at LetsExchange, which has no testnets. Returns undefined if the order was refused. */
export async function createBTCSwapTransaction(order: ExchangeOrder): Promise<PlacedOrder | undefined> {
  const { BTC_SWAP_KEY, BTC_SWAP_REF_KEY } = ConfigurationsKeys(false);
  // `return` is a reserved word and cannot name a variable, so it is renamed here and gets its own
  // key back in the body.
  const { coin_from, coin_to, deposit_amount, withdrawal, return: refund } = order;
  const body = new URLSearchParams({
    coin_from,
    coin_to,
    deposit_amount,
    withdrawal,
    withdrawal_extra_id: '',
    return: refund,
    affiliate_id: BTC_SWAP_REF_KEY,
  });
  const reply = parsedJson(
    await getAPIData({
      url: `${settings().LETS_EXCHANGE_API_URL}/api/v1/transaction`,
      typeJSON: false,
      headers: {
        accept: 'application/json',
        Authorization: `Bearer ${BTC_SWAP_KEY}`,
        'Content-Type': 'application/x-www-form-urlencoded',
      },
      body: body.toString(),
    }),
  );
  if (isRecord(reply)) {
    const { transaction_id, deposit } = reply;
    // Both fields must be strings: a numeric id would count as a refusal too.
    if (typeof transaction_id === 'string' && typeof deposit === 'string') return { transaction_id, deposit };
  }
  console.debug('LetsExchange took no order', coin_from, coin_to, reply);
  return undefined;
}
