interface Bars {
  showTopNav?: boolean;
  hideHeading?: boolean;
  hideFooterNav?: boolean;
}

/** The screen height that the page heights are made for. */
const usualScreen = 844;

/** The height of a web page between the bars. It shrinks on low screens, so that only the page scrolls. */
export function pageHeight({ showTopNav, hideHeading, hideFooterNav }: Bars, screen: number): number {
  const height = 575 + (showTopNav ? 0 : 65) + (hideHeading ? 60 : 0) + (hideFooterNav ? 75 : 0);
  return height - Math.max(0, usualScreen - screen);
}
