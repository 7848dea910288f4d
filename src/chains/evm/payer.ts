import type { Abi, ContractFunctionArgs, ContractFunctionName } from 'viem';
import type { PayingApp, TxPurpose, WalletDetail } from '#/foundation/types';
import { timing } from '../outbox/timing';
import { getApproval, type Approval, type ApprovalNews } from './approvals';
import { txData } from './contracts';
import { sendTransaction, type SentTx, type TxSteps } from './transactions';
import type { TxRequest } from './txRequest';
import { readableContract } from './wallet';

type Writes = 'nonpayable' | 'payable';

export interface PayingOrder {
  app: PayingApp;
  chainId: number;
  /** The wallet that pays. */
  wallet: WalletDetail;
}

export type Payer = ReturnType<typeof payerOf>;

/** The functions that a mini-app pays with: see `payOnce`. */
export function payerOf({ app, chainId, wallet }: PayingOrder) {
  return {
    /**
     * Lets a contract take the amount. Go on only when this returns "granted"; the user has been told of everything
     * else.
     */
    getApproval: (approval: Omit<Approval, 'chainId' | 'walletDetail' | 'patience'>): Promise<ApprovalNews> =>
      getApproval({ ...approval, chainId, walletDetail: wallet, patience: timing.approval }),

    /** `read` asks the chain; `write` signs, sends and waits for the receipt. */
    contractSigned: <const ABI extends Abi>(contractAddress: string, abi: ABI) => ({
      ...readableContract(chainId, contractAddress, abi),
      write: <
        Name extends ContractFunctionName<ABI, Writes>,
        const Args extends ContractFunctionArgs<ABI, Writes, Name> & readonly unknown[],
      >(
        action: Name,
        params: Args,
        { value, gas, gasPrice, purpose, ...steps }: Omit<TxRequest, 'to' | 'data'> & TxSteps,
      ): Promise<SentTx> => {
        const kept: TxPurpose = { ...(purpose === 'none' ? {} : purpose), app };
        const tx = { to: contractAddress, data: txData({ action, params, abi }), value, gas, gasPrice };
        return sendTransaction({ chainId, tx, wallet, purpose: kept, ...steps });
      },
    }),
  };
}
