import type { StackNavigation } from '#/ui/navigation/screens';

/** Opens deep links that wait for the unlock. Dependency injection: the shell provides the functions at start. */
export interface LinkService {
  /** Opens the link's screen. False when there was nothing to open, or the link was opened already. */
  processDeepLink(request: { navigation: StackNavigation; deepLinkRef: string; isAutoNav: boolean }): Promise<boolean>;
  /** Returns the link stored before the unlock, and forgets it. */
  retrieveDeepLink(): Promise<string | undefined>;
}

const none: LinkService = { processDeepLink: async () => false, retrieveDeepLink: async () => undefined };
let current = none;

export const setLinkService = (service: LinkService): void => void (current = service);
export const linkService = (): LinkService => current;
