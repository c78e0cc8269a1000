import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { NorvelaButton, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getVorrelBalance } from '@/api/actions/balanceActions';
import { hasBalances } from '@/api/actions/balancesTreeActions';
import { logEvent } from '@/app/shared/analytics';
import { viewEvent } from '@/app/shared/analyticsEvents';
import { findAvailableRoute } from '@/app/shared/offeredRoutes';
import { Layout } from '@/components/Layout';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';

const VIEW_BALANCE = viewEvent('view_balance');

/** The tab with the customer's balances. If they can't be loaded, it shows a button to try again. */
export default function BalaceWalletHome() {
  // If a reload fails, the known balances stay visible.
  const isError = useSelector(
    (state: RootState) => Boolean(state.balanceWallet.isError) && !hasBalances(state),
  );
  useFocusEffect(() => {
    logEvent(VIEW_BALANCE);
  });
  const Balances = findAvailableRoute('Balance')?.component;
  if (isError) return <BalanceWalletHomeError />;
  return Balances ? <Balances /> : null;
}

function BalanceWalletHomeError() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const isFetching = useSelector(({ balanceWallet }: RootState) => balanceWallet.isFetching);
  return (
    <Layout
      showBack={false}
      bottomComponent={
        <View style={styles.buttons}>
          <NorvelaButton
            buttonType="PRIMARY"
            buttonSize="LARGE"
            text={t('balance_wallet_home_error_button_retry')}
            testID="balance-wallet-home-error-button-retry"
            loading={isFetching}
            onPress={() => dispatch(getVorrelBalance())}
          />
          <NorvelaButton
            buttonType="SECONDARY"
            buttonSize="LARGE"
            text={t('balance_wallet_home_error_button_back')}
            testID="balance-wallet-home-error-button-back"
            onPress={navigation.goBack}
          />
        </View>
      }
    >
      <View style={styles.message}>
        <NorvelaSvg
          name="IllustrationError"
          width={150}
          height={150}
          color={{ fill: theme.textColor.error }}
        />
        <TextView fontSize="HeadelineM" fontType="Bold" textAlign="Center" style={styles.title} isHeading>
          {t('balance_wallet_home_error_title')}
        </TextView>
        <TextView fontSize="SubheadlineM" textAlign="Center" textColor="neutralLight">
          {t('balance_wallet_home_error_subtitle')}
        </TextView>
      </View>
    </Layout>
  );
}

const styles = StyleSheet.create({
  message: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  title: { marginTop: Spacing.space24V, marginBottom: Spacing.space8V },
  buttons: { width: '100%', gap: Spacing.space12V },
});
