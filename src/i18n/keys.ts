import type { en } from './en';

export type TextKey = keyof typeof en;

/** The texts of a language. A missing or misspelt key is a compile error. */
export type LangText = Record<TextKey, string>;
