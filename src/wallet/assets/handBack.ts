import { ROOT } from '#/foundation/routes';
import { setDeepLinkRedux } from '#/foundation/store/sections/links';
import { stateStore } from '#/foundation/store/stateStore';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { importedText } from '#/vault/importedText';

export interface ScanParams {
  /** The route that gets the text. */
  isFrom: string;
  /** What to look for. */
  description: string;
  /** Goes back with the text to those who need it. */
  data: object;
}

type Taker = (stack: StackNavigation, text: string, data?: object) => void;

const takers: Readonly<Record<string, Taker>> = {
  [ROOT.SEND_TOKEN]: (stack, walletAddress) => Navigation.goToSendToken(stack, { walletAddress }),
  [ROOT.ADD_CONTACT]: (stack, walletAddress) => Navigation.goToAddContact(stack, { walletAddress }),
  [ROOT.ADD_CUSTOM_TOKEN]: (stack, tokenAddress) => Navigation.goToAddCustomToken(stack, { tokenAddress }),
  [ROOT.NFT_SEND_TO]: Navigation.goToNFTSendTo,
  [ROOT.WALLET_CONNECT]: (stack, link) => {
    stateStore.dispatch(setDeepLinkRedux(link));
    Navigation.goToWalletConnect(stack);
  },
  // It can be a phrase or a key.
  [ROOT.IMPORT_WALLET_INPUT]: (stack, secret, data) =>
    Navigation.goToImportWalletInput(stack, {
      importType: 'recoveryPhrase',
      ...data,
      importString: importedText.put(secret),
    }),
  [ROOT.PUREVIA_PORTFOLIO_IMPORT_WALLET]: (stack, scannedAddress, data) =>
    Navigation.goToPortfolioImportWallet(stack, { ...data, scannedAddress }),
};

/** Closes the scanner and gives the text to the screen that wanted it. */
export function handBack(stack: StackNavigation, { isFrom = '', data }: Partial<ScanParams>, text: string): void {
  if (stack.canGoBack()) stack.pop();
  takers[isFrom]?.(stack, text, data);
}
