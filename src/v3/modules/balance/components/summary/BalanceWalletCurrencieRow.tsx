import {
  NorvelaButton,
  NorvelaSkeleton,
  NorvelaSvg,
  type NorvelaSvgName,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { SingleLineText } from '@/components/SingleLineText';
import { useIsWide } from '@/components/useIsWide';

interface BalanceWalletCurrencieRowProps {
  iconName: NorvelaSvgName;
  title: string;
  /** Undefined until the amount is known. */
  amount?: string;
  /** Whether the account couldn't be loaded. */
  error: boolean;
  handleOnPress: () => void;
  handleOnPressRetry: () => void;
}

/** Row with one of the customer's accounts and what it is worth. */
export function BalanceWalletCurrencieRow({
  iconName,
  title,
  amount,
  error,
  handleOnPress,
  handleOnPressRetry,
}: BalanceWalletCurrencieRowProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const isWide = useIsWide();

  const contents = (
    <>
      <View style={styles.icon}>
        <NorvelaSvg name={iconName} width={18} height={18} color={{ fill: theme.textColor.primary }} />
      </View>
      <View style={isWide && !error ? styles.line : styles.column}>
        <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
          {title}
        </TextView>
        {error && (
          <TextView fontSize="BodyS" fontType="Bold" textColor="error" textAlign="Left">
            {t('balance_wallet_home_row_error_title')}
          </TextView>
        )}
        {!error && amount === undefined && (
          <NorvelaSkeleton>
            <View style={styles.skeleton} />
          </NorvelaSkeleton>
        )}
        {!error && amount !== undefined && (
          <SingleLineText fontSize="BodyM" fontType="Bold" style={styles.amount}>
            {amount}
          </SingleLineText>
        )}
      </View>
      {error ? (
        <NorvelaButton
          buttonType="TEXT_LINK"
          buttonSize="XSMALL"
          text={t('balance_wallet_home_error_button_retry')}
          onPress={handleOnPressRetry}
        />
      ) : (
        <NorvelaSvg name="ChevronRight" width={12} height={12} color={{ fill: theme.textColor.primary }} />
      )}
    </>
  );
  // Not a `Pressable`, not even a disabled one: screen readers couldn't reach the retry button inside it.
  if (error) return <View style={styles.row}>{contents}</View>;
  return (
    <Pressable
      role="button"
      onPress={handleOnPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {contents}
    </Pressable>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H, minHeight: 72 },
    pressed: { opacity: 0.6 },
    icon: {
      width: 40,
      height: 40,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 20,
      borderWidth: 1,
      borderColor: theme.stroke.hairline,
    },
    line: {
      flex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: Spacing.space12H,
    },
    /** On a narrow phone the amount is on a line of its own below the name, so that it isn't shrunk. */
    column: { flex: 1, alignItems: 'flex-start', gap: 2 },
    amount: { flexShrink: 1 },
    skeleton: { width: 96, height: 18, borderRadius: 6 },
  });
