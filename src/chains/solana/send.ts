import { currentWallet } from '#/foundation/appState';
import { toCoin } from '#/foundation/format/units';
import { inTurn } from '#/foundation/inTurn';
import type { CoinAmount, FeeLevels, UserToken, WalletDetail } from '#/foundation/types';
import type { SendSteps, SentPart } from '../results';
import { deliver, follow } from './delivery';
import { svmHandleTxError } from './errors';
import { relayCharge, solDecimals } from './fees';
import { svmSigner } from './keys';
import { messageOf, signedBy, wireOf, type Transaction } from './kit/transactions';
import { amountsToSend, paymentTransaction, type Sums } from './payment';
import { checkRelay, relay } from './relay';
import { readSituation, type PaymentRequest, type Situation } from './situation';

interface Payment extends PaymentRequest {
  selectedToken: UserToken;
  /** Addresses or ".sol" names. */
  coinAmounts: readonly CoinAmount[];
  /** Send the whole balance; for one recipient only. */
  isMax?: boolean;
}

export interface SVMOrder extends Payment {
  /** Medium when absent. */
  feeLevel?: FeeLevels;
  /** The current wallet when absent. */
  walletDetail?: WalletDetail | null;
}

/** Empty when nothing was sent. */
export interface SVMSent {
  txHash?: string;
  /** The sum for all recipients, in coin units. */
  amountSent?: string;
  sent?: readonly SentPart[];
}

/**
 * Pays one or several recipients in SOL or in a token, with one transaction. A failure is shown, never thrown. A relayed
 * payment gets its id when the relayer sends it, so `onSigned` is told then.
 */
export async function sendSVM({
  walletDetail = currentWallet(),
  feeLevel = 'medium',
  purpose,
  onSigned,
  onBroadcast,
  ...payment
}: SVMOrder & SendSteps): Promise<SVMSent> {
  try {
    if (!walletDetail) throw new Error('There is no wallet');
    // At the same moment, two equal payments would be one and the same transaction, and be made once.
    return await inTurn(`solana ${walletDetail.addressSolana}`, async () => {
      const [signer, situation] = await Promise.all([
        svmSigner(walletDetail),
        readSituation(walletDetail.addressSolana, payment),
      ]);
      const sums = await sumsOf(payment, situation, feeLevel);
      const transaction = signedBy(signer, paymentTransaction(situation, feeLevel, sums));

      const inCoins = (units: bigint) => toCoin(units, situation.mint ? payment.selectedToken.decimals : solDecimals);
      const amountSent = inCoins(sums.amounts.reduce((sum, amount) => sum + amount, 0n));
      const txHash = await sendPayment(situation, transaction, payment.selectedToken, {
        purpose,
        onSigned,
        onBroadcast: (id) => onBroadcast?.(id, amountSent),
      });
      const sent = payment.coinAmounts.map(({ address }, index) => ({
        address,
        amount: inCoins(sums.amounts[index] ?? 0n),
        txHash,
      }));
      return { txHash, amountSent, sent };
    });
  } catch (error) {
    svmHandleTxError(error);
    return {};
  }
}

async function sumsOf(payment: Payment, situation: Situation, level: FeeLevels): Promise<Required<Sums>> {
  const { node, terms, isRelayed, accountRent } = situation;
  const token = payment.selectedToken;
  const [messageFee] = await Promise.all([
    node.messageFee(messageOf(paymentTransaction(situation, level))),
    isRelayed && checkRelay(token),
  ]);
  const charge = isRelayed ? relayCharge({ ...terms, token, rent: accountRent }, messageFee, level) : 0n;
  return { amounts: amountsToSend(payment, situation, { messageFee, charge }), charge };
}

/** Gives the id once the chain has confirmed the payment. */
async function sendPayment(
  situation: Situation,
  transaction: Transaction,
  token: UserToken,
  { purpose, onSigned, onBroadcast }: Pick<SendSteps, 'onSigned' | 'purpose'> & { onBroadcast: (id: string) => void },
): Promise<string> {
  const { node, lifetime, isRelayed } = situation;
  if (!isRelayed) {
    return deliver({ node, lifetime, transaction, address: situation.from, purpose, onSigned, onBroadcast });
  }
  const id = await relay(situation, transaction, token);
  try {
    await onSigned?.(id, wireOf(transaction));
  } catch (error) {
    // It is on its way already.
    console.debug('A relayed payment could not be noted', error);
  }
  await follow(id, { node, lifetime, onBroadcast });
  return id;
}
