import { useEffect, useEffectEvent } from 'react';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import { onBackKey } from '#/platform/backKey';
import { useScreenNavigation } from '../navigation/ScreenNavigation';
import type { StackNavigation } from '../navigation/screens';

export interface BackControl {
  /** While it is on, the key only shows a message. */
  preventDefaultBack?: boolean;
  message?: string;
  /** Replaces leaving the screen. */
  customBackNav?: () => void;
  navigation?: StackNavigation;
}

/**
 * Handles the phone's back key while the screen is in front. Covered screens stay mounted, and can even be rendered
 * after the one in front, so the order of the listeners doesn't matter. If no screen handles the key, the navigator
 * goes back.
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
    // On a screen without others below, the key leaves the app.
    if (!preventDefaultBack && !customBackNav && navigation?.canGoBack() === false) return false;
    onBackPress();
    return true;
  });
  useEffect(() => onBackKey(() => onKey()), []);
  return { onBackPress };
}
