import type { ApprovalNews } from '#/chains/evm/approvals';
import type { Payer } from '#/chains/evm/payer';
import { loadChains } from '#/chains/load';
import { isStaging } from '#/foundation/appState';
import { settings } from '#/foundation/settings/settings';
import { showToast } from '#/foundation/toast';
import type { WalletDetail } from '#/foundation/types';
import { refusalText, tryLater } from '../lib/refusals';

/** The staking contracts, with a wallet as their signer. */
async function contractsOf(wallet: WalletDetail, { contractSigned }: Payer) {
  const { toAddress, lockerABI, voterABI, rewardDistributionABI } = await loadChains();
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
  /** KOVA that the locker will take, in base units. It needs an allowance. */
  taken?: string;
  send: (contracts: Awaited<ReturnType<typeof contractsOf>>) => Promise<{ receipt?: object }>;
}

/**
 * - done: confirmed on chain.
 * - sent: not confirmed in time. Don't send it again.
 * - failed: nothing was carried out, and the user has been told.
 */
export type Outcome = 'done' | 'sent' | 'failed';

/** Approves the KOVA that the locker needs, then signs, sends and waits for the receipt. Call it inside `payOnce`. */
export async function writeStaking(order: StakingWrite, payer: Payer): Promise<Outcome> {
  const { wallet, description, taken, send } = order;
  try {
    const approval = taken === undefined ? 'granted' : await approve(payer, taken);
    if (approval === 'refused') showToast(tryLater(`${description} approval error`), 'long');
    if (approval !== 'granted') return 'failed';
    const { receipt } = await send(await contractsOf(wallet, payer));
    return receipt ? 'done' : 'sent';
  } catch (e) {
    await errorVEXA({ e, description });
    return 'failed';
  }
}

function approve({ getApproval }: Payer, amount: string): Promise<ApprovalNews> {
  const { KOVA_TOKEN: contractAddress, VEXA_LOCKER: spenderAddress } = settings(isStaging());
  return getApproval({ contractAddress, spenderAddress, amount, maxFee: 'not shown' });
}

async function errorVEXA({ e, description }: { e: unknown; description: string }): Promise<void> {
  const { errorWording, ownWords } = await loadChains();
  const wording = errorWording(e);
  console.debug(`Failed: ${description}`, wording);
  showToast(ownWords(e) ?? refusalText(wording), 'long');
}
