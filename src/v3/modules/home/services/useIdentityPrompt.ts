import { useSelector } from 'react-redux';
import { isInReviewSelector, showValidationModal } from '@/app/shared/validationPrompt';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import { identityResource } from '@/money/resources/identityResource';
import type { RootState } from '@/store/rootReducer';
import { accountDataSelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';
import { useHomePrompt } from './useHomePrompt';

/**
 * Asks customers on the home screen for the identity check if they have yet to pass it or must repeat it, as
 * soon as that is certain. Customers whose check is in review aren't asked, since they can only wait.
 */
export function useIdentityPrompt(isAtHome: boolean): void {
  const dispatch = useAppDispatch();
  const isReviewLoaded = useSelector((state: RootState) => identityResource.selectState(state) === 'success');
  const isInReview = useSelector(isInReviewSelector);
  const validationStatus = useValidationStatus();
  const mustRepeat = useSelector(accountDataSelector)?.needs_revalidation_kyc;

  const isStatusLoaded = validationStatus.isLoaded && isReviewLoaded;
  const isValidated = validationStatus.isLoaded && validationStatus.isFullValidated;
  const needsValidation = mustRepeat || !isValidated;
  useHomePrompt({
    isAtHome,
    // A boolean, so that the trigger stays the same: these values change during the check that follows, which
    // must not open the prompt again.
    trigger: isStatusLoaded && !isInReview && needsValidation,
    show: () => dispatch(showValidationModal()),
  });
}
