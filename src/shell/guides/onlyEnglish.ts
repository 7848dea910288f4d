import { en } from '#/i18n/en';
import type { LangText } from '#/i18n/keys';

/** A word of a slogan that only English needs; empty in other languages. */
export const onlyEnglish = (word: string, langText: LangText): string => (langText === en ? word : '');
