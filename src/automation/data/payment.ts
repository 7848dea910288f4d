import { loadChains } from '#/chains/load';
import { activeTokens, authToken, currentTexts, isStaging, supportedChain } from '#/foundation/appState';
import { uniqueKey } from '#/foundation/data';
import { CoinType } from '#/foundation/enums';
import { createAlone } from '#/foundation/services/alone';
import { settings } from '#/foundation/settings/settings';
import { showToast } from '#/foundation/toast';
import type { UserToken, WalletDetail } from '#/foundation/types';
import { keptOrders } from '#/send/paidOrders';
import { paymentNote } from '#/send/recordTx';
import { isQuote, takesMore, type PayTxs } from '../lib/quote';
import { pvClient } from './pvClient';

/** Names the subscriptions among the paid orders. Each one's data is the portfolio's id. */
export const orderKind = 'automation';

/** What some months cost; nothing without a price. */
export async function payData({ quantity }: { quantity: string }): Promise<PayTxs | undefined> {
  const quote = await pvClient.pvPayTx({ authToken: authToken(), quantity });
  return isQuote(quote) ? quote : undefined;
}

/** What subscriptions are paid in. */
function paymentToken(): UserToken {
  const own = activeTokens().find(({ symbol, blockChain }) => symbol === 'KOVA' && blockChain === CoinType.SMARTCHAIN);
  const { KOVA_TOKEN: address } = settings(isStaging());
  return own ?? { id: 56, symbol: 'KOVA', name: 'KOVA', address, blockChain: CoinType.SMARTCHAIN, decimals: 18 };
}

/** How the history knows the coin that pays the network. */
const gasFeeTokenId = 2;
/** How long the user is kept waiting for a busy chain to take the approval, in ms. */
const patience = 60_000;

/** A payment as it stood on the screen when the user confirmed it. */
export interface Subscription {
  portId: string;
  payTxs: PayTxs;
  /** Coin units */
  totalAmount: string;
  wallet: WalletDetail;
}

const alone = createAlone();

/**
 * Pays for a portfolio, with the transactions of the quote. Nothing is paid while an earlier payment for it is
 * not reported. Gives the order's key once the payment is on its way; otherwise none was made, and the user knows why.
 */
export const payPort = (payment: Subscription): Promise<string | undefined> => alone(() => pay(payment));

async function pay({ portId, payTxs, totalAmount, wallet }: Subscription): Promise<string | undefined> {
  const { txs = [] } = payTxs;
  const chainId = Number(payTxs.chainId);
  const payment = txs.at(-1);
  const key = `${portId} ${uniqueKey(12)}`;
  if (!portId || !payment) return undefined;
  const { evmError, sendTransaction } = await loadChains();
  try {
    const isOwed = (await keptOrders(orderKind)).some(({ data, state }) => data === portId && state !== 'reported');
    if (isOwed) return undefined;
    if (takesMore(payTxs)) {
      showToast(currentTexts().something_went_wrong_please, 'long');
      return undefined;
    }
    for (const tx of txs.slice(0, -1)) {
      const { receipt } = await sendTransaction({
        chainId,
        tx,
        wallet,
        patience,
        purpose: 'none',
        mostFee: 'not shown',
      });
      if (receipt) continue;
      showToast(currentTexts().funds_sent_note, 'long');
      return undefined;
    }
    const note = paymentNote({
      token: paymentToken(),
      wallet,
      amountSent: totalAmount,
      from: wallet.addressEVM,
      to: payment.to ?? '',
      txSpecs: { type: 'PARVANTA' },
      gasFeeTokenId,
    });
    const order = { kind: orderKind, key, data: portId };
    const purpose = { order, payments: [note] };
    await sendTransaction({ chainId, tx: payment, wallet, purpose, mostFee: 'not shown' });
  } catch (error) {
    evmError({ error, nativeSy: supportedChain(chainId)?.nativeTokenSymbol });
    return undefined;
  }
  return key;
}
