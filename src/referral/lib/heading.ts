/*
 * Builds the heading bar as a plain object, which a screen can pass on unchanged or spread and
 * override, for instance with its own `leftAction`.
 */
import { ImageUri } from '#/assets/pictures';
import type { LangText } from '#/i18n/keys';
import type { TopNavBarParm } from '#/ui/frame/navParts';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';

/** Heading of all referral screens except the dashboard. */
export const referralHeading = (
  navigation: StackNavigation,
  langText: LangText,
  mainHeading: string,
): TopNavBarParm => ({
  leftIcon: ImageUri.backIcon,
  leftAction: () => Navigation.goToBack(navigation),
  prefixHeading: langText.Referral,
  mainHeading,
});
