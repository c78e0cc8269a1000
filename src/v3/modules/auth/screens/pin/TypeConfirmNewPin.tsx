import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { getRootRoutes, navigationService } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { saveData, setCredentials } from '@/app/shared/unlock';
import { Layout } from '@/components/Layout';
import { store } from '@/store/store';
import { getSignedInCredentials } from '../../services/credentials';
import { logout } from '../../services/logout';
import { isPinComplete, pressPinKey } from '../../services/pinEntry';
import { PinStep } from './PinStep';

const SHOW_SUCCESS_MS = 2_000;
/**
 * Introduction, new PIN and repetition. The screen that opened the PIN change isn't listed, because it stays
 * open.
 */
const SCREENS_OF_CHANGE = ['ModifyPin', 'TypeNewPin', 'TypeConfirmNewPin'];

/** Closes the screens of the PIN change. Another screen that was opened over them in the meantime stays. */
function closeChange(): void {
  const screens = getRootRoutes()?.filter(({ name }) => SCREENS_OF_CHANGE.includes(name)) ?? [];
  navigationService.close(screens.map(({ key }) => key));
}

export default function TypeConfirmNewPin() {
  const { t } = useTranslation();
  const [pin, setPin] = useState('');
  const [differs, setDiffers] = useState(false);
  const [changed, setChanged] = useState(false);

  useEffect(() => {
    if (!changed) return;
    const timer = setTimeout(closeChange, SHOW_SUCCESS_MS);
    return () => clearTimeout(timer);
  }, [changed]);

  const change = async (newPin: string) => {
    const credentials = getSignedInCredentials(store.getState().login);
    if (!credentials) {
      await store.dispatch(logout(true));
      navigationService.navigateAndReset('Onboarding');
      return;
    }
    const { bioCredentials, method } = store.getState().biometry;
    store.dispatch(setCredentials(credentials, newPin));
    // `setCredentials` sets the unlock method to the PIN. For customers who unlock by fingerprint or face,
    // the previous method is restored.
    if (bioCredentials) store.dispatch(saveData({ method }));
    showToast(t('pin_successfully_modified'));
    setChanged(true);
  };

  const press = (key: string) => {
    if (changed) return;
    setDiffers(false);
    const next = pressPinKey(pin, key);
    setPin(isPinComplete(next) ? '' : next);
    if (!isPinComplete(next)) return;
    if (next === store.getState().biometry.pin) change(next);
    else setDiffers(true);
  };

  return (
    <Layout showBack={false} displayAsView>
      <PinStep
        title={t('type_confirm_new_pin_title')}
        subtitle={t('type_confirm_new_pin_description')}
        pin={pin}
        error={differs ? t('type_confirm_new_pin_error') : null}
        loading={changed}
        onChange={press}
        onClear={() => setPin('')}
      />
    </Layout>
  );
}
