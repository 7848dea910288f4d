import { en } from '#/i18n/en';
import type { LangText } from '#/i18n/keys';

/** A small word of a slogan. The other languages' texts do without it. */
export const onlyEnglish = (word: string, langText: LangText): string => (langText === en ? word : '');
