import type { BiometricAnswer, BiometricSupport } from './biometrics';
import { isDeveloper } from './web/developer';

/**
 * Browsers have no sensor. In developer builds tests can simulate one and its answer: `phoneBiometrics = {
 * biometryType: 'FaceID', answer: { success: true } }`.
 */
declare global {
  var phoneBiometrics: { biometryType: BiometricSupport['biometryType']; answer: BiometricAnswer } | undefined;
}

const sensor = () => (isDeveloper() ? globalThis.phoneBiometrics : undefined);

export async function biometricSupport(): Promise<BiometricSupport> {
  const biometryType = sensor()?.biometryType;
  return biometryType ? { available: true, biometryType } : { available: false };
}

export const askBiometrics = async (_message: string, _cancelText: string): Promise<BiometricAnswer> =>
  sensor()?.answer ?? { success: false, error: 'not_available' };
