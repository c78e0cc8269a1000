import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { viewEvent } from '@/app/shared/analyticsEvents';
import { saveData } from '@/app/shared/unlock';
import type { StepPageProps } from '@/components/ProgressSteps';
import { isPinComplete, pressPinKey } from '../../services/pinEntry';
import { PinStep } from './PinStep';

export function PINCode({ onPressNext }: StepPageProps) {
  const { t } = useTranslation();
  const dispatch = useDispatch();
  const [pin, setPin] = useState('');

  useEffect(() => {
    logEvent(viewEvent('view_first_login_pin_insert_1'));
  }, []);

  const press = (key: string) => {
    if (isPinComplete(pin)) return;
    const next = pressPinKey(pin, key);
    setPin(next);
    if (!isPinComplete(next)) return;
    dispatch(saveData({ pin: next }));
    onPressNext();
  };

  return (
    <PinStep
      title={t('enter_a_pin')}
      subtitle={t('enter_a_pin_subtitle')}
      pin={pin}
      onChange={press}
      onClear={() => setPin('')}
    />
  );
}
