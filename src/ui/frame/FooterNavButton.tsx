/*
 * Draws one tab and opens its screen when pressed. The navigation is put off by a timeout, so it
 * starts only after the press handler has returned. Being selected changes the look and the
 * accessibility state, not the press: the current tab navigates too.
 */
import { View } from 'react-native';
import { ROOT, type RouteName } from '#/foundation/routes';
import { GenericText } from '../atoms/GenericText';
import { Icon } from '../atoms/Icon';
import { Tap } from '../atoms/Tap';
import type { ThemeColors } from '../atoms/themes';
import type { FooterNavTypes, StackNavigation } from '../navigation/screens';
import type { footerTabType, RegisterAnchor } from './navParts';

/**
 * Being a `Record`, it fails the type check if a kind of tab has no screen. That is why `hide`
 * needs an entry as well.
 */
const routes: Record<FooterNavTypes, RouteName> = {
  dash: ROOT.APPS_DASHBOARD,
  wallet: ROOT.WALLET,
  referral: ROOT.REFERRAL_DASHBOARD,
  apps: ROOT.APP_SCREEN,
  settings: ROOT.SETTINGS,
  hide: ROOT.APPS_DASHBOARD,
};

interface FooterNavButtonProps extends footerTabType {
  colors: ThemeColors;
  index: number;
  selected: boolean;
  backgroundColor?: string;
  navigation?: StackNavigation;
  tutorialRegister?: RegisterAnchor;
}

export function FooterNavButton(props: FooterNavButtonProps) {
  // A tab without an `activeIcon` keeps its picture when selected; the tint and the line above it
  // still change.
  const { colors, text, icon, activeIcon = icon, route, selected, navigation, tutorialRegister } = props;
  const { primaryText, newThemeColor, clear } = colors;
  // Without an id of its own, the third tab becomes `footer_nav_button_2`. The tutorial gets its
  // position under the same id, so changing the order of such tabs changes what the id refers to.
  const testID = props.testId ?? `footer_nav_button_${props.index}`;
  return (
    <Tap
      testID={testID}
      accessibilityRole="tab"
      accessibilityState={{ selected }}
      onPress={() => setTimeout(() => navigation?.navigate(routes[route]))}
      onLayout={(event) => tutorialRegister?.(testID, event)}
      style={{ width: 66, height: 66, alignItems: 'center', backgroundColor: props.backgroundColor ?? clear }}
    >
      <View style={{ width: '80%', height: 6, borderRadius: 6, backgroundColor: selected ? newThemeColor : clear }} />
      <Icon
        image={selected ? activeIcon : icon}
        size={18}
        tintColor={selected ? newThemeColor : primaryText}
        style={{ marginTop: 10, marginBottom: 4 }}
      />
      <GenericText
        colors={colors}
        text={text}
        fontWeight="800"
        numberOfLines={1}
        styles={{ maxWidth: 66, textAlign: 'center' }}
      />
    </Tap>
  );
}
