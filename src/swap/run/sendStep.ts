import { loadChains } from '#/chains/load';
import { currentTexts, isSignedIn } from '#/foundation/appState';
import { ChainType } from '#/foundation/enums';
import { toCoin } from '#/foundation/format/units';
import type { SwapRun, SwapStepTx } from '#/foundation/records/swap';
import { isSameWallet } from '#/foundation/rules/wallets';
import { stateStore } from '#/foundation/store/stateStore';
import { maySign, newCourse, type Course } from '#/foundation/timing/course';
import { inTime } from '#/foundation/timing/inTime';
import { showToast } from '#/foundation/toast';
import type { TxPurpose, WalletDetail } from '#/foundation/types';
import { paymentNote } from '#/send/recordTx';
import { sendPayment } from '#/send/sendPayment';
import { isGiven } from '../lib/run';
import { approvalOf } from '../lib/steps';
import { familyOf } from './familyOf';
import { givenOf } from './givenOf';
import { pace } from './pace';

/** Progress of a step that is being sent. */
export type StepNews = { is: 'sent' | 'reverted'; txHash: string } | { is: 'failed' | 'expired' };

interface Due {
  run: SwapRun;
  step: SwapStepTx;
  wallet: WalletDetail;
  /** Reports news before the final one. */
  tell: (news: StepNews) => void;
  course: Course;
}

/** Returns the final news, however late: a transaction that can't arrive any more ends the swap. */
type Sender = (due: Due) => Promise<StepNews>;

/** Signs a step with the run's wallet and sends it. Shows errors to the user. */
export async function sendStep(run: SwapRun, step: SwapStepTx, tell: Due['tell']): Promise<void> {
  const news = await send(run, step, tell).catch(async (error: unknown): Promise<StepNews> => {
    console.debug('A swap step failed', error);
    const { ownWords } = await loadChains();
    showToast(ownWords(error) ?? failureText(String(error)));
    return { is: 'failed' };
  });
  // Outside the `catch`: an error in `tell` must not turn a sent step into a failed one.
  tell(news);
}

async function send(run: SwapRun, step: SwapStepTx, tell: Due['tell']): Promise<StepNews> {
  await whenUnlocked();
  const course = newCourse();
  const sending = senders[familyOf(step.fromToken.chainId)]({ run, step, wallet: walletOf(run), tell, course });
  // Later steps wait as long as it takes: the user's coins are half-way.
  if (run.current > 0 || (await inTime(sending, pace.signature)) || course.isSigned) return sending;
  course.isGivenUp = true;
  showToast(currentTexts().try_again_later, 'long');
  return { is: 'failed' };
}

/** The run's wallet as it is stored now: a new passcode changes its record. */
function walletOf({ wallet }: SwapRun): WalletDetail {
  const { allWallets } = stateStore.getState().wallet;
  // The steps were built for these addresses.
  const found = allWallets.find(({ walletDetail }) => isSameWallet(walletDetail, wallet));
  if (!found) throw new Error('The wallet is gone, or has moved to another address');
  return found.walletDetail;
}

const whenUnlocked = () =>
  new Promise<void>((resolve) => {
    if (isSignedIn()) return resolve();
    const end = stateStore.subscribe(() => {
      if (!isSignedIn()) return;
      end();
      resolve();
    });
    return undefined;
  });

/** The history entry. Stored with the transaction, it survives if the app is closed before the broadcast ends. */
const purposeOf = (run: SwapRun, step: SwapStepTx): TxPurpose | 'none' =>
  isGiven(run, run.steps.indexOf(step)) ? { payments: [paymentNote(givenOf(run, step))] } : 'none';

const sendEVMStep: Sender = async ({ run, step, wallet, tell, course }) => {
  const { getApproval, sendTransaction } = await loadChains();
  const { chainId } = step.fromToken;
  const { to = '', value, data, gasLimit } = step.txReq;
  const need = approvalOf(step);
  if (need) {
    const { amount, tokenAddress: contractAddress } = need;
    const spent = step.fromAmount;
    const approval = { chainId, contractAddress, spenderAddress: to, amount, spent, walletDetail: wallet };
    // `getApproval` has told the user why.
    if ((await getApproval({ ...approval, maxFee: 'not shown', course })) !== 'granted') return { is: 'failed' };
  }
  // Without the step's gas price, which is as old as the step: when the base fee has risen above it, no node accepts it.
  const tx = { to, value: text(value), data, minGas: text(gasLimit) };
  const onBroadcast = (txHash: string) => tell({ is: 'sent', txHash });
  try {
    const { hash } = await sendTransaction({
      chainId,
      wallet,
      tx,
      purpose: purposeOf(run, step),
      maxFee: 'not shown',
      isWanted: () => maySign(course),
      onBroadcast,
      until: 'settled',
      patience: Infinity,
    });
    return { is: 'sent', txHash: hash };
  } catch (error) {
    const txHash = error instanceof Error && 'transactionHash' in error ? String(error.transactionHash) : '';
    if (txHash) return { is: 'reverted', txHash };
    throw error;
  }
};

const text = (value: string | number | undefined): string | undefined => (value == null ? undefined : String(value));

const sendSolanaStep: Sender = async ({ run, step, wallet, course }) => {
  const { svmSendSwapTx } = await loadChains();
  const sent = await svmSendSwapTx({
    walletDetail: wallet,
    txData: step.txReq.data ?? '',
    purpose: purposeOf(run, step),
    isWanted: () => maySign(course),
  });
  if (!sent.isExpired) return { is: 'sent', txHash: sent.txHash };
  showToast(currentTexts().swap_quote_expired);
  return { is: 'expired' };
};

/** A payment to the exchange's address. Its fee level is high, as the price holds only for a while. */
const sendBitcoinStep: Sender = async ({ run, step, wallet, course }) => {
  const { txReq, fromToken, protocol, swapId } = step;
  const payment = {
    token: run.fromToken,
    wallet,
    coinAmounts: [{ address: txReq.to ?? '', amount: toCoin(txReq.value, fromToken.decimals) }],
    txSpecs: { type: 'SWAP' as const, protocol, swapId },
    feeLevel: 'high' as const,
  };
  const { txHash } = await sendPayment(payment, { patience: Infinity, isWanted: () => maySign(course) });
  return txHash ? { is: 'sent', txHash } : { is: 'failed' };
};

const senders: Readonly<Record<ChainType, Sender>> = {
  [ChainType.EVM]: sendEVMStep,
  [ChainType.SVM]: sendSolanaStep,
  [ChainType.BTC]: sendBitcoinStep,
};

function failureText(error: string): string {
  const texts = currentTexts();
  const words = error.toLowerCase();
  if (words.includes('failed')) return texts.transaction_failed;
  if (words.includes('insufficient') || words.includes('overflow')) return texts.transaction_failed_note;
  return `${texts.swap_failed_general_note} ${texts.restart_swap_note}`;
}
