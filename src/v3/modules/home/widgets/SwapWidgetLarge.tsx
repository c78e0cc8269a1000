import {
  NorvelaButton,
  NorvelaDropDown,
  NorvelaSvg,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { CurrencyBadges } from '@/components/currencies/CurrencyBadges';
import { CurrencySheet } from '@/components/currencies/CurrencySheet';
import { SectionTitle } from '@/components/SectionTitle';
import { SingleLineText } from '@/components/SingleLineText';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { currenciesSelector } from '@/store/selectors';
import type { CurrencyInfo } from '@/store/slices/currencies';
import { ModuleItem, ModuleLoader } from '../frame/ModuleItem';
import type { WidgetProps } from '../layout/moduleNames';
import { getOfferedSources } from './swapSources';
import { type SwapWidgetConfig, useSwapOffer } from './useSwapOffer';

/** Widget to swap another dollar coin for the one that earns rewards. */
export function SwapWidgetLarge({ config, refreshData }: WidgetProps) {
  const { from_currencies = [], to_currency } = (config ?? {}) as SwapWidgetConfig;
  const currencies = useSelector(currenciesSelector);
  const sources = getOfferedSources(currencies, from_currencies);
  const [selected, setSelected] = useState<string>();
  const from = sources.find(({ ticker }) => ticker === selected) ?? sources[0];
  if (!from || !to_currency) return null;
  return (
    <Offer
      from={from.ticker}
      to={to_currency}
      refreshData={refreshData}
      sources={sources}
      setFrom={setSelected}
    />
  );
}

interface OfferProps {
  from: string;
  to: string;
  refreshData: boolean;
  sources: readonly CurrencyInfo[];
  setFrom: (ticker: string) => void;
}

function Offer({ from, to, refreshData, sources, setFrom }: OfferProps) {
  const { t } = useCountryTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const [isPickerOpen, setPickerOpen] = useState(false);
  // Counted, because choosing the same coin again asks for a new quote as well.
  const [choiceCount, setChoiceCount] = useState(0);
  const { balance, converted, isLoading, open } = useSwapOffer(from, to, refreshData, choiceCount);

  const handleContinue = () => {
    const params = { source_currency: from, destination_currency: to, total_usd: balance };
    logEvent(actionEvent('select_module_swap_continue', params));
    open();
  };
  const handleSelectSource = (ticker: string) => {
    logEvent(actionEvent('select_module_swap_source_currency', { currency_selected: ticker }));
    setFrom(ticker);
    setChoiceCount(choiceCount + 1);
    setPickerOpen(false);
  };

  return (
    <ModuleItem type="Large" disabledOnPress hasControls isLoading={refreshData}>
      <View style={styles.offer}>
        <SectionTitle>{t('swap_widget_large_title')}</SectionTitle>
        <Side
          amount={balance}
          isLoading={isLoading && balance === undefined}
          currency={from}
          onPress={sources.length > 1 ? () => setPickerOpen(true) : undefined}
        />
        <View style={styles.divider}>
          <View style={styles.line} />
          <NorvelaSvg name="ArrowDown" width={20} height={20} color={{ fill: theme.textColor.primary }} />
          <View style={styles.line} />
        </View>
        <Side amount={converted} isLoading={isLoading} currency={to} />
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="SMALL"
          text={t('swap_widget_large_button')}
          onPress={handleContinue}
        />
      </View>
      <CurrencySheet
        isVisible={isPickerOpen}
        title={t('swap_widget_large_title_bottomsheet')}
        subtitle={t('swap_widget_large_subtitle_bottomsheet')}
        currencies={sources}
        selected={from}
        onSelect={handleSelectSource}
        onClose={() => setPickerOpen(false)}
      />
    </ModuleItem>
  );
}

interface SideProps {
  amount: string | undefined;
  isLoading: boolean;
  currency: string;
  onPress?: () => void;
}

/** The coin and amount on one side of the swap. With `onPress`, the coin can be changed. */
function Side({ amount, isLoading, currency, onPress }: SideProps) {
  const styles = useThemeAwareObject(createStyles);
  const money = useMoneyFormat();
  const logo = (size: number) => <CachedCoinImage currency={currency} width={size} height={size} />;
  return (
    <View style={styles.side}>
      <View style={styles.amount}>
        {isLoading ? (
          <ModuleLoader style={styles.loader} />
        ) : (
          <SingleLineText fontSize="HeadlineL" fontType="Bold" textAlign="Left">
            {money.amount({ amount, currency, numbersOnly: true })}
          </SingleLineText>
        )}
        <CurrencyBadges currency={currency} location="home" />
      </View>
      {onPress ? (
        <NorvelaDropDown type="Default" size="Small" title={currency} icon={logo} onPress={onPress} />
      ) : (
        <View style={styles.pill}>
          {logo(20)}
          <TextView fontSize="BodyM" fontType="Bold">
            {currency}
          </TextView>
        </View>
      )}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    offer: { flexGrow: 1, justifyContent: 'space-between', gap: 12 },
    side: { width: '100%', flexDirection: 'row', alignItems: 'center', gap: 12 },
    amount: { flex: 1 },
    loader: { width: 120, height: 32, minHeight: 0, borderRadius: 8 },
    pill: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12 },
    divider: { width: '100%', flexDirection: 'row', alignItems: 'center', gap: 8 },
    line: { flex: 1, height: 1, backgroundColor: theme.stroke.neutralLighter },
  });
