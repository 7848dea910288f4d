/**
 * Biometrics (fingerprint, face): the user's switch, the sensor, and a copy of the passcode in the keychain, which they
 * unlock.
 */
import { currentTexts } from '#/foundation/appState';
import { AsyncStorageKey } from '#/foundation/constants';
import { decryptionData, encryptionData, hexString } from '#/foundation/crypto/cipher';
import { loadText, saveTexts, textName } from '#/foundation/storage/cache';
import { useAppSelector } from '#/foundation/store/hooks';
import { setIsBiometricEnabled, setIsBiometricSupported } from '#/foundation/store/sections/biometric';
import { stateStore } from '#/foundation/store/stateStore';
import { showToast } from '#/foundation/toast';
import { askBiometrics, biometricSupport } from '#/platform/biometrics';
import { clearKeychain, readKeychain, saveKeychain } from './core/keychain';
import { passcodeOpens } from './core/passcode';

const switchName = textName('isBioMetricEnable');
const copyName = () => hexString(AsyncStorageKey.BioMetricKey);

/** True once the choice is stored. */
export function setBiometricEnabled(isOn: boolean): Promise<boolean> {
  stateStore.dispatch(setIsBiometricEnabled(isOn));
  return saveTexts({ [switchName]: String(isOn) });
}

/** Loads the stored choice. If that fails, biometrics stay off and the passcode is typed. */
export async function getBiometricEnabled(): Promise<void> {
  try {
    const stored = await loadText(switchName);
    await setBiometricEnabled(stored?.toLowerCase() === 'true');
  } catch {
    stateStore.dispatch(setIsBiometricEnabled(false));
  }
}

export interface Sensor {
  touch: boolean;
  face: boolean;
}

/** Which sensor the phone has; undefined when the check fails. */
export async function checkBiometricSupport(): Promise<Sensor | undefined> {
  try {
    const { available, biometryType } = await biometricSupport();
    stateStore.dispatch(setIsBiometricSupported(available));
    return { face: biometryType === 'FaceID', touch: biometryType === 'TouchID' || biometryType === 'Biometrics' };
  } catch {
    return undefined;
  }
}

/** Whether biometrics are switched on and the phone has a sensor. */
export const canUseBiometrics = (): boolean => {
  const { isBioMetricEnable, isBiometricSupported } = stateStore.getState().biometric;
  return isBioMetricEnable === true && isBiometricSupported === true;
};

/** Asks for fingerprint or face and returns the plain passcode. Undefined when that fails: then the user types it. */
export async function openBiometric(cancelButtonText: string): Promise<string | undefined> {
  if (!canUseBiometrics()) return undefined;
  const { authentication_required, many_attempts_note } = currentTexts();
  const { success, error } = await askBiometrics(authentication_required, cancelButtonText).catch(
    (reason: unknown) => ({
      success: false,
      error: String(reason),
    }),
  );
  if (error?.includes('Too many attempts')) showToast(many_attempts_note, 'long');
  return success ? readCopy() : undefined;
}

/** The copy may be stale, if the app was killed while the passcode changed. So it is checked. */
async function readCopy(): Promise<string | undefined> {
  try {
    const stored = (await readKeychain(copyName())) ?? undefined;
    const { data, encryptedDataUpdated } = decryptionData(stored, AsyncStorageKey.BioMetricKey);
    if (!data || !(await passcodeOpens(data))) return undefined;
    if (encryptedDataUpdated) await saveKeychain(copyName(), encryptedDataUpdated);
    return data;
  } catch {
    return undefined;
  }
}

export async function savePasscodeForBiometric(passcode: string): Promise<void> {
  const copy = encryptionData(passcode, AsyncStorageKey.BioMetricKey);
  if (copy) await saveKeychain(copyName(), copy);
}

/** Deletes the copy and switches biometrics off. */
export async function clearBiometric(): Promise<void> {
  await Promise.all([clearKeychain(copyName()), setBiometricEnabled(false)]);
}

export const useBioMetric = () => ({
  isBioMetricEnable: useAppSelector(({ biometric }) => biometric.isBioMetricEnable),
  isBiometricSupported: useAppSelector(({ biometric }) => biometric.isBiometricSupported),
  setBiometricEnabled,
  checkBiometricSupport,
  openBiometric,
});
