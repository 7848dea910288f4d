/*
 * Lays out the row of tabs and leaves drawing and navigation to `FooterNavButton`. The bar is 66
 * high, and the safe area is added below it. Navigation, background and tutorial callback pass
 * through to each tab unchanged.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';
import type { FooterNavTypes, StackNavigation } from '../navigation/screens';
import { FooterNavButton } from './FooterNavButton';
import type { footerTabType, RegisterAnchor } from './navParts';
import { useSafeArea } from './useSafeArea';

interface FooterNavProps {
  colors?: ThemeColors;
  navigation?: StackNavigation;
  /**
   * Marks the tab with the same route. A value that matches no tab marks none, and `hide` removes
   * the whole bar.
   */
  footerBarSelection?: FooterNavTypes;
  /**
   * Their routes serve as React keys, so no two may be the same.
   */
  buttons: readonly footerTabType[];
  backgroundColor?: string;
  tutorialRegister?: RegisterAnchor;
}

/** The tab bar at the bottom of most screens. */
export function FooterNav({ footerBarSelection, buttons, ...props }: FooterNavProps) {
  const colors = useColors(props.colors);
  // With an inset of 34, the whole is 100 high and the strip behind the bar 74. The strip begins
  // 26 below the top, so it also fills the gaps at the bar's rounded lower corners.
  const { bottom } = useSafeArea();
  if (footerBarSelection === 'hide') return null;
  return (
    <View style={{ width: '100%', height: 66 + bottom, marginTop: 2 }}>
      <View style={[styles.foot, { height: 40 + bottom, backgroundColor: colors.newThemeBG }]} />
      <LinearGradient colors={[colors.shadedBG, colors.newThemeBG]} locations={[0, 0.5]} style={styles.bar}>
        <View accessibilityRole="tablist" style={styles.tabs}>
          {buttons.map((tab, index) => (
            <FooterNavButton
              key={tab.route}
              {...tab}
              {...props}
              colors={colors}
              index={index}
              selected={tab.route === footerBarSelection}
            />
          ))}
        </View>
      </LinearGradient>
    </View>
  );
}

const styles = StyleSheet.create({
  foot: { position: 'absolute', start: 0, end: 0, bottom: 0 },
  bar: { height: 66, borderRadius: 24, overflow: 'hidden' },
  tabs: { width: '90%', flexDirection: 'row', justifyContent: 'space-between', alignSelf: 'center' },
});
