import { isAnythingSent } from '@/api/timeLimit';
import { forgetInitialLink } from '@/platform/incomingLinks';
import { hasOldScripts, restart } from '@/platform/restart';

/** Reloads the whole script, so that the state that led to an error is gone too. Without a connection nothing happens. */
export async function beginAnew(): Promise<void> {
  await forgetInitialLink().catch(() => undefined);
  await restart().catch(() => undefined);
}

/**
 * Before the second try to fetch a script. A page that was left open over a release begins anew, but not while something
 * is under way whose end nobody would hear then.
 */
export async function renewScripts(): Promise<void> {
  if ((await hasOldScripts()) && !isAnythingSent()) await beginAnew();
}
