/*
 * Maps a vault token to the fields of a generic list row. The symbol selects the token picture and
 * the chain id the chain picture, and the amount is derived from the token's base units by
 * availableOf().
 */
import { numAdj } from '#/foundation/format/numbers';
import type { VaultToken } from '#/foundation/records/vaults';
import type { ThemeColors } from '#/ui/atoms/themes';
import { coinPictures } from '#/ui/lists/coinPictures';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { availableOf } from '../lib/amounts';
import { getChainIcon, getIconUrl } from '../lib/chains';

interface TokenRow {
  token: VaultToken;
  /**
   * Used only for the chain picture; a chain that isn't in SUPPORTED_CHAINS passes on undefined
   * instead of an address.
   */
  chainId: number;
  colors: ThemeColors;
  /** "Available" */
  caption: string;
}

/** List row of the token to deposit or withdraw, with the available amount. */
export const tokenRow = ({ token, chainId, colors, caption }: TokenRow): listButtonObj => ({
  ...coinPictures(getIconUrl(token.symbol), getChainIcon(chainId), colors),
  t1: token.name,
  t2: token.symbol,
  t3: `${token.symbol} ${numAdj.c(availableOf(token), 6)}`,
  t4: caption,
});
