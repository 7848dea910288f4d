import type { en } from './en';

export type TextKey = keyof typeof en;

/** A language's texts: the same keys in every language, none missing and none misspelt. */
export type LangText = Record<TextKey, string>;
