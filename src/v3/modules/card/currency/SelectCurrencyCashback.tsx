import {
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useExclusivePress,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { Pressable, StyleSheet, View } from 'react-native';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { logCardEvent, ZeltoCardEvents } from '../services/cardEvents';
import type { CashbackCurrency } from './useZeltoCardCurrency';

interface SelectCurrencyCashbackProps {
  data: readonly CashbackCurrency[];
  selectedCashbackCurrency: CashbackCurrency;
  onSelect: (option: CashbackCurrency) => unknown;
}

/** List of the available cashback currencies. The current currency is marked and can't be pressed. */
export function SelectCurrencyCashback({
  data,
  selectedCashbackCurrency,
  onSelect,
}: SelectCurrencyCashbackProps) {
  const { theme } = useTheme();
  const themedStyles = useThemeAwareObject(createStyles);
  const { run: select } = useExclusivePress(onSelect);

  return (
    <>
      {data.map((option, index) => {
        const isSelected = option.currency_code === selectedCashbackCurrency.currency_code;
        return (
          <Pressable
            key={option.currency_code}
            role="radio"
            aria-checked={isSelected}
            disabled={isSelected}
            testID={`card-currency-of-payment-cashback-button-selector-${index}`}
            onPress={() => {
              logCardEvent(ZeltoCardEvents.SELECT_ZELTO_CARD_CHANGE_CURRENCY_CASHBACK);
              select(option);
            }}
            style={({ pressed }) => [styles.row, index > 0 && themedStyles.line, pressed && styles.pressed]}
          >
            <CachedCoinImage currency={option.currency_code} width={32} height={32} />
            <View style={styles.texts}>
              <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
                {option.name ?? option.currency_code}
              </TextView>
              <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
                {option.currency_code}
              </TextView>
            </View>
            {isSelected && (
              <NorvelaSvg name="Success" width={20} height={20} color={{ fill: theme.textColor.primary }} />
            )}
          </Pressable>
        );
      })}
    </>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 68, flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
  texts: { flex: 1, gap: 2 },
  pressed: { opacity: 0.6 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({ line: { borderTopWidth: 1, borderTopColor: theme.stroke.neutralLighter } });
