import { useEffect, useEffectEvent } from 'react';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import { onBackKey } from '#/platform/backKey';
import { useScreenNavigation } from '../navigation/ScreenNavigation';
import type { StackNavigation } from '../navigation/screens';

export interface BackControl {
  /** While it is on, the key only shows a note. */
  preventDefaultBack?: boolean;
  message?: string;
  /** What the key does instead of leaving the screen. */
  customBackNav?: () => void;
  navigation?: StackNavigation;
}

/**
 * Takes over the phone's back key while the screen is in front. Covered screens stay mounted, and one may even come
 * later than the screen that covers it, so the order of listening doesn't tell whose key it is. Where no screen takes
 * it, the navigator steps back.
 */
export function useBackControl({ preventDefaultBack, message, customBackNav, ...options }: BackControl = {}) {
  const { langText } = useLang();
  const screen = useScreenNavigation();
  const navigation = options.navigation ?? screen;

  const onBackPress = (): void => {
    if (preventDefaultBack) showToast(message ?? langText.please_wait_awhile_note);
    else if (customBackNav) customBackNav();
    else navigation?.goBack();
  };
  const onKey = useEffectEvent((): boolean => {
    if (screen?.isFocused() === false) return false;
    // On a screen that stands alone the key leads out of the app.
    if (!preventDefaultBack && !customBackNav && navigation?.canGoBack() === false) return false;
    onBackPress();
    return true;
  });
  useEffect(() => onBackKey(() => onKey()), []);
  return { onBackPress };
}
