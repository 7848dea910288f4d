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
import { txData } from './contracts';
import { getPrivateKeyEVM } from './keys';
import { parseMsg, type TypedMessage } from './messages';
import { signText, signTypedMessage, type PersonalMessage } from './signing';
import { sendTransaction, type SentTx, type TxSteps } from './transactions';
import type { TxRequest } from './txRequest';

type Reads = 'pure' | 'view';
type Writes = 'nonpayable' | 'payable';

export interface Signer {
  address: string;
  /** EIP-191 */
  signMessage: (message: PersonalMessage) => Promise<Hex>;
  /** EIP-712 */
  signTypedData: (message: TypedMessage) => Promise<Hex>;
  sendTransaction: (tx: TxRequest, steps?: TxSteps) => Promise<SentTx>;
}

/**
 * A wallet on a chain; the current one when none is named. Its key is made anew for each signature and not kept, so
 * reading costs none.
 */
export async function getWallet(chainId: number, walletDetail: WalletDetail | null = currentWallet()) {
  if (!walletDetail) throw new Error('There is no wallet');
  const wallet: Signer = {
    address: walletDetail.addressEVM,
    signMessage: async (message) => signText(message, await getPrivateKeyEVM(walletDetail)),
    signTypedData: async (message) => signTypedMessage(message, await getPrivateKeyEVM(walletDetail)),
    sendTransaction: (tx, steps) => sendTransaction({ chainId, tx, wallet: walletDetail, ...steps }),
  };

  return {
    wallet,
    /** Nothing when no node of the chain answers. */
    provider: await getProvider(chainId),

    /** A contract: `read` asks the chain; `write` signs, sends and waits for the receipt. */
    contractSigned: <const ABI extends Abi>(contractAddress: string, abi: ABI) => ({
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
      write: <
        Name extends ContractFunctionName<ABI, Writes>,
        const Args extends ContractFunctionArgs<ABI, Writes, Name> & readonly unknown[],
      >(
        action: Name,
        params: Args,
        { value, gas, gasPrice, ...steps }: Omit<TxRequest, 'to' | 'data'> & TxSteps = {},
      ): Promise<SentTx> =>
        wallet.sendTransaction(
          { to: contractAddress, data: txData({ action, params, abi }), value, gas, gasPrice },
          steps,
        ),
    }),
  };
}

/** Signs what a dApp asks for. Empty: it can't be read, and nothing was signed. Nothing: signing failed. */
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
    // The library's words might quote the key.
    console.debug('Signing failed');
    return undefined;
  }
}
