import { hasPendingChange } from '@/api/timeLimit';
import { getRootRoutes } from '@/app/shared/navigation';
import { isOnline } from '@/platform/connection';
import { errorMonitoring } from '@/platform/errorMonitoring';
import { updates } from '@/platform/updates';

/** Reports a failed update to the developers, unless the device has no connection. */
export async function reportUpdateError(error: unknown): Promise<void> {
  if (await isOnline()) errorMonitoring.report(error, 'update');
}

/**
 * Installs the newest update, if there is one, and restarts the application with it. Called when the
 * application can't be shown, because an update may have caused that and the next one may repair it.
 */
export async function installUpdate(): Promise<void> {
  try {
    const isInstalled = await updates.synchronise(() => undefined);
    // If the application has started after all, `useScriptUpdate` restarts it without interrupting the customer.
    const hasOpenScreen = getRootRoutes() !== undefined;
    // A payment may still be waiting for its response.
    const isInUse = hasOpenScreen || hasPendingChange();
    if (isInstalled && !isInUse) await updates.restart();
  } catch (error) {
    await reportUpdateError(error);
  }
}
