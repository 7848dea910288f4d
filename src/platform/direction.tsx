import type { ReactNode } from 'react';
import { I18nManager } from 'react-native';

/** Whether the current layout is right to left (RTL). */
export const readRTL = (): boolean => I18nManager.isRTL;

/** Stores the direction for the next start. The current layout stays. */
export function writeRTL(on: boolean): void {
  I18nManager.allowRTL(on);
  I18nManager.forceRTL(on);
}

/** Wraps the whole app. Phones mirror their layout themselves. */
export const DirectionRoot = ({ children }: { children: ReactNode }): ReactNode => children;
