/** Records for the backend's transaction history: what each payment was for. */
import { changeKept, findKept, hashOf, keptTxs } from '#/chains/kept';
import { zemraAPIFetch } from '#/foundation/api/client';
import { authToken, isStaging } from '#/foundation/appState';
import { ConfigurationsKeys } from '#/foundation/config';
import { ChainType } from '#/foundation/enums';
import { getAddressType } from '#/foundation/rules/tokens';
import { ownAddress } from '#/foundation/rules/wallets';
import { nativeTokenOf } from '#/foundation/services/nativeToken';
import { eventSend } from '#/foundation/services/useAnalytics';
import { stateStore } from '#/foundation/store/stateStore';
import { delayCode } from '#/foundation/timing/delayCode';
import { inTime } from '#/foundation/timing/inTime';
import { inTurn } from '#/foundation/timing/inTurn';
import type { KeptTx, PaymentNote, UserToken, WalletDetail } from '#/foundation/types';
import { noteOf, txRecord, type SentPayment } from './lib/txRecord';

interface Sender {
  /** The token that was sent. */
  token: UserToken;
  /** The current wallet when absent. */
  wallet?: WalletDetail | null;
}

/** The history entry of a payment. Pass it as the payment's purpose when sending; then no `recordTx` is needed. */
export function paymentNote({ token, wallet, ...sent }: Sender & Omit<SentPayment, 'txHash'>): PaymentNote {
  const from = sent.from || ownAddress(wallet ?? stateStore.getState().userWallet.walletDetail, token);
  return noteOf(token, { ...sent, from });
}

/**
 * Records a payment that a feature has sent by itself. It is in the history at once, and the backend gets its record
 * once the payment is confirmed, even after a restart. It never rejects: the payment is made in any case.
 */
export async function recordTx({ token, wallet, txHash, ...sent }: Sender & SentPayment): Promise<void> {
  const note = paymentNote({ token, wallet, ...sent });
  const kept = findKept(txHash);
  if (!kept) {
    await post(note, txHash, sent.gasFee?.toString());
    return;
  }
  await changeKept(kept.id, (tx) => {
    const { payments = [] } = tx.purpose;
    return { ...tx, purpose: { ...tx.purpose, payments: [...payments, note] } };
  });
  await writeRecords();
}

/** In ms, after each record. */
const pause = 1000;

/** Sends the records that are due, one after the other. Those without an answer stay due. */
export const writeRecords = (): Promise<void> =>
  inTurn('records', async () => {
    for (const tx of keptTxs().filter(({ state }) => state === 'confirmed')) {
      for (const note of tx.purpose.payments ?? []) {
        // Without the user's token, the backend doesn't know whose record it is.
        if (note.isRecorded || !authToken()) continue;
        if (await post(note, hashOf(tx), tx.fee)) await markRecorded(tx, note);
        await delayCode(pause);
      }
    }
  });

const markRecorded = ({ id }: KeptTx, note: PaymentNote): Promise<void> =>
  changeKept(id, (tx) => {
    const payments = tx.purpose.payments?.map((one) => (one === note ? { ...one, isRecorded: true } : one));
    return { ...tx, purpose: { ...tx.purpose, payments } };
  });

/**
 * False when the backend didn't answer or had an error of its own. A rejected record counts as done: it would be
 * rejected again.
 */
async function post(note: PaymentNote, txHash: string, gasFee: string | undefined): Promise<boolean> {
  try {
    const { tokenId, row, specs, walletAddress } = note;
    const { fromAddr: from, toAddr: to, amount: amountSent, symbol } = row;
    const { BTC_INSERT_SECRET: insertionSecret } = ConfigurationsKeys(isStaging());
    const fee = gasFee && { gasFee, gasFeeTokenId: await feeTokenId(note) };
    const sent: SentPayment = { txHash, amountSent, to, from, walletAddress, txSpecs: specs, ...fee };
    const data = txRecord({ id: tokenId }, sent, { ownAddress: from, insertionSecret });
    const reply = await zemraAPIFetch({
      url: '/transaction/history/bulk/insert',
      method: 'POST',
      authToken: authToken(),
      raw: true,
      params: { insertionSecret: data.insertionSecret, bulkTxns: [data] },
    });
    const status = Number(reply?.status ?? 500);
    if (status !== 200) {
      console.debug('The history did not take a record', { ...data, insertionSecret: undefined }, reply);
    }
    if (status >= 500) return false;
    eventSend({ type: `${specs.type}_${specs.protocol ?? ''}`, params: { from, to, symbol, amount: amountSent } });
    return true;
  } catch (error) {
    console.debug('A transfer was not recorded', error);
    return false;
  }
}

async function feeTokenId({ gasFeeTokenId, tokenId, row }: PaymentNote): Promise<number | undefined> {
  if (gasFeeTokenId !== undefined) return gasFeeTokenId;
  if (getAddressType(row).chainType !== ChainType.EVM) return tokenId;
  return (await inTime(nativeTokenOf(row.blockChain)))?.id;
}
