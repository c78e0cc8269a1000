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
  const hasNoMethods = methods.data?.length === 0;

  const handleSelect = (selectedMethod: TwoFactorMethod) => {
    navigationService.push('OtpActionValidatonDetail', { ...guard, selectedMethod });
    logEvent(actionEvent('select_2fa_action', { method: selectedMethod.method }));
  };

  if (state === 'loading') return <Loader />;
  return (
    <Layout
      showBack={false}
      bottomComponent={
        canRecover &&
        !hasNoMethods && (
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
      <TextView
        fontSize="SubheadlineM"
        textColor="neutralDark"
        style={styles.description}
        nativeProps={{ role: hasNoMethods ? 'alert' : undefined }}
      >
        {t(hasNoMethods ? 'otp_validation_no_methods' : 'otp_validation_list_description')}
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
        {hasNoMethods && (
          <NorvelaButton
            buttonType="PRIMARY"
            buttonSize="LARGE"
            text={t('modal_twofa_ok')}
            testID="btn-set-up-2fa"
            onPress={() => navigationService.replace('ListMethods2fa')}
          />
        )}
      </View>
    </Layout>
  );
}

const styles = StyleSheet.create({
  description: { marginTop: Spacing.space8V, marginBottom: Spacing.space24V },
  list: { width: '100%', gap: Spacing.space12V },
});
