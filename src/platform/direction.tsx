import type { ReactNode } from 'react';
import { I18nManager } from 'react-native';

/** Whether this run of the app is laid out from right to left. */
export const readRTL = (): boolean => I18nManager.isRTL;

/** Keeps the direction for the next start; this run stays as it is. */
export function writeRTL(on: boolean): void {
  I18nManager.allowRTL(on);
  I18nManager.forceRTL(on);
}

/** Stands around the whole app; phones turn their layout by themselves. */
export const DirectionRoot = ({ children }: { children: ReactNode }): ReactNode => children;
