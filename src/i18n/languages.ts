/*
 * Keeps the app's languages and loads their texts. Names, icons and writing directions are bundled
 * at once, so a language list needs no text table; the texts come through dynamic imports. English
 * is the exception: it is imported statically and passed to `speak` as soon as this module is
 * evaluated. `loadLanguage` joins both halves into one `LangData`.
 */
import type { ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { en, phrases } from './en';
import { speak, type Phrases } from './fluent';
import type { LangText } from './keys';

interface LangTexts {
  langText: LangText;
  /** Wordings for texts that are joined from several keys: see `fluent`. */
  phrases?: Phrases;
}

interface LangNames {
  icon: ImageSourcePropType;
  langName: string;
  langNameNative: string;
  RTL: boolean;
}

export interface LangData extends LangNames, LangTexts {}

/**
 * A new code needs an entry in both `AppLangObj` and `texts`; as records over this type, they
 * don't compile without it.
 */
export type LangCode = 'en' | 'ru' | 'tr' | 'fr' | 'id' | 'ur' | 'ar';

/** The app's languages, in the order of the language list. */
export const AppLangObj: Record<LangCode, LangNames> = {
  en: { icon: ImageUri.englishIcon, langName: 'English', langNameNative: 'English', RTL: false },
  ru: { icon: ImageUri.russianIcon, langName: 'Russian', langNameNative: 'Русский', RTL: false },
  tr: { icon: ImageUri.turkishIcon, langName: 'Turkish', langNameNative: 'Türkçe', RTL: false },
  fr: { icon: ImageUri.frenchIcon, langName: 'French', langNameNative: 'Français', RTL: false },
  id: { icon: ImageUri.indonesianIcon, langName: 'Indonesian', langNameNative: 'Bahasa Indonesia', RTL: false },
  ur: { icon: ImageUri.urduIcon, langName: 'Urdu', langNameNative: 'اردو', RTL: true },
  ar: { icon: ImageUri.arabicIcon, langName: 'Arabic', langNameNative: 'العربية', RTL: true },
};

/** The language until the user's choice is loaded. */
export const english: LangData = { ...AppLangObj.en, langText: en, phrases };
speak(english);

/** Loaded on demand: seven tables would be a quarter of the first load. */
const texts: Record<LangCode, () => Promise<LangTexts>> = {
  // Already bundled, so nothing is imported; `async` only gives it the same type as the others.
  en: async () => english,
  // The path is written out in each line, because the bundler has to know it at build time.
  ru: () => import('./ru').then(({ ru: langText, phrases }) => ({ langText, phrases })),
  tr: () => import('./tr').then(({ tr: langText, phrases }) => ({ langText, phrases })),
  fr: () => import('./fr').then(({ fr: langText, phrases }) => ({ langText, phrases })),
  id: () => import('./id').then(({ id: langText, phrases }) => ({ langText, phrases })),
  ur: () => import('./ur').then(({ ur: langText, phrases }) => ({ langText, phrases })),
  ar: () => import('./ar').then(({ ar: langText, phrases }) => ({ langText, phrases })),
};

/**
 * Rejects if the import fails, without falling back to English. It doesn't call `speak` either.
 */
export const loadLanguage = async (code: LangCode): Promise<LangData> => ({
  ...AppLangObj[code],
  ...(await texts[code]()),
});
