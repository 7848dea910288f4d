import { isDark, type ThemeColors } from './themes';

const shadow = (place: string, light: number, dark: number) => (colors: ThemeColors) => ({
  boxShadow: `${place} rgba(0, 0, 0, ${isDark(colors) ? dark : light})`,
});

/** Shadows. A box has a shadow or a border, not both. */
export const cardShadow = shadow('2px 2px 6px', 0.1, 0.35);
export const raisedShadow = shadow('2px 4px 10px', 0.18, 0.5);
export const buttonShadow = shadow('0px 2px 4px', 0.2, 0.4);
