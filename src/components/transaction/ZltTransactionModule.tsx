import { Card, Switch, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { showToast } from '@/app/shared/toast';
import { tickers } from '@/lib/core/currencies';
import { CachedCoinImage } from '../coins/CachedCoinImage';

export interface ZltFee {
  /** Whether the fee can be paid in ZLT at all. */
  enabledFeeZLT?: boolean;
  activeFeeZLT?: boolean;
  setActiveFeeZLT?: (active: boolean) => void;
  /** Locks the switch, for example while the payment is sent. */
  disabledFeeZLT?: boolean;
  /** Whether the customer's balance in ZLT covers the fee. */
  zltEnough?: boolean;
}

interface ZltTransactionModuleProps extends ZltFee {
  /** The customer's balance in ZLT. */
  total?: number | string;
  style?: StyleProp<ViewStyle>;
}

/** Card with a switch to pay the fee in ZLT, the exchange's reward coin. */
export function ZltTransactionModule({
  enabledFeeZLT = false,
  activeFeeZLT = false,
  setActiveFeeZLT,
  disabledFeeZLT,
  zltEnough = false,
  total,
  style,
}: ZltTransactionModuleProps) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const [refusedToggles, setRefusedToggles] = useState(0);
  if (!enabledFeeZLT) return null;

  const toggle = () => {
    // The switch can be turned off even if the balance is too low.
    if (zltEnough || activeFeeZLT) {
      setActiveFeeZLT?.(!activeFeeZLT);
      return;
    }
    showToast(t('zlt_toast_not_enough'));
    setRefusedToggles(refusedToggles + 1);
  };

  return (
    <Card disabledOnPress style={[styles.card, style]}>
      <CachedCoinImage currency={tickers.ZLT} width={25} height={25} />
      <View style={styles.texts}>
        <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
          {t('transaction_confirm_zlt_title')}
        </TextView>
        <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
          {t('transaction_confirm_zlt_subtitle', { total })}
        </TextView>
      </View>
      <View>
        {/* The switch keeps its own state: after a refusal, a new `key` resets it to its old position. */}
        <Switch
          key={refusedToggles}
          aria-label={t('transaction_confirm_zlt_title')}
          defaultValue={activeFeeZLT}
          disabled={disabledFeeZLT}
          onValueChange={toggle}
        />
      </View>
    </Card>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'stretch',
      gap: 12,
      padding: 16,
      backgroundColor: theme.bg.neutralLightest,
    },
    texts: { flex: 1, gap: 2 },
  });
