/*
 * Sends the user to one of two pickers: modeOf turns isFrom into a mode, and its isServer flag
 * chooses. Both get identical props, including the chains filter, whose hook runs before the
 * branch.
 */
import { useChainsFilter } from '#/ui/dialogs/useChainsFilter';
import type { ScreenProps } from '#/ui/navigation/screens';
import { CataloguePicker } from '../picker/CataloguePicker';
import { modeOf } from '../picker/modes';
import { WalletPicker } from '../picker/WalletPicker';

/** The token picker of the whole app. */
export default function TokensList({ navigation, route }: ScreenProps<'TOKENS_LIST'>) {
  const { isFrom, swapProtocol } = route.params ?? {};
  const mode = modeOf(isFrom);
  const props = { navigation, mode, swapProtocol, filter: useChainsFilter() };
  return mode.isServer ? <CataloguePicker {...props} /> : <WalletPicker {...props} />;
}
