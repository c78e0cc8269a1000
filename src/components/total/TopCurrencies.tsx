import { NorvelaSkeleton, NorvelaSvg, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { shallowEqual, useSelector } from 'react-redux';
import { balanceWalletSelectors, getTopCurrencies } from '@/money/balances/balancesModel';
import { useTotals } from '@/money/balances/useTotals';
import type { RootState } from '@/store/rootReducer';
import { CachedCoinImage } from '../coins/CachedCoinImage';

const COIN_SIZE = 24;
const OVERLAP = 8;

const topCurrenciesSelector = (state: RootState) =>
  getTopCurrencies(balanceWalletSelectors(state).data.wallet?.currencies);

/** The logos of the largest holdings, the largest in front. */
export function TopCurrencies({ onPress }: { onPress?: () => void }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { state } = useTotals();
  const currencies = useSelector(topCurrenciesSelector, shallowEqual);

  if (state === 'loading') {
    return (
      <NorvelaSkeleton>
        <View style={styles.skeleton} />
      </NorvelaSkeleton>
    );
  }
  if (state === 'error' || currencies.length === 0) return null;
  return (
    <Pressable
      onPress={onPress}
      disabled={!onPress}
      accessibilityRole={onPress && 'button'}
      accessibilityLabel={`${t('screen_balances_header_title')}: ${currencies.join(', ')}`}
      hitSlop={10}
      style={styles.row}
      testID="top-currencies"
    >
      {currencies.map((currency, index) => (
        <View
          key={currency}
          style={[styles.coin, index > 0 && styles.behind, { zIndex: currencies.length - index }]}
        >
          <CachedCoinImage currency={currency} width={COIN_SIZE} height={COIN_SIZE} />
        </View>
      ))}
      {onPress && (
        <NorvelaSvg
          name="ChevronRight"
          width={11}
          height={11}
          color={{ fill: theme.textColor.neutralDark }}
          style={styles.chevron}
        />
      )}
    </Pressable>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center' },
    skeleton: { width: 56, height: COIN_SIZE, borderRadius: COIN_SIZE / 2 },
    coin: {
      padding: 1,
      borderRadius: COIN_SIZE,
      backgroundColor: theme.bg.neutralLightest,
    },
    behind: { marginLeft: -OVERLAP },
    chevron: { marginLeft: 6 },
  });
