import { useState } from 'react';
import { createAlone, useAlone } from '#/foundation/services/alone';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import { Navigation } from '#/ui/navigation/Navigation';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { authorise } from '#/vault/authorise';
import { writeStaking, type StakingWrite } from './write';

/** Lets the user write to the staking contracts, one thing at a time. What was sent leads to the home. */
export function useStakingWrite() {
  const navigation = useScreenNavigation();
  const { langText } = useLang();
  const [onePress] = useState(createAlone);
  const { alone, isBusy } = useAlone();

  const write = (order: StakingWrite, done = ''): Promise<void> =>
    onePress(async () => {
      // A loader under way by now would lie over the passcode sheet.
      if (!(await authorise())) return;
      const outcome = await alone(() => writeStaking(order));
      if (outcome === 'done') showToast(done);
      if (outcome === 'sent') showToast(langText.funds_sent_note, 'long');
      if (outcome === 'done' || outcome === 'sent') Navigation.gotToVEXA(navigation);
    });
  return { write, isBusy };
}
