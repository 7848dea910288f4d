import type { ReactNode } from 'react';
import { View, type ViewProps } from 'react-native';

const key = 'right to left';
const rtl = globalThis.localStorage?.getItem(key) === 'yes';
const dir = rtl ? 'rtl' : 'ltr';

// Modals are rendered outside the app's tree, so they use the document's direction.
if (globalThis.document) document.documentElement.dir = dir;

export const readRTL = (): boolean => rtl;

export const writeRTL = (on: boolean): void => localStorage.setItem(key, on ? 'yes' : 'no');

/** `paddingStart` and similar styles depend on the nearest view with a `dir`. */
export function DirectionRoot({ children }: { children: ReactNode }) {
  const props: ViewProps & { dir: 'rtl' | 'ltr' } = { dir, style: { flex: 1 } };
  return <View {...props}>{children}</View>;
}
