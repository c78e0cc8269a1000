import { Card, Switch, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { CachedCoinImage } from '../coins/CachedCoinImage';

interface AlternativeFeeProps {
  /** The coin that can pay the fee, and how much of it the customer has. */
  currency: string;
  balance: string;
  /** The balance covers the fee. */
  isEnough: boolean;
  isDisabled?: boolean;
  isEnabled: boolean;
  onChange: (isEnabled: boolean) => void;
}

/** Switch to pay the fee of a trade in another coin, at a discount. */
export function AlternativeFee({
  currency,
  balance,
  isEnough,
  isDisabled = false,
  isEnabled,
  onChange,
}: AlternativeFeeProps) {
  const { t } = useTranslation();
  const { format } = useMoneyFormat();
  const styles = useThemeAwareObject(createStyles);
  const title = t('swap_alt_fee_module_title', { currency });
  return (
    <Card disabledOnPress style={styles.card}>
      <CachedCoinImage currency={currency} width={24} height={24} />
      <View style={styles.texts}>
        <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
          {title}
        </TextView>
        <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
          {isEnough
            ? t('swap_alt_fee_module_subtitle', { amount: format({ value: balance, currency }) })
            : t('swap_alt_fee_module_subtitle_not_enough', { currency })}
        </TextView>
      </View>
      <Switch
        aria-label={title}
        defaultValue={isEnabled}
        // Once the switch is on, the customer can always turn it off.
        disabled={!isEnabled && (!isEnough || isDisabled)}
        onValueChange={onChange}
      />
    </Card>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      padding: 16,
      backgroundColor: theme.bg.neutralLightest,
    },
    texts: { flex: 1, gap: 2 },
  });
