import type { Sensor } from '../useBioMetric';

interface Opening {
  /** Another screen uses the gate in place, and starts it itself. */
  isInPlace: boolean;
  /** Undefined until it is known; null when that can't be told. */
  sensor: Sensor | null | undefined;
  /** The user wants to unlock by finger or face. */
  isBiometricOn: boolean;
  /** Undefined until it is known. */
  isSocialUser: boolean | undefined;
  /** A newer version is out, or nobody knows yet. */
  isUpdateRequired: boolean;
}

export const hasBiometricButton = ({ sensor, isBiometricOn }: Pick<Opening, 'sensor' | 'isBiometricOn'>): boolean =>
  isBiometricOn && Boolean(sensor?.touch || sensor?.face);

/** What the passcode screen begins with by itself, before the user does anything. */
export function openingMove(opening: Opening): 'prompt' | 'signIn' | 'type' | undefined {
  const { isInPlace, sensor, isSocialUser, isUpdateRequired } = opening;
  if (isInPlace || sensor === undefined || isSocialUser === undefined) return undefined;
  if (hasBiometricButton(opening)) return isUpdateRequired ? undefined : 'prompt';
  if (!isSocialUser) return 'type';
  return sensor ? 'signIn' : undefined;
}
