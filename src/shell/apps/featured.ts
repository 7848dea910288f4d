/*
 * Builds a new array of mini-app entries on each call, with names and details taken from the given
 * texts, and sorts it by name. As some names contain a translated word, the order can differ
 * between languages.
 */
import type { ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { PureviaAppName } from '#/foundation/constants';
import type { LangText } from '#/i18n/keys';

export interface AppEntry {
  /**
   * Can contain a hyphen and a line break, as in "Parvan-\nta", so a place that shows the name on
   * one line has to remove them.
   */
  name: string;
  image: ImageSourcePropType;
  details: string;
}

/** The mini-apps that the app itself puts forward, by name. */
export const featuredApps = (langText: LangText): AppEntry[] =>
  [
    { name: PureviaAppName, image: ImageUri.pureviaAppIcon, details: langText.portfolio_intelligence },
    { name: 'Parvan-\nta', image: ImageUri.parvantaLogo, details: langText.pv_note },
    { name: `KOVA ${langText.Store}`, image: ImageUri.paymentCardIcon, details: langText.spending_crypto_note },
    { name: `Zakat ${langText.Calculator}`, image: ImageUri.zakatLogoIcon, details: langText.calculate_zakat },
    { name: 'Fendox', image: ImageUri.fendoxLogoIcon, details: langText.tokenized_commodities },
  ].sort((one, other) => one.name.localeCompare(other.name));
