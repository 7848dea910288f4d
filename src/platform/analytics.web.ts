/**
 * Offers the same calls as the phone's analytics and crash reporting, but only prints them, so
 * callers need no check for the platform. No state is kept between calls.
 */
export type EventParams = Record<string, string | number | boolean>;

// Browsers have no such services. The console shows what a phone would send.

export const logEvent = async (name: string, params: EventParams = {}): Promise<void> =>
  console.debug('event', name, params);

export const crashReporter = {
  // Only prints the choice: log and record still print after enable(false).
  enable: async (on: boolean): Promise<void> => console.debug('crash reports', on ? 'on' : 'off'),
  forget: async (): Promise<void> => console.debug('crash reports forgotten'),
  setUser: async (id: string): Promise<void> => console.debug('crash reports of', id),
  setAttributes: async (attributes: Record<string, string>): Promise<void> =>
    console.debug('crash attributes', attributes),
  log: async (line: string): Promise<void> => console.debug('crash log', line),
  record: async (error: Error): Promise<void> => console.debug('crash report', error),
};
