import { USDT_ETH_ADDRESS } from '#/foundation/constants';
import { currentWallet } from '#/foundation/appState';
import { inTime } from '#/foundation/inTime';
import { inTurn } from '#/foundation/inTurn';
import { sameText } from '#/foundation/rules/wallets';
import type { WalletDetail } from '#/foundation/types';
import { keptTxs, restoreKept, whenKept } from '../kept';
import { followAll } from '../road/road';
import { toAddress } from './addresses';
import { tokenABI } from './contracts';
import { evmError } from './errors';
import { getWallet } from './wallet';

interface Approval {
  chainId: number;
  /** The token. */
  contractAddress: string;
  spenderAddress: string;
  /** Base units. */
  amount: string;
  /** The current one when absent. */
  walletDetail?: WalletDetail | null;
  /** For how long to wait, in ms; without it, until the chain has decided. */
  patience?: number;
}

/**
 * Lets a contract take an amount of a token out of a wallet: exactly that, and only when its allowance is too small. Call it
 * before each such transaction, and go on only when it gives true.
 *
 * - true: granted.
 * - false: refused, and the user has been told why.
 * - undefined: still on its way when the patience ended. Call it again: what is on its way is waited for, not signed anew.
 */
export function getApproval({
  patience,
  walletDetail = currentWallet(),
  ...approval
}: Approval): Promise<boolean | undefined> {
  const { chainId, contractAddress, spenderAddress } = approval;
  const place = [chainId, contractAddress, spenderAddress, walletDetail?.addressEVM].join(' ').toLowerCase();
  const answer = inTurn(`approval ${place}`, () => grant({ ...approval, walletDetail }));
  return patience === undefined ? answer : inTime(answer, patience).then((isGranted) => isGranted ?? undefined);
}

async function grant({ walletDetail, ...approval }: Approval): Promise<boolean> {
  const { chainId, contractAddress, spenderAddress, amount } = approval;
  try {
    const { wallet, contractSigned } = await getWallet(chainId, walletDetail);
    const token = contractSigned(contractAddress, tokenABI);
    const spender = toAddress(spenderAddress);
    const approve = (units: bigint) =>
      token.write('approve', [spender, units], { until: 'settled', patience: Infinity });

    await earlierOnes(chainId, wallet.address);
    const allowance = await token.read('allowance', [toAddress(wallet.address), spender]).catch(() => 0n);
    if (allowance >= BigInt(amount)) return true;
    const mustReset = chainId === 1 && contractAddress.toLowerCase() === USDT_ETH_ADDRESS && allowance > 0n;
    // A failed reset shows in the approval itself.
    if (mustReset) await approve(0n).catch((error: unknown) => console.debug('Allowance not reset', error));
    await approve(BigInt(amount));
    return true;
  } catch (error) {
    evmError({ error });
    return false;
  }
}

/**
 * What was signed before, maybe in an earlier run of the app, and is not decided yet. The chain takes it first: it may grant
 * the allowance, or use it up.
 */
async function earlierOnes(chainId: number, address: string): Promise<void> {
  await restoreKept();
  followAll();
  const earlier = keptTxs().filter((tx) => tx.chainId === chainId && sameText(tx.address, address));
  await Promise.all(earlier.map(({ id }) => whenKept(id, ({ state }) => state !== 'open')));
}
