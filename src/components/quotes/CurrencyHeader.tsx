import { NorvelaDropDown, NorvelaSvg, useTheme } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { CachedCoinImage } from '../coins/CachedCoinImage';

interface CurrencyHeaderProps {
  from: string;
  to: string;
  /** Without a handler, the currency can't be changed. */
  onPressFrom?: () => void;
  onPressTo?: () => void;
}

/** Header of an amount entry: which currency is exchanged for which. */
export function CurrencyHeader({ from, to, onPressFrom, onPressTo }: CurrencyHeaderProps) {
  const { theme } = useTheme();
  return (
    <View style={styles.row}>
      <CurrencyButton currency={from} onPress={onPressFrom} />
      <NorvelaSvg name="ArrowRight" width={16} height={16} color={{ fill: theme.textColor.neutralLight }} />
      <CurrencyButton currency={to} onPress={onPressTo} />
    </View>
  );
}

const CurrencyButton = ({ currency, onPress }: { currency: string; onPress?: () => void }) => (
  <NorvelaDropDown
    type="Default"
    size="Small"
    title={currency}
    icon={(size) => <CachedCoinImage currency={currency} width={size} height={size} />}
    isArrow={Boolean(onPress)}
    isDisabled={!onPress}
    onPress={onPress}
    testID={`currency-header-${currency}`}
  />
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
});
