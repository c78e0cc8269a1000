import { fetchPatiently } from '@zelto/norvela';
import { useEffect } from 'react';
import { LogBox } from 'react-native';
import { watchLinks } from '@/app/links/incomingLinks';
import { watchAbsences } from '@/app/lock/appLock';
import { followBackButton } from '@/app/navigation/backButton';
import { tellNewScreens } from '@/app/navigation/newScreens';
import { lockPortrait } from '@/platform/orientation';

/** Starts what runs beside the navigation. Services start after the first screen: nothing waits for them. */
export function useAppInit(): void {
  useEffect(watchAbsences, []);
  useEffect(watchLinks, []);
  useEffect(followBackButton, []);
  useEffect(tellNewScreens, []);
  useEffect(() => {
    LogBox.ignoreAllLogs();
    lockPortrait().catch(() => undefined);

    const services = new Promise((resolve) => setTimeout(resolve, 0)).then(() =>
      fetchPatiently(() => import('@/app/services/startServices')),
    );
    services.then(({ startServices }) => startServices()).catch(() => undefined);
    return () => {
      services.then(({ stopServices }) => stopServices()).catch(() => undefined);
    };
  }, []);
}
