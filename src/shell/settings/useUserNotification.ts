import { useAppSelector } from '#/foundation/store/hooks';
import { stateStore } from '#/foundation/store/stateStore';
import { useAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import { setUserRegisterData } from '#/vault/useUserWalletAll';
import { pushNotification } from './pushNotification';

/** The backend only knows how to change the switch over. What it is now, its answer tells. */
async function changeOver(): Promise<void> {
  const { authToken } = stateStore.getState().userWallet;
  const device = (await pushNotification(authToken))?.userDeviceId;
  const { userWallet, lang } = stateStore.getState();
  // Without a token the app was locked meanwhile: to keep the answer would bring the token back.
  if (!device || userWallet.authToken !== authToken) return;
  const { push_notifications, Enabled, Disabled } = lang.langData.langText;
  await setUserRegisterData({ pushNotification: Boolean(device.pushNotification) });
  showToast(`${push_notifications} ${device.pushNotification ? Enabled : Disabled}`, 'long');
}

/** Whether this device gets push messages. */
export function useUserNotification() {
  const notificationON = useAppSelector(({ userWallet }) => Boolean(userWallet.userRegisterData?.pushNotification));
  const { alone, isBusy } = useAlone();

  const switchNotification = async (wanted = !notificationON): Promise<void> => {
    if (wanted !== notificationON) await alone(changeOver);
  };
  return { notificationON, isUpdatingNotification: isBusy, switchNotification };
}
