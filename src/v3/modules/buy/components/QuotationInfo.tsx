import { Card, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { PriceLine } from '@/components/amount/PriceLine';
import { usePricesLoad, useRate } from '@/money/prices/usePrice';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { accountCurrencySelector } from '@/store/selectors';

interface QuotationInfoProps {
  currency: string;
  /** Adds a notice that the price may change until the money arrives. */
  withNotice?: boolean;
}

/** Card with the current price of a coin. */
export function QuotationInfo({ currency, withNotice = false }: QuotationInfoProps) {
  const { t } = useTranslation();
  const { price } = useMoneyFormat();
  const localCurrency = useSelector(accountCurrencySelector) ?? '';
  const rate = useRate(currency, localCurrency);
  usePricesLoad();
  return (
    <Card disabledOnPress style={styles.card}>
      <TextView fontSize="BodyS" textColor="neutralLight">
        {t('cashIn_notice_current_quote_title')}
      </TextView>
      <PriceLine ticker={currency} price={price(rate?.buy_rate, localCurrency)} />
      {withNotice && (
        <TextView fontSize="BodyS" textColor="neutralLight">
          {t('cashIn_listing_amount_notice')}
        </TextView>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { alignSelf: 'stretch', alignItems: 'center', gap: 8, padding: 14 },
});
