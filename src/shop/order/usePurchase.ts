import { useState } from 'react';
import type { KestroPreOrder } from '#/foundation/records/store';
import { getAddressType } from '#/foundation/rules/tokens';
import { useKestro } from '#/foundation/services/useKestro';
import { useAlone } from '#/foundation/timing/alone';
import { inTime } from '#/foundation/timing/inTime';
import { showToast } from '#/foundation/toast';
import type { UserToken, WalletDetail } from '#/foundation/types';
import { isHeld, reportFor } from '#/send/paidOrders';
import { useOwedOrder } from '#/send/useOwedOrder';
import type { UseSendRes } from '#/send/useSend';
import { Navigation } from '#/ui/navigation/Navigation';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { authorise } from '#/vault/authorise';
import { kestroAPI } from '../data/kestroAPI';
import { kinds } from '../lib/kinds';
import { boughtKey, type Bought } from '../lib/purchase';

/** Timeout for loading the store's addresses, in ms. */
const patience = 15_000;

/** The payment as shown on screen when the user confirms. */
interface Bill extends Pick<UseSendRes, 'confirmSend'> {
  order: KestroPreOrder;
  /** Token units. */
  amount: string;
  token: UserToken;
  wallet: WalletDetail;
  /** Row for the order history, until the store lists the order. */
  data: string;
}

/** Pays for a purchase once, and reports the payment to the store. */
export function usePurchase(bought: Bought | undefined) {
  const navigation = useScreenNavigation();
  const { setPreOrderDetails } = useKestro();
  const { alone, isBusy } = useAlone();
  const [isSending, setSending] = useState(false);
  const madeFor = bought ? boughtKey(bought) : '';
  const openHistory = (): void => {
    if (bought) Navigation.goToKestroHistory(navigation, kinds[bought.kind].route);
  };
  const { held } = useOwedOrder('store', madeFor, openHistory);

  const report = async (): Promise<void> => {
    const owed = await reportFor('store', madeFor);
    if (!isHeld(owed) || !navigation?.isFocused()) return;
    // The payment is still pending, which can take an hour. The history shows it meanwhile.
    if (owed.state === 'paying') openHistory();
    else showToast('Order Placement Error. Please contact customer support.', 'long');
  };

  const pay = async ({ order, amount, token, wallet, data, confirmSend }: Bill): Promise<void> => {
    if (!(await authorise())) return;
    setSending(true);
    const receivers = await inTime(kestroAPI.kestroWallets(), patience);
    const { status } = await confirmSend({
      walletDetail: wallet,
      coinAmounts: [{ address: receivers?.[getAddressType(token).chainType] ?? '', amount }],
      txSpecs: { type: 'KOVA STORE' },
      order: { kind: 'store', key: String(order.id), data, madeFor },
      onBroadcast: () => setSending(false),
    });
    setSending(false);
    if (status === 'refused') return;
    // The next purchase gets a new order.
    setPreOrderDetails(null);
    await report();
  };

  return {
    /** An earlier payment for this purchase that the store doesn't know yet. */
    held,
    /** From the press until the result is known. */
    isBusy,
    /** The user must not leave the screen now. */
    isSending,
    pay: (bill: Bill) => void alone(() => pay(bill)),
    reportAgain: () => void alone(report),
  };
}
