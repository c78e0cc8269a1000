import { Card, NorvelaButton, NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { CalculatorRow } from '@/components/transaction/CalculatorRow';
import { InitialsWithText } from '@/components/transaction/InitialsWithText';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { formatAccountNumber } from '@/money/accounts/accountNumbers';
import { useReceiver } from '../useReceiver';

const ILLUSTRATION_SIZE = 123;

/** Screen with the account that was found by its CBU, CVU or alias, before the amount is asked for. */
export default function CashOutSearchAccountResult() {
  const { t } = useTranslation();
  const { gateway, search } = useRouteParams('CashOutSearchAccountResult');
  // Other ways to withdraw look up nobody by a search, so their result is empty.
  const searchedGateway = gateway === 'bank-transfer-cvu' ? gateway : '';
  const { value: receiver, loadState } = useReceiver({ gateway: searchedGateway, bankAccount: search });
  useNavigationHeaderTitle('cash_out_search_account_result_title');

  // Only a search that has found no account gives a reason.
  if (loadState.reason) return <SearchAccountError />;
  if (receiver === undefined) return <LoadingOrError {...loadState} />;
  return (
    <Page>
      <View style={styles.content}>
        <InitialsWithText title={receiver?.owner} subtitle={receiver?.document} />
        {receiver && (
          <Card disabledOnPress style={styles.card}>
            <CalculatorRow text={t('account')} value={receiver.bank ?? ''} />
            <CalculatorRow
              text={receiver.accountType ?? ''}
              value={formatAccountNumber(receiver.accountNumber ?? '')}
            />
          </Card>
        )}
      </View>
      <NorvelaButton
        testID="btn-cash-out-search-account-result-primary"
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('continue')}
        onPress={() => navigationService.navigate('CashOutAmount', { gateway, bankAccount: search })}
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

function SearchAccountError() {
  const { t } = useTranslation();
  return (
    <Page>
      <View style={[styles.content, styles.error]}>
        <NorvelaSvg name="IllustrationError" width={ILLUSTRATION_SIZE} height={ILLUSTRATION_SIZE} />
        <TextView fontSize="SubheadlineL" fontType="Bold" nativeProps={{ role: 'alert' }}>
          {t('wallet_withdraw_text_input_error')}
        </TextView>
      </View>
      <NorvelaButton
        testID="btn-serch-account-error-primary"
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('back')}
        onPress={navigationService.goBack}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, gap: Spacing.space16V, paddingTop: 8 },
  card: { padding: 16 },
  error: { alignItems: 'center', justifyContent: 'center' },
});
