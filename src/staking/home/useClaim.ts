/*
 * Turns a press on the claim button into a contract write, or into a toast that says why there is
 * nothing to claim.
 */
import { currentWallet } from '#/foundation/appState';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import type { StakingFigures } from '../contracts/figures';
import { useStakingWrite } from '../contracts/useStakingWrite';
import { writeOptions } from '#/chains/payOnce';

/** Claims the user's voting rewards. */
export function useClaim({ own }: Partial<StakingFigures> = {}) {
  const { langText } = useLang();
  const { write, isBusy } = useStakingWrite();

  const claim = (): void => {
    const wallet = currentWallet();
    // Figures that have not arrived must not pass for a claimable amount of zero, which would lead
    // to one of the toasts below.
    if (!wallet || own?.claimable === undefined) return;
    if (Number(own.claimable) > 0) {
      const onBroadcast = () => showToast('Claiming Rewards...');
      // The promise is not awaited; callers follow the progress through `isClaiming`.
      void write(
        {
          wallet,
          description: 'claim',
          send: ({ rewards, user }) => rewards.write('claim', [user], { ...writeOptions, onBroadcast }),
        },
        `Claimed ${langText.Successfully}`,
      );
    } else if (Number(own.participation) > 0) showToast('Allocating weekly rewards soon');
    else showToast('Vote on any proposal to get rewards');
  };
  return { claim, isClaiming: isBusy };
}
