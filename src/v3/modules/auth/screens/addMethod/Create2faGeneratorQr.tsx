import { Spacing } from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { QrCode } from '@/components/codes/QrCode';
import { useBackKeyOverride } from '@/components/useBackKeyOverride';
import { FormPage } from '../../components/FormPage';
import { SecretCard } from '../../components/secondFactor/SecretCard';
import { totpService } from '../../services/totpService';

/**
 * Screen with the secret key for a third-party authenticator application: as a QR code to scan, or as text to
 * copy on the same phone.
 */
export default function Create2faGeneratorQr() {
  const { t } = useTranslation();
  const { method } = useRouteParams('Create2faGeneratorQr');
  const configUrl = method.config_url ?? '';
  const { secret } = totpService.extractOTPParamsFromUrl(configUrl);

  useBackKeyOverride(() => navigationService.navigate('ListMethods2fa'));
  useEffect(() => {
    logEvent(viewEvent('view_2fa_generator_qr'));
  }, []);

  const handleContinue = () => {
    navigationService.navigate('Create2faConfirmCode', { method });
    logEvent(actionEvent('select_2fa_generator_qr_continue'));
  };

  return (
    <FormPage
      title={t('create_2fa_generator_scan')}
      buttonText={t('continue')}
      onContinue={handleContinue}
      buttonTestId="btn-continue"
    >
      <View style={styles.code}>
        <QrCode text={configUrl} size={200} label={t('create_2fa_generator_scan')} />
      </View>
      <SecretCard secret={secret} />
    </FormPage>
  );
}

const styles = StyleSheet.create({ code: { marginBottom: Spacing.space24V } });
