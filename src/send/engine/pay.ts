import type { SendSteps } from '#/chains/results';
import { authToken, isStaging } from '#/foundation/appState';
import { getChainId } from '#/foundation/config';
import { delayCode } from '#/foundation/data';
import { ChainType } from '#/foundation/enums';
import { inTime } from '#/foundation/inTime';
import { getAddressType } from '#/foundation/rules/tokens';
import { ownAddress } from '#/foundation/rules/wallets';
import type { ConfirmSendRes } from '#/foundation/types';
import { recordTx } from '../recordTx';
import { payBitcoin } from './bitcoin';
import { payEVM } from './evm';
import type { ConfirmedPayment, Paid, Payer } from './order';
import { paySolana } from './solana';

const payers: Readonly<Record<ChainType, Payer>> = {
  [ChainType.BTC]: payBitcoin,
  [ChainType.EVM]: payEVM,
  [ChainType.SVM]: paySolana,
};

/** Before each record, in ms. */
const recordPause = 1000;
/** For how long a record may keep the sender waiting, in ms. It is written all the same. */
const recordPatience = 4000;

/** Sends a payment that was found valid, and records it. */
export async function pay(payment: ConfirmedPayment, steps: SendSteps): Promise<ConfirmSendRes> {
  const { token, order } = payment;
  // It is gone once the app is locked.
  const secret = authToken();
  const chainId = getChainId(token.blockChain, isStaging());
  const paid = await payers[getAddressType(token).chainType](payment, { ...steps, purpose: { order } }).catch(
    (error: unknown) => {
      console.debug('A payment could not be prepared', error);
      return undefined;
    },
  );
  if (!paid) return { status: 'refused' };
  const patience = paid.sent.length * (recordPause + recordPatience);
  await inTime(recordAll(payment, paid, secret), patience);
  const { txHash, amountSent, isConfirmed } = paid;
  return { status: isConfirmed ? 'confirmed' : 'sent', txHash, chainId, amountSent };
}

/** One record for each recipient, one after the other. */
async function recordAll(
  { token, wallet, txSpecs }: ConfirmedPayment,
  { sent, txHash, ...fee }: Paid,
  secret: string | null,
): Promise<void> {
  for (const part of sent) {
    await delayCode(recordPause);
    await recordTx({
      token,
      wallet,
      authToken: secret,
      txSpecs,
      txHash: part.txHash,
      amountSent: part.amount,
      to: part.address,
      from: ownAddress(wallet, token),
      // Several transactions have one sum of fees, which stands with the first.
      ...(part.txHash === txHash && { gasFee: fee.gasFee, gasFeeTokenId: fee.gasFeeTokenId }),
    });
  }
}
