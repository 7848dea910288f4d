/*
 * Holds the current theme in state and hands it, with the function that changes it, to the
 * components below through the `Theme` context. An effect paints the bars whenever the background
 * colour changes, while storing the choice is left to a timer.
 */
import { useCallback, useEffect, useMemo, useState, type ReactNode } from 'react';
import { StatusBar } from 'react-native';
import { saveData } from '#/foundation/storage/cache';
import { paintBars } from '#/platform/bars';
import { Themes } from './themes';
import { startTheme, Theme } from './useTheme';

interface ThemeContextProps {
  children: ReactNode;
  /** The theme until the first screen has restored the saved one. The first theme by default. */
  startIndex?: number;
}

/** Provides the current theme. */
export function ThemeContext({ children, startIndex = 0 }: ThemeContextProps) {
  // An index outside the list falls back to the first theme.
  const [theme, setTheme] = useState(Themes[startIndex] ?? startTheme);

  const toggleTheme = useCallback((index?: number) => {
    const next = index === undefined ? undefined : Themes[index];
    // No index or an unknown one, such as 8 with eight themes, leaves both the screen and the
    // stored choice alone.
    if (!next) return;
    setTheme(next);
    setTimeout(() => void saveData('ThemeSelected', index));
  }, []);

  const ground = theme.colors.newThemeBG;
  useEffect(() => {
    paintBars(ground).catch((error: unknown) => console.log('updateBackground failed', error));
  }, [ground]);

  // The same object is kept until the theme changes; a new one at each render would render every
  // consumer again.
  const value = useMemo(() => ({ theme, toggleTheme }), [theme, toggleTheme]);
  return (
    <Theme value={value}>
      <StatusBar barStyle={theme.type === 'dark' ? 'light-content' : 'dark-content'} />
      {children}
    </Theme>
  );
}
