import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { lacksValidation, showValidationModal } from './validationPrompt';

/**
 * For screens to which links lead past the press that would have asked for the identity check: whoever lacks it is asked here.
 * `source` names who needs it, `needed` how much of it.
 */
export function useKeptOut(source: string, needed: 'full' | 'short' = 'full'): boolean {
  const dispatch = useDispatch();
  const isKeptOut = useSelector((state: RootState) => lacksValidation(state, needed));
  useEffect(() => {
    if (isKeptOut) dispatch(showValidationModal(source));
  }, [isKeptOut, source, dispatch]);
  return isKeptOut;
}
