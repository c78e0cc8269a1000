import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import { showValidationModal } from './validationPrompt';

/**
 * For screens to which links lead past the press that would have asked for the identity check: whoever lacks it is asked here.
 * `source` names who needs it.
 */
export function useKeptOut(source: string): boolean {
  const dispatch = useDispatch();
  const passed = useValidationStatus();
  const isKeptOut = passed.isKnown && !passed.isFullValidated;
  useEffect(() => {
    if (isKeptOut) dispatch(showValidationModal(source));
  }, [isKeptOut, source, dispatch]);
  return isKeptOut;
}
