import type { ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import type { KestroESIMPackage } from '#/foundation/records/store';
import type { TextKey } from '#/i18n/keys';

export type Coverage = NonNullable<KestroESIMPackage['coverage']>;

/** The app's own picture of an eSIM for one country, a region or the world. */
export function coverageCard(coverage: Coverage | undefined): ImageSourcePropType {
  if (coverage === 'LOCAL') return ImageUri.localESimCard;
  return coverage === 'REGIONAL' ? ImageUri.regionalESimCard : ImageUri.globalESimCard;
}

interface PackageFilter {
  icon: ImageSourcePropType;
  /** Undefined: all packages. */
  pkgType?: string;
  /** Index of the filter after the next tap; `note` is the message shown then. */
  next: number;
  note: TextKey;
}

/** The button beside the search field cycles through these filters. */
export const packageFilters: readonly [PackageFilter, ...PackageFilter[]] = [
  { icon: ImageUri.filterIcon, next: 1, note: 'data_only_packages' },
  { icon: ImageUri.networkCell, pkgType: 'DATA ONLY', next: 2, note: 'data_voice_sms' },
  { icon: ImageUri.phoneMsg, pkgType: 'DATA VOICE SMS', next: 0, note: 'all_packages_shown' },
];
