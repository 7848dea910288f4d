import { darkModeCheck } from '#/foundation/phone';
import { loadData } from '#/foundation/storage/cache';
import { darkThemeIndex, lightThemeIndex } from '#/ui/atoms/themes';

/** What fits the phone, until the user's choice has been read. */
export const systemTheme = (): number => (darkModeCheck() === 'dark' ? darkThemeIndex : lightThemeIndex);

/** The kept choice between day and night; any other theme gives way to what fits the phone. */
const themeAtStart = (kept: number | undefined): number =>
  kept === darkThemeIndex || kept === lightThemeIndex ? kept : systemTheme();

/** Applies it. While the choice can't be read, nothing is written in its place. */
export async function updateTheme(toggleTheme: (index: number) => void): Promise<void> {
  try {
    toggleTheme(themeAtStart(await loadData('ThemeSelected')));
  } catch (error) {
    console.debug('The theme could not be read', error);
  }
}
