import { TextView } from '@zelto/norvela';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { formatNumber } from '@/lib/core/numberFormats';

interface DetailFigure {
  value: string | number;
  /** Follows crypto figures. */
  ticker?: string;
  detailCrypto?: boolean;
  /** Taken off: written with a minus sign. */
  isNegative?: boolean;
  /** Without a ticker the value of a term deposit is a text of its own, such as a date. */
  isTermDeposit?: boolean;
}

interface DetailProps extends DetailFigure {
  text: string;
  textStyle?: StyleProp<TextStyle>;
  valueStyle?: StyleProp<TextStyle>;
}

export function detailValue({
  value,
  ticker,
  detailCrypto,
  isNegative,
  isTermDeposit,
}: DetailFigure): string {
  const inCrypto = () => `${formatNumber(value, 'cryptoExtFormat')} ${ticker ?? ''}`.trim();
  if (isTermDeposit) return ticker ? inCrypto() : String(value);
  return `${isNegative ? '- ' : ''}${detailCrypto ? inCrypto() : formatNumber(value, 'fiatFormat')}`;
}

/** One row of a transaction: what it is, and how much. */
export function Detail({ text, textStyle, valueStyle, ...figure }: DetailProps) {
  return (
    <View style={styles.row}>
      <TextView fontSize="BodyM" textAlign="Left" style={[styles.label, textStyle]}>
        {text}
      </TextView>
      <TextView fontSize="BodyM" fontType="Bold" textAlign="Right" style={valueStyle}>
        {detailValue(figure)}
      </TextView>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', width: '100%', gap: 16, paddingVertical: 6 },
  label: { flex: 1 },
});
