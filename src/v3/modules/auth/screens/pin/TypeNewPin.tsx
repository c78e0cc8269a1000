import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { navigationService } from '@/app/shared/navigation';
import { saveData } from '@/app/shared/unlock';
import { Layout } from '@/components/Layout';
import { useAppDispatch } from '@/store/useAppDispatch';
import { isPinComplete, pressPinKey } from '../../services/pinEntry';
import { PinStep } from './PinStep';

/** Second screen of a PIN change, which asks for the new PIN. */
export default function TypeNewPin() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const [pin, setPin] = useState('');

  const handleKeyPress = (key: string) => {
    const newPin = pressPinKey(pin, key);
    if (!isPinComplete(newPin)) {
      setPin(newPin);
      return;
    }
    dispatch(saveData({ pin: newPin }));
    setPin('');
    navigationService.navigate('TypeConfirmNewPin');
  };

  return (
    <Layout showBack={false} displayAsView>
      <PinStep
        title={t('type_new_pin_title')}
        subtitle={t('type_new_pin_desctiption')}
        pin={pin}
        onChange={handleKeyPress}
        onClear={() => setPin('')}
      />
    </Layout>
  );
}
