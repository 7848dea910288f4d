import { darkModeCheck } from '#/foundation/phone';
import { loadData } from '#/foundation/storage/cache';
import { darkThemeIndex, lightThemeIndex } from '#/ui/atoms/themes';

/** The theme that matches the phone's dark mode, until the user's choice is loaded. */
export const systemTheme = (): number => (darkModeCheck() === 'dark' ? darkThemeIndex : lightThemeIndex);

/** The stored choice between light and dark. Any other theme is replaced by the phone's mode. */
const themeAtStart = (kept: number | undefined): number =>
  kept === darkThemeIndex || kept === lightThemeIndex ? kept : systemTheme();

/** Applies the stored theme. If it can't be read, it is not overwritten. */
export async function updateTheme(toggleTheme: (index: number) => void): Promise<void> {
  try {
    toggleTheme(themeAtStart(await loadData('ThemeSelected')));
  } catch (error) {
    console.debug('The theme could not be read', error);
  }
}
