import { useEffect, useEffectEvent, useState } from 'react';
import { currentTexts } from '#/foundation/appState';
import { timeAdj } from '#/foundation/format/time';
import { useAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import type { UserToken, WalletDetail } from '#/foundation/types';
import { isHeld, reportFor } from '#/send/paidOrders';
import { useOutcomes } from '#/send/useOutcomes';
import { useOwedOrder } from '#/send/useOwedOrder';
import { Navigation } from '#/ui/navigation/Navigation';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { authorise } from '#/vault/authorise';
import { useUserTokensData } from '#/wallet/useUserTokensData';
import { orderKind, payPort } from '../data/payment';
import { pvData } from '../data/usePVcache';
import { findPortfolio } from '../lib/portfolios';
import { isDearer, totalOf } from '../lib/quote';
import type { useQuote } from './useQuote';

interface SubscriptionOptions {
  navigation: StackNavigation;
  portId: string;
  asked: Pick<ReturnType<typeof useQuote>, 'quote' | 'renew' | 'drop'>;
  payToken: UserToken | undefined;
}

/** Pays for a portfolio once. Until the server knows of the payment, the user can only repeat the report. */
export function useSubscription({ navigation, portId, asked, payToken }: SubscriptionOptions) {
  const focused = useFocused();
  const { getAssetsEnabled } = useUserTokensData();
  const { alone, isBusy } = useAlone();
  const [isSending, setSending] = useState(false);
  const [hasFailed, setFailed] = useState(false);

  const finish = (): void => {
    const paid = findPortfolio(pvData().portfolioData, portId)?.paid;
    if (paid) showToast(`${currentTexts().port_sub_valid_note} ${timeAdj.dayMonthYear(paid)}`, 'long');
    Navigation.goToPVPortfolios(navigation);
  };
  const { held, overdue } = useOwedOrder(orderKind, portId, finish);
  useOutcomes(() => void getAssetsEnabled());

  const report = async (): Promise<void> => {
    const owed = await reportFor(orderKind, portId);
    if (isHeld(owed)) showToast(currentTexts().funds_sent_note, 'long');
  };
  // The server has refused the report for a day. Try once more, and tell the user before he can pay again, unless
  // nobody knows whether he has paid.
  const tryOverdue = useEffectEvent(() =>
    alone(async () => {
      const owed = await reportFor(orderKind, portId);
      if (!owed) finish();
      else if (owed.state !== 'unclear') showToast(currentTexts().something_went_wrong_please, 'long');
    }),
  );
  useEffect(() => {
    if (focused && overdue?.key) void tryOverdue();
  }, [focused, overdue?.key]);

  const pay = async (wallet: WalletDetail, onAttempt: () => void): Promise<void> => {
    const { quote: seen, renew, drop } = asked;
    const payTxs = seen && (await renew());
    // If the price has risen, the screen shows the new one, and the user has to confirm again.
    if (!payTxs || isDearer(payTxs, seen) || !(await authorise())) return;
    onAttempt();
    setSending(true);
    try {
      const result = await payPort({ portId, payTxs, token: payToken, totalAmount: totalOf(payTxs), wallet });
      setFailed(result !== 'sent');
      if (result === 'unsound') drop();
      if (result === 'sent') await report();
    } finally {
      setSending(false);
    }
  };

  return {
    /** From the press until the result is known. */
    isBusy,
    /** The payment is being sent: the user must not leave the screen. */
    isSending,
    /** An earlier payment has to be reported before the next one. */
    isOwed: held !== undefined,
    /** The last attempt failed, and nothing was paid. */
    hasFailed,
    pay: (wallet: WalletDetail, onAttempt: () => void) => void alone(() => pay(wallet, onAttempt)),
    reportAgain: () => void alone(report),
  };
}
