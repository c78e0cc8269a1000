import { useEffect } from 'react';
import { hideMinorToast } from '@/app/shared/toast';

/**
 * Hides the toast when the customer leaves the screen. For screens that stay open after a refused request,
 * since the error message is about that screen only.
 */
export function useHideToastOnUnmount(): void {
  useEffect(() => hideMinorToast, []);
}
