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
  outdated: {
    titleKey: 'validation_incomplete_title',
    subtitleKey: 'validation_incomplete_subtitle',
    textKey: 'validation_incomplete_button',
  },
  /** The customer has already sent the documents. */
  inReview: {
    titleKey: 'validation_processing_title',
    subtitleKey: 'validation_processing_subtitle',
    textKey: 'understood',
  },
};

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
  const isNeeded = validationStatus.isLoaded && (isOutdated || !validationStatus.isFullValidated);
  const invitation = isOutdated ? texts.outdated : texts.notValidated;
  const { titleKey, subtitleKey, textKey } = isInReview ? texts.inReview : invitation;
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
