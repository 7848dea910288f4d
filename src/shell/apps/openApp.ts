/*
 * Opens a mini-app from the screen in front, or shows a toast instead if the app needs an EVM
 * address and the wallet has none.
 */
import { stateStore } from '#/foundation/store/stateStore';
import { showToast } from '#/foundation/toast';
import type { StackNavigation } from '#/ui/navigation/screens';
import type { AppEntry } from './catalogue';

export function openApp(navigation: StackNavigation, { open, evmOnly }: AppEntry): void {
  // A second tap comes when another screen is in front already.
  if (!navigation.isFocused()) return;
  // Read at the moment of the tap, so the current wallet and language count, not those of the last
  // render.
  const { userWallet, lang } = stateStore.getState();
  // `evmOnly` is both the condition and the start of the toast's text.
  if (!evmOnly || userWallet.walletDetail?.addressEVM) open(navigation);
  else showToast(`${evmOnly} ${lang.langData.langText.app_requires_evm_note}`);
}
