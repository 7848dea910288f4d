import { useEffect } from 'react';
import type { EventParams } from '#/platform/analytics';
import { uniqueKey } from '../data';
import { useAppSelector } from '../store/hooks';
import { stateStore } from '../store/stateStore';
import { analyticsLog, crashError, type ErrorReport } from './reporting';
import { setAnalyticsDeviceId } from './useAppSettings';

const held = () => stateStore.getState().setting.localSettings;

/** Adds the referrer to every event. */
const withReferrer = (params?: EventParams): EventParams | undefined => {
  const { referrer_url } = held();
  return referrer_url ? { ...params, referrer_url } : params;
};

let reportingAs: string | undefined;

/** Turns error reports on, once for each id. */
function startReports(id: string | undefined): void {
  if (!id || id === reportingAs) return;
  reportingAs = id;
  void crashError.enable(true);
  void crashError.start(id);
}

/** At the start, turns error reports on or off by the user's consent. */
export function followConsent(): void {
  const { analyticsDeviceId } = held();
  if (analyticsDeviceId) startReports(analyticsDeviceId);
  else void crashError.enable(false);
}

/** Toggles the user's consent to error reports. */
export function toggleLogging(): void {
  if (!held().analyticsDeviceId) {
    void setAnalyticsDeviceId(uniqueKey(10));
    startReports(held().analyticsDeviceId);
    return;
  }
  reportingAs = undefined;
  void crashError.enable(false);
  void setAnalyticsDeviceId('');
}

/** Reports an error if the user has consented. */
export function logError(report: ErrorReport): void {
  if (held().analyticsDeviceId) void crashError.log(report);
}

export const screenName = (screen: { name?: string; type: string }): void =>
  analyticsLog.screenName({ ...screen, params: withReferrer() });

export const eventName = (name?: string, params?: EventParams): void =>
  analyticsLog.eventName(name, withReferrer(params));

export const eventSend = ({ type, params }: { type: string; params?: EventParams }): void =>
  eventName(`SEND_${type}`, params);

export function useAnalytics() {
  const id = useAppSelector(({ setting }) => setting.localSettings.analyticsDeviceId);
  useEffect(() => startReports(id), [id]);
  return { loggingEnabled: Boolean(id), toggleLogging, logError, screenName, eventName, eventSend };
}
