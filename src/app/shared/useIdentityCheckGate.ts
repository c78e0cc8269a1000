import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { needsValidation, showValidationModal } from './validationPrompt';

/**
 * Asks for the identity check on a screen that a link or the menu can open directly, past the button that
 * usually asks for it. Returns whether the customer lacks the check. `source` names the feature that needs it.
 */
export function useIdentityCheckGate(source: string, level: 'full' | 'short' = 'full'): boolean {
  const dispatch = useAppDispatch();
  const isBlocked = useSelector((state: RootState) => needsValidation(state, level));
  useEffect(() => {
    if (isBlocked) dispatch(showValidationModal(source));
  }, [isBlocked, source, dispatch]);
  return isBlocked;
}
