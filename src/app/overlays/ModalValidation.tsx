import { NorvelaModal } from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { useUnlockPending } from '@/app/lock/appLock';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { hideValidationModal, isInReviewSelector } from '@/app/shared/validationPrompt';
import { countryCodes } from '@/lib/core/countries';
import { getValidationStatus, statusCodes } from '@/lib/core/identityCheckStatus';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import type { RootState } from '@/store/rootReducer';
import { accountDataSelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';

const IDENTITY_CHECK = 'AccountValidation';

const texts = {
  notValidated: {
    titleKey: 'validation_incomplete_modal_activate_account_title',
    subtitleKey: 'validation_incomplete_modal_activate_account_subtitle',
    textKey: 'validation_incomplete_modal_activate_account_button',
  },
  /** The customer has passed the short check and can already use their money. */
  shortValidated: {
    titleKey: 'full_waiting_activation_title',
    subtitleKey: 'full_waiting_activation_subtitle',
    textKey: 'reminder_link_full',
  },
  /** The customer has already sent the documents. */
  inReview: {
    titleKey: 'validation_processing_title',
    subtitleKey: 'validation_processing_subtitle',
    textKey: 'understood',
  },
  refused: {
    titleKey: 'account_rejected_modal_title',
    subtitleKey: 'account_rejected_modal_subtitle',
    textKey: 'reminder_link_rejected',
  },
  /** Brazil's short check asks for no photos. */
  shortRefused: {
    titleKey: 'account_rejected_modal_title',
    subtitleKey: 'short_rejected_activation_subtitle',
    textKey: 'reminder_link_rejected',
  },
  outdated: {
    titleKey: 'validation_incomplete_title',
    subtitleKey: 'validation_incomplete_subtitle',
    textKey: 'validation_incomplete_button',
  },
};

interface CheckProgress {
  isInReview: boolean;
  isShortRefused: boolean;
  isRefused: boolean;
  /** Whether the customer has to repeat the identity check. */
  isOutdated: boolean;
  isShortValidated: boolean;
}

function getTexts({ isInReview, isShortRefused, isRefused, isOutdated, isShortValidated }: CheckProgress) {
  if (isInReview) return texts.inReview;
  if (isShortRefused) return texts.shortRefused;
  if (isRefused) return texts.refused;
  if (isOutdated) return texts.outdated;
  return isShortValidated ? texts.shortValidated : texts.notValidated;
}

/**
 * The dialog that asks for the identity check, which may also have to be repeated. An operation or the home
 * screen opens it.
 */
export function ModalValidation() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const isLocked = useUnlockPending();
  const logged = useSelector((state: RootState) => Boolean(state.app.logged));
  const { isOpened, extraData } = useSelector((state: RootState) => state.validation.kycModal);
  const isOutdated = useSelector((state: RootState) =>
    Boolean(accountDataSelector(state)?.needs_revalidation_kyc),
  );
  const isInReview = useSelector(isInReviewSelector);
  const validationStatus = useValidationStatus();
  const isShortRefused = useSelector(
    ({ validation, account }: RootState) =>
      account.data.country === countryCodes.BRAZIL &&
      getValidationStatus(validation, account) === statusCodes.disapproved,
  );
  const isRefused = useSelector(({ validation, account }: RootState) => {
    const status = getValidationStatus(validation, account);
    // A customer who has passed before stays validated, even if the new documents were refused.
    const isRenewalRefused = isOutdated && validation.data?.process?.status === statusCodes.disapproved;
    return isRenewalRefused || status === statusCodes.disapproved || status === statusCodes.fullDisapproved;
  });

  const isShortValidated = validationStatus.isLoaded && validationStatus.isShortValidated;
  const isNeeded = validationStatus.isLoaded && (isOutdated || !validationStatus.isFullValidated);
  const { titleKey, subtitleKey, textKey } = getTexts({
    isInReview,
    isShortRefused,
    isRefused,
    isOutdated,
    isShortValidated,
  });
  useEffect(() => {
    // A customer who has passed meanwhile, for example on another device, must not be led into a new check.
    if (isOpened && !isNeeded) dispatch(hideValidationModal());
  }, [isOpened, isNeeded, dispatch]);

  const handleValidate = () => {
    logEvent(actionEvent('select_modal_kyc_activate', { extraData }));
    openRoute({ name: IDENTITY_CHECK, params: { origin: 'modal' } });
  };

  return (
    <NorvelaModal
      priority="notice"
      show={isOpened && isNeeded && logged && !isLocked && isScreenAvailable(IDENTITY_CHECK)}
      iconProps={{ iconName: 'IllustrationWarning' }}
      iconClose
      onClose={() => dispatch(hideValidationModal())}
      title={t(titleKey)}
      subtitle={t(subtitleKey)}
      buttonProps={{ text: t(textKey), buttonOnPress: isInReview ? undefined : handleValidate }}
    />
  );
}
