import { useLayoutEffect } from 'react';
import { navigationService } from '@/app/shared/navigation';

/** Entry route of UMA payments. It is replaced at once, so that going back never leads here. */
export default function Uma() {
  useLayoutEffect(() => navigationService.replace('UmaCompleteTag'), []);
  return null;
}
