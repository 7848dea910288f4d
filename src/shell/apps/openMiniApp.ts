import { currentTexts, currentWallet } from '#/foundation/appState';
import { showToast } from '#/foundation/toast';
import type { StackNavigation } from '#/ui/navigation/screens';
import type { AppEntry, BuyNavigate } from './catalogue';

export function openMiniApp(navigation: StackNavigation, { open, evmOnly }: AppEntry, buyNavigate: BuyNavigate): void {
  // Ignores a second tap, when the next screen is in front already.
  if (!navigation.isFocused()) return;
  if (!evmOnly || currentWallet()?.addressEVM) open(navigation, buyNavigate);
  else showToast(`${evmOnly} ${currentTexts().app_requires_evm_note}`);
}
