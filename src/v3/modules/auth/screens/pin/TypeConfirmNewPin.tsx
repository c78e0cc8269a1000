import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { getRootRoutes, navigationService } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { setCredentials } from '@/app/shared/unlock';
import { Layout } from '@/components/Layout';
import { store } from '@/store/store';
import { getSignedInCredentials } from '../../services/credentials';
import { logout } from '../../services/logout';
import { isPinComplete, pressPinKey } from '../../services/pinEntry';
import { PinStep } from './PinStep';

const SUCCESS_DISPLAY_MS = 2_000;
/** The screen that opened the PIN change isn't listed, because it stays open. */
const PIN_CHANGE_ROUTES = ['ModifyPin', 'TypeNewPin', 'TypeConfirmNewPin'];

/** Closes the screens of the PIN change. Another screen that was opened over them in the meantime stays. */
function closePinChange(): void {
  const routes = getRootRoutes()?.filter(({ name }) => PIN_CHANGE_ROUTES.includes(name)) ?? [];
  navigationService.close(routes.map(({ key }) => key));
}

/** Last screen of a PIN change, which asks for the new PIN again. */
export default function TypeConfirmNewPin() {
  const { t } = useTranslation();
  const [pin, setPin] = useState('');
  const [isWrong, setWrong] = useState(false);
  const [isChanged, setChanged] = useState(false);

  useEffect(() => {
    if (!isChanged) return;
    const timer = setTimeout(closePinChange, SUCCESS_DISPLAY_MS);
    return () => clearTimeout(timer);
  }, [isChanged]);

  const changePin = async (newPin: string) => {
    const credentials = getSignedInCredentials(store.getState().login);
    if (!credentials) {
      await store.dispatch(logout(true));
      navigationService.navigateAndReset('Onboarding');
      return;
    }

    store.dispatch(setCredentials(credentials, newPin));
    showToast(t('pin_successfully_modified'));
    setChanged(true);
  };

  const handleKeyPress = (key: string) => {
    if (isChanged) return;
    setWrong(false);
    // The first digit after a wrong PIN only removes the message.
    if (isWrong) return;
    const newPin = pressPinKey(pin, key);
    if (!isPinComplete(newPin)) {
      setPin(newPin);
      return;
    }
    setPin('');
    if (newPin === store.getState().biometry.pin) changePin(newPin);
    else setWrong(true);
  };

  return (
    <Layout showBack={false} displayAsView>
      <PinStep
        title={t('type_confirm_new_pin_title')}
        subtitle={t('type_confirm_new_pin_description')}
        pin={pin}
        error={isWrong ? t('type_confirm_new_pin_error') : null}
        loading={isChanged}
        onChange={handleKeyPress}
        onClear={() => setPin('')}
      />
    </Layout>
  );
}
