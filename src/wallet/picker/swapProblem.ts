/*
 * Finds the first rule that forbids a swap and returns the key of its text. The order matters: a
 * Cronos token swapped for itself gets the same-token message.
 */
import { CoinType } from '#/foundation/enums';
import type { OrEmpty } from '#/foundation/store/section';
import type { UserToken } from '#/foundation/types';
import type { TextKey } from '#/i18n/keys';

interface SwapChoice {
  token: UserToken;
  /** The other token of the swap. */
  other: OrEmpty<UserToken> | null;
  protocol: string | undefined;
}

/** Why a token can't be swapped; undefined when it can. */
export function swapProblem({ token, other, protocol }: SwapChoice): TextKey | undefined {
  const isOtherChosen = other?.id !== undefined;
  if (isOtherChosen && token.id === other.id) return 'same_token_error_msg';
  if (token.blockChain === CoinType.CRONOSCHAIN) return 'cronos_swap_note';
  const isRefused = protocol === 'change now' && !token.changeNowSupported;
  // Applies under any protocol: BTC for a USDC without `changeNowSupported` is refused even with
  // "lifi".
  const isOtherRefused = token.blockChain === CoinType.BITCOIN && isOtherChosen && !other.changeNowSupported;
  return isRefused || isOtherRefused ? 'btc_swap_not_supported' : undefined;
}
