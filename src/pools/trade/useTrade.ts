import { useState } from 'react';
import { useKeptTxs } from '#/chains/kept';
import { payOnce } from '#/chains/payOnce';
import { useAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import { authorise } from '#/vault/authorise';
import { poolChainId } from '../data/balances';
import { refusalOf, sidesOf } from '../lib/trade';
import { placeTrade, type TradeOrder } from './placeTrade';

/** Places trades, one at a time: a second press is ignored. */
export function useTrade() {
  const { alone, isBusy } = useAlone();
  const [isTrading, setTrading] = useState(false);
  const [tradeHash, setTradeHash] = useState('');

  /** True when an order has been placed. */
  const onTrade = async (order: TradeOrder): Promise<boolean> => Boolean(await alone(() => trade(order)));
  const trade = async (order: TradeOrder): Promise<boolean> => {
    const refusal = refusalOf(sidesOf(order.pool, order.side).from, order.amount);
    if (refusal) {
      showToast(refusal, 'long');
      return false;
    }
    const hash = await payOnce({ app: 'gold', chainId: poolChainId(), wallet: order.wallet }, async (payer) => {
      if (!(await authorise())) return undefined;
      setTrading(true);
      return placeTrade(order, payer).finally(() => setTrading(false));
    });
    if (hash) setTradeHash(hash);
    return hash !== undefined;
  };
  const tx = useKeptTxs().find(({ id }) => id === tradeHash);
  return {
    onTrade,
    isBusy,
    /** From authentication until the transaction is sent. */
    isTrading,
    /** Hash of the last trade, until it fails or the user closes the message about it. */
    tradeHash: tx?.state === 'failed' ? '' : tradeHash,
    /** A node has the last trade. Before that, it may still fail. */
    isPlaced: Boolean(tx?.isTaken),
    forgetTrade: () => setTradeHash(''),
  };
}
