import * as Sentry from '@sentry/react-native';
import { Platform } from 'react-native';
import type { ErrorMonitoring } from './errorMonitoring.types';

/** Requests and their headers carry tokens and passwords: none of them leaves with a report. */
const withoutRequests: NonNullable<Sentry.ReactNativeOptions['beforeSend']> = (event) => {
  delete event.request;
  delete event.breadcrumbs;
  return event;
};

export const errorMonitoring: ErrorMonitoring = {
  start: (dsn) => {
    if (!dsn) {
      console.info('Error monitoring is off: no DSN is set.');
      return;
    }
    Sentry.init({
      dsn,
      autoInitializeNativeSdk: Platform.OS === 'android',
      debug: false,
      environment: 'production',
      attachScreenshot: false,
      beforeSend: withoutRequests,
    });
  },
  report: (error, tag) => {
    Sentry.captureException(error, { tags: { tag } });
  },
};
