import {
  Chip,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useExclusivePress,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { FlatList, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { SingleLineText } from '@/components/SingleLineText';
import { useFormatter } from '@/lib/core/useNumberFormat';
import { formatCardBalance } from '@/money/card/amounts';
import { CARD_CREDIT, useBalancesController } from '@/money/card/cardData';
import { cardResources } from '@/money/card/cardResources';
import { useCashbackPolicy } from '@/money/card/useCashbackPolicy';
import { useResources } from '@/money/resources/useResources';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { CardBalance } from '@/store/slices/card';
import { LoadError } from '../LoadError';
import { SkeletonRows } from '../SkeletonRows';

const ROW_HEIGHT = 74;
/** Maximum height of the list, as a share of the window. A longer list scrolls. */
const MAX_HEIGHT_SHARE = 0.5;

interface CardCurrencyListProps {
  onSelect: (balance: CardBalance) => unknown;
  /** Whether the list belongs to the home screen's widget, whose rows are simpler. */
  isInWidget?: boolean;
}

/** List of the balances that the card can pay with, for a bottom sheet. The selected balance is marked. */
export function CardCurrencyList({ onSelect, isInWidget = false }: CardCurrencyListProps) {
  const { t } = useTranslation();
  const { run: selectBalance } = useExclusivePress(onSelect);
  const { height } = useWindowDimensions();
  const { state, retry } = useResources(cardResources.balances);
  const { balances, selectedCurrencyBalance, localCurrency } = useBalancesController();
  const { percentage, percentageFiat, cashbackCurrencies } = useCashbackPolicy();

  if (state === 'error') return <LoadError onRetry={retry} />;
  if (state === 'loading') return <SkeletonRows heights={[ROW_HEIGHT, ROW_HEIGHT]} />;
  if (balances.length === 0) {
    return (
      <TextView fontSize="BodyM" textColor="neutralLight">
        {t('no_balance_helper_title')}
      </TextView>
    );
  }

  const listHeight = Math.min(balances.length * ROW_HEIGHT, height * MAX_HEIGHT_SHARE);
  return (
    <>
      {percentage !== undefined && percentageFiat !== undefined && (
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.subtitle}>
          {t('zelto_card_selector_change_currency_list_subtitle', {
            cashback: percentage,
            localCashback: percentageFiat,
            cashbackCurrency: cashbackCurrencies,
          })}
        </TextView>
      )}
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.subtitle}>
        {t('zelto_card_selector_change_currency_list_note')}
      </TextView>
      <View style={[styles.list, { height: listHeight }]}>
        <FlatList
          data={balances}
          keyExtractor={({ currency }) => currency}
          getItemLayout={(_data, index) => ({ length: ROW_HEIGHT, offset: ROW_HEIGHT * index, index })}
          showsVerticalScrollIndicator={false}
          renderItem={({ item, index }) => (
            <BalanceRow
              balance={item}
              index={index}
              isInWidget={isInWidget}
              localCurrency={localCurrency}
              isSelected={item.currency === selectedCurrencyBalance?.currency}
              onPress={() => selectBalance(item)}
            />
          )}
        />
      </View>
    </>
  );
}

interface BalanceRowProps {
  balance: CardBalance;
  index: number;
  isInWidget: boolean;
  localCurrency?: string;
  isSelected: boolean;
  onPress: () => void;
}

function BalanceRow({ balance, index, isInWidget, localCurrency, isSelected, onPress }: BalanceRowProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const themedStyles = useThemeAwareObject(createStyles);
  const { fiat } = useMoneyFormat();
  const { amount } = useFormatter(formatCardBalance)(balance, localCurrency);
  const { currency, amount_in_local_currency: value } = balance;
  const worth =
    currency === localCurrency
      ? undefined
      : `≈${fiat({ value, currency: localCurrency ?? '', hasCode: isInWidget })}`;
  return (
    <Pressable
      role="radio"
      aria-checked={isSelected}
      testID={isInWidget ? 'btn-selector' : `card-currency-of-payment-button-selector-${index}`}
      disabled={isSelected}
      onPress={onPress}
      style={({ pressed }) => [styles.row, index > 0 && themedStyles.line, pressed && styles.pressed]}
    >
      <CachedCoinImage currency={currency} width={32} height={32} />
      <View style={styles.texts}>
        <SingleLineText fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
          {amount}
        </SingleLineText>
        {worth && (
          <SingleLineText fontSize="BodyS" textColor="neutralLight" textAlign="Left">
            {worth}
          </SingleLineText>
        )}
      </View>
      {isSelected && !isInWidget && currency === CARD_CREDIT && (
        <Chip size="Xsmall" status="Info" icon iconName="Info" title={t('zelto_card_no_cashback_chip')} />
      )}
      {isSelected && (
        <NorvelaSvg name="Success" width={20} height={20} color={{ fill: theme.textColor.primary }} />
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  subtitle: { marginBottom: Spacing.space12V },
  // On a small phone, the texts above leave less room.
  list: { flexShrink: 1 },
  row: { height: ROW_HEIGHT, flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
  texts: { flex: 1, gap: 2 },
  pressed: { opacity: 0.6 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({ line: { borderTopWidth: 1, borderTopColor: theme.stroke.neutralLighter } });
