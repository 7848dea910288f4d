import { useEffect, useEffectEvent, useState } from 'react';
import type { UserToken, WalletDetail } from '#/foundation/types';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { handedOver, isFrom, type Payment, type SendNavData } from '../lib/payment';

interface Options {
  token: UserToken | null;
  wallet: WalletDetail | null;
  params: Partial<SendNavData> | undefined;
}

/** The payment that the user is about to confirm. While there is one, the send screen shows its summary. */
export function usePayment({ token, wallet, params }: Options) {
  const [opened, open] = useState<Payment>();
  const [isProved, setProved] = useState(false);
  /** The payment that came back from the passcode screen. It is sent without another swipe. */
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
  // With another token or wallet, it is no longer the payment that the user saw.
  const payment = opened && isFrom(opened, token, wallet) ? opened : undefined;
  if (opened && !payment) close();

  return {
    payment,
    open,
    close,
    /** The user is authorised for this payment. */
    isProved,
    returned: payment && returned,
    /** Marks the returned payment as handled, so that it is sent only once. */
    takeReturned: () => {
      setReturned(undefined);
      handedOver.drop(params?.ticket);
    },
  };
}

const pauseMs = 50;

/** Sends a payment that came back from the passcode screen, once, as soon as it can be sent. */
export function useAutomaticSend(isDue: boolean, send: () => void): void {
  const isRunning = useFocused() && isDue;
  const run = useEffectEvent(send);
  useEffect(() => {
    if (!isRunning) return undefined;
    const timer = setTimeout(run, pauseMs);
    return () => clearTimeout(timer);
  }, [isRunning]);
}
