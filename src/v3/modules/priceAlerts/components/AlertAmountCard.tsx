import {
  NorvelaDropDown,
  NorvelaSvg,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { InputAmount } from '@/components/amount/InputAmount';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import type { AlertCondition } from '@/money/prices/priceAlerts';
import { getVariation } from '@/money/prices/pricesModel';
import { useRate } from '@/money/prices/usePrice';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { getChange, useChangeColors } from '@/styles/useChangeColors';
import { isPercentageCondition, validateAlertAmount } from '../alertForm';
import { TitledCard } from './AlertCards';

interface AlertAmountCardProps {
  amount: string;
  setAmount: (amount: string) => void;
  condition: AlertCondition | undefined;
  currency: string;
  reference: string;
  onPressReference: () => void;
  onPressPriceInfo: () => void;
}

/** Card to enter the price or percentage that triggers the alert. Also shows the current price. */
export function AlertAmountCard({
  amount,
  setAmount,
  condition,
  currency,
  reference,
  onPressReference,
  onPressPriceInfo,
}: AlertAmountCardProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const money = useMoneyFormat();
  const changeColors = useChangeColors();
  const rate = useRate(currency, reference);
  const variation = getVariation(rate);
  const isPercentage = isPercentageCondition(condition);
  const title = t(
    isPercentage ? 'price_alert_input_card_percentage_option' : 'price_alert_input_card_amount_title',
  );

  const amountError = validateAlertAmount(amount, condition);
  const limit = (amountError === 'max_amount' ? condition?.max_value : condition?.min_value) ?? '';
  const formattedLimit = isPercentage
    ? money.percentage(limit)
    : money.fiat({ value: limit, currency: reference, isPrice: true });
  const errorMessage = amountError && t(amountError, { amount: formattedLimit });

  const handleChangeAmount = (text: string) => {
    // A digit typed after a leading zero starts the decimals. What is left after a deletion stays as it is.
    const isDeletion = text.length < amount.length;
    const price = isDeletion ? text : text.replace(/^0(?=\d+$)/, '0.');
    setAmount(isPercentage ? text : price);
  };

  return (
    <TitledCard title={title}>
      <View style={[styles.entry, amountError && styles.faulty]}>
        <InputAmount
          aria-label={title}
          testID="alert-amount"
          // Mounts a new, empty field for each condition.
          key={condition?.name}
          currency={reference}
          decimals={isPercentage ? 0 : undefined}
          value={amount}
          onChangeText={handleChangeAmount}
          placeholder={isPercentage ? '0 %' : `0 ${reference}`}
          style={styles.field}
        />
        {isPercentage ? (
          <TextView fontSize="HeadlineL">%</TextView>
        ) : (
          <NorvelaDropDown
            type="Default"
            size="Small"
            title={reference}
            icon={(size) => <CachedCoinImage currency={reference} width={size} height={size} />}
            onPress={onPressReference}
          />
        )}
      </View>
      {errorMessage ? (
        <TextView fontSize="BodyS" textColor="error" textAlign="Left" nativeProps={{ role: 'alert' }}>
          {errorMessage}
        </TextView>
      ) : null}
      <View style={styles.quote}>
        <Pressable role="button" onPress={onPressPriceInfo} hitSlop={12} style={styles.label}>
          <TextView fontSize="BodyM" textColor="neutralLight">
            {t('price_alert_input_card_cotization_text')}
          </TextView>
          <NorvelaSvg name="Info" width={12} height={12} color={{ fill: theme.textColor.neutralLight }} />
        </Pressable>
        <View>
          <TextView fontSize="BodyM" fontType="Bold" textAlign="Right">
            {money.price(rate?.buy_rate, reference)}
          </TextView>
          {rate && (
            <TextView fontSize="BodyS" textColor={changeColors[getChange(variation)]} textAlign="Right">
              {money.change(variation)}
            </TextView>
          )}
        </View>
      </View>
    </TitledCard>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    entry: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      borderBottomWidth: 1,
      borderBottomColor: theme.stroke.neutralLighter,
    },
    faulty: { borderBottomColor: theme.stroke.error },
    field: { flex: 1, minWidth: 0, fontSize: 24 },
    quote: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
    label: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  });
