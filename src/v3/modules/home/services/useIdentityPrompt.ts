import { useDispatch, useSelector } from 'react-redux';
import { isInReviewSelector, showValidationModal } from '@/app/shared/validationPrompt';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import type { RootState } from '@/store/rootReducer';
import { accountDataSelector, accountKycIdSelector, isAccountKnownSelector } from '@/store/selectors';
import type { AppDispatch } from '@/store/store';
import { useOnceAtHome } from './useOnceAtHome';

/** The customer has answered nothing yet, or it is known what has become of the answers. */
const isReviewKnownSelector = (state: RootState): boolean =>
  !accountKycIdSelector(state) || state.validation.fetched || state.validation.error !== false;

/**
 * Customers who have yet to show who they are, or have to do so again, hear of it at home, as soon as that is certain;
 * those in review can only wait.
 */
export function useIdentityPrompt(isAtHome: boolean): void {
  const dispatch = useDispatch<AppDispatch>();
  const isKnown = useSelector(isAccountKnownSelector);
  const isReviewKnown = useSelector(isReviewKnownSelector);
  const isInReview = useSelector(isInReviewSelector);
  const { isFullValidated } = useValidationStatus();
  const isOutdated = useSelector(accountDataSelector)?.needs_revalidation_kyc;
  useOnceAtHome({
    isAtHome,
    // Always the same one: the check that follows changes all of this while it is under way.
    occasion: isKnown && isReviewKnown && !isInReview && (isOutdated || !isFullValidated),
    show: () => dispatch(showValidationModal()),
  });
}
