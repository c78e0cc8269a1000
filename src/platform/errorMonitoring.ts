import { settings } from '@/settings';
import type { ErrorMonitoring } from './errorMonitoring.types';
import { createServiceLoader } from './outsideService';
import { redactSecrets } from './secrets';

const loadSdk = createServiceLoader('Error monitoring', settings.errorMonitoringDsn, async () => {
  const { captureException, init, reactNativeErrorHandlersIntegration } = await import(
    '@sentry/react-native'
  );
  init({
    dsn: settings.errorMonitoringDsn,
    debug: false,
    environment: 'production',
    attachScreenshot: false,
    integrations: [reactNativeErrorHandlersIntegration({ onerror: false })],
    // Breadcrumbs are off, for native code too, because they record requests and console output, which may
    // contain secrets.
    maxBreadcrumbs: 0,
    beforeSend: redactSecrets,
  });
  return { captureException };
});

export const errorMonitoring: ErrorMonitoring = {
  report: async (error, tag, { userId, attributes } = {}) => {
    const sdk = await loadSdk();
    sdk?.captureException(error, {
      tags: { tag },
      extra: attributes,
      ...(userId && { user: { id: userId } }),
    });
  },
  onUncaughtError: (handler) => {
    ErrorUtils.setGlobalHandler((error) => {
      if (__DEV__) console.error(error);
      handler(error);
    });
    // Once loaded, the SDK reports unhandled promise rejections by itself.
    loadSdk();
  },
};
