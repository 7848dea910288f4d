/*
 * Turns a transaction hash and a coin type into an explorer page with a heading, and hands both to
 * the navigation. Without a hash or a coin type it does nothing.
 */
import { getChainId, getTransactionVisitedUrl } from '#/foundation/config';
import { stateStore } from '#/foundation/store/stateStore';
import { fluent } from '#/i18n/fluent';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';

/** Opens a transaction's page in the chain's explorer, inside the app. */
export function goToExplorerIFrame(
  navigation: StackNavigation,
  txHash: string | undefined,
  coinType: number | undefined,
): void {
  // Bitcoin's coin type is 0.
  if (!txHash || coinType === undefined) return;
  // Read at each call, so the page follows the current language and environment.
  const { chain, lang, staging } = stateStore.getState();
  Navigation.goToIFRAME(navigation, {
    url: getTransactionVisitedUrl(txHash, getChainId(coinType, staging.isStaging)),
    mainHeading: fluent(`# ${lang.langData.langText.Explorer}`, chain.allChainsServer[coinType]?.name),
    externalLink: true,
  });
}
