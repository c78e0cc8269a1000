import {
  BottomSheet,
  Card,
  NorvelaButton,
  NorvelaDropDown,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { CurrencyBadges } from '@/components/currencies/CurrencyBadges';
import { OneLine } from '@/components/OneLine';
import { SectionTitle } from '@/components/SectionTitle';
import { useMoney } from '@/money/useMoney';
import { currenciesSelector } from '@/store/selectors';
import type { CurrencyInfo } from '@/store/slices/currencies';
import { ModuleItem } from '../frame/ModuleItem';
import type { WidgetProps } from '../layout/moduleNames';
import { offeredSources } from './swapSources';
import { type SwapWidgetConfig, useSwapOffer } from './useSwapOffer';

/** Turns another dollar coin into the one that earns. */
export function SwapWidgetLarge({ config }: WidgetProps) {
  const { from_currencies = [], to_currency } = (config ?? {}) as SwapWidgetConfig;
  const currencies = useSelector(currenciesSelector);
  const sources = offeredSources(currencies, from_currencies);
  const [chosen, setChosen] = useState<string>();
  const from = sources.find(({ ticker }) => ticker === chosen) ?? sources[0];
  if (!from || !to_currency) return null;
  return <Offer from={from.ticker} to={to_currency} sources={sources} setFrom={setChosen} />;
}

interface OfferProps {
  from: string;
  to: string;
  sources: readonly CurrencyInfo[];
  setFrom: (ticker: string) => void;
}

function Offer({ from, to, sources, setFrom }: OfferProps) {
  const { t } = useCountryTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const [isChoosing, setChoosing] = useState(false);
  const { balance, converted, open } = useSwapOffer(from, to);
  return (
    <ModuleItem type="Large" disabledOnPress hasControls>
      <SectionTitle>{t('swap_widget_large_title')}</SectionTitle>
      <Side
        amount={balance}
        currency={from}
        onPress={sources.length > 1 ? () => setChoosing(true) : undefined}
      />
      <View style={styles.divider}>
        <View style={styles.line} />
        <NorvelaSvg name="ArrowDown" width={20} height={20} color={{ fill: theme.textColor.primary }} />
        <View style={styles.line} />
      </View>
      <Side amount={converted} currency={to} />
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="SMALL"
        text={t('swap_widget_large_button')}
        onPress={() => {
          const params = { source_currency: from, destination_currency: to, total_usd: balance };
          logEvent(actionEvent('select_module_swap_continue', params));
          open();
        }}
      />
      <BottomSheet
        show={isChoosing}
        isList
        onClose={() => setChoosing(false)}
        accessibilityLabel={t('swap_widget_large_title_bottomsheet')}
      >
        <ScrollView contentContainerStyle={styles.choices}>
          <TextView fontSize="HeadelineM" fontType="Bold" textAlign="Left" nativeProps={{ role: 'heading' }}>
            {t('swap_widget_large_title_bottomsheet')}
          </TextView>
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
            {t('swap_widget_large_subtitle_bottomsheet')}
          </TextView>
          {sources.map(({ ticker, name }) => (
            <Card
              key={ticker}
              style={[styles.choice, ticker === from && styles.chosen]}
              onPress={() => {
                logEvent(actionEvent('select_module_swap_source_currency', { currency_selected: ticker }));
                setFrom(ticker);
                setChoosing(false);
              }}
            >
              <CachedCoinImage currency={ticker} width={28} height={28} />
              <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
                {name}
              </TextView>
              <TextView fontSize="BodyM">{`(${ticker})`}</TextView>
            </Card>
          ))}
        </ScrollView>
      </BottomSheet>
    </ModuleItem>
  );
}

interface SideProps {
  amount: string | undefined;
  currency: string;
  onPress?: () => void;
}

function Side({ amount, currency, onPress }: SideProps) {
  const styles = useThemeAwareObject(createStyles);
  const money = useMoney();
  return (
    <View style={styles.side}>
      <View style={styles.amount}>
        <OneLine fontSize="HeadlineL" fontType="Bold" textAlign="Left">
          {money.amount({ amount, currency, numbersOnly: true })}
        </OneLine>
        <CurrencyBadges currency={currency} location="home" />
      </View>
      <NorvelaDropDown
        type="Default"
        size="Small"
        title={currency}
        icon={(size) => <CachedCoinImage currency={currency} width={size} height={size} />}
        isArrow={Boolean(onPress)}
        isDisabled={!onPress}
        onPress={onPress}
      />
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    side: { width: '100%', flexDirection: 'row', alignItems: 'center', gap: 12 },
    amount: { flex: 1 },
    divider: { width: '100%', flexDirection: 'row', alignItems: 'center', gap: 8 },
    line: { flex: 1, height: 1, backgroundColor: theme.stroke.neutralLighter },
    choices: { gap: Spacing.space12V, paddingBottom: Spacing.space16V, paddingHorizontal: 4 },
    choice: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 12 },
    chosen: { borderWidth: 1, borderColor: theme.stroke.primary },
  });
