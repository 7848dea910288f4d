import type { Sensor } from '../useBioMetric';

interface Opening {
  /** Another screen embeds the gate and starts it itself. */
  isInPlace: boolean;
  /** Undefined while it is being checked; null when the check failed. */
  sensor: Sensor | null | undefined;
  /** The user has switched biometrics on. */
  isBiometricOn: boolean;
  /** Undefined until it is loaded. */
  isSocialUser: boolean | undefined;
  /** An update is required, or the backend has not told yet. */
  isUpdateRequired: boolean;
}

export const hasBiometricButton = ({ sensor, isBiometricOn }: Pick<Opening, 'sensor' | 'isBiometricOn'>): boolean =>
  isBiometricOn && Boolean(sensor?.touch || sensor?.face);

/**
 * Decides what the passcode screen does when it opens: prompt for biometrics, start the social sign-in, or focus the
 * passcode field.
 */
export function openingMove(opening: Opening): 'prompt' | 'signIn' | 'type' | undefined {
  const { isInPlace, sensor, isSocialUser, isUpdateRequired } = opening;
  if (isInPlace || sensor === undefined || isSocialUser === undefined) return undefined;
  if (hasBiometricButton(opening)) return isUpdateRequired ? undefined : 'prompt';
  if (!isSocialUser) return 'type';
  return sensor ? 'signIn' : undefined;
}
