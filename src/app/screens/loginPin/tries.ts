import { saveData } from '@/app/shared/unlock';
import { runExclusively } from '@/platform/runExclusively';
import { codeEntry } from '@/store/constants/security';
import { persistor, store } from '@/store/store';

const { MAX_PIN_TRIES } = codeEntry;

/**
 * Counts a PIN try before the PIN is checked, and for the whole device: neither a restart nor another browser
 * tab gives new tries, not even at the same moment. Resolves with false if all tries were used up already.
 */
export const countAttempt = (): Promise<boolean> => runExclusively('zelto PIN tries', count);

async function count(): Promise<boolean> {
  const stored = await persistor.readStored('biometry');
  const current = store.getState().biometry;
  const tries = Math.max(current.pin_tries, stored.pin_tries ?? 0);
  const isAllowed = !current.pin_forgot && !stored.pin_forgot && tries < MAX_PIN_TRIES;
  store.dispatch(saveData(isAllowed ? { pin_tries: tries + 1 } : { pin_forgot: true }));
  await persistor.flush();
  return isAllowed;
}

/** Whether the last wrong PIN has used up all tries. Then only the password opens the application. */
export function isOutOfAttempts(): boolean {
  const wasLastTry = store.getState().biometry.pin_tries >= MAX_PIN_TRIES;
  if (wasLastTry) store.dispatch(saveData({ pin_forgot: true }));
  return wasLastTry;
}
