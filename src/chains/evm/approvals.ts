import { currentTexts, currentWallet } from '#/foundation/appState';
import { USDT_ETH_ADDRESS } from '#/foundation/constants';
import { sameText } from '#/foundation/rules/wallets';
import { maySign, newCourse, type Course } from '#/foundation/timing/course';
import { inTime } from '#/foundation/timing/inTime';
import { inTurn } from '#/foundation/timing/inTurn';
import { showToast } from '#/foundation/toast';
import type { KeptTx, WalletDetail } from '#/foundation/types';
import { isPending, keptTxs, restoreKept, whenKept } from '../kept';
import { pollAll } from '../outbox/outbox';
import { toAddress } from './addresses';
import { retryWhileStale } from './staleNodes';
import { tokenABI, txData } from './contracts';
import { evmError } from './errors';
import { FeeRoseError } from './fees';
import { requireUnits, transferredUnits } from './holdings';
import { readSignedTx } from './signing';
import { sendTransaction, UnwantedError, type TxSteps } from './transactions';
import { readableContract } from './wallet';

export interface Approval extends Pick<TxSteps, 'maxFee'> {
  chainId: number;
  /** The token. */
  contractAddress: string;
  spenderAddress: string;
  /** Base units. */
  amount: string;
  /** How much of it the next transaction spends: the wallet must have that. By default all of it. */
  spent?: string;
  /** The current one when absent. */
  walletDetail?: WalletDetail | null;
  /** How long to wait, in ms. By default until the approval is mined or has failed. */
  patience?: number;
  /** For a caller who gives up by himself, and then tells the user. */
  course?: Course;
}

/**
 * The outcome of an approval:
 * - granted: the contract may take the amount.
 * - refused: it may not.
 * - dearer: the network fee has risen above `maxFee`. Nothing was signed: show the new fee and let the user decide.
 * - sent: the approval was signed, but not mined in time. The next call waits for it and signs no other.
 * - waited: earlier payments of the wallet were still on their way when time was up. Nothing was signed, nor will be.
 */
export type ApprovalNews = 'granted' | 'refused' | 'dearer' | 'sent' | 'waited';

/**
 * Lets a contract take exactly this amount of a token out of a wallet, unless its allowance is large enough already.
 * Call it before each such transaction, and go on only when it returns "granted". The user has been told of everything
 * else.
 */
export async function getApproval({
  patience,
  walletDetail = currentWallet(),
  course = newCourse(),
  ...approval
}: Approval): Promise<ApprovalNews> {
  const { chainId, contractAddress, spenderAddress } = approval;
  const place = [chainId, contractAddress, spenderAddress, walletDetail?.addressEVM].join(' ').toLowerCase();
  const answer = inTurn(`approval ${place}`, () => grant({ ...approval, walletDetail }, course));
  const news = patience === undefined ? await answer : await inTime(answer, patience);
  if (news) return news;
  course.isGivenUp = true;
  const { funds_sent_note, try_again_later } = currentTexts();
  showToast(course.isSigned ? funds_sent_note : try_again_later, 'long');
  return course.isSigned ? 'sent' : 'waited';
}

async function grant(approval: Approval, course: Course): Promise<ApprovalNews> {
  const { chainId, contractAddress, spenderAddress, walletDetail: wallet, maxFee } = approval;
  const amount = BigInt(approval.amount);
  try {
    if (!wallet) throw new Error('There is no wallet');
    const spender = toAddress(spenderAddress);
    const token = readableContract(chainId, contractAddress, tokenABI);
    const readAllowance = () => token.read('allowance', [toAddress(wallet.addressEVM), spender]).catch(() => 0n);
    const approve = (units: bigint) =>
      sendTransaction({
        chainId,
        wallet,
        tx: { to: contractAddress, data: txData({ action: 'approve', params: [spender, units] }) },
        purpose: 'none',
        maxFee,
        isWanted: () => maySign(course),
        until: 'settled',
        patience: Infinity,
      });

    const earlier = await openTxs(chainId, wallet.addressEVM);
    // Earlier transactions are mined first. They may grant this very allowance, or use it up.
    const mayChange = earlier.some((tx) => mayChangeAllowance(tx, contractAddress, spenderAddress));
    let allowance = mayChange ? 0n : await readAllowance();
    if (allowance < amount && earlier.length > 0) {
      await Promise.all(earlier.map(({ id }) => whenKept(id, (tx) => !isPending(tx))));
      allowance = await readAllowance();
    }
    if (allowance >= amount) return 'granted';
    const units = BigInt(approval.spent ?? amount);
    await requireUnits({ chainId, owner: wallet.addressEVM, token: contractAddress, units });
    const mustReset = chainId === 1 && contractAddress.toLowerCase() === USDT_ETH_ADDRESS && allowance > 0n;
    // If the reset fails, so does the approval itself, which reports it.
    if (mustReset) await approve(0n).catch((error: unknown) => console.debug('Allowance not reset', error));
    await approve(amount);
    await known(chainId, async () => (await readAllowance()) >= amount);
    return 'granted';
  } catch (error) {
    // If the caller stopped waiting, the user was told then.
    const isTold = error instanceof UnwantedError || (course.isGivenUp && !course.isSigned);
    if (!isTold) evmError({ error });
    return error instanceof FeeRoseError ? 'dearer' : 'refused';
  }
}

/** The wallet's pending transactions, those of earlier runs of the app included. */
async function openTxs(chainId: number, address: string): Promise<KeptTx[]> {
  await restoreKept();
  pollAll();
  return keptTxs().filter((tx) => isPending(tx) && tx.chainId === chainId && sameText(tx.address, address));
}

/** A plain transfer of the token changes no allowance. Whatever else goes to the token or the spender may. */
const mayChangeAllowance = (tx: KeptTx, token: string, spender: string): boolean => {
  const { to } = readSignedTx(tx.signedForm);
  return [token, spender].some((one) => sameText(one, to ?? '')) && transferredUnits(tx, token) === undefined;
};

/**
 * Waits until a node knows the new allowance. Another node behind the same URL may still be stale, so the next
 * transaction's gas estimate is retried if it fails soon after.
 */
const known = (chainId: number, test: () => Promise<boolean>): Promise<void> =>
  retryWhileStale(chainId, async () => {
    if (!(await test())) throw new Error('Not known yet');
  }).catch(() => undefined);
