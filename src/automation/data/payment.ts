import { loadChains } from '#/chains/load';
import { activeTokens, authToken, currentTexts, isStaging, supportedChain } from '#/foundation/appState';
import { uniqueKey } from '#/foundation/data';
import { CoinType } from '#/foundation/enums';
import { tokenCall } from '#/foundation/rules/tokenCall';
import { settings } from '#/foundation/settings/settings';
import { createAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import type { OrderKind, UserToken, WalletDetail } from '#/foundation/types';
import { isHeld, keptOrders, owedAmong } from '#/send/paidOrders';
import { paymentNote } from '#/send/recordTx';
import { isQuote, leastPrice, soundTxs, type PayTxs, type ServerTx } from '../lib/quote';
import { pvClient } from './pvClient';

/** Kind of the subscriptions among the paid orders. Their `data` is the portfolio id. */
export const orderKind: OrderKind = 'automation';

/** Loads a quote for some months; undefined if there is no price. */
export async function payData({ quantity }: { quantity: string }): Promise<PayTxs | undefined> {
  const quote = await pvClient.pvPayTx({ authToken: authToken(), quantity });
  return isQuote(quote) ? quote : undefined;
}

/** The token that pays for subscriptions. */
function paymentToken(): UserToken {
  const own = activeTokens().find(({ symbol, blockChain }) => symbol === 'KOVA' && blockChain === CoinType.SMARTCHAIN);
  const { KOVA_TOKEN: address } = settings(isStaging());
  return own ?? { id: 56, symbol: 'KOVA', name: 'KOVA', address, blockChain: CoinType.SMARTCHAIN, decimals: 18 };
}

/** Id of the coin that pays the network fee, as used in the history. */
const gasFeeTokenId = 2;
/** Timeout for the approval on a busy chain, in ms. */
const patience = 60_000;
/** The screen shows no network fee. */
const maxFee = 'not shown';

/** A payment, fixed when the user confirms it. */
export interface Subscription {
  portId: string;
  payTxs: PayTxs;
  /** The token of the quote, as the wallet knows it. */
  token: UserToken | undefined;
  /** Coin units */
  totalAmount: string;
  wallet: WalletDetail;
}

/** "refused": nothing was paid. "unsound": this quote can never be paid; load a new one. */
export type PayResult = 'sent' | 'refused' | 'unsound';

const alone = createAlone();

/**
 * Pays for a portfolio, with the transactions of the quote. Refused while an earlier payment for the portfolio is still
 * unreported.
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
      if (!(await prepare({ chainId, tx, wallet, price: leastPrice(payTxs) }))) return 'refused';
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

interface Preparation {
  chainId: number;
  tx: ServerTx;
  wallet: WalletDetail;
  /** Base units */
  price: bigint;
}

/**
 * Sends a transaction that the payment depends on, and waits until it is confirmed. Returns false if it isn't; the user
 * has been told then.
 */
async function prepare({ chainId, tx, wallet, price }: Preparation): Promise<boolean> {
  const { getApproval, sendTransaction } = await loadChains();
  const call = tokenCall(tx.data);
  if (call?.kind === 'approve') {
    const spenderAddress = call.party;
    const amount = String(call.units);
    const spent = String(call.units < price ? call.units : price);
    const approval = { chainId, contractAddress: tx.to ?? '', spenderAddress, amount, spent, walletDetail: wallet };
    return (await getApproval({ ...approval, maxFee, patience })) === 'granted';
  }
  const { receipt } = await sendTransaction({ chainId, tx, wallet, purpose: 'none', maxFee, patience });
  if (!receipt) showToast(currentTexts().funds_sent_note, 'long');
  return receipt !== undefined;
}
