import { preventAutoHideAsync } from 'expo-splash-screen';
import { useEffect, useState } from 'react';
import { restart } from '@/platform/restart';
import { AppRoot } from './AppRoot';

/**
 * Keeps the system's splash screen during the start. By itself, it would disappear as soon as anything is
 * mounted.
 */
preventAutoHideAsync().catch(() => undefined);

/** Reloads the script. The system refuses that until the window is ready, so this tries again. */
const restartWhenReady = (): void => {
  restart().catch(() => setTimeout(restartWhenReady, 100));
};

let hasStarted = false;

/**
 * Android may close the window but keep the script running, for example after a change of the text size or
 * when the customer leaves with the back button. The script is then reloaded for the next window, because its
 * state is still that of the first start. It would open the same first screen again, which may be the one
 * that sets a PIN.
 */
export function Start() {
  const [isFirst] = useState(!hasStarted);
  useEffect(() => {
    hasStarted = true;
    if (!isFirst) restartWhenReady();
  }, [isFirst]);
  return isFirst && <AppRoot />;
}
