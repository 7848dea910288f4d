/*
 * Routes the text of a scanned code back to the screen that asked for it. handBack closes the
 * scanner, then looks up the opener's route name in a table of functions, each of which passes the
 * text under the parameter its screen expects. A link goes through the store and an import secret
 * through importedText, so neither becomes a route parameter.
 */
import { ROOT } from '#/foundation/routes';
import { setDeepLinkRedux } from '#/foundation/store/sections/links';
import { stateStore } from '#/foundation/store/stateStore';
import { Navigation } from '#/ui/navigation/Navigation';
import type { RouteParams, StackNavigation } from '#/ui/navigation/screens';
import { importedText } from '#/vault/importedText';

type ScanParams = RouteParams['QR_CODE_SCAN'];
type Taker = (stack: StackNavigation, text: string, data: ScanParams['data']) => void;

const takers: Readonly<Record<string, Taker>> = {
  [ROOT.SEND_TOKEN]: (stack, walletAddress) => Navigation.goToSendToken(stack, { walletAddress }),
  [ROOT.ADD_CONTACT]: (stack, walletAddress) => Navigation.goToAddContact(stack, { walletAddress }),
  [ROOT.ADD_CUSTOM_TOKEN]: (stack, tokenAddress) => Navigation.goToAddCustomToken(stack, { tokenAddress }),
  [ROOT.NFT_SEND_TO]: Navigation.goToNFTSendTo,
  [ROOT.WALLET_CONNECT]: (stack, link) => {
    // Dispatched before navigating, so the link is already in the store when the screen opens.
    stateStore.dispatch(setDeepLinkRedux(link));
    Navigation.goToWalletConnect(stack);
  },
  // It can be a phrase or a key, so it is handed over in memory.
  [ROOT.IMPORT_WALLET_INPUT]: (stack, secret, data) =>
    Navigation.goToImportWalletInput(stack, {
      importType: 'recoveryPhrase',
      ...data,
      importString: importedText.put(secret),
    }),
  // The opener's data is spread first, so the new scannedAddress replaces one that data may
  // already hold.
  [ROOT.PUREVIA_PORTFOLIO_IMPORT_WALLET]: (stack, scannedAddress, data) =>
    Navigation.goToPortfolioImportWallet(stack, { ...data, scannedAddress }),
};

/** Closes the scanner and passes the text to the screen that opened it. */
export function handBack(stack: StackNavigation, { isFrom = '', data }: ScanParams, text: string): void {
  if (stack.canGoBack()) stack.pop();
  // An opener without an entry gets nothing: the scanner closes and the text is dropped.
  takers[isFrom]?.(stack, text, data);
}
