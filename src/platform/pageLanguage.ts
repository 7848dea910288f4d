/** Not needed on phones, which have a language setting per app. */
export const setPageLanguage = (_code: string): void => undefined;
