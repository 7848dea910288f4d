/*
 * Submits the two entered key strings, either to create a portfolio or to replace the keys of an
 * existing one, depending on whether the target has a portId. Both ways share one busy state, and
 * end by navigating on or by a toast that tells what failed.
 */
import { currentTexts } from '#/foundation/appState';
import { useAlone } from '#/foundation/timing/alone';
import { showToast, withdrawToasts } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { tellNotDeleted } from './useDeletion';
import { useParvanta } from './useParvanta';

export interface KeysTarget {
  /** Undefined for a new portfolio. */
  portId?: string;
  coinsetId: string;
  exchId: string;
  lst: readonly string[];
  walletAddress: string;
}

function tellFailure(isRefused: boolean): void {
  const { Invalid, api_keys, something_went_wrong_please } = currentTexts();
  showToast(isRefused ? fluent(`${Invalid} ${api_keys}`) : something_went_wrong_please, 'long');
}

/** Sends the API keys of an exchange, for an existing portfolio or for a new one. */
export function useKeys(navigation: StackNavigation, { portId, coinsetId, ...target }: KeysTarget) {
  const { apiKeysDuplicated, navSubPayment, portAPI, portNew } = useParvanta();
  const { alone, isBusy } = useAlone();
  const { walletAddress } = target;

  const addKeys = async (k1: string, k2: string): Promise<void> => {
    // The check returns the id of a portfolio, or "" if none matches, so any non-empty result
    // stops here before a request is sent.
    if (apiKeysDuplicated(k1, target.exchId)) return showToast(currentTexts().api_used_note, 'long');
    const created = await portNew({ ...target, coinSetId: coinsetId, k1, k2 });
    if (created.portId !== undefined) {
      navSubPayment({ navigation, portId: created.portId, walletAddress, isNew: true });
    } else if (created.isLeft) {
      // No id came back, but isLeft is set: the user gets the same message as after a failed
      // deletion, and leaves the form for the list.
      tellNotDeleted();
      Navigation.goToPVPortfolios(navigation);
    } else {
      tellFailure(created.isRefused);
    }
  };
  const updateKeys = async (id: string, k1: string, k2: string): Promise<void> => {
    const { exchId } = target;
    const isAccepted = await portAPI({ exchId, portId: id, k1, k2, walletAddress });
    // Only an explicit false blames the keys. Another falsy result, such as undefined, gives the
    // general message.
    if (isAccepted) Navigation.goToBack(navigation);
    else tellFailure(isAccepted === false);
  };
  return {
    isBusy,
    submit: (k1: string, k2: string) =>
      void alone(() => {
        // Remove messages about earlier keys.
        withdrawToasts();
        return portId === undefined ? addKeys(k1, k2) : updateKeys(portId, k1, k2);
      }),
  };
}
