import { hasPendingChange } from '@/api/timeLimit';
import { clearInitialLink } from '@/platform/incomingLinks';
import { hasOldScripts, restart } from '@/platform/restart';

/**
 * Reloads the application, which also clears the state that led to an error. In the browser nothing happens
 * without a connection.
 */
export async function restartApplication(): Promise<void> {
  await clearInitialLink().catch(() => undefined);
  await restart().catch(() => undefined);
}

/**
 * Called before a script that couldn't be loaded is requested again. If the site was updated while the page
 * was open, the page reloads. It doesn't if a change or payment is awaiting its response, because the customer
 * would never learn the outcome. If the response arrives during the check for an update, the customer still
 * has to read it, so the page doesn't reload either.
 */
export async function restartIfOutdated(): Promise<void> {
  if (hasPendingChange()) return;
  if ((await hasOldScripts()) && !hasPendingChange()) await restartApplication();
}
