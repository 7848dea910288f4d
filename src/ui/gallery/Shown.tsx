/*
 * Lays out a sample for the gallery, with the caption in a theme colour above and the component
 * centred below it, and defines the props through which a section reaches the frame.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { GenericText } from '../atoms/GenericText';
import { useTheme } from '../atoms/useTheme';
import type { MainContainerParm } from '../frame/MainContainer';

/**
 * Only sections that change the frame need these props; others, such as Charts, declare none.
 */
export interface SectionProps {
  /** Lets a section change the frame around it. */
  setFrame: (frame: MainContainerParm) => void;
}

/** One component in one state, with a caption. */
export function Shown({ as, children }: { as: string; children: ReactNode }) {
  const { colors } = useTheme();
  return (
    <View style={{ width: '100%', marginBottom: 24 }}>
      <GenericText
        colors={colors}
        text={as}
        color={colors.newThemeColor}
        fontWeight="800"
        styles={{ width: '90%', alignSelf: 'center', marginBottom: 8 }}
      />
      <View style={{ width: '100%', alignItems: 'center' }}>{children}</View>
    </View>
  );
}
