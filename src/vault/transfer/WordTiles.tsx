import type { ReactNode } from 'react';
import { View } from 'react-native';

/** Lays out word tiles in two columns. */
export const WordTiles = ({ children }: { children: ReactNode }) => (
  <View style={{ width: '100%', maxWidth: 324, flexDirection: 'row', flexWrap: 'wrap', alignSelf: 'center' }}>
    {children}
  </View>
);
