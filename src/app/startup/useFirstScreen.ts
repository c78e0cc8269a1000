import { useEffect, useState } from 'react';
import { installUpdate } from '@/app/services/updates/installUpdate';
import { loadDeviceTexts } from '@/i18n/i18n';
import { errorMonitoring } from '@/platform/errorMonitoring';
import { waitForForeground } from '@/platform/waitForForeground';
import { type FirstScreen, started } from './start';

/** Seconds. Phones start without a connection, so even slow ones need only a few. */
const START_TIMEOUT = 20;

/**
 * Rejects if the start fails or takes too long. Only the seconds in which the application is in front count,
 * because the start may stand still in the background or while the phone is locked.
 */
async function watchStart(): Promise<void> {
  for (let seconds = 0; seconds < START_TIMEOUT; seconds += 1) {
    await waitForForeground();
    const second = new Promise<void>((resolve) => setTimeout(resolve, 1_000));
    const firstScreen = await Promise.race([started, second]);
    if (firstScreen) return;
  }
  throw new Error(`The application did not start within ${START_TIMEOUT} seconds`);
}

/**
 * Returns the first screen, or undefined while it is loading. If the start fails or hangs, this returns
 * 'error' and looks for an update that repairs it.
 */
export function useFirstScreen(): FirstScreen | 'error' | undefined {
  const [firstScreen, setFirstScreen] = useState<FirstScreen | 'error'>();

  useEffect(() => {
    const handleError = async (error: unknown) => {
      errorMonitoring.report(error, 'start');
      installUpdate();
      await loadDeviceTexts().catch(() => undefined);
      setFirstScreen((current) => current ?? 'error');
    };
    // If a slow start succeeds after the timeout, the first screen replaces the error page.
    started.then(setFirstScreen, () => undefined);
    watchStart().catch(handleError);
  }, []);

  return firstScreen;
}
