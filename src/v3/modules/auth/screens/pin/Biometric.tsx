import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { pushAlert } from '@/app/shared/pushAlert';
import { BIOMETRIC_PAYLOAD, dismissBio, setBioCredentials } from '@/app/shared/unlock';
import { Layout } from '@/components/Layout';
import { useBackKeyOverride } from '@/components/useBackKeyOverride';
import { i18n } from '@/i18n/i18n';
import { store } from '@/store/store';
import { IllustratedStep } from '../../components/IllustratedStep';
import {
  biometryCreateKeys,
  biometrySignatures,
  deleteKeys,
  disableBiometricUnlock,
} from '../../services/biometrics';
import { getSignedInCredentials } from '../../services/credentials';

/**
 * Stores the login, encrypted with a new biometric key of the device. Returns false if the customer doesn't
 * pass the biometric prompt.
 */
async function setUpBiometricUnlock(type: string): Promise<boolean> {
  await deleteKeys();
  const message = i18n.t(`biometric_join_${type}`);
  await biometryCreateKeys(message);
  const response = await biometrySignatures({ message, payload: BIOMETRIC_PAYLOAD });
  if (!response) throw new Error('The device gave no signature.');
  if (!response.success || !response.signature) return false;
  logEvent(actionEvent('wallet_user_created'));
  const credentials = getSignedInCredentials(store.getState().login);
  if (!credentials) throw new Error('The stored login is unreadable.');
  store.dispatch(setBioCredentials(credentials, response.signature, type));
  return true;
}

/** Screen that offers to unlock the application by fingerprint or face in addition to the PIN. */
export default function Biometric() {
  const { t } = useTranslation();
  const type = useRouteParams('Biometric')?.biometryType?.toLowerCase() ?? 'biometrics';
  const [isBusy, setBusy] = useState(false);
  useBackKeyOverride();
  useEffect(() => {
    logEvent(viewEvent('view_first_login_biometric'));
  }, []);

  const handleSetUp = async () => {
    logEvent(actionEvent('select_first_login_biometric_continue'));
    setBusy(true);
    let isSetUp = false;
    try {
      isSetUp = await setUpBiometricUnlock(type);
    } catch (error) {
      logEvent(
        actionEvent('response_access_biometric_unlock', {
          step: 'generate_biometric_unlock',
          option: 'figer_print / face_id',
          status: 'failure',
          status_code: String(error),
        }),
      );
    }
    if (!isSetUp) {
      // The earlier biometric key was deleted, so the login that it encrypted can't be read any more.
      await store.dispatch(disableBiometricUnlock());
      pushAlert(t('error_creating_biometrics'));
    }
    navigationService.navigateAndReset('HomeLoader');
  };

  const handleSkip = () => {
    store.dispatch(dismissBio());
    logEvent(actionEvent('select_first_login_biometric_skip'));
    navigationService.navigateAndReset('HomeLoader');
  };

  return (
    <Layout showBack={false} displayAsView>
      <IllustratedStep
        illustration="IllustrationAccessFingerPrint"
        size={220}
        title={t('biometric_title')}
        textKeys={['biometric_subtitle']}
        buttonTitle={t(`biometric_use_${type}`)}
        primaryButtonTestId="btn-biometric-configure"
        buttonDisabled={isBusy}
        onPressNext={handleSetUp}
        outlineButtonTitle={t('biometric_cancel')}
        outlineButtonTestId="btn-biometric-omit"
        outlineButtonPress={handleSkip}
      />
    </Layout>
  );
}
