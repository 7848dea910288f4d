/*
 * Gathers what the money rows need for an order that already exists. The fee of the chain is
 * recorded in the smallest unit of a coin, so it is converted to USD with that coin's decimals and
 * price. If the order doesn't name the coin, the chain's native token is loaded and the bill is
 * computed again when it arrives.
 */
import { useEffect, useState } from 'react';
import { CoinType } from '#/foundation/enums';
import { toCoin } from '#/foundation/format/units';
import type { KestroOrder } from '#/foundation/records/store';
import { nativeTokenOf } from '#/foundation/services/nativeToken';
import { useChain } from '#/foundation/services/useChain';
import { useCur } from '#/foundation/services/useCur';
import { useAppSelector } from '#/foundation/store/hooks';
import type { UserToken } from '#/foundation/types';
import { figuresOf } from '../lib/figures';
import type { Bill } from './moneyRows';

/** Costs of a paid order, with its network fee. */
export function useBill(order: KestroOrder): Bill {
  const { blockChain, paymentTokenId, gasFee, gasFeeTokenId } = order;
  const { curISO: iso, curSign: sign, curRate: rate } = useCur();
  const { allChainsServer } = useChain();
  const platformFee = useAppSelector(({ setting }) => setting.serverSettings.solConfig?.platformFee) ?? 0;

  // Some orders don't say in which coin the fee was paid.
  const isCoinMissing = Boolean(gasFee && !gasFeeTokenId);
  const [native, setNative] = useState<UserToken>();
  useEffect(() => {
    if (isCoinMissing) void nativeTokenOf(blockChain).then(setNative);
  }, [isCoinMissing, blockChain]);
  // The coin named by the order goes first; the loaded native token only fills the gap.
  const coin = gasFeeTokenId ?? native;
  // A fee of 5000000 with 9 decimals is 0.005 coins, which at a price of 150 is 0.75 USD. While
  // the coin or its price is missing, this part counts as 0.
  const chainFee = gasFee && coin ? Number(toCoin(gasFee, coin.decimals)) * (coin.price ?? 0) : 0;

  return {
    figures: figuresOf({ order, rate: 1 }),
    networkFee: (Number(blockChain) === CoinType.SOLANA ? platformFee : 0) + chainFee,
    symbol: (paymentTokenId?.symbol ?? 'USD').toUpperCase(),
    logo: paymentTokenId?.logoURI,
    chainIcon: allChainsServer[blockChain]?.icon,
    cur: { iso, sign, rate },
    isPaid: Boolean(order.txHash),
  };
}
