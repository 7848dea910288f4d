/*
 * Sends the application and reports the outcome. The answers come from the store, are converted
 * for the backend together with the wallet's EVM address, and are then posted. Success shows a
 * toast and opens the success screen; otherwise a toast appears and the user stays where he is.
 * The whole run goes through alone, whose isBusy is returned as isSubmitting.
 */
import { isSuccess } from '#/foundation/api/client';
import { useLang } from '#/foundation/services/useLang';
import { useStaging } from '#/foundation/services/useStaging';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { stateStore } from '#/foundation/store/stateStore';
import { useAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { Navigation } from '#/ui/navigation/Navigation';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { submitAmbassadorRequest } from '../data/endpoints';
import { mapFormDataToAPI } from '../lib/application';

/** Sends the application. All answers are kept until it is accepted. */
export function useSubmit() {
  const { langText } = useLang();
  const { isStaging } = useStaging();
  const { authToken, walletDetail } = useUserWallet();
  const navigation = useScreenNavigation();
  const { alone, isBusy } = useAlone();

  const submitForm = () =>
    alone(async () => {
      // Reading the store at the time of sending includes answers changed since the last render.
      const form = stateStore.getState().referral.ambassadorFormData;
      // Without a wallet or EVM address an empty string is passed on.
      const params = mapFormDataToAPI(form, walletDetail?.addressEVM ?? '');
      const reply = await submitAmbassadorRequest({ authToken, isStaging, params });
      const request = `${langText.Ambassador} ${langText.Request}`;
      // On failure the backend's message is preferred. The generic text ends in '..' if there was
      // a reply without a message and in '.' if there was no reply, so the two cases can be told
      // apart.
      if (isSuccess(reply)) {
        showToast(fluent(`${request} ${langText.Successful}`), 'long');
        Navigation.goToAmbassadorSuccess(navigation);
      } else showToast(reply?.message || `${fluent(`${request} ${langText.Failed}`)}${reply ? '..' : '.'}`, 'long');
    });
  return { submitForm, isSubmitting: isBusy };
}
