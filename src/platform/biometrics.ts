/*
 * Finds out whether the phone has strong biometrics and asks for them, turning the library's
 * results into the app's own small types. Both functions insist on the strong level, so what the
 * first reports as available is what the second accepts.
 */
import {
  AuthenticationType,
  authenticateAsync,
  getEnrolledLevelAsync,
  SecurityLevel,
  supportedAuthenticationTypesAsync,
} from 'expo-local-authentication';
import { isIOS } from './device';

export interface BiometricSupport {
  available: boolean;
  biometryType?: 'TouchID' | 'FaceID' | 'Biometrics';
}

export interface BiometricAnswer {
  success: boolean;
  error?: string;
}

export async function biometricSupport(): Promise<BiometricSupport> {
  // The level is the highest one enrolled. A phone with only a passcode or weak biometrics stays
  // below it and counts as unavailable.
  if ((await getEnrolledLevelAsync()) !== SecurityLevel.BIOMETRIC_STRONG) return { available: false };
  if (!isIOS) return { available: true, biometryType: 'Biometrics' };
  const types = await supportedAuthenticationTypesAsync();
  // Only iOS gets this far; without face recognition the sensor is taken as Touch ID.
  const face = types.includes(AuthenticationType.FACIAL_RECOGNITION);
  return { available: true, biometryType: face ? 'FaceID' : 'TouchID' };
}

/** Asks for fingerprint or face. The phone's own passcode is not accepted, as others may know it. */
export async function askBiometrics(message: string, cancelText: string): Promise<BiometricAnswer> {
  const answer = await authenticateAsync({
    promptMessage: message,
    cancelLabel: cancelText,
    disableDeviceFallback: true,
    fallbackLabel: '',
    biometricsSecurityLevel: 'strong',
  });
  if (answer.success) return { success: true };
  // Only a lockout gets a readable text. Other error codes are passed on unchanged.
  return { success: false, error: answer.error === 'lockout' ? 'Too many attempts' : answer.error };
}
