import { keptTxs, whenKept } from '#/chains/kept';
import { loadChains } from '#/chains/load';
import { resumeKept } from '#/chains/resume';
import { isStaging } from '#/foundation/appState';
import { vexaChainId } from '#/foundation/constants';
import { inTime } from '#/foundation/inTime';
import { sameText } from '#/foundation/rules/wallets';
import { settings } from '#/foundation/settings/settings';
import { showToast } from '#/foundation/toast';
import type { KeptTx, WalletDetail } from '#/foundation/types';
import { refusalText, tryLater } from '../lib/refusals';

/** For how long the user waits for what has to come first, in ms. */
const patience = 10_000;

/** The contracts that the app writes to, signed with a wallet's key. */
async function contractsOf(wallet: WalletDetail) {
  const { getWallet, toAddress, lockerABI, voterABI, rewardDistributionABI } = await loadChains();
  const { contractSigned } = await getWallet(vexaChainId, wallet);
  const { VEXA_LOCKER, VEXA_VOTER, VEXA_REWARDS_DISTRIBUTION } = settings(isStaging());
  return {
    user: toAddress(wallet.addressEVM),
    locker: contractSigned(VEXA_LOCKER, lockerABI),
    voter: contractSigned(VEXA_VOTER, voterABI),
    rewards: contractSigned(VEXA_REWARDS_DISTRIBUTION, rewardDistributionABI),
  };
}

export interface StakingWrite {
  wallet: WalletDetail;
  /** For the log: "staking". */
  description: string;
  /** KOVA in base units that the locker is about to take. */
  taken?: string;
  send: (contracts: Awaited<ReturnType<typeof contractsOf>>) => Promise<{ receipt?: object }>;
}

/**
 * - done: the chain has carried it out.
 * - sent: not confirmed in time, and never to be made again.
 * - waiting: an earlier transaction of the wallet has to settle first. Nothing was sent.
 * - failed: nothing came of it, and the user knows.
 */
export type Outcome = 'done' | 'sent' | 'waiting' | 'failed';

/** Addresses for which something is being written. */
const busy = new Set<string>();

/** Lets the locker take what it needs, then signs, sends and waits. One write of a wallet at a time, whatever the screen. */
export async function writeStaking(order: StakingWrite): Promise<Outcome> {
  const { addressEVM } = order.wallet;
  if (busy.has(addressEVM)) return 'waiting';
  busy.add(addressEVM);
  try {
    return await write(order);
  } catch (e) {
    await errorVEXA({ e, description: order.description });
    return 'failed';
  } finally {
    busy.delete(addressEVM);
  }
}

async function write({ wallet, description, taken, send }: StakingWrite): Promise<Outcome> {
  if (await isOvertaken(wallet)) return 'waiting';
  const isAllowed = taken === undefined || (await approve(wallet, taken));
  if (isAllowed === undefined) return 'waiting';
  if (!isAllowed) {
    showToast(tryLater(`${description} approval error`), 'long');
    return 'failed';
  }
  const { receipt } = await send(await contractsOf(wallet));
  return receipt ? 'done' : 'sent';
}

/**
 * Whether an earlier transaction of the wallet was still on its way when the user pressed. Even if the chain has it by now:
 * the user decided without seeing what came of it, and might ask for the same thing twice.
 */
async function isOvertaken({ addressEVM }: WalletDetail): Promise<boolean> {
  await resumeKept();
  const open = keptTxs().filter(
    ({ chainId, address, state }) => state === 'open' && chainId === vexaChainId && sameText(address, addressEVM),
  );
  return (await Promise.all(open.map(mayArrive))).some(Boolean);
}

/** Waits a moment for an earlier transaction. False when it will never arrive: then it holds up nothing. */
async function mayArrive({ id }: KeptTx): Promise<boolean> {
  const decided = await inTime(
    whenKept(id, ({ state }) => state !== 'open'),
    patience,
  );
  return decided?.state !== 'failed';
}

async function approve(walletDetail: WalletDetail, amount: string): Promise<boolean | undefined> {
  const { getApproval } = await loadChains();
  const { KOVA_TOKEN, VEXA_LOCKER } = settings(isStaging());
  const token = { chainId: vexaChainId, contractAddress: KOVA_TOKEN, spenderAddress: VEXA_LOCKER };
  return getApproval({ ...token, amount, walletDetail, patience });
}

async function errorVEXA({ e, description }: { e: unknown; description: string }): Promise<void> {
  const { errorWording } = await loadChains();
  const wording = errorWording(e);
  console.debug(`Failed: ${description}`, wording);
  showToast(refusalText(wording), 'long');
}
