import { CoinType } from '#/foundation/enums';
import { settings } from '#/foundation/settings/settings';
import type { UserToken } from '#/foundation/types';

/** The page that explains the move from Fantom to Sonic; undefined for other tokens. */
export function fantomPage({ blockChain, symbol }: Pick<UserToken, 'blockChain' | 'symbol'>): string | undefined {
  if (blockChain === CoinType.FANTOM) return settings().FANTOM_UPGRADE_URL;
  return symbol.toUpperCase() === 'FTM' ? settings().SONIC_DOCS_URL : undefined;
}
