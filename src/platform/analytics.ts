import { getAnalytics, logEvent as send } from '@react-native-firebase/analytics';
import {
  deleteUnsentReports,
  getCrashlytics,
  log as addLine,
  recordError,
  setAttributes,
  setCrashlyticsCollectionEnabled,
  setUserId,
} from '@react-native-firebase/crashlytics';

export type EventParams = Record<string, string | number | boolean>;

/** Sends a report and catches its errors, as reports must never disturb the app. */
async function quietly(report: () => unknown): Promise<void> {
  try {
    await report();
  } catch (error) {
    console.debug('A report was not sent', error);
  }
}

export const logEvent = (name: string, params: EventParams = {}): Promise<void> =>
  quietly(() => send(getAnalytics(), name, params));

export const crashReporter = {
  enable: (on: boolean): Promise<void> => quietly(() => setCrashlyticsCollectionEnabled(getCrashlytics(), on)),
  /** Deletes reports collected while reporting was off, or they would be sent with the next ones. */
  forget: (): Promise<void> => quietly(() => deleteUnsentReports(getCrashlytics())),
  setUser: (id: string): Promise<void> => quietly(() => setUserId(getCrashlytics(), id)),
  setAttributes: (attributes: Record<string, string>): Promise<void> =>
    quietly(() => setAttributes(getCrashlytics(), attributes)),
  log: (line: string): Promise<void> => quietly(() => addLine(getCrashlytics(), line)),
  record: (error: Error): Promise<void> => quietly(() => recordError(getCrashlytics(), error)),
};
