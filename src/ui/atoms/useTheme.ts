import { createContext, use } from 'react';
import { Themes, type ThemeColors, type ThemeEntry } from './themes';

export interface ThemeValue {
  theme: ThemeEntry;
  /** Changes to the theme with this index, and saves the choice. */
  toggleTheme: (index?: number) => void;
}

export const [startTheme] = Themes;

/** Outside the provider, the first theme applies. */
export const Theme = createContext<ThemeValue>({ theme: startTheme, toggleTheme: () => undefined });

export function useTheme(): ThemeValue & { colors: ThemeColors } {
  const { theme, toggleTheme } = use(Theme);
  return { colors: theme.colors, theme, toggleTheme };
}

/** The given colours, else the theme's. */
export const useColors = (own?: ThemeColors): ThemeColors => {
  const { theme } = use(Theme);
  return own ?? theme.colors;
};
