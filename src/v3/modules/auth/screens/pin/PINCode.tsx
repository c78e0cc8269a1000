import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { logEvent } from '@/app/shared/analytics';
import { viewEvent } from '@/app/shared/analyticsEvents';
import { saveData } from '@/app/shared/unlock';
import type { StepPageProps } from '@/components/ProgressSteps';
import { useAppDispatch } from '@/store/useAppDispatch';
import { isPinComplete, pressPinKey } from '../../services/pinEntry';
import { PinStep } from './PinStep';

/** Step that asks for a new PIN. */
export function PINCode({ onPressNext }: StepPageProps) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const [pin, setPin] = useState('');

  useEffect(() => {
    logEvent(viewEvent('view_first_login_pin_insert_1'));
  }, []);

  const handleKeyPress = (key: string) => {
    if (isPinComplete(pin)) return;
    const newPin = pressPinKey(pin, key);
    setPin(newPin);
    if (!isPinComplete(newPin)) return;
    dispatch(saveData({ pin: newPin }));
    onPressNext();
  };

  return (
    <PinStep
      title={t('enter_a_pin')}
      subtitle={t('enter_a_pin_subtitle')}
      pin={pin}
      onChange={handleKeyPress}
      onClear={() => setPin('')}
    />
  );
}
