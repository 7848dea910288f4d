import type { ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { ar } from './ar';
import { en } from './en';
import type { Phrases } from './fluent';
import type { LangText } from './keys';
import { ru } from './ru';
import { tr } from './tr';
import { ur } from './ur';

export interface LangData {
  icon: ImageSourcePropType;
  langName: string;
  langNameNative: string;
  langText: LangText;
  /** Joined texts that need words of their own. */
  phrases?: Phrases;
  RTL: boolean;
}

export type LangCode = 'en' | 'ru' | 'tr' | 'fr' | 'id' | 'ur' | 'ar';

/** The interface's languages, in the order in which the language list shows them. */
export const AppLangObj: Record<LangCode, LangData> = {
  en: { icon: ImageUri.englishIcon, langName: 'English', langNameNative: 'English', langText: en, RTL: false },
  ru: { icon: ImageUri.russianIcon, langName: 'Russian', langNameNative: 'Русский', langText: ru, RTL: false },
  tr: { icon: ImageUri.turkishIcon, langName: 'Turkish', langNameNative: 'Türkçe', langText: tr, RTL: false },
  fr: { icon: ImageUri.frenchIcon, langName: 'French', langNameNative: 'Français', langText: en, RTL: false },
  id: {
    icon: ImageUri.indonesianIcon,
    langName: 'Indonesian',
    langNameNative: 'Bahasa Indonesia',
    langText: en,
    RTL: false,
  },
  ur: { icon: ImageUri.urduIcon, langName: 'Urdu', langNameNative: 'اردو', langText: ur, RTL: true },
  ar: { icon: ImageUri.arabicIcon, langName: 'Arabic', langNameNative: 'العربية', langText: ar, RTL: true },
};
