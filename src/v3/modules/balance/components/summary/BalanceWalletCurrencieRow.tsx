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
import { OneLine } from '@/components/OneLine';

interface BalanceWalletCurrencieRowProps {
  iconName: NorvelaSvgName;
  title: string;
  /** Nothing while it isn't known. */
  amount?: string;
  /** The account couldn't be read. */
  error: boolean;
  handleOnPress: () => void;
  handleOnPressRetry: () => void;
}

/** One account of the customer and what it is worth. */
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
  return (
    <Pressable
      accessibilityRole={error ? undefined : 'button'}
      disabled={error}
      onPress={handleOnPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View style={styles.icon}>
        <NorvelaSvg name={iconName} width={18} height={18} color={{ fill: theme.textColor.primary }} />
      </View>
      <View style={[styles.texts, error && styles.alone]}>
        <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
          {title}
        </TextView>
        {error && (
          <TextView fontSize="BodyS" fontType="Bold" textColor="error" textAlign="Left">
            {t('balance_wallet_home_row_error_title')}
          </TextView>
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
        <View style={styles.amount}>
          {amount === undefined ? (
            <NorvelaSkeleton>
              <View style={styles.skeleton} />
            </NorvelaSkeleton>
          ) : (
            <OneLine fontSize="BodyM" fontType="Bold" textAlign="Right" style={styles.text}>
              {amount}
            </OneLine>
          )}
          <NorvelaSvg name="ChevronRight" width={12} height={12} color={{ fill: theme.textColor.primary }} />
        </View>
      )}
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
      borderColor: theme.stroke.neutralLighter,
    },
    texts: { flexShrink: 0, gap: 2 },
    alone: { flex: 1 },
    amount: {
      flex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'flex-end',
      gap: Spacing.space8H,
    },
    text: { flexShrink: 1 },
    skeleton: { width: 96, height: 18, borderRadius: 6 },
  });
