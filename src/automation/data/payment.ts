import { loadChains } from '#/chains/load';
import { activeTokens, authToken, currentTexts, isStaging, supportedChain } from '#/foundation/appState';
import { uniqueKey } from '#/foundation/data';
import { CoinType } from '#/foundation/enums';
import { tokenCall } from '#/foundation/rules/tokenCall';
import { settings } from '#/foundation/settings/settings';
import { createAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import type { UserToken, WalletDetail } from '#/foundation/types';
import { isHeld, keptOrders, owedAmong } from '#/send/paidOrders';
import { paymentNote } from '#/send/recordTx';
import { isQuote, soundTxs, type PayTxs, type ServerTx } from '../lib/quote';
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
/** The screen shows no network fee. */
const maxFee = 'not shown';

/** A payment as it stood on the screen when the user confirmed it. */
export interface Subscription {
  portId: string;
  payTxs: PayTxs;
  /** The token of the quote, as the wallet knows it. */
  token: UserToken | undefined;
  /** Coin units */
  totalAmount: string;
  wallet: WalletDetail;
}

/** "refused": nothing was paid. "unsound": nothing ever will be with this quote. The user has been told why. */
export type PayResult = 'sent' | 'refused' | 'unsound';

const alone = createAlone();

/**
 * Pays for a portfolio, with the transactions of the quote. Nothing is paid while an earlier payment for it holds the
 * portfolio.
 */
export const payPort = async (payment: Subscription): Promise<PayResult> =>
  (await alone(() => pay(payment))) ?? 'refused';

async function pay({ portId, payTxs, token, totalAmount, wallet }: Subscription): Promise<PayResult> {
  const txs = soundTxs(payTxs, token) ?? [];
  const payment = txs.at(-1);
  if (!portId || !payment) {
    showToast(currentTexts().something_went_wrong_please, 'long');
    return 'unsound';
  }
  const chainId = Number(payTxs.chainId);
  const { evmError, sendTransaction } = await loadChains();
  try {
    if (isHeld(owedAmong(await keptOrders(orderKind), portId))) return 'refused';
    for (const tx of txs.slice(0, -1)) {
      if (!(await prepare(chainId, tx, wallet))) return 'refused';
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
    const order = { kind: orderKind, key: `${portId} ${uniqueKey(12)}`, data: portId };
    const purpose = { order, payments: [note] };
    await sendTransaction({ chainId, tx: payment, wallet, purpose, maxFee });
    return 'sent';
  } catch (error) {
    evmError({ error, nativeSy: supportedChain(chainId)?.nativeTokenSymbol });
    return 'refused';
  }
}

/** Sends a transaction that the payment depends on, and waits for its block. False when it failed: the user has been told. */
async function prepare(chainId: number, tx: ServerTx, wallet: WalletDetail): Promise<boolean> {
  const { getApproval, sendTransaction } = await loadChains();
  const call = tokenCall(tx.data);
  if (call?.kind === 'approve') {
    const spenderAddress = call.party;
    const amount = String(call.units);
    const approval = { chainId, contractAddress: tx.to ?? '', spenderAddress, amount, walletDetail: wallet };
    return (await getApproval({ ...approval, maxFee, patience })) === 'granted';
  }
  const { receipt } = await sendTransaction({ chainId, tx, wallet, purpose: 'none', maxFee, patience });
  if (!receipt) showToast(currentTexts().funds_sent_note, 'long');
  return receipt !== undefined;
}
