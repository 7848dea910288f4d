import type { StackNavigation } from '#/ui/navigation/screens';

/** What the vault needs to open a pending link after the unlock. The shell fills it in at the start. */
export interface LinkService {
  /** Opens the link's screen. False when there was nothing to open, or the link was opened before. */
  processDeepLink(request: { navigation: StackNavigation; deepLinkRef: string; isAutoNav: boolean }): Promise<boolean>;
  /** Takes the link that was stored before the unlock. */
  retrieveDeepLink(): Promise<string | undefined>;
}

const none: LinkService = { processDeepLink: async () => false, retrieveDeepLink: async () => undefined };
let current = none;

export const setLinkService = (service: LinkService): void => void (current = service);
export const linkService = (): LinkService => current;
