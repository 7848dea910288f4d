/** Analytics events and error reports, sent in the background. Failures are only logged. */
import { crashReporter, logEvent, type EventParams } from '#/platform/analytics';
import { isIOS } from '#/platform/device';

const platform = isIOS ? 'IOS' : 'ANDROID';

/** Converts a name for the analytics service, which takes at most 39 of A-Z, 0-9 and "_". */
const convertText = (text: string): string =>
  text
    .toUpperCase()
    .replaceAll('_', '__')
    .replaceAll(' ', '_')
    .replace(/[^A-Z0-9_]/g, 'x')
    .slice(0, 39);

export const analyticsLog = {
  convertText,
  // A screen without a name is not logged. `params` is spread last, so a `screen_class` in it
  // would replace the one built here.
  screenName: ({ name, type, params }: { name?: string; type: string; params?: EventParams }): void => {
    if (!name) return;
    // The prefix is converted too and counts towards the 39 characters. "SCREEN_IOS_" becomes
    // "SCREEN__IOS__", which takes 13 and leaves 26 for the name.
    void logEvent(convertText(`SCREEN_${platform}_${name}`), { screen_class: `VIEW_${convertText(type)}`, ...params });
  },
  eventName: (name?: string, params?: EventParams): void => {
    if (name) void logEvent(convertText(`EVENT_${platform}_${name}`), params);
  },
};

export interface ErrorReport {
  screenIdentifier: string;
  error: unknown;
  /** Never a secret. */
  data?: string;
}

export const crashError = {
  start: crashReporter.setUser,
  attributes: crashReporter.setAttributes,
  enable: crashReporter.enable,
  forget: crashReporter.forget,
  log: async ({ screenIdentifier, error, data = '' }: ErrorReport): Promise<void> => {
    const name = convertText(screenIdentifier);
    // Anything can be thrown, not just an Error. Such a value has no message or stack here, so its
    // reason becomes UNKNOWN_REASON, while its text still reaches the record through
    // `String(error)`.
    const { message, stack = '' } = error instanceof Error ? error : { message: '' };
    // The three calls run in order, and a rejection skips those after it.
    await crashReporter.log(`${name}_ERROR`);
    await crashReporter.record(error instanceof Error ? error : new Error(String(error)));
    await crashReporter.setAttributes({
      screenIdentifier: name,
      reason: message || 'UNKNOWN_REASON',
      error: stack,
      data,
    });
  },
};
