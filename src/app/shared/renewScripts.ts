import { isAnythingSent } from '@/api/timeLimit';
import { forgetInitialLink } from '@/platform/incomingLinks';
import { hasOldScripts, restart } from '@/platform/restart';

/**
 * Reloads the application, which also clears the state that led to an error. In the browser nothing happens
 * without a connection.
 */
export async function beginAnew(): Promise<void> {
  await forgetInitialLink().catch(() => undefined);
  await restart().catch(() => undefined);
}

/**
 * Called before a script is requested for the second time. If the site was updated while the page was open,
 * the page reloads. It doesn't while a change or payment awaits its response, because the customer would
 * never learn the outcome.
 */
export async function renewScripts(): Promise<void> {
  if ((await hasOldScripts()) && !isAnythingSent()) await beginAnew();
}
