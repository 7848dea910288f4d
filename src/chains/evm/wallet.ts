import {
  type Abi,
  type ContractFunctionArgs,
  type ContractFunctionName,
  type ContractFunctionReturnType,
  type Hex,
} from 'viem';
import { currentWallet } from '#/foundation/appState';
import type { WalletDetail } from '#/foundation/types';
import { toAddress } from './addresses';
import { getProvider, requireProvider } from './clients';
import { getPrivateKeyEVM } from './keys';
import { parseMsg, type TypedMessage } from './messages';
import { signText, signTypedMessage, type PersonalMessage } from './signing';

type Reads = 'pure' | 'view';

export interface Signer {
  address: string;
  /** EIP-191 */
  signMessage: (message: PersonalMessage) => Promise<Hex>;
  /** EIP-712 */
  signTypedData: (message: TypedMessage) => Promise<Hex>;
}

/**
 * A wallet on a chain; by default the current one. Its key is derived for each signature and not kept, so reading needs
 * none. To write to contracts, see `payOnce`.
 */
export async function getWallet(chainId: number, walletDetail: WalletDetail | null = currentWallet()) {
  if (!walletDetail) throw new Error('There is no wallet');
  const wallet: Signer = {
    address: walletDetail.addressEVM,
    signMessage: async (message) => signText(message, await getPrivateKeyEVM(walletDetail)),
    signTypedData: async (message) => signTypedMessage(message, await getPrivateKeyEVM(walletDetail)),
  };
  return {
    wallet,
    /** Undefined when no node of the chain answers. */
    provider: await getProvider(chainId),
    contractSigned: <const ABI extends Abi>(contractAddress: string, abi: ABI) =>
      readableContract(chainId, contractAddress, abi),
  };
}

/** A contract for reading. */
export const readableContract = <const ABI extends Abi>(chainId: number, contractAddress: string, abi: ABI) => ({
  read: async <
    Name extends ContractFunctionName<ABI, Reads>,
    const Args extends ContractFunctionArgs<ABI, Reads, Name>,
  >(
    functionName: Name,
    args: Args,
  ): Promise<ContractFunctionReturnType<ABI, Reads, Name, Args>> => {
    const client = await requireProvider(chainId);
    return client.readContract({ address: toAddress(contractAddress), abi, functionName, args });
  },
});

/** Signs a dApp's message. Returns "" when it can't be read, undefined when signing failed. */
export async function signData({
  wallet,
  message,
}: {
  wallet: Signer;
  message: unknown;
}): Promise<Hex | '' | undefined> {
  const parts = parseMsg(message);
  if (parts === undefined) return '';
  try {
    return await (typeof parts === 'string' ? wallet.signMessage(parts) : wallet.signTypedData(parts));
  } catch {
    // The library's message might quote the key.
    console.debug('Signing failed');
    return undefined;
  }
}
