/** Screen readers choose their voice by it. */
export const setPageLanguage = (code: string): void => void (document.documentElement.lang = code);
