import { useDispatch, useSelector } from 'react-redux';
import { isInReviewSelector, showValidationModal } from '@/app/shared/validationPrompt';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import { identity } from '@/money/readings/identityReading';
import type { RootState } from '@/store/rootReducer';
import { accountDataSelector } from '@/store/selectors';
import type { AppDispatch } from '@/store/store';
import { useOnceAtHome } from './useOnceAtHome';

/**
 * Customers who have yet to show who they are, or have to do so again, hear of it at home, as soon as that is certain;
 * those in review can only wait.
 */
export function useIdentityPrompt(isAtHome: boolean): void {
  const dispatch = useDispatch<AppDispatch>();
  const isReviewKnown = useSelector((state: RootState) => identity.stateOf(state) === 'known');
  const isInReview = useSelector(isInReviewSelector);
  const passed = useValidationStatus();
  const isOutdated = useSelector(accountDataSelector)?.needs_revalidation_kyc;
  useOnceAtHome({
    isAtHome,
    // Always the same one: the check that follows changes all of this while it is under way.
    occasion: passed.isKnown && isReviewKnown && !isInReview && (isOutdated || !passed.isFullValidated),
    show: () => dispatch(showValidationModal()),
  });
}
