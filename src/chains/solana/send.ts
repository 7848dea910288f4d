/*
 * Builds, signs and sends one Solana payment and tells the caller how it ended. The exported
 * function gives `submitSolana` a callback that reads the chain's state, works out fee and
 * amounts, and signs. The id that comes back is then waited on, and the state in which that wait
 * ends becomes the result.
 */
import { currentWallet } from '#/foundation/appState';
import { toCoin } from '#/foundation/format/units';
import type { CoinAmount, FeeLevels, UserToken, WalletDetail } from '#/foundation/types';
import { hashOf } from '../kept';
import { sumOf, type SendSteps, type Sent } from '../results';
import { waitForTx } from '../outbox/outbox';
import { gaslessError, svmHandleTxError } from './errors';
import { relayCharge, solDecimals } from './fees';
import { svmSigner } from './keys';
import { messageOf, signedBy } from './kit/transactions';
import { submitSolana, type Unsent } from './submit';
import { amountsToSend, paymentTransaction, type Sums } from './payment';
import { checkRelay } from './relay';
import { readPaymentContext, type PaymentRequest, type PaymentContext } from './paymentContext';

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

/**
 * Pays one or several recipients in SOL or in a token, with one transaction. A failure is shown, never thrown. Until
 * the relayer has sent a relayed payment, the sender's signature is its id.
 */
export async function sendSVM({
  walletDetail = currentWallet(),
  feeLevel = 'medium',
  purposeOf,
  onBroadcast,
  until,
  patience,
  ...payment
}: SVMOrder & SendSteps): Promise<Sent> {
  try {
    if (!walletDetail) throw new Error('There is no wallet');
    // May run more than once: `submitSolana` calls it again while the signed result equals a
    // payment that is already kept and hasn't failed. So each run reads its context anew.
    const prepare = async (): Promise<Prepared> => {
      const [signer, context] = await Promise.all([
        svmSigner(walletDetail),
        readPaymentContext(walletDetail.addressSolana, payment),
      ]);
      const sums = await sumsOf(payment, context, feeLevel);
      const decimals = context.mint ? payment.selectedToken.decimals : solDecimals;
      // Built from the computed sums, matched to the recipients by position. 1,500,000 units at 6
      // decimals become 1.5.
      const parts = payment.coinAmounts.map(({ address }, index) => ({
        address,
        amount: toCoin(sums.amounts[index] ?? 0n, decimals),
      }));
      const { isRelayed, lifetime } = context;
      const transaction = signedBy(signer, paymentTransaction(context, feeLevel, sums));
      return { transaction, lifetime, isRelayed, purpose: purposeOf?.(parts) ?? 'none', parts };
    };
    const { id, isRelayed, parts } = await submitSolana(walletDetail.addressSolana, prepare);
    const told = (hash: string) => onBroadcast?.(hash, sumOf(parts));
    // This catch covers the waiting alone. Errors from preparing or submitting reach the outer one
    // unchanged, even for a relayed payment.
    const tx = await waitForTx(id, { onBroadcast: told, until, patience }).catch((error: unknown) => {
      throw isRelayed ? gaslessError(payment.selectedToken) : error;
    });
    // The hash comes from the kept transaction, as `id` may still be the sender's signature.
    return { txHash: hashOf(tx), amountSent: sumOf(parts), isConfirmed: tx.state === 'confirmed' };
  } catch (error) {
    svmHandleTxError(error);
    return {};
  }
}

type Prepared = Unsent & { parts: readonly CoinAmount[] };

/**
 * The amounts depend on the fee, and the fee on the message. So a transaction without sums is
 * built first, only to be priced.
 */
async function sumsOf(payment: Payment, context: PaymentContext, level: FeeLevels): Promise<Required<Sums>> {
  const { node, terms, isRelayed, accountRent } = context;
  const token = payment.selectedToken;
  // The result of `checkRelay` is dropped; a rejection ends the payment before anything is signed.
  const [messageFee] = await Promise.all([
    node.messageFee(messageOf(paymentTransaction(context, level))),
    isRelayed && checkRelay(token),
  ]);
  const charge = isRelayed ? relayCharge({ ...terms, token, rent: accountRent }, messageFee, level) : 0n;
  return { amounts: amountsToSend(payment, context, { messageFee, charge }), charge };
}
