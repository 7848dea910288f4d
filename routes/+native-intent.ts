/**
 * Ignores deep links in the router. They open screens of the app's own stack (`src/shell/links`); here each link would
 * open a second app on top of the first.
 */
export const redirectSystemPath = ({ initial }: { path: string; initial: boolean }): string | null =>
  initial ? '/' : null;
