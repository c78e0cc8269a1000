import { NorvelaSvg, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import type { TradeCurrencyInfo } from '@/store/slices/zeltoTrade';

/** Icon of the coin that a pair trades. Without a coin, the icon for all pairs. */
export function PairIcon({ coin, size }: { coin?: TradeCurrencyInfo; size: number }) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  if (coin) return <CachedCoinImage currency={coin.code} picture={coin.icon} width={size} height={size} />;
  return (
    <View style={[styles.all, { width: size, height: size }]}>
      <NorvelaSvg name="Trade" width={size / 2} height={size / 2} color={{ fill: theme.textColor.primary }} />
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    all: {
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 999,
      backgroundColor: theme.bg.primaryLightest,
    },
  });
