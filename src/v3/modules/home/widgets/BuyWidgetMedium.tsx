import { NorvelaButton, Spacing, type TextColorKey, TextView } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { CurrencyBadges } from '@/components/currencies/CurrencyBadges';
import { SectionTitle } from '@/components/SectionTitle';
import { withCurrencyCode } from '@/lib/core/numberFormats';
import { useFormatter } from '@/lib/core/useNumberFormat';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { useChangeColors } from '@/styles/useChangeColors';
import { ModuleItem, ModuleLoader } from '../frame/ModuleItem';
import type { WidgetProps } from '../layout/moduleNames';
import { type SwapWidgetConfig, useSwapOffer } from './useSwapOffer';

/** Widget that shows how much the customer's local money would be in a currency with a stable value. */
export function BuyWidgetMedium({ config, refreshData }: WidgetProps) {
  const { from_currencies = [], to_currency } = (config ?? {}) as SwapWidgetConfig;
  const from = from_currencies[0]?.currency;
  if (!from || !to_currency) return null;
  return <Offer from={from} to={to_currency} refreshData={refreshData} />;
}

interface OfferProps {
  from: string;
  to: string;
  refreshData: boolean;
}

function Offer({ from, to, refreshData }: OfferProps) {
  const { t } = useCountryTranslation();
  const money = useMoneyFormat();
  const addCode = useFormatter(withCurrencyCode);
  const changeColors = useChangeColors();
  const { converted, price, isLoading, open } = useSwapOffer(from, to, refreshData);

  const handlePress = () => {
    logEvent(actionEvent('select_module_fenmoraizate_continue', { currency_selected: `${to}_${from}` }));
    open();
  };

  return (
    <ModuleItem type="Small" hasControls onPress={handlePress}>
      <View style={styles.rows}>
        <Row label={<SectionTitle>{t('buy_widget_medium_title')}</SectionTitle>}>
          <CurrencyBadges currency={to} location="home" />
        </Row>
        <Row label={<Label text={t('buy_widget_medium_subtitle')} />}>
          <Value
            isLoading={isLoading}
            color={changeColors.gain}
            text={`≈ ${money.amount({ amount: converted, currency: to })}`}
          />
        </Row>
        <Row label={<Label text={t('buy_widget_medium_quote')} />}>
          <Value isLoading={isLoading} text={`${addCode('1', to)} ≈ ${money.price(price, from)}`} />
        </Row>
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="SMALL"
          text={t('buy_widget_medium_button')}
          onPress={handlePress}
        />
      </View>
    </ModuleItem>
  );
}

const Row = ({ label, children }: { label: ReactNode; children: ReactNode }) => (
  <View style={styles.row}>
    <View style={styles.label}>{label}</View>
    {children}
  </View>
);
const Label = ({ text }: { text: string }) => (
  <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
    {text}
  </TextView>
);

interface ValueProps {
  text: string;
  isLoading: boolean;
  color?: TextColorKey;
}

const Value = ({ text, isLoading, color }: ValueProps) =>
  isLoading ? (
    <ModuleLoader style={styles.loader} />
  ) : (
    <TextView fontSize="BodyM" fontType="Bold" textAlign="Right" textColor={color}>
      {text}
    </TextView>
  );

const styles = StyleSheet.create({
  rows: { width: '100%', gap: Spacing.space8V },
  /** Stacks label and value if they don't fit side by side. */
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 8,
  },
  label: { flexShrink: 1 },
  loader: { width: 110, height: 18, minHeight: 0, borderRadius: 6 },
});
