import type { ReactNode } from 'react';
import { View, type ViewProps } from 'react-native';

const key = 'right to left';
const rtl = globalThis.localStorage?.getItem(key) === 'yes';
const dir = rtl ? 'rtl' : 'ltr';

// Windows that open outside the app's own tree take the document's direction.
if (globalThis.document) document.documentElement.dir = dir;

export const readRTL = (): boolean => rtl;

export const writeRTL = (on: boolean): void => localStorage.setItem(key, on ? 'yes' : 'no');

/** `paddingStart` and the like go by the nearest view that has a `dir`. */
export function DirectionRoot({ children }: { children: ReactNode }) {
  const props: ViewProps & { dir: 'rtl' | 'ltr' } = { dir, style: { flex: 1 } };
  return <View {...props}>{children}</View>;
}
