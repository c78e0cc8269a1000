import { NorvelaModal } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';
import { useUnlockPending } from '@/app/lock/appLock';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { openRoute } from '@/app/shared/navigation';
import { isOffered } from '@/app/shared/offeredRoutes';
import { hideValidationModal } from '@/app/shared/validationPrompt';
import type { RootState } from '@/store/rootReducer';
import { accountDataSelector } from '@/store/selectors';

const IDENTITY_CHECK = 'AccountValidation';

/** Asks for the identity check that an operation or the home calls for; it may have to be done again. */
export function ModalValidation() {
  const { t } = useTranslation();
  const dispatch = useDispatch();
  const isLocked = useUnlockPending();
  const logged = useSelector((state: RootState) => Boolean(state.app.logged));
  const { isOpened, extraData } = useSelector((state: RootState) => state.validation.kycModal);
  const isOutdated = useSelector((state: RootState) =>
    Boolean(accountDataSelector(state)?.needs_revalidation_kyc),
  );

  const validate = () => {
    logEvent(actionEvent('select_modal_kyc_activate', { extraData }));
    openRoute({ name: IDENTITY_CHECK, params: { origin: 'modal' } });
  };

  return (
    <NorvelaModal
      turn="notice"
      show={isOpened && logged && !isLocked && isOffered(IDENTITY_CHECK)}
      iconProps={{ iconName: 'IllustrationWarning' }}
      iconClose
      onClose={() => dispatch(hideValidationModal())}
      title={t(
        isOutdated ? 'validation_incomplete_title' : 'validation_incomplete_modal_activate_account_title',
      )}
      subtitle={t(
        isOutdated
          ? 'validation_incomplete_subtitle'
          : 'validation_incomplete_modal_activate_account_subtitle',
      )}
      buttonProps={{
        text: t(
          isOutdated ? 'validation_incomplete_button' : 'validation_incomplete_modal_activate_account_button',
        ),
        buttonOnPress: validate,
      }}
    />
  );
}
