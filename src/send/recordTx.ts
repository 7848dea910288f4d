import { insertTx } from '#/foundation/api/endpoints';
import { ConfigurationsKeys } from '#/foundation/config';
import { ownAddress } from '#/foundation/rules/wallets';
import { eventSend } from '#/foundation/services/useAnalytics';
import { stateStore } from '#/foundation/store/stateStore';
import type { UserToken, WalletDetail } from '#/foundation/types';
import { transfer, txRecord, type SentTx } from './lib/txRecord';

interface Sender {
  /** What was sent. */
  token: UserToken;
  /** The current wallet when absent. */
  wallet?: WalletDetail | null;
  /** That of the moment when absent: it is gone once the app is locked. */
  authToken?: string | null;
}

/** Tells the backend of a transfer, for the history. It never rejects: the transfer is done, whatever comes of this. */
export async function recordTx({ token, wallet, authToken, ...sent }: Sender & SentTx): Promise<void> {
  try {
    const { userWallet, staging } = stateStore.getState();
    const { BTC_INSERT_SECRET: insertionSecret } = ConfigurationsKeys(staging.isStaging);
    const data = txRecord(token, sent, {
      ownAddress: ownAddress(wallet ?? userWallet.walletDetail, token),
      insertionSecret,
    });
    const reply = await insertTx({ data, authToken: authToken ?? userWallet.authToken });
    if (Number(reply?.status) !== 200) {
      console.debug('The history did not take a record', { ...data, insertionSecret: undefined }, reply);
    }
    const { type, protocol = '' } = sent.txSpecs ?? transfer;
    eventSend({
      type: `${type}_${protocol}`,
      params: { from: sent.from ?? '', to: sent.to, symbol: token.symbol, amount: sent.amountSent },
    });
  } catch (error) {
    console.debug('A transfer was not recorded', error);
  }
}
