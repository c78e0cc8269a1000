import { BottomSheet, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { WALLETS } from '@/store/constants/tradeOrders';
import type { Transfer } from './useTransfer';

interface LimitSheetProps {
  transfer: Transfer;
  isVisible: boolean;
  onClose: () => void;
}

/** Bottom sheet that explains the limit on transfers between the wallet and the trading account. */
export function LimitSheet({ transfer, isVisible, onClose }: LimitSheetProps) {
  const { t } = useCountryTranslation();
  const styles = useThemeAwareObject(createStyles);
  const { isFiat, origin, limits } = transfer;
  const kind = t(isFiat ? 'pesos' : 'crypto');
  const capitalizedKind = kind.charAt(0).toUpperCase() + kind.slice(1);
  const title = t('operative_limit', { fiat: capitalizedKind });
  const isFromTrade = origin === WALLETS.VEX_MARQ.key;

  return (
    <BottomSheet show={isVisible} onClose={onClose} title={title}>
      <View style={styles.content}>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {t(isFromTrade ? 'anual_limit_info' : 'daily_limit_info')}
        </TextView>
        <TextViewSpannable
          text={t(isFromTrade ? 'add_crypto_to_wallet' : 'add_fiat_to_zeltotrade')}
          spannable={t(isFromTrade ? 'twenty_four_hs' : 'daily')}
        />
        <View style={styles.count}>
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
            {t('transaction_diary_limit')}
          </TextView>
          <TextView fontSize="SubheadlineL" fontType="Bold" textAlign="Left">
            {t('of', { value: limits?.consumed_daily_transfers, value2: limits?.allowed_daily_transfers })}
          </TextView>
        </View>
      </View>
    </BottomSheet>
  );
}

/** Shows a text with one part in bold. If the text doesn't contain that part, it is shown unchanged. */
function TextViewSpannable({ text, spannable }: { text: string; spannable: string }) {
  const [before = '', ...after] = text.split(spannable);
  return (
    <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
      {before}
      {after.length > 0 && (
        <TextView fontSize="BodyM" fontType="Bold" textColor="neutralLight">
          {spannable}
        </TextView>
      )}
      {after.join(spannable)}
    </TextView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    content: { gap: Spacing.space16V, paddingBottom: Spacing.space16V },
    count: {
      gap: Spacing.space4V,
      padding: Spacing.space20H,
      borderRadius: 8,
      backgroundColor: theme.bg.neutral,
    },
  });
