/**
 * Links open screens of the app's own stack (`src/shell/links`). The router has one page and stays on it: otherwise each
 * link would put a second app on top of the first.
 */
export const redirectSystemPath = ({ initial }: { path: string; initial: boolean }): string | null =>
  initial ? '/' : null;
