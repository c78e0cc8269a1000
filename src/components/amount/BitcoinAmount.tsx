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
import { type AmountFieldValue, maskAmount, updateAmountField } from '@/lib/core/amountMask';
import { withCurrencyCode } from '@/lib/core/numberFormats';
import { useNumberFormat } from '@/lib/core/useNumberFormat';
import {
  BITCOIN_UNITS,
  type BitcoinEntry,
  changeUnit,
  convertedAmount,
  emptyBitcoinEntry,
  fillBitcoins,
  hasFractionalSatoshi,
  typeBitcoins,
  typedDecimals,
} from '@/money/addresses/bitcoinEntry';
import { useAutoRefresh } from '@/money/resources/useResources';
import { useMoneyFormat } from '@/money/useMoneyFormat';

interface BitcoinAmountProps {
  /** Code of the customer's currency. `price` is what one bitcoin costs in it, or undefined while unknown. */
  money: string;
  price: string | undefined;
  /**
   * Receives the bitcoins in plain digits, or undefined if the typed text is no amount. `typedMoney` is set
   * if the customer types money.
   */
  onChange: (bitcoins: string | undefined, typedMoney?: string) => void;
  /** Available bitcoins. Without it, there is no "use all" button. */
  balance?: string;
  /** What is wrong with the amount. */
  error?: string;
}

const LONG = 12;
const LONGEST = 24;

/** Text field for an amount of bitcoins, which is typed in BTC, in satoshis or in money. */
export function BitcoinAmount({ money, price, onChange, balance, error }: BitcoinAmountProps) {
  useAutoRefresh();
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { format } = useMoneyFormat();
  const numberFormat = useNumberFormat();
  const [entry, setEntry] = useState(emptyBitcoinEntry);
  const [lastTyped, setLastTyped] = useState<AmountFieldValue>();
  const accept = (next: BitcoinEntry) => {
    setEntry(next);
    onChange(next.bitcoins, next.isMoney ? next.typed : undefined);
  };
  // When the price changes, typed money stays and buys another amount of bitcoins. Bitcoins that were typed
  // or filled in stay, and their value in money changes.
  const convert = useEffectEvent(() => {
    if (!entry.isMoney) return;
    if (lastTyped?.amount === entry.typed) accept(typeBitcoins(entry, entry.typed, price));
    else if (price) accept(changeUnit(entry, {}, price));
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only when the price changes
  useEffect(() => convert(), [price]);

  const mask = { ...numberFormat, precision: typedDecimals(entry) };
  const typed = lastTyped?.amount === entry.typed ? lastTyped : maskAmount(entry.typed, mask);
  const { shown } = typed;
  const unit = entry.isMoney ? money : entry.unit;
  const other = convertedAmount(entry, price);
  const inSats = `${maskAmount(other.amount, { ...numberFormat, precision: 0 }).shown} sats`;
  const equivalent = other.isMoney
    ? format({ value: price && other.amount, currency: money })
    : entry.unit === 'sats'
      ? inSats
      : format({ value: other.amount, currency: 'BTC' });
  const problem = hasFractionalSatoshi(entry) ? t('create_invoice_amount_decimal_in_sats_error') : error;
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
          onPress: () => accept(changeUnit(entry, { unit: title }, price)),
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
            value={shown}
            onChangeText={(text) => {
              const next = updateAmountField(text, typed, mask);
              if (!next || next.shown.length > LONGEST) return;
              setLastTyped(next);
              accept(typeBitcoins(entry, next.amount, price));
            }}
            style={[styles.input, shown.length > LONG && styles.long]}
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
            onPress={() => accept(changeUnit(entry, { isMoney: !entry.isMoney }, price))}
          />
        </View>
      </Card>
      {balance !== undefined && (
        <NorvelaButton
          testID="send-crypto-all-founds"
          buttonType="TEXT_LINK"
          buttonSize="SMALL"
          text={`${t('use_all_my_funds')} (${withCurrencyCode(format({ value: balance, currency: 'BTC', withTicker: false }), 'BTC')})`}
          onPress={() => accept(fillBitcoins(entry, balance, price))}
        />
      )}
      {problem ? (
        <TextView fontSize="BodyM" textColor="error" nativeProps={{ role: 'alert' }}>
          {problem}
        </TextView>
      ) : null}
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
