interface Bars {
  showTopNav?: boolean;
  hideHeading?: boolean;
  hideFooterNav?: boolean;
}

/** The screen that these heights are for. */
const usualScreen = 844;

/** How high a web page stands among the bars of its screen. On a low screen it shrinks, so that only the page scrolls. */
export function pageHeight({ showTopNav, hideHeading, hideFooterNav }: Bars, screen: number): number {
  const height = 575 + (showTopNav ? 0 : 65) + (hideHeading ? 60 : 0) + (hideFooterNav ? 75 : 0);
  return height - Math.max(0, usualScreen - screen);
}
