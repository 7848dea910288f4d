/**
 * The biometric functions that the lock needs. The vault, which this layer can't import, provides them at the start.
 * Neither function rejects.
 */
export interface BiometricCopy {
  /** Loads the user's switch into the state store. */
  getBiometricEnabled(): Promise<void>;
  /** Stores a copy of the passcode that the user's fingerprint or face unlocks. */
  savePasscodeForBiometric(passcode: string): Promise<void>;
}

const none: BiometricCopy = {
  getBiometricEnabled: async () => {},
  savePasscodeForBiometric: async () => {},
};

let current = none;

export const setBiometricCopy = (service: BiometricCopy): void => void (current = service);
export const biometricCopy = (): BiometricCopy => current;
