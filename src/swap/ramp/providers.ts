/*
 * Decides whether a provider sells a token and which amounts the pages suggest. Depending on the
 * provider, `sells` consults a loaded coin list, the fixed tables in providerChains, or nothing at
 * all, as for MoonPay.
 */
import { numAdj } from '#/foundation/format/numbers';
import type { BuyServices, RampCoins } from '#/foundation/records/swap';
import type { UserToken } from '#/foundation/types';
import { TransakNetworkId, UniRampId, UnirampTokens } from './providerChains';

/** The coins that two providers publish lists of; null until loaded. */
export interface CoinLists {
  readonly Guardarian: RampCoins | null;
  readonly ChangeNow: RampCoins | null;
}

type Coin = Pick<UserToken, 'symbol' | 'blockChain' | 'isNativeToken'>;

/**
 * A missing list, ticker or chain gives undefined, hence the comparison with true: nothing counts
 * as sold before the list is loaded.
 */
const isListed = (list: RampCoins | null, { symbol, blockChain }: Coin): boolean =>
  list?.tickersData[symbol.toUpperCase()]?.networks[blockChain] === true;

export function sells(service: BuyServices, token: Coin, lists: CoinLists): boolean {
  const { symbol, blockChain, isNativeToken } = token;
  switch (service) {
    case 'Guardarian':
      return isListed(lists.Guardarian, token);
    case 'Transak':
      return blockChain in TransakNetworkId;
    case 'UniRamp':
      return (
        blockChain in UniRampId && Boolean(isNativeToken || UnirampTokens[blockChain]?.includes(symbol.toUpperCase()))
      );
    case 'MoonPay':
      return true;
    case 'ChangeNow':
    case 'Coinbase':
      // Coinbase has no list of its own in CoinLists, so ChangeNow's stands in for it.
      return isListed(lists.ChangeNow, token);
  }
}

/** The amount that providers' pages suggest, in USD. */
const usualAmount = 1500;

/** The same in the display currency. */
export const usualFiat = (rate: number): number => numAdj.r(usualAmount * rate, 0);

/** The same in coins. */
export const usualCoins = (price: number | undefined): number => (price ? numAdj.r(usualAmount / price) : 0.1);
