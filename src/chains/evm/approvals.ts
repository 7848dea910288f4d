import { parseTransaction, type Hex } from 'viem';
import { currentTexts, currentWallet } from '#/foundation/appState';
import { USDT_ETH_ADDRESS } from '#/foundation/constants';
import { sameText } from '#/foundation/rules/wallets';
import { inTime } from '#/foundation/timing/inTime';
import { inTurn } from '#/foundation/timing/inTurn';
import { showToast } from '#/foundation/toast';
import type { KeptTx, WalletDetail } from '#/foundation/types';
import { keptTxs, restoreKept, whenKept } from '../kept';
import { followAll } from '../road/road';
import { toAddress } from './addresses';
import { whileBehind } from './behind';
import { tokenABI, txData } from './contracts';
import { evmError } from './errors';
import { FeeRoseError } from './fees';
import { requireUnits } from './holdings';
import { sendTransaction, UnwantedError, type TxSteps } from './transactions';
import { readableContract } from './wallet';

export interface Approval extends Pick<TxSteps, 'maxFee'> {
  chainId: number;
  /** The token. */
  contractAddress: string;
  spenderAddress: string;
  /** Base units. */
  amount: string;
  /** How much of that the next transaction takes, which the wallet must have; all of it when absent. */
  spent?: string;
  /** The current one when absent. */
  walletDetail?: WalletDetail | null;
  /** For how long to wait, in ms; without it, until the chain has decided. */
  patience?: number;
}

/**
 * - granted: the contract may take the amount.
 * - refused: it may not.
 * - dearer: the network's fee has risen above `maxFee`. Nothing was signed: show the new fee, and let the user decide anew.
 * - sent: the approval was signed, and its chain has not taken it in time. The next call waits for it, and signs no other.
 * - waited: earlier payments of the wallet were still on their way when the patience ended. Nothing was signed, nor will be.
 */
export type ApprovalNews = 'granted' | 'refused' | 'dearer' | 'sent' | 'waited';

/** Whether somebody still waits for an approval, and whether anything was signed for it. */
interface Course {
  isGivenUp: boolean;
  isSigned: boolean;
}

/**
 * Lets a contract take an amount of a token out of a wallet: exactly that, and only when its allowance is too small. Call it
 * before each such transaction, and go on only when it is "granted". Of everything else the user has been told.
 */
export async function getApproval({
  patience,
  walletDetail = currentWallet(),
  ...approval
}: Approval): Promise<ApprovalNews> {
  const { chainId, contractAddress, spenderAddress } = approval;
  const place = [chainId, contractAddress, spenderAddress, walletDetail?.addressEVM].join(' ').toLowerCase();
  const course: Course = { isGivenUp: false, isSigned: false };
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
  const isWanted = (): boolean => {
    if (course.isGivenUp) return false;
    course.isSigned = true;
    return true;
  };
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
        isWanted,
        until: 'settled',
        patience: Infinity,
      });

    const earlier = await openTxs(chainId, wallet.addressEVM);
    // The chain takes them first. They may grant this very allowance, or use it up.
    const mayChange = earlier.some((tx) => isSentTo(tx, [contractAddress, spenderAddress]));
    let allowance = mayChange ? 0n : await readAllowance();
    if (allowance < amount && earlier.length > 0) {
      await Promise.all(earlier.map(({ id }) => whenKept(id, ({ state }) => state !== 'open')));
      allowance = await readAllowance();
    }
    if (allowance >= amount) return 'granted';
    const units = BigInt(approval.spent ?? amount);
    await requireUnits({ chainId, owner: wallet.addressEVM, token: contractAddress, units });
    const mustReset = chainId === 1 && contractAddress.toLowerCase() === USDT_ETH_ADDRESS && allowance > 0n;
    // A failed reset shows in the approval itself.
    if (mustReset) await approve(0n).catch((error: unknown) => console.debug('Allowance not reset', error));
    await approve(amount);
    await known(chainId, async () => (await readAllowance()) >= amount);
    return 'granted';
  } catch (error) {
    // Of what was given up he has heard.
    const isTold = error instanceof UnwantedError || (course.isGivenUp && !course.isSigned);
    if (!isTold) evmError({ error });
    return error instanceof FeeRoseError ? 'dearer' : 'refused';
  }
}

/** What was signed before, maybe in an earlier run of the app, and is not decided yet. */
async function openTxs(chainId: number, address: string): Promise<KeptTx[]> {
  await restoreKept();
  followAll();
  return keptTxs().filter((tx) => tx.state === 'open' && tx.chainId === chainId && sameText(tx.address, address));
}

const isSentTo = ({ signedForm }: KeptTx, contracts: readonly string[]): boolean => {
  const { to } = parseTransaction(signedForm as Hex);
  return contracts.some((contract) => sameText(contract, to ?? ''));
};

/**
 * Waits until a node knows what the last block has brought. Another one behind the same address may still not know it, so the
 * next transaction is tried out again, too, if it is refused soon after.
 */
const known = (chainId: number, test: () => Promise<boolean>): Promise<void> =>
  whileBehind(chainId, async () => {
    if (!(await test())) throw new Error('Not known yet');
  }).catch(() => undefined);
