import { NorvelaModal } from '@zelto/norvela';
import { useEffect, useState, useSyncExternalStore } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { useUnlockPending } from '@/app/lock/appLock';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { type AppEvents, emitEvent, subscribeToEvent } from '@/app/shared/events';
import { ModalsInfoStore, ModalsType } from '@/app/shared/modalsInfo';
import { navigationRef, navigationService, openRouteName } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import type { RootState } from '@/store/rootReducer';

/**
 * In milliseconds. The home screen explains its operations after this time, when the dialog has disappeared.
 */
const COACH_MARK_AFTER = 1_000;

/**
 * Shows the dialogs that other parts of the application request by a `Modal` event. A request waits until the
 * account is validated.
 */
export function ModalRoot() {
  const [request, setRequest] = useState<AppEvents['Modal']>();
  const passed = useValidationStatus();
  useEffect(() => {
    const subscription = subscribeToEvent('Modal', setRequest);
    return () => {
      subscription.unsubscribe();
    };
  }, []);

  const isFullValidated = passed.isLoaded && passed.isFullValidated;
  if (request?.typeModal !== 'ModalTwoFaValidation' || !isFullValidated) return null;
  const close = () => {
    setRequest(undefined);
    emitEvent('ShowCoachMarkOperations', { milliseconds: COACH_MARK_AFTER });
  };
  return <ModalTwoFaValidation payload={request.payload} closeModal={close} />;
}

interface ModalTwoFaValidationProps {
  payload: AppEvents['Modal']['payload'];
  closeModal: () => void;
}

const followRoutes = (listener: () => void) => navigationRef.addListener('state', listener);
const isAtHome = () => openRouteName() === 'Dashboard';

/** The dialog that suggests a second factor. Only shown on the home screen, which requests it. */
function ModalTwoFaValidation({ payload, closeModal }: ModalTwoFaValidationProps) {
  const { source, mandatory, first_time } = payload;
  const { t } = useTranslation();
  const isLocked = useUnlockPending();
  const isInPlace = useSyncExternalStore(followRoutes, isAtHome);
  const logged = useSelector((state: RootState) => Boolean(state.app.logged));

  const closeAndLog = (event: string) => {
    if (first_time) ModalsInfoStore.markAsRead(ModalsType.twofa);
    closeModal();
    logEvent(actionEvent(event));
  };
  const skip = () => closeAndLog('select_modal_2fa_skip');
  const setUp = () => {
    closeAndLog('select_modal_2fa_continue');
    navigationService.navigate('ListMethods2fa');
  };

  return (
    <NorvelaModal
      priority="notice"
      show={isInPlace && logged && !isLocked && isScreenAvailable('ListMethods2fa')}
      iconProps={{ iconName: 'IllustrationAccessSecurity' }}
      iconClose
      onClose={skip}
      onShow={() => logEvent(viewEvent('view_modal_2fa', { source }))}
      title={t('modal_twofa_title')}
      subtitle={t('modal_twofa_subtitle')}
      buttonProps={{ text: t('modal_twofa_ok'), onPress: setUp }}
      buttonSecondaryProps={mandatory ? undefined : { text: t('modal_twofa_cancel'), onPress: skip }}
    />
  );
}
