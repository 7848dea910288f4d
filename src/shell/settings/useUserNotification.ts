import { useAppSelector } from '#/foundation/store/hooks';
import { stateStore } from '#/foundation/store/stateStore';
import { useAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import { setUserRegisterData } from '#/vault/useUserWalletAll';
import { pushNotification } from './pushNotification';

/** Toggles the setting, as the backend offers nothing else. Its reply has the new state. */
async function changeOver(): Promise<void> {
  const { authToken } = stateStore.getState().userWallet;
  const device = (await pushNotification(authToken))?.userDeviceId;
  const { userWallet, lang } = stateStore.getState();
  // The app was locked meanwhile. Storing the reply would bring the auth token back.
  if (!device || userWallet.authToken !== authToken) return;
  const { push_notifications, Enabled, Disabled } = lang.langData.langText;
  await setUserRegisterData({ pushNotification: Boolean(device.pushNotification) });
  showToast(`${push_notifications} ${device.pushNotification ? Enabled : Disabled}`, 'long');
}

/** The switch for push notifications. */
export function useUserNotification() {
  const notificationON = useAppSelector(({ userWallet }) => Boolean(userWallet.userRegisterData?.pushNotification));
  const { alone, isBusy } = useAlone();

  const switchNotification = async (wanted = !notificationON): Promise<void> => {
    if (wanted !== notificationON) await alone(changeOver);
  };
  return { notificationON, isUpdatingNotification: isBusy, switchNotification };
}
