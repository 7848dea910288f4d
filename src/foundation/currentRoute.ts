let current: string | undefined;

/** The name of the route on top of the stack, as the navigator last reported it. */
export const getCurrentRoute = (): string | undefined => current;

export const setCurrentRoute = (name: string | undefined): void => void (current = name);
