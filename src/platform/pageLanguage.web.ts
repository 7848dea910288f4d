/** Sets the page's language, by which screen readers choose their voice. */
export const setPageLanguage = (code: string): void => void (document.documentElement.lang = code);
