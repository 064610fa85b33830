import * as Sentry from '@sentry/react-native';
import { failedRequest } from './failed-request';

/** Strips an event down to the error: the rest of what the client collects may hold tokens and personal data. */
function bareEvent(event: Sentry.ErrorEvent): Sentry.ErrorEvent {
  const { type, event_id, timestamp, platform, level, environment, release, dist, sdk, debug_meta } = event;
  const about = { type, event_id, timestamp, platform, level, environment, release, dist, sdk, debug_meta };
  const { exception, message, contexts } = event;
  return { ...about, exception, message, contexts: { failed_request: contexts?.failed_request } };
}

export const errorReports = {
  /** Without an address for reports nothing is sent. */
  start(environment: string, dsn: string): void {
    if (!dsn) return;
    Sentry.init({
      dsn,
      environment,
      enableAutoSessionTracking: false,
      maxBreadcrumbs: 0,
      beforeBreadcrumb: () => null,
      beforeSend: bareEvent,
    });
  },
  /** Sends name, message and stack; of a failed request also its status, method and path. */
  captureException(error: unknown): void {
    Sentry.captureException(error, { contexts: { failed_request: failedRequest(error) } });
  },
  captureMessage(text: string): void {
    Sentry.captureMessage(text);
  },
};
