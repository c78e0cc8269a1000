import { useIsFocused } from '@react-navigation/native';
import { Loader, NorvelaButton, NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { navigationService, openRoute } from '@/app/shared/navigation';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { loadIfStale } from '@/money/resources/refresh';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { accountDataSelector } from '@/store/selectors';

const ILLUSTRATION_SIZE = 132;

/**
 * Withdrawals to Mercado Pago go to the account from which the customer has made a deposit. Without one, this
 * screen asks for a deposit first.
 */
export default function CashOutAccountMercadopago() {
  const { t } = useTranslation();
  const email = useSelector(accountDataSelector)?.mp_email;
  const { state, retry } = useResources(resources.account);
  const isFocused = useIsFocused();

  useEffect(() => {
    // The deposit screens open on top of this one, which must not navigate meanwhile.
    if (!isFocused) return;
    if (email) {
      navigationService.replace('CashOutAmount', { gateway: 'mercadopago', email });
      return;
    }
    // The first deposit may have arrived since the account was loaded.
    loadIfStale(resources.account, { maxAgeMs: 0 });
  }, [isFocused, email]);

  if (email) return <Loader />;
  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;
  return (
    <Page>
      <View style={styles.notice}>
        <NorvelaSvg name="IllustrationWarning" width={ILLUSTRATION_SIZE} height={ILLUSTRATION_SIZE} />
        <TextView fontSize="SubheadlineL" fontType="Bold" isHeading>
          {t('cash_out_account_mercadopago_warning')}
        </TextView>
      </View>
      <NorvelaButton
        testID="btn-cash-out-search-account-result-primary"
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('deposit')}
        onPress={() => openRoute({ name: 'CashInMethods' })}
      />
      <NorvelaButton
        testID="btn-cash-out-search-account-result-secondary"
        buttonType="TERTIARY"
        buttonSize="LARGE"
        text={t('back')}
        onPress={navigationService.goBack}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  notice: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Spacing.space24V },
});
