import type { ReactNode } from 'react';
import { View } from 'react-native';

/** The boxes of a screen, one below the other. */
export const Column = ({ children }: { children: ReactNode }) => (
  <View style={{ width: '100%', alignItems: 'center', gap: 16 }}>{children}</View>
);
