import {
  Card,
  NorvelaButton,
  NorvelaDropDown,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { InputAmount } from '@/components/amount/InputAmount';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { formatMoney } from '@/lib/core/numberFormats';
import { useMoneyFormat } from '@/money/useMoneyFormat';

const MAX_AMOUNT_LENGTH = 24;

interface SwapCurrencyInputProps {
  /** Tells screen readers which side it is. */
  label: string;
  amount: string;
  currency: string | undefined;
  /** The customer's balance of `currency`; empty while it isn't known. */
  balance: string;
  state: 'default' | 'success' | 'error';
  onChangeAmount: (amount: string) => void;
  onFocus: () => void;
  onPressCurrency: () => void;
  /** Fills in the whole balance. Set only for the currency that the customer pays with. */
  onUseMax?: () => void;
}

/** Returns a font size at which the whole amount fits on narrow phones, even beside a long currency code. */
function getFontSize(amount: string, currencyCode: string): number {
  if (amount.length + currencyCode.length > 18) return 12;
  if (amount.length > 12) return 15;
  return amount.length > 8 ? 18 : 24;
}

/** One side of a swap: the amount and its currency. */
export function SwapCurrencyInput({
  label,
  amount,
  currency,
  balance,
  state,
  onChangeAmount,
  onFocus,
  onPressCurrency,
  onUseMax,
}: SwapCurrencyInputProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { format } = useMoneyFormat();
  const styles = useThemeAwareObject(createStyles);
  const borderColor = {
    default: theme.stroke.hairline,
    success: theme.textColor.success,
    error: theme.textColor.error,
  }[state];

  return (
    <Card disabledOnPress shadowDisabled style={[styles.card, { borderColor }]}>
      <View style={styles.row}>
        <InputAmount
          value={amount}
          currency={currency}
          maxLength={MAX_AMOUNT_LENGTH}
          placeholder={formatMoney('0', currency)}
          placeholderTextColor={theme.textColor.neutralLight}
          accessibilityLabel={label}
          onChangeText={onChangeAmount}
          onFocus={onFocus}
          style={[styles.amount, { fontSize: getFontSize(amount, currency ?? '') }]}
        />
        <NorvelaDropDown
          size="Large"
          type={currency ? 'Default' : 'Label'}
          title={currency ?? t('transactions_swap_choose')}
          icon={
            currency
              ? (size) => <CachedCoinImage currency={currency} width={size} height={size} />
              : undefined
          }
          onPress={onPressCurrency}
        />
      </View>
      {currency && (
        <View style={styles.balance}>
          <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
            {`${t('swap_amount_text')}: ${format({ value: balance, currency, withTicker: false })}`}
          </TextView>
          {onUseMax && balance !== '' && (
            <NorvelaButton
              buttonType="TEXT_LINK"
              buttonSize="SMALL"
              text={t('swap_use_max')}
              onPress={onUseMax}
            />
          )}
        </View>
      )}
    </Card>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: { gap: 4, padding: 16, borderWidth: 1, backgroundColor: theme.bg.neutralLightest },
    row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
    amount: { flex: 1, minWidth: 0, minHeight: 48, fontFamily: 'Lato-Bold' },
    balance: { minHeight: 28, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  });
