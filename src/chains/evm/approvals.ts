import { USDT_ETH_ADDRESS } from '#/foundation/constants';
import type { WalletDetail } from '#/foundation/types';
import { toAddress } from './addresses';
import { tokenABI } from './contracts';
import { evmError } from './errors';
import { getWallet } from './wallet';

/**
 * Lets a contract take an amount of a token (base units) out of a wallet: exactly that, and only when its
 * allowance is too small. Call it before each such transaction. True when nothing failed; a failure is shown.
 */
export async function getApproval({
  chainId,
  contractAddress,
  spenderAddress,
  amount,
  walletDetail,
}: {
  chainId: number;
  /** The token. */
  contractAddress: string;
  spenderAddress: string;
  amount: string;
  /** The current one when absent. */
  walletDetail?: WalletDetail;
}): Promise<true | undefined> {
  try {
    const { wallet, contractSigned } = await getWallet(chainId, walletDetail);
    const token = contractSigned(contractAddress, tokenABI);
    const spender = toAddress(spenderAddress);
    const approve = async (units: bigint) => {
      const { receipt } = await token.write('approve', [spender, units]);
      if (!receipt) throw new Error('The approval is not confirmed yet. Please try again later.');
    };

    const allowance = await token.read('allowance', [toAddress(wallet.address), spender]).catch(() => 0n);
    if (allowance >= BigInt(amount)) return true;
    const mustReset = chainId === 1 && contractAddress.toLowerCase() === USDT_ETH_ADDRESS && allowance > 0n;
    // A failed reset shows in the approval itself.
    if (mustReset) await approve(0n).catch((error: unknown) => console.debug('Allowance not reset', error));
    await approve(BigInt(amount));
    return true;
  } catch (error) {
    evmError({ error });
    return undefined;
  }
}
