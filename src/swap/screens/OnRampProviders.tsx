/*
 * Lists the providers through which coins are bought or sold for money. The two first tabs switch
 * one flag, which picks the list, the subheading and the mode handed on when a row is pressed. The
 * third tab has no active state, as it leaves for the swap form. While a provider's page is being
 * opened, useBuy reports it and the frame shows its loader.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { ZEMRA_RAMP_NAME } from '#/foundation/constants';
import type { BuyServices } from '#/foundation/records/swap';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { SliderTabs } from '#/ui/atoms/SliderTabs';
import { isDark } from '#/ui/atoms/themes';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useTutorial } from '#/ui/tours/useTutorial';
import { openSwap } from '../openSwap';
import { useBuy } from '../useBuy';

/**
 * The names take the provider's side: buyers take coins from the user and so fill the Sell tab,
 * while sellers fill the Buy tab.
 */
const buyers: readonly BuyServices[] = ['Transak', 'Guardarian'];
/**
 * Coinbase stands first and is offered for buying only. A provider added to the list above appears
 * in both tabs.
 */
const sellers: readonly BuyServices[] = ['Coinbase', ...buyers];

/** Providers that sell coins for money, or buy them. */
export default function OnRampProviders({ navigation, route }: ScreenProps<'PROVIDERS_LIST'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { buyNavigate, isOpening } = useBuy();
  const { tutorialRegister } = useTutorial({ tourId: 'zemra_ramp' });
  // The parameter sets only the first tab; afterwards the tabs decide. An explicit false is kept
  // by the nullish check, and a missing parameter means buying.
  const [isBuy, setBuy] = useState(route.params?.buy ?? true);

  // Built within the component because the descriptions follow the chosen language. The record is
  // partial, so a provider listed above without an entry here still compiles, but its row has just
  // the name, with no logo or description.
  const about: Partial<Record<BuyServices, { img: number; t2: string }>> = {
    Coinbase: { img: ImageUri.coinbaseLogo, t2: langText.coinbase_details },
    Transak: { img: ImageUri.transakLogo, t2: langText.transak_details },
    Guardarian: { img: ImageUri.guardarianLogo, t2: langText.guardarian_details },
  };
  return (
    <MainContainer
      topBar="default"
      footerBarSelection="apps"
      loadingSoft={isOpening}
      headingBar={{
        leftIcon: ImageUri.closeIcon,
        leftAction: () => navigation.goBack(),
        mainHeading: ZEMRA_RAMP_NAME,
        subHeading: fluent(`${isBuy ? langText.Buy : langText.Sell} ${langText.providers_list}`),
      }}
      bannerContent={
        <SliderTabs
          colors={colors}
          height={32}
          onLayout={(event) => tutorialRegister('zemra_ramp_mode_selector', event)}
          tabs={[
            { name: langText.Buy, icon: ImageUri.buyIcon, isActive: isBuy, action: () => setBuy(true) },
            { name: langText.Sell, icon: ImageUri.sellIcon, isActive: !isBuy, action: () => setBuy(false) },
            { name: langText.Swap, icon: ImageUri.swapNewIcon, action: () => openSwap(navigation) },
          ]}
        />
      }
      content={
        <MainList
          showSearch={false}
          buttonsHeight={60}
          testId="provider"
          listTestId="zemra_ramp_select_provider"
          tutorialRegister={tutorialRegister}
          list={(isBuy ? sellers : buyers).map((service) => ({
            ...about[service],
            t1: service,
            tintMainImg: isDark(colors) ? colors.primaryText : undefined,
            icon: ImageUri.arrowForwardSmall,
            tintRightIcon: colors.primaryText,
            iconRTL: true,
            testId: `provider_${service}`,
            // The flag comes from the same render as the list, so the provider opens in the mode
            // of the tab that the user sees. The promise is dropped on purpose, as progress
            // arrives through isOpening.
            action: () => void buyNavigate(undefined, service, isBuy),
          }))}
        />
      }
    />
  );
}
