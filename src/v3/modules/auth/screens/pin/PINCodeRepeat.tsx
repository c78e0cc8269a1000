import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { BACKSPACE_KEY } from '@/components/keypadKeys';
import type { StepPageProps } from '@/components/ProgressSteps';
import { setChallenge } from '@/store/appActions';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { isPinComplete, pressPinKey } from '../../services/pinEntry';
import { PinStep } from './PinStep';

const pinEvent = (status: 'success' | 'failure', status_code: string) =>
  actionEvent('response_access_2fa', { step: 'generate_pin_code', option: 'pin_code', status, status_code });

/** Step that asks for the new PIN again. */
export function PINCodeRepeat({ onPressNext }: StepPageProps) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const firstPin = useSelector((state: RootState) => state.biometry.pin);
  const [pin, setPin] = useState('');
  const isWrong = isPinComplete(pin) && pin !== firstPin;

  useEffect(() => {
    logEvent(viewEvent('view_first_login_pin_insert_2'));
  }, []);

  const handleKeyPress = (key: string) => {
    // After a wrong PIN the next digit starts a new one.
    if (isWrong && key !== BACKSPACE_KEY) {
      setPin(key);
      logEvent(pinEvent('failure', 'invalid_pin'));
      return;
    }
    if (pin === firstPin) return;

    const newPin = pressPinKey(pin, key);
    setPin(newPin);
    if (newPin !== firstPin) return;
    logEvent(pinEvent('success', 'success'));
    dispatch(setChallenge(true));
    onPressNext();
  };

  return (
    <PinStep
      title={t('confirm_pin_title')}
      subtitle={t('confirm_pin_subtitle')}
      pin={pin}
      error={isWrong ? t('confirm_pin_error') : null}
      onChange={handleKeyPress}
      onClear={() => setPin('')}
    />
  );
}
