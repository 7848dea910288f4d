/*
 * Turns the reason why a swap has no steps into one text in the user's language. The two balance
 * cases also name a coin: the token to be swapped, or the coin that pays for gas on its chain.
 */
import type { SwapRun } from '#/foundation/records/swap';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';
import { gasSymbol } from './steps';

/** Why the backend has no steps for a route. */
export type SwapRefusal = 'pair_inactive' | 'quote_expired' | 'low_native_balance' | 'low_balance';

/** The message for the user. */
export function refusalText(reason: SwapRefusal | undefined, { fromToken }: SwapRun, texts: LangText): string {
  switch (reason) {
    case 'pair_inactive':
      return texts.swap_pair_inactive;
    case 'quote_expired':
      return texts.swap_quote_expired;
    case 'low_balance':
      return fluent(`# ${texts.Balance} ${texts.Low}`, fromToken.symbol.toUpperCase());
    case 'low_native_balance':
      return fluent(`${texts.Insufficient} # ${texts.balance_fee}`, gasSymbol(fromToken.blockChain));
    // Without a known reason, the text stays general and suggests a restart.
    case undefined:
      return `${texts.swap_market_conditions_note} ${texts.restart_swap_note}`;
  }
}
