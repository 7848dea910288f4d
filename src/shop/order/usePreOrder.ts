import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { KestroPreOrder, KestroPurchase } from '#/foundation/records/store';
import { useKestro } from '#/foundation/services/useKestro';
import { stateStore } from '#/foundation/store/stateStore';
import { useLatest } from '#/foundation/timing/latest';
import type { UserToken } from '#/foundation/types';
import { useFocused, useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { kestroAPI } from '../data/kestroAPI';
import { isSamePurchase, payableAmount } from '../lib/purchase';

/** How long a price is valid, in ms. */
const freshMs = 60_000;

const isReduced = (order: Partial<KestroPreOrder> | null | undefined): boolean => Boolean(order?.discount?.[0]?.value);

/** Creates an order at the store, which returns its price. */
function preOrder({ kind, itemId: id, amount = 0, phoneNumber = '', locationCode, ...payment }: KestroPurchase) {
  const params = { id, walletAddr: payment.walletAddr || undefined, paymentTokenId: payment.tokenId };
  if (kind === 'ESIM') return kestroAPI.kestroESIMOrder(params);
  if (kind === 'PRODUCT') return kestroAPI.kestroProductOrder({ ...params, amount, quantity: 1 });
  return kestroAPI.kestroOperatorOrder({ ...params, amount, phoneNumber, locationCode });
}

/**
 * Creates the store's order for a purchase when the summary comes to the front. An order made for anything else is
 * dropped; one with a promo code is kept. While `isHeld`, no order is created.
 */
export function usePreOrder(purchase: KestroPurchase | undefined, token: UserToken | undefined, isHeld: boolean) {
  const { preOrderDetails, setPreOrderDetails } = useKestro();
  const navigation = useScreenNavigation();
  const focused = useFocused();
  const ask = useLatest();
  const [isLoading, setLoading] = useState(false);
  const [failed, setFailed] = useState<KestroPurchase>();
  const pricedAt = useRef(0);
  const payable = token && payableAmount(preOrderDetails, purchase, token);
  const order = payable && preOrderDetails?.id ? preOrderDetails : undefined;

  const request = async (): Promise<void> => {
    if (!purchase || !token) return;
    const isWanted = ask();
    if (!order) setPreOrderDetails(null);
    setLoading(true);
    const answer = await preOrder(purchase);
    if (!isWanted()) return;
    // If a promo code was applied to the old order meanwhile, that order stays.
    if (isReduced(stateStore.getState().kestro.preOrderDetails)) {
      setLoading(false);
      return;
    }
    const priced = answer && { ...answer, madeFor: purchase };
    const isGood = payableAmount(priced, purchase, token) !== undefined;
    pricedAt.current = Date.now();
    setPreOrderDetails((isGood && priced) || null);
    setFailed(isGood ? undefined : purchase);
    setLoading(false);
  };
  const renew = useEffectEvent(() => {
    if (!navigation?.isFocused()) return;
    const isFresh = isReduced(order) || Date.now() < pricedAt.current + freshMs;
    if (!order || !isFresh) void request();
  });
  const subject = JSON.stringify(purchase);
  useEffect(() => {
    if (!focused || !subject || isHeld) return undefined;
    // Draw the screen first.
    const timer = setTimeout(renew);
    return () => clearTimeout(timer);
  }, [focused, subject, isHeld]);

  return {
    order,
    /** The amount to pay, in token units. */
    payable,
    /** The store refused the order, or sent no valid price. */
    isRefused: !isLoading && !order && isSamePurchase(failed, purchase),
    isLoading,
    request,
  };
}
