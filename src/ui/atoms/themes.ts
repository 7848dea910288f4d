export interface ThemeColors {
  /** Background of a screen, and text on solid buttons. */
  newThemeBG: string;
  /** The accent. */
  newThemeColor: string;
  /** Raised surfaces: cards, inputs, bars, sheets. */
  shadedBG: string;
  primaryText: string;
  /** Borders and dividers. */
  listBorder: string;
  /** Chips and labels. */
  labelBG: string;
  /** Secondary text. By default the accent. */
  customText?: string;
  redText: string;
  greenText: string;
  orangeText: string;
  whiteText: string;
  clear: string;
}

export interface ThemeEntry {
  type: 'light' | 'dark';
  colors: ThemeColors;
}

const shared = {
  clear: 'transparent',
  redText: '#D26A6A',
  whiteText: '#fff',
  greenText: '#23AF91',
  orangeText: '#ffa500',
  listBorder: '#E3D3BCDE',
};
const day = { ...shared, newThemeBG: '#FFFFFF', shadedBG: '#F5F0E9', primaryText: '#000000', labelBG: '#DDD4C8' };
const night = { ...shared, newThemeBG: '#1A1A1A', shadedBG: '#444343', primaryText: '#ffffff' };

type Own = Partial<ThemeColors> & Pick<ThemeColors, 'newThemeColor'>;
const light = (own: Own): ThemeEntry => ({ type: 'light', colors: { ...day, ...own } });
const dark = (own: Own & Pick<ThemeColors, 'labelBG'>): ThemeEntry => ({ type: 'dark', colors: { ...night, ...own } });

/** In the order of the settings. Add a theme at the end, as the phone stores the index of the chosen one. */
export const Themes: readonly [ThemeEntry, ...ThemeEntry[]] = [
  light({ newThemeBG: '#FEF8EF', newThemeColor: '#E5B897' }),
  light({
    newThemeColor: '#FBEC21',
    shadedBG: '#EFEFEF',
    primaryText: '#29231D',
    listBorder: '#29231D',
    labelBG: '#F0E10A',
    customText: '#828282',
  }),
  light({ newThemeColor: '#8DA3CD' }),
  light({ newThemeBG: '#FFF6F6', newThemeColor: '#E59797' }),
  light({ newThemeColor: '#9EFFC5' }),
  dark({ newThemeColor: '#FEE9CC', labelBG: '#A97C3C' }),
  dark({ newThemeColor: '#FE8A8B', labelBG: '#C15C5D' }),
  dark({ newThemeColor: '#5BB2D8', labelBG: '#337896' }),
];

export const lightThemeIndex = 0;
export const darkThemeIndex = 5;

/** Dark themes have deeper shadows, and fainter lines inside boxes. */
export const isDark = (colors: ThemeColors): boolean => colors.newThemeBG === night.newThemeBG;
