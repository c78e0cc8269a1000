import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { lacksValidation, showValidationModal } from './validationPrompt';

/**
 * Asks for the identity check on a screen that a link can open directly, past the button that usually asks
 * for it. Returns whether the customer lacks the check. `source` names the feature that needs it, `needed`
 * its level.
 */
export function useIdentityCheckGate(source: string, needed: 'full' | 'short' = 'full'): boolean {
  const dispatch = useDispatch();
  const isKeptOut = useSelector((state: RootState) => lacksValidation(state, needed));
  useEffect(() => {
    if (isKeptOut) dispatch(showValidationModal(source));
  }, [isKeptOut, source, dispatch]);
  return isKeptOut;
}
