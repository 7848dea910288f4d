/*
 * Translates one token record into the props of BalanceChart and keeps no state. The price is
 * passed in US dollars together with the user's currency rate and sign, so no conversion happens
 * here.
 */
import { tokenPricePoints } from '#/foundation/rules/tokens';
import { useChain } from '#/foundation/services/useChain';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import type { UserToken } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { BalanceChart } from '#/ui/charts/BalanceChart';

/** A token's price, with a chart of the last 24 hours. */
export function TokenChart({ selectedToken }: { selectedToken: UserToken }) {
  const { langText } = useLang();
  const { curSign, curRate } = useCur();
  const { allChainsServer } = useChain();
  // A token without a price is charted at 0. If its chain isn't in the server's list, the chain
  // logo is simply undefined.
  const { logoURI, symbol, price = 0, blockChain } = selectedToken;
  return (
    <BalanceChart
      tokenLogo={logoURI}
      chainLogo={allChainsServer[blockChain]?.icon}
      valueUSD={price}
      smallText={fluent(`${langText.Current} # ${langText.Price}`, symbol)}
      chartPoints={tokenPricePoints(selectedToken)}
      curRate={curRate}
      curSign={curSign}
    />
  );
}
