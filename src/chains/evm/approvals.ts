import type { Hex } from 'viem';
import { USDT_ETH_ADDRESS } from '#/foundation/constants';
import type { WalletDetail } from '#/foundation/types';
import { toAddress } from './addresses';
import { tokenABI } from './contracts';
import { evmError } from './errors';
import type { SignedTx } from './signing';
import { sendSigned } from './transactions';
import { getWallet } from './wallet';

/**
 * Lets a contract take an amount of a token (base units) out of a wallet: exactly that, and only when its
 * allowance is too small. Call it before each such transaction. True once the chain has it; a refusal is shown.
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
      let signed: SignedTx = { hash: '0x', signedForm: '0x' };
      const onSigned = (hash: Hex, signedForm: Hex) => void (signed = { hash, signedForm });
      let sent = await token.write('approve', [spender, units], { onSigned });
      // A busy chain takes its time. What is on its way is waited for, and never made anew.
      while (!sent.receipt) sent = await sendSigned({ chainId, ...signed });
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
