import { useIsFocused } from '@react-navigation/native';
import { Alert, Chip, NorvelaButton, TextView } from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { opsReset } from '@/api/actions/opsActions';
import { createTxnReset } from '@/api/actions/transactionsActions';
import { navigationService, openRoute, useRouteParams } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { TicketSuccess } from '@/components/results/TicketSuccess';
import { SingleLineText } from '@/components/SingleLineText';
import { useBackKeyOverride } from '@/components/useBackKeyOverride';
import { countryCodes } from '@/lib/core/countries';
import { formatAccountNumber } from '@/money/accounts/accountNumbers';
import { getOutcome } from '@/money/transactions/resultModel';
import { useGetTransaction } from '@/money/transactions/useGetTransaction';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { accountCountrySelector, accountCurrencySelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';
import { DestinationCard } from './DestinationCard';

/** Result screen of a sale. Only the home screen is below it in the stack, so going back leads there. */
export default function SellGlobalSuccess() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { fiat, format } = useMoneyFormat();
  const { id, crypto_amount, amount, status, ticker, gateway, account, email } =
    useRouteParams('SellGlobalSuccess');
  const { transaction } = useGetTransaction(id);
  const localCurrency = useSelector(accountCurrencySelector) ?? '';
  const isUruguayan = useSelector(accountCountrySelector) === countryCodes.URUGUAY;
  const isFocused = useIsFocused();

  const outcome = getOutcome(transaction?.status ?? status);
  const isCompleted = outcome === 'completed';
  // The payout can still fail. This screen, which announces a successful withdrawal, is replaced then.
  const shouldShowFailure = isFocused && outcome === 'failed';
  useEffect(() => {
    if (shouldShowFailure) navigationService.replace('TransactionResult', { id });
  }, [shouldShowFailure, id]);

  const leave = () => {
    navigationService.goHome();
    dispatch(opsReset());
    dispatch(createTxnReset());
  };
  const openDetails = () => {
    openRoute({ name: 'ActivityClass', params: { id } });
    dispatch(createTxnReset());
  };
  const startAnother = () => {
    navigationService.openOverHome({ name: 'SelectCryptoGlobal', params: { action: 'SELL' } });
    dispatch(createTxnReset());
  };
  useBackKeyOverride(leave);

  const coinsText = format({ value: crypto_amount, currency: ticker });
  const paysToMercadoPago = gateway === 'mercadopago';
  const destination = paysToMercadoPago
    ? { title: t('cash_out_global_success_mercadoPago_account_text'), subtitle: email ?? '' }
    : {
        title: account?.bank_name ?? '',
        subtitle: formatAccountNumber(account?.bank_account_number ?? ''),
      };

  return (
    <TicketSuccess>
      <View style={styles.half}>
        <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
          {t('cash_out_global_successful_withdrawal')}
        </TextView>
        {isUruguayan && !paysToMercadoPago ? (
          <Alert
            hideClose
            widthAlert="100%"
            alertType="Info"
            titleText={t('cash_out_uruguay_deposit_delay_text')}
            numberOfLinesForTitle={3}
          />
        ) : (
          <Chip
            status={isCompleted ? 'Success' : 'Pending'}
            size="Medium"
            icon
            title={t(isCompleted ? 'completed' : 'txn_status_pro')}
          />
        )}
        <SingleLineText fontSize="HeadlineL" fontType="Bold">
          {isUruguayan ? fiat({ value: amount, currency: localCurrency, hasCode: true }) : coinsText}
        </SingleLineText>
        {isUruguayan && (
          <TextView fontSize="SubheadlineM" textColor="neutralLight">
            {`≈ ${coinsText}`}
          </TextView>
        )}
        {isScreenAvailable('ActivityClass') && (
          <NorvelaButton
            testID="btn-cash-out-global-success-see-detail"
            buttonType="TEXT_LINK"
            buttonSize="MEDIUM"
            text={t('cash_out_global_success_see_detail')}
            onPress={openDetails}
          />
        )}
      </View>
      <View style={styles.half}>
        <TextView fontSize="SubheadlineM" fontType="Bold">
          {t('cash_out_global_success_account_subtitle')}
        </TextView>
        <DestinationCard gateway={gateway} title={destination.title} subtitle={destination.subtitle} />
        <View style={styles.buttons}>
          <NorvelaButton
            testID="btn-cash-out-global-success-primary"
            buttonType="PRIMARY"
            buttonSize="LARGE"
            text={t('cash_out_global_succes_button_ready')}
            onPress={leave}
          />
          <NorvelaButton
            testID="btn-cash-out-global-success-secondary"
            buttonType="TERTIARY"
            buttonSize="LARGE"
            text={t('cash_out_global_succes_make_another_withdrawal')}
            onPress={startAnother}
          />
        </View>
      </View>
    </TicketSuccess>
  );
}

const styles = StyleSheet.create({
  half: { width: '100%', alignItems: 'center', gap: 12 },
  buttons: { width: '100%', gap: 4, marginTop: 12 },
});
