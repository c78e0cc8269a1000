import { preventAutoHideAsync } from 'expo-splash-screen';
import { useEffect, useState } from 'react';
import { restart } from '@/platform/restart';
import { AppRoot } from './AppRoot';

/** The system's splash picture covers the start. By itself it would go as soon as anything is mounted. */
preventAutoHideAsync().catch(() => undefined);

/** Refused until the system has finished the window. */
const beginAnew = (): void => {
  restart().catch(() => setTimeout(beginAnew, 100));
};

let hasStarted = false;

/**
 * Android may take the window away and leave the script: for another text size, or when somebody leaves by the back key. What the
 * script knows of its start doesn't hold for the next window, the first screen above all: it may be the one that sets a PIN.
 */
export function Start() {
  const [isFirst] = useState(!hasStarted);
  useEffect(() => {
    hasStarted = true;
    if (!isFirst) beginAnew();
  }, [isFirst]);
  return isFirst && <AppRoot />;
}
