/*
 * Builds the props of the two token rows in the swap form from the form state passed in. A local
 * helper makes the part that both rows share from one token and its counterpart; each row then
 * spreads that part and adds its own test ids, amount text and change handler. Typing, switching
 * the unit and taking the whole balance all go back to functions of the form, so the rows keep no
 * state of their own.
 */
import { ImageUri } from '#/assets/pictures';
import { tokenListOpenFrom } from '#/foundation/constants';
import { pictureSource } from '#/foundation/display';
import { CoinType } from '#/foundation/enums';
import { numAdj } from '#/foundation/format/numbers';
import { useChain } from '#/foundation/services/useChain';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import type { UserToken } from '#/foundation/types';
import type { SwapListWithInputProps } from '#/ui/inputs/SwapListWithInput';
import { Navigation } from '#/ui/navigation/Navigation';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { swapRounding } from '../lib/defaults';
import type { useSwapForm } from './useSwapForm';

/** The rows to pick the two coins and to type their amounts. */
export function useTokenRows(form: ReturnType<typeof useSwapForm>) {
  const { fromToken, toToken, boxes, entry } = form;
  const { langText } = useLang();
  const { curISO } = useCur();
  const { allChainsServer } = useChain();
  const navigation = useScreenNavigation();

  const common = (
    token: UserToken | undefined,
    other: UserToken | undefined,
    isFrom: 'fromSwapTokenFrom' | 'fromSwapTokenTo',
  ) => {
    const icon = token && allChainsServer[token.blockChain]?.icon;
    // Both pictures are needed as a pair: if the token has no logo or its chain has no known icon,
    // the row shows the placeholder alone.
    const pictures =
      token?.logoURI && icon ? { img: pictureSource(token.logoURI), imgS: pictureSource(icon) } : undefined;
    return {
      ...(pictures ?? { img: ImageUri.logoPlaceholderCircle }),
      t1: token?.symbol.toUpperCase() ?? langText.select_token,
      // The counterpart picks the protocol for the token list: 'change now' if it is on Bitcoin,
      // else 'lifi', also while no counterpart is chosen.
      t1Action: () =>
        Navigation.goToActiveTokens(navigation, {
          isFrom: tokenListOpenFrom[isFrom],
          swapProtocol: other?.blockChain === CoinType.BITCOIN ? 'change now' : 'lifi',
        }),
      t2: `${token?.name.toUpperCase() ?? ''}\n${langText.Balance} ${numAdj.c(token?.bal, swapRounding)}`,
      t3FontSize: 24,
      tearDropLabel: entry.isFiat ? curISO : undefined,
      tearDropLabelAction: form.toggleFiat,
    };
  };
  const topButton: SwapListWithInputProps = {
    ...common(fromToken, toToken, 'fromSwapTokenFrom'),
    testId: 'swap_from_token',
    t3TestId: 'swap_from_amount',
    t3Value: boxes?.fromText ?? '',
    t3ChangeText: form.type('from'),
    t4: boxes?.fromCaption,
    t4Action: form.toggleFiat,
    maxAction: form.takeAll,
  };
  // The tokens trade places here, so the Bitcoin check above looks at the coin given.
  const bottomButton: SwapListWithInputProps = {
    ...common(toToken, fromToken, 'fromSwapTokenTo'),
    testId: 'swap_to_token',
    t3TestId: 'swap_to_amount',
    t3Value: boxes?.toText ?? '',
    t3ChangeText: form.type('to'),
    t4: boxes?.toCaption,
    tearDropLabelBottom: true,
  };
  return { topButton, bottomButton };
}
