import { loadChains } from '#/chains/load';
import { isStaging } from '#/foundation/appState';
import { vexaChainId } from '#/foundation/constants';
import { settings } from '#/foundation/settings/settings';
import { showToast } from '#/foundation/toast';
import type { WalletDetail } from '#/foundation/types';
import { refusalText, tryLater } from '../lib/refusals';
import { tellChange } from './changes';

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
 * Lets the locker take what it needs, then signs, sends and waits. "sent": not confirmed in time, and never to be made
 * again. "failed": nothing came of it, and the user knows.
 */
export async function writeStaking({
  wallet,
  description,
  taken,
  send,
}: StakingWrite): Promise<'done' | 'sent' | 'failed'> {
  try {
    if (taken && !(await approve(wallet, taken))) {
      showToast(tryLater(`${description} approval error`), 'long');
      return 'failed';
    }
    const { receipt } = await send(await contractsOf(wallet));
    return receipt ? 'done' : 'sent';
  } catch (e) {
    await errorVEXA({ e, description });
    return 'failed';
  } finally {
    tellChange();
  }
}

async function approve(walletDetail: WalletDetail, amount: string) {
  const { getApproval } = await loadChains();
  const { KOVA_TOKEN, VEXA_LOCKER } = settings(isStaging());
  const token = { chainId: vexaChainId, contractAddress: KOVA_TOKEN, spenderAddress: VEXA_LOCKER };
  return getApproval({ ...token, amount, walletDetail });
}

async function errorVEXA({ e, description }: { e: unknown; description: string }): Promise<void> {
  console.debug(`Failed: ${description}`, e);
  const { errorWording } = await loadChains();
  showToast(refusalText(errorWording(e)), 'long');
}
