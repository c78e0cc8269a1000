import { Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { viewEvent } from '@/app/shared/analyticsEvents';
import { navigationService } from '@/app/shared/navigation';
import { Layout } from '@/components/Layout';
import { useRemoteValueBoolean } from '@/platform/useRemoteValueBoolean';
import type { RootState } from '@/store/rootReducer';
import type { TwoFactorMethod } from '@/store/slices/login';
import { useAppDispatch } from '@/store/useAppDispatch';
import { ListPressable } from '../../components/secondFactor/ListPressable';
import { Recover2faButton } from '../../components/secondFactor/Recover2faButton';
import { getMethodInfo } from '../../services/secondFactor/parseMethods';
import { setMethod } from '../../services/secondFactorCodeActions';

/** Screen where the customer chooses which of several second factors to use for the login. */
export default function TwoFactorMethods() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const canRecover = useRemoteValueBoolean('reset_2fa_enabled');
  const methods = useSelector((state: RootState) => state.login.methods);

  const handleSelect = (method: TwoFactorMethod) => {
    dispatch(setMethod(method));
    logEvent(viewEvent('select_login_2fa_options', { options: method.method }));
    navigationService.navigate('TwoFactorScreen');
  };

  return (
    <Layout showBack={false} bottomComponent={canRecover && <Recover2faButton variant="SECONDARY" />}>
      <TextView fontType="Bold" fontSize="DisplayM" style={styles.title} isHeading>
        {t('two_factor_methods_title')}
      </TextView>
      <View style={styles.list}>
        {methods.map((method) => (
          <ListPressable
            key={method.persistent_id}
            nameIconLeft={getMethodInfo(method.method)?.iconName ?? 'Asterisk'}
            title={method.description}
            iconRight
            onPress={() => handleSelect(method)}
          />
        ))}
      </View>
    </Layout>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: Spacing.space24V },
  list: { width: '100%', gap: Spacing.space12V },
});
