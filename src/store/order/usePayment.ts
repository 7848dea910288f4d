import { useEffect, useEffectEvent, useState } from 'react';
import { inTime } from '#/foundation/inTime';
import type { KestroPreOrder, KestroPurchase } from '#/foundation/records/store';
import { getAddressType } from '#/foundation/rules/tokens';
import { useAlone } from '#/foundation/services/alone';
import { useKestro } from '#/foundation/services/useKestro';
import { showToast } from '#/foundation/toast';
import type { UserToken, WalletDetail } from '#/foundation/types';
import { orderState, reportOrders, useOrderState } from '#/send/paidOrders';
import type { UseSendRes } from '#/send/useSend';
import { Navigation } from '#/ui/navigation/Navigation';
import { useFocused, useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { authorise } from '#/vault/authorise';
import { kestroAPI } from '../data/kestroAPI';
import { historyOf } from '../lib/history';

/** For how long the store's addresses may be on their way, in ms. */
const patience = 15_000;

/** What the user has before him when he confirms. */
interface Bill {
  order: KestroPreOrder;
  /** Token units. */
  amount: string;
  token: UserToken;
  wallet: WalletDetail;
  /** What the history shows of it until the store does. */
  data: string;
}

/** Pays an order, once, and sees to it that the store hears of that. */
export function usePayment(order: Partial<KestroPreOrder> | null, { confirmSend }: Pick<UseSendRes, 'confirmSend'>) {
  const navigation = useScreenNavigation();
  const focused = useFocused();
  const { setPreOrderDetails } = useKestro();
  const { alone, isBusy } = useAlone();
  const [isSending, setSending] = useState(false);
  const state = useOrderState('store', String(order?.id));

  /** The order is in good hands: what is bought next gets one of its own. */
  const openHistory = (kind = order?.madeFor?.kind): void => {
    if (kind) Navigation.goToKestroHistory(navigation, historyOf[kind]);
    setPreOrderDetails(null);
  };
  const leave = useEffectEvent(() => openHistory());
  useEffect(() => {
    if (focused && state === 'reported') leave();
  }, [focused, state]);

  const [told, tell] = useState<string>();
  const report = async (key: string, kind?: KestroPurchase['kind']): Promise<void> => {
    await reportOrders('store').catch(console.debug);
    if (!navigation?.isFocused()) return;
    const reached = orderState('store', key);
    // The history shows it until its chain has it, which can take an hour.
    if (reached === 'paying') openHistory(kind);
    if (reached !== 'paid' || told === key) return;
    tell(key);
    showToast('Order Placement Error. Please contact customer support.', 'long');
  };

  const pay = async ({ order: { id, madeFor }, amount, token, wallet, data }: Bill): Promise<void> => {
    if (!(await authorise())) return;
    setSending(true);
    const receivers = await inTime(kestroAPI.kestroWallets(), patience);
    const key = String(id);
    const { status } = await confirmSend({
      walletDetail: wallet,
      coinAmounts: [{ address: receivers?.[getAddressType(token).chainType] ?? '', amount }],
      txSpecs: { type: 'KOVA STORE' },
      order: { kind: 'store', key, data },
      onBroadcast: () => setSending(false),
    });
    setSending(false);
    if (status !== 'refused') await report(key, madeFor.kind);
  };

  return {
    /** "free" until it is paid. */
    state,
    /** From the press until it is known what came of it. */
    isBusy,
    /** Nobody is to leave now. */
    isSending,
    pay: (bill: Bill) => void alone(() => pay(bill)),
    /** For an order that was paid, and that the store has not heard of. */
    reportAgain: () => void alone(() => report(String(order?.id))),
  };
}
