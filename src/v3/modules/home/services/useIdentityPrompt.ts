import { useDispatch, useSelector } from 'react-redux';
import { isInReviewSelector, showValidationModal } from '@/app/shared/validationPrompt';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import { identity } from '@/money/readings/identityReading';
import type { RootState } from '@/store/rootReducer';
import { accountDataSelector } from '@/store/selectors';
import type { AppDispatch } from '@/store/store';
import { useOnceAtHome } from './useOnceAtHome';

/**
 * Asks customers on the home screen for the identity check if they have yet to pass it or must repeat it, as
 * soon as that is certain. Customers whose check is in review aren't asked, since they can only wait.
 */
export function useIdentityPrompt(isAtHome: boolean): void {
  const dispatch = useDispatch<AppDispatch>();
  const isReviewKnown = useSelector((state: RootState) => identity.stateOf(state) === 'known');
  const isInReview = useSelector(isInReviewSelector);
  const passed = useValidationStatus();
  const isOutdated = useSelector(accountDataSelector)?.needs_revalidation_kyc;
  useOnceAtHome({
    isAtHome,
    // A boolean, so that the occasion stays the same: these values change during the check that follows,
    // which must not open the prompt again.
    occasion: passed.isKnown && isReviewKnown && !isInReview && (isOutdated || !passed.isFullValidated),
    show: () => dispatch(showValidationModal()),
  });
}
