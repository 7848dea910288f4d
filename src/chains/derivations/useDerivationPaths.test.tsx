/*
 * Runs useDerivationPaths inside a small hook that holds the selection as a screen would. A
 * selection made by the effect goes into that state and renders again, so selecting twice would
 * show up as a second recorded call.
 */
import { renderHook } from '@testing-library/react';
import { Provider } from 'react-redux';
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { stateStore } from '#/foundation/store/stateStore';
import type { DerivationPath } from '#/foundation/types';
import type { PathSelection } from './rows';
import { useDerivationPaths } from './useDerivationPaths';

const choice = (path: number): DerivationPath => ({ path, address: `0x${path}`, balance: '', default: path === 0 });

test('the default is selected once, and an earlier choice stays', () => {
  const onPathSelection = vi.fn<(selection: PathSelection) => void>();
  // The default comes second, so a hook that just took the first choice would fail.
  const pathDataSelected = [choice(1), choice(0)];
  const useScreen = (start?: number) => {
    const [selectedPath, select] = useState<DerivationPath['path'] | undefined>(start);
    // Held in state to stay the same function across renders, because the effect depends on it.
    const [onSelect] = useState(() => (selection: PathSelection) => {
      onPathSelection(selection);
      select(selection.path);
    });
    return useDerivationPaths({
      chainType: 'evm',
      nativeToken: undefined,
      pathDataSelected,
      selectedPath,
      onPathSelection: onSelect,
    });
  };
  const wrapper = ({ children }: React.PropsWithChildren) => <Provider store={stateStore}>{children}</Provider>;
  const { result, rerender } = renderHook(() => useScreen(), { wrapper });
  rerender();
  expect(result.current).toHaveLength(2);
  expect(onPathSelection.mock.calls).toEqual([[{ path: 0, chainType: 'evm', address: '0x0', balance: '' }]]);

  // Path 1 is selected from the start, so the default 0 must not replace it.
  renderHook(() => useScreen(1), { wrapper });
  expect(onPathSelection).toHaveBeenCalledTimes(1);
});
