import { records } from '#/foundation/api/records';
import type { LangText } from '#/i18n/keys';
import type { FooterNavTypes } from '../navigation/screens';
import type { TopNavBarParm } from './navParts';

/** The name of a screen in analytics. Headings with several parts don't count. */
export const screenNameOf = ({ prefixHeading = '', mainHeading }: TopNavBarParm = {}): string =>
  `${prefixHeading}_${typeof mainHeading === 'string' ? mainHeading : ''}`;

interface Bars {
  headingBar?: TopNavBarParm;
  topBar?: string | TopNavBarParm;
  topBarAdd?: TopNavBarParm;
}

/**
 * The first heading of a bar as one text. A main heading can have several parts, which are joined if there is no
 * heading above them: "Fendox by Zemra". No error boundary is around this, so damaged parts are left out.
 */
const textOf = ({ mainHeading = '', prefixHeading, subHeading }: TopNavBarParm): string | undefined =>
  typeof mainHeading === 'string'
    ? mainHeading || prefixHeading || subHeading
    : prefixHeading ||
      records(mainHeading)
        .map(({ text }) => text)
        .join(' ');

/** A screen's name for screen readers: its first heading from the top, unless it has another name. */
export const headingOf = ({ headingBar, topBar, topBarAdd }: Bars): string | undefined =>
  [headingBar, typeof topBar === 'object' ? topBar : undefined, topBarAdd]
    .filter((bar) => bar !== undefined && isBar(bar))
    .map((bar) => bar && textOf(bar))
    .find(Boolean);

/** Whether a bar has anything to show. */
export const isBar = (bar: TopNavBarParm): boolean =>
  !bar.hideHeadingBar &&
  Boolean(bar.leftIcon || bar.rightIcon || bar.prefixHeading || bar.mainHeading || bar.subHeading);

/** The space below a bar. */
export const spaceUnder = (bar: TopNavBarParm): number => (bar.shortHeadingBar ? 8 : 24);

interface Environment {
  isStaging: boolean | undefined;
  /** Undefined until it is known. */
  isOnline: boolean | undefined;
  appVersion: string;
}

/** The text above the top of a frame. Empty in production while online. */
export function noticeText({ isStaging, isOnline, appVersion }: Environment, { Offline, Online }: LangText): string {
  const environment = isStaging ? `Staging BE | App v${appVersion}` : '';
  const connection = isOnline === false ? Offline : isStaging ? Online : '';
  return [environment, connection].filter(Boolean).join(' | ');
}

interface Space {
  footerBarSelection?: FooterNavTypes;
  isKeyboardVisible: boolean;
  loadsMore: boolean;
}

/** Space below a frame's content. */
export function spaceBelow({ footerBarSelection, isKeyboardVisible, loadsMore }: Space): number {
  if (footerBarSelection === 'hide') return 24;
  if (isKeyboardVisible) return 200;
  return loadsMore ? 120 : 32;
}

const defaultPauseMs = 2000;

/** Throttles loading more. The first pause starts at once. */
export function createThrottle(now: () => number = Date.now) {
  let last = now();
  return (pauseMs: number | undefined): boolean => {
    if (now() - last <= (pauseMs || defaultPauseMs)) return false;
    last = now();
    return true;
  };
}
