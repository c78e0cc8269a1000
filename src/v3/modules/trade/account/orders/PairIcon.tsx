import { NorvelaSvg, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';

/** Icon of the coin that a pair trades. Without a code, the icon for all pairs. */
export function PairIcon({ code, size }: { code?: string; size: number }) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  if (code) return <CachedCoinImage currency={code} width={size} height={size} />;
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
