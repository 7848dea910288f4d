/** Error messages for Bitcoin payments. */
import { currentTexts } from '#/foundation/appState';
import { Decimal } from '#/foundation/format/decimal';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { dustLimit, fromBTC, toBTC } from './amounts';

/** The explorers that broadcast transactions. */
export type Explorer = 'blockcypher' | 'blockstream' | 'mempool';

export type BTCErrorCode =
  | `broadcast_error_${Explorer}`
  | 'data_invalid'
  | 'data_failed'
  | 'signing_failed'
  | 'duplicated'
  | 'dust'
  | 'fee'
  | 'error';

export class BTCError extends Error {
  readonly code: BTCErrorCode;

  /** An explorer's own message can be given along. */
  constructor(code: BTCErrorCode, words: string = code) {
    super(words);
    this.code = code;
  }
}

/** The messages by code. The number of full stops tells support which explorer it was. */
function btcErrorObj(): Readonly<Record<BTCErrorCode, string>> {
  const text = currentTexts();
  const refused = fluent(`${text.Transaction} ${text.cannot_broadcast}. ${text.try_again_later}`);
  const setup = fluent(`${text.Transaction} ${text.Setup} ${text.Error}`);
  return {
    broadcast_error_blockcypher: `${refused}.`,
    broadcast_error_blockstream: `${refused}..`,
    broadcast_error_mempool: `${refused}...`,
    data_invalid: setup,
    data_failed: setup,
    signing_failed: text.tx_cannot_sign,
    duplicated: fluent(`${text.Transaction} ${text.Duplicated}`),
    dust: fluent(`${text.Low} ${text.Transaction} ${text.Amount}`),
    fee: text.insufficient_balance_fee,
    error: fluent(`${text.Transaction} ${text.Failed}`),
  };
}

/** Shows the user why a payment failed. */
export function btcError(failure: BTCErrorCode | Error): void {
  const words = typeof failure === 'string' ? failure : failure.message;
  console.debug('Bitcoin payment failed:', words);
  showToast(failureText(failure, words.toLowerCase()), 'long');
}

function failureText(failure: BTCErrorCode | Error, words: string): string {
  const text = currentTexts();
  if (words.includes('double spend')) return text.double_spend_error;
  if (words.includes('insufficient')) return text.insufficient_balance_fee;
  if (typeof failure === 'string') return btcErrorObj()[failure];
  return failure instanceof BTCError ? btcErrorObj()[failure.code] : text.amount_fee_low;
}

/** Why an amount is too small to be sent; empty when it is large enough. All amounts in BTC. */
export function btcMinCheck({
  amount,
  feeInBTC,
  balance,
}: Record<'amount' | 'feeInBTC' | 'balance', number | string>): string {
  const rest = new Decimal(balance).minus(feeInBTC);
  const counted = Decimal.min(amount, rest).toFixed();
  return BigInt(fromBTC(counted)) < dustLimit ? `${currentTexts().min_to_send} BTC ${toBTC(dustLimit)}` : '';
}
