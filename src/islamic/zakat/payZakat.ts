import { currentTexts, isStaging } from '#/foundation/appState';
import { getChainId } from '#/foundation/config';
import { Decimal } from '#/foundation/format/decimal';
import { showToast } from '#/foundation/toast';
import type { CoinAmount, ConfirmSendRes, UserToken, WalletDetail } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import type { SendRequest } from '#/send/useSend';

/** The payment as shown on screen when the user confirms. */
export interface ZakatBill {
  token: UserToken;
  wallet: WalletDetail;
  /** The zakat, then the contribution if there is one. */
  coinAmounts: readonly CoinAmount[];
}

interface Steps {
  confirmSend: (request: SendRequest) => Promise<ConfirmSendRes>;
  /** Called once, when the first transaction is broadcast. */
  onSent: (txHash: string, chainId: number) => void;
}

/** Pays the zakat and the contribution. The contribution can be a second transfer, which continues after `onSent`. */
export async function payZakat(
  { token, wallet, coinAmounts }: ZakatBill,
  { confirmSend, onSent }: Steps,
): Promise<void> {
  let isTold = false;
  const tell = (txHash: string) => {
    if (!isTold) onSent(txHash, getChainId(token.blockChain, isStaging()));
    isTold = true;
  };
  const result = await confirmSend({
    walletDetail: wallet,
    coinAmounts,
    txSpecs: { type: 'ZAKAT' },
    onBroadcast: tell,
  });
  const { transaction_failed, admin_contribution, Failed } = currentTexts();
  if (result.status === 'refused') {
    // Before the broadcast, the send engine has already shown the reason. After it, the transaction has failed on
    // chain.
    if (isTold) showToast(transaction_failed, 'long');
    return;
  }
  tell(result.txHash);
  const total = coinAmounts.reduce((sum, { amount }) => sum.plus(amount), new Decimal(0));
  if (total.gt(result.amountSent)) showToast(fluent(`${admin_contribution} ${Failed}`), 'long');
}
