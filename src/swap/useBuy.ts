/*
 * Decides which tokens a provider trades and opens that provider's page for one of them. The hook
 * loads the Guardarian coin list while its screen is in front, and `canBuy` checks tokens against
 * the lists in the store. A tap goes through `buyNavigate`, which settles on a token, requests the
 * page's address and hands it to the in-app page screen. Wallet, currency and language are read at
 * the moment of each request, not at render.
 */
import { useCallback, useEffect } from 'react';
import { ImageUri } from '#/assets/pictures';
import { activeTokens, currentTexts, currentWallet, isStaging } from '#/foundation/appState';
import { ZEMRA_RAMP_NAME } from '#/foundation/constants';
import type { BuyServices } from '#/foundation/records/swap';
import { currentCur } from '#/foundation/services/useCur';
import { getLangSy } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import { useAlone } from '#/foundation/timing/alone';
import type { UserToken } from '#/foundation/types';
import type { ThemeEntry } from '#/ui/atoms/themes';
import { useTheme } from '#/ui/atoms/useTheme';
import { Navigation } from '#/ui/navigation/Navigation';
import { useFocused, useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import type { RouteParams } from '#/ui/navigation/screens';
import { loadGuardarianCoins } from './ramp/coinLists';
import { looks } from './ramp/look';
import type { Visit, Wanted } from './ramp/pages';
import { sells } from './ramp/providers';
import { getURL, getURLAsync } from './ramp/providerUrl';
import { wantedToken } from './ramp/wantedToken';

/**
 * Used wherever a caller names no service.
 */
const buyService: BuyServices = 'Guardarian';

/** Buying and selling coins for money, on the pages of outside providers. */
export function useBuy(loadLists = true) {
  const { theme } = useTheme();
  const navigation = useScreenNavigation();
  const Guardarian = useAppSelector(({ userToken }) => userToken.guardarianCoins);
  const ChangeNow = useAppSelector(({ userToken }) => userToken.changeNowCoins);
  const { alone, isBusy } = useAlone();

  // After a failure it is loaded again when the next screen opens, or this one comes back to the front.
  const isListWanted = useFocused() && loadLists && !Guardarian;
  // The timer puts the load after the current work, and the cleanup cancels it if the screen loses
  // focus before it fires. The only dependency is a boolean: a failed load leaves it true, so the
  // effect doesn't run again at once and can't loop.
  useEffect(() => {
    if (!isListWanted) return;
    const timer = setTimeout(() => void loadGuardarianCoins());
    return () => clearTimeout(timer);
  }, [isListWanted]);

  // Uses the lists of the current render, so the answer can change once a list arrives.
  const canBuy = (token: UserToken, service = buyService) => sells(service, token, { Guardarian, ChangeNow });

  /** Opens a provider's page with the selected token, or with another one if the provider doesn't sell it. */
  const buyNavigate = useCallback(
    (token?: UserToken | null, service = buyService, isBuy = true) =>
      alone(async () => {
        // Awaited before `wantedToken` picks the token, so that the choice is made after loading
        // has ended. Other services don't wait for this list.
        if (service === 'Guardarian') await loadGuardarianCoins();
        const url = await getURLAsync(service, visitFor(wantedToken(token, service), theme), isBuy);
        // The user may have left the screen meanwhile.
        if (url && navigation?.isFocused()) Navigation.goToIFRAME(navigation, pageOf(service, url, isBuy));
      }),
    [alone, navigation, theme],
  );

  // `getURL` takes the token as given and waits for nothing, whereas `buyNavigate` may switch to
  // another token.
  return {
    /** The default provider. */
    buyService,
    canBuy,
    // Selling is offered for Guardarian alone, with the same test as buying. `canBuy` needs no
    // service here, as its default is the one just checked.
    canSell: (token: UserToken, service = buyService) => service === 'Guardarian' && canBuy(token),
    getURL: (token: UserToken, service = buyService, isBuy = true) => getURL(service, visitFor(token, theme), isBuy),
    buyNavigate,
    /** A provider's page is being requested. */
    isOpening: isBusy,
  };
}

/**
 * Theme is passed in because it comes from a hook. The rest is read from the app's state on each
 * call, which is why `buyNavigate` doesn't list it as a dependency.
 */
const visitFor = (token: Wanted, theme: ThemeEntry): Visit => ({
  token,
  theme,
  wallet: currentWallet(),
  tokens: activeTokens(),
  currency: currentCur(),
  language: getLangSy(),
  isStaging: isStaging(),
});

/**
 * Builds the page screen's parameters. UniRamp appears under its own name in the prefix, the
 * others under `ZEMRA_RAMP_NAME`. Fields of `looks[service]` replace equal ones above them, but
 * not `modalData`, which comes later.
 */
function pageOf(service: BuyServices, url: string, isBuy: boolean): RouteParams['IFRAME_SCREEN'] {
  const { Buy, Sell, OK, service_notice, service_country_limitation } = currentTexts();
  return {
    prefixHeading: `${service === 'UniRamp' ? service : ZEMRA_RAMP_NAME} (${isBuy ? Buy : Sell})`,
    mainHeading: service,
    url,
    service,
    ...looks[service],
    modalData: {
      title: service_notice,
      description: service_country_limitation,
      positive: OK,
      icon: ImageUri.priorityHighIcon,
      isVisibleModal: true,
    },
  };
}
