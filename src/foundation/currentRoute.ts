let current: string | undefined;

/** The route in front, as the navigator last reported it. */
export const getCurrentRoute = (): string | undefined => current;

export const setCurrentRoute = (name: string | undefined): void => void (current = name);
