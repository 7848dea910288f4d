import { useState } from 'react';
import { useAlone } from '#/foundation/services/alone';
import { showToast, withdrawToasts } from '#/foundation/toast';
import { authorise } from '#/vault/authorise';
import { useUserTokensData } from '#/wallet/useUserTokensData';
import { fetchPoolBalance } from '../data/pools';
import { refusalOf, sidesOf } from '../lib/trade';
import { placeTrade, type TradeOrder } from './placeTrade';

/** Lets the user trade, one order at a time. */
export function useTrade() {
  const { getAssetsEnabled } = useUserTokensData();
  const { alone, isBusy } = useAlone();
  const [isTrading, setTrading] = useState(false);
  const [tradeHash, setTradeHash] = useState('');

  const onTrade = (order: TradeOrder, done: () => void): Promise<void> =>
    alone(async () => {
      const refusal = refusalOf(sidesOf(order.pool, order.side).from, order.amount);
      if (refusal) return showToast(refusal, 'long');
      if (!(await authorise())) return;
      setTrading(true);
      try {
        const hash = await placeTrade(order);
        if (!hash) return;
        // "Processing now" is over.
        withdrawToasts();
        setTradeHash(hash);
        done();
        void getAssetsEnabled({ thisWalletDetail: order.wallet });
        void fetchPoolBalance();
      } finally {
        setTrading(false);
      }
    });
  return {
    onTrade,
    isBusy,
    /** The user has proved himself, and money is at work. */
    isTrading,
    /** Of the last trade, until the user has seen it. */
    tradeHash,
    forgetTrade: () => setTradeHash(''),
  };
}
