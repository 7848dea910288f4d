import { useState } from 'react';
import { currentTexts, isStaging } from '#/foundation/appState';
import { getChainId } from '#/foundation/config';
import { Decimal } from '#/foundation/format/decimal';
import { useAlone } from '#/foundation/services/alone';
import { showToast } from '#/foundation/toast';
import type { CoinAmount, UserToken, WalletDetail } from '#/foundation/types';
import type { UseSendRes } from '#/send/useSend';
import { Navigation } from '#/ui/navigation/Navigation';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { authorise } from '#/vault/authorise';

/** What the user has before him when he confirms. */
interface ZakatBill {
  token: UserToken;
  wallet: WalletDetail;
  /** The zakat, then the contribution if there is one. */
  coinAmounts: readonly CoinAmount[];
}

/** Pays zakat, once. With the first transaction on its way the screen is left for good; the rest goes on behind it. */
export function useZakatPayment({ confirmSend }: Pick<UseSendRes, 'confirmSend'>) {
  const navigation = useScreenNavigation();
  const { alone, isBusy } = useAlone();
  const [isSending, setSending] = useState(false);

  const pay = async ({ token, wallet, coinAmounts }: ZakatBill): Promise<void> => {
    if (!(await authorise())) return;
    setSending(true);
    let isLeft = false;
    const leave = (txHash: string) => {
      if (isLeft) return;
      isLeft = true;
      Navigation.goToFundSent(navigation, txHash, getChainId(token.blockChain, isStaging()));
    };
    const { status, txHash, amountSent } = await confirmSend({
      walletDetail: wallet,
      coinAmounts,
      txSpecs: { type: 'ZAKAT' },
      onBroadcast: leave,
    });
    setSending(false);
    const { transaction_failed, admin_contribution, Failed } = currentTexts();
    if (status === 'refused') {
      // Before the broadcast the engine has said why. Here the chain undid what it had taken.
      if (isLeft) showToast(transaction_failed, 'long');
      return;
    }
    leave(txHash);
    const total = coinAmounts.reduce((sum, { amount }) => sum.plus(amount), new Decimal(0));
    if (total.gt(amountSent)) showToast(`${admin_contribution} ${Failed}`, 'long');
  };

  return {
    /** From the press until it is known what came of it. */
    isBusy,
    /** Nobody is to leave now. */
    isSending,
    pay: (bill: ZakatBill) => void alone(() => pay(bill)),
  };
}
