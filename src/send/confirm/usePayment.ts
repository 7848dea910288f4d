import { useEffect, useEffectEvent, useState } from 'react';
import type { UserToken, WalletDetail } from '#/foundation/types';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { handedOver, isFrom, type Payment, type SendNavData } from '../lib/payment';

interface Options {
  token: UserToken | null;
  wallet: WalletDetail | null;
  params: Partial<SendNavData> | undefined;
}

/** The payment that waits for the user's confirmation: while there is one, the screen is in its confirm stage. */
export function usePayment({ token, wallet, params }: Options) {
  const [opened, open] = useState<Payment>();
  const [isProved, setProved] = useState(false);
  /** The payment that is to be sent without another swipe. */
  const [returned, setReturned] = useState<Payment>();

  const [given, setGiven] = useState<Options['params']>();
  if (params !== given) {
    setGiven(params);
    const authorised = params?.secured ? handedOver.get(params.ticket) : undefined;
    if (authorised) {
      open(authorised);
      setProved(true);
      setReturned(authorised);
    }
  }

  const close = () => {
    open(undefined);
    setProved(false);
    setReturned(undefined);
  };
  // With another token or wallet, what was confirmed no longer is what would be sent.
  const payment = opened && isFrom(opened, token, wallet) ? opened : undefined;
  if (opened && !payment) close();

  return {
    payment,
    open,
    close,
    /** The user has proved himself for this payment. */
    isProved,
    returned: payment && returned,
    /** Takes the hand-over, which works once. */
    takeReturned: () => {
      setReturned(undefined);
      handedOver.drop(params?.ticket);
    },
  };
}

const pauseMs = 50;

/** Sends a payment that came back from the passcode screen, once, as soon as it is known whether that can be done. */
export function useAutomaticSend(isDue: boolean, send: () => void): void {
  const isRunning = useFocused() && isDue;
  const run = useEffectEvent(send);
  useEffect(() => {
    if (!isRunning) return undefined;
    const timer = setTimeout(run, pauseMs);
    return () => clearTimeout(timer);
  }, [isRunning]);
}
