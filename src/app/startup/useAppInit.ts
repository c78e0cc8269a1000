import { useEffect } from 'react';
import { lockPortrait } from '@/platform/orientation';

/** The steps that start with the navigation. None waits for another, and none that fails stops the others. */
export function useAppInit(): void {
  useEffect(() => {
    lockPortrait().catch(() => undefined);
  }, []);
}
