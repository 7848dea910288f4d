/*
 * Turns tokens into list rows for the picker, each wrapped in `lazyRow` as a function that builds
 * it. In a swap, every row is checked against the token on the other side, and the result decides
 * both its look and what a tap does. Missing tokens give an empty list.
 */
import { useMemo } from 'react';
import { ImageUri } from '#/assets/pictures';
import { useChain } from '#/foundation/services/useChain';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import { showToast } from '#/foundation/toast';
import type { UserToken } from '#/foundation/types';
import { useTheme } from '#/ui/atoms/useTheme';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { TokenButton } from '#/ui/lists/TokenButton';
import { lazyRow } from '../lib/lazyRow';
import type { PickerMode } from './modes';
import { swapProblem } from './swapProblem';

interface PickerRows {
  tokens: readonly UserToken[] | undefined;
  mode: PickerMode;
  swapProtocol: string | undefined;
  choose: (token: UserToken) => void;
}

/** Rows of tokens to pick from. Tokens that can't be swapped are faded, and a tap tells why. */
export function usePickerRows({ tokens, mode, swapProtocol: protocol, choose }: PickerRows): readonly listButtonObj[] {
  const { isServer, swapSide } = mode;
  const { colors } = useTheme();
  const { langText } = useLang();
  const { allChainsServer } = useChain();
  const { curSign, curRate } = useCur();
  // Choosing the "from" side compares with `toToken`, and any other mode reads `fromToken`.
  // Outside a swap the value has no effect, because the check below is skipped.
  const other = useAppSelector(({ userToken }) => userToken[swapSide === 'from' ? 'toToken' : 'fromToken']);
  // `choose` is a dependency, so the caller has to keep it stable, or all rows are made anew on
  // each render.
  return useMemo(
    () =>
      tokens?.map((token) =>
        lazyRow(() => {
          // Undefined outside a swap, so such rows are not faded and a tap always chooses.
          const problem = swapSide && swapProblem({ token, other, protocol });
          const action = () => (problem ? showToast(langText[problem]) : choose(token));
          const row = TokenButton({ colors, token, curSign, curRate, allChainsServer, action });
          // The backend's list has no balances.
          const end = { t3: undefined, t4: undefined, icon: ImageUri.arrowForwardSmall, iconRTL: true };
          // The overrides come after the row's own fields, so the undefined texts blank out the
          // amounts and an arrow takes their place. For the wallet's tokens nothing is overridden.
          return { ...row, ...(isServer && { ...end, tintRightIcon: colors.primaryText }), fade: Boolean(problem) };
        }),
      ) ?? [],
    [tokens, colors, langText, curSign, curRate, allChainsServer, isServer, swapSide, other, protocol, choose],
  );
}
