import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { getRouteKeyBelowLock, navigationService, useRouteParams } from '@/app/shared/navigation';
import { useBackKeyOverride } from '@/components/useBackKeyOverride';
import type { KeychainState } from '@/store/slices/keychain';
import type { TwoFactorMethod } from '@/store/slices/login';
import { persistor, store } from '@/store/store';
import { FormPage } from '../../components/FormPage';
import { SecretCard } from '../../components/secondFactor/SecretCard';
import { showToastIfUnavailable } from '../../services/failureToasts';
import { reloadMethods } from '../../services/secondFactor/twoFactorQueries';
import { confirm2faMethod } from '../../services/secondFactor/twoFactorService';
import { totpService } from '../../services/totpService';

/**
 * Stores the new code generator on this device and confirms it with its own first code, so that the customer
 * types nothing. If that fails, the previous generator is restored. If the outcome is unknown and there is no
 * previous generator, the new one stays, because the back end may have activated it already. The customer can
 * then try again.
 */
async function activateGenerator(
  method: TwoFactorMethod,
  previousGenerator: KeychainState['generator'],
): Promise<void> {
  const screen = getRouteKeyBelowLock();
  const hasLeft = () => getRouteKeyBelowLock() !== screen;
  try {
    const generator = totpService.createGenerator(store.getState().account, method);
    // After the confirmation every login needs this generator, so it must survive a restart.
    await persistor.flush();
    const keychain = await persistor.readStored('keychain');
    if (keychain.generator?.secret !== generator.secret)
      throw new Error("The device can't keep the generator.");

    const code = totpService.generateToken(generator);
    if (!code.owner) throw new Error('The new generator makes no codes.');
    await confirm2faMethod(method, { otp: code.token });
    reloadMethods();
    if (!hasLeft()) navigationService.navigate('Create2faSuccess', { method });
  } catch (error) {
    const isOutcomeUnknown = showToastIfUnavailable(error);
    if (!isOutcomeUnknown || previousGenerator) totpService.restoreGenerator(previousGenerator);
    if (isOutcomeUnknown || hasLeft()) return;
    navigationService.navigate('Create2faError', { error, method: method.method });
  }
}

/**
 * Screen with the backup key of the application's own code generator. The key is shown only once; the
 * customer needs it to move the generator to another device.
 */
export default function Create2faZeltoGeneratorBackup() {
  const { t } = useTranslation();
  const { method } = useRouteParams('Create2faZeltoGeneratorBackup');
  const [isBusy, setBusy] = useState(false);
  const [previousGenerator] = useState(() => store.getState().keychain.generator);
  const { secret } = totpService.extractOTPParamsFromUrl(method.config_url ?? '');

  useBackKeyOverride(() => navigationService.navigate('ListMethods2fa'));
  useEffect(() => {
    logEvent(viewEvent('view_2fa_zeltogenerator_backup'));
  }, []);

  const handleContinue = async () => {
    setBusy(true);
    await activateGenerator(method, previousGenerator);
    setBusy(false);
    logEvent(actionEvent('select_2fa_zeltogenerator_backup'));
  };

  return (
    <FormPage
      title={t('create_2fa_zelto_generator_backup_title')}
      subtitle={t('create_2fa_zelto_generator_backup_description')}
      buttonText={t('continue')}
      onContinue={handleContinue}
      buttonTestId="btn-continue"
      isBusy={isBusy}
    >
      <SecretCard secret={secret} />
    </FormPage>
  );
}
