import { payOnce } from '#/chains/payOnce';
import { vexaChainId } from '#/foundation/constants';
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import { Navigation } from '#/ui/navigation/Navigation';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { authorise } from '#/vault/authorise';
import { writeStaking, type StakingWrite } from './write';

/** Writes to the staking contracts, one transaction at a time. Once it is sent, the staking home screen opens. */
export function useStakingWrite() {
  const navigation = useScreenNavigation();
  const { langText } = useLang();
  const { alone, isBusy } = useAlone();

  const write = async (order: StakingWrite, done = ''): Promise<void> => {
    const outcome = await payOnce({ app: 'staking', chainId: vexaChainId, wallet: order.wallet }, async (payer) => {
      // Only busy after the authentication, since the loader would cover the passcode sheet.
      return (await authorise()) ? alone(() => writeStaking(order, payer)) : 'failed';
    });
    if (outcome === 'done') showToast(done);
    if (outcome === 'sent') showToast(langText.funds_sent_note, 'long');
    if (outcome === 'done' || outcome === 'sent') Navigation.gotToVEXA(navigation);
  };
  return { write, isBusy };
}
