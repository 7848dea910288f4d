import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { currentTexts } from '#/foundation/appState';
import { timeAdj } from '#/foundation/format/time';
import { useAlone } from '#/foundation/services/alone';
import { showToast } from '#/foundation/toast';
import { keptOrders, reportOrders, useOrders } from '#/send/paidOrders';
import { Navigation } from '#/ui/navigation/Navigation';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { authorise } from '#/vault/authorise';
import { useUserTokensData } from '#/wallet/useUserTokensData';
import { orderKind, payPort, type Subscription } from '../data/payment';
import { pvData } from '../data/usePVcache';
import { findPortfolio } from '../lib/portfolios';

/** Pays for a portfolio once. Until the server has heard of that, the payment can only be reported again. */
export function useSubscription(navigation: StackNavigation, portId: string) {
  const focused = useFocused();
  const { getAssetsEnabled } = useUserTokensData();
  const { alone, isBusy } = useAlone();
  const [isSending, setSending] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  const orders = useOrders(orderKind);
  const owed = orders.find(({ data, state }) => data === portId && state !== 'reported');
  // A payment of an earlier run counts as well.
  const [followed, follow] = useState(owed?.key);
  if (owed && owed.key !== followed) follow(owed.key);
  const reached = orders.find(({ key }) => key === followed)?.state;
  const isReported = reached === 'reported';
  const isOnChain = isReported || reached === 'paid';
  useEffect(() => {
    if (isOnChain) void getAssetsEnabled();
  }, [isOnChain, getAssetsEnabled]);

  const told = useRef<string>(undefined);
  const finish = useEffectEvent(() => {
    // The screen stays below the list.
    if (told.current === followed) return;
    told.current = followed;
    const paid = findPortfolio(pvData().portfolioData, portId)?.paid;
    if (paid) showToast(`${currentTexts().port_sub_valid_note} ${timeAdj.dayMonthYear(paid)}`, 'long');
    Navigation.goToPVPortfolios(navigation);
  });
  useEffect(() => {
    if (focused && isReported) finish();
  }, [focused, isReported]);

  const report = async (): Promise<void> => {
    try {
      await reportOrders(orderKind);
      const isOwed = (await keptOrders(orderKind)).some(({ data, state }) => data === portId && state !== 'reported');
      if (isOwed) showToast(currentTexts().funds_sent_note, 'long');
    } catch (error) {
      console.debug('What is paid could not be read', error);
    }
  };
  const pay = async (payment: Omit<Subscription, 'portId'>, onAttempt: () => void): Promise<void> => {
    if (!(await authorise())) return;
    onAttempt();
    setSending(true);
    try {
      const key = await payPort({ ...payment, portId });
      setFailed(!key);
      if (!key) return;
      follow(key);
      await report();
    } finally {
      setSending(false);
    }
  };
  return {
    /** From the press until it is known what came of it. */
    isBusy,
    /** Money is at work: nobody is to leave now. */
    isSending,
    isOwed: owed !== undefined,
    /** The last attempt has paid nothing. */
    hasFailed,
    pay: (payment: Omit<Subscription, 'portId'>, onAttempt: () => void) => void alone(() => pay(payment, onAttempt)),
    reportAgain: () => void alone(report),
  };
}
