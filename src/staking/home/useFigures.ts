import { useDecidedOf } from '#/chains/outcomes';
import { teller } from '#/foundation/api/client';
import { isStaging } from '#/foundation/appState';
import { vexaChainId } from '#/foundation/constants';
import { useAppSelector } from '#/foundation/store/hooks';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { readFigures, type StakingFigures } from '../contracts/figures';

/**
 * What the staking contracts say of the current wallet, read whenever the screen comes to the front. Until it is there,
 * nothing: the figures of another wallet count no more, nor do those from before a transaction.
 */
export function useFigures() {
  const owner = useAppSelector(({ userWallet }) => userWallet.walletDetail?.addressEVM);
  const subject = `${owner} ${useDecidedOf(owner, vexaChainId)}`;
  const { answer: figures, ...state } = useVisitAnswer(owner ? subject : undefined, () => read(owner ?? ''));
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
