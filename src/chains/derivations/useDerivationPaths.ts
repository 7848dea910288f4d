import { useEffect } from 'react';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useTheme } from '#/ui/atoms/useTheme';
import { derivationsList, selectionOf, type DerivationRow, type DerivationsList } from './rows';

/**
 * The rows of a radio list for choosing one address of a phrase. `getPaths` and its companions in `loadChains()` return
 * the choices. As long as nothing is selected, the default is selected without a tap.
 */
export function useDerivationPaths(list: DerivationsList): DerivationRow[] {
  const { langText } = useLang();
  const { curSign, curRate } = useCur();
  const { colors } = useTheme();
  const { chainType, pathDataSelected, selectedPath, onPathSelection } = list;
  const standard = selectedPath === undefined ? pathDataSelected?.find((choice) => choice.default) : undefined;

  useEffect(() => {
    if (standard) onPathSelection(selectionOf(standard, chainType));
  }, [standard, chainType, onPathSelection]);

  return derivationsList(list, { langText, curSign, curRate, tint: colors.primaryText });
}
