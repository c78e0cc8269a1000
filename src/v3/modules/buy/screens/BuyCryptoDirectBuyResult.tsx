import { toDecimal } from '@zelto/core-library';
import { Card, Loader, NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Image, ScrollView, StyleSheet } from 'react-native';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { getImage } from '@/components/bank/paymentMethodLogos';
import { Barcode } from '@/components/codes/Barcode';
import { LoadError } from '@/components/LoadError';
import { TransactionItemDetail } from '@/components/movements/TransactionItemDetail';
import { Page } from '@/components/Page';
import { CalculatorRow } from '@/components/transaction/CalculatorRow';
import { TransactionStates } from '@/lib/core/transactions';
import { getMovedCurrency } from '@/money/transactions/transactionModel';
import { useGetTransaction } from '@/money/transactions/useGetTransaction';
import { useFeeFormat } from '@/money/useFeeFormat';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { openURL } from '@/platform/openURL';
import type { Transaction } from '@/store/slices/transactions';
import { CurrencyConverted } from '../components/CurrencyConverted';
import { QuotationInfo } from '../components/QuotationInfo';

/** Screen that says how to pay for a purchase that has been ordered. */
export default function BuyCryptoDirectBuyResult() {
  const { t } = useTranslation();
  const { id } = useRouteParams('BuyCryptoDirectBuyResult');
  const { loading, transaction, retry } = useGetTransaction(id);

  if (loading) return <Loader />;
  if (!transaction) return <LoadError onRetry={retry} />;
  // A reminder can open this screen after the purchase has been paid or cancelled.
  if (transaction.status !== TransactionStates.PEN)
    return <TransactionItemDetail show onClose={navigationService.goBack} transactionItem={transaction} />;
  const currency = getMovedCurrency(transaction);
  return (
    <Page>
      <ScrollView contentContainerStyle={styles.content}>
        <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
          {t('ready_this_is_bank_data')}
        </TextView>
        {transaction.gateway === 'mercadopago' && <TransactionInfoMercadopago transaction={transaction} />}
        {transaction.gateway === 'mercadopago-cash' && (
          <TransactionInfoMercadopagoCash transaction={transaction} />
        )}
        <CurrencyConverted
          currency={currency}
          description={t('buy_crypto_direct_buy_bank_data_conversion_box_description', { currency })}
        />
        <QuotationInfo currency={currency} withNotice />
      </ScrollView>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('i_understand')}
        onPress={navigationService.goBack}
      />
    </Page>
  );
}

function TransactionInfoMercadopago({ transaction }: { transaction: Transaction }) {
  const { t } = useTranslation();
  const { fiat } = useMoneyFormat();
  const { getCostRows } = useFeeFormat('DIRECT_BUY');
  const { fee, total, currency } = transaction;
  const feePercentage = toDecimal(fee).times(100).div(total).toDecimalPlaces(2).toFixed();
  const amountAfterFee = toDecimal(total).minus(toDecimal(fee)).toFixed();
  const formatAmount = (value: string | number | null | undefined) => fiat({ value, currency });
  return (
    <Card disabledOnPress style={styles.card}>
      <TextView fontSize="DisplayL" fontType="Bold">
        {formatAmount(total)}
      </TextView>
      <CalculatorRow text={t('cashIn_deposit_amount_text')} value={formatAmount(amountAfterFee)} />
      {getCostRows({ fee: { percentage: feePercentage, fee, currency } }, fiat).map((row) => (
        <CalculatorRow key={row.text} {...row} />
      ))}
      <CalculatorRow text={t('total')} value={formatAmount(total)} />
    </Card>
  );
}

function TransactionInfoMercadopagoCash({ transaction }: { transaction: Transaction }) {
  const { t } = useTranslation();
  const { format } = useMoneyFormat();
  const { gateway, total, redirect, barcode, currency } = transaction;
  const amount = format({ value: total, currency, withTicker: false });
  return (
    <Card disabledOnPress style={styles.card}>
      <Image source={getImage(gateway)} resizeMode="contain" alt="" style={styles.logo} />
      <TextView fontSize="SubheadlineL" fontType="Bold">
        {t('cashIn_deposit_mercadopago_cash_subtitle_pay', { amount })}
      </TextView>
      <TextView fontSize="BodyM" textColor="neutralLight">
        {t('cashIn_deposit_mercadopago_cash_barcode_notice')}
      </TextView>
      {redirect ? (
        <NorvelaButton
          buttonType="TEXT_LINK"
          buttonSize="MEDIUM"
          text={t('cashIn_deposit_mercadopago_cash_see_map')}
          onPress={() => openURL(redirect).catch(() => undefined)}
        />
      ) : null}
      {barcode?.content ? (
        <>
          <Barcode text={barcode.content} label={t('cashIn_deposit_mercadopago_cash_barcode_notice')} />
          <TextView fontSize="BodyS" fontType="Bold">
            {barcode.content}
          </TextView>
        </>
      ) : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space16V, paddingVertical: 8 },
  card: { alignSelf: 'stretch', alignItems: 'center', gap: 10, padding: 20 },
  logo: { width: 56, height: 56 },
});
