import { useLayoutEffect } from 'react';
import { navigationService } from '@/app/shared/navigation';

/** The way in: nobody comes back to it. */
export default function Uma() {
  useLayoutEffect(() => navigationService.replace('UmaCompleteTag'), []);
  return null;
}
