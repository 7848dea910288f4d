/**
 * What the lock needs of the biometric service. That one stands above this floor and fills the interface at the start.
 * Neither function rejects.
 */
export interface BiometricCopy {
  /** Loads the user's switch into the state store. */
  getBiometricEnabled(): Promise<void>;
  /** Keeps a copy of the passcode that the user's finger or face opens. */
  savePasscodeForBiometric(passcode: string): Promise<void>;
}

const none: BiometricCopy = {
  getBiometricEnabled: async () => {},
  savePasscodeForBiometric: async () => {},
};

let current = none;

export const setBiometricCopy = (service: BiometricCopy): void => void (current = service);
export const biometricCopy = (): BiometricCopy => current;
