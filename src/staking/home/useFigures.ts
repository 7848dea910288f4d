import { useFinishedTxsKey } from '#/chains/outcomes';
import { teller } from '#/foundation/api/client';
import { isStaging } from '#/foundation/appState';
import { vexaChainId } from '#/foundation/constants';
import { useAppSelector } from '#/foundation/store/hooks';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { readFigures, type StakingFigures } from '../contracts/figures';

/**
 * Reads the staking contracts for the current wallet whenever the screen comes to the front. Figures of another wallet,
 * or from before a transaction, are stale: until the new ones arrive, `figures` is undefined. Otherwise the last ones
 * stay until the next have arrived, also if a read fails.
 */
export function useFigures() {
  const owner = useAppSelector(({ userWallet }) => userWallet.walletDetail?.addressEVM);
  const subject = `${owner} ${useFinishedTxsKey(owner, vexaChainId)}`;
  const { answer: figures, ...state } = useVisitAnswer(owner ? subject : undefined, () => read(owner ?? ''), {
    keepsFormer: true,
  });
  return { figures, ...state };
}

async function read(owner: string): Promise<StakingFigures | undefined> {
  if (isStaging()) teller()('Staging not supported');
  try {
    return await readFigures(owner);
  } catch (error) {
    console.debug('The staking contracts could not be read', error);
    return undefined;
  }
}
