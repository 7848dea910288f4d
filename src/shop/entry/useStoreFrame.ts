import { ImageUri } from '#/assets/pictures';
import { authToken } from '#/foundation/appState';
import { ESIM_STORE } from '#/foundation/constants';
import { getCountryData } from '#/foundation/services/useGeoCountries';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import type { MainContainerParm } from '#/ui/frame/MainContainer';
import type { TopNavBarParm } from '#/ui/frame/navParts';
import { useKestroNav } from '#/ui/frame/useKestroNav';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { storeName } from '../lib/texts';

interface StoreFrame extends TopNavBarParm {
  isESIM?: boolean;
  /** Replaces the default Back action. */
  back?: () => void;
  /** Blocks Back. */
  isHeld?: boolean;
}

/** Screen frame shared by the store's screens: top bar, heading and Back. */
export function useStoreFrame({ isESIM = false, back, isHeld, ...heading }: StoreFrame): MainContainerParm {
  const { langText } = useLang();
  const topBar = useKestroNav(isESIM);
  // The launcher sets the store's country, but not every way into the store leads through it.
  const hasCountry = useAppSelector(({ kestro }) => Boolean(kestro.selectedCountry.id));
  useVisitAnswer(hasCountry ? undefined : 'country', () => getCountryData(authToken()));
  const { onBackPress } = useBackControl({ customBackNav: back, preventDefaultBack: isHeld });
  return {
    topBar,
    footerBarSelection: 'apps',
    headingBar: {
      leftIcon: ImageUri.backIcon,
      leftAction: onBackPress,
      prefixHeading: isESIM ? ESIM_STORE : storeName(langText),
      ...heading,
    },
  };
}
