import { NorvelaModal } from '@zelto/norvela';
import { useEffect, useState, useSyncExternalStore } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { useUnlockPending } from '@/app/lock/appLock';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { type AppEvents, emitEvent, subscribeToEvent } from '@/app/shared/events';
import { ModalsInfoStore, ModalsType } from '@/app/shared/modalsInfo';
import { getOpenRouteName, navigationRef, navigationService } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import type { RootState } from '@/store/rootReducer';

/**
 * In milliseconds. The home screen explains its operations after this time, when the dialog has disappeared.
 */
const COACH_MARK_DELAY = 1_000;

/**
 * Shows the dialogs that other parts of the application request by a `Modal` event. A request waits until the
 * account is validated.
 */
export function ModalRoot() {
  const [request, setRequest] = useState<AppEvents['Modal']>();
  const validationStatus = useValidationStatus();
  useEffect(() => {
    const subscription = subscribeToEvent('Modal', setRequest);
    return () => {
      subscription.unsubscribe();
    };
  }, []);

  const isFullValidated = validationStatus.isLoaded && validationStatus.isFullValidated;
  if (request?.typeModal !== 'ModalTwoFaValidation' || !isFullValidated) return null;

  const handleClose = () => {
    setRequest(undefined);
    emitEvent('ShowCoachMarkOperations', { milliseconds: COACH_MARK_DELAY });
  };
  return <ModalTwoFaValidation payload={request.payload} closeModal={handleClose} />;
}

interface ModalTwoFaValidationProps {
  payload: AppEvents['Modal']['payload'];
  closeModal: () => void;
}

const subscribeToRoutes = (listener: () => void) => navigationRef.addListener('state', listener);
const isDashboardOpen = () => getOpenRouteName() === 'Dashboard';

/** The dialog that suggests a second factor. Only shown on the home screen, which requests it. */
function ModalTwoFaValidation({ payload, closeModal }: ModalTwoFaValidationProps) {
  const { source, mandatory, first_time } = payload;
  const { t } = useTranslation();
  const isLocked = useUnlockPending();
  const isAtHome = useSyncExternalStore(subscribeToRoutes, isDashboardOpen);
  const logged = useSelector((state: RootState) => Boolean(state.app.logged));

  const closeAndLog = (event: string) => {
    if (first_time) ModalsInfoStore.markAsRead(ModalsType.twofa);
    closeModal();
    logEvent(actionEvent(event));
  };
  const handleSkip = () => closeAndLog('select_modal_2fa_skip');
  const handleContinue = () => {
    closeAndLog('select_modal_2fa_continue');
    navigationService.navigate('ListMethods2fa');
  };

  return (
    <NorvelaModal
      priority="notice"
      show={isAtHome && logged && !isLocked && isScreenAvailable('ListMethods2fa')}
      iconProps={{ iconName: 'IllustrationAccessSecurity' }}
      iconClose
      onClose={handleSkip}
      onShow={() => logEvent(viewEvent('view_modal_2fa', { source }))}
      title={t('modal_twofa_title')}
      subtitle={t('modal_twofa_subtitle')}
      buttonProps={{ text: t('modal_twofa_ok'), onPress: handleContinue }}
      buttonSecondaryProps={mandatory ? undefined : { text: t('modal_twofa_cancel'), onPress: handleSkip }}
    />
  );
}
