import { retryWithBackoff } from '@zelto/norvela';
import { useEffect } from 'react';
import { LogBox } from 'react-native';
import { watchLinks } from '@/app/links/incomingLinks';
import { lockAfterInactivity } from '@/app/lock/appLock';
import { watchBackButton } from '@/app/navigation/backButton';
import { announceNewScreens } from '@/app/navigation/newScreens';
import { lockPortrait } from '@/platform/orientation';

/**
 * Starts the listeners for links, the lock, the back button and new screens. Services start after the first
 * screen is rendered, because no screen waits for them.
 */
export function useAppInit(): void {
  useEffect(lockAfterInactivity, []);
  useEffect(watchLinks, []);
  useEffect(watchBackButton, []);
  useEffect(announceNewScreens, []);
  useEffect(() => {
    LogBox.ignoreAllLogs();
    lockPortrait().catch(() => undefined);

    const services = new Promise((resolve) => setTimeout(resolve, 0)).then(() =>
      retryWithBackoff(() => import('@/app/services/startServices')),
    );
    services.then(({ startServices }) => startServices()).catch(() => undefined);
    return () => {
      services.then(({ stopServices }) => stopServices()).catch(() => undefined);
    };
  }, []);
}
