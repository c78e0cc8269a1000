import { Alert, Loader, NorvelaButton, NorvelaSvg, Spacing } from '@zelto/norvela';
import { use } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { useRouteParams } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { shareOrCopy } from '@/app/shared/shareOrCopy';
import { BankDataCard } from '@/components/bank/BankDataCard';
import { GatewayGate, GatewayUnavailable } from '@/components/bank/GatewayGate';
import { getConditionsKey } from '@/components/bank/ModalTranfer';
import { getIDByCountry, useBankDataInfo } from '@/components/bank/useBankDataInfo';
import { DepositCurrencySelector } from '@/components/currencies/DepositCurrencySelector';
import {
  DepositCurrencyContext,
  DepositCurrencySelectorSource,
} from '@/components/currencies/depositCurrencyContext';
import { LoadError } from '@/components/LoadError';
import { Page } from '@/components/Page';
import { hasEnabledAction } from '@/money/currencies/currenciesModel';
import {
  accountCountrySelector,
  accountCurrencySelector,
  currenciesSelector,
  depositCurrencySelector,
} from '@/store/selectors';
import { CurrencyConverted } from '../components/CurrencyConverted';
import { QuotationInfo } from '../components/QuotationInfo';

/** Screen with the exchange's bank account. Money transferred there is credited in the deposit currency. */
export default function BuyCryptoDirectBuyBankData() {
  return (
    <GatewayGate gateway="bank-transfer" action="BUY">
      <Account />
    </GatewayGate>
  );
}

function Account() {
  const { t } = useTranslation();
  const localCurrency = useSelector(accountCurrencySelector);
  const country = useSelector(accountCountrySelector);
  /** Empty if the customer hasn't chosen a deposit currency. */
  const depositCurrency = useSelector(depositCurrencySelector) ?? '';
  const requestedCurrency = useRouteParams('BuyCryptoDirectBuyBankData')?.currency;
  const { showDepositCurrencyBottomSheet } = use(DepositCurrencyContext);
  const currencies = useSelector(currenciesSelector);
  const { bankTransferInfoCountryRows, account, hasNone, isLoading, isError, load } = useBankDataInfo({
    action: 'BUY',
  });
  useScreenTitle(hasNone ? '' : t('ready_this_is_bank_data'));

  const isConverted = depositCurrency !== '' && depositCurrency !== localCurrency;
  // A transfer is always converted into the deposit currency, even if the customer wants to buy another coin.
  const isOtherCoinRequested = requestedCurrency && depositCurrency && requestedCurrency !== depositCurrency;
  const depositCurrencies = currencies.filter(({ actions }) =>
    hasEnabledAction(actions, ['DEPOSIT_CONVERSION']),
  );

  const handleOpenSelector = () => showDepositCurrencyBottomSheet(DepositCurrencySelectorSource.Buy);
  const handleShare = () => {
    const title = t('ready_this_is_bank_data');
    const lines = [
      `${title}:\n`,
      `${t('bank_name')} ${account?.bank_name ?? ''}`,
      `${t('bank_account_number')} ${account?.bank_account_number ?? ''}`,
      `${t('owner_name')} ${account?.owner_name ?? ''}`,
    ];
    return shareOrCopy(lines.join('\n'), { titles: { subject: title, dialogTitle: title } });
  };

  if (isLoading) return <Loader />;
  if (hasNone) return <GatewayUnavailable action="BUY" />;
  if (isError || !account) return <LoadError onRetry={load} />;
  return (
    <Page>
      <ScrollView contentContainerStyle={styles.content}>
        <BankDataCard rows={bankTransferInfoCountryRows} />
        <Alert
          hideClose
          widthAlert="100%"
          alertType="Info"
          titleText={t('cash_out_global_warning_document', { ID: t(getIDByCountry(country)) })}
          numberOfLinesForTitle={3}
        />
        <Alert
          hideClose
          widthAlert="100%"
          alertType="Info"
          titleText={t(getConditionsKey(country, 'bank-transfer'))}
          numberOfLinesForTitle={4}
        />
        {isOtherCoinRequested && (
          <Alert
            hideClose
            widthAlert="100%"
            alertType="Info"
            titleText={t('buy_bank_data_other_coin', {
              currency: depositCurrency,
              wanted: requestedCurrency,
            })}
            numberOfLinesForTitle={3}
          />
        )}
        {isConverted ? (
          <>
            <CurrencyConverted
              currency={depositCurrency}
              description={t('buy_crypto_direct_buy_bank_data_conversion_box_description', {
                currency: depositCurrency,
              })}
              onPressDestination={depositCurrencies.length > 1 ? handleOpenSelector : undefined}
            />
            <QuotationInfo currency={depositCurrency} withNotice />
          </>
        ) : (
          <DepositCurrencySelector source={DepositCurrencySelectorSource.Buy} />
        )}
      </ScrollView>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('share_bank_data')}
        showIcon
        icon={(size, fill) => <NorvelaSvg name="Share" width={size} height={size} color={{ fill }} />}
        onPress={handleShare}
      />
    </Page>
  );
}

const styles = StyleSheet.create({ content: { gap: Spacing.space16V, paddingVertical: 8 } });
