import { useState } from 'react';
import { useAlone } from '#/foundation/timing/alone';
import type { UseSendRes } from '#/send/useSend';
import { Navigation } from '#/ui/navigation/Navigation';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { authorise } from '#/vault/authorise';
import { payZakat, type ZakatBill } from './payZakat';

/**
 * Pays zakat, ignoring a second press. After the first broadcast it opens the "sent" screen; the rest continues in the
 * background.
 */
export function useZakatPayment({ confirmSend }: Pick<UseSendRes, 'confirmSend'>) {
  const navigation = useScreenNavigation();
  const { alone, isBusy } = useAlone();
  const [isSending, setSending] = useState(false);

  const pay = async (bill: ZakatBill): Promise<void> => {
    if (!(await authorise())) return;
    setSending(true);
    const onSent = (txHash: string, chainId: number) => {
      setSending(false);
      Navigation.goToFundSent(navigation, txHash, chainId);
    };
    await payZakat(bill, { confirmSend, onSent }).finally(() => setSending(false));
  };

  return {
    /** From the press until the payment is finished. */
    isBusy,
    /** The user must not leave the screen now. */
    isSending,
    pay: (bill: ZakatBill) => void alone(() => pay(bill)),
  };
}
