import * as Sentry from '@sentry/react-native';

export const errorReports = {
  start(environment: string): void {
    Sentry.init({ dsn: process.env.EXPO_PUBLIC_SENTRY_DSN, environment });
  },
  captureException(error: unknown): void {
    Sentry.captureException(error);
  },
  captureMessage(text: string): void {
    Sentry.captureMessage(text);
  },
};
