import {
  Card,
  FontType,
  NorvelaButton,
  NorvelaSegmentedButton,
  NorvelaSvg,
  Spacing,
  scaleFontProperty,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, TextInput, View } from 'react-native';
import { type AmountFieldValue, maskAmount, updateAmountField } from '@/lib/core/amountField';
import { withCurrencyCode } from '@/lib/core/numberFormats';
import { useAmountChange } from '@/lib/core/useAmountChange';
import { useNumberFormat } from '@/lib/core/useNumberFormat';
import {
  BITCOIN_UNITS,
  type BitcoinEntry,
  changeUnit,
  EMPTY_BITCOIN_ENTRY,
  editBitcoinEntry,
  getConvertedAmount,
  getFieldDecimals,
  hasFractionalSatoshi,
  setBitcoins,
} from '@/money/addresses/bitcoinEntry';
import { useAutoRefresh } from '@/money/resources/useResources';
import { useMoneyFormat } from '@/money/useMoneyFormat';

interface BitcoinAmountProps {
  /** Code of the customer's currency. `price` is what one bitcoin costs in it, or undefined while unknown. */
  money: string;
  price: string | undefined;
  /** Receives the bitcoins in plain digits, or undefined if the typed text is no amount. */
  onChange: (bitcoins: string | undefined) => void;
  /** Available bitcoins. Without it, there is no "use all" button. */
  balance?: string;
  /** What is wrong with the amount. */
  errors?: readonly string[];
}

/** Longer amounts are shown in a smaller type size. */
const MAX_LARGE_TYPE_LENGTH = 12;
const MAX_LENGTH = 24;

/** Text field for an amount of bitcoins, which is typed in BTC, in satoshis or in money. */
export function BitcoinAmount({
  money: localCurrency,
  price,
  onChange,
  balance,
  errors = [],
}: BitcoinAmountProps) {
  useAutoRefresh();
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { format } = useMoneyFormat();
  const numberFormat = useNumberFormat();
  const [entry, setEntry] = useState(EMPTY_BITCOIN_ENTRY);
  const [lastTypedValue, setLastTypedValue] = useState<AmountFieldValue>();
  // After a change of the unit or "use all", the field shows a converted amount instead of the typed one.
  const isTypedAmount = lastTypedValue?.amount === entry.typed;

  const updateEntry = (newEntry: BitcoinEntry) => {
    setEntry(newEntry);
    onChange(newEntry.bitcoins);
  };

  // An amount that was typed in the local currency stays, and its bitcoins are recalculated. If the bitcoins
  // were typed or filled in, they stay, and their value in the local currency is recalculated.
  const handlePriceChange = useEffectEvent(() => {
    if (!entry.isLocalCurrency) return;
    if (isTypedAmount) updateEntry(editBitcoinEntry(entry, entry.typed, price));
    else if (price) updateEntry(changeUnit(entry, {}, price));
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only when the price changes
  useEffect(() => handlePriceChange(), [price]);

  const mask = { ...numberFormat, precision: getFieldDecimals(entry) };
  const fieldValue = isTypedAmount ? lastTypedValue : maskAmount(entry.typed, mask);
  const { shown: fieldText } = fieldValue;
  const unit = entry.isLocalCurrency ? localCurrency : entry.unit;
  const errorTexts = hasFractionalSatoshi(entry)
    ? [t('create_invoice_amount_decimal_in_sats_error')]
    : errors;

  const formatEquivalent = () => {
    const converted = getConvertedAmount(entry, price);
    if (converted.isLocalCurrency)
      return format({ value: price && converted.amount, currency: localCurrency });
    if (entry.unit === 'BTC') return format({ value: converted.amount, currency: 'BTC' });
    return `${maskAmount(converted.amount, { ...numberFormat, precision: 0 }).shown} sats`;
  };
  const equivalent = formatEquivalent();
  const formatBalance = (bitcoins: string) =>
    withCurrencyCode(format({ value: bitcoins, currency: 'BTC', withTicker: false }), 'BTC');
  const handleChangeText = useAmountChange(fieldValue, (text, previous) => {
    const newValue = updateAmountField(text, previous, mask);
    if (!newValue || newValue.shown.length > MAX_LENGTH) return undefined;
    setLastTypedValue(newValue);
    updateEntry(editBitcoinEntry(entry, newValue.amount, price));
    return newValue;
  });

  return (
    <View style={styles.amount}>
      <NorvelaSegmentedButton
        testID="segmented-button-invoice"
        size="Small"
        style={styles.units}
        data={BITCOIN_UNITS.map((title) => ({
          id: title,
          title: t(title),
          onFocus: title === entry.unit,
          onPress: () => updateEntry(changeUnit(entry, { unit: title }, price)),
        }))}
      />
      <Card disabledOnPress style={styles.card}>
        <View style={styles.line}>
          <TextInput
            allowFontScaling={false}
            testID="input-create-invoice-ln"
            accessibilityLabel={unit}
            autoFocus
            inputMode="decimal"
            placeholder="0"
            placeholderTextColor={theme.textColor.neutralLight}
            value={fieldText}
            onChangeText={handleChangeText}
            style={[styles.input, fieldText.length > MAX_LARGE_TYPE_LENGTH && styles.long]}
          />
          <TextView fontSize="SubheadlineL" fontType="Bold" textColor="neutralLight">
            {unit}
          </TextView>
        </View>
        <View style={styles.line}>
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.equivalent}>
            ≈ {equivalent}
          </TextView>
          <NorvelaButton
            testID="btn-change-currency-amount"
            aria-label={t('amount_entry_switch')}
            buttonType="SECONDARY"
            buttonSize="SMALL"
            iconOnly
            disabled={!price}
            icon={(size, fill) => <NorvelaSvg name="SwapVert" width={size} height={size} color={{ fill }} />}
            onPress={() => updateEntry(changeUnit(entry, { isLocalCurrency: !entry.isLocalCurrency }, price))}
          />
        </View>
      </Card>
      {balance !== undefined && (
        <NorvelaButton
          testID="send-crypto-all-founds"
          buttonType="TEXT_LINK"
          buttonSize="SMALL"
          text={`${t('use_all_my_funds')} (${formatBalance(balance)})`}
          onPress={() => updateEntry(setBitcoins(entry, balance, price))}
        />
      )}
      {errorTexts.map((text) => (
        <TextView key={text} fontSize="BodyM" textColor="error" nativeProps={{ role: 'alert' }}>
          {text}
        </TextView>
      ))}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    amount: { gap: Spacing.space12V, alignItems: 'center' },
    units: { width: 200 },
    card: { alignSelf: 'stretch', padding: 16, gap: Spacing.space8V },
    line: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
    input: {
      flex: 1,
      minWidth: 0,
      padding: 0,
      color: theme.textColor.neutralDark,
      fontFamily: FontType.Bold,
      fontSize: scaleFontProperty(32),
    },
    long: { fontSize: scaleFontProperty(22) },
    equivalent: { flex: 1 },
  });
