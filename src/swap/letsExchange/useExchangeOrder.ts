import { useEffect, useEffectEvent, useState } from 'react';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { useAppSelector } from '#/foundation/store/hooks';
import { useLatest } from '#/foundation/timing/latest';
import { showToast } from '#/foundation/toast';
import type { UserToken, WalletDetail } from '#/foundation/types';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { exchangeOrder } from '../lib/letsExchange';
import { createBTCSwapTransaction, type PlacedOrder } from './createBTCSwapTransaction';

/** A placed order, with the coins, wallet and amount that it was made for. */
export interface Ordered extends PlacedOrder {
  fromToken: UserToken;
  toToken: UserToken;
  wallet: WalletDetail;
  amount: string;
}

/** Places an order for the chosen pair each time the screen comes to the front, unless one is being paid. */
export function useExchangeOrder(amount: string | undefined, isPaying: boolean) {
  const from = useAppSelector(({ userToken }) => userToken.fromToken);
  const to = useAppSelector(({ userToken }) => userToken.toToken);
  const { walletDetail: wallet } = useUserWallet();
  const focused = useFocused();
  const [order, setOrder] = useState<Ordered>();
  const [isLoading, setLoading] = useState(false);
  const ask = useLatest();

  const place = useEffectEvent(async () => {
    if (isPaying || !amount || !wallet || from?.id === undefined || to?.id === undefined) return;
    const request = exchangeOrder(from, to, wallet, amount);
    if (!request) return showToast('Swap quotation error', 'long');
    const isWanted = ask();
    setLoading(true);
    const placed = await createBTCSwapTransaction(request);
    if (!isWanted()) return undefined;
    setLoading(false);
    setOrder(placed && { ...placed, fromToken: from, toToken: to, wallet, amount });
    return undefined;
  });
  // Two wallets can have the same coins but different addresses.
  const pair = [from?.id, to?.id, wallet?.addressEVM, wallet?.addressBTC].join(' ');
  useEffect(() => {
    if (!focused) return undefined;
    const timer = setTimeout(() => void place());
    return () => clearTimeout(timer);
  }, [focused, pair, amount]);
  return { order, isLoading, fromToken: order?.fromToken ?? from, toToken: order?.toToken ?? to };
}
