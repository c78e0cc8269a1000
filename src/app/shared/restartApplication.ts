import { clearInitialLink } from '@/platform/incomingLinks';
import { restart } from '@/platform/restart';

/**
 * Reloads the application, which also clears the state that led to an error. In the browser nothing happens
 * without a connection.
 */
export async function restartApplication(): Promise<void> {
  await clearInitialLink().catch(() => undefined);
  await restart().catch(() => undefined);
}
