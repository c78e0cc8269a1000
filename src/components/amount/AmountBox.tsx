import { Card, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { StyleSheet, Text } from 'react-native';
import { useNumberStyle } from '@/lib/core/useNumberStyle';
import { CachedCoinImage } from '../coins/CachedCoinImage';
import { OneLine } from '../OneLine';

interface AmountBoxProps {
  /** As it is shown. */
  amount: string;
  ticker?: string;
  /** What the amount is worth. */
  conversion?: string;
  /** Nobody has promised the price of that. */
  isEstimate?: boolean;
  /** With any value the coin's logo shows. */
  image?: unknown;
}

export function AmountBox({ amount, ticker = '', conversion, isEstimate, image }: AmountBoxProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { isCodeFirst } = useNumberStyle();
  const code = (text: string) => (
    <Text allowFontScaling={false} style={{ color: theme.textColor.neutralDark }}>
      {text}
    </Text>
  );
  return (
    <Card disabledOnPress style={styles.box}>
      {image ? <CachedCoinImage currency={ticker} width={55} height={55} style={styles.logo} /> : null}
      <OneLine fontSize="DisplayL" fontType="Bold">
        {isCodeFirst ? code(`${ticker} `) : null}
        {amount}
        {isCodeFirst ? null : code(` ${ticker}`)}
      </OneLine>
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
