import { logEvent } from '@/app/shared/analytics';
import { errorMonitoring } from '@/platform/errorMonitoring';
import { store } from '@/store/store';

interface CrashReport {
  /** An error, or whatever else was thrown. */
  error: unknown;
  tag?: { key: string; value: string };
}

export const CrashHandler = {
  async initialize(): Promise<void> {
    errorMonitoring.onUncaughtError((error = 'Unknown') => CrashHandler.processError({ error }));
  },

  processError({ error, tag }: CrashReport): void {
    const userId = String(store.getState().account.data?.id ?? 0);
    const attributes = tag && { [tag.key]: tag.value };
    if (error instanceof Error) {
      const details = { 'stack-rn': error.stack, 'message-rn': error.message };
      errorMonitoring.report(error, 'uncaught', { userId, attributes: { ...attributes, ...details } });
    } else {
      logEvent({ segment: { name: 'application_crashed', params: { error } } });
      errorMonitoring.report(`RN Fatal: ${error}`, 'uncaught', { userId, attributes });
    }
  },
};
