import { useChainsFilter } from '#/ui/dialogs/useChainsFilter';
import type { ScreenProps } from '#/ui/navigation/screens';
import { CataloguePicker } from '../picker/CataloguePicker';
import { modeOf } from '../picker/modes';
import { WalletPicker } from '../picker/WalletPicker';

interface TokensListParams {
  /** The screen that opened the picker: one of `tokenListOpenFrom`. */
  isFrom: string;
  /** "change now" when the other side of the swap is on Bitcoin. */
  swapProtocol: string;
}

/** The token picker of the whole app. */
export default function TokensList({ navigation, route }: ScreenProps<TokensListParams>) {
  const { isFrom, swapProtocol } = route.params ?? {};
  const mode = modeOf(isFrom);
  const props = { navigation, mode, swapProtocol, filter: useChainsFilter() };
  return mode.isServer ? <CataloguePicker {...props} /> : <WalletPicker {...props} />;
}
