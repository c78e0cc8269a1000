import {
  NorvelaSkeleton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getVariationStrokeColorByValue } from '@/lib/core/priceVariations';
import { useChart, usePrice, usePricedCurrency } from '@/money/prices/usePrice';
import { combineStates } from '@/money/resources/resourceState';
import { resources } from '@/money/resources/resources';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { RootState } from '@/store/rootReducer';
import { getChange, useChangeColors } from '@/styles/useChangeColors';
import { AnimatedLineChart } from '../AnimatedLineChart';
import { CachedCoinImage } from '../coins/CachedCoinImage';
import { CurrencyBadges } from '../currencies/CurrencyBadges';
import { SingleLineText } from '../SingleLineText';
import { useIsWide } from '../useIsWide';

const LOGO_SIZE = { inWidgets: 34, besideCharts: 36 };

/** Price of one unit, and its change within a day. */
export function Price({ ticker }: { ticker: string }) {
  const { reference: referenceCurrency, price, variation } = usePrice(ticker);
  const isWide = useIsWide();
  const money = useMoneyFormat();
  const changeColors = useChangeColors();
  const isLoading = useSelector(
    (state: RootState) =>
      combineStates([resources.account.selectState(state), resources.rates.selectState(state)]) === 'loading',
  );
  if (!price && isLoading) {
    return (
      <NorvelaSkeleton>
        <View style={styles.priceSkeleton} />
      </NorvelaSkeleton>
    );
  }
  return (
    <View style={styles.price}>
      <SingleLineText fontSize={isWide ? 'SubheadlineM' : 'BodyM'} fontType="Bold" textAlign="Right">
        {money.price(price, referenceCurrency)}
      </SingleLineText>
      {price && (
        <TextView
          fontSize="BodyS"
          fontType="Bold"
          textColor={changeColors[getChange(variation)]}
          textAlign="Right"
        >
          {money.change(variation)}
        </TextView>
      )}
    </View>
  );
}

interface RatesItemProps {
  ticker: string;
  onPress?: (ticker: string) => void;
  /** Shows the price's history as a line, unless the screen is narrow. Such rows have no badges. */
  hasChart?: boolean;
  /** Marks the currency if it is one of the customer's favourites. */
  showFavoriteIcon?: boolean;
}

/** List row with a currency and its price. Not rendered if the currency has no price. */
export function RatesItem({ ticker, onPress, hasChart = false, showFavoriteIcon = false }: RatesItemProps) {
  const currency = usePricedCurrency(ticker);
  const isWide = useIsWide();
  const logoSize = hasChart ? LOGO_SIZE.besideCharts : LOGO_SIZE.inWidgets;
  if (!currency) return null;
  if (currency === 'loading') {
    return (
      <NorvelaSkeleton>
        <View style={styles.rowSkeleton} />
      </NorvelaSkeleton>
    );
  }
  return (
    <Pressable
      accessibilityRole={onPress && 'button'}
      disabled={!onPress}
      onPress={() => onPress?.(ticker)}
      testID={`rate-${ticker}`}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View>
        <CachedCoinImage currency={ticker} width={logoSize} height={logoSize} style={styles.logo} />
        {showFavoriteIcon && currency.is_favorite && <FavoriteMark />}
      </View>
      <View style={styles.names}>
        <TextView
          fontSize={isWide ? 'SubheadlineM' : 'BodyM'}
          fontType="Bold"
          textAlign="Left"
          nativeProps={{ numberOfLines: 2, adjustsFontSizeToFit: true, minimumFontScale: 0.6 }}
        >
          {currency.name}
        </TextView>
        <View style={styles.ticker}>
          <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
            {ticker}
          </TextView>
          {!hasChart && <CurrencyBadges currency={ticker} location="home" />}
        </View>
      </View>
      {hasChart && isWide ? (
        <>
          <Chart ticker={ticker} />
          <View style={styles.besideChart}>
            <Price ticker={ticker} />
          </View>
        </>
      ) : (
        <Price ticker={ticker} />
      )}
    </Pressable>
  );
}

function Chart({ ticker }: { ticker: string }) {
  const { variation } = usePrice(ticker);
  return (
    <AnimatedLineChart
      data={useChart(ticker)}
      color={getVariationStrokeColorByValue(variation)}
      containerStyle={styles.chart}
    />
  );
}

function FavoriteMark() {
  const { theme } = useTheme();
  const themedStyles = useThemeAwareObject(createStyles);
  return (
    <View style={themedStyles.mark}>
      <NorvelaSvg
        name="FavoriteCircle"
        width={12}
        height={12}
        color={{ fill: theme.textColor.primaryDark }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.space12H,
    minHeight: 60,
  },
  rowSkeleton: { height: 44, marginVertical: 6, borderRadius: 10 },
  pressed: { opacity: 0.6 },
  logo: { borderRadius: LOGO_SIZE.besideCharts / 2, overflow: 'hidden' },
  names: { flex: 1 },
  ticker: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  price: { flexShrink: 1, minWidth: 96, minHeight: 40, justifyContent: 'center' },
  /** A fixed share of the row, so that the charts of a list line up. Prices of tens of millions fit in. */
  besideChart: { flex: 1.5 },
  priceSkeleton: { width: 96, height: 32, borderRadius: 8, alignSelf: 'flex-end' },
  chart: { width: 44, height: 28 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    mark: {
      position: 'absolute',
      right: -3,
      bottom: -3,
      padding: 2,
      borderRadius: 8,
      backgroundColor: theme.bg.base,
    },
  });
