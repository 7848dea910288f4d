/** Phones know the language of an app's texts from its own setting. */
export const setPageLanguage = (_code: string): void => undefined;
