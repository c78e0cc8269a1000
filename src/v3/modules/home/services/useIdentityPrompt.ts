import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { showValidationModal } from '@/app/shared/validationPrompt';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import { isAccountKnownSelector } from '@/store/selectors';
import type { AppDispatch } from '@/store/store';

/** Customers who have yet to show who they are hear of it as soon as that is certain. */
export function useIdentityPrompt(): void {
  const dispatch = useDispatch<AppDispatch>();
  const isKnown = useSelector(isAccountKnownSelector);
  const { isFullValidated } = useValidationStatus();
  useEffect(() => {
    if (isKnown && !isFullValidated) dispatch(showValidationModal());
  }, [isKnown, isFullValidated, dispatch]);
}
