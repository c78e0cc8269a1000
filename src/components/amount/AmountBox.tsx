import { Card, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { StyleSheet, Text } from 'react-native';
import { useNumberFormat } from '@/lib/core/useNumberFormat';
import { CachedCoinImage } from '../coins/CachedCoinImage';
import { SingleLineText } from '../SingleLineText';

interface AmountBoxProps {
  /** Formatted for display. */
  amount: string;
  ticker?: string;
  /** The value of the amount in another currency, formatted. */
  conversion?: string;
  /** Marks the conversion with "≈" instead of "=", for a price that isn't guaranteed. */
  isEstimate?: boolean;
  /** Any truthy value shows the coin's logo. */
  image?: unknown;
}

export function AmountBox({ amount, ticker = '', conversion, isEstimate, image }: AmountBoxProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { isCodeFirst } = useNumberFormat();
  const renderTicker = (text: string) => (
    <Text allowFontScaling={false} style={{ color: theme.textColor.neutralDark }}>
      {text}
    </Text>
  );
  return (
    <Card disabledOnPress style={styles.box}>
      {image ? <CachedCoinImage currency={ticker} width={55} height={55} style={styles.logo} /> : null}
      <SingleLineText fontSize="DisplayL" fontType="Bold">
        {isCodeFirst ? renderTicker(`${ticker} `) : null}
        {amount}
        {isCodeFirst ? null : renderTicker(` ${ticker}`)}
      </SingleLineText>
      {conversion ? (
        <TextView fontSize="HeadelineM" fontType="Bold" textColor="neutralLight">
          {`${isEstimate ? '≈' : '='} ${conversion}`}
        </TextView>
      ) : null}
    </Card>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    box: {
      alignItems: 'center',
      alignSelf: 'stretch',
      gap: 4,
      paddingVertical: 24,
      backgroundColor: theme.bg.neutralLightest,
    },
    logo: { marginBottom: 8 },
  });
