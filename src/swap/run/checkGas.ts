import { loadChains } from '#/chains/load';
import { ChainType, CoinType } from '#/foundation/enums';
import { toCoin } from '#/foundation/format/units';
import type { SwapRun, SwapStepTx } from '#/foundation/records/swap';
import type { WalletDetail } from '#/foundation/types';
import { isGiven } from '../lib/run';
import { nativeUnits, weiNeeded } from '../lib/steps';
import { familyOf } from './familyOf';

/** Marks steps for which the wallet lacks gas. A balance that can't be read doesn't count as too low. */
export async function checkGas({ route, wallet }: SwapRun, steps: readonly SwapStepTx[]): Promise<SwapStepTx[]> {
  // A swap from Bitcoin brings the gas for its later steps.
  if (route.fromToken.blockChain === CoinType.BITCOIN) return [...steps];
  return Promise.all(
    steps.map(async (step, index) => {
      const gasNeeded = await missingGas(step, wallet, isGiven({ steps, route }, index)).catch((error: unknown) => {
        console.debug("A step's gas could not be checked", error);
        return undefined;
      });
      return { ...step, lowBalance: gasNeeded !== undefined, gasNeeded };
    }),
  );
}

/**
 * The balance that a step needs, in coins. Undefined if the wallet has it. On Solana, coins that an earlier step brings
 * need not be there yet.
 */
async function missingGas(step: SwapStepTx, wallet: WalletDetail, isOwn: boolean): Promise<string | undefined> {
  const { chainId } = step.fromToken;
  const family = familyOf(chainId);
  const chains = await loadChains();
  if (family === ChainType.BTC) return undefined;
  if (family === ChainType.SVM) {
    const txData = step.txReq.data ?? '';
    return chains.svmMissingForSwap({ walletDetail: wallet, txData, spent: isOwn ? nativeUnits(step) : 0n });
  }
  const [balance, gasPrice] = await Promise.all([
    chains.readNativeBalance({ chainId, walletAddress: wallet.addressEVM }),
    chains.getGasPrice(chainId),
  ]);
  const needed = weiNeeded(step, gasPrice);
  return balance < needed ? toCoin(needed) : undefined;
}
