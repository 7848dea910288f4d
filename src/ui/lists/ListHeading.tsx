/*
 * Lays out a list's title between two groups of icons. Without a title and left icons, the right
 * group moves to the end of the row. Both groups get the title as their subject.
 */
import { View } from 'react-native';
import { GenericText } from '../atoms/GenericText';
import { useTheme } from '../atoms/useTheme';
import type { MainListType } from './MainListType';
import { TopIcons } from './TopIcons';

type ListHeadingProps = Pick<MainListType, 'listHeading' | 'topIconsLeft' | 'topIconsRight' | 'tutorialRegister'>;

export function ListHeading({
  listHeading,
  topIconsLeft = [],
  topIconsRight = [],
  tutorialRegister,
}: ListHeadingProps) {
  const { colors } = useTheme();
  // Low means 56 instead of 72, for a row without a title where each icon has a text. Since every
  // holds for an empty array, a row without icons would be low too.
  const isLow = !listHeading && [...topIconsLeft, ...topIconsRight].every(({ iconText }) => iconText);
  const shared = { colors, subject: listHeading, tutorialRegister };
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: listHeading || topIconsLeft.length ? 'space-between' : 'flex-end',
        gap: 8,
        width: '100%',
        minHeight: isLow ? 56 : 72,
        paddingHorizontal: 12,
      }}
    >
      <TopIcons {...shared} icons={topIconsLeft} end="left" />
      <GenericText
        colors={colors}
        text={listHeading}
        isHeading
        fontSize={24}
        fontWeight="600"
        styles={{ flexShrink: 1 }}
      />
      <TopIcons {...shared} icons={topIconsRight} end="right" />
    </View>
  );
}
