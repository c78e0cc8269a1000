import { useQuery } from '@tanstack/react-query';
import { Loader, NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { Layout } from '@/components/Layout';
import { LoadError } from '@/components/LoadError';
import { getQueryState } from '@/money/resources/resourceState';
import { useRemoteValueBoolean } from '@/platform/useRemoteValueBoolean';
import type { TwoFactorMethod } from '@/store/slices/login';
import { ListPressable } from '../../components/secondFactor/ListPressable';
import { getMethodInfo } from '../../services/secondFactor/parseMethods';
import { ActiveMethods2faForAction } from '../../services/secondFactor/twoFactorQueries';

/** Screen where the customer chooses the second factor that confirms an action, such as sending coins. */
export default function OtpActionValidatonList() {
  const { t } = useTranslation();
  const guard = useRouteParams('OtpActionValidatonList');
  const canRecover = useRemoteValueBoolean('reset_2fa_enabled');
  const methods = useQuery(ActiveMethods2faForAction(guard.actionType));

  useEffect(() => {
    logEvent(viewEvent('view_2fa_action'));
  }, []);

  const state = getQueryState(methods);

  const handleSelect = (selectedMethod: TwoFactorMethod) => {
    navigationService.push('OtpActionValidatonDetail', { ...guard, selectedMethod });
    logEvent(actionEvent('select_2fa_action', { method: selectedMethod.method }));
  };

  if (state === 'loading') return <Loader />;
  return (
    <Layout
      showBack={false}
      bottomComponent={
        canRecover && (
          <NorvelaButton
            buttonType="SECONDARY"
            buttonSize="LARGE"
            text={t('recover_second_factor')}
            testID="btn-two-factor-methods-new-reset-2fa"
            onPress={() => navigationService.navigate('Reset2FA')}
          />
        )
      }
    >
      <TextView fontType="Bold" fontSize="HeadelineM" isHeading>
        {t('otp_validation_list_title')}
      </TextView>
      <TextView fontSize="SubheadlineM" textColor="neutralDark" style={styles.description}>
        {t('otp_validation_list_description')}
      </TextView>
      <View style={styles.list}>
        {methods.data?.map((method) => (
          <ListPressable
            key={method.persistent_id}
            nameIconLeft={getMethodInfo(method.method)?.iconName ?? 'Asterisk'}
            title={method.description}
            iconRight
            onPress={() => handleSelect(method)}
          />
        ))}
        {state === 'error' && (
          <LoadError onRetry={() => methods.refetch()} reason={t('otp_validation_error')} />
        )}
        {methods.data?.length === 0 && (
          <TextView fontSize="BodyM" textColor="neutralDark" nativeProps={{ role: 'alert' }}>
            {t('otp_validation_no_methods')}
          </TextView>
        )}
      </View>
    </Layout>
  );
}

const styles = StyleSheet.create({
  description: { marginTop: Spacing.space8V, marginBottom: Spacing.space24V },
  list: { width: '100%', gap: Spacing.space12V },
});
