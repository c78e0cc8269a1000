import { Spacing } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { AnimatedLineChart } from '@/components/AnimatedLineChart';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { Price, RatesItem } from '@/components/prices/RatesItem';
import { SectionTitle } from '@/components/SectionTitle';
import { SeeAll } from '@/components/SeeAll';
import { SingleLineText } from '@/components/SingleLineText';
import { useIsWide } from '@/components/useIsWide';
import { getVariationStrokeColorByValue } from '@/lib/core/priceVariations';
import { useChart, usePrice, usePricedCurrency, usePricesLoad } from '@/money/prices/usePrice';
import { ModuleItem, type ModuleItemError } from '../frame/ModuleItem';
import { ModuleErrorTypes, ModuleName, type WidgetProps } from '../layout/moduleNames';
import { EventParams, Events, useHomeEvents, type WidgetPlace } from '../services/homeEvents';

const LOGO_SIZE = 34;

/** Returns a function that opens the screen of a currency, or undefined if that screen isn't available. */
function useOpenCurrency(place: WidgetPlace) {
  const { sendEvent } = useHomeEvents(place);
  if (!isScreenAvailable('CryptoDetail')) return undefined;
  return (currency: string) => {
    sendEvent({ nameEvent: Events.SelectModulePrice, paramSelected: currency });
    openRoute({ name: 'CryptoDetail', params: { currency } });
  };
}

/**
 * Loads the prices and returns the error to show. If loading fails but older prices are known, no error is
 * shown.
 */
function usePricesError({ position, size }: WidgetPlace, options?: { withCharts: boolean }): ModuleItemError {
  const { state, retry } = usePricesLoad(options);
  return {
    showError: state === 'error',
    onPressRetrieve: retry,
    eventParams: { position, size, moduleName: ModuleName.Rates, errorType: ModuleErrorTypes.Backend },
  };
}

interface LargeConfig {
  currencies?: { currency: string }[];
}

/** Widget with the prices of the currencies that the server has chosen. */
export function RatesWidgetLarge({ config, position, size }: WidgetProps) {
  const { t } = useTranslation();
  const place = { position, size };
  const { sendEvent } = useHomeEvents(place);
  const openCurrency = useOpenCurrency(place);
  const error = usePricesError(place);
  const { currencies } = (config ?? {}) as LargeConfig;

  return (
    <ModuleItem type="Large" isLoading={currencies?.length === 0} error={error}>
      <SectionTitle style={styles.title}>{t('quotations')}</SectionTitle>
      {currencies?.map(({ currency }) => (
        <RatesItem key={currency} ticker={currency} onPress={openCurrency} />
      ))}
      {isScreenAvailable('Rates') && (
        <SeeAll
          text={t('cryptorates_see_more')}
          onPress={() => {
            sendEvent({ nameEvent: Events.SelectModulePrice, paramSelected: EventParams.BotonAll });
            openRoute({ name: 'Rates' });
          }}
        />
      )}
    </ModuleItem>
  );
}

/** Widget about one currency: a chart of its past prices, and the current price. */
export function RatesWidgetSmall({ config, position, size }: WidgetProps) {
  const ticker = String(config?.currency ?? '');
  const place = { position, size };
  const pricedCurrency = usePricedCurrency(ticker);
  const { variation } = usePrice(ticker);
  const chart = useChart(ticker);
  const openCurrency = useOpenCurrency(place);
  const error = usePricesError(place, { withCharts: true });
  const isWide = useIsWide();

  const currency = pricedCurrency === 'loading' ? undefined : pricedCurrency;
  const handlePress = openCurrency && currency ? () => openCurrency(ticker) : undefined;
  return (
    <ModuleItem type="Small" error={error} onPress={handlePress}>
      <View style={styles.head}>
        <CachedCoinImage currency={ticker} width={LOGO_SIZE} height={LOGO_SIZE} style={styles.logo} />
        <SingleLineText
          fontSize={isWide ? 'SubheadlineM' : 'BodyS'}
          fontType="Bold"
          textAlign="Left"
          style={styles.names}
        >
          {currency?.name ?? ticker}
        </SingleLineText>
      </View>
      <AnimatedLineChart
        data={chart}
        color={getVariationStrokeColorByValue(variation)}
        backgroundColor="neutralLightest"
        containerStyle={styles.chart}
      />
      <Price ticker={ticker} />
    </ModuleItem>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: Spacing.space8V },
  logo: { borderRadius: LOGO_SIZE / 2, overflow: 'hidden' },
  names: { flex: 1 },
  head: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
  chart: { height: 38, marginVertical: Spacing.space8V },
});
