import { useEffect, useEffectEvent } from 'react';
import { onBackKey } from '#/platform/backKey';
import { useFocused } from '../navigation/ScreenNavigation';

/** While something is open on the screen in front, the back key closes that instead of leaving the screen. */
export function useBackToClose(isOpen: boolean, close: (() => void) | undefined): void {
  const takesBack = useFocused() && isOpen && close !== undefined;
  const onKey = useEffectEvent(() => close?.());
  useEffect(() => {
    if (!takesBack) return undefined;
    return onBackKey(() => {
      onKey();
      return true;
    });
  }, [takesBack]);
}
