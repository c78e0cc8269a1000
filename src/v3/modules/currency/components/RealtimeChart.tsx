import { useQuery } from '@tanstack/react-query';
import { Card, Loader, NorvelaButton, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { endpoints } from '@/api/endpoints';
import { pathSegment } from '@/api/pathSegment';
import { ApiFailure } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { BACKGROUND_REQUEST } from '@/api/request/interceptors';
import { CHANGES_ANYTIME } from '@/app/shared/queryClient';
import { useRegisterLoadError } from '@/app/shared/shownLoadErrors';
import { reload } from '@/assets/bitmaps/icons';
import { PriceChart } from '@/components/charts/PriceChart';
import { SingleLineText } from '@/components/SingleLineText';
import { filterPricedDays } from '@/money/prices/pricesModel';
import { useRate } from '@/money/prices/usePrice';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { accountCurrencySelector, referenceCurrencySelector } from '@/store/selectors';
import { normalizeVertical } from '@/styles/scaling';

interface PricePoint {
  buy_rate: string;
  sell_rate: string;
  /** Shown as the server writes it. */
  date: string;
}

const DAYS = 30;
export const PRICE_HISTORY = 'priceHistory';

/** Chart of a coin's price in the last 30 days. Touching the line shows the price of that day. */
export function RealtimeChart({ currency, color }: { currency: string; color: string | undefined }) {
  const { theme } = useTheme();
  const localCurrency = useSelector(accountCurrencySelector) ?? '';
  const account = useResources(resources.account);
  const { data, isPending, refetch } = useQuery({
    queryKey: [PRICE_HISTORY, currency, localCurrency],
    enabled: Boolean(localCurrency) && localCurrency !== currency,
    meta: CHANGES_ANYTIME,
    queryFn: async () => {
      const api = await createApi(BACKGROUND_REQUEST, true);
      const pair = pathSegment(`${currency}_${localCurrency}`);
      const response = await api.get<PricePoint[]>(endpoints.historyPairsUrl(pair, DAYS));
      if (!response) throw new ApiFailure();
      return filterPricedDays(response.data);
    },
  });

  const renderChart = () => {
    if (isPending && account.state !== 'error') return <Loader backgroundColor={theme.transparent} />;
    if (!data?.length)
      return <PricesNotLoaded onRetry={() => (localCurrency ? refetch() : account.retry())} />;
    return <PricesChart currency={currency} localCurrency={localCurrency} prices={data} color={color} />;
  };

  if (localCurrency === currency) return null;
  return (
    <Card disabledOnPress style={styles.card}>
      {renderChart()}
    </Card>
  );
}

function PricesNotLoaded({ onRetry }: { onRetry: () => unknown }) {
  const { t } = useTranslation();
  useRegisterLoadError();
  return (
    <View style={styles.unloaded}>
      <Image source={reload} alt="" style={styles.reload} />
      <TextView fontSize="SubheadlineM" fontType="Bold" nativeProps={{ role: 'alert' }}>
        {t('crypto_detail_reload_title')}
      </TextView>
      <TextView fontSize="BodyM" textColor="neutralLight">
        {t('crypto_detail_reload_subtitle')}
      </TextView>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('crypto_detail_reload_button')}
        onPress={onRetry}
      />
    </View>
  );
}

interface PricesChartProps {
  currency: string;
  localCurrency: string;
  prices: PricePoint[];
  color: string | undefined;
}

function PricesChart({ currency, localCurrency, prices, color }: PricesChartProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { price } = useMoneyFormat();
  const [selectedIndex, setSelectedIndex] = useState<number>();
  const referenceCurrency = useSelector(referenceCurrencySelector);
  // The current price is in the reference currency, as in the list of prices. If that is the coin itself, the
  // local currency is used.
  const quoteCurrency =
    referenceCurrency && referenceCurrency !== currency ? referenceCurrency : localCurrency;
  const rate = useRate(currency, quoteCurrency);

  const selectedPoint = selectedIndex === undefined ? undefined : prices[selectedIndex];
  const describePoint = (index: number) => {
    const point = prices[index];
    return point ? `${point.date}: ${price(point.buy_rate, localCurrency)}` : '';
  };

  return (
    <>
      <View style={styles.prices}>
        {selectedPoint ? (
          <>
            <LabelledPrice label={t('purchase_price')} price={price(selectedPoint.buy_rate, localCurrency)} />
            <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Right">
              {selectedPoint.date}
            </TextView>
          </>
        ) : (
          <>
            <LabelledPrice label={t('sale_price')} price={price(rate?.sell_rate, quoteCurrency)} />
            <LabelledPrice label={t('purchase_price')} price={price(rate?.buy_rate, quoteCurrency)} />
          </>
        )}
      </View>
      <PriceChart
        values={prices.map(({ buy_rate }) => Number(buy_rate))}
        color={color || theme.textColor.primary}
        label={t('purchase_price')}
        describe={describePoint}
        onSelect={setSelectedIndex}
      />
    </>
  );
}

/** The label comes first in the code, so that screen readers say it before the price. */
function LabelledPrice({ label, price }: { label: string; price: string }) {
  return (
    <View style={styles.price}>
      <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
        {label}
      </TextView>
      <SingleLineText fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
        {price}
      </SingleLineText>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { minHeight: normalizeVertical(300), padding: 0, paddingTop: Spacing.space16V, overflow: 'hidden' },
  unloaded: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Spacing.space12V,
    padding: Spacing.space20H,
  },
  reload: { width: 40, height: 40 },
  /** Fills the card's remaining height, so that the chart ends at the card's bottom edge. */
  prices: {
    flexGrow: 1,
    minHeight: 72,
    flexDirection: 'row',
    gap: Spacing.space16H,
    paddingHorizontal: Spacing.space16H,
  },
  price: { flex: 1, flexDirection: 'column-reverse', justifyContent: 'flex-end', gap: 2 },
});
