import { currentTexts, isStaging } from '#/foundation/appState';
import { getChainId } from '#/foundation/config';
import { Decimal } from '#/foundation/format/decimal';
import { showToast } from '#/foundation/toast';
import type { CoinAmount, ConfirmSendRes, UserToken, WalletDetail } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import type { SendRequest } from '#/send/useSend';

/** What the user has before him when he confirms. */
export interface ZakatBill {
  token: UserToken;
  wallet: WalletDetail;
  /** The zakat, then the contribution if there is one. */
  coinAmounts: readonly CoinAmount[];
}

interface Steps {
  confirmSend: (request: SendRequest) => Promise<ConfirmSendRes>;
  /** Called once, with the first transaction that is on its way. */
  onSent: (txHash: string, chainId: number) => void;
}

/** Pays zakat. A contribution can be a transfer of its own, which goes on after the first one was told. */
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
    // Before the broadcast the engine has said why. After it the chain undid what it had taken.
    if (isTold) showToast(transaction_failed, 'long');
    return;
  }
  tell(result.txHash);
  const total = coinAmounts.reduce((sum, { amount }) => sum.plus(amount), new Decimal(0));
  if (total.gt(result.amountSent)) showToast(fluent(`${admin_contribution} ${Failed}`), 'long');
}
